#include "rules/display/RequetesVisu_Entreprise.h"

#include "objects/tables/internships/TableSy_Entreprise.h"

TypeIndividu TRequetesVisuEntreprise::Individu(Cardinal ANumero) const {
    const TypeEntreprise& entreprise = Xi<TXiEntreprise>().GetArticleOuVide(ANumero);
    const TypeResponsableEntreprise& contact = entreprise.Responsable;
    return {LibelleCivilite(contact.NumeroCivilite), contact.Nom, contact.Prenoms, &entreprise.Adresse};
}
