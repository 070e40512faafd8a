#include "messaging/mail/VerbesSmtp.h"

#include "foundation/lifecycle/LigneDeCommande.h"
#include "messaging/mail/ClientSmtp.h"
#include "messaging/mail/StockageParametresInternet.h"
#include "platform/system/Terminal.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(VerbesSmtp, MotDePasse, u"Mot de passe SMTP : ");
TEXTE_TRADUISIBLE(VerbesSmtp, NombreAttendu, u"-%s attend un nombre de 0 à %u.");
TEXTE_TRADUISIBLE(VerbesSmtp, Reussi, u"Le serveur SMTP accepte la connexion et l'expéditeur.");

namespace {

template <class T>
void Affecter(T& AChamp, VueChaine ANom, const Chaine& ATexte) {
    if constexpr (std::is_integral_v<T>) {
        constexpr Cardinal Maximum = std::numeric_limits<T>::max();
        std::optional<Int64> valeur = LireEntier(ATexte);
        if (!valeur || *valeur < 0 || *valeur > Maximum)
            throw EConvertError(RS_NombreAttendu.Formater(ANom, Maximum));
        AChamp = T(*valeur);
    } else {
        AChamp = ATexte;
    }
}

Chaine EnTexte(const Chaine& AValeur) {
    return AValeur;
}
Chaine EnTexte(Cardinal AValeur) {
    return CardinalEnTexte(AValeur);
}

// Answers whether the command line changes any.
bool Modifier(TypeParametresSmtp& AParametres) {
    bool modifies = false;
    for (const ReglageSmtp& reglage : ReglagesSmtp()) {
        if (std::optional<Chaine> texte = TCmdLine::ValeurParam(reglage.Nom)) {
            std::visit([&](auto AChamp) { Affecter(AParametres.*AChamp, reglage.Nom, *texte); }, reglage.Champ);
            modifies = true;
        }
    }
    bool manque = modifies && AParametres.AvecAuthentification && AParametres.MotDePasse.empty();
    if (!manque && !TCmdLine::ValeurParam(u"MotDePasse"))
        return modifies;
    AParametres.MotDePasse = DemanderLigne(RS_MotDePasse.Texte(), true);
    return true;
}

void ParametresSmtp() {
    TypeParametresSmtp parametres = LireParametresSmtp();
    if (Modifier(parametres)) {
        EcrireParametresSmtp(parametres);
        parametres.Confirmes = true;
    }
    for (const ReglageSmtp& reglage : ReglagesSmtp()) {
        Chaine valeur = std::visit([&](auto AChamp) { return EnTexte(parametres.*AChamp); }, reglage.Champ);
        AfficherTexte(Formater(u"-%-22s%s\n", reglage.Nom, valeur));
    }
    if (parametres.SontIncomplets())
        Consigner(TexteParametresSmtpIncomplets());
}

void TesterSmtp() {
    TCustomTraceur traceur;
    traceur.OnTraceChangeEvent = [](TCustomTraceur&, const Chaine& ALigne) {
        AfficherTexte(Chaine(SansBlancs(ALigne)) + u'\n');
    };
    TClientSmtp(LireParametresSmtp(), {.Traceur = &traceur}).Tester();
    AfficherTexte(RS_Reussi.Texte() + u'\n');
}

}  // namespace

bool TraiterVerbesSmtp() {
    if (TCmdLine::VerbeDemande(u"ParametresSmtp"))
        ParametresSmtp();
    else if (TCmdLine::VerbeDemande(u"TesterSmtp"))
        TesterSmtp();
    else
        return false;
    return true;
}
