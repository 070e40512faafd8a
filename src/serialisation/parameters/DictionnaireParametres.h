#pragma once
// The values of one change of a parameter block, by name: what the block sends to the other peers, and what they send
// to it. A change of one value gives it the empty name.
//
//     parametres.Ajouter(u"PLA", Cardinal(12));
//     parametres.Get<Cardinal>(u"PLA")
#include <map>

#include "serialisation/parameters/Parametre.h"

class TDictionnaireParametres {
public:
    // Names are compared exactly. EListError when one is taken.
    void Ajouter(Ref<TCustomParametre> AParametre);
    template <TypeParametre T>
    void Ajouter(Chaine ANom, T AValeur) {
        Ajouter(TParametre<T>::Instancier(std::move(ANom), std::move(AValeur)));
    }

    // Null when there is none.
    const TCustomParametre* GetParametre(VueChaine ANom) const;

    // EExceptionLectureFichier for an unknown name, EInvalidCast for a value of another type.
    template <TypeParametre T>
    const T& Get(VueChaine ANom) const {
        return Exiger(ANom).Valeur<T>();
    }
    // False for an unknown name, which changes nothing.
    template <TypeParametre T>
    bool TryGet(VueChaine ANom, T& AValeur) const {
        const TCustomParametre* parametre = GetParametre(ANom);
        if (parametre)
            AValeur = parametre->Valeur<T>();
        return parametre;
    }

    // Their number, then the name, the class and the value of each. Reading adds them.
    void Serialiser(IFormatter& AFormatter) const;
    void Deserialiser(IFormatter& AFormatter);

private:
    const TCustomParametre& Exiger(VueChaine ANom) const;

    std::map<Chaine, Ref<TCustomParametre>, std::less<>> FParametres;
};
