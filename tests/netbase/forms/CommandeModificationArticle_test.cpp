/*
 * Checks commands that create, modify or delete one article, from their stored bytes to the change
 * in the table. Lire decodes a command with one of three formats, and Appliquer hands it to the
 * table it names, where a null result means success. The article stays in stored form until it is
 * applied, so a bad one fails only then, and a command that was never applied can be written back
 * unchanged.
 */
#include "netbase/forms/CommandeModificationArticle.h"

#include <gtest/gtest.h>

#include "netbase/file/FSFichierCommandes.h"
#include "netbase/forms/PlanningStocke.h"
#include "netbase/lifecycle/ContexteSerialisationNetBase.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/documents/TableCP_SourceImportAuto.h"
#include "objects/tables/establishment/TableSy_Civilite.h"
#include "objects/tables/resources/TableSy_Famille.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/resources/TableSy_SousFamille.h"

namespace {

// The ident appears twice, once in front of the article and once inside it, with a size between
// them.
OctetsStockes Article(Cardinal AIdent, const char* ANom, Integer ATaille = 8) {
    return OctetsStockes(false, AIdent, ATaille, AIdent, ANom);
}

OctetsStockes Commande(const char* ATable, Integer AOperation, const OctetsStockes& AArticle) {
    return OctetsStockes(ATable, AOperation, Cardinal(AArticle.size()), AArticle);
}

struct CommandeArticle : testing::Test {
    Ref<TCommandeModificationArticle> Lire(const Octets& AOctets,
                                           const TFormatSerialisation& AFormat = TFSFichierCommandes) {
        TFluxMemoire flux(AOctets);
        auto formatter = CreerUnique<TBinaryFormatter>(flux);
        formatter->SetContexte(Creer<TContexteSerialisationNetBase>(*Planning.NetBase));
        auto commande = Creer<TCommandeModificationArticle>();
        AFormat.Deserialiser(*commande, *formatter);
        // A format that reads too little would still give a plausible command, so the stream must
        // be used up.
        EXPECT_EQ(flux.Reste(), 0);
        return commande;
    }
    Ref<IResultat> Appliquer(const Octets& AOctets, const TFormatSerialisation& AFormat = TFSFichierCommandes) {
        auto commande = Lire(AOctets, AFormat);
        return commande->Donnee().AppliquerCommande(*commande);
    }

    // Must come before Civilites, which refers to a table inside it.
    PlanningStocke Planning{{10, 0, 5, 0}, 0};
    TXiCivilite& Civilites = Planning.Xi<TXiCivilite>();
};

}  // namespace

TEST_F(CommandeArticle, CreeModifieEtSupprimeDansChaqueFormat) {
    // The size 999 is wrong on purpose: the article is still read correctly, so the size mustn't
    // drive the reading. The article has ident 7 but is fetched by its number, 1.
    EXPECT_FALSE(Appliquer(Commande("CIVILITE", 0, Article(7, "M.", 999))));
    EXPECT_EQ(Civilites.GetArticleOuVide(1).Nom, u"M.");

    // This format puts a text and a flag before the table name and has no byte length before the
    // article; the next one keeps only the flag.
    EXPECT_FALSE(Appliquer(OctetsStockes("x", false, "CIVILITE", 1, Article(7, "Dr")), TFSFichierCommandesPlusFormat));
    EXPECT_EQ(Civilites.GetArticleOuVide(1).Nom, u"Dr");

    EXPECT_FALSE(
        Appliquer(OctetsStockes(false, "CIVILITE", 2, Article(7, "")), TFSFichierCommandesAvantArticleNetXiSerialise));
    EXPECT_EQ(Civilites.NbArticles(), 0u);
}

TEST_F(CommandeArticle, ChaqueChangementEstPublieAvantEtApres) {
    struct Abonne {
        void Noter(TPublisher&, std::span<const Chaine> AChemin, const void*) {
            // The path arrives as a span over strings owned elsewhere, so it is copied to be
            // examined after the call.
            Chemins.emplace_back(AChemin.begin(), AChemin.end());
        }
        std::vector<TableauChaine> Chemins;
    } abonne;
    Planning.Base->Publisher().Abonner({&Civilites}, Lier<&Abonne::Noter>(&abonne));

    for (Integer operation : {0, 1, 2})
        Appliquer(Commande("CIVILITE", operation, Article(7, "M.")));
    // The subscriber is local and destroyed before Planning, so it must be removed here.
    Planning.Base->Publisher().ViderAbonnes();

    ASSERT_EQ(abonne.Chemins.size(), 6u);
    for (std::size_t i = 0; i < 6; ++i)
        EXPECT_EQ(std::ranges::count(abonne.Chemins[i], ElementOperation[cNotifAvantCreation + i]), 1) << i;
}

