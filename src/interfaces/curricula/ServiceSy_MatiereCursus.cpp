#include "interfaces/curricula/ServiceSy_MatiereCursus.h"

#include "transport/services/DescriptionService.h"

struct TXiApportCursus;
struct TXiCursus;
struct TXiLibelleMatiereCursus;
struct TXiMatiere;
struct TXiMatiereCursus;
struct TXiModule;
struct TXiTypologieCours;

namespace {

// A curriculum or a module, whose table a TypeGenreApport chooses.
constexpr MarqueParametre Element(const char* AParametreGenre) {
    return Services::Marques::NumeroEtGenre<TXiCursus, TXiModule>(AParametreGenre);
}

}  // namespace

DECRIRE_SERVICE(IServiceMatiereCursus)
