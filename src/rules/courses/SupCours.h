#pragma once
// What a timetable shows of a course: its colour, its public, and the rank of each session among those that belong
// together. A session is a course in one of its weeks; a public is made of classes and parts, a group standing for its own.
#include "foundation/values/TypesGraphiques.h"
#include "objects/values/Type_RessourceEx.h"
#include "objects/values/web/Type_GenreAffichageCouleurCours.h"
#include "objects/values/web/Type_PublicationSurInternet.h"
#include "rules/RequetesXi.h"

struct TypeSeance {
    Cardinal Cours = 0;
    Cardinal Semaine = 0;

    bool operator==(const TypeSeance&) const = default;
};
// By course, then by week.
using TypeListeSeances = std::vector<TypeSeance>;

struct TypeDatesEtNbrSeances {
    Cardinal Nombre = 0;
    Cardinal NumSeance = 0;            // from 1
    TDateTime DateDeb = 4294967294.0;  // no date while there is no session
    TDateTime DateFin = 0;
};

class TCours {
public:
    // Both raise for a course that doesn't exist.
    static TColor GetCouleur(Cardinal ANumeroCours, TypeGenreAffichageCouleurCours AAffichage, TypeDomaine ADomaine);
    static TColor GetCouleurPersonnalisee(Cardinal ANumeroCours, TypeRessourceEx ARessourceEx,
                                          TypeGenreAffichageCouleurCours AAffichage, TypeDomaine ADomaine);

    static TypeEnsembleCardinal ListePublic(Cardinal ANumeroCours, TypeDomaine ADomaine);
    // The weeks of the year in which its public is exactly that one.
    static TypeDomaine SemainesDuPublic(Cardinal ANumeroCours, const TypeEnsembleCardinal& APublic);

    static TypeListeSeances GetListeSeancesDuCours(Cardinal ANumeroCours);
    // A service is a subject, a public and teachers.
    static TypeListeSeances GetListeSeancesDuMemeService(Cardinal ANumeroCours, Cardinal ANumeroSemaine);
    static TypeListeSeances GetListeSeancesAvecMemeClassesEtMatiere(Cardinal ANumeroCours, Cardinal ANumeroSemaine);
    // Among the courses that name the first of the public itself: those that have it through a group aren't found.
    static TypeListeSeances GetListeSeancesAvecMemeClassesEtProfs(Cardinal ANumeroCours, Cardinal ANumeroSemaine);

    // Sessions follow each other by week, place and ident. The short form answers the rank within the whole year.
    static TypeDatesEtNbrSeances GetDatesEtNbrSeances(Cardinal ANumeroCours, Cardinal ANumeroSemaine,
                                                      TypeNumeroOrdreSeance ANumeroOrdreSeance,
                                                      TypeDomaine ADomainePublication);
    static Cardinal GetDatesEtNbrSeances(Cardinal ANumeroCours, Cardinal ANumeroSemaine,
                                         TypeNumeroOrdreSeance ANumeroOrdreSeance) {
        return GetDatesEtNbrSeances(ANumeroCours, ANumeroSemaine, ANumeroOrdreSeance, DomaineAnnee).NumSeance;
    }

    // Only other programs of the product need what follows.

    // Both raise for a course that doesn't exist. The second ranks among all resources, by genre and name.
    static Cardinal GetNumeroTypologie(Cardinal ANumeroCours);
    static TypeEnsembleCardinal ListeRangRessourcesDeCoursNumero(Cardinal ANoCours, TypeListeGenreRessource AListeGenre,
                                                                 TypeDomaine ADomaineTraitement);
    // Those that are placed and are no parents.
    static TableauCardinal GetTableauCoursDeMatiere(Cardinal ANumeroMatiere);
    static bool ToutesLesSeancesSontDuMemeService(const TableauCardinal& ATableauCours, TypeDomaine ADomaine);
};

struct TypeCours;
// It is placed, and is no parent.
bool ADesSeances(const TypeCours& ACours);
