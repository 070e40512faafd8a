/*
 * Describes the service for teachers' statuses and adds two helpers that change the default one
 * through it. ChoisirStatutParDefaut finds a status by ratio in the local base, then leaves the
 * change to MettreStatutParDefaut.
 */
#include "interfaces/staff/ServiceSy_StatutProfesseur.h"

#include "objects/engine/BaseXi.h"
#include "objects/tables/staff/TableSy_StatutProfesseur.h"
#include "transport/services/DescriptionService.h"
#include "transport/services/ProxyServiceInvocable.h"

DECRIRE_SERVICE(IServiceStatutProfesseur)

bool MettreStatutParDefaut(const TListeProxiesServicesInvocables& AListe, const TBaseXi& ABase, Cardinal AStatut) {
    // Leaves before the service is touched, so 0 doesn't clear the present default.
    if (!AStatut)
        return false;
    try {
        Ref<IServiceStatutProfesseur> service = GetService<IServiceStatutProfesseur>(AListe);
        // The former default is cleared first, then the new one set. A status that is already the
        // default goes through both calls.
        if (Cardinal ancien = ABase.Xi<TXiStatutProfesseur>().StatutParDefaut())
            service->ModifierDefaut(ancien, false);
        service->ModifierDefaut(AStatut, true);
        return true;
    } catch (const Exception& erreur) {
        Consigner(u"Statut par défaut non modifié : " + erreur.Message());
        return false;
    }
}

bool ChoisirStatutParDefaut(const TListeProxiesServicesInvocables& AListe, const TBaseXi& ABase, Double ARapport) {
    // The search runs outside the other function's try, so an exception from it reaches the caller
    // instead of giving false.
    return MettreStatutParDefaut(AListe, ABase, ABase.Xi<TXiStatutProfesseur>().StatutDeRapportLePlusProche(ARapport));
}
