#include "objects/values/SupJourOuvre.h"

#include "foundation/text/ChainesUtiles.h"
#include "platform/time/Dates.h"

bool TJoursOuvres::EstUnJourOuvre(TDateTime ADate) const {
    return EstUnJourOuvre(JourDeLaSemaine(ADate));
}

TypeJourSy TJoursOuvres::IJourDansLaGrilleEnIJourSy(Integer AColonne) const {
    for (TypeJourSy jour = 1; jour <= 7; ++jour) {
        if (EstUnJourOuvre(jour) && AColonne-- == 0)
            return jour;
    }
    return 1;
}

Integer TJoursOuvres::IJourSyEnIJourDansLaGrille(TypeJourSy AJour, TypeJourSy APremierJour) const {
    Integer colonne = 0;
    for (Integer rang = 0; rang < 7 && TJourSy::Decaler(APremierJour, rang) != AJour; ++rang)
        colonne += EstUnJourOuvre(TJourSy::Decaler(APremierJour, rang));
    return colonne;
}

std::optional<TJoursOuvres::TypePlageGrille> TJoursOuvres::PlageJoursSyToPlageJoursGrille(
    TypeJourSy ADebut, TypeJourSy AFin, TypeJourSy APremierJour) const {
    while (ADebut != AFin && !EstUnJourOuvre(ADebut))
        ADebut = TJourSy::Decaler(ADebut, 1);
    while (ADebut != AFin && !EstUnJourOuvre(AFin))
        AFin = TJourSy::Decaler(AFin, -1);
    TypePlageGrille plage{IJourSyEnIJourDansLaGrille(ADebut, APremierJour),
                          IJourSyEnIJourDansLaGrille(AFin, APremierJour)};
    if (!EstUnJourOuvre(ADebut) || plage.Fin < plage.Debut)
        return std::nullopt;
    return plage;
}

std::optional<TJoursOuvres::TypePlageGrille> TJoursOuvres::PlageJoursSyToPlageJoursGrille(Integer ANbJours,
                                                                                          bool ADepuisLeDebut,
                                                                                          TypeJourSy AJour) const {
    if (ANbJours <= 0)
        return std::nullopt;
    Integer autres = std::min(ANbJours, 7) - 1;
    TypeJourSy dernier = TJourSy::Decaler(AJour, 6);
    return ADepuisLeDebut ? PlageJoursSyToPlageJoursGrille(AJour, TJourSy::Decaler(AJour, autres), AJour)
                          : PlageJoursSyToPlageJoursGrille(TJourSy::Decaler(dernier, -autres), dernier, AJour);
}

Chaine TJoursOuvres::JoursEnChaine() const {
    TableauChaine noms;
    for (TypeJourSy jour = 1; jour <= 7; ++jour) {
        if (EstUnJourOuvre(jour))
            noms.push_back(TJourSy::JourToStr(jour, true));
    }
    return JoindreChaines(u", ", noms);
}
