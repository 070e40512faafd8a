#include "messaging/TestsConnexion.h"

#include "foundation/text/ChainesUtiles.h"
#include "messaging/mail/ClientSmtp.h"
#include "platform/files/Fichiers.h"

TEXTE_TRADUISIBLE(TestsConnexion, Smtp,
                  u"La connexion avec le serveur de messagerie a pu être établie à partir de ce poste.");
TEXTE_TRADUISIBLE(TestsConnexion, EchecSmtp, u"La connexion avec le serveur de messagerie a échoué");
TEXTE_TRADUISIBLE(TestsConnexion, SMS,
                  u"La communication avec le serveur de SMS a pu être établie à partir de ce poste");
TEXTE_TRADUISIBLE(
    TestsConnexion, Etablissement,
    u"L'envoi de SMS est possible dès que le numéro d'identification de l'établissement est renseigné dans "
    u"Paramètres > Etablissement > Identité.");
TEXTE_TRADUISIBLE(TestsConnexion, EchecSMS, u"L'envoi de SMS est impossible");
// Proxies are those of the environment.
TEXTE_TRADUISIBLE(
    TestsConnexion, Proxy,
    u"- Si vous utilisez un proxy, vérifiez que la variable d'environnement http_proxy du processus %s le déclare.");
TEXTE_TRADUISIBLE(
    TestsConnexion, AncienProxy,
    u"Dans une version précédente vous aviez déclaré le proxy : %s sur le port %d\r\n"
    u"Cette variable ne le déclare pas : reportez-y l'adresse et le numéro de port ci-dessus avant de relancer "
    u"le test d'envoi de SMS.");
TEXTE_TRADUISIBLE(
    TestsConnexion, Filtres,
    u"- Vérifiez que votre anti-virus ne bloque pas le processus %0:s.\r\n\r\n"
    u"- Vérifiez que le pare-feu de votre ordinateur autorise le processus %0:s à utiliser le port http (80).\r\n\r\n"
    u"- Le cas échéant, vérifiez que le pare-feu de votre réseau ne filtre pas ce qui transite par le port http (80).");

namespace {

TypeMessageSimple Compte(GenreMessage AGenre, const Chaine& ATexte, const Chaine& ADetail) {
    return {.Texte = ATexte + (ADetail.empty() ? Chaine() : u"\r\n\r\n" + ADetail), .Genre = AGenre};
}

bool UnProxyEstDeclare() {
    for (const char* nom : {"http_proxy", "all_proxy", "ALL_PROXY"}) {
        if (const char* proxy = std::getenv(nom); proxy && *proxy)
            return true;
    }
    return false;
}

Chaine Conseils(const TypeParametresProxy& AProxy) {
    const Chaine executable(NomDeFichier(CheminExecutable()));
    Chaine proxy = RS_Proxy.Formater(executable);
    if (!AProxy.NomProxy.empty() && !UnProxyEstDeclare())
        proxy += u"\r\n" + RS_AncienProxy.Formater(AProxy.NomProxy, AProxy.PortIpProxy);
    return proxy + u"\r\n\r\n" + RS_Filtres.Formater(executable);
}

}  // namespace

void EssayerServeurSmtp(const TypeParametresSmtp& AParametres, TCustomTraceur* ATraceur,
                        const std::stop_token& AArret) {
    auto echeance = std::make_shared<std::atomic<UInt64>>(std::numeric_limits<UInt64>::max());
    std::stop_callback abandonner(AArret, [&] { *echeance = 0; });
    TClientSmtp(AParametres, {.Traceur = ATraceur, .Echeance = echeance}).Tester();
}

TypeMessageSimple TesterServeurSmtp(const TypeParametresSmtp& AParametres, TCustomTraceur* ATraceur,
                                    const std::stop_token& AArret) {
    try {
        EssayerServeurSmtp(AParametres, ATraceur, AArret);
        return Compte(GenreMessage::Information, RS_Smtp, {});
    } catch (const Exception& e) {
        return Compte(GenreMessage::Erreur, RS_EchecSmtp, e.Message());
    }
}

TypeMessageSimple TesterServeurSMS(const TypeReglagesSMS& AReglages, const TypeParametresProxy& AProxy,
                                   const std::stop_token& AArret) {
    const TypeEnteteSMS entete = {.NoClient = u"12345", .NoEtablissement = u"1234567A", .Produit = u"Tarvel"};
    try {
        TGestionnaireSMS(AReglages, AArret).GetDateEcheance(entete);
        return Compte(GenreMessage::Information, RS_SMS, RS_Etablissement);
    } catch (const Exception& e) {
        return Compte(GenreMessage::Erreur, RS_EchecSMS, e.Message() + u"\r\n\r\n" + Conseils(AProxy));
    }
}
