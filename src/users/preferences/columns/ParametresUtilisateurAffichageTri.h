#pragma once
// The columns by which a user sorts each list of the product: the first one and, for some, the second.
#include "users/preferences/FluxPreferences.h"
#include "users/preferences/columns/Types_Colonnes.h"

// The first value of each enumeration is no column: another one is stored in its place, the default unless told.
template <class E>
struct ColonneDeTri : Preference<E> {
    ColonneDeTri(TPreferences& AGroupe, E ADefaut) : ColonneDeTri(AGroupe, ADefaut, ADefaut) {}
    ColonneDeTri(TPreferences& AGroupe, E ADefaut, E ARepli)
        : Preference<E>(AGroupe, ADefaut,
                        {.Normaliser = [ARepli](E AColonne) { return AColonne ? AColonne : ARepli; }}) {}
    using Preference<E>::operator=;

    void Serialiser(TFluxPreferences& AFlux) { AFlux(this->Champ()); }
};

struct TParametresUtilisateurAffichageTri : TPreferences {
    using TPreferences::TPreferences;

    ColonneDeTri<TypeColonneDemandeReservation> ChampsListeDemandeReservation{*this, ColDateDR};
    ColonneDeTri<TypeColonneSuiviDeDemandes> ChampsListeSuiviDeDemandes{*this, ColDateSD};
    ColonneDeTri<TypeColonneCours> ChampsListeCours1{*this, ColCoursJourHeure, ColCoursMatiere};
    ColonneDeTri<TypeColonneCours> ChampsListeCours2{*this, ColCoursProf, ColCoursClasse};
    ColonneDeTri<TypeColonneCours> ChampsListeCoursNonPlace1{*this, ColCoursJourHeure, ColCoursMatiere};
    ColonneDeTri<TypeColonneCours> ChampsListeCoursNonPlace2{*this, ColCoursProf, ColCoursClasse};
    ColonneDeTri<TypeColonneMatiere> ChampsListeMatiere{*this, ColMatiereLibelle};
    ColonneDeTri<TypeColonneGroupe> ChampsListeGroupe{*this, ColGroupeNom};
    ColonneDeTri<TypeColonneEleve> ChampsListeEleve1{*this, ColEleveNom};
    ColonneDeTri<TypeColonneEleve> ChampsListeEleve2{*this, ColElevePrenom};
    ColonneDeTri<TypeColonneParents> ChampsListeParents1{*this, ColParentsNom};
    ColonneDeTri<TypeColonneParents> ChampsListeParents2{*this, ColParentsPrenom};
    ColonneDeTri<TypeColonneModule> ChampsListeModule{*this, ColModuleLibelle};
    ColonneDeTri<TypeColonneCursus> ChampsListeCursus{*this, ColCursusLibelle};
    ColonneDeTri<TypeColonneSalle> ChampsListeSalle{*this, ColSalleNom};
    ColonneDeTri<TypeColonneClasse> ChampsListeClasse{*this, ColClasseNom};
    ColonneDeTri<TypeColonneProf> ChampsListeProf{*this, ColProfNom};
    ColonneDeTri<TypeChampsDuTriSallesLibres> ChampsListeSallesLibres{*this, TriDomaineSL, TriNomSL};
    ColonneDeTri<TypeColonneAbsenceEleve> ChampsListeAbsenceEleve{*this, ColAbsenceEleveEtudiant};
    ColonneDeTri<TypeColonneEntreprise> ChampsListeEntreprise1{*this, ColEntrepriseNom};
    ColonneDeTri<TypeColonneEntreprise> ChampsListeEntreprise2{*this, ColEntrepriseAdresse1, ColEntrepriseNom};
    ColonneDeTri<TypeColonneMaitreDeStage> ChampsListeMaitreDeStage1{*this, ColMaitreDeStageNom};
    ColonneDeTri<TypeColonneMaitreDeStage> ChampsListeMaitreDeStage2{*this, ColMaitreDeStagePrenoms,
                                                                     ColMaitreDeStageNom};
    ColonneDeTri<TypeColonneStage> ChampsListeStage{*this, ColStageEtudiant};

    void Serialiser(TFluxPreferences& AFlux);
};
