/*
 * Tries one course at every place of the grid, to find the best one or to count what fits.
 * ParcourirPlaces walks the places in order and passes on those where the course stays within its
 * day, with a freshly filled diagnostic. MeilleurePlaceCours has TMeilleurePlace compare the weeks
 * that MeilleurDomaine picks at each; the two counting functions keep only what has no problem.
 */
#include "calculator/engine/Recherche.h"

#include "objects/parameters/ParametresSy_DemiPension.h"

namespace {

// Courses gather around lunch, or at the beginning of the day.
Integer DistancePlace(const TypePlage& APlage) {
    const auto& parametres = BaseXiSy().Parametres<TParametresDemiPension>();
    if (!parametres.RegroupementAutourDP)
        return APlage.Debut.Horaire;
    Integer midi = parametres.PlaceDemiJournee;
    // The nearer end counts: with midi at 4, a course of 2 that begins at 2 or at 4 touches it,
    // distance 0; one that begins at 6 is at 2.
    return std::min(std::abs(midi - APlage.Debut.Horaire), std::abs(midi - APlage.Fin()));
}

void ParcourirPlaces(const TEvaluationCours& AEvaluation, auto ARappel) {
    // One diagnostic serves for all places and is cleared at each, so a callback must copy what it
    // wants to keep.
    TDiagnosticPlace diagnostic = AEvaluation.CreerDiagnosticPlace();
    const TypeGrille& grille = AEvaluation.Contexte().Grille;
    for (Integer place = 0; place < grille.NbCases(); ++place) {
        TypeCoordGrille coord = grille.PlaceEnCoord(place);
        if (AEvaluation.GetDiagnosticPlace(coord, diagnostic))
            ARappel(coord, diagnostic);
    }
}

}  // namespace

TMeilleurePlace::TMeilleurePlace(const TEvaluationCours& AEvaluation, TypeRecherchePlace ARecherche)
    : FEvaluation(AEvaluation),
      FRecherche(std::move(ARecherche)),
      FPlaceActuelle(AEvaluation.Contexte().Grille.PlaceEnCoord(AEvaluation.Contexte().Cours.Contenu.Place)) {}

TEvaluationCours::TypeChoixSemaines TMeilleurePlace::Examiner(TypeCoordGrille ACoord, TDiagnosticPlace& ADiagnostic) {
    auto choisir = [&](bool AAvecResidu) {
        return FEvaluation.MeilleurDomaine(ACoord, ADiagnostic, FRecherche.Domaine, FRecherche.NombreSeances,
                                           AAvecResidu);
    };
    auto choix = choisir(false);
    // With fewer weeks than asked for, the others stay at the present place and may weigh on the
    // yearly constraints, so the choice is made again with them. It replaces the first even when
    // empty, and the place is then no candidate.
    if (FRecherche.AvecDomaineResidu && !FPlaceActuelle.EstInvalide() && !choix.Domaine.EstVide() &&
        choix.Domaine.NombreSemaines() < FRecherche.NombreSeances)
        choix = choisir(true);
    if (choix.Domaine.EstVide())
        return choix;

    TypeCandidatPlace candidat{.Coord = ACoord,
                               .Domaine = choix.Domaine,
                               .Force = !choix.Domaine.EstDisjoint(choix.Impossible),
                               .Priorite = Priorite(ACoord),
                               .Distance = DistancePlace(FEvaluation.Contexte().Plage(ACoord))};
    if (!FMeilleur || EstMeilleur(candidat, *FMeilleur))
        FMeilleur = candidat;
    return choix;
}

// Each criterion only settles a tie in those before it. On a full tie the answer is false, so the
// place found first stays.
bool TMeilleurePlace::EstMeilleur(TypeCandidatPlace& ACandidat, TypeCandidatPlace& AAutre) const {
    if (ACandidat.Force != AAutre.Force)
        return !ACandidat.Force;
    Integer semaines = ACandidat.Domaine.NombreSemaines() - AAutre.Domaine.NombreSemaines();
    if (semaines)
        return semaines > 0;
    if (Valeur(ACandidat) != Valeur(AAutre))
        return Valeur(ACandidat) > Valeur(AAutre);
    if (ACandidat.Priorite != AAutre.Priorite)
        return ACandidat.Priorite > AAutre.Priorite;
    return ACandidat.Distance < AAutre.Distance;
}

