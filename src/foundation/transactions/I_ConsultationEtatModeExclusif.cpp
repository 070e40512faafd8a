#include "foundation/transactions/I_ConsultationEtatModeExclusif.h"

bool ConsulterModeExclusif(GenreModeExclusif AGenre) {
    Ref<IConsultationEtatModeExclusif> etat = GetConsultationEtatModeExclusif();
    if (!etat || AGenre == GenreModeExclusif::Consultable)
        return bool(etat);
    if (AGenre == GenreModeExclusif::DeCeClient)
        return etat->GetModeExclusifClient();
    return etat->GetModeExclusif() && !etat->GetModeExclusifClient();
}
