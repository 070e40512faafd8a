#include "netbase/forms/NetParametresBaseSy.h"
#include "objects/parameters/ParametresSy_StatutProfesseur.h"

struct TNetParametresStatutProfesseur : NetParametres<TParametresStatutProfesseur> {
    using NetParametres::NetParametres;

    void Echanger(TEchangeParametres& AFlux) override {
        if (!AFlux.Depuis(8))
            AFlux(Bloc.AncienIndicateur);
        AFlux(Bloc.AncienNombre);
        AFlux(Bloc.NbMoisParDefaut, Bloc.T3Min, Bloc.CycleT1, Bloc.SeuilHSS, Bloc.MaxHSS, Bloc.SeuilHSA, Bloc.MaxHSA);
    }

    void Exporter(TExportParametres& ASql) const override {
        ASql(Bloc.NbMoisParDefaut, Bloc.T3Min, Bloc.CycleT1, Bloc.SeuilHSS, Bloc.MaxHSS, Bloc.SeuilHSA, Bloc.MaxHSA);
    }
};
CLASSE_NET_PARAMETRES(TNetParametresStatutProfesseur, "STPR", "STATUTENS")
