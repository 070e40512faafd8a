#include "rules/display/RequetesVisu_Logisticiens.h"

#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "objects/tables/staff/TableSy_Personnel.h"
#include "users/base/I_GestionBaseUtilisateurs.h"

namespace {

TypeIndividu IndividuDe(const TypeUtilisateur& AUtilisateur) {
    return {AUtilisateur.Civilite, AUtilisateur.Nom, AUtilisateur.Prenom};
}

}  // namespace

Chaine TRequetesVisuLogisticiens::NomFormateUtilisateur(const TypeUtilisateur& AUtilisateur, Byte AFormat) {
    return NomFormate(IndividuDe(AUtilisateur), AFormat);
}

TypeIndividu TRequetesVisuLogisticiens::Individu(Cardinal ANumero) const {
    const TypePersonnel& personnel = Xi<TXiPersonnel>().GetArticleOuVide(ANumero);
    if (!personnel.NoTableExterne)
        return {LibelleCivilite(personnel.NumeroCivilite), personnel.Nom, personnel.Prenoms};
    Cardinal original = NumeroOriginal(Xi<TXiCopieUtilisateur>().GetArticleOuVide(personnel.NoTableExterne));
    return original ? IndividuDe(*GetXiUtilisateur()->GetArticle(original)) : TypeIndividu();
}
