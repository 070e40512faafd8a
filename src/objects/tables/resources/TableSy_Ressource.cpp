/*
 * Fills new resources with the defaults of their genre and answers questions about existing ones.
 * The defaults come from other tables and from the parameters, all reached through Base(). Lists
 * are read from an index on the field in question, and pass through DeGenres when that field is of
 * use to certain genres only. A search that finds nothing gives 0, and a text asked of an unknown
 * resource is empty.
 */
#include "objects/tables/resources/TableSy_Ressource.h"

#include "objects/engine/BaseXi.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/parameters/ParametresSy_StatutProfesseur.h"
#include "objects/tables/IdentifiantLibre.h"
#include "objects/tables/establishment/TableSy_Calendrier.h"
#include "objects/tables/establishment/TableSy_Civilite.h"
#include "objects/tables/resources/TableSy_Site.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "objects/tables/staff/TableSy_StatutProfesseur.h"

CLASSE_TABLE(TXiRessource)

TypeGenreRessourceEx GenreRessourceEnGenreRessourceEx(TypeGenreRessource AGenre) {
    // Indexed by the value of the genre, so the entries must keep the order of TypeGenreRessource:
    // value 2 gives ClasseEx, values 3 and 4 both give PartieEx.
    static constexpr TypeGenreRessourceEx genres[] = {ProfesseurEx, GroupeEx, ClasseEx, PartieEx, PartieEx, SalleEx};
    // A value past the table, 6 or more, is answered with InvalideEx instead of being read out of
    // bounds.
    return AGenre < std::size(genres) ? genres[AGenre] : InvalideEx;
}

TypeGenresRessourcesEx GenresRessourceEnGenresRessourceEx(TypeListeGenreRessource AGenres) {
    TypeGenresRessourcesEx genres;
    for (Cardinal genre : BitsPresents(AGenres.EnBits()))
        genres += GenreRessourceEnGenreRessourceEx(TypeGenreRessource(genre));
    return genres;
}

void TXiRessource::ViderContenu(TypeRessource& ARecord) const {
    // The genre is passed by value, so it survives the overwriting of the record that it comes
    // from.
    InitialiserRessource(ARecord, ARecord.Genre);
}

void TXiRessource::InitialiserRessource(TypeRessource& ARecord, TypeGenreRessource AGenre) const {
    // Everything not named here goes back to its default, Ident included.
    ARecord = {
        .EstPublie = true,
        .DomaineModifie = DomaineAnnee,
        .Proprietaire = Base().Xi<TXiCopieUtilisateur>().CopieUtilisateurConnecte(),
        .Genre = AGenre,
        .Couleur = clGray,
    };
    // The steps by genre must follow the assignment above, which would wipe out what they set.
    if (AGenre == Professeur) {
        InitialiserProfesseur(ARecord);
    } else if (AGenre == Classe) {
        ARecord.NumeroCalendrier = Base().Xi<TXiCalendrier>().CalendrierParDefaut();
        ARecord.LiensSelonEleves = true;
    } else if (AGenre == Salle) {
        ARecord.NombreSalles = 1;
        // SitePourSalle asks for the default site; SitePourCours would give 0.
        ARecord.NumeroSite = Base().Xi<TXiSite>().SiteParDefaut(SitePourSalle);
        ARecord.AccessibleALAReservation = true;
    }
}

void TXiRessource::InitialiserProfesseur(TypeRessource& ARecord) const {
    const auto& configuration = Base().Parametres<TParametresConfiguration>();
    const auto& statuts = Base().Xi<TXiStatutProfesseur>();
    // Set first, because the quotas below are all taken from this status.
    ARecord.NumeroStatut = statuts.StatutParDefaut();
    const TypeStatutProfesseur& statut = statuts.GetArticleOuVide(ARecord.NumeroStatut);

    // The quota of the status counts only when ActivationCFA is on.
    ARecord.QuotiteService = configuration.ActivationCFA ? statut.Quotite : 0;
    ARecord.QuotiteT1 = statut.T1;
    ARecord.QuotiteT2 = statuts.QuotiteT2DuStatut(ARecord.NumeroStatut, statut.T1);
    // What remains of the service: 100 with T1 at 60 and T2 at 25 leaves 15. It has to come after
    // the other three.
    ARecord.QuotiteT3 = ARecord.QuotiteService - ARecord.QuotiteT1 - ARecord.QuotiteT2;
    ARecord.QuotiteT1MaxHebdo = statut.MaxT1ParSemaine;
    ARecord.QuotiteT1MaxCycle = statut.MaxT1ParCycle;
    ARecord.NombreMoisDeTravail = Base().Parametres<TParametresStatutProfesseur>().NbMoisParDefaut;
    ARecord.Telephone.Portable.Indicatif = configuration.IndicatifSMSDefaut.Get();
}

