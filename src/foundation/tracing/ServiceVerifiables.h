#pragma once
// Checks, while the program has nothing else to do, whatever registers here, and tells of the errors by an event. Nobody
// switches it on by itself.
#include "foundation/lifecycle/ServiceOrvane.h"
#include "foundation/threads/StockageParThread.h"

struct IVerifiable : virtual IInterface {
    static constexpr TGUID Id = "8DA79C1D-901D-4D7B-A53C-B7C615F57A0A"_guid;

    // The problems found, or nothing.
    virtual Ref<IResultat> Verifier() = 0;
};

TYPE_METHODE(TErreurVerificationEvent, void(const Ref<IErreur>& AErreur));

// Each thread registers and checks its own objects.
class TServiceVerifiables : public TServiceOrvane {
public:
    using TServiceOrvane::TServiceOrvane;

    // False when it can't be checked or is there already.
    bool Ajouter(const Ref<IInterface>& AInterface);
    bool Enlever(const Ref<IInterface>& AInterface);

protected:
    Ref<IErreur> Executer() override;

private:
    TStockageParThread<std::vector<Ref<IVerifiable>>> FVerifiables;
};

// The one of the process, which TServicesApplication knows.
struct TVerifiables {
    TVerifiables();
    ~TVerifiables();

    const Ref<TServiceVerifiables> Service;
};
using TSingletonVerifiables = TSingleton<TVerifiables>;
