#include "messaging/mail/ParametresInternet.h"

#include "foundation/text/ChainesUtiles.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(ParametresInternet, Incomplets, u"Les paramètres d'envoi des e-mails sont incomplets.");

bool TypeParametresSmtp::SontIncomplets() const {
    return !Confirmes || NomServeur.empty() || NomExpediteur.empty() || AdresseExpediteur.empty() || !PortIpServeur ||
           (ConserverUneCopie && AdresseDesCopies.empty()) ||
           (AvecAuthentification && (Identifiant.empty() || MotDePasse.empty()));
}

bool TypeParametresSmtp::EstAdresseInterne(VueChaine AAdresse) const {
    Chaine adresse = EnMinuscules(AAdresse);
    TableauChaine marqueurs = DecouperChaine(EnMinuscules(MarqueursInternes), u";");
    return std::any_of(marqueurs.begin(), marqueurs.end(), [&](const Chaine& AMarqueur) {
        return !AMarqueur.empty() && adresse.find(AMarqueur) != Chaine::npos;
    });
}

Chaine TypeParametresSmtp::DomaineInterne() const {
    Chaine premier = DecouperChaine(MarqueursInternes, u";")[0];
    return premier.substr(premier.find(u'@') + 1);
}

Chaine TexteParametresSmtpIncomplets() {
    return RS_Incomplets;
}
