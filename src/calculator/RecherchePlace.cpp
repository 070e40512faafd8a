#include "calculator/RecherchePlace.h"

#include "calculator/engine/Recherche.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/grids/PlacesDeLaGrille.h"

namespace {

TypeOptionsEvaluation OptionsEvaluation(const TypeCours& ACours, const TypeOptionsPlaces& AOptions) {
    TypeOptionsEvaluation options{
        .Contexte = {.Domaine = AOptions.Domaine,
                     .Duree = AOptions.Duree,
                     .ProtegerFilsVerrouilles = AOptions.ProtegerFilsVerrouilles,
                     .DomaineSelfGenantFixe = AOptions.DomaineSelfGenantFixe},
        .PourPlacementManuel = AOptions.PourPlacementManuel,
        .Ponderations = AOptions.Ponderations,
    };
    if (!AOptions.PourPlacementManuel)
        options.Contexte.Domaine = AOptions.Domaine * ACours.DomainePotentiel;
    if (AOptions.SansJoursFeries)
        options.Contraintes -= cJourFerie;
    if (ACours.NumeroCoursCopie) {
        TypeDomaine deposees = options.Contexte.Domaine;
        if (ACours.Fractionnement == Superposable)
            deposees.EnleverDomaine(AOptions.DomaineSelfGenantFixe);
        options.Contexte.Placements.Deposer(ACours.NumeroCoursCopie, deposees);
    }
    return options;
}

// Where the course is already or, for a parent that isn't placed, where its children are.
TypeEnsembleCardinal PlacesPrioritaires(const TypeCoursEvalue& ACours, TypeDomaine ADomaine) {
    if (EstEtatPlace(ACours.Contenu.Etat) || ACours.Contenu.ParenteCours != CoursPere)
        return {Cardinal(ACours.Contenu.Place)};
    const auto& lesCours = XiSy<TXiCours>();
    TypeEnsembleCardinal places;
    for (Cardinal fils : TRequetesCours().ListeCoursFilsSurDomaine(ACours.Numero, {Impose, TjsPose, Pose}, ADomaine))
        places.Add(Cardinal(lesCours.GetArticle(fils)->Place));
    return places;
}

// Writes down what stands in the way at a place.
class TTransfert {
public:
    TTransfert(const TContexteEval& AContexte, TValPlaces* AValPlaces, TDiagnostics* ADiagnostics)
        : FContexte(AContexte), FValPlaces(AValPlaces), FDiagnostics(ADiagnostics) {
        if (FValPlaces)
            FValPlaces->Init(AContexte.Cours.Contenu.DomainePotentiel);
        if (FDiagnostics)
            FDiagnostics->Initialiser(AContexte.Cours.Contenu, AContexte.Grille.NbCases());
    }

    void Ecrire(Integer APlace, const TDiagnosticPlace& ADiagnostic) const {
        for (const TypeElementDiagnostic& element : ADiagnostic.TousElements()) {
            TypeDomaine semaines = element.Domaine * FContexte.Domaine;
            if (FValPlaces)
                FValPlaces->Interdire(APlace, semaines, element.Symptome);
            if (FDiagnostics)
                EcrireDiagnostic(APlace, element, semaines);
        }
    }

private:
    void EcrireDiagnostic(Integer APlace, const TypeElementDiagnostic& AElement, TypeDomaine ASemaines) const {
        const TRessourceEvaluee* ressource = AElement.Contrainte ? AElement.Contrainte->Ressource() : nullptr;
        if (!ressource)
            return FDiagnostics->Ajouter(APlace, {.Cause = AElement.Symptome, .Domaine = ASemaines});
        // A room group stands for the rooms of the course that belong to it.
        for (const auto& [numero, relation] : FContexte.Cours.Relations) {
            if (std::ranges::count(ressource->Relations, numero))
                FDiagnostics->Ajouter(APlace, {.Cause = AElement.Symptome,
                                               .Genre = relation.Genre,
                                               .NumeroRessource = relation.NumeroRessource,
                                               .NumeroRelationCours = numero,
                                               .Domaine = ASemaines});
        }
    }

