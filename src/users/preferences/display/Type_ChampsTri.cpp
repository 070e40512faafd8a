/*
 * Keeps the sort fields in line with the labels on display. ChoixDe gives the candidates of a
 * category, EstValide checks a set of fields against them, and ParDefaut builds a set when the
 * check fails. The labels must be up to date before they are passed in, since both functions rely
 * on them. The getters then reduce a stored set to a single field, falling back on the name.
 */
#include "users/preferences/display/Type_ChampsTri.h"

#include <bit>

#include "objects/parameters/ParametresSy_Site.h"
#include "objects/tables/GlobalesTablesXi.h"

namespace {

struct Candidat {
    TypeParamChampTri Champ;
    TypeParametreAffichage Libelle;
    // When false, the field may be chosen even if its label isn't shown, as with the colour of
    // CR_Matieres.
    bool LibelleExige = true;
};
// The default is the first one whose label is shown, or the last one.
using Choix = std::span<const Candidat>;

constexpr Candidat Matieres[] = {
    {CT_Nom, PAI_Nom}, {CT_Code, PAI_Code}, {CT_Couleur, PAI_Couleur, false}, {CT_LibelleLong, PAI_LibelleLong}};
constexpr Candidat Diplomes[] = {{CT_Nom, PAI_NomDiplome},
                                 {CT_Code, PAI_CodeDiplome},
                                 {CT_Couleur, PAI_CouleurDiplome},
                                 {CT_LibelleLong, PAI_LibelleLongDiplome}};
constexpr Candidat TDOpt[] = {{CT_NomTDOpt, PAI_NomTDOpt},
                              {CT_CodeTDOpt, PAI_CodeTDOpt},
                              {CT_CouleurTDOpt, PAI_CouleurTDOpt},
                              {CT_LibelleLongTDOpt, PAI_LibelleLongTDOpt}};
constexpr Candidat Etudiants[] = {{CT_Nom, PAI_Nom, false}};
constexpr Candidat Salles[] = {
    {CT_Nom, PAI_Nom}, {CT_Code, PAI_Code}, {CT_LibelleLong, PAI_LibelleLong}, {CT_Site, PAI_Site}};
constexpr Candidat NomOuCode[] = {{CT_Nom, PAI_Nom}, {CT_Code, PAI_Code}};

// A category is sorted by as many fields as it has choices.
std::vector<Choix> ChoixDe(TypeCategorieRessource ACategorie) {
    switch (ACategorie) {
        case CR_Matieres:
            return {Matieres};
        case CR_Diplomes:
            return {Diplomes, TDOpt};
        case CR_Etudiants:
            return {Etudiants};
        case CR_Salles:
            return {Salles};
        default:
            return {NomOuCode};
    }
}

bool EstUtilise(TypeCategorieRessource ACategorie, TypeGenreAffichage AGenre) {
    // Grids have no sort field, and a cell without a label has nothing to sort by.
    return AGenre != GA_Grille && TypeLibellesAffichage::EstUtilise(ACategorie, AGenre);
}

bool SitesGeres() {
    const TBaseXiSy* base = GetBaseXiSy();
    // Without a base, sites count as not managed.
    return base && base->Parametres<TParametresSite>().GestionSitesActive();
}

bool EstValide(TypeCategorieRessource ACategorie, TypeParametresAffichage ALibelles, TypeParamsChampTri AChamps) {
    std::vector<Choix> tous = ChoixDe(ACategorie);
    TypeParamsChampTri permis;
    for (Choix choix : tous) {
        for (const Candidat& candidat : choix) {
            if (!candidat.LibelleExige || ALibelles.Contient(candidat.Libelle))
                permis += candidat.Champ;
        }
    }
    if (!SitesGeres())
        permis -= CT_Site;
    // Nothing may lie outside the permitted fields, and there must be as many fields as choices: 2
    // for CR_Diplomes, 1 elsewhere. An empty set is therefore never valid.
    return (AChamps - permis).EstVide() && std::size_t(std::popcount(AChamps.EnBits())) == tous.size();
}

TypeParamsChampTri ParDefaut(TypeCategorieRessource ACategorie, TypeParametresAffichage ALibelles) {
    TypeParamsChampTri champs;
    for (Choix choix : ChoixDe(ACategorie)) {
        auto affiche = [&](const Candidat& ACandidat) { return ALibelles.Contient(ACandidat.Libelle); };
        // The search stops before the last candidate, so finding nothing yields that one rather
        // than an end that can't be read. For CR_Matieres with only PAI_Code and PAI_LibelleLong
        // shown, the name fails and CT_Code is taken. This needs at least one candidate in each
        // choice.
        champs += std::find_if(choix.begin(), choix.end() - 1, affiche)->Champ;
    }
    return champs;
}

TypeParamChampTri Dernier(TypeParamsChampTri AChamps, TypeParamChampTri ADefaut) {
    // Takes the highest value of the set. CT_Code and CT_Nom are bits 1 and 3, which make 10; its
    // width is 4, hence 3, CT_Nom. An empty set has width 0 and would give -1, so it is handled
    // first.
    return AChamps.EstVide() ? ADefaut : TypeParamChampTri(std::bit_width(AChamps.EnBits()) - 1);
}

}  // namespace

