#include "objects/values/courses/Type_EtatCours.h"

TEXTES_ENUMERATION(TypeEtatCours, u"EnEchec", u"Impose", u"Toujours posé", u"Pose", u"APoser", u"NonPlacable")

TypeEtatCours EtatCoursPrioritaire(TypeEtatCours A, TypeEtatCours B) {
    static constexpr TypeEtatCours parPriorite[] = {EnEchec, APoser, Pose, TjsPose, Impose, NonPlacable};
    return std::ranges::find(parPriorite, A) < std::ranges::find(parPriorite, B) ? A : B;
}

TypeEtatCours EtatCoursAvant_10_0_0EnEtatCours(TypeEtatCoursAvant_10_0_0 AEtat) {
    static constexpr TypeEtatCours etats[] = {EnEchec, Impose, Pose, APoser};
    return AEtat < std::size(etats) ? etats[AEtat] : NonPlacable;
}
