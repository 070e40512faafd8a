// What the managers of initial articles find in a received base, and what they make in a new one.
#include <gtest/gtest.h>

#include "netbase/forms/PlanningStocke.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/tables/courses/TableSy_MotifAnnulation.h"
#include "objects/tables/courses/TableSy_Ponderation.h"
#include "objects/tables/documents/TableSy_Entete.h"
#include "objects/tables/documents/TableSy_LettreType.h"
#include "objects/tables/establishment/TableSy_Etablissement.h"
#include "objects/tables/resources/TableSy_Famille.h"
#include "objects/tables/resources/TableSy_Site.h"
#include "objects/tables/resources/TableSy_SousFamille.h"
#include "objects/tables/resources/TableSy_TrajetSite.h"
#include "objects/tables/staff/TableSy_StatutProfesseur.h"
#include "objects/values/documents/Type_GenreIndividuMessage.h"

namespace {

struct ArticlesInitiaux : testing::Test, PlanningStocke {
    template <class T>
    T& Assurer(bool AInterdireCreation) {
        Base->CreerArticlesInitiaux(Table<T>, AInterdireCreation);
        return Xi<T>();
    }
};

}  // namespace

TEST_F(ArticlesInitiaux, UneBaseRecueRetrouveSesArticlesPermanents) {
    Xi<TXiPonderation>().CreerArticle({1, 30, 60});
    Xi<TXiPonderation>().CreerArticle({2, 1, 1});
    Xi<TXiEtablissement>().CreerArticle({.Ident = 1, .RangEtablissement = 1, .NumeroRNE = u"A"});
    Xi<TXiEtablissement>().CreerArticle({.Ident = 2});
    Xi<TXiEntete>().CreerArticle({.Ident = 1, .Libelle = u"Principal"});
    Xi<TXiEntete>().CreerArticle({.Ident = 2, .OrigineCreation = OCE_Pre_Principal});
    Xi<TXiStatutProfesseur>().CreerArticle({.Ident = 1, .Nom = u"Vacataire", .Defaut = true});
    Xi<TXiStatutProfesseur>().CreerArticle({.Ident = 2, .Nom = u"PEPTP électricité"});
    Xi<TXiLettreType>().CreerArticle({.Ident = 1, .Libelle = u"Mot de passe", ._GenreDestinataire = GIM_Parent});
    Xi<TXiLettreType>().CreerArticle({.Ident = 2, .Libelle = u"Relevé d'absences", ._GenreDestinataire = GIM_Parent});

    for (const TXiClientServeur_* table : std::initializer_list<const TXiClientServeur_*>{
             &Assurer<TXiPonderation>(true), &Assurer<TXiEtablissement>(true), &Assurer<TXiEntete>(true),
             &Assurer<TXiStatutProfesseur>(true), &Assurer<TXiLettreType>(true)}) {
        SCOPED_TRACE(EnUtf8(table->Nom()));
        EXPECT_TRUE(table->EstSupprimable(1));
        EXPECT_FALSE(table->EstSupprimable(2));
        EXPECT_EQ(table->NbArticles(), 2u);
    }
    EXPECT_EQ(Assurer<TXiSite>(true).NbArticles(), 0u);
}

TEST_F(ArticlesInitiaux, LaFamilleCFANEstDesigneeQueDansSonMode) {
    Xi<TXiFamille>().CreerArticle({.Ident = 1, .Genres = {GF_Matieres}, .Nom = u"CFA"});
    Xi<TXiSousFamille>().CreerArticle({1, 1, u"T4"});
    Xi<TXiSousFamille>().CreerArticle({2, 1, u"A2"});
    EXPECT_EQ(Assurer<TXiFamille>(true).NumeroFamilleCFA, 0u);

    Base->Parametres<TParametresConfiguration>().ActivationCFA = true;

    EXPECT_EQ(Assurer<TXiFamille>(true).NumeroFamilleCFA, 1u);
    EXPECT_TRUE(Assurer<TXiSousFamille>(true).EstSupprimable(1));
    EXPECT_FALSE(Xi<TXiSousFamille>().EstSupprimable(2));
}

TEST_F(ArticlesInitiaux, UneBaseNeuveRecoitUneFoisSonEtablissementSonSiteEtSesTrajets) {
    Xi<TXiSite>().CreerArticle({.Ident = 71, .Nom = u"Nord"});
    Xi<TXiSite>().CreerArticle({.Ident = 72, .Nom = u"Sud"});
    for (int fois = 0; fois < 2; ++fois) {
        EXPECT_EQ(Assurer<TXiEtablissement>(false).NbArticles(), 1u);
        EXPECT_EQ(Assurer<TXiSite>(false).NbArticles(), 3u);
        EXPECT_EQ(Assurer<TXiTrajetSite>(false).NbArticles(), 4u);
    }
    EXPECT_EQ(Xi<TXiEtablissement>().GetArticleOuVide(Xi<TXiEtablissement>().NumeroEtablissementPrincipal).Nom,
              u"Établissement");
    EXPECT_EQ(Xi<TXiSite>().NomSite(Xi<TXiSite>().SiteParDefaut(SitePourModele)), u"Principal");
    EXPECT_EQ(Xi<TXiTrajetSite>().TrajetsDuSite(3).size(), 4u);
}

TEST_F(ArticlesInitiaux, UnSeulMotifDAnnulationResteParDefaut) {
    TXiMotifAnnulation& motifs = Xi<TXiMotifAnnulation>();
    auto defauts = [&] { return motifs.ParDefaut.ListeNumeros({.EstDefaut = true}); };
    motifs.CreerArticle({1, u"Annulation", false});
    Assurer<TXiMotifAnnulation>(false);
    EXPECT_EQ(defauts(), TableauCardinal{1});

    motifs.CreerArticle({2, u"Grève", true});
    Assurer<TXiMotifAnnulation>(true);
    EXPECT_EQ(defauts().size(), 2u);
    Assurer<TXiMotifAnnulation>(false);
    EXPECT_EQ(defauts(), TableauCardinal{1});
}
