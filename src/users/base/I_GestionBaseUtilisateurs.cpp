/*
 * Gives the program the tables of the user base, and ties the copies of users and groups in a
 * planning to their originals. Each accessor asks the manager for the base of the moment and
 * passes null on when either is missing. Copies refer to originals by ident, which is looked up
 * again at each question and set to 0 once the names no longer agree. The current server profile
 * is kept here by ident too, and turned into a table number on request.
 */
#include "users/base/I_GestionBaseUtilisateurs.h"

#include "objects/tables/staff/TableCP_LiveEdu.h"
#include "objects/tables/staff/TableSy_CopieGroupeUtilisateur.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"

namespace {

// An ident rather than a table number, so that it keeps its meaning when the tables are made anew;
// ProfilServeurCourant looks the number up each time.
Cardinal IdentProfilCourant = 0;

template <class T>
T* TableUtilisateurs() {
    TBaseXiUtilisateurs* base = GetBaseXiUtilisateurs();
    return base ? &base->Xi<T>() : nullptr;
}

// Works on a copy of each article and writes it back only when the link was cut, so that the
// others cause no modification.
void DetacherRenommesDe(auto& ACopies) {
    for (Cardinal numero : ACopies.TousLesNumeros()) {
        auto copie = *ACopies.GetArticle(numero);
        DetacherSiRenomme(copie);
        if (copie.IdentOriginal != ACopies.GetArticle(numero)->IdentOriginal)
            ACopies.ModifierArticle(numero, copie);
    }
}

}  // namespace

TBaseXiUtilisateurs* GetBaseXiUtilisateurs() {
    Ref<IGestionBaseUtilisateurs> gestion = GetGestionBaseUtilisateurs();
    return gestion ? gestion->GetBaseXi() : nullptr;
}

TXiProfilServeur* GetXiProfilServeur() {
    return TableUtilisateurs<TXiProfilServeur>();
}

TXiGroupeUtilisateurs* GetXiGroupeUtilisateurs() {
    return TableUtilisateurs<TXiGroupeUtilisateurs>();
}

TXiUtilisateur* GetXiUtilisateur() {
    return TableUtilisateurs<TXiUtilisateur>();
}

TXiAffectationUtilisateur* GetXiAffectationUtilisateur() {
    return TableUtilisateurs<TXiAffectationUtilisateur>();
}

TXiLiveEdu* GetXiLiveEdu() {
    return TableUtilisateurs<TXiLiveEdu>();
}

bool EssayerGetXiProfilServeur(TXiProfilServeur*& ATable) {
    ATable = GetXiProfilServeur();
    return ATable;
}

// The articles are copied out, so the result outlives the tables.
std::vector<TypeProfilServeur> ProfilsServeur() {
    std::vector<TypeProfilServeur> profils;
    if (TXiProfilServeur* table = GetXiProfilServeur()) {
        for (auto parcours = table->ParNom.ParcoursTous(); parcours.Suivant();)
            profils.push_back(*parcours.Article());
    }
    return profils;
}

Cardinal NumeroOriginal(const TypeCopieGroupeUtilisateur& ACopie) {
    const TXiGroupeUtilisateurs* groupes = GetXiGroupeUtilisateurs();
    return groupes ? groupes->NumeroDIdent(ACopie.IdentOriginal) : 0;
}

Cardinal NumeroOriginal(const TypeCopieUtilisateur& ACopie) {
    const TXiUtilisateur* utilisateurs = GetXiUtilisateur();
    return utilisateurs ? utilisateurs->NumeroDIdent(ACopie.IdentOriginal) : 0;
}

void DetacherSiRenomme(TypeCopieGroupeUtilisateur& ACopie) {
    // A nonzero number proves that the table exists, hence the second call without a null check.
    // When the original is gone or there is no base, the copy keeps its ident. A copy named A
    // whose original is now called B gets 0.
    if (Cardinal original = NumeroOriginal(ACopie);
        original && GetXiGroupeUtilisateurs()->GetArticle(original)->Nom != ACopie.Nom)
        ACopie.IdentOriginal = 0;
}

void DetacherSiRenomme(TypeCopieUtilisateur& ACopie) {
    const Cardinal original = NumeroOriginal(ACopie);
    if (!original)
        return;
    const TypeUtilisateur& utilisateur = *GetXiUtilisateur()->GetArticle(original);
    if (utilisateur.Nom != ACopie.Nom || utilisateur.Prenom != ACopie.Prenom)
        ACopie.IdentOriginal = 0;
}

void DetacherRenommes(TBaseXi& APlanning) {
    DetacherRenommesDe(APlanning.Xi<TXiCopieGroupeUtilisateur>());
    DetacherRenommesDe(APlanning.Xi<TXiCopieUtilisateur>());
}

void SetNumeroProfilServeurCourant(Cardinal AIdent) {
    IdentProfilCourant = AIdent;
}

Cardinal GetNumeroProfilServeurCourant() {
    return IdentProfilCourant;
}

Cardinal ProfilServeurCourant() {
    const TXiProfilServeur* profils = GetXiProfilServeur();
    return profils ? profils->NumeroDIdent(IdentProfilCourant) : 0;
}
