#pragma once
// A data item: a named piece of a network base that is stored and transmitted, a table or the parameter blocks. It is
// written and read in four steps; all four run whatever the earlier ones answer, and what they answered is raised at the
// end, as one error.
//
// The base owns its items, and makes them all anew when its version changes: keep none across a load.
#include "foundation/events/MulticastEvent.h"
#include "foundation/product/TypeVersion.h"
#include "serialisation/results/Resultat.h"

class TCommandeModification;
class TCustomNetDonnee;
class TNetBase;

// While partial sending is on, an item writes only what has been selected in it.
struct INetEnvoiPartiel : virtual IInterface {
    static constexpr TGUID Id = "79809FF8-A5A9-47E5-A885-26BF29C359D1"_guid;

    virtual bool GetEnvoiPartiel() const = 0;
    virtual void SetEnvoiPartiel(bool AEnvoiPartiel) = 0;
};

TYPE_METHODE(TOnDeleteCustomNetDonnee, void(TCustomNetDonnee& ADonnee));

class TCustomNetDonnee : public Implemente<TObjetSerialisable, INetEnvoiPartiel> {
public:
    // AVersion is the first version of the base that has the item.
    TCustomNetDonnee(TNetBase& ANetBase, Chaine ANom, TypeVersion AVersion = {});

    const Chaine& GetNom() const { return FNom; }
    const TypeVersion& GetVersion() const { return FVersion; }
    TNetBase& NetBase() const { return FNetBase; }
    // Stands in front of the item in a base file, where nobody reads it. It counts in the fingerprints all the same: it
    // must be spelled as the data server does, "TNetCivilite".
    virtual Chaine NomDeLaClasse() const = 0;
    // The object table that the item fills, by the name of its class; empty for none.
    virtual Chaine GetLibelle() const { return {}; }

    // Raise EExceptionSerializationNetDonnee and EExceptionDeserializationNetDonnee.
    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

    // A change that the data server has sent, or that stands at the end of a base file.
    virtual Ref<IResultat> AppliquerCommande(TCommandeModification& /*ACommande*/) { return nullptr; }

    bool GetEnvoiPartiel() const override { return FEnvoiPartiel; }
    void SetEnvoiPartiel(bool AEnvoiPartiel) override;

    TMulticastEvent<TOnDeleteCustomNetDonnee> OnDelete;

protected:
    virtual Ref<IResultat> AvantSerialisation() { return nullptr; }
    virtual Ref<IResultat> SerialiserEntete(IFormatter& AFormatter) = 0;
    virtual Ref<IResultat> SerialiserDonnees(IFormatter& AFormatter) = 0;
    virtual Ref<IResultat> ApresSerialisation() { return nullptr; }

    virtual Ref<IResultat> AvantDeserialisation() { return nullptr; }
    virtual Ref<IResultat> DeserialiserEntete(IFormatter& AFormatter) = 0;
    virtual Ref<IResultat> DeserialiserDonnees(IFormatter& AFormatter) = 0;
    virtual Ref<IResultat> ApresDeserialisation() { return nullptr; }

    // Partial sending has been switched on, or off.
    virtual void Activer() {}
    virtual void Desactiver() {}

    void AvantDestruction() override;

private:
    TNetBase& FNetBase;
    const Chaine FNom;
    const TypeVersion FVersion;
    bool FEnvoiPartiel = false;
};