TEST_F(CommandeArticle, UneModificationLaisseLesChampsQueLaFormeNAPas) {
    auto& sources = Planning.Xi<TXiSourceImportAuto>();
    // LignesOK has no place in the stored form, so the modification must keep 12 and not reset it
    // to zero.
    sources.CreerArticle({.Ident = 4, .LignesOK = 12});

    EXPECT_FALSE(Appliquer(
        Commande("SOURCEIMPORTAUTO", 1, OctetsStockes(false, 4, 34, 4, "Salles", Byte(2), 0.0, "", "", 0.0, Byte(0)))));

    const TypeSourceImportAuto& source = sources.GetArticleOuErreur(1);
    EXPECT_EQ(std::tuple(source.TypeDonnees, Integer(source.SansErreur), source.LignesOK),
              std::tuple(u"Salles", 1, 12));
}

TEST_F(CommandeArticle, CeQuiDependDUnCoursLeReecritPendantUneOperation) {
    auto& cours = Planning.Xi<TXiCours>();
    struct Temoin : THookXi {
        using THookXi::THookXi;
        // The incremented count is never zero here, so it converts to true while counting the
        // rewrites.
        bool AvantModification(Cardinal, const void*, const void*) override { return ++Nombre; }
        int Nombre = 0;
    } temoin(cours);
    cours.CreerArticle({.Ident = 5, .ParenteCours = CoursSimple});
    Planning.Xi<TXiRessource>().CreerArticle({.Ident = 5});
    Planning.Xi<TXiFamille>().CreerArticle({.Ident = 6});
    Planning.Xi<TXiSousFamille>().CreerArticle({.Ident = 7, .NumeroFamille = 1});
    const std::tuple<const char*, OctetsStockes, int> cas[] = {
        // After the creation, around the modification, before the deletion.
        {"RELATIONCOURS", OctetsStockes(9, 5, 5, Int64(2)), 4},
        {"DISPONIBILITECOURS", OctetsStockes(9, 5, Byte(0), 1, 2, Int64(2)), 4},
        {"RELATIONFAMILLE", OctetsStockes(9, 5, GF_Cours, 6, 7), 4},
        {"RELATIONFAMILLE", OctetsStockes(9, 5, GF_Professeurs, 6, 7), 0},
    };

    // The returned value describes the state before this call and must go back to
    // TerminerOperationUtilisateur.
    bool exterieure = cours.DebuterOperationUtilisateur(TO_CoursPlacement, dmRessource, 1);
    for (const auto& [table, enregistrement, reecritures] : cas) {
        temoin.Nombre = 0;
        for (Integer operation : {0, 1, 2})
            EXPECT_FALSE(Appliquer(Commande(table, operation, OctetsStockes(false, 9, 0, enregistrement))));
        EXPECT_EQ(temoin.Nombre, reecritures) << table;
    }
    cours.TerminerOperationUtilisateur(exterieure);
}

TEST_F(CommandeArticle, JamaisAppliqueeElleSeReecritEntiere) {
    OctetsStockes octets = Commande("CIVILITE", 1, Article(7, "Dr"));
    TFluxMemoire flux;
    TFSFichierCommandes.Serialiser(*Lire(octets), *CreerUnique<TBinaryFormatter>(flux));
    // The bytes must match exactly, which requires the command to keep its article as it was
    // received.
    EXPECT_EQ(flux.Contenu(), Octets(octets));
}

TEST_F(CommandeArticle, UnArticleIllisibleEstUneErreurDeLApplication) {
    // The name is replaced by the number 99, which leaves no readable text. The command can still
    // be read; the error comes from applying it, and no article is created.
    EXPECT_TRUE(Appliquer(Commande("CIVILITE", 0, OctetsStockes(false, 7, 8, 7, 99))));
    EXPECT_EQ(Civilites.NbArticles(), 0u);
    // PARAMBASE holds parameter blocks rather than articles, so asking for an article ident fails
    // on the cast.
    EXPECT_THROW(Lire(Commande("PARAMBASE", 0, Article(7, "")))->GetIdent(), EInvalidCast);
}
