/*
 * Runs the command-line test of the SMS gateway: it loads the common product options, tries the
 * server with the SMS and proxy settings, then prints the result or raises it as an exception.
 */
#include "messaging/sms/VerbeSMS.h"

#include "foundation/lifecycle/LigneDeCommande.h"
#include "messaging/TestsConnexion.h"
#include "messaging/mail/StockageParametresInternet.h"
#include "platform/system/Terminal.h"
#include "serialisation/options/OptionsWrapper.h"

bool TraiterVerbeSMS() {
    if (!TCmdLine::VerbeDemande(u"TesterSms"))
        return false;
    TOptionsWrapper::ChargerDepuisFichier(DeclOptionsCommunProduits);
    TypeMessageSimple resultat = TesterServeurSMS(LireReglagesSMS(), LireParametresProxy(), {});
    if (resultat.Genre == GenreMessage::Erreur)
        throw Exception(resultat.Texte);
    AfficherTexte(resultat.Texte + u'\n');
    return true;
}
