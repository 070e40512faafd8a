#pragma once
// The words with which a planning replaces those of the product.
#include "objects/parameters/ParametresBaseSy.h"

class TParametresModificationTraduction : public TParametresBaseSy {
    CLASSE(TParametresModificationTraduction, TParametresBaseSy)
public:
    using TypeTraductions = std::map<Chaine, Chaine, std::less<>>;  // by key
    struct TypeTraduction {
        Chaine Clef;
        Chaine Texte;
    };

    Reglage<Boolean> AvecRemplacement{*this, 0, "AVECREMPLACEMENT", true, {.Cle = u"AVECREMPLA"}};

    const TypeTraductions& Traductions() const { return FTraductions; }
    // Empty when the key has none, as setting an empty text removes it.
    Chaine GetTraductions(VueChaine AClef) const;
    void SetTraductions(Chaine AClef, const Chaine& ATraduction);  // the key may be one of Traductions()
    // Up to eight at once. A key equal to AChaineNonUtilisee, letter case aside, ends the list.
    void SetTraductionsParHuit(const Chaine& AChaineNonUtilisee, const std::array<TypeTraduction, 8>& ATraductions);

    void Initialiser() override;
    void Affecter(Integer AIndex, const TDictionnaireParametres& AParametres) override;

private:
    void Stocker(const Chaine& AClef, const Chaine& ATraduction);

    TypeTraductions FTraductions;
};
