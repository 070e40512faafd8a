#pragma once
// The planning's copies of users and of their groups: what still names them, and who they are in the user base.
#include "objects/values/bookings/Type_Administre.h"
#include "rules/RequetesXi.h"
#include "serialisation/results/Resultat.h"

class TRequetesAdministre : public TRequetesXi {
public:
    using TRequetesXi::TRequetesXi;

    bool EstProprietaireDArticles(Cardinal AUtilisateur) const;
    bool EstReferenceDansCoursOuDemandes(Cardinal AUtilisateur) const;
    bool EstUtilisateurReference(Cardinal AUtilisateur) const {
        return EstProprietaireDArticles(AUtilisateur) || EstReferenceDansCoursOuDemandes(AUtilisateur);
    }

    // Only other programs of the product need what follows.
    bool EstGroupeDestinataire(Cardinal AGroupe) const;
    bool EstUtilisateurSupprimable(Cardinal AUtilisateur) const { return !EstUtilisateurReference(AUtilisateur); }
    bool EstGroupeReference(Cardinal AGroupe) const { return EstGroupeDestinataire(AGroupe); }
    bool EstGroupeSupprimable(Cardinal AGroupe) const;
};

// An administré as it travels.
struct TypeIdentAdministre {
    TypeGenreAdministre Genre = {};
    Cardinal Ident = 0;
};

class TRequetesAdministreUtilisateur : public TRequetesXi {
public:
    using TRequetesXi::TRequetesXi;

    // Of a user of the user base, on the current server profile. The super user has no group here.
    static Cardinal NumeroGroupeUtilisateurs(Cardinal AOriginal);
    static bool EstAdministrateur(Cardinal AOriginal);
    // Of the current server profile. False while nobody is connected.
    static bool EstAdministrateurConnecte();

    // Only other programs of the product need what follows.

    // Both answer what went wrong, or null. An unknown ident is no error, and gives the number 0.
    Ref<IErreur> AdministreEnIdent(TypeAdministre AAdministre, TypeIdentAdministre& AIdent) const;
    Ref<IErreur> IdentEnAdministre(TypeIdentAdministre AIdent, TypeAdministre& AAdministre) const;
    Chaine NomAdministre(TypeAdministre AAdministre) const;  // raises
    static bool EstUtilisateurAdministre(TypeAdministre AAdministre, Cardinal AUtilisateur) {
        return AAdministre == TypeAdministre{User, AUtilisateur};
    }
};
