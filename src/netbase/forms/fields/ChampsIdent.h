#pragma once
// The kinds of fields that name an article of another table. The article holds its number, which is local to this copy
// of the base; the stored record holds its ident.
#include "netbase/forms/fields/ChampNet.h"

// What becomes of 0, and of an article that doesn't exist: an error of the article being converted, or a fallback.
struct RegleIdent {
    using Repli = Cardinal (*)(const TBaseXi& ABase);  // answers a number

    bool EstObligatoire = false;  // 0 too names an article that doesn't exist
    bool AvecRepli = false;
    Repli NumeroDeRepli = nullptr;  // null for 0

    // Sinon(0): no article at all. Any other number belongs to one load, and is asked for by a function.
    constexpr RegleIdent Sinon(Repli ARepli) const { return {EstObligatoire, true, ARepli}; }
};
constexpr RegleIdent Obligatoire{true};
constexpr RegleIdent Facultatif{false};

struct ReglesIdent {
    RegleIdent Lecture;
    RegleIdent Ecriture;
    CleTable AutresGenres = nullptr;  // of a reference by kind: without it, an unknown kind converts nothing
};

// Both answer 0 for a failure, which they add to AErreur. ASource is the table of the article being converted.
Cardinal IdentEnNumero(const TXiClientServeur_& ATable, Cardinal AIdent, const RegleIdent& ARegle,
                       const TXiClientServeur_* ASource, Ref<IResultat>& AErreur);
Cardinal NumeroEnIdent(const TXiClientServeur_& ATable, Cardinal ANumero, const RegleIdent& ARegle,
                       const TXiClientServeur_* ASource, Ref<IResultat>& AErreur);
// What the first of them reports, and the titles under which they do.
Ref<IResultat> ErreurIdentInconnu(VueChaine ATable, Cardinal AIdent);
void AjouterErreurLecture(const Ref<IResultat>& AResultat, const TXiClientServeur_* ASource, Ref<IResultat>& AErreur);
void AjouterErreurEcriture(const Ref<IResultat>& AResultat, const TXiClientServeur_* ASource, Ref<IResultat>& AErreur);
// Raises EAccessViolation when the base has none.
TXiClientServeur_& TableDe(const TBaseXi& ABase, CleTable AClasse);

TChampsNet ChampIdent(const CibleChamp& ACible, CleTable ATable, const ReglesIdent& ARegles);
// The low byte of the field AGenre is the rank of the table. Null stands for a kind without one.
TChampsNet ChampIdentSelonGenre(const CibleChamp& ACible, const CibleChamp& AGenre,
                                std::initializer_list<CleTable> ATables, const ReglesIdent& ARegles);
