#pragma once
// Lists of addresses that the server treats better than others. They compare texts: "010.0.0.1" isn't "10.0.0.1".
//
// An edit holds until the list is read again: what lasts is written where the list comes from.
#include "platform/Types.h"

class THTTPGestionAdressesAvecPrivilege {
public:
    explicit THTTPGestionAdressesAvecPrivilege(TableauChaine AAdresses = {}) : FAdresses(std::move(AAdresses)) {}

    bool EstUneAdresseAvecPrivilege(VueChaine AAdresse) const;

    void AjouterAdressesAvecPrivilege(Chaine AAdresse) { FAdresses.push_back(std::move(AAdresse)); }
    // False when it isn't there.
    bool SupprimerAdressesAvecPrivilege(VueChaine AAdresse);
    // The new one comes last. Answers its position, -1 when the old one isn't there.
    Integer ModifierAdressesAvecPrivilege(VueChaine AAdresseOrg, Chaine AAdresse);
    void EffacerToutesLesAdressesAvecPrivilege() { FAdresses.clear(); }

private:
    TableauChaine::const_iterator Chercher(VueChaine AAdresse) const;

    TableauChaine FAdresses;
};

// The proxies that the server believes when they tell for whom they ask: one address a line, in a file that the
// installation writes beside the settings. It is read once.
class THTTPAdressesXForwardedFor : public THTTPGestionAdressesAvecPrivilege {
public:
    static constexpr VueChaine NomFichier = u"AdresseXForwardedFor.txt";

    THTTPAdressesXForwardedFor();
};
