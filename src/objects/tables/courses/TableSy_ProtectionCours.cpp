#include "objects/tables/courses/TableSy_ProtectionCours.h"

CLASSE_TABLE(TXiProtectionCours)

TableauCardinal TXiProtectionCours::AdministresDuCours(Cardinal ACours, TypeGenreAdministre AGenre) const {
    TableauCardinal administres;
    for (Cardinal protection : ProtectionsDuCoursDeGenre(ACours, AGenre))
        administres.push_back(GetArticle(protection)->Administre.NumeroAdministre);
    return administres;
}
