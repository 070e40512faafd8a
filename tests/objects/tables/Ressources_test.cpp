/*
 * Checks the resource tables: teachers, groups, classes, parts and rooms, with their
 * availabilities, families, partitions and links. The first tests pin the defaults a new record
 * gets from its kind, the default site, calendar and status, and the CFA option. The others store
 * small sets of resources and check uniqueness rules, labels, lookups and the order of the lists
 * returned. Much of the expected order differs from the order of creation on purpose.
 */
#include <gmock/gmock.h>

#include "objects/PlanningDEssai.h"
#include "objects/engine/ErreursXi.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/tables/establishment/TableSy_Calendrier.h"
#include "objects/tables/establishment/TableSy_Civilite.h"
#include "objects/tables/resources/TableSy_DisponibiliteRessource.h"
#include "objects/tables/resources/TableSy_Famille.h"
#include "objects/tables/resources/TableSy_LiensPartie.h"
#include "objects/tables/resources/TableSy_Partition.h"
#include "objects/tables/resources/TableSy_RelationFamille.h"
#include "objects/tables/resources/TableSy_RelationRessourcePartition.h"
#include "objects/tables/resources/TableSy_RelationRessources.h"
#include "objects/tables/resources/TableSy_Site.h"
#include "objects/tables/resources/TableSy_SousFamille.h"
#include "objects/tables/staff/TableSy_StatutProfesseur.h"

namespace {

using testing::ElementsAre;

struct TablesRessources : testing::Test, PlanningDEssai {
    // The kind must be set before ViderContenu, which keeps it and chooses the defaults from it.
    // The name is filled in to prove that the rest is cleared.
    TypeRessource Nouvelle(TypeGenreRessource AGenre) const {
        TypeRessource ressource{.Nom = u"à effacer", .Genre = AGenre};
        Ressources.ViderContenu(ressource);
        return ressource;
    }
    void ActiverCFA() { Base->Parametres<TParametresConfiguration>().ActivationCFA = true; }

