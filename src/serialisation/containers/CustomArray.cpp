#include "serialisation/containers/CustomArray.h"

#include "foundation/containers/Dichotomie.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"

REALISER_CLASSE_ABSTRAITE(TCustomArray)
REALISER_CLASSE(TArrayOfString)
REALISER_CLASSE(TArrayOfObject)
REALISER_CLASSE(TArrayOfCardinal)
REALISER_CLASSE(TArrayOfDomaine)
REALISER_CLASSE(TArrayOfNumero)

namespace {

template <class T>
struct Avant {
    Integer Mode;
    bool operator()(const T& A1, const T& A2) const { return TMethodes<T>::Comparer(A1, A2, Mode) < 0; }
};

}  // namespace

void TCustomArray::SetToujoursTrie(bool AToujoursTrie) {
    if (AToujoursTrie == FReglages.ToujoursTrie)
        return;
    if (AToujoursTrie)
        Trier(FReglages.ModeComparaison);
    else
        FReglages.DoublonsAutorises = true;
    FReglages.ToujoursTrie = AToujoursTrie;
}

void TCustomArray::SetDoublonsAutorises(bool ADoublonsAutorises) {
    if (!ADoublonsAutorises && FReglages.DoublonsAutorises) {
        SetToujoursTrie(true);
        FReglages.DoublonsAutorises = ContientDoublons();
    } else {
        FReglages.DoublonsAutorises = ADoublonsAutorises;
    }
}

void TCustomArray::Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    AFormatter.WriteInteger(GetNombreElements());  // the room that the reader makes
    AFormatter.WriteInteger(FReglages.IncrementTaille);
    AFormatter.WriteBool(FReglages.LibererElements);
    AFormatter.WriteBool(FReglages.Trie);
    AFormatter.WriteInteger(FReglages.ModeComparaison);
    AFormatter.WriteInterface(FReglages.ParamComparaison, AFormat);
    AFormatter.WriteBool(FReglages.ToujoursTrie);
    AFormatter.WriteBool(FReglages.DoublonsAutorises);
    AFormatter.WriteBool(FReglages.TracageActif);
    AFormatter.WriteInteger(GetNombreElements());
    SerialiserElements(AFormatter, AFormat);
}

void TCustomArray::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    Vider();
    Integer taille;
    AFormatter.ReadInteger(taille);  // what the writer had reserved, which is no count
    AFormatter.ReadInteger(FReglages.IncrementTaille);
    AFormatter.ReadBool(FReglages.LibererElements);
    AFormatter.ReadBool(FReglages.Trie);
    AFormatter.ReadInteger(FReglages.ModeComparaison);
    AFormatter.ReadInterface(FReglages.ParamComparaison, AFormat);
    AFormatter.ReadBool(FReglages.ToujoursTrie);
    AFormatter.ReadBool(FReglages.DoublonsAutorises);
    AFormatter.ReadBool(FReglages.TracageActif);
    DeserialiserElements(AFormatter, AFormat);
}

Chaine TCustomArray::TracerContenu(TCustomTraceur& ATraceur) {
    if (!FReglages.TracageActif)
        return {};
    const std::pair<VueChaine, Integer> attributs[] = {
        {u"NombreElements", GetNombreElements()},
        {u"Taille", GetNombreElements()},
        {u"IncrementTaille", FReglages.IncrementTaille},
        {u"LibererElements", FReglages.LibererElements},
        {u"Trie", FReglages.Trie},
        {u"ModeComparaison", FReglages.ModeComparaison},
        {u"ToujoursTrie", FReglages.ToujoursTrie},
        {u"DoublonsAutorises", FReglages.DoublonsAutorises},
    };
    Chaine texte;
    for (auto& [nom, valeur] : attributs)
        texte += ATraceur.TracerAttribut(nom, EntierEnTexte(valeur));
    return texte;
}

Chaine TCustomArray::TracerParametres(bool AAvecParametres, TCustomTraceur& ATraceur) {
    if (!FReglages.TracageActif)
        return {};
    Chaine texte = ATraceur.TracerParagraphe(u"ParamComparaison", {}, [&] {
        return TMethodes<RefObjet>::Tracer(FReglages.ParamComparaison, AAvecParametres, ATraceur);
    });
    return texte + ATraceur.TracerParagraphe(u"Elements", {}, [&] {
        Chaine elements;
        for (Integer i = 0; i < GetNombreElements(); ++i) {
            elements += ATraceur.TracerParagraphe(u"Element", EntierEnTexte(i),
                                                  [&] { return TracerElement(i, AAvecParametres, ATraceur); });
        }
        return elements;
    });
}

Chaine TCustomArray::Tracer(bool AAvecParametres, TCustomTraceur& ATraceur) {
    if (!FReglages.TracageActif)
        return {};
    return ATraceur.TracerParagraphe(u"Tableau", DeAscii(Classe().Nom), [&] {
        Chaine attributs = TracerContenu(ATraceur);
        return attributs + TracerParametres(AAvecParametres, ATraceur);
    });
}

Chaine TCustomArray::TracerResume() {
    return Tracer(false, TraceurParDefaut());
}

template <class T>
const T& ArrayDe<T>::GetElement(Integer AIndice) const {
    static const T vide{};
    return Existe(AIndice) ? FElements[std::size_t(AIndice)] : vide;
}

template <class T>
Integer ArrayDe<T>::Ajouter(T AValeur) {
    Integer indice = GetNombreElements();
    if (!FReglages.ToujoursTrie)
        FReglages.Trie = false;
    else if (Chercher(AValeur, indice) && !FReglages.DoublonsAutorises)
        return indice;
    FElements.insert(FElements.begin() + indice, std::move(AValeur));
    return indice;
}

