#include "interfaces/staff/ServiceSy_AdministreUtilisateur.h"

#include "interfaces/staff/ServiceSy_Personnel.h"
#include "objects/tables/staff/TableSy_CopieGroupeUtilisateur.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "objects/tables/staff/TableSy_Personnel.h"
#include "services/engine/ServiceSy.h"
#include "users/base/I_GestionBaseUtilisateurs.h"

namespace {

// Bases of earlier versions named a user's copy by his login.
const TypeVersion PremiereVersionAvecNoms = {{8}};

const TypeGroupeUtilisateurs* GroupeSurLeProfil(Cardinal AUtilisateur) {
    Cardinal groupe = 0;
    if (!GetXiUtilisateur()->EstSuperUtilisateur(AUtilisateur))
        groupe = GetXiAffectationUtilisateur()->GetNumeroGroupeUtilisateurs(AUtilisateur, ProfilServeurCourant());
    return GetXiGroupeUtilisateurs()->GetArticle(groupe);
}

}  // namespace

// A copy follows its original by its ident. One that stands for nobody any more is taken over by a user or a group of the same
// name, with all that it owns.
struct TServiceAdministreUtilisateur : ServiceSansTable<IServiceAdministreUtilisateur> {
    using ServiceSansTable::ServiceSansTable;

    void Synchroniser(const TypeVersion& AVersionLue) override {
        // Without the users, every copy would lose its own.
        if (!GetXiUtilisateur() || !GetXiUtilisateur()->NbArticles())
            return;
        AlignerGroupes();
        AlignerUtilisateurs(AVersionLue < PremiereVersionAvecNoms);
        AlignerPersonnel();
    }

private:
    TXiCopieGroupeUtilisateur& Groupes() const { return Base().Xi<TXiCopieGroupeUtilisateur>(); }
    TXiCopieUtilisateur& Copies() const { return Base().Xi<TXiCopieUtilisateur>(); }

    template <class X>
    static Cardinal SansOriginal(const X& ATable, const TableauCardinal& ANumeros) {
        auto libre = [&](Cardinal ANumero) { return !NumeroOriginal(*ATable.GetArticle(ANumero)); };
        auto trouvee = std::ranges::find_if(ANumeros, libre);
        return trouvee == ANumeros.end() ? 0 : *trouvee;
    }
    // Creates it when there is none, and writes it only when it changes.
    template <class X, class T>
    static void Enregistrer(X& ATable, Cardinal ANumero, T ACopie) {
        ACopie.Ident = ATable.GetArticleOuVide(ANumero).Ident;
        if (!ANumero)
            ATable.Creer(ACopie);
        else if (!Egaux(ACopie, *ATable.GetArticle(ANumero)))
            ATable.Modifier(ANumero, ACopie);
    }
    static bool Egaux(const TypeCopieGroupeUtilisateur& A, const TypeCopieGroupeUtilisateur& B) {
        return A.IdentOriginal == B.IdentOriginal && A.Nom == B.Nom;
    }
    static bool Egaux(const TypeCopieUtilisateur& A, const TypeCopieUtilisateur& B) {
        return A.IdentOriginal == B.IdentOriginal && A.Nom == B.Nom && A.Prenom == B.Prenom &&
               A.NoCopieGroupe == B.NoCopieGroupe;
    }

    void AlignerGroupes() {
        for (Cardinal numero : GetXiGroupeUtilisateurs()->TousLesNumeros()) {
            const TypeGroupeUtilisateurs& groupe = *GetXiGroupeUtilisateurs()->GetArticle(numero);
            Cardinal copie = Groupes().CopieDuGroupe(groupe.Ident);
            if (!copie && !groupe.Nom.empty())
                copie = SansOriginal(Groupes(), Groupes().ParNom.ListeNumeros({.Nom = groupe.Nom}));
            Enregistrer(Groupes(), copie, TypeCopieGroupeUtilisateur{.IdentOriginal = groupe.Ident, .Nom = groupe.Nom});
        }
        for (Cardinal numero : Groupes().TousLesNumeros()) {
            TypeCopieGroupeUtilisateur copie = *Groupes().GetArticle(numero);
            if (!NumeroOriginal(copie))
                copie.IdentOriginal = 0;
            Enregistrer(Groupes(), numero, copie);
        }
    }

    void AlignerUtilisateurs(bool AParLogin) {
        for (Cardinal numero : GetXiUtilisateur()->TousLesNumeros()) {
            const TypeUtilisateur& utilisateur = *GetXiUtilisateur()->GetArticle(numero);
            Cardinal copie = Copies().CopieDeUtilisateur(utilisateur.Ident);
            if (!copie && utilisateur.Nom.empty())
                continue;
            if (!copie) {
                TypeCopieUtilisateur cle{.Nom = utilisateur.Nom, .Prenom = utilisateur.Prenom};
                if (AParLogin)
                    cle = {.Nom = LoginCrypteVersChaine(utilisateur.LoginUtilisateur)};
                copie = SansOriginal(Copies(), Copies().ParNomPrenom.ListeNumeros(cle));
            }
            const TypeGroupeUtilisateurs* groupe = GroupeSurLeProfil(numero);
            Enregistrer(Copies(), copie,
                        TypeCopieUtilisateur{.IdentOriginal = utilisateur.Ident,
                                             .Nom = utilisateur.Nom,
                                             .Prenom = utilisateur.Prenom,
                                             .NoCopieGroupe = groupe ? Groupes().CopieDuGroupe(groupe->Ident) : 0});
        }
        for (Cardinal numero : Copies().TousLesNumeros()) {
            TypeCopieUtilisateur copie = *Copies().GetArticle(numero);
            if (!NumeroOriginal(copie))
                copie.IdentOriginal = 0;
            if (!Groupes().Existe(copie.NoCopieGroupe))
                copie.NoCopieGroupe = 0;
            Enregistrer(Copies(), numero, copie);
        }
    }

    // Whoever has a group on the profile, but for the guest, is a member of the staff. One who may only look has no web space.
    void AlignerPersonnel() {
        TXiPersonnel& personnel = Base().Xi<TXiPersonnel>();
        for (Cardinal numero : Copies().TousLesNumeros()) {
            const TypeCopieUtilisateur& copie = *Copies().GetArticle(numero);
            Cardinal utilisateur = NumeroOriginal(copie);
            bool estInvite = utilisateur && GetXiUtilisateur()->EstInvite(utilisateur);
            const TypeGroupeUtilisateurs* groupe = utilisateur && !estInvite ? GroupeSurLeProfil(utilisateur) : nullptr;
            Cardinal membre = personnel.PersonnelDeNoTableExterne(GP_CopieUtilisateur, numero);
            if (!groupe) {
                if (membre)
                    GetService<IServicePersonnel>(Proxies())->Supprimer(membre);
                continue;
            }
            TypePersonnel article = personnel.GetArticleOuVide(membre);
            if (membre) {
                if (groupe->Autorisations == GA_Consult &&
                    std::exchange(article.EspaceDirevIri, EDI_Aucun) != EDI_Aucun)
                    personnel.Modifier(membre, article);
            } else if (!copie.Nom.empty()) {
                personnel.ViderContenu(article);
                article.Genre = GP_CopieUtilisateur;
                article.NoTableExterne = numero;
                article.EspaceDirevIri = groupe->Autorisations == GA_Consult ? EDI_Aucun : EDI_Secretariat;
                personnel.Creer(article);
            }
        }
    }
};
CLASSE_SERVICE(TServiceAdministreUtilisateur)
