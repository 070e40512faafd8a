#include "interfaces/courses/SimulationLocale.h"
#include "interfaces/results/ResultatBaseSy.h"
#include "rules/courses/ObservateurOperationsUtilisateur.h"
#include "services/courses/FamillesCours.h"
#include "services/courses/ImplServiceSy_Cours.h"

Ref<IResultat> TServiceCours::Fractionner(Cardinal ANumeroCours, const TypeDomaine& ADomaineScission,
                                          Integer ANbSemainesScission, Cardinal& ANumeroCoursDansFraction,
                                          Cardinal& ANumeroCoursHorsFraction) {
    auto operation = Operation(TO_CoursFractionnement);
    TypeFraction fraction;
    Ref<IResultat> resultat = EnTransaction([&]() -> Ref<IResultat> {
        std::optional<TypeFraction> possible = ScinderCours(ANumeroCours, ADomaineScission, ANbSemainesScission);
        if (!possible)
            return ::Creer<TResultatBaseFractionnementImpossible>();
        fraction = *possible;
        NotifierOperationUtilisateur(TO_CoursFractionnement, true, ANumeroCours);
        return nullptr;
    });
    ANumeroCoursDansFraction = fraction.Dans;
    ANumeroCoursHorsFraction = fraction.Hors;
    return resultat;
}

Ref<IResultat> TServiceCours::CompacterTableau(std::span<const Cardinal> ATableauCours,
                                               TableauCardinal& ATableauCoursDest, TypeOptionOperationTableau AOption) {
    TableauCardinal existants = Xi().FiltrerNumerosExistants({ATableauCours.begin(), ATableauCours.end()});
    return SurLesCours(
        TO_CoursCompactage, existants, AOption, [](Cardinal) {}, &ATableauCoursDest);
}

Ref<IResultat> TServiceCours::MettreAJourCompactabilite(Cardinal ANumeroCours) {
    MettreAJourCompactabiliteFamille(ANumeroCours);
    return nullptr;
}
