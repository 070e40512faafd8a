// The wishes and unavailabilities of resources. A room group is unavailable wherever one of its rooms is, since a room gets
// its unavailabilities where the group has some.
#include "interfaces/results/ResultatBaseSy.h"
#include "rules/establishment/SupProtection.h"
#include "rules/grids/TableauDomaine.h"
#include "rules/resources/Requetes_Salles.h"
#include "services/resources/ImplServiceSy_Ressource.h"

namespace {

// Intersects each range with the places of the article, both bounds included. Ranges 0..9 and
// 20..29 against an article on 5..24 give 5..9 and 20..24.
std::vector<TypePlagePlaces> Communes(const std::vector<TypePlagePlaces>& APlages,
                                      const TypeDisponibiliteRessource& AArticle) {
    std::vector<TypePlagePlaces> communes;
    for (auto [debut, fin] : APlages) {
        TypePlagePlaces commune = {std::max(debut, AArticle.PlaceDebut), std::min(fin, AArticle.PlaceFin)};
        // A range that misses the article comes out reversed and is dropped: 0..3 against 5..8
        // gives 5..3. Equal bounds are kept, since they stand for one shared place.
        if (commune.Debut <= commune.Fin)
            communes.push_back(commune);
    }
    return communes;
}

}  // namespace

void TServiceRessource::AjouterDisponibilite(Cardinal ANumero, Integer ADebut, Integer AFin,
                                             const TypeDomaine& ADomaine, TypeGenreDisponibilite AGenre) {
    Xi().VerifierExistence(ANumero);
    Disponibilites().Ajouter(ANumero, AGenre, ADebut, AFin, ADomaine);
}

void TServiceRessource::SupprimerDisponibilites(Cardinal ANumero) {
    Disponibilites().Supprimer(ANumero);
}

// The path shared by adding and removing: right, protection, locked weeks, then AChangement in a
// transaction on what is left of the rectangle. ARectangle comes by value, so cutting its weeks
// doesn't touch the caller's. The outcome is in AResultat; the returned result is null except for
// a protected resource.
Ref<IResultat> TServiceRessource::ModifierDisponibilite(
    Cardinal ANumero, TypeRectangle ARectangle, TypeResultatModificationDisponibilite& AResultat,
    const std::function<TypeResultatModificationDisponibilite(const TypeRectangle&)>& AChangement) {
    // Set before the checks, so that the caller reads an error if one of them leaves by an
    // exception.
    AResultat = RMI_Erreur;
    TypeGenreRessource genre = GenreDe(ANumero);
    // Kinds in Parties are refused whatever rights the user has.
    ExigerDroit(!Parties.Contient(genre) && DroitModifier(genre));
    if (EstRessourceProtegee(ANumero)) {
        AResultat = RMI_Protege;
        return Creer<TResultatBaseDroitsInsuffisants>();
    }
    // Locked weeks leave the request without a word: asked for weeks 1 to 10 with 1 to 4 locked,
    // the change works on 5 to 10 and may still answer RMI_OK.
    ARectangle.Domaine.EnleverDomaine(Base().Parametres<TParametresTemps>().DomaineVerrouillage);
    // With no week left there is nothing to change, so no transaction is opened.
    if (ARectangle.Domaine.EstVide()) {
        AResultat = RMI_Partielle;
        return nullptr;
    }
    // The outcome goes through a local and reaches AResultat only after the transaction, so an
    // exception there leaves RMI_Erreur in place.
    TypeResultatModificationDisponibilite resultat = RMI_Erreur;
    EnTransaction([&] { resultat = AChangement(ARectangle); });
    AResultat = resultat;
    return nullptr;
}

// Turns days and places of the day into ranges of places in the grid, then lets
// ModifierDisponibilite do the checks. The lambda gets the rectangle without its locked weeks and
// must use that one, not the outer variable.
Ref<IResultat> TServiceRessource::AjouterUneDisponibilite(Cardinal ANumero, TypeGenreDisponibilite AGenreDispo,
                                                          const TypeDomaine& ADomaine, Integer APremierJour,
                                                          Integer ADernierJour, Integer APlaceJourDebut,
                                                          Integer APlaceJourFin,
                                                          TypeResultatModificationDisponibilite& AResultat) {
    TypeRectangle rectangle = {
        AGenreDispo, ADomaine,
        PlagesDesJours(Grille().PlacesParJour, APremierJour, ADernierJour, APlaceJourDebut, APlaceJourFin)};
    return ModifierDisponibilite(ANumero, rectangle, AResultat, [&](const TypeRectangle& A) {
        TRequetesSalles salles(Base());
        // Stays 0 for a group and for a room outside any group; both then take the direct path
        // below.
        Cardinal groupe = salles.EstGroupeDeSalles(ANumero) ? 0 : salles.GroupeDeSalles(ANumero);
        if (A.Genre == GRDisponibilite && GenreDe(ANumero) == Salle && groupe)
            return AjouterDisponibiliteDuGroupe(ANumero, groupe, A);
        Disponibilites().Ajouter(ANumero, A.Genre, A.Plages, A.Domaine);
        return RMI_OK;
    });
}

