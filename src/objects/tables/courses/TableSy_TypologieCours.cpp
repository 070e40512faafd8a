#include "objects/tables/courses/TableSy_TypologieCours.h"

#include "objects/engine/BaseXi.h"
#include "objects/parameters/ParametresSy_Temps.h"
#include "platform/text/Format.h"

CLASSE_TABLE(TXiTypologieCours)

TEXTE_TRADUISIBLE(TableSy_TypologieCours, TypologieAucune, u"Aucun");

void TXiTypologieCours::ViderContenu(TypeTypologieCours& ARecord) const {
    Integer uneHeure = Base().Parametres<TParametresTemps>().Grille().NbPlacesParHeure();
    ARecord = {.Couleur = clBtnFace, .Duree = uneHeure, .AppelObligatoire = aotcNonRenseignee};
}

bool TXiTypologieCours::EstTypologieRenseignee(Cardinal ATypologie) const {
    const TypeTypologieCours* typologie = GetArticle(ATypologie);
    return typologie && typologie->Nom != NomTypologieAucune;
}

Chaine TXiTypologieCours::LibelleTypologieAucune() {
    return RS_TypologieAucune;
}
