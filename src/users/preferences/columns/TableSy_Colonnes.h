#pragma once
// The columns of all lists, as a user has hidden, ordered and sized them: a row for each list and name.
#include "objects/engine/TableXi.h"
#include "users/preferences/columns/Type_Colon.h"

struct TColonneHelper;

class TXiInfosColonne : public TXiC<TypeInfosColonne> {
public:
    Index ParNom{*this, {"Liste", "NomColonne"}, Unique};
    Index ParRang{*this, ComparerRangs};  // by list, then by rank taken as unsigned
    Index ParFamille{*this, {"Liste", "NumeroFamille"}};

    void AjouterHelper(const TColonneHelper& AHelper);

    // 0 when there is no such row.
    Cardinal Chercher(TypeEnumereListe AListe, VueChaine ANomColonne) const;
    bool EstBidon(const TypeInfosColonne& AColonne) const;

    // These do nothing where there is no row. A column that has the rank already takes this one's in exchange.
    void ModifierAttributs(TypeEnumereListe AListe, VueChaine ANomColonne, bool AAjouter,
                           TypeAttributsColonne AAttributs);
    void ModifierRang(TypeEnumereListe AListe, VueChaine ANomColonne, Integer ARang);
    void ModifierAttributsEtRang(TypeEnumereListe AListe, VueChaine ANomColonne, bool AAjouter,
                                 TypeAttributsColonne AAttributs, Integer ARang);

    // Places the columns that have no rank yet behind the others, or from 1 on where no column has that rank.
    void Renumeroter(TypeEnumereListe AListe);

private:
    static int ComparerRangs(const TypeInfosColonne& AGauche, const TypeInfosColonne& ADroite, Cardinal ANombre);
    Cardinal DernierRang(TypeEnumereListe AListe) const;
    void StockerRang(Cardinal ANumero, Integer ARang);

    std::vector<const TColonneHelper*> FHelpers;
};
