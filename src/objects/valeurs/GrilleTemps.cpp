#include "objects/valeurs/GrilleTemps.h"

#include "foundation/Mathematique.h"
#include "platform/Horloge.h"
#include "serialisation/Domaine.h"

Integer TypeGrilleTemps::NbPlacesParHeure() const {
    return TMethodesMathematique::DivExact(PlacesParJour, HeuresParJour);
}

TypeJourSy TypeGrilleTemps::JourDeLaPlace(Integer APlace) const {
    return JoursOuvres.IJourDansLaGrilleEnIJourSy(TMethodesMathematique::DivExact(APlace, PlacesParJour));
}

TDateTime TypeGrilleTemps::DerniereDate() const {
    return TJourSy::DateDuJourSyEtDeLaSemaineNumero(JoursOuvres.RecupererLeDernierJourOuvre(),
                                                    TypeDomaine::DerniereSemaineAnnee, PremiereDate);
}

TDateTime TypeGrilleTemps::DateCouranteDansAnnee() const {
    return std::clamp(Maintenant(), PremiereDate, DerniereDate());
}
