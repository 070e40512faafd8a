#pragma once
// The data item "PARAMBASE": it holds the parameter blocks of a base and hands them the changes that the data server
// sends. Its own DATA block is empty, since the blocks stand in the PARAM block of the file.
#include <map>

#include "netbase/engine/CustomNetDonnee.h"
#include "netbase/engine/NetParametresBase.h"

class TNetDonneeParametresBase : public TCustomNetDonnee {
public:
    explicit TNetDonneeParametresBase(TNetBase& ANetBase, TypeVersion AVersion = {});

    // That of a base, null when it has none.
    static TNetDonneeParametresBase* De(const TNetBase& ANetBase);

    // Null is ignored.
    void AjouterParametres(std::unique_ptr<TNetParametresBase> AParametres);
    // By the exact name; null when there is none.
    TNetParametresBase* GetParametre(VueChaine ANom) const;

    Chaine NomDeLaClasse() const override { return u"TNetDonneeParametresBase"; }
    // A change for an unknown block is logged, and is no failure.
    Ref<IResultat> AppliquerCommande(TCommandeModification& ACommande) override;

protected:
    Ref<IResultat> SerialiserEntete(IFormatter&) override { return nullptr; }
    Ref<IResultat> SerialiserDonnees(IFormatter&) override { return nullptr; }
    Ref<IResultat> DeserialiserEntete(IFormatter&) override { return nullptr; }
    Ref<IResultat> DeserialiserDonnees(IFormatter&) override { return nullptr; }

private:
    std::map<Chaine, std::unique_ptr<TNetParametresBase>, std::less<>> FParametresBase;
};
