#pragma once
// Tells the server's journals what happens.
#include "foundation/objects/Interface.h"
#include "http/core/server/EvenementHttp.h"

struct IActivationJournal : virtual IInterface {
    static constexpr TGUID Id = "214C857C-2E3E-4001-B64D-3859441078DE"_guid;

    virtual bool GetActif() = 0;
    virtual void SetActif(bool AActif) = 0;
};

struct IJournalHttp : virtual IActivationJournal {
    static constexpr TGUID Id = "64A374E5-E620-4B6B-B958-8AFAE98E29A1"_guid;

    virtual bool AccepteEvenement(const TEvenementHttp& AEvenement) = 0;
    virtual void EnregistrerEvenement(const TEvenementHttp& AEvenement) = 0;
};

class TGestionnaireJournauxHttp {
public:
    void AjouterJournal(const Ref<IJournalHttp>& AJournal) { FJournaux.push_back(AJournal); }
    void Vider() { FJournaux.clear(); }

    // Every active journal that wants the event gets it. One that fails disturbs neither the others nor the request.
    void EnregistrerEvenement(const TEvenementHttp& AEvenement);

private:
    std::vector<Ref<IJournalHttp>> FJournaux;
};
