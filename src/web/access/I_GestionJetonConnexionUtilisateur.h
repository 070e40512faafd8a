#pragma once
// Connection tokens, by which a digital workspace opens a space for somebody without a login page. A token is a pair of random
// texts: the first travels in the page's address, the second is the secret with which the browser then logs in.
//
// Tokens last two minutes, and no longer than the base whose articles they name. The number of one that is gone serves again,
// and proves nothing. No operation raises.
#include "foundation/objects/Description.h"
#include "foundation/objects/DictionnaireExtensions.h"

struct TypeJetonconnexionUtilisateur {
    Chaine JetonIdentification;
    Chaine JetonAuthentification;
    TDateTime DateDeCreationDuJeton;
    Cardinal IdentUtilisateur = 0;      // in the table of his kind: a token may outlive him
    Cardinal GenreUtilisateur = 0;      // a TypeHttpRessourceInternet
    Cardinal GenreAcces = 0;            // the tab
    Cardinal GenreAccesSecondaire = 0;  // the sub-tab
    Cardinal ModaliteAcces = 0;
    Boolean SeulementPourIdentification = false;  // RecupererJeton gives it only once
};
DECRIRE(TypeJetonconnexionUtilisateur, JetonIdentification, JetonAuthentification, DateDeCreationDuJeton,
        IdentUtilisateur, GenreUtilisateur, GenreAcces, GenreAccesSecondaire, ModaliteAcces,
        SeulementPourIdentification)

struct IGestionJetonConnexionUtilisateur : virtual IInterface {
    static constexpr TGUID Id = "84F21CBE-7686-4D20-AC1E-AA62F34769CA"_guid;

    // Gives the record its texts and its date, and answers its number.
    virtual Cardinal CreerJeton(TypeJetonconnexionUtilisateur& AJeton) = 0;
    // Only the result tells whether it is valid: one that has just expired still has its number.
    virtual bool RecupererJeton(TypeJetonconnexionUtilisateur& AJeton, Cardinal& ANumero,
                                const Chaine& AIdentification) = 0;
    virtual bool SupprimerJeton(const Chaine& AIdentification) = 0;
    // For a token that isn't valid, a random text: nothing that a browser sends is equal to it.
    virtual Chaine GetJetonAuthentification(Cardinal ANumero) const = 0;
    virtual bool EstJetonValide(const Chaine& AIdentification) const = 0;
    virtual bool EstNumeroJetonValide(Cardinal ANumero) const = 0;
    virtual Cardinal NombreJetons() const = 0;
    virtual Integer GetDureeValidite() const = 0;  // in seconds
    virtual void SetDureeValidite(Integer ASecondes) = 0;

    // For the login, which knows a token by its number. The first answers nothing unless it is valid, and leaves it there.
    virtual std::optional<TypeJetonconnexionUtilisateur> LireJetonDeNumero(Cardinal ANumero) const = 0;
    virtual bool SupprimerJetonDeNumero(Cardinal ANumero) = 0;
};

struct TypeInfosJeton {
    Cardinal IdentUtilisateur = 0;
    Byte GenreUtilisateur = 0;
    Byte GenreAcces = 0;
    Byte GenreAccesSecondaire = 0;
    Byte ModaliteAcces = 0;

    bool NeFaitQuIdentifier() const { return ModaliteAcces == 1 || ModaliteAcces == 2; }
};

struct ISupGestionJetonConnexionUtilisateur : virtual IGestionJetonConnexionUtilisateur {
    static constexpr TGUID Id = "ED937708-F162-41B4-9E13-3898F7E3F851"_guid;

    virtual void CreerJetonDepuisInfos(const TypeInfosJeton& AInfos, Chaine& AIdentification,
                                       Chaine& AAuthentification) = 0;
    virtual bool RecupererInfosJeton(TypeInfosJeton& AInfos, Cardinal& ANumero, const Chaine& AIdentification) = 0;
    virtual Cardinal IdentUtilisateurJeton(Cardinal ANumero) const = 0;  // 0 unless it is valid

    // What a workspace shows: the teachers' space, beside a hidden frame whose name is the token's secret.
    virtual Chaine PageRedirection(VueChaine AIdentification, VueChaine AIdentifiantCadre,
                                   VueChaine AEspace = u"enseignant") const = 0;
    // Where that page finds the server: a host, which a path may follow, and a port.
    virtual Chaine GetAdresseServeur() const = 0;
    virtual void SetAdresseServeur(Chaine AAdresse) = 0;
    virtual Chaine GetPort() const = 0;
    virtual void SetPort(Chaine APort) = 0;
};
ACCESSEUR_EXTENSION(SupGestionJetonConnexionUtilisateur)
