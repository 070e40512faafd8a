/*
 * Decides which items may make up the label of a resource, with one rule for each category.
 * SetValeur only accepts or refuses a set, whereas Completer repairs it, and serves both the
 * defaults and what a document contained. Sort fields depend on the result, so labels are loaded
 * before them.
 */
#include "users/preferences/display/Type_LibellesAffichage.h"

namespace {

using Items = TypeParametresAffichage;

constexpr Items DuTDOpt = {PAI_CouleurTDOpt, PAI_CodeTDOpt, PAI_NomTDOpt, PAI_LibelleLongTDOpt};
constexpr Items DuDiplome = {PAI_CouleurDiplome, PAI_CodeDiplome, PAI_NomDiplome, PAI_LibelleLongDiplome};
constexpr Items DeLaPersonne = {PAI_Civilite, PAI_Prenom, PAI_InitialeDuPrenom, PAI_PrenomComplet, PAI_EnMajuscule};

// A label has at least one of the required items, and may have optional ones.
struct Regle {
    // An optional item alone isn't enough: PAI_Prenom without PAI_Nom is refused for students.
    // Defaut must itself satisfy the rule, or Completer couldn't store it.
    Items Requis;
    Items Facultatifs;
    Items Defaut;
    bool EnListeSeulement = false;

    bool Accepte(Items AItems) const {
        return (AItems - Requis - Facultatifs).EstVide() && !(AItems * Requis).EstVide();
    }
};

// By category.
constexpr Tableau<TypeCategorieRessource, Regle> Regles = {{
    {.Requis = {PAI_Couleur, PAI_Code, PAI_LibelleLong, PAI_Nom}, .Defaut = {PAI_Nom}},
    {.Requis = {PAI_Code, PAI_Nom},
     .Facultatifs = DeLaPersonne,
     .Defaut = {PAI_Civilite, PAI_Nom, PAI_Prenom, PAI_PrenomComplet}},
    {.Requis = DuTDOpt + DuDiplome + Items{PAI_Partition, PAI_Diplome},
     .Facultatifs = {PAI_SansChevrons},
     .Defaut = {PAI_Diplome, PAI_NomTDOpt, PAI_NomDiplome}},
    {.Requis = {PAI_Nom},
     .Facultatifs = DeLaPersonne,
     .Defaut = {PAI_Nom, PAI_Prenom, PAI_PrenomComplet},
     .EnListeSeulement = true},
    {.Requis = {PAI_Couleur, PAI_Code, PAI_Nom}, .Facultatifs = {PAI_SansChevrons}, .Defaut = {PAI_Nom}},
    {.Requis = {PAI_Code, PAI_LibelleLong, PAI_Nom, PAI_Site}, .Defaut = {PAI_Code, PAI_Nom}},
    {.Requis = {PAI_Code, PAI_Nom}, .Defaut = {PAI_Nom}, .EnListeSeulement = true},
    {.Requis = {PAI_Code, PAI_Nom}, .Defaut = {PAI_Nom}, .EnListeSeulement = true},
}};

}  // namespace

void TypeLibellesAffichage::InitialiserParametresPourLibelleAffichage() {
    // The empty set has no required item, so each used cell receives its default. The flag this
    // raises is lowered just after.
    PourChaqueCellule([&](auto ACategorie, auto AGenre) { Completer(ACategorie, AGenre, {}); });
    FSontModifies = false;
}

bool TypeLibellesAffichage::SetValeur(TypeCategorieRessource ACategorie, TypeGenreAffichage AGenre, Items AValeurs) {
    return Proposer(ACategorie, AGenre, AValeurs,
                    !EstUtilise(ACategorie, AGenre) || Regles[ACategorie].Accepte(AValeurs));
}

void TypeLibellesAffichage::LireLibellesAffichage(TFlux& AFlux) {
    // Cells are loaded unchecked, then repaired one by one. A repair raises FSontModifies, which
    // is left up here.
    LireDocument(AFlux);
    PourChaqueCellule(
        [&](auto ACategorie, auto AGenre) { Completer(ACategorie, AGenre, GetValeur(ACategorie, AGenre)); });
}

bool TypeLibellesAffichage::EstUtilise(TypeCategorieRessource ACategorie, TypeGenreAffichage AGenre) {
    // Existe comes first because it guards the index into Regles.
    return Existe(ACategorie, AGenre) && (AGenre == GA_Liste || !Regles[ACategorie].EnListeSeulement);
}

void TypeLibellesAffichage::Completer(TypeCategorieRessource ACategorie, TypeGenreAffichage AGenre, Items AValeurs) {
    if (!EstUtilise(ACategorie, AGenre))
        return;
    const Regle& regle = Regles[ACategorie];
    if (!regle.Accepte(AValeurs))
        AValeurs = regle.Defaut;
    // The rule is content with a single required item, but a diploma's label needs one for its
    // parts and one for itself. PAI_Partition alone passes Accepte, then gains PAI_NomTDOpt and
    // PAI_NomDiplome.
    if (ACategorie == CR_Diplomes && (AValeurs * DuTDOpt).EstVide())
        AValeurs += PAI_NomTDOpt;
    if (ACategorie == CR_Diplomes && (AValeurs * DuDiplome).EstVide())
        AValeurs += PAI_NomDiplome;
    // Forced on in a course's sheet, whatever was stored, for the categories whose rule knows this
    // item: diplomas and groupings.
    if (AGenre == GA_FicheCours && regle.Facultatifs.Contient(PAI_SansChevrons))
        AValeurs += PAI_SansChevrons;
    SetValeur(ACategorie, AGenre, AValeurs);
}
