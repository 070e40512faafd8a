#pragma once
// The login. The server sends a challenge coded under a secret, the browser sends it back under that secret, and gets the
// session's key under it. The secret is a password, that of a token or, for somebody whom the CAS bridge vouches for, a
// text that everybody knows.
//
// Nothing but a response that passes makes anybody the user of a session.
#include "web/functions/FonctionHttp.h"

struct TypeAppelConnexion {
    TypeParametresHttpSession& Session;
    TNoeudXml Requete;
    TNoeudXml Reponse;
    Cardinal NumeroCas;  // the ident for which the bridge vouches in this very call, or 0
};

class TRequeteHttpConnexion : public TConteneurHttp {
public:
    using TConteneurHttp::TConteneurHttp;

    // The table of the people of a space; null when it has none.
    const TXiClientServeur_* TableDesPersonnes(TypeHttpEspace AEspace) const;
    // The number of the user of a session, if he still may enter its space.
    Cardinal PersonneConnectee(const TypeParametresHttpSession& ASession) const;
    // False once a password that opened the session has been changed, and not by this session: its owner may want to be rid
    // of somebody who knows the old one.
    bool GardeSonMotDePasse(const TypeParametresHttpSession& ASession) const;

protected:
    // Each is the number of somebody who may enter the space, or 0.
    Cardinal PersonneDuPont(const TypeAppelConnexion& AAppel) const;
    Cardinal PersonneNommee(const TypeAppelConnexion& AAppel) const;
    Cardinal SiAutorisee(Cardinal APersonne, TypeHttpEspace AEspace) const;

    // Whether the request finds people in the way that the space prescribes.
    bool AvecBonneRecherche(const TypeAppelConnexion& AAppel) const;
    Chaine MotDePasse(Cardinal APersonne, TypeHttpEspace AEspace) const;
};

// Says how the browser wants in. Answers a challenge for a token or for the bridge's person, and the list to choose from
// where there is one.
class TRequeteHttpIdentifierUtilisateur : public TRequeteHttpConnexion {
public:
    using TRequeteHttpConnexion::TRequeteHttpConnexion;

    bool Executer(const TypeAppelConnexion& AAppel) const;

private:
    void AjouterListe(const TypeAppelConnexion& AAppel, Cardinal APersonne) const;
};

// The challenge for the person whom the browser names.
class TRequeteHttpConfirmationIdentification : public TRequeteHttpConnexion {
public:
    using TRequeteHttpConnexion::TRequeteHttpConnexion;

    void Executer(const TypeAppelConnexion& AAppel) const;
};

class TRequeteHttpAuthentifierUtilisateur : public TRequeteHttpConnexion {
public:
    using TRequeteHttpConnexion::TRequeteHttpConnexion;

    // Whether the session now has a user.
    bool Executer(const TypeAppelConnexion& AAppel, VueChaine ACleAES) const;

private:
    bool ParJeton(const TypeAppelConnexion& AAppel, VueChaine ACleAES) const;
    bool ValiderAuthentification(const TypeAppelConnexion& AAppel, Cardinal APersonne, VueChaine ASecret,
                                 VueChaine ACleAES) const;
    void Accueillir(const TypeAppelConnexion& AAppel, Cardinal APersonne, VueChaine ASecret, VueChaine ACleAES) const;
    void AjouterUtilisateur(TNoeudXml AIdentification, Cardinal APersonne, TypeHttpRessourceInternet AGenre) const;
};
