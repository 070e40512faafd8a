#pragma once
// When resources may go from one site to another, and how often a day.
#include "objects/parameters/ParametresSy_Temps.h"
#include "objects/values/Type_GenreRessource.h"

ENUMERATION(TypeGenreActivation, Aucune, ToutMoment, SurPauses)

class TParametresSite : public TParametresBaseSy {
    CLASSE(TParametresSite, TParametresBaseSy)
public:
    explicit TParametresSite(const TParametresTemps& ATemps) : FTemps(ATemps) {}

    // A pause on which sites can be changed.
    struct TypePause {
        TypePause(TParametresSite& ABloc, Integer APause, const char* AColonneActivation, const char* AColonnePosition);

        Reglage<Boolean> Activation;
        Reglage<Integer> Position;  // a place of the day
    };

    Reglage<TypeGenreActivation> Activation{*this, 0, "ACTIVATION"};
    std::array<TypePause, 3> Pauses = {{{*this, 1, "PAUSE1ACTIVATION", "PAUSE1POSITION"},
                                        {*this, 2, "PAUSE2ACTIVATION", "PAUSE2POSITION"},
                                        {*this, 3, "PAUSE3ACTIVATION", "PAUSE3POSITION"}}};
    Reglage<Integer> MaxChangementProf{
        *this, 3, "MAXCHANGEMENTPROF", 3, {.Nom = u"MAX", .NomRang = u"GRES", .Rang = Cardinal(0)}};
    Reglage<Integer> MaxChangementEleves{
        *this, 3, "MAXCHANGEMENTELEVES", 3, {.Nom = u"MAX", .NomRang = u"GRES", .Rang = Cardinal(1)}};

    bool GestionSitesActive() const { return Activation != Aucune; }
    bool GestionSurPauses() const { return Activation == SurPauses; }
    // Of pause 1, 2 or 3. Any other one isn't active, and stands on the last place of the day.
    bool PauseSiteActive(Integer APause) const { return EstUnePause(APause) && Pauses[APause - 1].Activation; }
    Integer PositionPause(Integer APause) const;
    // A room may change as often as there are places in a day.
    Integer MaxChangementsSite(TypeGenreRessource AGenre) const;

    // The pauses spread over the day.
    void Initialiser() override;

private:
    bool EstUnePause(Integer APause) const { return APause >= 1 && APause <= Integer(Pauses.size()); }

    const TParametresTemps& FTemps;
};
