#pragma once
#include "transport/clients/OvClient.h"

// The client of the controller, which knows where each planning is served. It heeds only the answers that are addressed to its
// own connection, and executes no request.
class TOvClientControleur : public TOvClient {
public:
    explicit TOvClientControleur(TBoucle& ABoucle = TBoucle::Principale()) : TOvClient(ABoucle) {}

protected:
    bool AccepterReponse(Integer AIdentConnexion) const override { return AIdentConnexion == IdentConnexion(); }
    void TraiterOrdre(const DescriptionClasse& AClasse, TypeEnvoiOrdreReseau AEnvoi) override;
    void RefuserVersion() override { DesactiverClient(MDA_VersionsIncompatibles, TypeLiens::Tout(), true); }
    void DeconnexionApplicatifServeur(Integer AIdentConnexion, const TypeEnvoiDeconnexion& ANotice) override;
};
