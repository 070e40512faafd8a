#pragma once
// Associations: the value of each key, in key order. An absent key has the default value, and a key that is given the
// default value goes.
//
// The type of the values tells who owns them: an association of std::unique_ptr frees a value that is replaced or
// removed, one of plain pointers doesn't.
#include "foundation/containers/PairesTriees.h"

template <class K, class V>
class Association : public PairesTriees<K, V> {
public:
    using typename PairesTriees<K, V>::VueCle;

    explicit Association(V AValeurDefaut = {}) : FValeurDefaut(std::move(AValeurDefaut)) {}

    const V& GetValeur(VueCle ACle) const {
        const V* valeur = this->Chercher(ACle);
        return valeur ? *valeur : FValeurDefaut;
    }
    void SetValeur(VueCle ACle, V AValeur);

    Integer GetNombre() const { return Integer(this->Nombre()); }
    bool ContientCle(VueCle ACle) const { return this->Chercher(ACle); }
    // False when the key wasn't there.
    bool DissocierCle(VueCle ACle);
    using PairesTriees<K, V>::Vider;

private:
    V FValeurDefaut;
};

template <class K, class V>
void Association<K, V>::SetValeur(VueCle ACle, V AValeur) {
    std::size_t position;
    if (AValeur == FValeurDefaut)
        DissocierCle(ACle);
    else if (this->Chercher(ACle, position))
        this->EnPosition(position).Valeur = std::move(AValeur);
    else
        this->Inserer(position, ACle, std::move(AValeur));
}

template <class K, class V>
bool Association<K, V>::DissocierCle(VueCle ACle) {
    std::size_t position;
    bool presente = this->Chercher(ACle, position);
    if (presente)
        this->Retirer(position);
    return presente;
}

// The values of these are std::unique_ptr<T>, T* or Ref<T>.
template <class V>
using TAssociationStringObject = Association<Chaine, V>;
template <class V>
using TAssociationCardinalObjet = Association<Cardinal, V>;

using TAssociationCardinalCardinal = Association<Cardinal, Cardinal>;
using TAssociationStringCardinal = Association<Chaine, Cardinal>;

// Classes stand for each other and for objects; null is no class.
struct DescriptionClasse;
class TObjet;
using TAssociationClasseClasse = Association<const DescriptionClasse*, const DescriptionClasse*>;
using TAssociationObjetClasse = Association<const TObjet*, const DescriptionClasse*>;

extern template class Association<Cardinal, Cardinal>;
extern template class Association<Chaine, Cardinal>;
