#pragma once
// The maker's news: asked for once at each start, and shown by the window to whoever is connected.
#include "foundation/containers/EnsembleTrie.h"
#include "foundation/objects/DictionnaireExtensions.h"
#include "messaging/vendor/InfosDynamiques.h"

// Returns when the page is closed. With the box, the user says whether its messages need no showing again. Nothing when it was
// closed for him, as when the window locks: he may not have seen it.
using TypeAffichageHTML = std::function<std::optional<bool>(const Chaine& APageHTML, bool AAvecCaseMessagesLus)>;

// What there is for the connected user.
struct TypeInfosUtilisateur {
    bool AvecMessages = false;
    std::vector<TypeMenuRSS> Menus;
};

struct IGestionInfosDynamiques : virtual IInterface {
    static constexpr TGUID Id = "EDC47E24-E551-47FE-AEDD-FD39FD8F4516"_guid;

    virtual StatutInfosDynamiques GetStatut() const = 0;
    virtual void SetStatut(StatutInfosDynamiques AStatut) = 0;

    // Returns at once. A failure leaves the news that there are, and a line in the log.
    virtual void EnvoyerDemande() = 0;

    // Those of these priorities that the connected user hasn't read, once in each run; that may be none. Without priorities, all
    // that is for him.
    virtual void AfficherNews(const TypeEnsembleInteger& APriorites, const TypeAffichageHTML& AAfficher) = 0;
    // Nothing while the service is switched off, or has told nothing yet.
    virtual std::optional<TypeInfosUtilisateur> InfosUtilisateur() const = 0;
};
ACCESSEUR_EXTENSION(GestionInfosDynamiques)
