#pragma once
// The plain serialisation context, and how calls and results name tables through one.
#include <map>

#include "foundation/objects/ObjetInterfacable.h"
#include "transport/services/I_ContexteSerialisation.h"

struct IFormatter;
class TXiClientServeur_;

class TContexteSerialisation : public Implemente<TObjetInterfacable, IContexteSerialisation> {
public:
    TObjet& GetObjet(VueChaine ANom) const override;
    void SetObjet(VueChaine ANom, TObjet* AObjet) override;
    Ref<IInterface> GetInterfaceContexte(VueChaine ANom) const override;
    void SetInterfaceContexte(VueChaine ANom, Ref<IInterface> AInterface) override;

private:
    std::map<Chaine, TObjet*, std::less<>> FObjets;
    std::map<Chaine, Ref<IInterface>, std::less<>> FInterfaces;
};

// What calls and results need of a network table: the object that a context answers for a table's name, which is also
// that table's persistence.
class ITableReseau {
public:
    virtual TXiClientServeur_& TableXi() const = 0;
    // One record in the table's network form, its references as idents.
    virtual void EcrireArticleVersFormatter(const void* ARecord, IFormatter& AFormatter) = 0;
    virtual void LireArticleDepuisFormatter(IFormatter& AFormatter, void* ARecord) = 0;

protected:
    ~ITableReseau() = default;
};

// The object of that name in the formatter's context. Raises when there is no context or no such name, and EInvalidCast
// when the object is no T.
TObjet& ObjetDuContexte(const IFormatter& AFormatter, VueChaine ANom);
template <class T>
T& ObjetDuContexte(const IFormatter& AFormatter, VueChaine ANom) {
    T* objet = dynamic_cast<T*>(&ObjetDuContexte(AFormatter, ANom));
    if (!objet)
        ErreurConversion();
    return *objet;
}

// The name under which a table travels, and the reader's own table of that name. Both raise when there is none.
Chaine NomReseauDeTable(const TXiClientServeur_& ATable);
TXiClientServeur_& TableDeNomReseau(const IFormatter& AFormatter, VueChaine ANom);