void TypeChampsTri::InitialiserParametresPourChampsTri(const TypeLibellesAffichage& ALibelles) {
    PourChaqueCellule([&](auto ACategorie, auto AGenre) {
        // An empty set is never valid, so the update below gives each of these cells its default.
        if (EstUtilise(ACategorie, AGenre))
            Stocker(ACategorie, AGenre, {});
    });
    MettreAJourParamsChampsTri(ALibelles);
    // Storing the defaults raised the flag, but they aren't changes by the user.
    FSontModifies = false;
}

void TypeChampsTri::MettreAJourParamsChampsTri(const TypeLibellesAffichage& ALibelles) {
    // From here the flag tells only whether this update replaced something. Earlier changes are
    // forgotten, so a caller who needs them must look before calling.
    FSontModifies = false;
    PourChaqueCellule([&](auto ACategorie, auto AGenre) {
        TypeParametresAffichage libelles = ALibelles.GetValeur(ACategorie, AGenre);
        if (EstUtilise(ACategorie, AGenre) && !EstValide(ACategorie, libelles, GetValeur(ACategorie, AGenre)))
            SetValeur(ACategorie, AGenre, ALibelles, ParDefaut(ACategorie, libelles));
    });
}

bool TypeChampsTri::SetValeur(TypeCategorieRessource ACategorie, TypeGenreAffichage AGenre,
                              const TypeLibellesAffichage& ALibelles, TypeParamsChampTri AValeurs) {
    // A cell that isn't used accepts any set, as no rule applies to it.
    bool valide =
        !EstUtilise(ACategorie, AGenre) || EstValide(ACategorie, ALibelles.GetValeur(ACategorie, AGenre), AValeurs);
    return Proposer(ACategorie, AGenre, AValeurs, valide);
}

TypeParamChampTri TypeChampsTri::GetChampTriClasse(TypeGenreAffichage AGenre) const {
    // The set of a diploma also holds the field of its parts, whose values are higher and would
    // win. Of CT_Nom and CT_NomTDOpt, the intersection leaves CT_Nom here, and CT_NomTDOpt in
    // GetChampTriTDOpt.
    return Dernier(GetValeur(CR_Diplomes, AGenre) * TypeParamsChampTri{CT_Couleur, CT_Code, CT_LibelleLong, CT_Nom},
                   CT_Nom);
}

TypeParamChampTri TypeChampsTri::GetChampTriTDOpt(TypeGenreAffichage AGenre) const {
    constexpr TypeParamsChampTri DuTDOpt = {CT_CouleurTDOpt, CT_CodeTDOpt, CT_NomTDOpt, CT_LibelleLongTDOpt};
    return Dernier(GetValeur(CR_Diplomes, AGenre) * DuTDOpt, CT_NomTDOpt);
}

void TypeChampsTri::LireChampsTri(TFlux& AFlux, const TypeLibellesAffichage& ALibelles) {
    LireDocument(AFlux);
    // Also supplies the defaults after a failed reading, which leaves all cells empty.
    MettreAJourParamsChampsTri(ALibelles);
}

TypeParamChampTri TypeChampsTri::ChampTri(TypeCategorieRessource ACategorie, TypeGenreAffichage AGenre) const {
    return Dernier(GetValeur(ACategorie, AGenre), CT_Nom);
}
