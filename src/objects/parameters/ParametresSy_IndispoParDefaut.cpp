#include "objects/parameters/ParametresSy_IndispoParDefaut.h"

#include "platform/text/Nombres.h"

REALISER_CLASSE_ABSTRAITE(TParametresIndispoParDefaut)

namespace {

constexpr const Char* NomNombrePlaces = u"NombrePlaces";

Chaine NomPlace(Integer ARang) {
    return u"Place" + EntierEnTexte(ARang);
}

TypeEnsembleInteger SelonGenre(TypeGenreRessource AGenre, const ReglagePlaces& AEnseignant,
                               const ReglagePlaces& APromotion) {
    switch (AGenre) {
        case Professeur:
            return AEnseignant.Get();
        case Classe:
            return APromotion.Get();
        default:
            return {};
    }
}

}  // namespace

TypeEnsembleInteger TParametresIndispoParDefaut::IndisponibilitesParDefaut(TypeGenreRessource AGenre) const {
    return SelonGenre(AGenre, EnseignantIndispo, PromotionIndispo);
}
TypeEnsembleInteger TParametresIndispoParDefaut::VoeuxParDefaut(TypeGenreRessource AGenre) const {
    return SelonGenre(AGenre, EnseignantVoeu, PromotionVoeu);
}

ReglagePlaces& ReglagePlaces::operator=(TypeEnsembleInteger APlaces) {
    auto decrire = [this](TDictionnaireParametres& AParametres) {
        AParametres.Ajouter(NomNombrePlaces, FPlaces.Count());
        for (Integer i = 0; i < FPlaces.Count(); ++i)
            AParametres.Ajouter(NomPlace(i), FPlaces.GetVal(i));
    };
    Modifier(
        true, [&] { FPlaces = std::move(APlaces); }, decrire, &FPlaces);
    return *this;
}

void ReglagePlaces::Affecter(const TDictionnaireParametres& AParametres) {
    std::vector<Integer> places;
    for (Integer i = 0; i < AParametres.Get<Integer>(NomNombrePlaces); ++i)
        places.push_back(AParametres.Get<Integer>(NomPlace(i)));
    *this = TypeEnsembleInteger(std::move(places));
}
