/*
 * Keeps the set of article numbers extracted from one table, and marks the preferences as modified
 * when that set changes. Single and list changes pass through ExtraireElementNumero, which drops
 * unknown numbers, then through the virtual ExtraireElement, where a derived class widens the
 * change to related articles or refuses it. Streams hold idents, which are turned back into
 * numbers on reading.
 */
#include "users/preferences/ExtractionElements.h"

#include "objects/engine/BaseXi.h"
#include "objects/tables/bookings/TableSy_DemandeReservation.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_RelationParenteCours.h"

void TExtractionElements::ExtraireElementNumero(Cardinal ANumero, bool AExtrait) {
    if (FTableXi.Existe(ANumero))
        ExtraireElement(ANumero, AExtrait);
}

void TExtractionElements::ExtraireListeElements(const TableauCardinal& ANumeros, bool AExtrait) {
    for (Cardinal numero : ANumeros)
        ExtraireElementNumero(numero, AExtrait);
}

// Emptying goes straight to the set, past the virtual ExtraireElement. Refilling does go through
// it, so a derived class's rule still decides what enters.
void TExtractionElements::ExtraireTousLesElements(bool AExtrait) {
    if (FElementsExtraits.Count())
        SetSontModifies(true);
    FElementsExtraits = {};
    if (AExtrait)
        ExtraireListeElements(FTableXi.TousLesNumeros(), true);
}

void TExtractionElements::Serialiser(TFluxPreferences& AFlux) {
    TableauCardinal idents;
    for (Cardinal numero : FElementsExtraits)
        idents.push_back(FTableXi.IdentDeNumero(numero));
    AFlux(idents);
    if (!AFlux.EnLecture())
        return;
    // What was read replaces the current set instead of adding to it.
    ExtraireTousLesElements(false);
    for (Cardinal ident : idents)
        ExtraireElementNumero(FTableXi.NumeroDIdent(ident), true);
}

void TExtractionElements::ExtraireElement(Cardinal ANumero, bool AExtrait) {
    // An article already in the wanted state changes nothing, so the modified mark is left alone.
    if (FTableXi.Existe(ANumero) && (AExtrait ? FElementsExtraits.Add(ANumero) : FElementsExtraits.Remove(ANumero)))
        SetSontModifies(true);
}

TExtractionCours::TExtractionCours(const TBaseXi& ABase) : TExtractionElements(ABase.Xi<TXiCours>()) {}

void TExtractionCours::ExtraireElement(Cardinal ANumero, bool AExtrait) {
    const auto& cours = static_cast<const TXiCours&>(FTableXi);
    if (!cours.EstCoursFils(ANumero) && !cours.EstCoursPere(ANumero))
        return TExtractionElements::ExtraireElement(ANumero, AExtrait);

    const auto& parentes = cours.Base().Xi<TXiRelationParenteCours>();
    // Any member of a family leads to its parent first. With parent 5 and children 6 and 7, asking
    // for 6 gives pere = 5, then handles 5, 6 and 7. The base method is named explicitly, since a
    // virtual call would come back here for each child without end.
    Cardinal pere = cours.EstCoursFils(ANumero) ? parentes.CoursPere(ANumero) : ANumero;
    TExtractionElements::ExtraireElement(pere, AExtrait);
    for (Cardinal fils : parentes.CoursFils(pere))
        TExtractionElements::ExtraireElement(fils, AExtrait);
}

TExtractionMesDemandes::TExtractionMesDemandes(const TBaseXi& ABase, Cardinal ANumeroCopieUtilisateurConnecte)
    : TExtractionElements(ABase.Xi<TXiDemandeReservation>()),
      FNumeroCopieUtilisateurConnecte(ANumeroCopieUtilisateurConnecte) {}

void TExtractionMesDemandes::ExtraireElement(Cardinal ANumero, bool AExtrait) {
    const auto& demande = static_cast<const TXiDemandeReservation&>(FTableXi).GetArticleOuVide(ANumero);
    // Another user's request is neither added nor removed here.
    if (demande.GenreDemandeur == ddrUtilisateur && demande.NumeroDemandeur == FNumeroCopieUtilisateurConnecte)
        TExtractionElements::ExtraireElement(ANumero, AExtrait);
}
