#include "objects/parameters/ParametresSy_Site.h"

REALISER_CLASSE_ABSTRAITE(TParametresSite)

TParametresSite::TypePause::TypePause(TParametresSite& ABloc, Integer APause, const char* AColonneActivation,
                                      const char* AColonnePosition)
    : Activation(ABloc, 1, AColonneActivation, false, {.Nom = u"ACT", .NomRang = u"PAU", .Rang = APause}),
      Position(ABloc, 2, AColonnePosition, 1, {.Nom = u"POS", .NomRang = u"PAU", .Rang = APause}) {}

void TParametresSite::Initialiser() {
    TParametresBaseSy::Initialiser();
    Integer places = FTemps.PlacesParJour;
    Integer milieu = std::max(3, places / 2);
    Pauses[1].Position.Stocker(milieu);
    Pauses[2].Position.Stocker(std::max(milieu + 3, places) - 1);
}

Integer TParametresSite::PositionPause(Integer APause) const {
    return EstUnePause(APause) ? Pauses[APause - 1].Position : FTemps.Grille().DernierePlaceJour();
}

Integer TParametresSite::MaxChangementsSite(TypeGenreRessource AGenre) const {
    if (AGenre == Professeur)
        return MaxChangementProf;
    return AGenre < Salle ? MaxChangementEleves : FTemps.PlacesParJour;
}
