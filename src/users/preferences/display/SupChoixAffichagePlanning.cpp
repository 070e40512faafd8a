/*
 * Fills a table with one row for each pair of resource kind and displayed item, either from
 * built-in defaults or from a stream of preferences. Both ways go through Stocker, which
 * overwrites the row of a pair or creates it. Rows that neither source mentions stay as they are,
 * so defaults can be laid down first and a stream read over them.
 */
#include "users/preferences/display/SupChoixAffichagePlanning.h"

#include "objects/tables/resources/TableSy_Ressource.h"
#include "users/preferences/FluxPreferences.h"

namespace {

constexpr TypeGenreAAfficher MatiereDAbord[] = {AffMatiere, AffProf, AffClasse, AffSalle,
                                                AffSite,    AffPond, AffMemo,   AffTypo};
constexpr TypeGenreAAfficher ClasseDAbord[] = {AffClasse, AffMatiere, AffProf, AffSalle,      AffSite,
                                               AffPond,   AffMemo,    AffTypo, AffAutrePublic};

// Masques holds items that get a row and a rank but start hidden. An item missing from Ordre gets
// no row at all: ClasseEx has AffAutrePublic hidden at rank 9, while GroupeEx stops at rank 8.
struct Defaut {
    TypeGenreRessourceEx Genre;
    std::span<const TypeGenreAAfficher> Ordre;
    Ensemble<TypeGenreAAfficher> Masques;
};
constexpr Defaut Defauts[] = {
    {ProfesseurEx, MatiereDAbord, {AffProf}},
    {GroupeEx, std::span(ClasseDAbord).first(8), {}},  // without the other public
    {ClasseEx, ClasseDAbord, {AffAutrePublic}},
    {SalleEx, MatiereDAbord, {AffSalle}},
    {EleveEx, ClasseDAbord, {AffAutrePublic}},
};

}  // namespace

void TXiInfoAfficheePlanning::InitialiserParDefaut() {
    for (const Defaut& defaut : Defauts) {
        // Ranks start again for each kind of resource and are raised before use, so they run from
        // 1. For ProfesseurEx, AffProf is stored hidden at rank 2.
        Cardinal rang = 0;
        for (TypeGenreAAfficher affiche : defaut.Ordre)
            Stocker({defaut.Genre, affiche, !defaut.Masques.Contient(affiche), ++rang});
    }
}

bool TXiInfoAfficheePlanning::Lire(IFormatter& AFormatter, const TypeVersion& AVersion) {
    auto flux = TFluxPreferences::Lecture(AFormatter, AVersion);
    Cardinal nombre = flux.Valeur<Cardinal>();
    flux.Sauter<Cardinal>();  // the size of a row, for a reader that can't store one
    for (Cardinal i = 0; i < nombre; ++i) {
        TypeInfoAfficheePlanning info;
        // Streams older than 8.0.4 hold the kind in another enumeration, which has to be read as
        // such and then converted.
        info.GenreRessource = flux.Depuis({8, 0, 4})
                                  ? flux.Valeur<TypeGenreRessourceEx>()
                                  : GenreRessourceEnGenreRessourceEx(flux.Valeur<TypeGenreRessource>());
        flux(info.GenreAffiche, info.Visible, info.RangAffiche);
        Stocker(info);
    }
    return nombre;
}

void TXiInfoAfficheePlanning::Stocker(const TypeInfoAfficheePlanning& AInfo) {
    // ParGenre is unique on the pair, so a second row for it can't be created; the existing one is
    // modified.
    if (Cardinal numero = ParGenre.Chercher(AInfo))
        ModifierArticle(numero, AInfo);
    else
        CreerArticle(AInfo);
}
