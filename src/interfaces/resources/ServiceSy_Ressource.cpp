/*
 * Describes the resource service and wraps its SupprimerTableau in a plain function, which turns
 * the service's result or exception into a bool.
 */
#include "interfaces/resources/ServiceSy_Ressource.h"

#include "objects/tables/GlobalesTablesXi.h"
#include "transport/services/DescriptionService.h"
#include "transport/services/ProxyServiceInvocable.h"

DECRIRE_SERVICE(IServiceRessource)

bool SupprimerRessourcesTableau(std::span<const Cardinal> ANumeros, TypeEnsembleCardinal* AEchecs) {
    if (ANumeros.empty())
        return true;
    try {
        Ref<IServiceRessource> service = GetService<IServiceRessource>(BaseXiSy().Proxies());
        Ref<IResultat> resultat = service->SupprimerTableau(ANumeros, OOT_ContinuerSiErreurRetourSucces);
        // No result at all counts as success, like one that isn't a failure.
        if (!resultat || !resultat->EstEchec())
            return true;
        Ref<IResultatOperationTableau> tableau = resultat.Comme<IResultatOperationTableau>();
        if (AEchecs && tableau)
            AEchecs->Add(tableau->GetEchecs());
    } catch (const Exception& erreur) {
        Consigner(u"Ressources non supprimées : " + erreur.Message());
    }
    // A caught exception ends here too: if the call itself threw, AEchecs gained nothing, so false
    // with no new numbers is possible.
    return false;
}