TypeGenreRessource TXiRessource::GenreRessource(Cardinal ARessource) const {
    const TypeRessource* ressource = GetArticle(ARessource);
    // The answer for an unknown number can't be told from that for a real room;
    // RessourceExDeNumero gives an empty value instead.
    return ressource ? ressource->Genre : Salle;
}

TypeRessourceEx TXiRessource::RessourceExDeNumero(Cardinal ARessource) const {
    const TypeRessource* ressource = GetArticle(ARessource);
    if (!ressource)
        return {};
    return {GenreRessourceEnGenreRessourceEx(ressource->Genre), ARessource};
}

Chaine TXiRessource::LibelleRessource(Cardinal ARessource, bool AAvecCivilite, bool AAvecPrenom) const {
    const TypeRessource* ressource = GetArticle(ARessource);
    if (!ressource)
        return {};
    Chaine libelle = ressource->Nom;
    // The civility goes in front and the first name behind: civility A, name B and first name C
    // give "A B C".
    if (ressource->Genre == Professeur && AAvecCivilite)
        libelle = Base().Xi<TXiCivilite>().GetArticleOuVide(ressource->NumeroCivilite).Nom + u' ' + libelle;
    if (ressource->Genre == Professeur && AAvecPrenom)
        libelle += u' ' + ressource->Prenom;
    return libelle;
}

Chaine TXiRessource::IdentifiantRessource(Cardinal ARessource) const {
    const TypeRessource* ressource = GetArticle(ARessource);
    if (!ressource)
        return {};
    // The blank sets a resource without an identifier apart from one that doesn't exist, for which
    // the text is empty.
    return ressource->Identifiant.empty() ? u" " : ressource->Identifiant;
}

TableauCardinal TXiRessource::RessourcesDuGenre(TypeGenreRessource AGenre) const {
    return ParGenre.ListeNumeros({.Genre = AGenre});
}

TableauCardinal TXiRessource::RessourcesDesGenres(TypeListeGenreRessource AGenres) const {
    TableauCardinal ressources;
    for (Cardinal genre : BitsPresents(AGenres.EnBits())) {
        TableauCardinal duGenre = RessourcesDuGenre(TypeGenreRessource(genre));
        // No number can come twice, since a resource has one genre.
        ressources.insert(ressources.end(), duGenre.begin(), duGenre.end());
    }
    return ressources;
}

Integer TXiRessource::NombreRessourcesDuGenre(TypeGenreRessource AGenre) const {
    // Counts in the index without building the list.
    return Integer(ParGenre.NbArticlesCle({.Genre = AGenre}));
}

TableauCardinal TXiRessource::NumerosDuProprietaire(Cardinal AProprietaire) const {
    return ParProprietaire.ListeNumeros({.Proprietaire = AProprietaire});
}

TableauCardinal TXiRessource::RessourcesDeLaVille(Cardinal AVille) const {
    // Only the field of the index matters in this key; the rest of the record stays at its
    // defaults.
    return ParVille.ListeNumeros({.Adresse = {.Ville = AVille}});
}

TableauCardinal TXiRessource::RessourcesDuPays(Cardinal APays) const {
    return ParPays.ListeNumeros({.Adresse = {.NumeroPays = APays}});
}

TableauCardinal TXiRessource::RessourcesDeLaProvince(Cardinal AProvince) const {
    return ParProvince.ListeNumeros({.Adresse = {.NumeroProvince = AProvince}});
}

TableauCardinal TXiRessource::RessourcesDuCalendrier(Cardinal ACalendrier) const {
    // ParCalendrier holds resources of every genre, so groups, teachers and rooms are taken out
    // afterwards.
    return DeGenres(ParCalendrier.ListeNumeros({.NumeroCalendrier = ACalendrier}), {Classe, TD, Option});
}

TableauCardinal TXiRessource::SallesDuSite(Cardinal ASite) const {
    return DeGenres(ParSite.ListeNumeros({.NumeroSite = ASite}), {Salle});
}

TableauCardinal TXiRessource::ProfesseursDuStatut(Cardinal AStatut) const {
    return DeGenres(ParStatut.ListeNumeros({.NumeroStatut = AStatut}), {Professeur});
}

TableauCardinal TXiRessource::DeGenres(TableauCardinal ARessources, TypeListeGenreRessource AGenres) const {
    // The list is moved in, as the callers hand over one that they no longer need.
    return Selectionner(std::move(ARessources),
                        [&](const TypeRessource& ARecord) { return AGenres.Contient(ARecord.Genre); });
}

Cardinal TXiRessource::RessourceDeIdentifiantConnexion(const Chaine& AIdentifiant) const {
    return ParIdentifiantConnexion.Chercher({.IdentifiantConnexion = AIdentifiant});
}

Chaine TXiRessource::IdentifiantConnexionDisponible(VueChaine AProposition) const {
    // The test answers true for a login already taken, as a search gives 0 when there is no
    // holder.
    return IdentifiantLibre(AProposition,
                            [this](const Chaine& AEssai) { return RessourceDeIdentifiantConnexion(AEssai) != 0; });
}
