#include "web/entries/TraitementRequeteUploadFichier.h"

#include "foundation/text/ChainesUtiles.h"
#include "http/core/response/ReponseHttp.h"
#include "http/core/server/OvConnexionHttp.h"
#include "platform/text/Texte.h"
#include "web/entries/BufferSaisieClientLeger.h"

namespace {

constexpr Int64 TailleMaximaleFichier = 10 * MegaOctet;

// Files may wait for their entry as long as their session lasts. One person's fit in one frame to the data server.
TQuotaMemoire Quota(128 * MegaOctet, 512 * MegaOctet);

struct TFichierRecu : TFluxSerialisable {
    std::unique_ptr<TReservationMemoire> Reservation;
};

bool Garder(const TOvConnexionHttp& AConnexion, TypeParametresHttpSession& ASession) {
    Chaine nom;
    std::unique_ptr<TFluxMemoire> recu = AConnexion.GetFluxPartieMultipart("fichier", nom);
    if (!recu || recu->Taille() > TailleMaximaleFichier || EstEnModeExclusif())
        return false;
    const Chaine idSaisie = AConnexion.GetParametre("IDSaisie");
    const Chaine idFichier = AConnexion.GetParametre("IDFichier");
    // Another try of the same entry takes the place of the last one.
    if (auto derniers = ASession.FichiersSansSaisie.find(idSaisie); derniers != ASession.FichiersSansSaisie.end())
        derniers->second->RetirerFlux(idFichier);
    Ref<TFichierRecu> fichier = Creer<TFichierRecu>();
    fichier->Reservation =
        Quota.Reserver(ASession.Personne(), recu->Taille() + TailleEnMemoire(idSaisie) + TailleEnMemoire(idFichier));
    fichier->Contenu() = std::move(recu->Contenu());
    return fichier->Reservation &&
           GetBufferSaisieClientLeger()->AjouterStream(ASession, idSaisie, idFichier, fichier) == RER_OK;
}

}  // namespace

// Only a teacher or a secretary who has logged in can have announced one.
void TTraitementRequeteUploadFichier::ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) {
    TypeAppelFonction appel{
        .NomDeFonction = u"VerificationCoheranceFichiers",
        .Parametre = AConnexion.GetParametre("NomFichier"),
        .TypeCryptage = u"HEXA",
        .NumeroOrdre = AConnexion.GetParametre("NumeroOrdreCommunication"),
        .NumeroSession = LireNumero(AConnexion.GetParametre("NumeroDeSession")),
        .GarderFichier = [&](TypeParametresHttpSession& ASession) { return Garder(AConnexion, ASession); },
    };
    if (appel.NumeroSession)
        AReponse.Corps = DeUtf8(GetSessionsHttp()->AnalyseRequeteXML().Execute(AConnexion, appel));
}
