#include "netbase/forms/NetParametresBaseSy.h"
#include "objects/parameters/ParametresSy_DemiPension.h"
#include "objects/tables/resources/TableSy_Ressource.h"

struct TNetParametresDemiPension : NetParametres<TParametresDemiPension> {
    using NetParametres::NetParametres;

    void Echanger(TEchangeParametres& AFlux) override {
        AFlux(Bloc.Activation, Bloc.Debut, Bloc.Fin, Bloc.Duree);
        if (AFlux.Depuis(8, 0, 2))
            AFlux.Comme<Cardinal>(Bloc.GenresRessources);
        else
            Bloc.GenresRessources = LireAnciensGenres(AFlux);
        AFlux(Bloc.RegroupementAutourDP, Bloc.EspacementMinimumProfesseur, Bloc.EspacementMinimumClasse,
              Bloc.PlaceDemiJournee);
        if (!AFlux.Depuis(7))
            return;
        for (auto& pause : Bloc.Pauses)
            AFlux(pause.Active, pause.Place);
    }

    // The classes stood for their groups and their students.
    static TypeGenresRessourcesEx LireAnciensGenres(TEchangeParametres& AFlux) {
        TypeListeGenreRessource anciens;
        AFlux.Comme<Cardinal>(anciens);
        TypeGenresRessourcesEx genres = GenresRessourceEnGenresRessourceEx(anciens);
        return genres.Contient(ClasseEx) ? genres + TypeGenresRessourcesEx{GroupeEx, EleveEx} : genres;
    }

    void Exporter(TExportParametres& ASql) const override {
        ASql(Bloc.Activation, Bloc.Debut, Bloc.Fin, Bloc.Duree);
        ASql.Colonne(u"GENRESRESSOURCES", GenresRessourcesExEnChaine(Bloc.GenresRessources), 100);
        ASql(Bloc.RegroupementAutourDP, Bloc.EspacementMinimumClasse, Bloc.EspacementMinimumProfesseur,
             Bloc.PlaceDemiJournee);
        for (const auto& pause : Bloc.Pauses)
            ASql(pause.Active, pause.Place);
    }
};
CLASSE_NET_PARAMETRES(TNetParametresDemiPension, "DP", "DEMIPENS")
