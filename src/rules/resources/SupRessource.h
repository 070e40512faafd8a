#pragma once
// Finding resources, and naming them in plain words. A label is empty for a resource of another genre.
#include "objects/values/Type_RessourceEx.h"
#include "rules/walkers/Parcours.h"

// The classes and parts of a group; none for anything else.
class TGroupe {
public:
    static TypeEnsembleCardinal ListeComposantesDeGroupeNumero(Cardinal ANumeroGroupe);
    static TypeEnsembleRessourceEx ListeComposantesExDeGroupeEx(TypeRessourceEx AGroupe);
};

// Case counts.
Cardinal RessourceDIdentifiant(TypeGenreRessource AGenre, const Chaine& AIdentifiant);
Cardinal ProfesseurDIdentifiantCAS(const Chaine& AIdentifiant);
Cardinal RessourceDIdentifiantConnexion(const Chaine& AIdentifiant);

TableauCardinal ListeRessourcesDuGenre(TypeGenreRessource AGenre);  // by name
TypeEnsembleCardinal MatieresDesCoursDeRessource(Cardinal ARessource);
TypeEnsembleCardinal PublicDesCoursDeRessource(Cardinal ARessource);
TypeRappel RessourceCouranteDansEnsemble(TypeEnsembleCardinal AEnsemble);

// "Mme Curie Marie"
Chaine NomProfesseurCourant(bool AAvecCivilite, bool AAvecPrenom);
Chaine LibelleProfesseur(Cardinal ANumero, bool AAvecCode, bool AAvecCivilite, bool AAvecNom, bool AAvecPrenom,
                         VueChaine ASeparateur);
// "<L1> <TD> A1"; an option has no partition to show.
Chaine NomGroupeOuClasseCourant(bool AAvecCode, bool AAvecPartition, bool AAvecClasse);
Chaine LibelleGroupeOuClasse(Cardinal ANumero, bool AAvecCode, bool AAvecNom, bool AAvecLibelle, bool AAvecPartition,
                             bool AAvecClasse, VueChaine ASeparateur);
// "Labo 1 (Labos)"
Chaine NomSalleCourante(bool AAvecGroupe);
Chaine LibelleSalle(Cardinal ANumero, bool AAvecCode, bool AAvecNom, bool AAvecLibelle, bool AAvecGroupe,
                    VueChaine ASeparateur);
