#include "netbase/engine/InfosRollbackParametresBase.h"

#include "netbase/engine/ErreursNetBase.h"
#include "netbase/engine/NetDonneeParametresBase.h"
#include "serialisation/formatters/BinaryFormatter.h"

void TInfosRollbackParametresBase::AddBackupSiNecessaire(TNetParametresBase& AParametres) {
    // Its place is taken first: a block may change one of its own values while it writes itself.
    auto [sauvegarde, nouvelle] = FSauvegardes.try_emplace(AParametres.GetNom());
    if (!nouvelle)
        return;
    try {
        TFluxMemoire flux;
        AParametres.EcrireEntete(*CreerUnique<TBinaryFormatter>(flux));
        sauvegarde->second = std::move(flux.Contenu());
    } catch (const Exception& e) {
        FSauvegardes.erase(sauvegarde);
        JournaliserAnomalieBase(e.Message(), AParametres.GetNom());
    }
}

void TInfosRollbackParametresBase::Rollback() {
    const TNetDonneeParametresBase* blocs = TNetDonneeParametresBase::De(FNetBase);
    for (const auto& [nom, sauvegarde] : FSauvegardes) {
        if (TNetParametresBase* bloc = blocs ? blocs->GetParametre(nom) : nullptr) {
            TFluxMemoire flux(sauvegarde);
            bloc->LireEntete(*CreerUnique<TBinaryFormatter>(flux));
        }
    }
}