Integer TMeilleurePlace::Valeur(TypeCandidatPlace& ACandidat) const {
    // Worked out only when two candidates tie on force and number of weeks, then kept in the
    // candidate, hence the non-const references.
    if (!ACandidat.Valeur) {
        TypeIntegerParSemaine valeurs = FEvaluation.GetValeurPlace(ACandidat.Coord);
        ACandidat.Valeur = 0;
        for (Cardinal semaine : ACandidat.Domaine)
            *ACandidat.Valeur += valeurs[semaine];
    }
    return *ACandidat.Valeur;
}

Integer TMeilleurePlace::Priorite(TypeCoordGrille ACoord) const {
    if (FRecherche.PlacesPrioritaires.Contains(Cardinal(FEvaluation.Contexte().Grille.CoordEnPlace(ACoord))))
        return 2;
    return ACoord == FPlaceActuelle ? 1 : 0;
}

TMeilleurePlace MeilleurePlaceCours(const TEvaluationCours& AEvaluation, const TypeRecherchePlace& ARecherche) {
    TMeilleurePlace meilleure(AEvaluation, ARecherche);
    ParcourirPlaces(AEvaluation, [&](TypeCoordGrille ACoord, TDiagnosticPlace& ADiagnostic) {
        meilleure.Examiner(ACoord, ADiagnostic);
    });
    return meilleure;
}

std::vector<Integer> PlacesPossiblesParJour(const TEvaluationCours& AEvaluation) {
    std::vector<Integer> places(std::size_t(AEvaluation.Contexte().Grille.NbJours));
    ParcourirPlaces(AEvaluation, [&](TypeCoordGrille ACoord, const TDiagnosticPlace& ADiagnostic) {
        // One refused week among those evaluated is enough to leave the place out.
        places[std::size_t(ACoord.Jour)] += ADiagnostic.PlacePossible();
    });
    return places;
}

TypeSeancesPlacables NbSeancesPlacables(const TEvaluationCours& AEvaluation, TypeDomaine ADomaine,
                                        Integer ANombreSeances) {
    const TypeCours& cours = AEvaluation.Contexte().Cours.Contenu;
    bool semainesLiees = AEvaluation.AvecContrainteAnnuelle();
    TypeSeancesPlacables resultat;
    TypeDomaine placables;
    ParcourirPlaces(AEvaluation, [&](TypeCoordGrille ACoord, TDiagnosticPlace& ADiagnostic) {
        auto choisir = [&](bool AAvecResidu) {
            auto choix = AEvaluation.MeilleurDomaine(ACoord, ADiagnostic, ADomaine, ANombreSeances, AAvecResidu);
            return choix.Domaine - choix.Impossible;
        };
        TypeDomaine semaines = choisir(false);
        if (semainesLiees && EstEtatPlace(cours.Etat) && !semaines.EstVide() &&
            semaines.NombreSemaines() < ANombreSeances)
            semaines = choisir(true);
        // Linked weeks were accepted together for one place, so the best place alone gives the
        // total. Otherwise places add up: weeks 1 and 2 at one, 2 and 3 at another make MemePlace
        // 2 and three weeks in all.
        if (semaines.NombreSemaines() > resultat.MemePlace) {
            resultat.MemePlace = semaines.NombreSemaines();
            if (semainesLiees)
                placables = semaines;
        }
        if (!semainesLiees)
            placables.AjouterDomaine(semaines);
    });
    // Only a partial total can be insufficient: 3 of 5 is, when weeks are linked or the course is
    // Superposable, while 0 and 5 of 5 never are.
    resultat.Total = std::min(placables.NombreSemaines(), ANombreSeances);
    resultat.Suffisant =
        !resultat.Total || resultat.Total == ANombreSeances || !(semainesLiees || cours.Fractionnement == Superposable);
    return resultat;
}
