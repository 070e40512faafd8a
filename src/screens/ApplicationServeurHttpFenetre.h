#pragma once
// The publication server with its windows on top. It is the same server for its files too, which bear the name of its class:
// this one has no description of its own.
#include "application/ApplicationServeurHttp.h"
#include "foundation/lifecycle/InstanceUnique.h"
#include "gui/ApplicationFenetres.h"

class TApplicationServeurHttpFenetre : public TApplicationServeurHttp {
public:
    // In a window of its own, which is closed by whoever has read it.
    void AfficherMessage(const Chaine& ATitre, const Chaine& AMessage) override;

protected:
    void InitialiserApplication() override;
    void LancerApplication() override;
    void TerminerApplication() override;

private:
    std::unique_ptr<TApplicationFenetres> FFenetres;
    std::optional<TAppelsDesAutresInstances> FAppels;
    bool FMessagesMontres = false;
};
