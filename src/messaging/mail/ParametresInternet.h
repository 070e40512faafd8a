#pragma once
// How mail leaves this machine, and the proxy through which the web is reached.
#include "platform/Types.h"

struct TypeParametresSmtp {
    Boolean Confirmes = false;  // somebody has saved them
    Chaine NomServeur;
    Word PortIpServeur = 25;
    Chaine NomExpediteur;
    Chaine AdresseExpediteur;
    Chaine AdresseReponse;
    Boolean ConserverUneCopie = false;
    Chaine AdresseDesCopies;  // separated by ";"
    Boolean TousEnCopieCachee = true;
    Boolean AvecAuthentification = false;
    Chaine Identifiant;
    Chaine MotDePasse;
    // With neither, STARTTLS is used where the server offers it.
    Boolean TLSImplicite = false;
    Boolean IgnorerStartTls = false;
    Cardinal TimeOut = 10'000;  // for each reply, in milliseconds; 0 for no limit
    // "@orvane.example;@orvane.test". A sender whose address holds one of them writes to others only when somebody
    // confirms it, so that a trial on a customer's planning reaches no student.
    Chaine MarqueursInternes;

    bool SontIncomplets() const;
    bool EstAdresseInterne(VueChaine AAdresse) const;
    Chaine DomaineInterne() const;  // that of the first marker
};

struct TypeParametresProxy {
    Boolean UtiliserProxy = false;
    Chaine NomProxy;
    Word PortIpProxy = 8080;
};

// What keeps settings from being saved, and where. An empty port means the usual one, so it is never missing; 0 stands for a text
// that is none.
enum class ChampSmtp : Byte {
    NomExpediteur,
    AdresseExpediteur,
    AdresseDesCopies,
    NomServeur,
    PortIpServeur,
    Identifiant
};
struct TypeRefusParametresSmtp {
    ChampSmtp Champ;
    Chaine Message;
};
std::optional<TypeRefusParametresSmtp> VerifierParametresSmtp(const TypeParametresSmtp& AParametres);
Word LirePortSmtp(VueChaine ATexte);

// "Les paramètres d'envoi des e-mails sont incomplets."
Chaine TexteParametresSmtpIncomplets();
