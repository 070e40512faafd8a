#pragma once
// What only the maker can tell of the services that it runs for its customers. Whoever installs the program writes it into the
// machine's registry, under "Software\Orvane\Services", each text under its field's name. All start empty, and a service that
// lacks one is never called.
#include "foundation/objects/Description.h"

struct TypeParametresEditeur {
    Chaine ReferenceClient;      // by which the maker knows this installation
    Chaine TelephoneAssistance;  // of the support service
    Chaine AdresseAssistance;    // its mail address

    Chaine ServeurSMS;  // the host of the SMS gateway
    // What scrambles the exchanges with it, in 20 hexadecimal digits: the marker, then the first key, the multiplier and the
    // addend, of four digits each.
    Chaine BrouillageSMS;
    // The maker's pages: their host, and the product's code there.
    Chaine ServeurPages;
    Chaine CodeProduit;

    Chaine ServeurInfos;  // the host that tells of news and of updates
    Chaine EspaceDeNoms;  // of its SOAP service
    Chaine JetonInfos;    // proves there that the program may ask for news, and
    Chaine JetonMaj;      // for updates
};
DECRIRE(TypeParametresEditeur, ReferenceClient, TelephoneAssistance, AdresseAssistance, ServeurSMS, BrouillageSMS,
        ServeurPages, CodeProduit, ServeurInfos, EspaceDeNoms, JetonInfos, JetonMaj)

TypeParametresEditeur LireParametresEditeur();
