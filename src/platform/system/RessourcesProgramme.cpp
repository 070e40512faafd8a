#include "platform/system/RessourcesProgramme.h"

#include <sys/stat.h>

#include "platform/Erreurs.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"

namespace {

constinit std::span<const RessourceProgramme> Ressources;

}  // namespace

void DefinirRessourcesProgramme(std::span<const RessourceProgramme> ARessources) {
    Ressources = ARessources;
}

std::optional<VueOctets> TrouverRessourceProgramme(VueChaine ANom) {
    auto ressource = std::ranges::find(Ressources, ANom, &RessourceProgramme::Nom);
    if (ressource == Ressources.end())
        return std::nullopt;
    return OctetsDe(ressource->Contenu);
}

TDateTime DateProgramme() {
    struct stat infos;
    if (stat("/proc/self/exe", &infos) != 0)
        throw EOSError(u"stat", errno);
    return EnLocale(DepuisMillisecondes(EnMillisecondes(EncoderDate(1970, 1, 1)) + Int64(infos.st_mtime) * 1000));
}
