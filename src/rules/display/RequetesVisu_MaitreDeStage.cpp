#include "rules/display/RequetesVisu_MaitreDeStage.h"

#include "objects/tables/internships/TableSy_Entreprise.h"
#include "objects/tables/internships/TableSy_MaitreDeStage.h"

TypeIndividu TRequetesVisuMaitreDeStage::Individu(Cardinal ANumero) const {
    const TypeMaitreDeStage& maitre = Xi<TXiMaitreDeStage>().GetArticleOuVide(ANumero);
    const TypeEntreprise& entreprise = Xi<TXiEntreprise>().GetArticleOuVide(maitre.NumeroEntreprise);
    return {LibelleCivilite(maitre.NumeroCivilite), maitre.Nom, maitre.Prenoms, &entreprise.Adresse};
}
