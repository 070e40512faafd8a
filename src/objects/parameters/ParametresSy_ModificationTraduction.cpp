#include "objects/parameters/ParametresSy_ModificationTraduction.h"

#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"

REALISER_CLASSE_ABSTRAITE(TParametresModificationTraduction)

namespace {

enum : Integer { NumeroTraduction = 1, NumeroTraductionsParHuit = 2 };

constexpr const Char* NomClef = u"AClef";
constexpr const Char* NomTraduction = u"ATraduction";
constexpr const Char* NomChaineNonUtilisee = u"AChaineNonUtilisee";
constexpr const Char* CleTraduction = u"TRADUCTION";

Chaine NomNumerote(const Char* ANom, std::size_t ARang) {
    return ANom + CardinalEnTexte(ARang + 1);
}

}  // namespace

Chaine TParametresModificationTraduction::GetTraductions(VueChaine AClef) const {
    auto traduction = FTraductions.find(AClef);
    return traduction == FTraductions.end() ? Chaine() : traduction->second;
}

void TParametresModificationTraduction::SetTraductions(Chaine AClef, const Chaine& ATraduction) {
    if (GetTraductions(AClef) != ATraduction) {
        Modifier(
            NumeroTraduction, [&] { Stocker(AClef, ATraduction); },
            [&](TDictionnaireParametres& AParametres) {
                AParametres.Ajouter(NomClef, AClef);
                AParametres.Ajouter(NomTraduction, ATraduction);
            });
    }
    Publier(CleTraduction, &FTraductions);
}

void TParametresModificationTraduction::SetTraductionsParHuit(const Chaine& AChaineNonUtilisee,
                                                              const std::array<TypeTraduction, 8>& ATraductions) {
    auto stocker = [&] {
        for (const TypeTraduction& traduction : ATraductions) {
            if (ComparerSansCasse(traduction.Clef, AChaineNonUtilisee) == 0)
                break;
            Stocker(traduction.Clef, traduction.Texte);
        }
    };
    Modifier(NumeroTraductionsParHuit, stocker, [&](TDictionnaireParametres& AParametres) {
        AParametres.Ajouter(NomChaineNonUtilisee, AChaineNonUtilisee);
        for (std::size_t i = 0; i < ATraductions.size(); ++i) {
            AParametres.Ajouter(NomNumerote(NomClef, i), ATraductions[i].Clef);
            AParametres.Ajouter(NomNumerote(NomTraduction, i), ATraductions[i].Texte);
        }
    });
    Publier(CleTraduction, &FTraductions);
}

void TParametresModificationTraduction::Stocker(const Chaine& AClef, const Chaine& ATraduction) {
    if (ATraduction.empty())
        FTraductions.erase(AClef);
    else
        FTraductions[AClef] = ATraduction;
}

void TParametresModificationTraduction::Initialiser() {
    TParametresBaseSy::Initialiser();
    FTraductions.clear();
}

void TParametresModificationTraduction::Affecter(Integer AIndex, const TDictionnaireParametres& AParametres) {
    if (AIndex == NumeroTraduction) {
        SetTraductions(AParametres.Get<Chaine>(NomClef), AParametres.Get<Chaine>(NomTraduction));
    } else if (AIndex == NumeroTraductionsParHuit) {
        std::array<TypeTraduction, 8> traductions;
        for (std::size_t i = 0; i < traductions.size(); ++i) {
            traductions[i] = {AParametres.Get<Chaine>(NomNumerote(NomClef, i)),
                              AParametres.Get<Chaine>(NomNumerote(NomTraduction, i))};
        }
        SetTraductionsParHuit(AParametres.Get<Chaine>(NomChaineNonUtilisee), traductions);
    } else {
        TParametresBaseSy::Affecter(AIndex, AParametres);
    }
}
