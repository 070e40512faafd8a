#pragma once
// The mail profiles that the programs of a planning share: named settings, with their passwords.
#include "transport/services/DeclarationService.h"

// Of TypeParametresSmtp, what all these programs know.
struct TypeParametresSmtpPartages {
    Boolean Confirmes = false;
    Chaine NomServeur;
    Word PortIpServeur = 0;
    Chaine NomExpediteur;
    Chaine AdresseExpediteur;
    Chaine AdresseReponse;
    Boolean ConserverUneCopie = false;
    Chaine AdresseDesCopies;
    Boolean TousEnCopieCachee = false;
    Boolean AvecAuthentification = false;
    Chaine Identifiant;
    Chaine MotDePasse;
    Boolean TLSImplicite = false;
    Boolean IgnorerStartTls = false;
    Cardinal TimeOut = 0;
};
DECRIRE(TypeParametresSmtpPartages, Confirmes, NomServeur, PortIpServeur, NomExpediteur, AdresseExpediteur,
        AdresseReponse, ConserverUneCopie, AdresseDesCopies, TousEnCopieCachee, AvecAuthentification, Identifiant,
        MotDePasse, TLSImplicite, IgnorerStartTls, TimeOut)

struct TypeProfilMessagerie {
    Chaine Identifiant;
    Chaine Nom;
    TypeParametresSmtpPartages Parametres;
};
DECRIRE(TypeProfilMessagerie, Identifiant, Nom, Parametres)
using TArrayProfilMessagerie = std::vector<TypeProfilMessagerie>;

#define METHODES_PROPRES_IServiceProfilsMessagerie(M)                                          \
    M(TArrayProfilMessagerie, RecupererListe)                                                  \
    M(void, AjouterProfil, (const TypeProfilMessagerie&)AProfil)                               \
    M(void, ModifierProfil, (const Chaine&)AIdentifiant, (const TypeProfilMessagerie&)AProfil) \
    M(void, SupprimerProfil, (const Chaine&)AIdentifiant)
INTERFACE_SERVICE(IServiceProfilsMessagerie, IInterface, "1330864F-3299-43DA-BD1D-46D3CA183B87")

// None without a peer that has accepted a login: until then its link is in the clear. A failure counts as none too. Waits for the
// peer.
TArrayProfilMessagerie LireProfilsMessagerie();
