/*
 * Refuses to delete a sub-family, or to change it through EstModifiable, while both it and its
 * family are protected.
 */
#include "objects/tables/resources/TableSy_SousFamille.h"

#include "objects/engine/BaseXi.h"
#include "objects/tables/resources/TableSy_Famille.h"

CLASSE_TABLE(TXiSousFamille)

bool TXiSousFamille::EstSupprimable(Cardinal ANumero) const {
    const TypeSousFamille* sousFamille = GetArticle(ANumero);
    // The test for null must stay first, as the last term reads through the pointer.
    return !sousFamille || !Proteges.Contient(ANumero) ||
           !Base().Xi<TXiFamille>().EstFamilleProtegee(sousFamille->NumeroFamille);
}
