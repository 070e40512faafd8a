#include "netbase/forms/ConversionGrille.h"
#include "netbase/forms/NetParametresBaseSy.h"
#include "objects/parameters/ParametresSy_IndispoParDefaut.h"
#include "platform/text/Texte.h"

struct TNetParametresIndispoParDefaut : NetParametres<TParametresIndispoParDefaut> {
    using NetParametres::NetParametres;

    std::array<ReglagePlaces*, 4> Ensembles() const {
        return {&Bloc.EnseignantIndispo, &Bloc.EnseignantVoeu, &Bloc.PromotionIndispo, &Bloc.PromotionVoeu};
    }

    void Echanger(TEchangeParametres& AFlux) override {
        for (ReglagePlaces* places : Ensembles())
            AFlux(*places);
        if (!ChangeDeGrille(AFlux))
            return;
        const TConversionGrille grille(BaseDe(NetBase()));
        for (ReglagePlaces* places : Ensembles())
            *places = grille.ConvertirPlaces(places->Get());
    }

    // A row for each place that one of the sets holds.
    TypeEnsembleInteger Places() const {
        TypeEnsembleInteger toutes;
        for (const ReglagePlaces* places : Ensembles())
            toutes.Add(places->Get());
        return toutes;
    }
    Integer NombreLignesSQL() const override { return Places().Count(); }
    void Exporter(TExportParametres& ASql) const override {
        Integer place = ASql.Ligne ? Places()[ASql.Ligne - 1] : 0;
        ASql.Colonne(u"PLACE", place);
        for (const ReglagePlaces* places : Ensembles())
            ASql.Colonne(DeAscii(places->Colonne()), places->Get().Contains(place));
    }
};
CLASSE_NET_PARAMETRES(TNetParametresIndispoParDefaut, "INDISPO", "INDISPODEFAUT")
