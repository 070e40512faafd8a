#pragma once
// Keeps the server as the administrator's settings want it, from its start on and after each change: port, compression,
// connections kept open, journal of events, and who may read the journals. It also tells the server which proxies to believe.
#include "http/core/server/OvServeurHttp.h"
#include "http/settings/ParametresServeurHttp.h"

class TReglageServeurHttp {
public:
    // The server, its journal and its page outlive this object.
    TReglageServeurHttp(TOvServeurHttp& AServeur, IActivationJournal& AEvenements,
                        TTraitementRequeteHttp& AConsultationJournaux, Ref<IGestionParametresServeurHttp> AParametres);
    ~TReglageServeurHttp();
    TReglageServeurHttp(const TReglageServeurHttp&) = delete;

private:
    void Appliquer();

    TOvServeurHttp& FServeur;
    IActivationJournal& FEvenements;
    TTraitementRequeteHttp& FConsultationJournaux;
    Ref<IGestionParametresServeurHttp> FParametres;
};
