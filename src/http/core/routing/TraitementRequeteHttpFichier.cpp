#include "http/core/routing/TraitementRequeteHttpFichier.h"

#include <curl/curl.h>

#include <cmath>

#include "http/core/response/ReponseHttp.h"
#include "http/core/response/TypesMIME.h"
#include "http/core/server/OvConnexionHttp.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"

void TTraitementRequeteHttpFichier::ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) {
    Chaine nom = GetNomFichier(AConnexion);
    std::optional<InfosFichier> infos;
    if (FichierExiste(nom))
        infos = LireInfosFichier(nom);
    if (!infos) {
        AReponse.NotFound();
        return;
    }
    AReponse.VarieSelonCompression = true;
    if (!EstModifieDepuis(AConnexion, infos->Modification)) {
        AReponse.NotModified();
        return;
    }
    AReponse.Charset.clear();
    AReponse.CorpsStream = std::make_unique<TFluxFichier>(nom, ModeOuverture::Lecture);
    AReponse.TypeMime = GetTypeMime(AConnexion, nom);
    // What was written within the second may change again under the same date: the browser will ask for all of it.
    if (infos->Modification < Maintenant() - EncoderHeure(0, 0, 1))
        AReponse.LastModified = infos->Modification;
}

std::string TTraitementRequeteHttpFichier::GetTypeMime(const TOvConnexionHttp&, VueChaine ANomFichier) const {
    VueChaine extension = ExtensionDe(ANomFichier);
    return std::string(TTypesMIME::StrMIMEPourLExtension(extension.substr(std::min<std::size_t>(extension.size(), 1))));
}

bool TTraitementRequeteHttpFichier::EstModifieDepuis(const TOvConnexionHttp& AConnexion, TDateTime ADate) {
    constexpr double MsParJour = 86'400'000;
    std::string connue(AConnexion.Entete("If-Modified-Since"));
    time_t secondes = curl_getdate(connue.c_str(), nullptr);  // -1 for what is no date
    // The header knows whole seconds only.
    return secondes < 0 || std::llround((EnUtc(ADate) - EncoderDate(1970, 1, 1)) * MsParJour) / 1000 > secondes;
}
