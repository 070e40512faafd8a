/*
 * Holds the table that says which calendars a user sees, and derives from it the calendars to
 * display and their ranks. CreerVisibilitesCalendriers has to come before reading a stream;
 * searches made without a table just find nothing. Visibility matters only while the current
 * preferences filter the data. Ranks are worked out anew at each call, so they shift when the
 * filter, the table or the calendars change.
 */
#include "users/preferences/display/SupVisibiliteCalendrier.h"

#include "objects/tables/GlobalesTablesXi.h"
#include "objects/tables/establishment/TableSy_Calendrier.h"
#include "users/preferences/SupParametresUtilisateur.h"

namespace {

// What the stream declares; its rows take 5 bytes all the same.
constexpr Cardinal TailleDeclaree = 8;

std::unique_ptr<TXiVisibiliteCalendrier> Visibilites;

const TXiCalendrier& Calendriers() {
    return BaseXiSy().Xi<TXiCalendrier>();
}

TableauCardinal CalendriersAffichables() {
    // Filtering keeps the order of the numbers. With calendars 3, 5 and 8 where 5 is hidden, rank
    // 1 is calendar 8.
    TableauCardinal numeros = Calendriers().TousLesNumeros();
    std::erase_if(numeros, std::not_fn(CalendrierEstAffichable));
    return numeros;
}

}  // namespace

void CreerVisibilitesCalendriers() {
    Visibilites = std::make_unique<TXiVisibiliteCalendrier>();
}

void LibererVisibilitesCalendriers() {
    Visibilites.reset();
}

const TXiVisibiliteCalendrier* XiVisibiliteCalendrier() {
    return Visibilites.get();
}

bool LireVisibilitesCalendriers(IFormatter& AFormatter) {
    if (!Visibilites)
        ErreurAccesNul();
    auto flux = TFluxPreferences::Lecture(AFormatter, VersionPreferences());
    Cardinal nombre = flux.Valeur<Cardinal>();
    if (flux.Valeur<Cardinal>() != TailleDeclaree)
        return false;
    const TXiCalendrier& calendriers = Calendriers();
    for (Cardinal i = 0; i < nombre; ++i) {
        TypeVisibiliteCalendrier visibilite;
        // The row is read before its calendar is looked up, so that skipping one that no longer
        // exists leaves the stream at the next row.
        flux(visibilite.IdentCalendrier, visibilite.EstVisible);
        if (calendriers.NumeroDIdent(visibilite.IdentCalendrier))
            Visibilites->CreerArticle(visibilite);
    }
    return true;
}

bool ChercherVisibiliteCalendrier(Cardinal AIdentCalendrier, TypeVisibiliteCalendrier& AVisibilite) {
    // Clears what the caller passed in, so a failed search leaves the identifier with EstVisible
    // false.
    AVisibilite = {.IdentCalendrier = AIdentCalendrier};
    return Visibilites && Visibilites->ParIdent.ChercherEtLire(AVisibilite);
}

bool CalendrierEstVisible(Cardinal ANumeroCalendrier) {
    TypeVisibiliteCalendrier visibilite;
    return ChercherVisibiliteCalendrier(Calendriers().IdentDeNumero(ANumeroCalendrier), visibilite) &&
           visibilite.EstVisible;
}

bool CalendrierEstAffichable(Cardinal ANumeroCalendrier) {
    const TParametresUtilisateur* preferences = ParametresUtilisateurCourants();
    return !preferences || !preferences->FiltrageDonneesActif || CalendrierEstVisible(ANumeroCalendrier);
}

Cardinal CalendrierDeRang(Integer ARang) {
    TableauCardinal numeros = CalendriersAffichables();
    // A negative rank becomes a huge unsigned number, so this one comparison refuses both ends.
    return std::size_t(ARang) < numeros.size() ? numeros[std::size_t(ARang)] : 0;
}

Integer RangDuCalendrier(Cardinal ANumeroCalendrier) {
    TableauCardinal numeros = CalendriersAffichables();
    auto place = std::ranges::find(numeros, ANumeroCalendrier);
    // 0 is also the rank of the first calendar, so a caller can't tell the two cases apart by the
    // result.
    return place == numeros.end() ? 0 : Integer(place - numeros.begin());
}
