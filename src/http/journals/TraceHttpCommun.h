#pragma once
// The full trace, for those who look for a fault: what each client sent and what it was answered, but for the headers
// that prove who asks.
#include "http/journals/JournauxHttp.h"

class TTraceHttpCommun : public Implemente<TJournalHttpCommun, IJournalHttp> {
public:
    using Implemente<TJournalHttpCommun, IJournalHttp>::Implemente;

    bool AccepteEvenement(const TEvenementHttp& AEvenement) override;
    void EnregistrerEvenement(const TEvenementHttp& AEvenement) override;
};
