// What the declarations of ServiceSy.h make of a service, and of one that extends it.
#include "objects/engine/ErreursXi.h"
#include "objects/tables/establishment/TableSy_Civilite.h"
#include "objects/tables/staff/TableSy_Personnel.h"
#include "services/engine/ServiceDonnee.h"
#include "transport/services/CopieDEssai.h"
#include "transport/services/DescriptionService.h"

// clang-format off
#define METHODES_PROPRES_IServiceGens(M) \
    M(void, ModifierNom, (Cardinal, Numero<TXiPersonnel>) ANumero, (const Chaine&) ANom) \
    M(Ref<IResultat>, ModifierMobile, (Cardinal, Numero<TXiPersonnel>) ANumero, (const Chaine&) AMobile)
// Lists only what this interface adds; ModifierNom and ModifierMobile come from IServiceGens. A
// parameter's bracket gives its type and, for a number, the table it belongs to.
#define METHODES_PROPRES_IServiceAgents(M) \
    M(void, ModifierCivilite, (Cardinal, Numero<TXiPersonnel>) ANumero, (Cardinal, Numero<TXiCivilite>) ACivilite) \
    M(Ref<IResultat>, ModifierCiviliteDuTableau, (std::span<const Cardinal>, Numero<TXiPersonnel>) ATableau, \
      (Cardinal, Numero<TXiCivilite>) ACivilite, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, ModifierNomDuTableau, (std::span<const Cardinal>, Numero<TXiPersonnel>) ATableau, \
      (const Chaine&) ANom, (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceGens, IInterface, "5E2B1C40-0000-4000-8000-000000000003")
INTERFACE_SERVICE(IServiceAgents, IServiceGens, "5E2B1C40-0000-4000-8000-000000000004")
DECRIRE_SERVICE(IServiceGens)
DECRIRE_SERVICE(IServiceAgents, IServiceGens)

namespace {

// CHAMP writes a method from the field it sets, here a plain field and one nested in
// TelephonePortable.
struct TServiceGens : ServiceSy<IServiceGens, TXiPersonnel> {
    using ServiceSy::ServiceSy;

    // Called before a change with the number of the article. Refusing 3 gives the tests one
    // article that exists and still can't be changed.
    void AvantModification(Cardinal ANumero) {
        if (ANumero == 3)
            Refuser<TResultatBaseContexteIncorrect>();
    }
    CHAMP(ModifierNom, Nom)
    CHAMP(ModifierMobile, TelephonePortable.Numero)
};

// Naming TServiceGens as the parent brings its methods and its AvantModification, so the methods
// added here refuse 3 as well.
struct TServiceAgents : ServiceSy<IServiceAgents, TXiPersonnel, TServiceGens> {
    using ServiceSy::ServiceSy;

    // The third argument is the table in which the new value must exist, though 0 is accepted as
    // none. TABLEAU repeats a method over an array of numbers; RefusSeuls limits what it gathers
    // to refusals, so another exception ends the run.
    CHAMP(ModifierCivilite, NumeroCivilite, TXiCivilite)
    TABLEAU(ModifierCiviliteDuTableau, ModifierCivilite)
    TABLEAU(ModifierNomDuTableau, ModifierNom, RefusSeuls)
};

TEST(FormeDesServices, UnHeritierGardeLesMethodesEtLesControlesDeSonParent) {
    CopieDEssai copie(100);
    Cardinal civilite = copie.AjouterCivilite(u"M.");
    TXiPersonnel& table = copie.Base->Xi<TXiPersonnel>();
    for (Cardinal ident : {1, 2, 3})
        table.CreerArticle({.Ident = ident});
    // The list belongs to the NetBase; both services enter it as they are created, and are then
    // found by interface.
    copie.NetBase->SetProxiesLocaux(std::make_unique<TListeProxiesServicesInvocables>());
    TListeProxiesServicesInvocables& liste = *copie.NetBase->GetProxiesLocaux();
    Creer<TServiceGens>(liste, *copie.Base, *copie.NetBase);
    Creer<TServiceAgents>(liste, *copie.Base, *copie.NetBase);

    Ref<IServiceAgents> agents = GetService<IServiceAgents>(liste);
    // An empty result means success.
    EXPECT_FALSE(agents->ModifierMobile(1, u"06"));
    EXPECT_EQ(table.GetArticle(1)->TelephonePortable.Numero, u"06");
    EXPECT_THROW(GetService<IServiceGens>(liste)->ModifierNom(3, u"Roy"), EResultat);
    EXPECT_THROW(agents->ModifierCivilite(3, civilite), EResultat);
    // Article 1 may be changed, but no civility has the number 9.
    EXPECT_THROW(agents->ModifierCivilite(1, 9), EExceptionArticleInexistant);

    // 3 is refused and 9 doesn't exist; 2 comes after both, so its change proves that the run went
    // on.
    const Cardinal tous[] = {1, 3, 9, 2};
    Ref<IResultat> bilan = agents->ModifierCiviliteDuTableau(tous, civilite, OOT_ContinuerSiErreur);
    EXPECT_EQ(bilan.Exiger<IResultatOperationTableau>()->GetEchecs(), (TableauCardinal{3, 9}));
    EXPECT_EQ(table.GetArticle(2)->NumeroCivilite, civilite);
    agents->ModifierCivilite(2, 0);
    EXPECT_EQ(table.GetArticle(2)->NumeroCivilite, 0u);

    // 3 is refused, and gathered; that 9 doesn't exist is no refusal, and ends it.
    EXPECT_THROW(agents->ModifierNomDuTableau(tous, u"Roy", OOT_ContinuerSiErreur), EExceptionArticleInexistant);
    // 1 comes before 9 in the array: its change was made before the exception and isn't undone.
    EXPECT_EQ(table.GetArticle(1)->Nom, u"Roy");
}

TEST(FormeDesServices, UnParcoursMarqueLesCours) {
    // MarquerCours isn't public in TServiceDonnee, so the using line opens it to the test.
    // RecenserService does nothing, as this service is called directly and never looked up in the
    // list.
    struct TServiceMarqueur : TServiceDonnee {
        using TServiceDonnee::MarquerCours;
        using TServiceDonnee::TServiceDonnee;
        void RecenserService() override {}
    };
    CopieDEssai copie(100);
    TXiCours& cours = copie.Base->Xi<TXiCours>();
    for (Cardinal ident : {1, 2, 3})
        cours.CreerArticle({.Ident = ident});
    TListeProxiesServicesInvocables liste;
    Ref<TServiceMarqueur> service = Creer<TServiceMarqueur>(liste, *copie.Base, *copie.NetBase);
    // MarquerCours takes a field and a value, and gives the action that the walk applies to each
    // number. 2 isn't in the array and must stay unmarked.
    EXPECT_FALSE(ParcourirNumeros(cours, TableauCardinal{1, 3}, service->MarquerCours(&TypeCours::AppelOblig, true)));
    EXPECT_TRUE(cours.GetArticle(1)->AppelOblig && !cours.GetArticle(2)->AppelOblig && cours.GetArticle(3)->AppelOblig);
}

}  // namespace
