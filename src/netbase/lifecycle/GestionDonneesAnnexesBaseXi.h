#pragma once
// Tells the side that executes a call whether the caller only simulates, and there runs each call in a transaction: one
// that is simulated or fails leaves the base as it was. Read from a stream, it binds itself to the reader's base.
#include "serialisation/formatters/ObjetSerialisable.h"
#include "transport/services/ProxyServiceInvocable.h"

class TBaseXi;

class TGestionDonneesAnnexesBaseXi : public Implemente<TObjetSerialisable, IGestionDonneesAnnexes> {
    CLASSE(TGestionDonneesAnnexesBaseXi, TObjetSerialisable)
public:
    explicit TGestionDonneesAnnexesBaseXi(TBaseXi* ABaseXi = nullptr) : FBaseXi(ABaseXi) {}

    Octets GetDonneesAnnexes() override;
    Ref<IInterface> DebutInvocation(VueOctets ADonneesAnnexes) override;
    void FinInvocation(const Ref<IInterface>& AInvocation, bool ASucces) override;

    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

private:
    TBaseXi& BaseXi() const;

    TBaseXi* FBaseXi;
};
