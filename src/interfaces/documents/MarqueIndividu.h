#pragma once
// For the .cpp of a service that speaks of messages: marks the number of a person, whose table another parameter, a
// TypeGenreIndividuMessage, chooses.
#include "transport/services/DescriptionService.h"

struct TXiEleve;
struct TXiEntreprise;
struct TXiMaitreDeStage;
struct TXiPersonnel;
struct TXiResponsable;
struct TXiRessource;

constexpr MarqueParametre Individu(const char* AParametreGenre) {
    return Services::Marques::NumeroEtGenre<TXiRessource, TXiEleve, TXiResponsable, TXiPersonnel, TXiEntreprise,
                                            TXiMaitreDeStage>(AParametreGenre);
}
