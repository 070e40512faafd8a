/*
 * Checks how display preferences are read back: labels and sort fields from a document of property
 * paths, and the lines shown on the schedule from a binary section. In each case what was read is
 * completed or overlaid with defaults, so the tests look both at what was given and at what the
 * reading made of it.
 */
#include "serialisation/formatters/BinaryFormatter.h"
#include "users/preferences/display/SupChoixAffichagePlanning.h"
#include "users/preferences/display/Type_ChampsTri.h"

namespace {

TFluxMemoire DocumentDe(std::initializer_list<VueChaine> APaths) {
    TProprietes document;
    for (VueChaine path : APaths)
        document.Ajouter(path, true);
    TFluxMemoire flux;
    TSauvegardeurTLV::EcrireTLV(document, flux);
    // Passes the bytes on in a fresh stream instead of the one just written to.
    return TFluxMemoire(flux.Contenu());
}

std::vector<int> Ordre(const TXiInfoAfficheePlanning& ATable, TypeGenreRessourceEx AGenre) {
    std::vector<int> visibles;
    // Walks the rank index for one kind of resource, the 1 limiting the key to its first field, so
    // the result is in display order.
    for (Cardinal numero : ATable.ParRang.ListeNumeros({.GenreRessource = AGenre}, 1)) {
        if (ATable.GetArticle(numero)->Visible)
            visibles.push_back(ATable.GetArticle(numero)->GenreAffiche);
    }
    return visibles;
}

}  // namespace

TEST(LibellesEtTris, CeQuiEstLuEstComplete) {
    using Items = TypeParametresAffichage;
    TFluxMemoire flux = DocumentDe({u"CR_Diplomes.GA_Liste.PAI_CodeDiplome", u"CR_Matieres.GA_Liste.PAI_Prenom",
                                    u"CR_Salles.GA_Liste.PAI_Site", u"CR_Enseignants.GA_Liste.PAI_Code",
                                    u"CR_Cursus.GA_Grille.PAI_Site"});
    TypeLibellesAffichage libelles;
    libelles.LireLibellesAffichage(flux);
    // The item read comes first and is completed with PAI_NomTDOpt; the course sheet, absent from
    // the document, gets its defaults.
    EXPECT_EQ(libelles.GetValeur(CR_Diplomes, GA_Liste), (Items{PAI_CodeDiplome, PAI_NomTDOpt}));
    EXPECT_EQ(libelles.GetValeur(CR_Diplomes, GA_FicheCours),
              (Items{PAI_Diplome, PAI_NomTDOpt, PAI_NomDiplome, PAI_SansChevrons}));
    // PAI_Prenom isn't kept for this kind, so the list falls back to PAI_Nom.
    EXPECT_EQ(libelles.GetValeur(CR_Matieres, GA_Liste), Items{PAI_Nom});
    EXPECT_EQ(libelles.GetValeur(CR_Cursus, GA_Grille), Items{PAI_Site});
    EXPECT_EQ(libelles.GetValeur(CR_Etudiants, GA_FicheCours), Items());

    flux = DocumentDe({u"CR_Diplomes.GA_Liste.CT_Code", u"CR_Matieres.GA_Liste.CT_Couleur"});
    TypeChampsTri tris;
    // Takes the labels as well, so they have to be read first.
    tris.LireChampsTri(flux, libelles);
    EXPECT_EQ(tris.GetValeur(CR_Diplomes, GA_Liste), (TypeParamsChampTri{CT_Code, CT_NomTDOpt}));
    EXPECT_EQ(tris.GetChampTriClasse(GA_Liste), CT_Code);
    EXPECT_EQ(tris.GetChampTriMatieres(GA_Liste), CT_Couleur);
    EXPECT_EQ(tris.GetValeur(CR_Salles, GA_Liste), TypeParamsChampTri());  // there are no sites to sort by
    EXPECT_EQ(tris.GetChampTriProf(GA_Liste), CT_Code);
    EXPECT_FALSE(tris.SetValeur(CR_Enseignants, GA_Liste, libelles, {CT_Nom}));

    // Too short to be a document: the reading doesn't throw, and the earlier PAI_Site gives way to
    // the defaults.
    flux = TFluxMemoire({'T', 'L', 'V'});
    libelles.LireLibellesAffichage(flux);
    EXPECT_EQ(libelles.GetValeur(CR_Salles, GA_Liste), (Items{PAI_Code, PAI_Nom}));
}

TEST(InfosAfficheesPlanning, LesLignesLuesRemplacentCellesParDefaut) {
    TXiInfoAfficheePlanning table;
    table.InitialiserParDefaut();
    TFluxMemoire vide({0, 0, 0, 0, 8, 0, 0, 0});
    EXPECT_FALSE(table.Lire(*CreerUnique<TBinaryFormatter>(vide), {{10, 0, 5, 2}}));
    // A second initialisation must not double the rows, hence the exact count.
    table.InitialiserParDefaut();
    EXPECT_EQ(table.NbArticles(), 42u);
    EXPECT_EQ(Ordre(table, ClasseEx),
              (std::vector<int>{AffClasse, AffMatiere, AffProf, AffSalle, AffSite, AffPond, AffMemo, AffTypo}));

    // The room itself, shown last. Kind 5 was the room before 8.0.4, and is the student since.
    const Octets section = {1, 0, 0, 0, 8, 0, 0, 0, /**/ 5, 0, 0, 0, 3, 0, 0, 0, 1, 20, 0, 0, 0};
    // The same bytes are read as 8.0.3 and then as 8.0.4, so only the version decides which kind
    // gets the row. Its rank of 20 puts it behind the defaults.
    for (auto [version, genre] : {std::pair<Byte, TypeGenreRessourceEx>{3, SalleEx}, {4, EleveEx}}) {
        TFluxMemoire flux(section);
        EXPECT_TRUE(table.Lire(*CreerUnique<TBinaryFormatter>(flux), {{8, 0, version, 0}}));
        EXPECT_EQ(Ordre(table, genre).back(), AffSalle);
    }
}
