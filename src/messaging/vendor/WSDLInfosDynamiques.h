#pragma once
// The maker's information service, which tells of news and of updates. Both calls are the same SOAP exchange: a text goes, and a
// text comes back. They run beside the main loop, and carry what the machine's registry tells of the service.
#include <stop_token>

#include "platform/Erreurs.h"

// What the service answers in place of a text: the message is its own.
CLASSE_EXCEPTION(EFauteSoap, Exception);

struct InfosDynamiquesPortType {
    Chaine Url;
    Chaine EspaceDeNoms;

    // Of this machine, or the trial one that is given. A service of which something isn't known is never called.
    static InfosDynamiquesPortType Lire(const Chaine& AUrlEssai = {});
    bool EstConnu() const { return !Url.empty() && !EspaceDeNoms.empty(); }

    Chaine DemanderInfosDynamiques(const Chaine& ADemande, std::stop_token AArret) const {
        return Appeler(u"DemanderInfosDynamiques", ADemande, std::move(AArret));
    }
    Chaine DemanderURLMiseAJour(const Chaine& ADemande, std::stop_token AArret) const {
        return Appeler(u"DemanderURLMiseAJour", ADemande, std::move(AArret));
    }

private:
    Chaine Appeler(VueChaine AOperation, const Chaine& ADemande, std::stop_token AArret) const;
};
