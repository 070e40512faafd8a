/*
 * Searches the pairs that ALIAS_COMMANDE has chained, from the last one constructed back to the
 * first, so that among duplicates the latest wins.
 */
#include "transport/orders/AliasCommande.h"

#include "platform/text/Texte.h"

VueChaine TAliasCommande::AliasDe(const DescriptionClasse& AClasse) {
    for (const TAliasCommande* paire = FDernier; paire; paire = paire->FPrecedent) {
        // Classes are compared by the address of their description, not by name.
        if (&paire->FClasse == &AClasse)
            return paire->FAlias;
    }
    return {};
}

const DescriptionClasse* TAliasCommande::ClasseDe(VueChaine AAlias) {
    for (const TAliasCommande* paire = FDernier; paire; paire = paire->FPrecedent) {
        if (EgauxSansCasseAscii(paire->FAlias, AAlias))
            return &paire->FClasse;
    }
    return nullptr;
}
