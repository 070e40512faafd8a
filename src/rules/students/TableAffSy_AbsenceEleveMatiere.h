#pragma once
// What a student has missed over a period: a line for each subject in which they missed something. Durations count places;
// "Oblig" is the share of the courses that have a compulsory roll call.
#include "foundation/containers/Liste.h"
#include "objects/values/courses/Type_CardinalDomaine.h"
#include "rules/display/RequetesVisu_Cours.h"

using TypeListeCardinalDomaine = Liste<TypeCardinalDomaine>;

// What one absence took of one session.
struct TypeAbsenceDuree {
    Cardinal NumeroAbsenceEleve = 0;
    Integer DureeAbsenceCours = 0;
    Integer DureeAbsenceAppelOblig = 0;
};

struct TypeAffichageListeAbsenceEleveMatiere {
    Cardinal NumeroMatiere = 0;
    bool EstExtrait = false;  // it is listed
    TypeNomEtCouleur NomEtCouleurMatiere;
    Integer DureeAbsenceCours = 0;  // in the selected absences
    Integer DureeAbsenceAppelOblig = 0;
    Integer DureeAbsenceCoursPeriode = 0;  // in all
    Integer DureeAbsenceAppelObligPeriode = 0;
    Integer DureeCoursPrevuPeriode = 0;
    Integer DureeCoursObligPrevuPeriode = 0;
    Chaine StrHCours, StrHOblig, StrHCoursPeriode, StrHObligPeriode, StrHPrevuePeriode, StrHPrevueObligPeriode;
    std::vector<TypeAbsenceDuree> TableauAbsenceDuree;
};

// From a place of one week to a place of another, both included.
struct TypePeriodeAbsences {
    Cardinal SemaineDebut;
    Integer PlaceDebut;
    Cardinal SemaineFin;
    Integer PlaceFin;
};

class TAffichageListeAbsenceEleveMatiere {
public:
    using TypeLigne = TypeAffichageListeAbsenceEleveMatiere;

    // Mode 1 sorts by subject; 2 to 7 by the six durations, in the order of a line, and then by subject.
    explicit TAffichageListeAbsenceEleveMatiere(Byte AModeTri = 1) : FModeTri(AModeTri) {}

    // The selection stays.
    void Construire(Cardinal AEleve, TypePeriodeAbsences APeriode, bool AAvecReglees, bool AAvecNonReglees,
                    Byte AModeTri);
    const TableauCardinal& Absences() const { return FAbsences; }  // in the order in which they end
    // Without ATousExtraits, only the subjects that these touch are listed. The order stays.
    void SelectionnerAbsences(TypeEnsembleCardinal AAbsences, bool ATousExtraits);
    void SetModeTri(Byte AModeTri);
    void Trier();

    // From 1. The line stays as it is when there is none.
    bool LireLigne(Integer ARang, TypeLigne& ALigne) const;

    // Only other programs of the product need what follows.
    Integer NombreLignes() const;

private:
    void ChargerAbsence(Cardinal AEleve, Cardinal AAbsence, TypePeriodeAbsences APeriode);
    void AjouterAbsence(Cardinal AAbsence, const struct TypeCours& ACours, Integer ADuree);
    void AjouterDureesPrevues(Cardinal AEleve, TypePeriodeAbsences APeriode);
    void RecalculerLignes();
    TypeLigne* LigneDe(Cardinal AMatiere);

    std::vector<TypeLigne> FLignes;   // as their subjects were met
    std::vector<std::size_t> FOrdre;  // their positions, sorted
    TableauCardinal FAbsences;
    TypeEnsembleCardinal FAbsencesSelectionnees;
    bool FTousExtraits = true;
    Byte FModeTri;
};
