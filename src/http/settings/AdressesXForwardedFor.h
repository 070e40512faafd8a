#pragma once
// The proxies that the server believes when they tell for whom they ask: one address a line, in a file that the installation
// writes beside the settings. It is read once.
#include "platform/Types.h"

class THTTPAdressesXForwardedFor {
public:
    static constexpr VueChaine NomFichier = u"AdresseXForwardedFor.txt";

    THTTPAdressesXForwardedFor();

    // By its text: "010.0.0.1" isn't "10.0.0.1".
    bool EstUneAdresseXForwardedFor(VueChaine AAdresse) const;

private:
    TableauChaine FAdresses;
};
