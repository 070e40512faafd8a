#pragma once
// What the managers of initial articles of a planning share. They create through the services of their tables.
#include "foundation/product/TypeVersion.h"
#include "objects/engine/BaseXi.h"

class TGestionnaireArticlesInitiauxSy : public TGestionnaireArticlesInitiaux {
public:
    // Once, before the first step.
    void Attacher(TBaseXi& ABase, TypeVersion AVersionOrigine);

protected:
    TBaseXi& Base() const { return *FBase; }
    template <class T>
    T& Xi() const {
        return FBase->Xi<T>();
    }
    const TypeVersion& VersionOrigine() const { return FVersionOrigine; }

    // A failure goes to the journal, and the base does without that article. Answers whether all went well.
    static bool Essayer(const std::function<void()>& ACreation);
    // Tells the journal of an article that this program has no service to create or to change.
    static void SignalerSansService(const TXiClientServeur_& ATable, VueChaine AArticle);

private:
    TBaseXi* FBase = nullptr;
    TypeVersion FVersionOrigine;
};
