#include "messaging/mail/I_DemandeParametresInternet.h"

#include "messaging/mail/StockageParametresInternet.h"
#include "platform/Erreurs.h"
#include "platform/system/Boucle.h"

namespace {

// Nobody can be asked inside a wait: the dialog would keep it from ending.
bool Editer(TypeParametresSmtp& AParametres) {
    Ref<IDemandeParametresInternet> ecran = GetDemandeParametresInternet();
    if (!ecran || TBoucle::Principale().EstImbriquee() || !ecran->EditerParametres(AParametres, nullptr))
        return false;
    EcrireParametresSmtp(AParametres);
    return true;
}

}  // namespace

TypeParametresSmtp ObtenirParametresSmtpComplets() {
    TypeParametresSmtp parametres = LireParametresSmtp();
    if (parametres.SontIncomplets() && !Editer(parametres)) {
        Consigner(TexteParametresSmtpIncomplets());
        throw EAbort(TexteParametresSmtpIncomplets());
    }
    return parametres;
}

bool ModifierParametresSmtp() {
    TypeParametresSmtp parametres = LireParametresSmtp();
    return Editer(parametres);
}
