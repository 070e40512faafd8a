#include "interfaces/results/ResultatBaseSy.h"
#include "rules/courses/Requetes_Cours.h"
#include "services/courses/Ecriture.h"
#include "services/courses/ImplServiceSy_Cours.h"
#include "services/courses/MobiliteCours.h"

// A parent stands for its children, which all must be in one of these states.
void TServiceCours::ChangerEtat(Cardinal ACours, Ensemble<TypeEtatCours> AAcceptes, TypeEtatCours ANouveau) {
    ExigerDroit(DroitModifierCours());
    ExigerSemainesModifiables(ACours);
    TableauCardinal cours = {ACours};
    if (Xi().EstCoursPere(ACours))
        cours = TRequetesCours(Base()).ListeCoursFils(ACours);
    for (Cardinal numero : cours) {
        if (!AAcceptes.Contient(Xi().GetArticleOuErreur(numero).Etat))
            Refuser<TResultatBaseModificationElementImpossible>();
        Changer<TXiCours>(numero, [&](TypeCours& A) { A.Etat = ANouveau; });
    }
}

Ref<IResultat> TServiceCours::RendreNonPlacableTableau(std::span<const Cardinal> ATableauCours,
                                                       TableauCardinal& ATableauCoursDest,
                                                       TypeOptionOperationTableau AOption) {
    return SurLesCours(
        TO_CoursRenduNonPlacable, ATableauCours, AOption,
        [&](Cardinal ANumero) {
            ChangerEtat(ANumero, {EnEchec, APoser}, NonPlacable);
        },
        &ATableauCoursDest);
}

Ref<IResultat> TServiceCours::RendrePlacableTableau(std::span<const Cardinal> ATableauCours,
                                                    TableauCardinal& ATableauCoursDest,
                                                    TypeOptionOperationTableau AOption) {
    return SurLesCours(
        TO_CoursRenduPlacable, ATableauCours, AOption,
        [&](Cardinal ANumero) { ChangerEtat(ANumero, {NonPlacable}, APoser); }, &ATableauCoursDest);
}

Ref<IResultat> TServiceCours::VerrouillerTableau(std::span<const Cardinal> ATableauCours,
                                                 TypeOptionOperationTableau AOption) {
    return SurLesCours(TO_CoursVerrouillage, ATableauCours, AOption, [&](Cardinal ANumero) {
        ChangerEtat(ANumero, {Pose, TjsPose}, Impose);
    });
}

Ref<IResultat> TServiceCours::VerrouillerJauneTableau(std::span<const Cardinal> ATableauCours,
                                                      TypeOptionOperationTableau AOption) {
    return SurLesCours(TO_CoursVerrouillage, ATableauCours, AOption, [&](Cardinal ANumero) {
        ChangerEtat(ANumero, {Pose, Impose}, TjsPose);
    });
}

Ref<IResultat> TServiceCours::DeverrouillerTableau(std::span<const Cardinal> ATableauCours,
                                                   TypeOptionOperationTableau AOption) {
    return SurLesCours(TO_CoursDeverrouillage, ATableauCours, AOption, [&](Cardinal ANumero) {
        ChangerEtat(ANumero, {Impose, TjsPose}, Pose);
    });
}

void TServiceCours::ModifierProprietesPlacement(Cardinal ACours, bool AFractionnable, TypeMobiliteCours AMobilite) {
    ExigerDroit(DroitModifierCours());
    ExigerSemainesModifiables(ACours);
    if (!ProprietesPlacementModifiables(ACours, AFractionnable, AMobilite))
        Refuser<TResultatBaseAnnulationTraitementAvecErreur>();
    ChangerProprietesPlacement(ACours, AFractionnable, AMobilite);
}

Ref<IResultat> TServiceCours::ModifierProprietesPlacementTableau(std::span<const Cardinal> ATableauCours,
                                                                 Boolean AFractionnable, TypeMobiliteCours AMobilite,
                                                                 TypeOptionOperationTableau AOption) {
    return SurLesCours(TO_CoursStatutPlace, ATableauCours, AOption,
                       [&](Cardinal ANumero) { ModifierProprietesPlacement(ANumero, AFractionnable, AMobilite); });
}

Ref<IResultat> TServiceCours::ModifierMobiliteTableau(std::span<const Cardinal> ATableauCours, Boolean AMobile,
                                                      TypeOptionOperationTableau AOption) {
    return SurLesCours(TO_CoursStatutPlace, ATableauCours, AOption, [&](Cardinal ANumero) {
        ModifierProprietesPlacement(ANumero, EstFractionnable(Xi().GetArticleOuErreur(ANumero)),
                                    AMobile ? Mobile : Determine);
    });
}
