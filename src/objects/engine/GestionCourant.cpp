/*
 * Every access ends in Charger, which copies the article into the window, or empties it, and sets
 * the current number and the result. Access by rank first notes the index, because Charger
 * compares keys along it to tell an exact find from the next key. As a hook of the table, the
 * object reloads the window when its article is modified and empties it when that article is
 * deleted. The table points back to it from construction to destruction.
 */
#include "objects/engine/GestionCourant.h"

#include "objects/engine/Xi.h"
#include "serialisation/options/OptionsLibrairies.h"

namespace {

thread_local Integer DernierResultat = 0;

}  // namespace

Integer ResultatDerniereOperationXi() {
    return DernierResultat;
}

TGestionCourant_::TGestionCourant_(TXi_& AXi, void* AFenetre) : THookXi(AXi), FPointeurFenetre(AFenetre) {
    FXi.FGestionCourant = this;
}

TGestionCourant_::~TGestionCourant_() {
    FXi.FGestionCourant = nullptr;
}

bool TGestionCourant_::Acceder(Cardinal ANumero) {
    // Without an index there are no keys to compare, so an article that exists gives 1, never 2.
    FIndexCourant = nullptr;
    return Charger(ANumero);
}

bool TGestionCourant_::AccederParRang(const TIndexXi& AIndex, Cardinal ARang) {
    FIndexCourant = &AIndex;
    return Charger(AIndex.NumeroDeRang(ARang));
}

bool TGestionCourant_::Avancer(const TIndexXi& AIndex) {
    // An article that isn't in the index has rank 0, so adding 1 leads to the first.
    return AccederParRang(AIndex, AIndex.RangDeNumero(FNumeroArticleCourant) + 1);
}

bool TGestionCourant_::Reculer(const TIndexXi& AIndex) {
    Cardinal rang = AIndex.RangDeNumero(FNumeroArticleCourant);
    // From rank 1 this asks for rank 0, which is no article, and doesn't wrap to the last.
    return rang ? AccederParRang(AIndex, rang - 1) : AccederAuDernier(AIndex);
}

Cardinal TGestionCourant_::Chercher(const TIndexComparaison_& AIndex) {
    // The window is the key here, so the search must come before the access that overwrites it.
    Cardinal rang = AIndex.Rechercher(FPointeurFenetre).Rang;
    AccederParRang(AIndex, rang);
    return rang;
}

Cardinal TGestionCourant_::CreerEtAcceder() {
    Cardinal numero = FXi.CreerArticle(FPointeurFenetre);
    // After a refusal the former article stays current.
    if (numero)
        FNumeroArticleCourant = numero;
    return numero;
}

bool TGestionCourant_::AnnulerModifications() {
    return Acceder(FNumeroArticleCourant);
}

bool TGestionCourant_::NonModifie() const {
    if (!OptionsLibrairies.xi.verifximodifie || !FNumeroArticleCourant)
        return true;
    const void* article = FXi.GetArticle(FNumeroArticleCourant);
    // An article that has gone counts as a difference.
    return article && ContenusEgaux(*FXi.Record().Type, FPointeurFenetre, article);
}

bool TGestionCourant_::Restaurer() {
    if (FPileSauvegarde.empty())
        return false;
    // The article may have been deleted since, or the number may be 0 if none was current; Acceder
    // then decides the answer.
    Cardinal numero = FPileSauvegarde.back();
    FPileSauvegarde.pop_back();
    return Acceder(numero);
}

void TGestionCourant_::ApresModification(Cardinal ANumero) {
    if (ANumero == FNumeroArticleCourant)
        FXi.Lire(ANumero, FPointeurFenetre);
}

void TGestionCourant_::ApresSuppression(Cardinal ANumero) {
    if (ANumero == FNumeroArticleCourant)
        ViderFenetre();
}

void TGestionCourant_::AvantVider() {
    ViderFenetre();
}

void TGestionCourant_::ApresOperation() {
    FIndexCourant = nullptr;
    DernierResultat = FXi.FStatut;
}

// After a rollback, which leaves the result of the last operation as it was.
void TGestionCourant_::Recharger() {
    // Acceder goes through Charger, which overwrites the result.
    Integer resultat = DernierResultat;
    Acceder(FNumeroArticleCourant);
    DernierResultat = resultat;
}

bool TGestionCourant_::Charger(Cardinal ANumero) {
    const void* article = FXi.GetArticle(ANumero);
    if (article) {
        // Compared before the copy, while the window still holds what was looked for: a search for
        // "Martin" that lands on "Morel" gives 2.
        bool autreCle = FIndexCourant && FIndexCourant->ClesDifferentes(FPointeurFenetre, article);
        FXi.FStatut = autreCle ? 2 : 1;
        FXi.Record().Copier(FPointeurFenetre, article);
        FNumeroArticleCourant = ANumero;
    } else {
        FXi.FStatut = 0;
        ViderFenetre();
    }
    DernierResultat = FXi.FStatut;
    return article;
}

void TGestionCourant_::ViderFenetre() {
    FNumeroArticleCourant = 0;
    ViderRecord(FXi.Record(), FPointeurFenetre);
}

TGestionCourant_* GestionCourantDe(const TXi_* AXi) {
    return AXi ? AXi->GestionCourant() : nullptr;
}
