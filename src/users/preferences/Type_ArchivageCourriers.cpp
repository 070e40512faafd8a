/*
 * Gives the archives of letters and text messages their starting values, and passes their periods
 * through the preferences stream. The defaults are tables indexed by kind: each period starts and
 * ends at the present moment, while the sort columns depend on the kind. GenresArchivage tells
 * which kinds a given stream holds.
 */
#include "users/preferences/Type_ArchivageCourriers.h"

#include "platform/time/Horloge.h"

void TypeDateArchivageCourriers::Serialiser(TFluxPreferences& AFlux) {
    for (TDateTime* date : {&DateDebut, &DateFin}) {
        AFlux(*date);
        if (AFlux.EnLecture())
            *date = std::min(Maintenant().Jours, date->Jours);
    }
}

TypeTableDatesArchivageCourriers DatesArchivageParDefaut() {
    TDateTime maintenant = Maintenant();
    return TableauDe<TypeGenreArchivageCourriers>(TypeDateArchivageCourriers{maintenant, maintenant});
}

TypeTableTrisArchivageCourriers TrisArchivageParDefaut() {
    auto tris = TableauDe<TypeGenreArchivageCourriers>(
        TypeTrisArchivageCourriers{u"ColArcCourrierDestinataire", u"ColArcCourrierDate"});
    tris[gacLettreEtudiant] = {u"ColArcCourrierClasse", u"ColArcCourrierDestinataire"};
    tris[gacLettreParent] = {u"ColArcCourrierDestinataire", u"ColArcCourrierCible"};
    for (TypeGenreArchivageCourriers genre : {gacSMSEnseignant, gacSMSEtudiant, gacSMSParent})
        tris[genre] = {u"ColArcSMSDate", u"ColArcSMSClasse"};
    return tris;
}

std::vector<TypeGenreArchivageCourriers> GenresArchivage(const TFluxPreferences& AFlux) {
    std::vector genres = {gacLettreEnseignant, gacLettreEtudiant, gacLettreParent};
    // A stream older than 10.0.0 has six kinds, a later one nine. These three go in ahead of the
    // text messages; added at the end, they would break the order.
    if (AFlux.Depuis({10, 0, 0}))
        genres.insert(genres.end(), {gacLettrePersonnel, gacLettreRespEntreprise, gacLettreMaitreDeStage});
    genres.insert(genres.end(), {gacSMSEnseignant, gacSMSEtudiant, gacSMSParent});
    return genres;
}
