#pragma once
// Finding resources, and naming them in plain words. A label is empty for a resource of another genre.
#include "objects/values/Type_RessourceEx.h"
#include "rules/walkers/Parcours.h"

// The classes and parts of a group; none for anything else.
class TGroupe {
public:
    static TypeEnsembleCardinal ListeComposantesDeGroupeNumero(Cardinal ANumeroGroupe);

    // Only other programs of the product need what follows.
    static TypeEnsembleRessourceEx ListeComposantesExDeGroupeEx(TypeRessourceEx AGroupe);
};

TableauCardinal ListeRessourcesDuGenre(TypeGenreRessource AGenre);  // by name

// "Mme Curie Marie"
Chaine LibelleProfesseur(Cardinal ANumero, bool AAvecCode, bool AAvecCivilite, bool AAvecNom, bool AAvecPrenom,
                         VueChaine ASeparateur);
// "<L1> <TD> A1"; an option has no partition to show.
Chaine LibelleGroupeOuClasse(Cardinal ANumero, bool AAvecCode, bool AAvecNom, bool AAvecLibelle, bool AAvecPartition,
                             bool AAvecClasse, VueChaine ASeparateur);
// "Labo 1 (Labos)"
Chaine LibelleSalle(Cardinal ANumero, bool AAvecCode, bool AAvecNom, bool AAvecLibelle, bool AAvecGroupe,
                    VueChaine ASeparateur);

// Only other programs of the product need what follows.

// Case counts.
Cardinal RessourceDIdentifiant(TypeGenreRessource AGenre, const Chaine& AIdentifiant);
Cardinal ProfesseurDIdentifiantCAS(const Chaine& AIdentifiant);
Cardinal RessourceDIdentifiantConnexion(const Chaine& AIdentifiant);
TypeEnsembleCardinal MatieresDesCoursDeRessource(Cardinal ARessource);
TypeEnsembleCardinal PublicDesCoursDeRessource(Cardinal ARessource);
TypeRappel RessourceCouranteDansEnsemble(TypeEnsembleCardinal AEnsemble);
Chaine NomProfesseurCourant(bool AAvecCivilite, bool AAvecPrenom);
Chaine NomGroupeOuClasseCourant(bool AAvecCode, bool AAvecPartition, bool AAvecClasse);
Chaine NomSalleCourante(bool AAvecGroupe);
