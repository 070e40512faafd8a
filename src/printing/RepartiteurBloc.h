#pragma once
// How many copies of a page go across and down a sheet that is to be cut.
#include <QSize>

#include "printing/PageApercu.h"

class TRepartiteurBloc {
public:
    virtual ~TRepartiteurBloc() = default;
    virtual QSize RepartirBlocs(Integer ANbBlocs, TPrinterOrientation AOrientation) const;
    // The numbers of copies that leave no cell empty.
    virtual std::vector<Integer> NbExactsPourRepartirBlocs() const;
};
