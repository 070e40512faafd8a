#pragma once
// What stands behind a web session once its texts are decoded: its space, its user, his settings and its codes. It hands
// each call to the function that it names.
#include "http/settings/BlackListServeurHttp.h"
#include "web/session/CryptageXml.h"
#include "web/session/Type_ParametresHttpSession.h"

class TGestionnaireUtilitairesHttp;

struct TypeAppelFonction {
    Chaine NomDeFonction;
    Chaine Parametre;
    Chaine TypeCryptage;
    Chaine NumeroOrdre;  // as it came; then in decimal, and "0" when it was refused
    Chaine IDSaisieClientLeger;
    Cardinal NumeroSession = 0;
    Cardinal NumeroCas = 0;  // the ident for which the CAS bridge vouches
    // Of an upload: asked once its session and its name have passed.
    std::function<bool(TypeParametresHttpSession&)> GarderFichier;
};

class Objet_SessionutilisateurXML {
public:
    explicit Objet_SessionutilisateurXML(Cardinal ANumeroDeSession);
    ~Objet_SessionutilisateurXML();

    // Answers the call, whose parameter is decoded, in UTF-8, and may tell what became of it. Raises when that is no XML.
    std::string Execute(const TypeAppelFonction& AAppel, typeEvenementAccesSurSite& AEvenement);

    const TypeParametresHttpSession& GetParametresHttpSession() const { return FParametresHttpSession; }
    VueChaine GetCleAES() const { return CleAES; }  // which the client gets at its login
    bool LaSessionUtilisateurAExpire() const { return FLaSessionUtilisateurAExpire; }
    void Expirer();
    // Before each call, since article numbers are reused and rights withdrawn: finds the user and what he may do again. Expires
    // when he may no longer enter, or nobody may, or his password is gone.
    void ReinitialiserNumeroUtilisateur();
    const TCryptageXml& GetCryptage();

    // For the page of those who are connected.
    VueChaine RenvoyerNomEspace() const;
    Chaine RenvoyerNumeroIdentUtilisateur() const;
    Chaine RenvoyerNomUtilisateur() const;

private:
    struct TypeEchange;

    void TraiterPremiereRequete(const TypeEchange& AEchange);
    void TraiterRequete(const TypeEchange& AEchange);
    void ImposerIdentite(const TypeEchange& AEchange) const;
    void Distribuer(const TypeEchange& AEchange);
    void Connecter(const TypeEchange& AEchange);

    const Chaine CleAES;
    TypeParametresHttpSession FParametresHttpSession;
    std::unique_ptr<TParametresUtilisateurHttp> FParametresUtilisateur;
    std::optional<TCryptageXml> FCryptageXml;
    bool PremiereRequete = true;
    bool FLaSessionUtilisateurAExpire = false;
};

// Whether students have to log in; false while nothing is published.
bool EtudiantsAvecIdentification();
