/*
 * Checks the tree of web publication settings: categories nested by parent ident, and typed values
 * hanging under them. The fixture builds small trees and the tests read them back through typed
 * getters, child lists, and questions about spaces, tabs and resources that walk down by name and
 * index. The end of the file pins the conversions between web enumerations as strings of digits,
 * which some of the tree's answers agree with.
 */
#include <gtest/gtest.h>

#include "objects/tables/establishment/TableSy_PublicationSurInternet.h"
#include "objects/values/web/Type_HttpContenuCours.h"

namespace {

struct ArbreDePublication : testing::Test {
    // Idents aren't numbers here, so that one can't pass for the other.
    ArbreDePublication() { Arbre.SetDernierIdent(100); }

    Cardinal Categorie(Cardinal APere, const Chaine& ANom, Cardinal AIndice = 0, bool APublie = true) {
        TypePublicationSurInternet noeud{.IdentPere = APere, .Nom = ANom, .Indice = AIndice, .Publie = APublie};
        // Creer writes the new ident into the record. That ident, not the number of the record, is
        // what children give as IdentPere and what the getters take.
        Arbre.Creer(noeud);
        return noeud.Ident;
    }
    Cardinal Valeur(Cardinal APere, const Chaine& ANom, TypeHttpVariable AType, const Chaine& AValeur) {
        TypePublicationSurInternet noeud{
            .IdentPere = APere, .Nom = ANom, .TypeVariable = AType, .Valeur = AValeur, .Publie = true};
        Arbre.Creer(noeud);
        return noeud.Ident;
    }
    // Child lists come back as record numbers; they are turned into idents to be compared with
    // what Categorie returned.
    TableauCardinal Idents(const TableauCardinal& ANumeros) const {
        return Arbre.Valeurs(ANumeros, &TypePublicationSurInternet::Ident);
    }

