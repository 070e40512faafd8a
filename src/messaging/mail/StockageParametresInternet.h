#pragma once
// The mail and proxy settings in the user's registry, under "Software\Orvane\Parametres SMTP". Where that key holds
// nothing usable, the key of the maker's older programs is read. The password is scrambled there, in a file that only
// its owner can read.
#include <variant>

#include "messaging/mail/ParametresInternet.h"

// The defaults when neither key answers. They never raise.
TypeParametresSmtp LireParametresSmtp();
TypeParametresProxy LireParametresProxy();

void EcrireParametresSmtp(const TypeParametresSmtp& AParametres);

// Each setting but the password, under its name in the registry.
struct ReglageSmtp {
    VueChaine Nom;
    std::variant<Chaine TypeParametresSmtp::*, Boolean TypeParametresSmtp::*, Word TypeParametresSmtp::*,
                 Cardinal TypeParametresSmtp::*>
        Champ;
    bool Obligatoire = false;  // a key without it isn't usable
};
std::span<const ReglageSmtp> ReglagesSmtp();
