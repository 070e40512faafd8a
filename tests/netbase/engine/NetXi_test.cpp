/*
 * Checks how a table of articles is read, written and changed through the CIVILITE titles. One bad
 * article is journaled and passed over instead of stopping the whole read, and received changes
 * find their article by ident, not by position. Names are unique whatever their case, and a
 * refused creation uses up no ident.
 */
#include "foundation/objects/Finalement.h"
#include "foundation/product/ModeDiagnostic.h"
#include "netbase/NetBaseDEssai.h"

using namespace petite;
using NetXi = Essai;

TEST_F(NetXi, UnArticleEnErreurNArretePasLaLecture) {
    // The table announces last ident 5 and seven entries; the lone number standing where a Canari
    // is expected is the one journaled as not written. Ident 0 and "m.", a duplicate of "M.", are
    // refused too. Ident 12 survives and raises the last ident above the announced 5.
    OctetsStockes table(5, 7, Canari, 3, "M.", 0x63456E41, Canari, 0, "nul", Canari, 4, "m.", Canari, 5, "douteux",
                        Canari, 6, "perdu", Canari, 12, "secret");
    Recevoir(OctetsStockes(Debut(3), Donnee("CIVILITE", table), Donnee("INCONNUE", OctetsStockes(1, 2, 3))));

    EXPECT_EQ(ListeTitres(), "3=M. 5=douteux 12=secret ");
    EXPECT_EQ(Titres().DernierIdent(), 12u);
    for (const char* attendu :
         {"Erreur lecture base", "CIVILITE - Article non écrit", "LireArticle CIVILITE : Ident = 0",
          "Erreur de création - TIndexComparaison [Nom] - IDENT = 4", "Douteux", "La netdonnee INCONNUE est écrite"})
        EXPECT_CONTIENT(Journal->Texte, attendu);
    EXPECT_FALSE(Journal->Contient("Perdu"));
    EXPECT_FALSE(Journal->Contient("m."));
    EXPECT_EQ(NetTitres().Operations, "");
}

TEST_F(NetXi, UnArticleInconvertibleLaisseSaMarque) {
    Recevoir(FichierDeDeuxTitres());
    AjouterTitre(u"local");
    AjouterTitre(u"Dr");
    // "local" took ident 10 and can't be written, so a mark holds its place; Dr must come back as
    // 11, not 10.
    Octets fichier = Ecrire();
    EXPECT_CONTIENT(Journal->Texte, "Article local");
    Liste.FreeNetBase(0);
    Recevoir(fichier);
    EXPECT_EQ(ListeTitres(), "3=M. 7=Mme 11=Dr ");
}

TEST_F(NetXi, LesChangementsRecusVontAuxArticlesDeLeurIdent) {
    struct Cas {
        TypeOperationArticle Operation;
        Cardinal Ident;
        const Char* Nom;
        const char *Titres, *Operations, *Journal;
    };
    for (const Cas& cas : std::initializer_list<Cas>{
             {OA_Creation, 20, u"Dr", "3=M. 7=Mme 20=Dr ", "avant0:0 apres0:3 ", ""},
             {OA_Modification, 7, u"Dr", "3=M. 7=Dr ", "avant1:2 apres1:2 ", ""},
             {OA_Suppression, 3, u"", "7=Mme ", "avant2:1 apres2:0 ", ""},
             {OA_Modification, 8, u"Dr", "3=M. 7=Mme ", "", "CIVILITE, IDENT = 8\nAucun article"},
             {OA_Creation, 7, u"Dr", "3=M. 7=Mme ", "avant0:0 ",
              "Impossible de créer un article (CIVILITE) - Erreur = 2"},
             {OA_Modification, 7, u"M.", "3=M. 7=Mme ", "avant1:2 ", "modifier unarticle (CIVILITE) - Erreur = 5"},
         }) {
        Recevoir(FichierDeDeuxTitres());
        Journal->Texte.clear();
        NetCivilite::Stocke stocke;
        stocke.Ident = cas.Ident;
        stocke.Texte = cas.Nom;
        NetTitres().AppliquerCommandeArticle(stocke, cas.Operation, cas.Ident);
        EXPECT_EQ(ListeTitres(), cas.Titres);
        // Operations records the operation, then the article's number: modifying ident 7 gives
        // 1:2, as it is second. A refused change leaves at most the "avant" half.
        EXPECT_EQ(NetTitres().Operations, cas.Operations);
        EXPECT_EQ(Titres().DernierIdent(), std::max(cas.Ident, 9u));
        EXPECT_CONTIENT(Journal->Texte, cas.Journal);
        // An empty expected text is contained in any journal, so silence needs its own check.
        EXPECT_EQ(Journal->Texte.empty(), !*cas.Journal);
    }
}

TEST_F(NetXi, UnDoublonEstUneAnnulationQuiNeConsommePasDIdent) {
    Recevoir(FichierDeDeuxTitres());
    EXPECT_THROW(AjouterTitre(u"mme"), EResultatAnnulation);
    EXPECT_EQ(Echec([&] { AjouterTitre(u"mme"); }), "Cet article existe déjà");
    ModeDiagnostic = true;
    // ModeDiagnostic outlives the test, so it is restored even if an exception leaves the body.
    Finalement retablir([] { ModeDiagnostic = false; });
    EXPECT_EQ(Echec([&] {
                  Titres().Modifier(1, {3, u"Mme"});
              }),
              "Modification impossible: TIndexComparaison [Nom] (CIVILITE)");
    EXPECT_EQ(Titres().IdentDeNumero(AjouterTitre(u"Dr")), 10u);
}

TEST_F(NetXi, LEnvoiPartielNEcritQueLaSelection) {
    Recevoir(FichierDeDeuxTitres());
    Base().GetFichier().SetEnvoiPartiel(true);
    // Ident 8 has no article, so the selection yields only 7.
    NetTitres().Selection() = {7, 8};
    Recevoir(Ecrire());
    EXPECT_EQ(ListeTitres(), "7=Mme ");
}
