#pragma once
// The label of a subject or a resource as a rendering wants it. The name stands in where what was chosen is empty; an
// article that doesn't exist has no label.
#include "export/RenduCours.h"
#include "objects/values/Type_ParametreAffichage.h"

class TImpChoixRendu {
public:
    static Chaine StrMatiereSelonRendu(Cardinal ANumero, TypeRenduMatiere ARendu);
    static Chaine StrSalleSelonRendu(Cardinal ANumero, TypeRenduSalle ARendu);
    static Chaine StrEnseignantSelonRendu(Cardinal ANumero, TypeRenduProf ARendu);
    static Chaine StrRegroupementSelonRendu(Cardinal ANumero, TypeRenduGroupe ARendu);

    // Of a class or a part. PAI_Diplome and PAI_Partition put a part's class and partition in front of it.
    static Chaine StrDiplomeSelonRenduEtParams(Cardinal ANumero, TypeRenduDiplome ARendu,
                                               TypeParametresAffichage AParamAffichage);
    static Chaine StrDiplomeTDOptionSelonRenduEtParams(Cardinal ANumero, const TRenduCoursSy& ARendu,
                                                       TypeParametresAffichage AParamAffichage);
};
