#include "netbase/forms/ConversionGrille.h"
#include "netbase/forms/NetParametresBaseSy.h"
#include "objects/parameters/ParametresSy_Site.h"

struct TNetParametresSite : NetParametres<TParametresSite> {
    using NetParametres::NetParametres;

    TypeVersion NommeDepuis() const override { return {{7}}; }

    // Before version 7 the block was the memory of a record, aligned on four bytes.
    void Echanger(TEchangeParametres& AFlux) override {
        AFlux.Comme<Cardinal>(Bloc.Activation);
        for (auto& pause : Bloc.Pauses) {
            std::array<Byte, 3> alignement;
            AFlux(pause.Activation);
            if (!AFlux.Depuis(7))
                AFlux(alignement);
            AFlux(pause.Position);
        }
        AFlux(Bloc.MaxChangementProf, Bloc.MaxChangementEleves);
        if (!ChangeDeGrille(AFlux))
            return;
        const TConversionGrille grille(BaseDe(NetBase()));
        for (auto& pause : Bloc.Pauses)
            pause.Position = std::min(grille.EnPlaces(pause.Position), grille.Cible.DernierePlaceJour());
    }

    void Exporter(TExportParametres& ASql) const override {
        ASql.Parametre(Bloc.Activation, 50);
        for (const auto& pause : Bloc.Pauses)
            ASql(pause.Activation, pause.Position);
        ASql(Bloc.MaxChangementProf, Bloc.MaxChangementEleves);
    }
};
CLASSE_NET_PARAMETRES(TNetParametresSite, "SIT", "SITE")