    TXiPublicationSurInternet Arbre;
};

TEST_F(ArbreDePublication, UnReglageNeSeLitQueSousSonType) {
    Cardinal divers = Categorie(0, u"Divers");
    Cardinal nombre = Valeur(divers, u"Nombre", TypeHttpCardinal, u"1");
    Valeur(divers, u"Fond", TypeHttpColor, u"#990001");
    Valeur(divers, u"Semaines", TypeHttpDomaine, u"0110");
    Valeur(divers, u"Jours", TypeHttpEnsemble, u"[1,3,81]");

    EXPECT_EQ(Arbre.LireCardinal(divers, u"Nombre"), 1u);
    // An empty name reads the node itself instead of a child.
    EXPECT_EQ(Arbre.LireCardinal(nombre, u""), 1u);
    // The text is in red, green, blue order but the number holds red in its low byte: #990001
    // becomes 0x010099.
    EXPECT_EQ(Arbre.LireCouleur(divers, u"Fond"), 0x010099);
    // One character per week, counted from 1: 0110 sets weeks 2 and 3.
    EXPECT_EQ(Arbre.LireDomaine(divers, u"Semaines"), (TypeDomaine{2, 3}));
    // Each listed number sets a bit, so 1 and 3 give 0b1010. 81 is listed too and leaves no trace.
    EXPECT_EQ(Arbre.LireEnsemble(divers, u"Jours"), 0b1010);

    // A value read as another type gives the default of the requested type, never a conversion:
    // the text 1 isn't true here.
    EXPECT_FALSE(Arbre.LireBooleen(divers, u"Nombre"));
    EXPECT_EQ(Arbre.LireCouleur(divers, u"Nombre"), 0);
    EXPECT_EQ(Arbre.NumeroCategorie(divers, u"Nombre"), 0u);
    // The node was created with Publie set, but it is a value, and only a category can count as
    // published.
    EXPECT_FALSE(Arbre.NoeudPublie(nombre));
    EXPECT_TRUE(Arbre.NoeudPublie(divers));
}

TEST_F(ArbreDePublication, LesEnfantsVontJusquAuxPetitsEnfants) {
    Cardinal espace = Categorie(0, u"Espace", 1);
    Cardinal onglet5 = Categorie(espace, u"Onglet", 5);
    Cardinal onglet2 = Categorie(espace, u"Onglet", 2);
    // Differs by case only. Names are compared exactly, so it appears in the unnamed list and not
    // among the Onglet children.
    Cardinal minuscule = Categorie(espace, u"onglet", 9);
    Cardinal sousOnglet = Categorie(onglet2, u"Onglet", 7);
    // One level too deep: the search stops at grandchildren.
    Categorie(sousOnglet, u"Onglet", 8);

    EXPECT_EQ(Idents(Arbre.ListeEnfants(espace, u"")), (TableauCardinal{onglet2, onglet5, minuscule}));
    // A grandchild comes right after its own parent, so index 7 precedes index 5.
    EXPECT_EQ(Idents(Arbre.ListeEnfants(espace, u"Onglet", true)), (TableauCardinal{onglet2, sousOnglet, onglet5}));
    // The index filters the direct children only; the child of onglet2 is kept although its index
    // is 7.
    EXPECT_EQ(Idents(Arbre.ListeEnfants(espace, u"Onglet", true, 2)), (TableauCardinal{onglet2, sousOnglet}));
}

TEST_F(ArbreDePublication, UnOngletDependDeSonEspaceSiOnLeDemande) {
    Cardinal espace = Categorie(0, u"Espace", 1, false);
    Cardinal onglet = Categorie(espace, u"Onglet", 2);
    Categorie(onglet, u"Onglet", 7);
    Categorie(onglet, u"Onglet", 8, false);
    Categorie(Categorie(espace, u"Onglet", 3, false), u"Onglet", 7);

    // The third argument says whether the space must be published as well. It isn't here, so true
    // turns the same question into a refusal.
    EXPECT_TRUE(Arbre.EstOngletPublie(1, 2, false, 7));
    EXPECT_FALSE(Arbre.EstOngletPublie(1, 2, true, 7));
    EXPECT_FALSE(Arbre.EstOngletPublie(1, 2, false, 8));
    // The inner tab 7 is published but its parent tab 3 isn't, and that is enough to hide it.
    EXPECT_FALSE(Arbre.EstOngletPublie(1, 3, false, 7));
}

TEST_F(ArbreDePublication, LesEtudiantsSIdentifientAussiSurMobile) {
    auto espacesAvecIdentification = [&] {
        TableauCardinal espaces;
        // 10 lies past the last space, and 256 would become space 0, which has identification, if
        // it were cut down to a byte.
        for (Cardinal espace : {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 256}) {
            if (Arbre.AvecIdentification(espace))
                espaces.push_back(espace);
        }
        return espaces;
    };
    // 5 and 9 are the mobile forms of 0 and 8 and answer like them. Space 1 can have
    // identification too, but needs the setting; once it is set, its mobile form 6 follows.
    EXPECT_EQ(espacesAvecIdentification(), (TableauCardinal{0, 5, 7, 8, 9}));
    Valeur(Categorie(0, u"Espace", 1), u"AvecIdentification", TypeHttpBoolean, u"1");
    EXPECT_EQ(espacesAvecIdentification(), (TableauCardinal{0, 1, 5, 6, 7, 8, 9}));
}

TEST_F(ArbreDePublication, LEspaceZODSeRegleParOnglet) {
    Valeur(Categorie(0, u"Espace", 2), u"Theme", TypeHttpCardinal, u"3");
    Cardinal zod = Categorie(0, u"Espace", 4);
    Valeur(Categorie(zod, u"Onglet", 2), u"Theme", TypeHttpCardinal, u"11");
    Valeur(Categorie(zod, u"Onglet", 5), u"Theme", TypeHttpCardinal, u"12");

    // An ordinary space keeps its theme on its own node, whatever the resource. Space 4 keeps one
    // per tab: Salles reads tab 5 and TD reads tab 2.
    EXPECT_EQ(Arbre.Theme(HttpEspace_Invites, RessourceInternetSalles), 3u);
    EXPECT_EQ(Arbre.Theme(HttpEspace_ZOD, RessourceInternetSalles), 12u);
    EXPECT_EQ(Arbre.Theme(HttpEspace_ZOD, RessourceInternetTD), 11u);
    // A kind cut down to a byte would be taken for Salles and give 12. It must get the theme of
    // tab 2 instead.
    EXPECT_EQ(Arbre.Theme(HttpEspace_ZOD, 256 + RessourceInternetSalles), 11u);
}

TEST_F(ArbreDePublication, ChaqueGenreASesAffichages) {
    Cardinal diplomes = Categorie(0, u"Ressource", 1);
    Cardinal liste = Categorie(diplomes, u"Affichage", 2);
    Cardinal enseignant = Categorie(liste, u"Genre", 1);
    // Five numbers once 4..5 is expanded, but only three display parameters result: the others are
    // ignored without an error.
    Valeur(enseignant, u"ParametreAffichage", TypeHttpEnsembleCardinal, u"[1,4..5,24,40]");
    Valeur(liste, u"AfficherCoursNonPlace", TypeHttpBoolean, u"1");
    Valeur(Categorie(Categorie(diplomes, u"Contenus"), u"Genre", 3), u"Position", TypeHttpCardinal, u"6");

    EXPECT_TRUE(
        Arbre.GenreAffichagePublie(RessourceInternetDiplomes, AffichageInternetListe, HttpContenuCours_Enseignant));
    EXPECT_FALSE(
        Arbre.GenreAffichagePublie(RessourceInternetDiplomes, AffichageInternetGrille, HttpContenuCours_Enseignant));
    EXPECT_EQ(Arbre.ParametresAffichage(enseignant), (TypeParametresAffichage{PAI_Civilite, PAI_Nom, PAI_Prenom}));
    // The position is found by going down from the resource through Contenus and the Genre node of
    // that content.
    EXPECT_EQ(Arbre.PositionContenu(RessourceInternetDiplomes, HttpContenuCours_Salle), 6u);
    EXPECT_TRUE(Arbre.AfficherCoursNonPlace(RessourceInternetDiplomes));
    EXPECT_FALSE(Arbre.AfficherPartition(RessourceInternetDiplomes));
    // Neither resource has this setting. The answer is then a default that depends on the
    // resource: false for Diplomes and true for Salles, which has no node at all.
    EXPECT_TRUE(Arbre.AfficherPartition(RessourceInternetSalles));
}

// What a conversion answers for each value of an enumeration, a digit each.
template <class E, class R>
std::string Reponses(R (*AConversion)(E)) {
    std::string reponses;
    // Relies on values running from 0 without gaps. An answer of 10 or more would take two
    // characters and shift the places after it.
    for (Byte valeur = 0; valeur < Decrit<E>::Nombre; ++valeur)
        reponses += std::to_string(int(AConversion(E(valeur))));
    return reponses;
}

TEST(TypesWeb, SeConvertissentLesUnsDansLesAutres) {
    EXPECT_EQ(Reponses(THttpEspace::EstUnEspaceMobile), "0000011001");
    EXPECT_EQ(Reponses(THttpEspace::EstUnEspaceAvecIdentification), "1100000110");
    // The place is the input and the digit the output: mobile spaces 5, 6 and 9 go to 0, 1 and 8,
    // and the others stay as they are. The next line goes the other way, and spaces without a
    // mobile form keep their own value.
    EXPECT_EQ(Reponses(THttpEspace::EspaceMobileToEspace), "0123401788");
    EXPECT_EQ(Reponses(THttpEspace::EspaceToEspaceMobile), "5623456799");
    EXPECT_EQ(Reponses(THttpRessourceInternet::GenreRessourceInternetToGenreRessourceOnglet), "0123110700");
    EXPECT_EQ(Reponses(THttpRessourceInternet::GenreRessourceInternetDEspace), "0299902688");
    EXPECT_EQ(Reponses(THttpRessourceInternet::GetGenreRessourceEx), "0254888888");
    EXPECT_EQ(Reponses(THttpRessourceInternet::GetGenreRessourceExToHttp), "011132989");
    EXPECT_EQ(Reponses(GenreRessourceInternetDeGenreRessource), "011453");
    EXPECT_EQ(Reponses(THttpContenuCours::GetGenreFamille), "0104000000000222040");
    EXPECT_EQ(Reponses(THttpContenuCours::GetGenreAffichageCouleurCours), "0000000100300200000");
    EXPECT_EQ(Reponses(GenreAffichageCouleurCoursDepuisAvant_10_0_0), "013");
    // The label of a content depends on the resource being viewed: on a room's own page, rooms are
    // the other rooms.
    EXPECT_EQ(THttpContenuCours::StrParametreCours(HttpContenuCours_Salle, RessourceInternetSalles), u"Autres salles");
    EXPECT_EQ(THttpContenuCours::StrParametreCours(HttpContenuCours_Salle, RessourceInternetDiplomes), u"Salle");
}

}  // namespace
