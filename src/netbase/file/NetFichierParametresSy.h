#pragma once
// The file of a planning, ".syv". Its PARAM block is 24 bytes that tell the version of the data, the parameter blocks in an
// order that has grown with the versions, and an end marker.
#include "netbase/file/FichierNetBase.h"

constexpr VueChaine ExtensionPlanning = u".syv";

class TNetFichierParametresSy : public TFichierNetBase {
public:
    explicit TNetFichierParametresSy(TNetBase& ANetBase) : TFichierNetBase(ANetBase, Chaine(ExtensionPlanning)) {}

    // A base that is opened with another time grid gets that grid here, before its articles are read.
    Ref<IResultat> LireParametres(IBinaryFormatter& AFormatter) override;
    Ref<IResultat> EcrireParametres(IBinaryFormatter& AFormatter) override;

private:
    void LireParametresBase(IBinaryFormatter& AFormatter);
    void LireAncienneGrille(IBinaryFormatter& AFormatter);
    void RemplacerGrille();
    void LireBlocs(IBinaryFormatter& AFormatter, std::initializer_list<VueChaine> ANoms);
    void EcrireBlocs(IBinaryFormatter& AFormatter, std::initializer_list<VueChaine> ANoms);
};
