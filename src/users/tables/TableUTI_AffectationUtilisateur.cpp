#include "users/tables/TableUTI_AffectationUtilisateur.h"

#include "objects/engine/BaseXi.h"

CLASSE_TABLE(TXiAffectationUtilisateur)

Cardinal TXiAffectationUtilisateur::ChercherAffectation(Cardinal AUtilisateur, Cardinal AProfil) const {
    // An assignment whose user or profile was unknown when it came holds 0 there, and gives nobody anything.
    if (!AUtilisateur || !AProfil)
        return 0;
    return ParProfil.Chercher({.NumeroProfilServeur = AProfil, .NumeroUtilisateur = AUtilisateur});
}

Cardinal TXiAffectationUtilisateur::ChercherAffectation(Cardinal AUtilisateur, Cardinal AProfil,
                                                        TypeAffectationUtilisateur& ARecord) const {
    Cardinal numero = ChercherAffectation(AUtilisateur, AProfil);
    Lire(numero, ARecord);
    return numero;
}

Cardinal TXiAffectationUtilisateur::GetNumeroGroupeUtilisateurs(Cardinal AUtilisateur, Cardinal AProfil) const {
    if (Utilisateurs().EstSuperUtilisateur(AUtilisateur))
        return Groupes().NumeroGroupeAdministration();
    return GetArticleOuVide(ChercherAffectation(AUtilisateur, AProfil)).NumeroGroupeUtilisateurs;
}

Cardinal TXiAffectationUtilisateur::GetGroupeUtilisateurs(Cardinal AUtilisateur, Cardinal AProfil,
                                                          TypeGroupeUtilisateurs& AGroupe) const {
    Cardinal numero = GetNumeroGroupeUtilisateurs(AUtilisateur, AProfil);
    AGroupe = numero ? Groupes().GetArticleOuErreur(numero) : TypeGroupeUtilisateurs();
    return numero;
}

TypeGenreAutorisation TXiAffectationUtilisateur::GenreAutorisation(Cardinal AUtilisateur, Cardinal AProfil) const {
    if (!Utilisateurs().Existe(AUtilisateur))
        return GA_Consult;
    const TypeGroupeUtilisateurs* groupe = Groupes().GetArticle(GetNumeroGroupeUtilisateurs(AUtilisateur, AProfil));
    return groupe ? groupe->Autorisations : GA_Consult;
}

bool TXiAffectationUtilisateur::EstAdministrateur(Cardinal AUtilisateur, Cardinal AProfil) const {
    if (Utilisateurs().EstInvite(AUtilisateur))
        return false;
    return Utilisateurs().EstSuperUtilisateur(AUtilisateur) || GenreAutorisation(AUtilisateur, AProfil) == GA_Admin;
}

bool TXiAffectationUtilisateur::EstAdministrateurSurUnProfil(Cardinal AUtilisateur) const {
    if (Utilisateurs().EstSuperUtilisateur(AUtilisateur))
        return true;
    return std::ranges::any_of(Profils().TousLesNumeros(),
                               [&](Cardinal AProfil) { return GenreAutorisation(AUtilisateur, AProfil) == GA_Admin; });
}

bool TXiAffectationUtilisateur::EstAutoriseSurProfil(Cardinal AUtilisateur, Cardinal AProfil) const {
    const TypeUtilisateur* utilisateur = Utilisateurs().GetArticle(AUtilisateur);
    if (!utilisateur || !Profils().Existe(AProfil))
        return false;
    return TXiUtilisateur::EstGenreSuperUtilisateur(*utilisateur) || Utilisateurs().EstInvite(AUtilisateur) ||
           GetNumeroGroupeUtilisateurs(AUtilisateur, AProfil);
}

bool TXiAffectationUtilisateur::EstAffecte(Cardinal AUtilisateur) const {
    const TypeUtilisateur* utilisateur = Utilisateurs().GetArticle(AUtilisateur);
    if (!utilisateur)
        return false;
    return TXiUtilisateur::EstGenreSuperUtilisateur(*utilisateur) ||
           ParUtilisateur.Chercher({.NumeroUtilisateur = AUtilisateur});
}

TableauCardinal TXiAffectationUtilisateur::AffectationsDuGroupe(Cardinal AGroupe) const {
    return ParGroupe.ListeNumeros({.NumeroGroupeUtilisateurs = AGroupe});
}

TableauCardinal TXiAffectationUtilisateur::AffectationsDuProfil(Cardinal AProfil) const {
    return ParProfil.ListeNumeros({.NumeroProfilServeur = AProfil}, 1);
}

bool TXiAffectationUtilisateur::GroupeSansAffectation(Cardinal AGroupe) const {
    return !ParGroupe.Chercher({.NumeroGroupeUtilisateurs = AGroupe});
}

const TXiUtilisateur& TXiAffectationUtilisateur::Utilisateurs() const {
    return Base().Xi<TXiUtilisateur>();
}

const TXiGroupeUtilisateurs& TXiAffectationUtilisateur::Groupes() const {
    return Base().Xi<TXiGroupeUtilisateurs>();
}

const TXiProfilServeur& TXiAffectationUtilisateur::Profils() const {
    return Base().Xi<TXiProfilServeur>();
}
