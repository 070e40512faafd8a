#include "application/Verbes.h"

#include "application/Aide.h"
#include "application/VerbeCleENT.h"
#include "application/connection/IdentiteServeur.h"
#include "foundation/messages/I_MessageSimple.h"
#include "messaging/mail/VerbesSmtp.h"
#include "messaging/sms/VerbeSMS.h"
#include "messaging/support/VerbeAssistance.h"
#include "messaging/vendor/VerbeMiseAJour.h"

std::optional<int> TraiterVerbes() {
    if (std::optional<int> code = VerifierLigneDeCommande())
        return code;
    try {
        if (TraiterVerbeIdentite() || TraiterVerbeCleENT() || TraiterVerbesSmtp() || TraiterVerbeSMS() ||
            TraiterVerbeAssistance() || TraiterVerbeMiseAJour())
            return 0;
    } catch (...) {
        AfficherExceptionCourante();
        return 1;
    }
    return std::nullopt;
}
