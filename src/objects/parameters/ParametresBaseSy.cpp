#include "objects/parameters/ParametresBaseSy.h"

REALISER_CLASSE_ABSTRAITE(TParametresBaseSy)

void TParametresBaseSy::Initialiser() {
    for (Reglage_* reglage : FReglages)
        reglage->Initialiser();
}

void TParametresBaseSy::Affecter(Integer AIndex, const TDictionnaireParametres& AParametres) {
    if (AIndex == SansNumero)
        return;
    for (Reglage_* reglage : FReglages) {
        if (reglage->FNumero == AIndex && reglage->EstDeCeRang(AParametres))
            reglage->Affecter(AParametres);
    }
}

Reglage_::Reglage_(TParametresBaseSy& ABloc, Integer ANumero, const char* AColonne, const OptionsReglage& AOptions)
    : FOptions(AOptions), FBloc(ABloc), FNumero(ANumero), FColonne(AColonne) {
    ABloc.FReglages.push_back(this);
}

void Reglage_::Modifier(bool ADifferent, const std::function<void()>& AStocker,
                        const std::function<void(TDictionnaireParametres&)>& ADecrire, const void* AChamp) {
    bool modifie = ADifferent || FOptions.SansComparer;
    if (modifie && FNumero == SansNumero) {
        FBloc.AvantModification();
        AStocker();
    } else if (modifie) {
        FBloc.Modifier(FNumero, AStocker, [&](TDictionnaireParametres& AParametres) {
            if (FOptions.NomRang)
                std::visit([&](auto rang) { AParametres.Ajouter(FOptions.NomRang, rang); }, FOptions.Rang);
            ADecrire(AParametres);
        });
    }
    if (FOptions.Cle && (modifie || FOptions.ToujoursPublier))
        FBloc.Publier(FOptions.Cle, AChamp);
}

bool Reglage_::EstDeCeRang(const TDictionnaireParametres& AParametres) const {
    auto estLeMien = [&](auto rang) { return AParametres.Get<decltype(rang)>(FOptions.NomRang) == rang; };
    return !FOptions.NomRang || std::visit(estLeMien, FOptions.Rang);
}
