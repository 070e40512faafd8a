#include "netbase/forms/NetParametresBaseSy.h"
#include "objects/parameters/ParametresSy_Temps.h"

struct TNetParametresTemps : NetParametres<TParametresTemps> {
    using NetParametres::NetParametres;

    void Echanger(TEchangeParametres& AFlux) override {
        Cardinal jours = Bloc.JoursOuvres.EnBits();
        AFlux(Bloc.PremiereDate, Bloc.DomaineVerrouillage, Bloc.ClotureAutomatique, jours, Bloc.DateMajSMS);
        Bloc.JoursOuvres = TJoursOuvres::DepuisBits(jours);
        if (AFlux.Depuis(8))
            AFlux(Bloc.PlacesParJour, Bloc.HeuresParJour);
    }

    void Exporter(TExportParametres& ASql) const override {
        ASql(Bloc.PremiereDate, Bloc.DomaineVerrouillage, Bloc.ClotureAutomatique);
        ASql.Colonne(u"JOURSOUVRES", Bloc.JoursOuvres.JoursEnChaine(), 84);
        ASql(Bloc.DateMajSMS, Bloc.PlacesParJour, Bloc.HeuresParJour);
    }
};
CLASSE_NET_PARAMETRES(TNetParametresTemps, "TPS", "TEMPS")
