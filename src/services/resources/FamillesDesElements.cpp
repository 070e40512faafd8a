/*
 * Looks in the relation table of the base for relations of the element, then reaches the service
 * that writes through the proxies.
 */
#include "services/resources/FamillesDesElements.h"

#include "interfaces/resources/ServiceSy_Famille.h"
#include "objects/tables/resources/TableSy_RelationFamille.h"

namespace {

bool ADesFamilles(const TBaseXi& ABase, TypeGenreFamilles AGenre, Cardinal AElement) {
    return !ABase.Xi<TXiRelationFamille>().RelationsDeLElement(AElement, AGenre).empty();
}

}  // namespace

void RetirerDesFamilles(const TListeProxiesServicesInvocables& AProxies, const TBaseXi& ABase, TypeGenreFamilles AGenre,
                        Cardinal AElement) {
    if (ADesFamilles(ABase, AGenre, AElement))
        GetService<IServiceFamille>(AProxies)->EnleverSousFamillesAElementDuGenre(AGenre, AElement,
                                                                                  OOT_AnnulerSiErreur);
}

// The element keeps its own relations. DupliquerPourLElementDuGenre skips those that the copy
// already has, so a second call adds nothing.
void CopierLesFamilles(const TListeProxiesServicesInvocables& AProxies, const TBaseXi& ABase, TypeGenreFamilles AGenre,
                       Cardinal AElement, Cardinal ACopie) {
    if (ADesFamilles(ABase, AGenre, AElement))
        GetService<IServiceFamille>(AProxies)->DupliquerPourLElementDuGenre(AElement, AGenre, ACopie);
}