template <class T>
void ArrayDe<T>::AjouterTableau(const ArrayDe& ATableau) {
    std::vector<T> valeurs = ATableau.FElements;
    for (T& valeur : valeurs)
        Ajouter(std::move(valeur));
}

template <class T>
void ArrayDe<T>::SetElement(Integer AIndice, T AValeur) {
    if (FReglages.ToujoursTrie || !Existe(AIndice))
        return;
    FElements[std::size_t(AIndice)] = std::move(AValeur);
    FReglages.Trie = false;
}

template <class T>
void ArrayDe<T>::Inserer(T AValeur, Integer AIndice) {
    if (FReglages.ToujoursTrie || AIndice < 0 || AIndice > GetNombreElements())
        return;
    FElements.insert(FElements.begin() + AIndice, std::move(AValeur));
    FReglages.Trie = false;
}

template <class T>
void ArrayDe<T>::Supprimer(Integer AIndice) {
    if (Existe(AIndice))
        FElements.erase(FElements.begin() + AIndice);
}

template <class T>
Integer ArrayDe<T>::Retirer(const T& AValeur, Integer ANombre) {
    const T valeur = AValeur;  // it may be one of those removed
    Integer retires = 0;
    for (Integer indice = 0; retires != ANombre && Chercher(valeur, indice, indice); ++retires)
        Supprimer(indice);
    return retires;
}

template <class T>
void ArrayDe<T>::RetirerTableau(const ArrayDe& ATableau) {
    std::vector<T> valeurs = ATableau.FElements;
    for (const T& valeur : valeurs)
        Retirer(valeur);
}

template <class T>
void ArrayDe<T>::Echanger(Integer AIndice1, Integer AIndice2) {
    if (Existe(AIndice1) && Existe(AIndice2))
        std::swap(FElements[std::size_t(AIndice1)], FElements[std::size_t(AIndice2)]);
}

template <class T>
void ArrayDe<T>::Deplacer(Integer AIndice1, Integer AIndice2) {
    if (FReglages.ToujoursTrie || !Existe(AIndice1) || !Existe(AIndice2))
        return;
    T valeur = GetElement(AIndice1);
    Supprimer(AIndice1);
    Inserer(std::move(valeur), AIndice2);
}

template <class T>
void ArrayDe<T>::Assigner(const ArrayDe& ASource) {
    FReglages = ASource.FReglages;
    FElements = ASource.FElements;
}

template <class T>
bool ArrayDe<T>::Chercher(const T& AValeur, Integer& AIndice, Integer ADepart, bool AEnAvant) const {
    AIndice = ADepart;
    if (!Existe(ADepart))
        return false;
    auto ordre = [&](std::size_t i) {
        return TMethodes<T>::Comparer(FElements[i], AValeur, FReglages.ModeComparaison);
    };
    auto egal = [&](Integer i) { return Existe(i) && ordre(std::size_t(i)) == 0; };
    if (!FReglages.Trie) {
        while (Existe(AIndice) && !egal(AIndice))
            AIndice += AEnAvant ? 1 : -1;
    } else if (AEnAvant) {
        AIndice = Integer(Dichotomie(std::size_t(ADepart), FElements.size(), [&](auto i) { return ordre(i) < 0; }));
    } else {
        AIndice = Integer(Dichotomie(0, std::size_t(ADepart) + 1, [&](auto i) { return ordre(i) <= 0; })) - 1;
    }
    return egal(AIndice);
}

template <class T>
void ArrayDe<T>::Trier(Integer AMode) {
    if (FReglages.Trie && AMode == FReglages.ModeComparaison)
        return;
    std::stable_sort(FElements.begin(), FElements.end(), Avant<T>{AMode});
    FReglages.Trie = true;
    FReglages.ModeComparaison = AMode;
    FReglages.DoublonsAutorises |= ContientDoublons();
}

template <class T>
bool ArrayDe<T>::ContientDoublons() const {
    Avant<T> avant{FReglages.ModeComparaison};
    std::vector<T> tries = FElements;
    if (!FReglages.Trie)
        std::stable_sort(tries.begin(), tries.end(), avant);
    return std::adjacent_find(tries.begin(), tries.end(), std::not_fn(avant)) != tries.end();
}

template <class T>
void ArrayDe<T>::SerialiserElements(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    for (const T& element : FElements)
        TMethodes<T>::Serialiser(element, AFormatter, AFormat);
}

template <class T>
void ArrayDe<T>::DeserialiserElements(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    // No element takes fewer than 4 bytes.
    FElements.resize(std::size_t(LireNombre(AFormatter, 4)));
    for (T& element : FElements)
        TMethodes<T>::Deserialiser(element, AFormatter, AFormat);
}

template <class T>
Chaine ArrayDe<T>::TracerElement(Integer AIndice, bool AComplet, TCustomTraceur& ATraceur) {
    return TMethodes<T>::Tracer(GetElement(AIndice), AComplet, ATraceur);
}

template class ArrayDe<Chaine>;
template class ArrayDe<RefObjet>;
template class ArrayDe<Cardinal>;
template class ArrayDe<TypeDomaine>;

TArrayOfNumero::TArrayOfNumero(bool ADoublonsAutorises, bool AToujoursTrie) {
    SetDoublonsAutorises(ADoublonsAutorises);
    SetToujoursTrie(AToujoursTrie);
}

void TArrayOfNumero::SetNumeros(TableauCardinal ANumeros) {
    Vider();
    if (FReglages.ToujoursTrie) {
        for (Cardinal numero : ANumeros)
            Ajouter(numero);
    } else {
        FElements = std::move(ANumeros);
        FReglages.Trie = false;
    }
}
