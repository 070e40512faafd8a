#include "web/entries/TraitementRequeteUploadFichier.h"

#include "foundation/text/ChainesUtiles.h"
#include "http/core/response/ReponseHttp.h"
#include "http/core/server/OvConnexionHttp.h"
#include "web/entries/BufferSaisieClientLeger.h"

namespace {

constexpr Int64 TailleMaximaleFichier = 10 * 1'048'576;

bool Garder(const TOvConnexionHttp& AConnexion, TypeParametresHttpSession& ASession) {
    Chaine nom;
    std::unique_ptr<TFluxMemoire> recu = AConnexion.GetFluxPartieMultipart("fichier", nom);
    if (!recu || recu->Taille() > TailleMaximaleFichier || EstEnModeExclusif())
        return false;
    Ref<TFluxSerialisable> fichier = Creer<TFluxSerialisable>();
    fichier->Contenu() = std::move(recu->Contenu());
    return GetBufferSaisieClientLeger()->AjouterStream(ASession, AConnexion.GetParametre("IDSaisie"),
                                                       AConnexion.GetParametre("IDFichier"), fichier) == RER_OK;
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
        AReponse.Corps = GetSessionsHttp()->AnalyseRequeteXML().Execute(AConnexion, appel);
}
