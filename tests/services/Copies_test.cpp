// The planning's copies of users and of their groups, after changes of the user base.
#include "interfaces/staff/ServiceSy_AdministreUtilisateur.h"
#include "interfaces/staff/ServiceSy_CopieUtilisateur.h"
#include "objects/tables/staff/TableSy_CopieGroupeUtilisateur.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "objects/tables/staff/TableSy_Personnel.h"
#include "services/PlanningAvecServices.h"
#include "users/BaseUtilisateursDEssai.h"

namespace {

struct Copies : PlanningAvecServices {
    struct TUtilisateurs : BaseUtilisateursDEssai {
        TUtilisateurs() {
            Affecter(*Base, 41, Claire, Lettres, Modification);
            Affecter(*Base, 42, Paul, Lettres, Consultation);
        }
        void TestBody() override {}
        void Renommer(Cardinal AUtilisateur, const Chaine& ANom) {
            TypeUtilisateur utilisateur = *Utilisateurs.GetArticle(AUtilisateur);
            utilisateur.Nom = ANom;
            Utilisateurs.ModifierArticle(AUtilisateur, utilisateur);
        }
        void Partir(Cardinal AUtilisateur) {
            for (Cardinal affectation : Affectations.TousLesNumeros()) {
                if (Affectations.GetArticle(affectation)->NumeroUtilisateur == AUtilisateur)
                    Affectations.SupprimerArticle(affectation);
            }
            Utilisateurs.SupprimerArticle(AUtilisateur);
        }
        using BaseUtilisateursDEssai::Claire;
        using BaseUtilisateursDEssai::Paul;
    };

    // "claire 13 Modification secretariat, "
    std::string Synchronisees() {
        Service<IServiceAdministreUtilisateur>()->Synchroniser({{9}});
        std::string toutes;
        for (Cardinal numero : Xi<TXiCopieUtilisateur>().TousLesNumeros()) {
            const TypeCopieUtilisateur& copie = Lire<TXiCopieUtilisateur>(numero);
            Cardinal membre = Xi<TXiPersonnel>().PersonnelDeNoTableExterne(GP_CopieUtilisateur, numero);
            const Char* espace = !membre                                                        ? u"-"
                                 : Lire<TXiPersonnel>(membre).EspaceDirevIri == EDI_Secretariat ? u"secretariat"
                                                                                                : u"aucun";
            toutes +=
                EnUtf8(Formater(u"%s %d %s %s, ", copie.Nom, copie.IdentOriginal,
                                Xi<TXiCopieGroupeUtilisateur>().GetArticleOuVide(copie.NoCopieGroupe).Nom, espace));
        }
        return toutes;
    }
};

TEST_F(Copies, UneCopieSuitSonUtilisateurEtNonSonNom) {
    Ajouter<TXiCopieUtilisateur>({.IdentOriginal = 77, .Nom = u"Claire"});  // 77 has gone
    EXPECT_EQ(Synchronisees(), "Claire 77  -, ");                           // there is no user base

    TUtilisateurs utilisateurs;
    EXPECT_EQ(Synchronisees(),
              "claire 13 Modification secretariat, SPR 11  -, INV 12  -, paul 14 Consultation aucun, ");
    std::string avant = Etat();
    Synchronisees();
    EXPECT_EQ(Etat(), avant);

    // Whoever gets the name of somebody still there gets a copy of his own. Once that one has left, the next gets his, and
    // what it owns.
    utilisateurs.Renommer(utilisateurs.Paul, u"Jean");
    utilisateurs.Renommer(utilisateurs.Claire, u"paul");
    EXPECT_EQ(Synchronisees(), "paul 13 Modification secretariat, SPR 11  -, INV 12  -, Jean 14 Consultation aucun, ");
    utilisateurs.Partir(utilisateurs.Claire);
    EXPECT_EQ(Synchronisees(), "paul 0 Modification -, SPR 11  -, INV 12  -, Jean 14 Consultation aucun, ");
    utilisateurs.Renommer(AjouterUtilisateur(*GetBaseXiUtilisateurs(), 16, u"pierre"), u"Paul");
    EXPECT_EQ(Synchronisees(), "Paul 16  -, SPR 11  -, INV 12  -, Jean 14 Consultation aucun, ");
}

TEST_F(Copies, UneCopieDonneCeQuElleAEtPeutPartir) {
    Ref<IServiceCopieUtilisateur> service = Service<IServiceCopieUtilisateur>();
    Cardinal ancienne = 0, nouvelle = 0;
    service->Creer(1, u"A", ancienne);
    service->Creer(2, u"B", nouvelle);
    Changer<TXiRessource>(Labo1, [&](TypeRessource& A) { A.Proprietaire = ancienne; });
    EXPECT_THROW(service->Supprimer(ancienne), EResultat);
    service->TransfererLesDonneesProprietairesA(ancienne, nouvelle);
    EXPECT_EQ(Lire<TXiRessource>(Labo1).Proprietaire, nouvelle);
    service->Supprimer(ancienne);
    EXPECT_FALSE(Xi<TXiCopieUtilisateur>().Existe(ancienne));
}

}  // namespace
