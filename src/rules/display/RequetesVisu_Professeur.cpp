#include "rules/display/RequetesVisu_Professeur.h"

#include "objects/tables/resources/TableSy_Ressource.h"
#include "rules/display/Libelle.h"

Chaine TRequetesVisuProfesseur::LibelleProfesseur(Cardinal AProfesseur, TypeParametresAffichage AParametres,
                                                  VueChaine ASeparateur) const {
    const TypeRessource* professeur = Xi<TXiRessource>().GetArticle(AProfesseur);
    if (!professeur)
        return {};
    TLibelle libelle{AParametres};
    bool avecUnNom = libelle.Avec(PAI_Nom) || libelle.Avec(PAI_Prenom);

    libelle.Ajouter(PAI_Code, professeur->Code);
    if (!libelle.Texte.empty() && (avecUnNom || libelle.Avec(PAI_Civilite)))
        libelle.Texte += ASeparateur;
    if (libelle.Avec(PAI_Civilite)) {
        Chaine civilite = LibelleCivilite(professeur->NumeroCivilite);
        libelle.Texte += avecUnNom && !SansBlancs(civilite).empty() ? civilite + u' ' : civilite;
    }
    libelle.AjouterNom(professeur->Nom);
    if (libelle.Avec(PAI_Nom) && libelle.Avec(PAI_Prenom) && !libelle.Texte.empty())
        libelle.Texte += u' ';
    libelle.AjouterPrenom(professeur->Prenom);
    return libelle.Ou(professeur->Nom);
}

TypeIndividu TRequetesVisuProfesseur::Individu(Cardinal ANumero) const {
    const TypeRessource& professeur = Xi<TXiRessource>().GetArticleOuVide(ANumero);
    return {LibelleCivilite(professeur.NumeroCivilite), professeur.Nom, professeur.Prenom, &professeur.Adresse};
}
