#include "objects/values/GrilleTemps.h"

#include "foundation/values/Mathematique.h"
#include "serialisation/values/Domaine.h"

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
