/*
 * Describes the family service, in which the table of an element's number depends on another
 * parameter of the same call.
 */
#include "interfaces/resources/ServiceSy_Famille.h"

#include "transport/services/DescriptionService.h"

struct TXiCopieUtilisateur;
struct TXiCours;
struct TXiCursus;
struct TXiEleve;
struct TXiFamille;
struct TXiMatiere;
struct TXiModule;
struct TXiRelationFamille;
struct TXiRessource;
struct TXiSousFamille;

namespace {

// An element, whose table a TypeGenreFamilles chooses.
constexpr MarqueParametre Element(const char* AParametreGenre) {
    // AParametreGenre is the name of that other parameter, which may come later in the list, as in
    // DupliquerPourLElementDuGenre. TXiRessource is repeated because several genres share its
    // table.
    return Services::Marques::NumeroEtGenre<TXiMatiere, TXiRessource, TXiRessource, TXiEleve, TXiRessource, TXiCursus,
                                            TXiModule, TXiCours>(AParametreGenre);
}

}  // namespace

DECRIRE_SERVICE(IServiceFamille)
