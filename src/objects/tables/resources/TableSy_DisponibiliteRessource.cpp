#include "objects/tables/resources/TableSy_DisponibiliteRessource.h"

CLASSE_TABLE(TXiDisponibiliteRessource)

TableauCardinal TXiDisponibiliteRessource::DisponibilitesSurDomaine(Cardinal ARessource, TypeDomaine ADomaine) const {
    TableauCardinal toutes = ParRessource.ListeNumeros({.NumeroRessource = ARessource});
    return Selectionner(std::move(toutes), [&](const TypeDisponibiliteRessource& ADisponibilite) {
        return !ADisponibilite.DomaineDisponibilite.EstDisjoint(ADomaine);
    });
}
