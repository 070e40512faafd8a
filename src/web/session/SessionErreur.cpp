#include "web/session/SessionErreur.h"

#include "http/published/treatments/TraitementRequeteConsultationRequetes.h"
#include "platform/text/Format.h"
#include "web/functions/OptionsHttp.h"
#include "web/pages/TraitementRequeteSy.h"
#include "web/session/CodageHttp.h"
#include "web/xml/XmlUtilitaireProduit.h"

namespace {

TEXTE_TRADUISIBLE(SessionErreur, SiteIndisponible, u"Le site est momentanément indisponible !");
TEXTE_TRADUISIBLE(
    SessionErreur, Maintenance,
    u"La base de l'établissement est en cours de maintenance.\r\nVeuillez recharger la page ultérieurement.");
TEXTE_TRADUISIBLE(SessionErreur, ContacterAdministrateur, u"Veuillez contacter l'administrateur.");
TEXTE_TRADUISIBLE(SessionErreur, AccesRefuse, u"Accès refusé");
TEXTE_TRADUISIBLE(SessionErreur, SessionsOccupees, u"Toutes les sessions utilisateurs sont occupées");
TEXTE_TRADUISIBLE(SessionErreur, ProxyInterdit,
                  u"Vous accédez au site en utilisant un proxy public interdit par le serveur !");
TEXTE_TRADUISIBLE(SessionErreur, AdresseSuspendue, u"Votre adresse IP est provisoirement suspendue !");
TEXTE_TRADUISIBLE(SessionErreur, PageExpiree, u"La page a expiré !");
TEXTE_TRADUISIBLE(SessionErreur, Recharger, u"Veuillez recharger la page.");

struct TypeTextesErreur {
    Chaine Titre, Message;
};

TypeTextesErreur TextesDe(TypeHttpErreurRequete AGenre) {
    if (AGenre >= HttpErreurRequete_PageExpiree_1 && AGenre <= HttpErreurRequete_PageExpiree_10)
        return {Formater(u"%s (%d)", RS_PageExpiree.Texte(), AGenre - HttpErreurRequete_PageExpiree_1 + 1),
                Chaine(RS_Recharger.Texte())};
    auto textes = [](VueChaine ATitre, VueChaine AMessage = {}) {
        return TypeTextesErreur{Chaine(ATitre), Chaine(AMessage)};
    };
    switch (AGenre) {
        case HttpErreurRequete_Publication:
            return textes(RS_AffichageImpossible.Texte(), RS_PageIndisponible.Texte());
        case HttpErreurRequete_ModeExclusif:
            return textes(RS_SiteIndisponible.Texte(), RS_Maintenance.Texte());
        case HttpErreurRequete_FichierAltere:
            return textes(RS_SiteIndisponible.Texte(), RS_ContacterAdministrateur.Texte());
        case HttpErreurRequete_AccesRefuse:
            return textes(RS_AccesRefuse.Texte());
        case HttpErreurRequete_ToutesLesSessionsOccupees:
            return textes(RS_SiteIndisponible.Texte(), RS_SessionsOccupees.Texte());
        case HttpErreurRequete_AccesProxy:
            return textes(RS_ProxyInterdit.Texte());
        case HttpErreurRequete_BlackList:
            return textes(RS_AdresseSuspendue.Texte());
        default:
            return {};
    }
}

Chaine ComposerErreur(Integer AGenre, VueChaine ATitre, VueChaine AMessage) {
    TXmlUtilitaireDonnee document;
    TNoeudXml erreur = TXml::CreerNoeud(document.CreerRacine(u"ErreurReponse"), u"Erreur", AGenre);
    TXml::CreerString(erreur, u"Titre", ATitre);
    TXml::CreerString(erreur, u"Message", AMessage);
    SauverPourDebug(document);
    return DebutReponse(0, u"0") + CrypterFluxHttp(document.Str(), {}, false, ModeCodage::ClientLeger);
}

}  // namespace

Chaine Objet_SessionErreur::RenvoyerErreur(TypeHttpErreurRequete AGenreErreur) {
    TypeTextesErreur textes = TextesDe(AGenreErreur);
    return ComposerErreur(AGenreErreur, textes.Titre, textes.Message);
}

Chaine Objet_SessionErreur::RenvoyerErreur(VueChaine ATitre, VueChaine AMessage) {
    return ComposerErreur(SansGenre, ATitre, AMessage);
}

const Chaine& Objet_SessionPageCommune::RenvoyerPageCommune(VueChaine AParametreXML) {
    if (Buffer.empty()) {
        SauverPourDebug(TXmlUtilitaireDonnee(DecrypterFluxHttp(AParametreXML, {}, false, ModeCodage::Hexadecimal)));
        TXmlUtilitaireDonnee reponse;
        reponse.CreerRacine(u"PageCommuneReponse");
        Buffer = DebutReponse(1, CrypterFluxHttp(u"0", {}, false, ModeCodage::AES)) +
                 CrypterFluxHttp(reponse.Str(), {}, false, ModeCodage::Hexadecimal);
    }
    return Buffer;
}

Chaine DebutReponse(Cardinal ANumeroSession, VueChaine ANumeroOrdre) {
    return Formater(u"%d__%s&&", ANumeroSession, ANumeroOrdre);
}

void SauverPourDebug(const TXmlUtilitaireDonnee& ADocument) {
    if (OptionsApplicationHttp.Debug && !TXml::Existe(ADocument.GetRacine(), u"MotDePasseNouveau"))
        ADocument.Sauver(TTraitementRequeteConsultationRequetes::Dossier);
}