    // A reference into the planning of the base class, which is built before this member, so tests
    // and helpers work on the same table.
    TXiRessource& Ressources = Xi<TXiRessource>();
};

TEST_F(TablesRessources, NouvelleRessourceSelonSonGenre) {
    // A first site that isn't the default, so that taking the first one found would fail below.
    Ajouter<TXiSite>({.Nom = u"Nord"});
    Cardinal site = Ajouter<TXiSite>({.Nom = u"Sud", .EstParDefaut = true});
    Cardinal calendrier = Ajouter<TXiCalendrier>({.EstParDefaut = true});
    for (TypeGenreRessource genre : {Professeur, Groupe, Classe, TD, Option, Salle}) {
        SCOPED_TRACE(int(genre));
        TypeRessource r = Nouvelle(genre);
        EXPECT_EQ(std::tie(r.Genre, r.Nom, r.EstPublie, r.Couleur), std::tuple(genre, u"", true, 0x808080));
        EXPECT_EQ(r.DomaineModifie.NombreSemaines(), 52);
        // Only a class starts with the default calendar and with links that follow its students.
        EXPECT_EQ(std::tie(r.NumeroCalendrier, r.LiensSelonEleves),
                  genre == Classe ? std::tuple(calendrier, true) : std::tuple(0u, false));
        // Only a room starts with the default site, a count of one room and access to booking.
        EXPECT_EQ(std::tie(r.NumeroSite, r.NombreSalles, r.AccessibleALAReservation),
                  genre == Salle ? std::tuple(site, 1, true) : std::tuple(0u, 0, false));
        EXPECT_EQ(r.NombreMoisDeTravail, genre == Professeur ? 12 : 0);
        EXPECT_EQ(r.Telephone.Portable.Indicatif, genre == Professeur ? u"+33" : u"");
    }
    // No resource has been stored with this site, so it isn't held back by being in use: being the
    // default is enough to forbid its deletion.
    EXPECT_FALSE(Xi<TXiSite>().EstSupprimable(site));
}

TEST_F(TablesRessources, QuotitesDUnNouveauProfesseur) {
    auto quotites = [&] {
        TypeRessource r = Nouvelle(Professeur);
        return std::vector{Integer(r.NumeroStatut), r.QuotiteService,   r.QuotiteT1, r.QuotiteT2, r.QuotiteT3,
                           r.QuotiteT1MaxHebdo,     r.QuotiteT1MaxCycle};
    };
    // This status isn't the default one, so a new teacher ignores it and starts with zeros.
    Ajouter<TXiStatutProfesseur>({.Nom = u"Vacataire", .Quotite = 9, .T1 = 9});
    EXPECT_THAT(quotites(), ElementsAre(0, 0, 0, 0, 0, 0, 0));
    // 1000 - 400 - 50 - 250 leaves 300 for T2.
    Ajouter<TXiStatutProfesseur>({.Nom = u"Titulaire",
                                  .Quotite = 1000,
                                  .T1 = 400,
                                  .T2Forfait = 50,
                                  .T3 = 250,
                                  .Defaut = true,
                                  .MaxT1ParSemaine = 26,
                                  .MaxT1ParCycle = 72});
    // Without the CFA option the service stays at 0 while T1 and T2 are still filled in. T3 is
    // what remains, 0 - 400 - 300 = -700, and may be negative.
    EXPECT_THAT(quotites(), ElementsAre(2, 0, 400, 300, -700, 26, 72));
    ActiverCFA();
    // The service now comes from the status, and T3 becomes 1000 - 400 - 300 = 300, which is the
    // 50 and the 250 of the status together.
    EXPECT_THAT(quotites(), ElementsAre(2, 1000, 400, 300, 300, 26, 72));
}

TEST_F(TablesRessources, IdentifiantsDeConnexion) {
    // Empty identifiers may repeat; the others must be unique whatever their case, which is why
    // Lemoine is refused after lemoine.
    for (const Char* identifiant : {u"", u"", u"lemoine", u"LEMOINE2"})
        Ajouter<TXiRessource>({.IdentifiantConnexion = identifiant});
    EXPECT_THROW(Ajouter<TXiRessource>({.IdentifiantConnexion = u"Lemoine"}), EExceptionCreationImpossible);
    EXPECT_EQ(Ressources.RessourceDeIdentifiantConnexion(u"lemoine2"), 4u);
    EXPECT_EQ(Ressources.RessourceDeIdentifiantConnexion(u""), 0u);
    // Without its space the text gives lemoine, which is taken. So is lemoine2, by LEMOINE2, so
    // the first free suffix is 3.
    EXPECT_EQ(Ressources.IdentifiantConnexionDisponible(u"le moine"), u"lemoine3");
}

TEST_F(TablesRessources, TextesEtGenres) {
    Cardinal madame = Ajouter<TXiCivilite>({.Nom = u"Mme"});
    Cardinal site = Ajouter<TXiSite>({});
    // All the resources get a title, a first name and a site, even where their kind has no use for
    // them, so the methods have to filter by kind themselves.
    auto ajouter = [&](TypeGenreRessource AGenre) {
        return Ajouter<TXiRessource>(
            {.Nom = u"Curie", .Genre = AGenre, .NumeroCivilite = madame, .Prenom = u"Marie", .NumeroSite = site});
    };
    Cardinal salle = ajouter(Salle), option = ajouter(Option), professeur = ajouter(Professeur);
    EXPECT_EQ(Ressources.LibelleRessource(professeur, true, true), u"Mme Curie Marie");
    EXPECT_EQ(Ressources.LibelleRessource(professeur, false, true), u"Curie Marie");
    // The title and first name are stored for the room too, but only the teacher's label shows
    // them.
    EXPECT_EQ(Ressources.LibelleRessource(salle, true, true), u"Curie");
    EXPECT_EQ(Ressources.LibelleRessource(99, true, true), u"");
    // A resource without an identifier gives a space and an unknown number an empty text, so the
    // two can be told apart.
    EXPECT_EQ(Ressources.IdentifiantRessource(salle), u" ");
    EXPECT_EQ(Ressources.IdentifiantRessource(99), u"");

    // Number 0 also answers Salle, so this result alone doesn't prove that a resource exists.
    EXPECT_EQ(Ressources.GenreRessource(0), Salle);
    EXPECT_EQ(Ressources.RessourceExDeNumero(option), (TypeRessourceEx{PartieEx, option}));
    // TD and Option both become PartieEx, so three kinds make a set of two.
    EXPECT_EQ(GenresRessourceEnGenresRessourceEx({TD, Option, Salle}), (TypeGenresRessourcesEx{PartieEx, SalleEx}));
    // Sorted by kind and not by number: the room was created first but comes last.
    EXPECT_THAT(Ressources.RessourcesDesGenres({Salle, Professeur}), ElementsAre(professeur, salle));
    EXPECT_THAT(Ressources.SallesDuSite(site), ElementsAre(salle));
    // None of the resources has a calendar, yet only the option is listed: the teacher and the
    // room are left out.
    EXPECT_THAT(Ressources.RessourcesDuCalendrier(0), ElementsAre(option));
}

TEST_F(TablesRessources, DisponibilitesSurUnDomaine) {
    Cardinal salle = AjouterRessource(Salle), autre = AjouterRessource(Salle);
    Ajouter<TXiDisponibiliteRessource>(
        {.Genre = GRDisponibilite, .NumeroRessource = salle, .DomaineDisponibilite = {3, 4}});
    // Same week but another room, so number 2 must not be found.
    Ajouter<TXiDisponibiliteRessource>({.NumeroRessource = autre, .DomaineDisponibilite = {4}});
    Ajouter<TXiDisponibiliteRessource>({.NumeroRessource = salle, .DomaineDisponibilite = {5, 53}});
    Ajouter<TXiDisponibiliteRessource>({.NumeroRessource = salle, .DomaineDisponibilite = {4}});
    // Number 3 shares only week 53 with the filter, which lies outside the year and doesn't count.
    // Number 1 has another kind of availability and is still returned, since the kind isn't a
    // criterion.
    EXPECT_THAT(Xi<TXiDisponibiliteRessource>().DisponibilitesSurDomaine(salle, {4, 53}), ElementsAre(1, 4));
}

TEST_F(TablesRessources, FamillesParRang) {
    const auto& familles = Xi<TXiFamille>();
    Cardinal videos = Ajouter<TXiFamille>({.Genres = {GF_Salles}, .Nom = u"Vidéo"});
    Ajouter<TXiFamille>({.Genres = {GF_Cours}, .Nom = u"Langue", .EstPublie = true});
    Cardinal etages = Ajouter<TXiFamille>({.Genres = {GF_Salles, GF_Classes}, .Nom = u"Étage"});
    Cardinal sansNom = Ajouter<TXiFamille>({.Genres = {GF_Salles}});
    TableauCardinal rangs;
    for (Cardinal rang = 0; rang <= 4; ++rang)
        rangs.push_back(familles.FamilleDeRang(rang, GF_Salles));
    // Étage comes before Vidéo, so É sorts as an E and not by its character code, which is higher
    // than that of V. Ranks 0, 1 and 4 give 0 without failing, and the unnamed family isn't
    // returned at any rank tried.
    EXPECT_THAT(rangs, ElementsAre(0, 0, etages, videos, 0));
    // This list is in order of creation and does include the unnamed family.
    EXPECT_THAT(familles.FamillesDuGenre(GF_Salles), ElementsAre(videos, etages, sansNom));
    EXPECT_TRUE(familles.ExisteFamillePublieeDuGenre(GF_Cours));
    EXPECT_FALSE(familles.ExisteFamillePublieeDuGenre(GF_Salles));
}

TEST_F(TablesRessources, LApprentissageProtegeSaFamille) {
    auto& familles = Xi<TXiFamille>();
    auto& sousFamilles = Xi<TXiSousFamille>();
    // The table holds the number of the CFA family in a field. Protection depends on that number
    // and not on the name.
    Cardinal cfa = familles.NumeroFamilleCFA = Ajouter<TXiFamille>({.Nom = u"CFA"});
    Cardinal autre = Ajouter<TXiFamille>({.Nom = u"Autre"});
    Cardinal t1 = Ajouter<TXiSousFamille>({.NumeroFamille = cfa, .Nom = u"T1"});
    Cardinal ajoutee = Ajouter<TXiSousFamille>({.NumeroFamille = cfa, .Nom = u"T9"});
    Cardinal homonyme = Ajouter<TXiSousFamille>({.NumeroFamille = autre, .Nom = u"T1"});
    sousFamilles.ProtegerSousFamille(t1);
    // Marked like t1 but in another family, so the mark must have no effect.
    sousFamilles.ProtegerSousFamille(homonyme);
    auto libres = [&] {
        return std::vector{familles.EstSupprimable(cfa), familles.EstModifiable(autre), sousFamilles.EstModifiable(t1),
                           sousFamilles.EstSupprimable(ajoutee), sousFamilles.EstSupprimable(homonyme)};
    };
    // The marks are set, but they count only while the CFA option is on.
    EXPECT_THAT(libres(), ElementsAre(true, true, true, true, true));
    ActiverCFA();
    // Only the CFA family and its marked subfamily are locked. The unmarked one added to the same
    // family can still be deleted.
    EXPECT_THAT(libres(), ElementsAre(false, true, false, true, true));
    Base->Vider();
    // Emptying the planning lifts the protection, so nothing from the previous content may lock a
    // new one.
    EXPECT_THAT(libres(), ElementsAre(true, true, true, true, true));
}

TEST_F(TablesRessources, LeGenreDitOuEstLElementClasse) {
    Cardinal salle = AjouterRessource(Salle);
    Cardinal etages = Ajouter<TXiFamille>({.Nom = u"Étage"}), videos = Ajouter<TXiFamille>({.Nom = u"Vidéo"});
    Cardinal premier = Ajouter<TXiSousFamille>({.NumeroFamille = etages, .Nom = u"1"});
    Cardinal second = Ajouter<TXiSousFamille>({.NumeroFamille = etages, .Nom = u"2"});
    auto classer = [&](TypeGenreFamilles AGenre, Cardinal AFamille, Cardinal ASousFamille) {
        // NumeroElement is a bare number; GenreFamille says which table it belongs to.
        Ajouter<TXiRelationFamille>({.NumeroElement = salle,
                                     .GenreFamille = AGenre,
                                     .NumeroFamille = AFamille,
                                     .NumeroSousFamille = ASousFamille});
    };
    classer(GF_Salles, etages, second);
    classer(GF_Salles, etages, premier);
    // The subfamily belongs to etages, not to videos, and the link is accepted all the same. It
    // gives second a repeat that the list at the end must drop.
    classer(GF_Salles, videos, second);
    EXPECT_THROW(classer(GF_Salles, etages, premier), EExceptionCreationImpossible);
    // The number is that of a room, but GF_Cours makes it a course number, and no such course
    // exists.
    EXPECT_THROW(classer(GF_Cours, etages, premier), EExceptionReferencementInvalide);
    // In order of first link, not of number, and second appears once in spite of its two links.
    EXPECT_THAT(Xi<TXiRelationFamille>().SousFamillesDeLElement(salle, GF_Salles), ElementsAre(second, premier));
}

TEST_F(TablesRessources, PartitionsEtLiens) {
    const auto& partitions = Xi<TXiPartition>();
    Cardinal a = AjouterRessource(TD), b = AjouterRessource(TD), c = AjouterRessource(Option);
    Cardinal classe = AjouterRessource(Classe);
    Cardinal tp = Ajouter<TXiPartition>({.Nom = u"TP", .NumeroClasse = classe});
    Cardinal options = Ajouter<TXiPartition>({.NumeroClasse = classe});
    Cardinal langues = Ajouter<TXiPartition>({.Nom = u"Langues", .NumeroClasse = classe});
    // The name decides the kind: named partitions hold TD and are sorted by name, the unnamed one
    // holds options, and other kinds have none.
    EXPECT_THAT(partitions.PartitionsDeLaClasseDeGenre(classe, TD), ElementsAre(langues, tp));
    EXPECT_THAT(partitions.PartitionsDeLaClasseDeGenre(classe, Option), ElementsAre(options));
    EXPECT_THAT(partitions.PartitionsDeLaClasseDeGenre(classe, Salle), ElementsAre());
    // An unnamed partition gets a general label, whereas an unknown number gets an empty text.
    EXPECT_EQ(partitions.LibellePartition(options), u"Partitions");
    EXPECT_EQ(partitions.LibellePartition(99), u"");

    Ajouter<TXiRelationRessourcePartition>({.NumeroRessource = b, .NumeroPartition = tp});
    // A part doesn't record its class. The class is reached through the partition, from b to tp to
    // classe, so a part in no partition gives 0.
    EXPECT_EQ(Xi<TXiRelationRessourcePartition>().ClasseDeLaPartie(b), classe);
    EXPECT_EQ(Xi<TXiRelationRessourcePartition>().ClasseDeLaPartie(a), 0u);

    const auto& liens = Xi<TXiLiensPartie>();
    Cardinal ab = Ajouter<TXiLiensPartie>({.NumeroRessource1 = a, .NumeroRessource2 = b});
    Ajouter<TXiLiensPartie>({.NumeroRessource1 = b, .NumeroRessource2 = c});
    // The same pair as above in the other direction. Both are stored, but c must appear once among
    // the parts linked to b.
    Ajouter<TXiLiensPartie>({.NumeroRessource1 = c, .NumeroRessource2 = b});
    EXPECT_EQ(liens.LienEntreParties(b, a), ab);
    // LienEntreParties ignores direction, while this one wants the link stored from b to a, and
    // only a to b exists.
    EXPECT_EQ(liens.LienOriente(b, a), 0u);
    EXPECT_THAT(liens.PartiesLiees(b), ElementsAre(a, c));
}

TEST_F(TablesRessources, UnLienNouveauPrecedeLesLiensTries) {
    const auto& relations = Xi<TXiRelationRessources>();
    Cardinal groupe = AjouterRessource(Groupe);
    // Fills in both ends and leaves the other fields of the record alone, so the caller controls
    // the flags and the sort value. Each call creates its own class.
    auto lier = [&](TypeRelationRessources ALien) {
        ALien.GenreRessource1 = Groupe;
        ALien.NumeroRessource1 = groupe;
        ALien.GenreRessource2 = Classe;
        ALien.NumeroRessource2 = AjouterRessource(Classe);
        return Ajouter<TXiRelationRessources>(ALien);
    };
    Cardinal trie = lier({.ValeurTriRessource = -5, .EstExtrait = true, .EstVisualisable = true});
    Cardinal nouveau = lier(Nouveau<TXiRelationRessources>());
    // The 2 limits the match to the first two keys, the flags, since the record sought has neither
    // kind nor sort value. The new link is found with both flags set, and comes before one whose
    // sort value is already -5.
    EXPECT_THAT(
        relations.ParVisualisableExtraitGenre1TriNoms.ListeNumeros({.EstExtrait = true, .EstVisualisable = true}, 2),
        ElementsAre(nouveau, trie));
    EXPECT_EQ(relations.RelationDesRessources(groupe, relations.GetArticle(nouveau)->NumeroRessource2), nouveau);
}

}  // namespace
