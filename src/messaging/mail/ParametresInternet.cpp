#include "messaging/mail/ParametresInternet.h"

#include "foundation/text/ChainesUtiles.h"
#include "platform/text/Format.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(ParametresInternet, Incomplets, u"Les paramètres d'envoi des e-mails sont incomplets.");
TEXTE_TRADUISIBLE(ParametresInternet, SansNom, u"Vous devez spécifier le nom de l'expéditeur.");
TEXTE_TRADUISIBLE(ParametresInternet, SansAdresse, u"Vous devez spécifier l'adresse électronique de l'expéditeur.");
TEXTE_TRADUISIBLE(ParametresInternet, SansAdresseDesCopies,
                  u"Vous devez spécifier l'adresse électronique de destination des copies.");
TEXTE_TRADUISIBLE(ParametresInternet, SansServeur,
                  u"Vous devez spécifier le nom ou l'adresse IP du serveur de messagerie.");
TEXTE_TRADUISIBLE(ParametresInternet, Port, u"Le numéro de port doit être un nombre de 1 à 65535.");
TEXTE_TRADUISIBLE(ParametresInternet, SansIdentifiant,
                  u"Vous devez spécifier un identifiant pour la connexion au serveur de messagerie.");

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

std::optional<TypeRefusParametresSmtp> VerifierParametresSmtp(const TypeParametresSmtp& AParametres) {
    const struct {
        bool Manque;
        ChampSmtp Champ;
        const TexteTraduisible& Message;
    } regles[] = {
        {AParametres.NomExpediteur.empty(), ChampSmtp::NomExpediteur, RS_SansNom},
        {AParametres.AdresseExpediteur.empty(), ChampSmtp::AdresseExpediteur, RS_SansAdresse},
        {AParametres.ConserverUneCopie && AParametres.AdresseDesCopies.empty(), ChampSmtp::AdresseDesCopies,
         RS_SansAdresseDesCopies},
        {AParametres.NomServeur.empty(), ChampSmtp::NomServeur, RS_SansServeur},
        {AParametres.PortIpServeur == 0, ChampSmtp::PortIpServeur, RS_Port},
        {AParametres.AvecAuthentification && AParametres.Identifiant.empty(), ChampSmtp::Identifiant,
         RS_SansIdentifiant},
    };
    for (const auto& regle : regles) {
        if (regle.Manque)
            return TypeRefusParametresSmtp{regle.Champ, regle.Message};
    }
    return std::nullopt;
}

Word LirePortSmtp(VueChaine ATexte) {
    VueChaine texte = SansBlancs(ATexte);
    if (texte.empty())
        return TypeParametresSmtp().PortIpServeur;
    std::optional<Int64> port = LireEntier(texte);
    return port && std::in_range<Word>(*port) ? Word(*port) : 0;
}

Chaine TexteParametresSmtpIncomplets() {
    return RS_Incomplets;
}
