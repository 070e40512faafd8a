#pragma once
// The registry through which the parts of the program find each other. Every long-lived component is published under the
// GUID of the interface that others use; they ask for it by an accessor, declared in one line beside that interface:
//
//     ACCESSEUR_EXTENSION(GestionnaireCAS)  // Ref<IGestionnaireCAS> GetGestionnaireCAS()
//     …
//     TSingletonDictionnaireExtensions::Objet().AjouterExtension(IGestionnaireCAS::Id, Creer<TGestionnaireCAS>());
//
// There is no lock: components come and go on the main thread, while no other thread looks for one.
#include <typeindex>
#include <unordered_map>

#include "foundation/objects/ClasseFinalisable.h"
#include "foundation/objects/Interface.h"

class TDictionnaireExtensions {
public:
    TDictionnaireExtensions();
    ~TDictionnaireExtensions();

    // Raises EListError when a GUID is taken: the component found there stays, as does what was added before it.
    template <class I>
    void AjouterExtension(const TGUID& AGuid, const Ref<I>& AInterface) {
        Ajouter(AGuid, {AInterface, typeid(I)});
    }
    template <class I>
    void AjouterExtension(std::initializer_list<TGUID> AGuids, const Ref<I>& AInterface) {
        for (const TGUID& guid : AGuids)
            AjouterExtension(guid, AInterface);
    }

    // The component as it was published, empty when there is none.
    Ref<IInterface> GetExtension(const TGUID& AGuid) const;

    // Removes the GUID and every other one that holds the same interface of the same object.
    void SupprimerExtension(const TGUID& AGuid);
    void ViderExtensions();

private:
    struct Extension {
        Ref<IInterface> Objet;
        std::type_index Interface;  // through which the object was given: two interfaces of one object are told apart
        bool operator==(const Extension&) const = default;
    };
    void Ajouter(const TGUID& AGuid, const Extension& AExtension);

    std::unordered_map<TGUID, Extension> FExtensions;
};

using TSingletonDictionnaireExtensions = TSingleton<TDictionnaireExtensions>;

// Empty when the component isn't published; EIntfCastError when it lacks the interface of its GUID.
template <class I>
Ref<I> ObtenirExtension() {
    return TSingletonDictionnaireExtensions::Objet().GetExtension(IdDe<I>()).template Exiger<I>();
}

#define ACCESSEUR_EXTENSION(Nom)           \
    inline Ref<I##Nom> Get##Nom() {        \
        return ObtenirExtension<I##Nom>(); \
    }
