// What the rules and the web ask of the subjects and the resources, with a service that stands for the data server's.
#include "interfaces/curricula/ServiceSy_Matiere.h"
#include "interfaces/resources/ServiceSy_Ressource.h"
#include "objects/PlanningDEssai.h"
#include "transport/services/ProxyAutoServiceInvocable.h"
#include "transport/services/ServiceDEssai.h"

namespace {

TEST(Matieres, LeLibelleSeComposeDeCeQuiNEstPasVide) {
    PlanningDEssai planning;
    Cardinal complete =
        planning.Ajouter<TXiMatiere>({.CodeMatiere = u" M1 ", .Libelle = u"Droit", .NomComplet = u"Civil"});
    EXPECT_EQ(LibelleMatiere(complete, true, true, true, u"-"), u"M1 - Droit - Civil");
    EXPECT_EQ(LibelleMatiere(complete, true, false, true, u""), u"M1 Civil");
    EXPECT_EQ(LibelleMatiere(1, true, false, true, u"-"), u"Algèbre");
    EXPECT_EQ(LibelleMatiere(9, true, true, true, u"-"), u"");

    planning.AjouterCours([&](TypeCours& ACours) { ACours.NumeroMatiere = complete; });
    EXPECT_TRUE(MatiereUtiliseeParCours(complete));
    EXPECT_FALSE(MatiereUtiliseeParCours(1));
    EXPECT_TRUE(MatiereUtiliseeParCours(9));
}

TEST(Matieres, LesMotsDeLEtablissementNAjoutentPasDeMatiere) {
    PlanningDEssai planning;
    const Chaine libelle = LibelleMatiereAPreciser();
    DefinirTraducteur([](const TexteTraduisible&) { return Chaine(u"[Module] à préciser"); });
    EXPECT_EQ(MatiereAPreciser(*planning.Base), 0u);
    EXPECT_EQ(LibelleMatiereAPreciser(), libelle);
    Cardinal matiere = planning.Ajouter<TXiMatiere>({.Libelle = libelle});
    EXPECT_EQ(MatiereAPreciser(*planning.Base), matiere);
    Cardinal enMotsPropres = planning.Ajouter<TXiMatiere>({.Libelle = u"[Module] à préciser"});
    EXPECT_EQ(MatiereAPreciser(*planning.Base), enMotsPropres);
    DefinirTraducteur(nullptr);
}

TEST(Matieres, UneMatiereNEstCreeeQueSiElleManque) {
    PlanningDEssai planning;
    planning.Ajouter<TXiMatiere>({.CodeMatiere = u"M1", .Libelle = u"Droit"});
    EXPECT_EQ(ChercherOuCreerMatiere(u"Algèbre", 77, 0), 1u);
    EXPECT_EQ(ChercherOuCreerMatiere(u"", 77, 0), 77u);
    EXPECT_EQ(ChercherOuCreerMatiere(u"Droit", 77, 0), 77u);  // no service
    EXPECT_EQ(planning.Xi<TXiMatiere>().Courant.Numero(), 1u);
    EXPECT_FALSE(SupprimerRessourcesTableau(TableauCardinal{1}));

    Ref<TInvocateurDEssai> serveur = Creer<TInvocateurDEssai>(nullptr);
    serveur->Repondre = [&] {
        Cardinal numero = planning.Ajouter<TXiMatiere>({.Libelle = u"Droit"});
        return Octets{Byte(planning.Xi<TXiMatiere>().IdentDeNumero(numero)), 0, 0, 0};
    };
    Ref<IProxyServiceInvocable> proxy =
        Creer<TProxyAutoServiceInvocable>(IServiceMatiere::Declaration, planning.Base.get());
    proxy->SetInvocateur(serveur);
    TListeProxiesServicesInvocables liste;
    liste.SetProxy(IServiceMatiere::Id, proxy);
    planning.Base->SetProxies(&liste);
    EXPECT_EQ(ChercherOuCreerMatiere(u"Droit", 77, 0), 3u);
    EXPECT_EQ(serveur->Slot, 3);
}

}  // namespace
