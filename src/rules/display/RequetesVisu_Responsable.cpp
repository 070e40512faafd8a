#include "rules/display/RequetesVisu_Responsable.h"

#include "objects/tables/students/TableSy_Responsable.h"

TypeIndividu TRequetesVisuResponsable::Individu(Cardinal ANumero) const {
    const TypeResponsable& responsable = Xi<TXiResponsable>().GetArticleOuVide(ANumero);
    return {LibelleCivilite(responsable.NumeroCivilite), responsable.Nom, responsable.Prenoms, &responsable.Adresse};
}
