#include "users/preferences/columns/TableSy_Colonnes.h"

#include "users/preferences/columns/ColonneHelper.h"
#include "users/preferences/columns/VocabulaireColonnes.h"

void TXiInfosColonne::AjouterHelper(const TColonneHelper& AHelper) {
    if (std::ranges::find(FHelpers, &AHelper) == FHelpers.end())
        FHelpers.push_back(&AHelper);
}

Cardinal TXiInfosColonne::Chercher(TypeEnumereListe AListe, VueChaine ANomColonne) const {
    return ParNom.Chercher({.Liste = AListe, .NomColonne = Chaine(ANomColonne)});
}

bool TXiInfosColonne::EstBidon(const TypeInfosColonne& AColonne) const {
    auto estSonBidon = [&](const TColonneHelper* AHelper) { return AHelper->InfosColonneEstColonneBidon(AColonne); };
    return NomColonneEstBidon(AColonne.NomColonne) || std::ranges::any_of(FHelpers, estSonBidon);
}

void TXiInfosColonne::ModifierAttributs(TypeEnumereListe AListe, VueChaine ANomColonne, bool AAjouter,
                                        TypeAttributsColonne AAttributs) {
    Cardinal numero = Chercher(AListe, ANomColonne);
    TypeInfosColonne colonne;
    if (!Lire(numero, colonne))
        return;
    colonne.Attributs = AAjouter ? colonne.Attributs + AAttributs : colonne.Attributs - AAttributs;
    ModifierArticle(numero, colonne);
}

void TXiInfosColonne::ModifierRang(TypeEnumereListe AListe, VueChaine ANomColonne, Integer ARang) {
    Cardinal numero = Chercher(AListe, ANomColonne);
    if (!numero)
        return;
    if (Cardinal autre = ParRang.Chercher({.Liste = AListe, .Rang = ARang}))
        StockerRang(autre, GetArticle(numero)->Rang);
    StockerRang(numero, ARang);
}

void TXiInfosColonne::ModifierAttributsEtRang(TypeEnumereListe AListe, VueChaine ANomColonne, bool AAjouter,
                                              TypeAttributsColonne AAttributs, Integer ARang) {
    ModifierAttributs(AListe, ANomColonne, AAjouter, AAttributs);
    ModifierRang(AListe, ANomColonne, ARang);
}

void TXiInfosColonne::Renumeroter(TypeEnumereListe AListe) {
    Cardinal rang = DernierRang(AListe);
    for (Cardinal numero : ParRang.ListeNumeros({.Liste = AListe, .Rang = 0})) {
        if (!EstBidon(*GetArticle(numero)))
            StockerRang(numero, Integer(++rang));
    }
}

int TXiInfosColonne::ComparerRangs(const TypeInfosColonne& AGauche, const TypeInfosColonne& ADroite, Cardinal ANombre) {
    auto ordre = AGauche.Liste <=> ADroite.Liste;
    if (ordre == 0 && ANombre != 1)
        ordre = Cardinal(AGauche.Rang) <=> Cardinal(ADroite.Rang);
    return (ordre > 0) - (ordre < 0);
}

Cardinal TXiInfosColonne::DernierRang(TypeEnumereListe AListe) const {
    const TypeInfosColonne premiere = {.Liste = AListe, .Rang = 1};
    if (!ParRang.Chercher(premiere))
        return 0;
    Cardinal rang = 0;
    for (auto parcours = ParRang.ParcoursCle(premiere); parcours.Suivant() && parcours.Article()->Liste == AListe;)
        rang = Cardinal(parcours.Article()->Rang);
    return rang;
}

void TXiInfosColonne::StockerRang(Cardinal ANumero, Integer ARang) {
    TypeInfosColonne colonne = *GetArticle(ANumero);
    colonne.Rang = ARang;
    ModifierArticle(ANumero, colonne);
}
