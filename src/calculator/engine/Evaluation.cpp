/*
 * Asks the rules of one course about a start place, and chooses its weeks there. The constructor
 * builds the context before the constraints, which keep references into it. For each place,
 * GetDiagnosticPlace must fill the diagnostic before MeilleurDomaine reads it: this one sets aside
 * the weeks of the worse categories, then ChoisirSemaines takes the others one by one, as far as
 * the yearly constraints accept them together.
 */
#include "calculator/engine/Evaluation.h"

TEvaluationCours::TEvaluationCours(TypeCoursEvalue ACours, const TypeOptionsEvaluation& AOptions)
    : FOptions(AOptions), FContexte(std::move(ACours), AOptions.Contexte) {
    for (Cardinal rang : BitsPresents(FOptions.Contraintes.EnBits())) {
        const TMetaContrainte& regle = MetaContrainte(TypeContrainte(rang));
        regle.Generer(regle, FContexte, FContraintes);
    }
}

bool TEvaluationCours::GetDiagnosticPlace(TypeCoordGrille ACoord, TDiagnosticPlace& ADiagnostic) const {
    ADiagnostic.Clear();
    const TypeGrille& grille = FContexte.Grille;
    // Fin is excluded: in a day of 10, a course of 2 fits at 8, where it ends at 10, but not at 9.
    bool dansLaGrille = ACoord.Jour >= 0 && ACoord.Jour < grille.NbJours && ACoord.Horaire >= 0 &&
                        FContexte.Plage(ACoord).Fin() <= grille.NbHoraires;
    if (!dansLaGrille) {
        ADiagnostic.Ajouter(nullptr, DHorsGrille, DomaineAnnee);
        return false;
    }
    for (const auto& contrainte : FContraintes)
        contrainte->Diagnostiquer(ACoord, ADiagnostic);
    return true;
}

TypeIntegerParSemaine TEvaluationCours::GetValeurPlace(TypeCoordGrille ACoord) const {
    TValeurPlace valeur(FOptions.Ponderations);
    for (const auto& contrainte : FContraintes)
        contrainte->Valoriser(ACoord, valeur);
    return valeur.ParSemaine;
}

bool TEvaluationCours::AvecContrainteAnnuelle() const {
    return std::ranges::any_of(FContraintes, [](const auto& A) { return A->LieLesSemaines(); });
}

TEvaluationCours::TypeChoixSemaines TEvaluationCours::MeilleurDomaine(TypeCoordGrille ACoord,
                                                                      TDiagnosticPlace& ADiagnostic,
                                                                      TypeDomaine ADomaine, Integer ANombreSeances,
                                                                      bool AAvecResidu) const {
    TypeDomaine semaines = ADomaine * FContexte.Domaine;
    // Taken before ChoisirSemaines may add to the diagnostic, so a yearly refusal found there
    // isn't counted.
    TypeDomaine impossibles = semaines * ADiagnostic.DomaineProbleme();
    const TypeCours& cours = FContexte.Cours.Contenu;
    Integer maximum = TypeDomaine::DerniereSemaineAnnee;
    if (cours.CoursMobile)
        maximum = ANombreSeances ? std::min(ANombreSeances, cours.NombreSemaines) : cours.NombreSemaines;

    // The weeks of the best category that is there; a week counts in the most serious of its own.
    TypeDomaine forcables = semaines - ADiagnostic.DomaineDeCategorie(TDiagnosticPlace::cBloquant);
    TypeDomaine meilleures = forcables;
    // From the most serious down, a category is left out as long as weeks remain. If week 1 is in
    // cFerie and weeks 2 and 3 in cRessources, the first turn leaves 2 and 3, the second would
    // leave none and stops: both are kept, whatever cContraintes says of them.
    for (auto categorie : {TDiagnosticPlace::cFerie, TDiagnosticPlace::cRessources, TDiagnosticPlace::cContraintes}) {
        TypeDomaine sans = meilleures - ADiagnostic.DomaineDeCategorie(categorie);
        if (sans.EstVide())
            break;
        meilleures = sans;
    }
    // Only when no week was set aside does a refusal of all candidates speak for every week that
    // can be forced.
    bool seules = meilleures == forcables;
    return {ChoisirSemaines(ACoord, meilleures, maximum, AAvecResidu, AAvecResidu && seules ? &ADiagnostic : nullptr),
            impossibles};
}

TypeDomaine TEvaluationCours::ChoisirSemaines(TypeCoordGrille ACoord, TypeDomaine ACandidates, Integer AMaximum,
                                              bool AAvecResidu, TDiagnosticPlace* ACompleter) const {
    struct TypeRefus {
        const TContrainte* Contrainte;
        TypeDomaine Semaines;
        bool Toutes = true;
    };
    std::vector<TypeRefus> annuelles;
    for (const auto& contrainte : FContraintes) {
        if (contrainte->LieLesSemaines())
            annuelles.push_back({contrainte.get(), {}});
    }
    // With room for all and no yearly constraint, order can't matter, and the values needn't be
    // worked out.
    if (annuelles.empty() && ACandidates.NombreSemaines() <= AMaximum)
        return ACandidates;

    TypeDomaine choisies;
    Integer nombre = 0;
    for (Cardinal semaine : SemainesParValeur(ACoord, ACandidates)) {
        if (nombre >= AMaximum)
            return choisies;
        // A week is tried with those already chosen, and not again once refused. The search stops
        // at the first refusal; a constraint that was never reached keeps Toutes but has no weeks,
        // so Ajouter drops it below.
        auto refus = std::ranges::find_if(annuelles, [&](TypeRefus& A) {
            bool accepte = A.Contrainte->AccepterSemaines(ACoord, choisies + TypeDomaine{semaine}, AAvecResidu);
            if (accepte)
                A.Toutes = false;
            else
                A.Semaines.AjouterSemaine(semaine);
            return !accepte;
        });
        if (refus == annuelles.end()) {
            choisies.AjouterSemaine(semaine);
            ++nombre;
        }
    }
    if (choisies.EstVide() && ACompleter) {
        TypeDomaine sansProbleme = FContexte.Domaine - ACompleter->DomaineProbleme();
        for (const TypeRefus& refus : annuelles) {
            if (refus.Toutes)
                ACompleter->Ajouter(refus.Contrainte, DMaxJoursAnnuelsRessource, refus.Semaines * sansProbleme);
        }
    }
    return choisies;
}

TableauCardinal TEvaluationCours::SemainesParValeur(TypeCoordGrille ACoord, TypeDomaine ADomaine) const {
    TableauCardinal semaines;
    for (Cardinal semaine : ADomaine)
        semaines.push_back(semaine);
    if (FContexte.Cours.Contenu.CoursMobile) {
        TypeIntegerParSemaine valeurs = GetValeurPlace(ACoord);
        // Stable, so equal weeks keep the order of the domain: 3, 4 and 5 worth 2, 7 and 2 give 4,
        // 3, 5.
        std::ranges::stable_sort(semaines, std::greater(), [&](Cardinal A) { return valeurs[A]; });
    }
    return semaines;
}
