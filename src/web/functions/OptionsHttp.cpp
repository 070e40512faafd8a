#include "web/functions/OptionsHttp.h"

namespace {

constexpr DeclOption OptionsApplication[] = {
    {"Debug", u"DEBUG"},
    SansEffet({"FenetreDebug", u"Fenêtre de debug sur le client leger par la touche ²", u"Fenêtre debug"}),
    SansEffet({"DesactiverMemCheck", u"Desactiver MemCheck lors des requetes pour evaluation charge",
               u"Desactiver MemCheck"}),
    {"ChiffrementNumeroRessource", u"Chiffrement Numero Ressource", u"Chiffrement Numero Ressource"},
    {"Doctype", u"Choix du doctype"},
    {"EmailParSMTP", u"Envoie des emails par SMTP", u"Email par SMTP"},
};

constexpr DeclOption OptionsCommunes[] = {
    {"TempsExpirationSessionEnSecondes", u"Durée d'inactivité, en secondes, après laquelle une session web expire"},
    SansEffet({"ServeurHttpEstClientCas", u"Le serveur HTTP est client CAS"}),
    SansEffet({"ActiverGenerationCertificat", u"Activer la génération de certificat"}),
    SansEffet({"PermettreUsurpationUrlClientCas", u"Permettre l'usurpation de l'URL du client CAS"}),
};

}  // namespace

constexpr DeclNomOptions DeclOptionsApplicationHttp{u"Options Sy .NET", OptionsApplicationHttp, OptionsApplication};
constexpr DeclNomOptions DeclOptionsCommunProduitsServeurHttp{u"Options CommunProduits .NET",
                                                              OptionsCommunProduitsServeurHttp, OptionsCommunes};
