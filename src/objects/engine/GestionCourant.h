#pragma once
// The current article of a table: a window that holds a copy of it, its number, and the index along which the code last
// moved. The window follows the changes made through the table. TGestionCourant, in TableXi.h, gives it its type.
#include "objects/engine/HookXi.h"
#include "objects/engine/IndexXi.h"

// How the last access or change through a table with a current article ended, on this thread: 1 found or created, 2 for
// the next key in place of the one looked for, 0 for no article or for a change that is done, a refusal of TXi_ below.
Integer ResultatDerniereOperationXi();

class TGestionCourant_ : THookXi {
public:
    Cardinal Numero() const { return FNumeroArticleCourant; }  // 0 when there is none

    // All make an article current and answer whether it exists; the window is all zeros when it doesn't.
    bool Acceder(Cardinal ANumero);
    bool AccederParRang(const TIndexXi& AIndex, Cardinal ARang);
    bool AccederAuPremier(const TIndexXi& AIndex) { return AccederParRang(AIndex, 1); }
    bool AccederAuDernier(const TIndexXi& AIndex) { return AccederParRang(AIndex, AIndex.NbElements()); }
    // From an article that isn't in the index, to its first, or to its last.
    bool Avancer(const TIndexXi& AIndex);
    bool Reculer(const TIndexXi& AIndex);
    // To the first article that isn't before the window in the index; answers its rank there.
    Cardinal Chercher(const TIndexComparaison_& AIndex);

    // Creates an article from the window and makes it current; 0 when refused.
    Cardinal CreerEtAcceder();
    bool AnnulerModifications();
    // Whether the window still equals the stored article. Looks only when the options ask for it.
    bool NonModifie() const;

    // Remember the current article, and come back to the last one remembered: false when there is none.
    void Sauver() { FPileSauvegarde.push_back(FNumeroArticleCourant); }
    bool Restaurer();

protected:
    TGestionCourant_(TXi_& AXi, void* AFenetre);
    ~TGestionCourant_();

private:
    friend TXi_;

    void ApresModification(Cardinal ANumero) override;
    void ApresSuppression(Cardinal ANumero) override;
    void AvantVider() override;
    void ApresOperation();
    void Recharger();

    bool Charger(Cardinal ANumero);
    void ViderFenetre();

    void* const FPointeurFenetre;
    Cardinal FNumeroArticleCourant = 0;
    const TIndexXi* FIndexCourant = nullptr;
    TableauCardinal FPileSauvegarde;
};

// Comes back to the article that is current now, however the block is left.
class [[nodiscard]] TGardeCourant {
public:
    explicit TGardeCourant(TGestionCourant_& ACourant) : FCourant(ACourant), FNumero(ACourant.Numero()) {}
    // Goes to another one meanwhile.
    TGardeCourant(TGestionCourant_& ACourant, Cardinal ANumero) : TGardeCourant(ACourant) { ACourant.Acceder(ANumero); }
    TGardeCourant(const TGardeCourant&) = delete;
    ~TGardeCourant() { FCourant.Acceder(FNumero); }

private:
    TGestionCourant_& FCourant;
    const Cardinal FNumero;
};

// Null for no table, and for one without a current article.
TGestionCourant_* GestionCourantDe(const TXi_* AXi);
