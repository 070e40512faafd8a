#include "objects/parameters/ParametresSy_LibelleHeure.h"

REALISER_CLASSE_ABSTRAITE(TParametresLibelleHeure)

namespace {

constexpr Integer NumeroHoraire = 0;
constexpr Integer NumeroVisibilite = 1;  // of the first one; the others follow

constexpr const Char* NomPosition = u"POS";
constexpr const Char* NomPlace = u"PLA";
constexpr const Char* NomHoraire = u"H";
constexpr const Char* NomsVisibilites[Decrit<TypeVisibiliteLibelle>::Nombre] = {u"VE", u"VI", u"VEP", u"VIP"};

}  // namespace

void TParametresLibelleHeure::SetHoraire(TypePositionPlage APosition, Integer APlace, VueChaine AHoraire) {
    TypeChaineCourte6& horaire = Libelle(APosition, APlace).Horaire;
    TypeChaineCourte6 nouveau = AHoraire;
    if (horaire == nouveau)
        return;
    ModifierLibelle(
        NumeroHoraire, APosition, APlace, [&] { horaire = nouveau; },
        [&](TDictionnaireParametres& AParametres) { AParametres.Ajouter(NomHoraire, Chaine(nouveau)); });
}

void TParametresLibelleHeure::SetVisible(TypeVisibiliteLibelle AVisibilite, TypePositionPlage APosition, Integer APlace,
                                         bool AVisible) {
    Ensemble<TypeVisibiliteLibelle>& visibilites = Libelle(APosition, APlace).Visibilites;
    if (visibilites.Contient(AVisibilite) == AVisible)
        return;
    ModifierLibelle(
        NumeroVisibilite + AVisibilite, APosition, APlace,
        [&] { AVisible ? visibilites += AVisibilite : visibilites -= AVisibilite; },
        [&](TDictionnaireParametres& AParametres) { AParametres.Ajouter(NomsVisibilites[AVisibilite], AVisible); });
}

void TParametresLibelleHeure::ModifierLibelle(Integer AIndex, TypePositionPlage APosition, Integer APlace,
                                              const std::function<void()>& AStocker,
                                              const std::function<void(TDictionnaireParametres&)>& ADecrire) {
    Modifier(AIndex, AStocker, [&](TDictionnaireParametres& AParametres) {
        AParametres.Ajouter(NomPosition, Cardinal(APosition));
        AParametres.Ajouter(NomPlace, Cardinal(APlace));
        ADecrire(AParametres);
    });
}

void TParametresLibelleHeure::Initialiser() {
    TParametresBaseSy::Initialiser();
    GenererLibelles(0, u"8");
}

void TParametresLibelleHeure::Affecter(Integer AIndex, const TDictionnaireParametres& AParametres) {
    if (AIndex < NumeroHoraire || AIndex > NumeroVisibilite + VisibleImpressionPlanning)
        return;
    Cardinal position = AParametres.Get<Cardinal>(NomPosition);
    if (position > H_Fin)
        ErreurEtendue();
    Integer place = Integer(AParametres.Get<Cardinal>(NomPlace));
    if (AIndex == NumeroHoraire) {
        SetHoraire(TypePositionPlage(position), place, AParametres.Get<Chaine>(NomHoraire));
    } else {
        Integer visibilite = AIndex - NumeroVisibilite;
        SetVisible(TypeVisibiliteLibelle(visibilite), TypePositionPlage(position), place,
                   AParametres.Get<Boolean>(NomsVisibilites[visibilite]));
    }
}
