// The services that change this program's own base, called directly and as a peer would call them.
#include "interfaces/documents/ServiceCP_SourceImportAuto.h"
#include "interfaces/establishment/ServiceSy_Civilite.h"
#include "interfaces/establishment/ServiceSy_PublicationSurInternet.h"
#include "interfaces/internships/ServiceSy_ActiviteEntreprise.h"
#include "interfaces/students/ServiceSy_Appel.h"
#include "interfaces/web/ServiceSy_SaisieHttp.h"
#include "objects/engine/ErreursXi.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/documents/TableCP_SourceImportAuto.h"
#include "objects/tables/establishment/TableSy_PublicationSurInternet.h"
#include "objects/tables/staff/TableSy_Personnel.h"
#include "platform/text/Texte.h"
#include "services/ProxiesServicesLocauxSy.h"
#include "transport/services/CopieDEssai.h"
#include "transport/services/ServiceDEssai.h"

namespace {

struct ServicesLocaux : testing::Test {
    // "M.", "Mme" which somebody bears, and "Dr", numbered 1 to 3.
    ServicesLocaux() {
        Copie.NetBase->SetProxiesLocaux(std::make_unique<TProxiesServicesLocauxSy>(*Copie.Base, *Copie.NetBase));
        for (const Char* nom : {u"M.", u"Mme", u"Dr"})
            Copie.AjouterCivilite(nom);
        Copie.Base->Xi<TXiPersonnel>().CreerArticle({.Ident = 1, .NumeroCivilite = 2});
    }

    TListeProxiesServicesInvocables& Liste() const { return *Copie.NetBase->GetProxiesLocaux(); }

    // Through the description that the list would send, and the bytes of each call.
    template <class I>
    Ref<I> CommeUnPair() {
        Ref<TInvocateurDEssai> invocateur = Creer<TInvocateurDEssai>(Copie.Contexte);
        invocateur->Repondre = [this, appel = invocateur.Get()] {
            return Liste().InvoquerViaProxy(I::Id, appel->Slot, Copie.Contexte, appel->Requete, {});
        };
        Ref<IInterface> proxy = Copie.Lire(Copie.Ecrire(Liste().GetProxy(I::Id)));
        proxy.Exiger<IProxyServiceInvocable>()->SetInvocateur(invocateur);
        return proxy.Exiger<I>();
    }

    std::string Civilites() const {
        std::string noms;
        for (Cardinal numero : Copie.Civilites().TousLesNumeros())
            noms += EnUtf8(Copie.Civilites().GetArticle(numero)->Nom) + ' ';
        return noms;
    }

