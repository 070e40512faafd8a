#pragma once
// A parameter's value as serialisers see it: an address and the description of its C++ type.
#include "foundation/objects/Description.h"
#include "foundation/objects/Objet.h"

// The bits of a parameter's mode. ModeEntreeSortie, exactly, is that of an object that comes back into the caller's own,
// without its class name.
constexpr Byte ModeEntree = 1;
constexpr Byte ModeSortie = 2;
constexpr Byte ModeEntreeSortie = ModeEntree | ModeSortie;
constexpr Byte ModeReference = 4;

struct ValeurParametre {
    void* Adresse;
    const DescriptionType& Type;

    template <class T>
    T& En() const {
        return *static_cast<T*>(Adresse);
    }
    ValeurParametre Champ(std::size_t ARang) const {
        return {static_cast<Byte*>(Adresse) + Type.Champs[ARang].Decalage, *Type.Champs[ARang].Type};
    }
};

// The description of a Ref, whose kind is tkInterface whether it holds an interface or an object.
struct DescriptionReference : DescriptionType {
    std::optional<TGUID> Interface;  // none for a class
    Ref<IInterface> (*Lire)(const void* AReference);
    // Raises when the object isn't of the reference's type.
    void (*Affecter)(void* AReference, const Ref<IInterface>& AObjet);
};

template <class T>
struct Decrit<Ref<T>> {
    static constexpr bool EstClasse = std::is_base_of_v<TObjet, T>;

    static constexpr std::optional<TGUID> Interface() {
        if constexpr (EstClasse)
            return {};
        else
            return T::Id;
    }
    static Ref<IInterface> Lire(const void* AReference) { return *static_cast<const Ref<T>*>(AReference); }
    static void Affecter(void* AReference, const Ref<IInterface>& AObjet) {
        Ref<T>& reference = *static_cast<Ref<T>*>(AReference);
        if constexpr (EstClasse) {
            reference = dynamic_cast<T*>(AObjet.Get());
            if (AObjet && !reference)
                ErreurConversion();
        } else {
            reference = AObjet.Exiger<T>();
        }
    }

    static constexpr DescriptionReference Type{
        {.Nom = "Ref", .Sorte = tkInterface, .Taille = sizeof(Ref<T>)}, Interface(), Lire, Affecter};
};
