#pragma once
// A typed parameter: one named value that travels as an object, in the changes of parameter blocks and as the
// properties of orders. Each type of value has its class, TParametreInteger, TParametreString and so on, which a stream
// can name.
//
//     Ref<TCustomParametre> parametre = TParametreInteger::Instancier(u"PLA", 12);
//     parametre->Valeur<Integer>()
#include "serialisation/parameters/Methodes.h"
#include "serialisation/parameters/SerialisableTracable.h"

template <TypeParametre T>
class TParametre;

// The elements form of a parameter is its value alone.
class TCustomParametre : public Implemente<TSerialisableTracable, IFSElements> {
    CLASSE(TCustomParametre, TObjetSerialisable)
public:
    explicit TCustomParametre(Chaine ANom) : FNom(std::move(ANom)) {}

    const Chaine& GetNom() const { return FNom; }
    void SetNom(Chaine ANom) { FNom = std::move(ANom); }

    // Raises EInvalidCast when the value is of another type.
    template <TypeParametre T>
    const T& Valeur() const;

    virtual void Assigner(const TCustomParametre& ASource);

    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

private:
    Chaine FNom;
    // These mean something to older peers only, and travel with the parameter.
    Boolean FLibererValeur = false;
    Integer FEntier = 0;
};

template <TypeParametre T>
class TParametre : public TCustomParametre {
    CLASSE(TParametre, TCustomParametre)
public:
    explicit TParametre(Chaine ANom = {}, T AValeur = {});
    static Ref<TParametre> Instancier(Chaine ANom, T AValeur = {});

    const T& GetValeur() const { return FValeur; }
    void SetValeur(T AValeur) { FValeur = std::move(AValeur); }

    void Assigner(const TCustomParametre& ASource) override;
    void SerialiserValeur(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void DeserialiserValeur(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    Chaine TracerContenu(TCustomTraceur& ATraceur) override;

private:
    T FValeur;
};

#define DECLARER_PARAMETRE(Nom, T)                        \
    using TParametre##Nom = TParametre<T>;                \
    template <>                                           \
    const DescriptionClasse TParametre##Nom::Description; \
    extern template class TParametre<T>;
TYPES_PARAMETRES(DECLARER_PARAMETRE)
#undef DECLARER_PARAMETRE

template <TypeParametre T>
const T& TCustomParametre::Valeur() const {
    auto* parametre = dynamic_cast<const TParametre<T>*>(this);
    if (!parametre)
        ErreurConversion();
    return parametre->GetValeur();
}
