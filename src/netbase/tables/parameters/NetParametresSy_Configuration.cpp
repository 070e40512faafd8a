#include "netbase/forms/NetParametresBaseSy.h"
#include "objects/parameters/ParametresSy_Configuration.h"

struct TNetParametresConfiguration : NetParametres<TParametresConfiguration> {
    using NetParametres::NetParametres;

    void Echanger(TEchangeParametres& AFlux) override {
        AFlux(Bloc.LienSelonAutresClasses, Bloc.ModulesEtCursusActives, Bloc.SuiviModificationPageHTML,
              Bloc.ActivationCFA, Bloc.NomFichierCompletHTML, Bloc.GestionParEleves, Bloc.GestionEffectifSaisi,
              Bloc.ConserverTrace, Bloc.JoursConservationJournaux, Bloc.DatesFormateursDebut,
              Bloc.DatesFormateursDernierEnr);
        if (AFlux.Depuis(7, 0, 2))
            AFlux(Bloc.IndicatifSMSDefaut);
        if (AFlux.Depuis(7, 0, 7)) {
            Boolean consultable = true;  // as every base that this program writes
            AFlux(consultable);
            if (AFlux.EnLecture())
                Bloc.BaseConsultable.Stocker(consultable);
        }
        if (AFlux.Depuis(10)) {
            AFlux(Bloc.GestionDesStages);
            AFlux.Comme<Cardinal>(Bloc.DeviseCoutHoraire);
        }
    }

    void Exporter(TExportParametres& ASql) const override {
        ASql(Bloc.LienSelonAutresClasses, Bloc.ModulesEtCursusActives, Bloc.SuiviModificationPageHTML,
             Bloc.ActivationCFA);
        ASql.Parametre(Bloc.NomEtablissementSPR, 255);
        ASql.Parametre(Bloc.NomFichierCompletHTML, 255);
        ASql(Bloc.ConserverTrace, Bloc.JoursConservationJournaux, Bloc.OldEffectifDesCoursCalcule);
        ASql.Parametre(Bloc.DatesFormateursDebut, EnCardinal);
        ASql.Parametre(Bloc.DatesFormateursDernierEnr, EnCardinal);
        ASql(Bloc.GestionParEleves, Bloc.GestionEffectifSaisi);
        ASql.Parametre(Bloc.IndicatifSMSDefaut, 50);
        ASql(Bloc.BaseConsultable, Bloc.GestionDesStages);
        ASql.Colonne(u"DEVISECOUTHORAIRE", LibelleDevise(Bloc.DeviseCoutHoraire.Get()), 50);
    }
};
CLASSE_NET_PARAMETRES(TNetParametresConfiguration, "CFG", "CONFIG")
