// Results that gather others, and what becomes of their articles in another copy of the base.
#include "interfaces/results/ResultatBaseSy.h"
#include "interfaces/results/ResultatOperationTableau.h"
#include "interfaces/web/ResultatSaisieHttp.h"
#include "objects/engine/ErreursXi.h"
#include "transport/services/CopieDEssai.h"

namespace {

TEST(ResultatTableau, EstUneAnnulationQuandRienNAReussiEtQueToutEchecEnEstUne) {
    const Ref<IResultat> succes = Creer<TResultatErreurFichierPhoto>(), echec = Creer<TResultatBaseArticleProtege>(),
                         annulation = Creer<TResultatBaseAnnulationTraitementSansErreur>(),
                         lesDeux = Creer<TResultatBaseDroitsInsuffisants>();
    EXPECT_TRUE(lesDeux.Comme<IResultatDroitsInsuffisant>());
    const struct {
        std::vector<Ref<IResultat>> Elements;
        bool Echec, Annulation;
    } cas[] = {{{}, false, false},
               {{annulation}, false, true},
               {{succes, annulation}, false, false},
               {{lesDeux, lesDeux}, true, true},
               {{lesDeux, echec}, true, false}};
    for (const auto& [elements, estEchec, estAnnulation] : cas) {
        Ref<IEditionResultatOperationTableau> bilan = CreerResultatModificationTableau(false);
        Cardinal numero = 0;
        for (const Ref<IResultat>& element : elements)
            bilan->AjouterResultatElement(element, ++numero, OOT_ContinuerSiErreur);
        Ref<IResultat> resultat = bilan->GetResultatFinal(OOT_ContinuerSiErreurRetourSucces);
        EXPECT_EQ(resultat->EstEchec(), estEchec);
        EXPECT_EQ(resultat->EstAnnulation(), estAnnulation);
    }
}

struct ResultatsEntreCopies : testing::Test {
    // Ident 11 is number 1 there, and number 2 here.
    ResultatsEntreCopies() {
        LaBas.AjouterCivilite(u"Dr");
        Ici.AjouterCivilite(u"M.");
        Ici.AjouterCivilite(u"Dr");
    }

    CopieDEssai LaBas{10};
    CopieDEssai Ici{9};
};

TEST_F(ResultatsEntreCopies, UnArticleDisparuVoyageCommeZeroSiCEstPermis) {
    Ref<IEditionResultatOperationTableau> bilan = CreerResultatCreationTableau(false);
    bilan->SetTableArticles(LaBas.Civilites());
    bilan->AjouterException(EResultat(), 1, OOT_ContinuerSiErreur);
    bilan->AjouterResultatElement(Creer<TResultatBaseAnnulationElementAffecteAAutreElement>(), 7,
                                  OOT_ContinuerSiErreur);
    EXPECT_THROW(LaBas.Ecrire(bilan), EExceptionArticleInexistant);

    bilan->SetAccepterArticlesInexistants(true);
    Ref<IResultatOperationTableau> lu = Ici.Lire(LaBas.Ecrire(bilan)).Exiger<IResultatOperationTableau>();
    EXPECT_EQ(lu->GetEchecs(), (TableauCardinal{2, 0}));
    EXPECT_EQ(lu->GetAnnulations(), TableauCardinal{0});
    EXPECT_EQ(lu->GetResultats().back()->Libelle(), u"L'élement est déjà affecté");
}

TEST_F(ResultatsEntreCopies, UneSaisieSArreteASonPremierEchec) {
    Ref<TResultatOperationSaisieHttp> saisie = Creer<TResultatOperationSaisieHttp>();
    EXPECT_TRUE(saisie->AjouterResultatSaisie(Creer<TErreur>()));
    EXPECT_FALSE(saisie->GetResultatSignificatif());
    EXPECT_TRUE(saisie->AjouterResultatSaisie(Creer<TSuccesArticleSaisieHttp>(LaBas.Civilites(), 1, 5)));
    EXPECT_THROW(saisie->AjouterResultatSaisie(Creer<TErreurSaisieHttp>(3, u"non")), EResultatSaisieHttp);

    Ref<IResultatSaisieHttp> lu = Ici.Lire(LaBas.Ecrire(saisie)).Exiger<IResultatSaisieHttp>();
    EXPECT_TRUE(lu->EstEchec() && lu->EstSucces() && !lu->EstErreurCritique());
    EXPECT_EQ(lu->Libelle(), u"ResultatSaisieHttp [Erreur] non");
    Ref<IResultatArticleSaisieHttp> article = lu->GetResultats().front().Exiger<IResultatArticleSaisieHttp>();
    EXPECT_EQ(article->GetNumeroArticle(), 2u);
    EXPECT_EQ(article->GetCodeResultat(), 5u);

    saisie->AjouterException(Exception(u"panne"));
    EXPECT_TRUE(saisie->EstErreurCritique() && !saisie->EstEchec());
}

}  // namespace
