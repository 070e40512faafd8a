#include "objects/tables/resources/TableSy_LiensPartie.h"

#include "foundation/containers/EnsembleTrie.h"

CLASSE_TABLE(TXiLiensPartie)

Cardinal TXiLiensPartie::LienEntreParties(Cardinal APartieA, Cardinal APartieB) const {
    Cardinal lien = LienOriente(APartieA, APartieB);
    return lien ? lien : LienOriente(APartieB, APartieA);
}

TableauCardinal TXiLiensPartie::PartiesLiees(Cardinal APartie) const {
    TypeEnsembleCardinal parties =
        Valeurs(ParRessources12.ListeNumeros({.NumeroRessource1 = APartie}, 1), &TypeLiensPartie::NumeroRessource2);
    parties.Add(
        Valeurs(ParRessources21.ListeNumeros({.NumeroRessource2 = APartie}, 1), &TypeLiensPartie::NumeroRessource1));
    return std::move(parties).Items();
}