    const TContexteEval& FContexte;
    TValPlaces* const FValPlaces;
    TDiagnostics* const FDiagnostics;
};

Integer SeancesAPlacer(const TypeCoursEvalue& ACours, TypeDomaine& ADomaine, bool ACompterImposes) {
    const TypeCours& cours = ACours.Contenu;
    Integer nombre = cours.NombreSemaines;
    if (cours.ParenteCours != CoursPere)
        return EstEtatPlace(cours.Etat) ? nombre - (cours.DomaineCours - ADomaine).NombreSemaines() : nombre;

    for (Cardinal numero : TRequetesCours().ListeCoursFils(ACours.Numero)) {
        const TypeCours& fils = XiSy<TXiCours>().GetArticleOuVide(numero);
        if (fils.Compactabilite.Contient(NonEvaluable) || fils.Etat == NonPlacable ||
            (fils.Etat == Impose && ACompterImposes)) {
            nombre -= fils.NombreSemaines;
            if (fils.Fractionnement != Superposable)
                ADomaine.EnleverDomaine(fils.DomaineCours);
        } else {
            nombre -= (fils.DomaineCours - ADomaine).NombreSemaines();
        }
    }
    return nombre;
}

}  // namespace

Integer NbSeancesAPlacer(Cardinal ANumeroCours, TypeDomaine& ADomaine, bool ACompterImposes) {
    return SeancesAPlacer(LireCoursEvalue(ANumeroCours), ADomaine, ACompterImposes);
}

TypeResultatMeilleurePlace CalculerValPlacesEtDiagnostics(Cardinal ANumeroCours, const TypeOptionsPlaces& AOptions,
                                                          TValPlaces* AValPlaces, TDiagnostics* ADiagnostics) {
    return CalculerValPlacesEtDiagnostics(LireCoursEvalue(ANumeroCours), AOptions, AValPlaces, ADiagnostics);
}

TypeResultatMeilleurePlace CalculerValPlacesEtDiagnostics(TypeCoursEvalue ACours, const TypeOptionsPlaces& AOptions,
                                                          TValPlaces* AValPlaces, TDiagnostics* ADiagnostics) {
    TypeResultatMeilleurePlace resultat{.NumeroCours = ACours.Numero, .Place = GrilleSy().NbPlacesGrille()};
    TypeOptionsEvaluation options = OptionsEvaluation(ACours.Contenu, AOptions);
    if ((options.Contexte.Domaine * DomaineAnnee).EstVide())
        return resultat;

    TypeDomaine domaine = AOptions.Domaine * ACours.Contenu.DomainePotentiel;
    if (!AOptions.DomaineRestriction.EstVide())
        domaine = domaine * AOptions.DomaineRestriction;
    Integer nombre = SeancesAPlacer(ACours, domaine, AOptions.ProtegerFilsVerrouilles || !AOptions.PourPlacementManuel);

    TEvaluationCours evaluation(std::move(ACours), options);
    const TContexteEval& contexte = evaluation.Contexte();
    TTransfert transfert(contexte, AValPlaces, ADiagnostics);
    TMeilleurePlace meilleure(evaluation, {.Domaine = domaine,
                                           .NombreSeances = nombre,
                                           .AvecDomaineResidu = AOptions.PourPlacementManuel,
                                           .PlacesPrioritaires = PlacesPrioritaires(contexte.Cours, domaine)});
    TDiagnosticPlace diagnostic = evaluation.CreerDiagnosticPlace();
    for (std::size_t numero :
         PlacesEntre(AOptions.PremierePlace, AOptions.DernierePlace, std::size_t(contexte.Grille.NbCases()))) {
        Integer place = Integer(numero);
        TypeCoordGrille coord = contexte.Grille.PlaceEnCoord(place);
        if (!evaluation.GetDiagnosticPlace(coord, diagnostic)) {
            transfert.Ecrire(place, diagnostic);
            continue;
        }
        TEvaluationCours::TypeChoixSemaines choix;
        if (AOptions.ChercherPlace)
            choix = meilleure.Examiner(coord, diagnostic);
        transfert.Ecrire(place, diagnostic);
        if (AValPlaces && AValPlaces->AvecValeurs())
            AValPlaces->IntegrerNouvelleValeur(place, evaluation.GetValeurPlace(coord), contexte.Domaine);
        if (AValPlaces && AOptions.ChercherPlace)
            AValPlaces->SetMeilleurDomaine(place, nombre, choix.Domaine, choix.Impossible);
    }
    if (!AOptions.ChercherPlace)
        return resultat;

    const TypeCours& cours = contexte.Cours.Contenu;
    resultat.Place = contexte.Grille.CoordEnPlace(meilleure.Coord());
    resultat.MeilleurDomaine = meilleure.Domaine();
    resultat.Trouvee = meilleure.Trouvee();
    resultat.Complete = resultat.Trouvee && resultat.MeilleurDomaine.NombreSemaines() == nombre;
    resultat.Modifiee = !cours.Compactabilite.Contient(NonEvaluable) &&
                        (resultat.Place != cours.Place || resultat.MeilleurDomaine != cours.DomaineCours);
    return resultat;
}
