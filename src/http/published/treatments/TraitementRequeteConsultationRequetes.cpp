#include "http/published/treatments/TraitementRequeteConsultationRequetes.h"

#include "http/core/server/OvConnexionHttp.h"
#include "platform/files/Fichiers.h"

namespace {

constexpr VueChaine Debut = u"/requetes/";

}  // namespace

bool TFiltreRequeteFichierRequetes::EstConcernePar(VueChaine AChemin) const {
    return AChemin.starts_with(Debut);
}

Chaine TTraitementRequeteConsultationRequetes::GetNomFichier(const TOvConnexionHttp& AConnexion) const {
    return CheminDansDossier(Dossier, VueChaine(AConnexion.Chemin()).substr(Debut.size()));
}
