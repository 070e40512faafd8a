/*
 * Tells the letter service and then the SMS service that the person with this genre and number is
 * going, each through its proxy in the list.
 */
#include "services/documents/Messages.h"

#include "interfaces/documents/ServiceSy_LettreEnvoyee.h"
#include "interfaces/documents/ServiceSy_SMSEnvoye.h"
#include "transport/services/ProxyServiceInvocable.h"

void OublierDansLesMessages(const TListeProxiesServicesInvocables& AListe, TypeGenreIndividuMessage AGenre,
                            Cardinal ANumero) {
    GetService<IServiceLettreEnvoyee>(AListe)->GererSuppressionCibleOuDestinataire(AGenre, ANumero);
    GetService<IServiceSMSEnvoye>(AListe)->GererSuppressionCibleOuDestinataire(AGenre, ANumero);
}