// The room takes what the group has of the rectangle.
TypeResultatModificationDisponibilite TServiceRessource::AjouterDisponibiliteDuGroupe(Cardinal ASalle, Cardinal AGroupe,
                                                                                      const TypeRectangle& ARectangle) {
    Integer demandees = 0, ajoutees = 0;  // places, once for each week
    // Bounds are included, hence the + 1: places 10..13 over 5 weeks ask for 4 * 5 = 20.
    for (auto [debut, fin] : ARectangle.Plages)
        demandees += (fin - debut + 1) * ARectangle.Domaine.NombreSemaines();
    const TXiDisponibiliteRessource& table = Base().Xi<TXiDisponibiliteRessource>();
    TableauCardinal duGroupe =
        table.ParRessourceGenre.ListeNumeros({.Genre = GRDisponibilite, .NumeroRessource = AGroupe});
    for (Cardinal numero : duGroupe) {
        // Copied out of the table, so that what Ajouter writes during the loop can't alter the
        // article being read.
        const TypeDisponibiliteRessource article = *table.GetArticle(numero);
        TypeDomaine semaines = article.DomaineDisponibilite * ARectangle.Domaine;
        for (auto [debut, fin] : Communes(ARectangle.Plages, article)) {
            // Only the places and weeks that the request and the group's article have in common go
            // to the room.
            Disponibilites().Ajouter(ASalle, GRDisponibilite, debut, fin, semaines);
            ajoutees += (fin - debut + 1) * semaines.NombreSemaines();
        }
    }
    // If 20 were asked for and the group has only places 10..11 over 3 of the weeks, 2 * 3 = 6
    // were added and the answer is RMI_Partielle. A group with nothing there gives 0, which is
    // RMI_Partielle too.
    return ajoutees >= demandees ? RMI_OK : RMI_Partielle;
}

Ref<IResultat> TServiceRessource::EnleverUneDisponibilite(Cardinal ANumero, TypeGenreDisponibilite AGenreDispo,
                                                          const TypeDomaine& ADomaine, Integer APremierJour,
                                                          Integer ADernierJour, Integer APlaceJourDebut,
                                                          Integer APlaceJourFin,
                                                          TypeResultatModificationDisponibilite& AResultat) {
    TypeRectangle rectangle = {
        AGenreDispo, ADomaine,
        PlagesDesJours(Grille().PlacesParJour, APremierJour, ADernierJour, APlaceJourDebut, APlaceJourFin)};
    return ModifierDisponibilite(ANumero, rectangle, AResultat, [&](const TypeRectangle& A) {
        // Only this genre on a group needs a look at the rooms; a single room, or another genre,
        // is taken off directly.
        if (A.Genre == GRDisponibilite && TRequetesSalles(Base()).EstGroupeDeSalles(ANumero))
            return EnleverDisponibiliteDuGroupe(ANumero, A);
        Disponibilites().Enlever(ANumero, A.Genre, A.Plages, A.Domaine);
        return RMI_OK;
    });
}

// The group stays unavailable where one of its rooms is.
TypeResultatModificationDisponibilite TServiceRessource::EnleverDisponibiliteDuGroupe(Cardinal AGroupe,
                                                                                      const TypeRectangle& ARectangle) {
    const TXiDisponibiliteRessource& table = Base().Xi<TXiDisponibiliteRessource>();
    // For each place of the grid, the weeks of the request in which at least one room of the group
    // is unavailable.
    TTableauDomaine retenues(Grille().NbPlacesGrille());
    for (Cardinal salle : TRequetesSalles(Base()).SallesDuGroupe(AGroupe)) {
        for (const auto* article :
             table.ParRessourceGenre.ListeArticles({.Genre = GRDisponibilite, .NumeroRessource = salle})) {
            for (auto [debut, fin] : Communes(ARectangle.Plages, *article)) {
                // Weeks are kept per place, so a range is spread over its places. Crossing with
                // the weeks of the rectangle keeps a room's other weeks from counting as an
                // obstacle below.
                for (Integer place = debut; place <= fin; ++place)
                    retenues.Ajouter(article->DomaineDisponibilite * ARectangle.Domaine, {Cardinal(place)});
            }
        }
    }
    TypeResultatModificationDisponibilite resultat = RMI_OK;
    for (auto [debut, fin] : ARectangle.Plages) {
        // Cuts the range into runs of places that have the same held weeks, for one call to
        // Enlever each. With week 3 held on places 2..3, the range 0..5 gives 0..1, 2..3 and 4..5.
        for (Integer suite = debut; suite <= fin;) {
            Integer premiere = suite;
            TypeDomaine semaines = retenues.GetDomaine(Cardinal(premiere));
            // The first place always equals itself, so suite moves on by at least one and the
            // outer loop ends.
            while (suite <= fin && retenues.GetDomaine(Cardinal(suite)) == semaines)
                ++suite;
            // One held week anywhere makes the whole answer RMI_Erreur, yet the loop goes on and
            // the free weeks are still taken off. It is returned, not thrown.
            if (!semaines.EstVide())
                resultat = RMI_Erreur;
            // suite is already one past the run. Of weeks 1 to 5 with 3 held, weeks 1, 2, 4 and 5
            // go.
            Disponibilites().Enlever(AGroupe, GRDisponibilite, premiere, suite - 1, ARectangle.Domaine - semaines);
        }
    }
    return resultat;
}

