#include "objects/tables/staff/TableSy_RelationProfesseurDiplome.h"

#include "objects/engine/BaseXi.h"
#include "objects/tables/resources/TableSy_Ressource.h"

CLASSE_TABLE(TXiRelationProfesseurDiplome)

TableauCardinal TXiRelationProfesseurDiplome::ProfesseursDuDiplome(Cardinal ADiplome) const {
    return Valeurs(ParDiplome.ListeNumeros({.NumeroDiplome = ADiplome}),
                   &TypeRelationProfesseurDiplome::NumeroProfesseur);
}

TableauCardinal TXiRelationProfesseurDiplome::ProfesseursDuDiplomeDeGenre(Cardinal ADiplome,
                                                                          TypeGenreRessource AGenre) const {
    return Base().Xi<TXiRessource>().Selectionner(
        ProfesseursDuDiplome(ADiplome), [&](const TypeRessource& ARessource) { return ARessource.Genre == AGenre; });
}
