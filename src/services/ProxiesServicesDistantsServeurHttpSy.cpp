#include "services/ProxiesServicesDistantsServeurHttpSy.h"

#include "netbase/engine/NetBase.h"
#include "objects/tables/BaseXiSy.h"
#include "objects/tables/documents/TableCP_FichierExterne.h"
#include "services/documents/ImplServiceCP_FichierExterne.h"

TProxiesServicesDistantsServeurHttpSy::TProxiesServicesDistantsServeurHttpSy(const Ref<IInterlocuteur>& AInterlocuteur,
                                                                             TBaseXiSy& ABaseXiSy, TNetBase& ANetBase)
    : TProxiesServicesDistantsClientSy(AInterlocuteur) {
    Creer<TServiceFichierExterne>(*this, ABaseXiSy, ANetBase, ABaseXiSy.Xi<TXiFichierExterne>());
}
