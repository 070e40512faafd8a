#pragma once
#include "transport/clients/OvClient.h"

// The client of the data server. That server goes on broadcasting changes while it sends a base: they are held back until the
// base has been read, and then applied in their order.
class TOvClientDonnees : public TOvClient {
public:
    explicit TOvClientDonnees(TBoucle& ABoucle = TBoucle::Principale()) : TOvClient(ABoucle) {}

    // A disconnection ends the load too, and drops what was held back.
    void DebutChargementBase() { FCommandesEnAttente.emplace(); }
    void FinChargementBase() { ExecuterOrdresRetenus(FCommandesEnAttente); }
    bool ChargementBaseEnCours() const { return FCommandesEnAttente.has_value(); }

    // Frames are plain again, and nobody is connected.
    void Deloguer() override;

protected:
    void DeconnexionTcp(Integer AIdentConnexion) override;
    bool AccepterReponse(Integer) const override { return true; }
    void TraiterOrdre(const DescriptionClasse& AClasse, TypeEnvoiOrdreReseau AEnvoi) override;
    bool TraiterHostServeur(const TypeEnvoiHostServeur& AHost) override;
    void RefuserVersion() override { DesactiverClient(MDA_VersionsIncompatibles, TypeLiens::Tout(), false); }
    void DeconnexionApplicatifServeur(Integer AIdentConnexion, const TypeEnvoiDeconnexion& ANotice) override;
    void DebutRequete() override { TraiterDebutRequete.Invoke(); }
    void FinRequete() override { TraiterFinRequete.Invoke(); }

private:
    TypeOrdresRetenus FCommandesEnAttente;
};
