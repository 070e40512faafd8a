/*
 * Makes a preference out of a table's article: a number in memory, an ident in the stream, and the
 * table's default whenever the article doesn't exist.
 */
#include "users/preferences/ParametresUtilisateurCreationCours.h"

#include "objects/tables/courses/TableSy_Ponderation.h"
#include "objects/tables/courses/TableSy_TypologieCours.h"

PreferenceArticle& PreferenceArticle::operator=(Cardinal ANumero) {
    FNumero = Existant(ANumero);
    return *this;
}

void PreferenceArticle::Serialiser(TFluxPreferences& AFlux) {
    // If the ident read gives number 0, the previous choice stays. On writing, the same lookup
    // follows the ident just sent.
    if (Cardinal numero = FTable.NumeroDIdent(AFlux.Valeur(FTable.IdentDeNumero(FNumero))))
        FNumero.Champ() = numero;
}

// The defaults are held by reference, so ABase must outlive these preferences.
TParametresUtilisateurCreationCours::TParametresUtilisateurCreationCours(TPreferences* AProprietaire,
                                                                         const TBaseXi& ABase)
    : TPreferences(AProprietaire),
      NumeroTypologie(*this, ABase.Xi<TXiTypologieCours>(), ABase.Xi<TXiTypologieCours>().NumeroTypologieAucune),
      NumeroPonderation(*this, ABase.Xi<TXiPonderation>(), ABase.Xi<TXiPonderation>().NumeroPonderationUnite) {}
