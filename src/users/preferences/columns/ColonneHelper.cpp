/*
 * Fills the table of column settings from a helper's data, then adjusts it. Creation makes one
 * article for each column in each list; the sets of rules then give or take attributes, and
 * sometimes set ranks, in the order in which they are written, so a later rule can undo an earlier
 * one. Headers are found through a column's index, where 0 stands both for the dummy and for an
 * unknown name.
 */
#include "users/preferences/columns/ColonneHelper.h"

#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/tables/GlobalesTablesXi.h"
#include "users/preferences/columns/VocabulaireColonnes.h"

namespace {

TEXTE_TRADUISIBLE(ColonneHelper, IdentCourt, u"Ident");
TEXTE_TRADUISIBLE(ColonneHelper, IdentLong, u"Ident article");
TEXTE_TRADUISIBLE(ColonneHelper, NumeroCourt, u"#");
TEXTE_TRADUISIBLE(ColonneHelper, NumeroLong, u"No article");

using Regle = TColonneHelper::Regle;

// For those who debug the product, two columns of the courses show what identifies them.
TColonneHelper::Colonne SelonOptions(const TColonneHelper::Colonne& AColonne) {
    // Only the headers are set in the replacement, and Nom and Taille stay empty. That is enough
    // for the two callers, which read nothing else.
    if (OptionsDebug.NumeroCoursDansColonne && AColonne.Nom == u"ColCoursDureeAnnuelle")
        return {.Court = &RS_IdentCourt, .Long = &RS_IdentLong};
    if (OptionsDebug.NumeroCoursDansColonne && AColonne.Nom == u"ColCoursDureePlaceeSurPeriode")
        return {.Court = &RS_NumeroCourt, .Long = &RS_NumeroLong};
    return AColonne;
}

bool EstRemplie(TColonneHelper::Condition ACondition, TypeAcces AAcces, TypePaysDistribution APays) {
    switch (ACondition) {
        case TColonneHelper::EnConsultation:
            return AAcces == TypeAcces::Consultation;
        case TColonneHelper::SansCFA:
            // The condition also holds when GetBaseXiSy() gives nothing; testing that first keeps
            // BaseXiSy() from being called in that case.
            return !GetBaseXiSy() || !BaseXiSy().Parametres<TParametresConfiguration>().ActivationCFA;
        case TColonneHelper::EnItalieOuEnAngleterre:
            return APays == ITALIE || APays == ANGLETERRE;
        default:
            return true;
    }
}

std::vector<VueChaine> NomsVises(const Regle& ARegle, const TColonneHelper& AHelper) {
    // Celles keeps the rule's own order, on which its ranks rely. ToutesSauf follows the table's
    // order and, with no names, takes every column, the dummy included.
    if (ARegle.Sur == TColonneHelper::Celles)
        return ARegle.Noms;
    std::vector<VueChaine> noms;
    for (const TColonneHelper::Colonne& colonne : AHelper.Colonnes) {
        if (std::ranges::find(ARegle.Noms, colonne.Nom) == ARegle.Noms.end())
            noms.push_back(colonne.Nom);
    }
    return noms;
}

void Appliquer(const Regle& ARegle, const TColonneHelper& AHelper, TXiInfosColonne& ATable) {
    std::vector<VueChaine> noms = NomsVises(ARegle, AHelper);
    for (TypeEnumereListe liste : ARegle.Listes) {
        for (std::size_t i = 0; i < noms.size(); ++i) {
            ATable.ModifierAttributs(liste, noms[i], ARegle.Ajouter, ARegle.Attributs);
            // Rank i goes with name i. There may be fewer ranks than names, and the columns left
            // over keep the rank they have.
            if (i < ARegle.Rangs.size())
                ATable.ModifierRang(liste, noms[i], ARegle.Rangs[i]);
        }
    }
}

}  // namespace

void TColonneHelper::CreerPointeursInfosColonneParDefaut(TypeAcces AAutorisations, TXiInfosColonne& ATable,
                                                         bool AAvecRangAZero) const {
    for (std::size_t rang = 0; rang < Colonnes.size(); ++rang) {
        const Colonne& colonne = Colonnes[rang];
        for (auto [liste, genre, attributs] : Listes) {
            // attributs is a copy made for this article, so the removal reaches neither the next
            // columns nor the helper itself.
            if (AAutorisations == TypeAcces::Consultation && !ColonneModifiableEnConsultation(colonne.Nom))
                attributs -= ColEditable;
            ATable.CreerArticle({.Genre = genre,
                                 .Liste = liste,
                                 .NomColonne = Chaine(colonne.Nom),
                                 .Attributs = attributs,
                                 .Rang = AAvecRangAZero ? 0 : Integer(rang),
                                 .Taille = colonne.Taille});
        }
    }
    // These rules modify articles, so they wait until all of them have been created.
    for (const Regle& regle : ApresCreation)
        Appliquer(regle, *this, ATable);
}

void TColonneHelper::InitialiserColonnesSupprimables(TXiInfosColonne& ATable) const {
    for (const Regle& regle : Supprimables)
        Appliquer(regle, *this, ATable);
}

void TColonneHelper::InitialiserColonnesNonVisiblesParDefaut(TXiInfosColonne& ATable) const {
    for (const Regle& regle : Visibles)
        Appliquer(regle, *this, ATable);
}

void TColonneHelper::InitialiserAutorisationsColonnes(TypeAcces AAutorisations, TXiInfosColonne& ATable,
                                                      TypePaysDistribution APays) const {
    // Si is tested only here; in the other sets of rules a condition has no effect.
    for (const Regle& regle : Autorisations) {
        if (EstRemplie(regle.Si, AAutorisations, APays))
            Appliquer(regle, *this, ATable);
    }
}

bool TColonneHelper::InitialiserLibellesColonnes(TypeInfosColonne& AInfosColonne) const {
    // The dummy must be caught before the search, which returns 0 for it as for an unknown name
    // and would make the answer false. Its headers are left as they are.
    if (InfosColonneEstColonneBidon(AInfosColonne)) {
        if (BidonSansAttributs)
            AInfosColonne.Attributs = {};
        return true;
    }
    Byte colonne = ChercherTypeColonne(AInfosColonne.NomColonne);
    if (!colonne)
        return false;
    AInfosColonne.LibelleCourt = LibelleCourteColonne(colonne);
    AInfosColonne.LibelleLong = LibelleLongColonne(colonne);
    return true;
}

Byte TColonneHelper::ChercherTypeColonne(VueChaine ANomColonne) const {
    auto colonne = std::ranges::find(Colonnes, ANomColonne, &Colonne::Nom);
    // The index has to fit in a Byte, so a table can't go beyond 256 columns, the dummy included.
    return colonne == Colonnes.end() ? 0 : Byte(colonne - Colonnes.begin());
}

Chaine TColonneHelper::LibelleCourteColonne(Byte AColonne) const {
    // Index 0 is refused before Court is read, because the dummy's pointer is null.
    return AColonne && AColonne < Colonnes.size() ? SelonOptions(Colonnes[AColonne]).Court->Texte() : Chaine();
}

Chaine TColonneHelper::LibelleLongColonne(Byte AColonne) const {
    return AColonne && AColonne < Colonnes.size() ? SelonOptions(Colonnes[AColonne]).Long->Texte() : Chaine();
}