    CopieDEssai Copie{100};
};

std::string Bilan(const Ref<IResultat>& AResultat) {
    if (!AResultat)
        return "rien";
    std::string texte = AResultat.Exiger<IAvecMetaInfoClasse>()->GetMetaInfoClasse().Nom;
    if (Ref<IResultatOperationTableau> tableau = AResultat.Comme<IResultatOperationTableau>()) {
        texte += ", " + std::to_string(tableau->GetNbSucces()) + " succès";
        for (Cardinal numero : tableau->GetEchecs())
            texte += ", échec " + std::to_string(numero);
    }
    for (const Ref<IResultat>& partie : AResultat->GetResultats())
        texte += ": " + Bilan(partie);
    return texte;
}

using Action = std::function<Ref<IResultat>(IServiceCivilite&)>;

Action CreerCivilite(const Char* ANom, Cardinal ANumeroAttendu) {
    return [=](IServiceCivilite& AService) {
        Cardinal numero = 0;
        AService.Creer(ANom, numero);
        EXPECT_EQ(numero, ANumeroAttendu);
        return nullptr;
    };
}
Action Renommer(Cardinal ANumero, const Char* ANom) {
    return [=](IServiceCivilite& AService) { return AService.ModifierNom(ANumero, ANom), nullptr; };
}
Action Supprimer(Cardinal ANumero) {
    return [=](IServiceCivilite& AService) { return AService.Supprimer(ANumero), nullptr; };
}
Action Supprimer(TableauCardinal ANumeros, TypeOptionOperationTableau AOption) {
    return [=](IServiceCivilite& AService) { return AService.SupprimerTableau(ANumeros, AOption); };
}

const std::string Tableau_ = "TResultatBaseSuppressionTableauPartielle, ";
const struct {
    Action Agir;
    std::string Issue;
    const char* Civilites;
} CasCivilites[] = {
    {CreerCivilite(u"Pr", 4), "rien", "M. Mme Dr Pr "},
    {CreerCivilite(u"mme", 0), "levé TResultatBaseCreationImpossible", "M. Mme Dr "},
    {Renommer(3, u"Pr"), "rien", "M. Mme Pr "},
    {Renommer(3, u"M."), "levé TResultatBaseModificationImpossible", "M. Mme Dr "},
    {Renommer(0, u"Pr"), "inexistant", "M. Mme Dr "},
    {Supprimer(1), "rien", "Mme Dr "},
    {Supprimer(2), "levé TResultatBaseArticleParDefaut", "M. Mme Dr "},
    {Supprimer(9), "inexistant", "M. Mme Dr "},

    {Supprimer({1, 2, 3}, OOT_AnnulerSiErreur), "levé " + Tableau_ + "1 succès, échec 2: TResultatBaseArticleParDefaut",
     "Mme Dr "},
    {Supprimer({1, 2, 3}, OOT_ContinuerSiErreur), Tableau_ + "2 succès, échec 2: TResultatBaseArticleParDefaut",
     "Mme "},
    {Supprimer({0, 3}, OOT_ContinuerSiErreur), Tableau_ + "1 succès, échec 0: TErreur", "M. Mme "},
    {Supprimer({1, 3}, OOT_AnnulerSiErreur), "rien", "Mme "},
    {Supprimer({1, 3}, OOT_ContinuerSiErreur), "rien", "Mme "},
    {Supprimer({1, 3}, OOT_ContinuerSiErreurRetourSucces), Tableau_ + "2 succès", "Mme "},
    {Supprimer({}, OOT_ContinuerSiErreur), "rien", "M. Mme Dr "},
    {Supprimer({}, OOT_ContinuerSiErreurRetourSucces), Tableau_ + "0 succès", "M. Mme Dr "},
};

std::string Issue(const Action& AAction, IServiceCivilite& AService) {
    try {
        return Bilan(AAction(AService));
    } catch (const EResultat& refus) {
        return "levé " + Bilan(refus.GetResultat());
    } catch (const EExceptionArticleInexistant&) {
        return "inexistant";
    }
}

// Each case runs in a local transaction, whose cancellation has to leave nothing for the next.
TEST_F(ServicesLocaux, LesCivilitesChangentDeMemeDirectementEtParLeProxy) {
    for (const Ref<IServiceCivilite>& service :
         {GetService<IServiceCivilite>(Liste()), CommeUnPair<IServiceCivilite>()}) {
        for (const auto& cas : CasCivilites) {
            SCOPED_TRACE(&cas - CasCivilites);
            Ref<ITransactionBase> simulation = Copie.Base->DebuterTransaction(true);
            EXPECT_EQ(Issue(cas.Agir, *service), cas.Issue);
            EXPECT_EQ(Civilites(), cas.Civilites);
            EXPECT_EQ(Copie.NetBase->GetTransactionCourante(), simulation);

            simulation->Annuler();
            ASSERT_EQ(Civilites(), "M. Mme Dr ");
            EXPECT_EQ(Copie.Civilites().DernierIdent(), 103u);
        }
    }
}

// Five of the eighty have another declaration for their server.
TEST_F(ServicesLocaux, ChacunEstRecense) {
    EXPECT_EQ(Liste().TableauProxies(~Cardinal(0)).size(), 85u);
}

TEST_F(ServicesLocaux, UnServiceQuiNExistePasEstRefuse) {
    EXPECT_THROW(GetService<IServiceSaisieHttp>(Liste()), Exception);
}

TEST_F(ServicesLocaux, UneActiviteEstCreeeRenommeeEtSupprimee) {
    Ref<IServiceActiviteEntreprise> service = CommeUnPair<IServiceActiviteEntreprise>();
    const TXiActiviteEntreprise& table = Copie.Base->Xi<TXiActiviteEntreprise>();
    Cardinal numero = 0;
    service->Ajouter(u"Bois", numero);
    service->Modifier(numero, u"Fer");
    EXPECT_EQ(table.GetArticleOuErreur(numero).Nom, u"Fer");
    service->Supprimer(numero);
    EXPECT_EQ(table.NbArticles(), 0u);
}

TEST_F(ServicesLocaux, UnAppelExigeSonCours) {
    Ref<IServiceAppel> service = GetService<IServiceAppel>(Liste());
    const TXiAppel& table = Copie.Base->Xi<TXiAppel>();
    Cardinal numero = 0;
    EXPECT_THROW(service->Creer(1, 12, numero), EExceptionArticleInexistant);

    Cardinal cours = Copie.Base->Xi<TXiCours>().CreerArticle({.Ident = 1});
    service->Creer(cours, 12, numero);
    EXPECT_EQ(table.AppelDuCours(cours, 12), numero);
    EXPECT_FALSE(service->SupprimerTableau(TableauCardinal{numero}, OOT_AnnulerSiErreur));
    EXPECT_EQ(table.NbArticles(), 0u);
}

TEST_F(ServicesLocaux, UnReglageNonModifieDevientLaValeurParDefaut) {
    Ref<IServicePublicationSurInternet> service = GetService<IServicePublicationSurInternet>(Liste());
    Cardinal numero = 0;
    service->Creer(0, u"Theme", 3, u"a", TypeHttpString, numero, true, true);
    auto etat = [&] {
        const auto& noeud = Copie.Base->Xi<TXiPublicationSurInternet>().GetArticleOuErreur(numero);
        return EnUtf8(Formater(u"%s %s publié %d modifié %d indice %d", noeud.Valeur, noeud.ValeurParDefaut,
                               noeud.Publie, noeud.Modifie, noeud.Indice));
    };
    EXPECT_EQ(etat(), "a a publié 1 modifié 1 indice 3");
    service->ModifierValeur(numero, u"b", true);
    service->ModifierPublie(numero, true, false);  // as it is already: the second flag isn't taken
    EXPECT_EQ(etat(), "b a publié 1 modifié 1 indice 3");
    service->ModifierValeur(numero, u"b", false);
    EXPECT_EQ(etat(), "b b publié 1 modifié 0 indice 3");
    service->ModifierPublie(numero, false, true);
    service->ModifierIndice(numero, 4);
    EXPECT_EQ(etat(), "b b publié 0 modifié 1 indice 4");
    service->Supprimer(numero);
    EXPECT_THROW(service->ModifierIndice(numero, 5), EExceptionArticleInexistant);
}

TEST_F(ServicesLocaux, SeulesLesSourcesAnterieuresDuMemeTypeSontSupprimees) {
    Ref<IServiceSourceImportAuto> service = GetService<IServiceSourceImportAuto>(Liste());
    Cardinal numero = 0;
    for (auto [type, date] : {std::pair(u"Eleves", 10.0), {u"Eleves", 11.0}, {u"Salles", 9.0}, {u"Eleves", 8.0}})
        service->Creer(type, date, date > 9, 0, {}, {}, {}, {}, {}, numero);
    EXPECT_FALSE(service->SupprimerAnciennes(u"Eleves", 11.0));
    EXPECT_EQ(Copie.Base->Xi<TXiSourceImportAuto>().TousLesNumeros(), (TableauCardinal{2, 3}));
}

}  // namespace
