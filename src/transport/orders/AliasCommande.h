#pragma once
// Base files name a command by a short alias, and not by its class as the network does. One line in the command's unit
// pairs the two:
//     ALIAS_COMMANDE(TCommandeModificationArticle, u"MA")
#include "foundation/objects/Classe.h"

class TAliasCommande {
public:
    TAliasCommande(const DescriptionClasse& AClasse, VueChaine AAlias)
        : FClasse(AClasse), FAlias(AAlias), FPrecedent(std::exchange(FDernier, this)) {}

    // Empty for a class without alias.
    static VueChaine AliasDe(const DescriptionClasse& AClasse);
    // Ignores case; null for a name that is no alias.
    static const DescriptionClasse* ClasseDe(VueChaine AAlias);

private:
    const DescriptionClasse& FClasse;
    VueChaine FAlias;
    const TAliasCommande* FPrecedent;
    static inline const TAliasCommande* FDernier = nullptr;
};

#define ALIAS_COMMANDE(T, Alias) static const TAliasCommande T##_Alias(T::Description, Alias);
