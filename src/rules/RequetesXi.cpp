#include "rules/RequetesXi.h"

#include "objects/parameters/ParametresSy_Temps.h"

TypeGrilleTemps TRequetesXi::Grille() const {
    return FBase.Parametres<TParametresTemps>().Grille();
}

TypeGrilleTemps GrilleSy() {
    return BaseXiSy().Parametres<TParametresTemps>().Grille();
}

TDateTime DateDeLaPlace(const TypeGrilleTemps& AGrille, Integer APlace, Cardinal ASemaine) {
    return TJourSy::DateDuJourSyEtDeLaSemaineNumero(AGrille.JourDeLaPlace(APlace), Integer(ASemaine),
                                                    AGrille.PremiereDate);
}
