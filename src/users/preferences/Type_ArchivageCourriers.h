#pragma once
// How a user looks at each archive of letters and text messages: period, depth and order.
#include "users/preferences/FluxPreferences.h"

ENUMERATION(TypeGenreArchivageCourriers, gacLettreEnseignant, gacLettreEtudiant, gacLettreParent, gacLettrePersonnel,
            gacLettreRespEntreprise, gacLettreMaitreDeStage, gacSMSEnseignant, gacSMSEtudiant, gacSMSParent)

struct TypeDateArchivageCourriers {
    TDateTime DateDebut, DateFin;

    // A date still to come is read as now.
    void Serialiser(TFluxPreferences& AFlux);
    bool operator==(const TypeDateArchivageCourriers&) const = default;
};

struct TypeNiveauDeploiementArchivageCourriers {
    Cardinal Niveau = 0;

    void Serialiser(TFluxPreferences& AFlux) { AFlux(Niveau); }
    bool operator==(const TypeNiveauDeploiementArchivageCourriers&) const = default;
};

struct TypeTrisArchivageCourriers {
    Chaine NomColTri1, NomColTri2;

    void Serialiser(TFluxPreferences& AFlux) { AFlux(NomColTri1, NomColTri2); }
    bool operator==(const TypeTrisArchivageCourriers&) const = default;
};

template <class T>
using TableArchivage = Tableau<TypeGenreArchivageCourriers, T>;
using TypeTableDatesArchivageCourriers = TableArchivage<TypeDateArchivageCourriers>;
using TypeTableDeploiementsArchivageCourriers = TableArchivage<TypeNiveauDeploiementArchivageCourriers>;
using TypeTableTrisArchivageCourriers = TableArchivage<TypeTrisArchivageCourriers>;
using TypeTableAffSurPeriodeArchivageCourriers = TableArchivage<Boolean>;

TypeTableDatesArchivageCourriers DatesArchivageParDefaut();
TypeTableTrisArchivageCourriers TrisArchivageParDefaut();

// Those that the stream has, in its order.
std::vector<TypeGenreArchivageCourriers> GenresArchivage(const TFluxPreferences& AFlux);
