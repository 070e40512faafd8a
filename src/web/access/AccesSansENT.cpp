#include "web/access/AccesSansENT.h"

#include <map>

#include "http/settings/ParametresServeurHttp.h"
#include "platform/time/Horloge.h"

namespace {

constexpr UInt64 DureeMs = 1'800'000;

// When each was named, in TicsMillisecondes.
std::map<std::pair<TypeHttpRessourceInternet, Cardinal>, UInt64>& PersonnesNommees() {
    static std::map<std::pair<TypeHttpRessourceInternet, Cardinal>, UInt64> personnes;
    std::erase_if(personnes, [](const auto& APersonne) { return TicsMillisecondes() - APersonne.second > DureeMs; });
    return personnes;
}

}  // namespace

bool EstOuvertSansENT(TypeHttpEspace AEspace) {
    Ref<IGestionParametresServeurHttp> parametres = GetGestionParametresServeurHttp();
    if (!parametres->GetActiverLAccesENT())
        return true;
    switch (THttpEspace::EspaceMobileToEspace(AEspace)) {
        case HttpEspace_Enseignants:
            return parametres->GetPermettreAccesEnseignant();
        case HttpEspace_Etudiants:
            return parametres->GetPermettreAccesEtudiant();
        case HttpEspace_Secretariat:
            return parametres->GetPermettreAccesSecretariat();
        case HttpEspace_Appariteur:
            return parametres->GetPermettreAccesAppariteur();
        default:
            return true;
    }
}

void NommerParENT(TypeHttpRessourceInternet AGenre, Cardinal APersonne) {
    PersonnesNommees()[{AGenre, APersonne}] = TicsMillisecondes();
}

bool PeutDonnerSonMotDePasse(TypeHttpEspace AEspace, Cardinal APersonne) {
    return EstOuvertSansENT(AEspace) ||
           PersonnesNommees().contains({THttpRessourceInternet::GenreRessourceInternetDEspace(AEspace), APersonne});
}
