#pragma once
// An object made of typed parameters, such as an order. Each property is one member, declared in one line; the object
// writes, reads and traces them in the order of their declaration, those of the parent class first:
//
//     class TOrdreEssai : public TSerializable {
//         CLASSE(TOrdreEssai, TSerializable)
//     public:
//         Propriete<Cardinal> Numero{*this, u"Numero"};
//         Propriete<Ref<IResultat>> Resultat{*this, u"Resultat"};
//     };
//
// Names are part of the whole form that TFSComplet writes.
#include "serialisation/parameters/Parametre.h"

class TSerializable : public TSerialisableTracable {
    CLASSE(TSerializable, TObjetSerialisable)
public:
    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    Chaine TracerParametres(bool AComplet, TCustomTraceur& ATraceur) override;

protected:
    // By rank, from 0: an order chooses those of its request and of its answer.
    const std::vector<Ref<TCustomParametre>>& Parametres() const { return FParametres; }

private:
    template <class T>
    friend class Propriete;
    template <class P>
    P& Ajouter(const Ref<P>& AParametre) {
        FParametres.push_back(AParametre);
        return *AParametre;
    }

    std::vector<Ref<TCustomParametre>> FParametres;
};

// A reference to any interface travels as one to an object; what a peer sends is checked when it is used.
template <class T>
struct ValeurDePropriete {
    using Type = T;
    static const T& Lire(const T& AValeur) { return AValeur; }
};
template <class I>
struct ValeurDePropriete<Ref<I>> {
    using Type = Ref<IInterface>;
    static Ref<I> Lire(const Ref<IInterface>& AValeur) { return AValeur.Exiger<I>(); }
};

template <class T>
class Propriete {
    using Valeur = ValeurDePropriete<T>;
    using Parametre = TParametre<typename Valeur::Type>;

public:
    Propriete(TSerializable& AObjet, const Char* ANom) : FParametre(AObjet.Ajouter(Parametre::Instancier(ANom))) {}
    Propriete(const Propriete&) = delete;

    // EIntfCastError for an object that lacks the interface.
    decltype(auto) Get() const { return Valeur::Lire(FParametre.GetValeur()); }
    operator T() const { return Get(); }
    Propriete& operator=(T AValeur) {
        FParametre.SetValeur(std::move(AValeur));
        return *this;
    }
    Propriete& operator=(const Propriete& AAutre) { return *this = AAutre.Get(); }

private:
    Parametre& FParametre;  // the object holds it
};
