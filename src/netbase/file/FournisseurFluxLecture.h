#pragma once
// Where the bytes of a base come from. It is always read from a copy of them in memory.
#include "serialisation/formatters/Formatter.h"

class TFichierNetBase;

class TFournisseurFluxLecture {
public:
    // Fills the stream, and rewinds it.
    void OuvrirFlux(TFluxMemoire& AFlux, TFichierNetBase& AFichier);

protected:
    ~TFournisseurFluxLecture() = default;
    virtual void RemplirFlux(TFluxMemoire& AFlux, TFichierNetBase& AFichier) = 0;
};

// From the base's own file, which must be open.
class TFournisseurFluxLectureFichiersVerrouilles final : public TFournisseurFluxLecture {
protected:
    void RemplirFlux(TFluxMemoire& AFlux, TFichierNetBase& AFichier) override;
};

// From a stream embedded in another.
class TFournisseurFluxLectureFluxAgglomere final : public TFournisseurFluxLecture {
public:
    explicit TFournisseurFluxLectureFluxAgglomere(IBinaryFormatter& AFormatter) : FFormatter(AFormatter) {}

protected:
    void RemplirFlux(TFluxMemoire& AFlux, TFichierNetBase& AFichier) override;

private:
    IBinaryFormatter& FFormatter;
};