Ref<IResultat> TServiceRessource::DisponibilitesDuTableau(
    std::span<const Cardinal> ARessources, TypeOptionOperationTableau AOption, bool AGroupesDAbord,
    const std::function<Ref<IResultat>(Cardinal, TypeResultatModificationDisponibilite&)>& APourUne,
    Integer& ANbTotalementTraites, Integer& ANbTraitesPartiellement, Integer& ANbProteges) {
    ANbTotalementTraites = ANbTraitesPartiellement = ANbProteges = 0;
    TableauCardinal ordre(ARessources.begin(), ARessources.end());
    // Those for which the test is true come first, and the caller's order holds inside each half.
    // With rooms 7 and 8 (NombreSalles 1) and group 9 (NombreSalles 3), given as 7, 9, 8, adding
    // handles 9, 7, 8 and removing 7, 8, 9.
    std::ranges::stable_partition(ordre, [&](Cardinal ANumero) {
        const TypeRessource& ressource = Xi().GetArticleOuVide(ANumero);
        return AGroupesDAbord ? ressource.Genre != Salle || ressource.NombreSalles != 1 : ressource.NombreSalles <= 1;
    });
    return SurTableau(Modification, ordre, AOption, [&](Cardinal ANumero) {
        // Starts again at RMI_Erreur for each resource. That outcome raises none of the three
        // counters, so their sum can be less than the number of resources.
        TypeResultatModificationDisponibilite issue = RMI_Erreur;
        Ref<IResultat> resultat = APourUne(ANumero, issue);
        ANbTotalementTraites += issue == RMI_OK;
        ANbTraitesPartiellement += issue == RMI_Partielle;
        ANbProteges += issue == RMI_Protege;
        return resultat;
    });
}

// Groups first: their rooms follow them.
Ref<IResultat> TServiceRessource::AjouterUneDisponibiliteAuTableau(
    std::span<const Cardinal> ARessources, TypeGenreDisponibilite AGenreDispo, const TypeDomaine& ADomaine,
    Integer APremierJour, Integer ADernierJour, Integer APlaceJourDebut, Integer APlaceJourFin,
    Integer& ANbTotalementTraites, Integer& ANbTraitesPartiellement, Integer& ANbProteges,
    TypeOptionOperationTableau AOption) {
    auto pourUne = [&](Cardinal ANumero, TypeResultatModificationDisponibilite& AResultat) {
        return AjouterUneDisponibilite(ANumero, AGenreDispo, ADomaine, APremierJour, ADernierJour, APlaceJourDebut,
                                       APlaceJourFin, AResultat);
    };
    // AjouterDisponibiliteDuGroupe reads the group's articles from the table. A room handled
    // before its group would get only what the group had before this call.
    return DisponibilitesDuTableau(ARessources, AOption, true, pourUne, ANbTotalementTraites, ANbTraitesPartiellement,
                                   ANbProteges);
}

// Groups last: each of their rooms may hold them back.
Ref<IResultat> TServiceRessource::EnleverUneDisponibiliteDuTableau(
    std::span<const Cardinal> ARessources, TypeGenreDisponibilite AGenreDispo, const TypeDomaine& ADomaine,
    Integer APremierJour, Integer ADernierJour, Integer APlaceJourDebut, Integer APlaceJourFin,
    Integer& ANbTotalementTraites, Integer& ANbTraitesPartiellement, Integer& ANbProteges,
    TypeOptionOperationTableau AOption) {
    auto pourUne = [&](Cardinal ANumero, TypeResultatModificationDisponibilite& AResultat) {
        return EnleverUneDisponibilite(ANumero, AGenreDispo, ADomaine, APremierJour, ADernierJour, APlaceJourDebut,
                                       APlaceJourFin, AResultat);
    };
    // Once the rooms are done, EnleverDisponibiliteDuGroupe no longer finds in them what was just
    // removed, and the group can let it go too.
    return DisponibilitesDuTableau(ARessources, AOption, false, pourUne, ANbTotalementTraites, ANbTraitesPartiellement,
                                   ANbProteges);
}
