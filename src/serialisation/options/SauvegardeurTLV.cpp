/*
 * Writes a tree to a stream in binary form and reads it back. A tree is a header, a number of
 * entries, then for each one its name, a byte for its kind and its value; names and plain values
 * are preceded by their size. A subtree is a whole such document without a size, so Ecrire and
 * EcrireValeur call each other, as do LireDocument and LireEntree. The two sides must change
 * together. Numbers go out as they lie in memory, and both directions work from the stream's
 * current position.
 */
#include "serialisation/options/SauvegardeurTLV.h"

#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"

namespace {

TEXTE_TRADUISIBLE(SauvegardeurTLV, Header, u"Header \"%s\" non respecté, trouvé $%s");
TEXTE_TRADUISIBLE(SauvegardeurTLV, Nombre, u"Corruption : header indique %d propriétés");
TEXTE_TRADUISIBLE(SauvegardeurTLV, NomVide, u"Corruption : nom de propriété vide");
TEXTE_TRADUISIBLE(SauvegardeurTLV, Taille, u"Corruption : taille de propriété vide");
TEXTE_TRADUISIBLE(SauvegardeurTLV, Profondeur, u"Corruption : propriétés imbriquées sur plus de %d niveaux");
TEXTE_TRADUISIBLE(SauvegardeurTLV, EcritureNomVide, u"EcrireTLV : écriture d'une propriété de nom vide");
TEXTE_TRADUISIBLE(SauvegardeurTLV, TagInconnu, u"Tag de type %d inconnu dans EcrireTLV");

constexpr std::string_view Header = "TLVtlv";
constexpr std::size_t NiveauMax = 200;

// The bytes of a value of fixed width: ten for the x87's numbers, whatever they take in memory.
template <class T>
constexpr std::size_t Largeur = std::is_same_v<T, Extended> ? 10 : sizeof(T);

// A view of the value itself, not a copy, so the value must live until the bytes are written.
// EcrireValeur passes references into the tree, which do.
template <class T>
VueOctets OctetsDeValeur(const T& AValeur) {
    return {reinterpret_cast<const Byte*>(&AValeur), Largeur<T>};
}

template <class T>
std::optional<TypeValeurProp> ValeurFixe(const Octets& AOctets) {
    // The width must match exactly: an Integer stored in 2 bytes gives no value rather than a
    // partial one.
    if (AOctets.size() != Largeur<T>)
        return std::nullopt;
    if constexpr (std::is_same_v<T, Boolean>) {
        // Whatever isn't zero reads as true; copying the raw byte could make a Boolean that is
        // neither true nor false.
        return TypeValeurProp(AOctets[0] != 0);
    } else {
        T valeur = {};
        std::memcpy(static_cast<void*>(&valeur), AOctets.data(), Largeur<T>);
        return TypeValeurProp(valeur);
    }
}

// No value comes back for an unknown tag or for a width that doesn't fit. Subtrees don't pass
// here, as LireEntree takes them before.
std::optional<TypeValeurProp> Decoder(Byte ATag, Octets AOctets) {
    switch (ATag) {
        case tvInteger:
            return ValeurFixe<Integer>(AOctets);
        case tvCardinal:
            return ValeurFixe<Cardinal>(AOctets);
        case tvInt64:
            return ValeurFixe<Int64>(AOctets);
        case tvExtended:
            return ValeurFixe<Extended>(AOctets);
        case tvString:
            return TypeValeurProp(DeUtf8(TexteDe(AOctets)));
        case tvBoolean:
            return ValeurFixe<Boolean>(AOctets);
        case tvSet:
            return ValeurFixe<TypeByteSet>(AOctets);
        case tvBlob:
            return TypeValeurProp(std::move(AOctets));
        case tvTDateTime:
            return ValeurFixe<TDateTime>(AOctets);
        default:
            return std::nullopt;
    }
}

}  // namespace

Integer TSauvegardeurTLV::LireDocument(TProprietes& AProps, std::size_t ANiveau) {
    // Emptied before the header is checked, so a failure leaves AProps empty or with the entries
    // read so far, never with its former content.
    AProps.Vider();
    Octets header = LireOctets(Integer(Header.size()));
    if (TexteDe(header) != Header)
        throw EExceptionSauvegardeurTLV(RS_Header.Formater(DeAscii(Header), OctetsEnHexa(header)));
    Integer nombre = LireInteger();
    if (nombre < 0)
        throw EExceptionSauvegardeurTLV(RS_Nombre.Formater(nombre));
    Integer inconnues = 0;
    for (Integer i = 0; i < nombre; ++i)
        inconnues += LireEntree(AProps, ANiveau);
    return inconnues;
}

Integer TSauvegardeurTLV::LireEntree(TProprietes& AProps, std::size_t ANiveau) {
    Integer tailleNom = LireInteger();
    if (tailleNom < 1)
        throw EExceptionSauvegardeurTLV(RS_NomVide);
    Chaine nom = DeUtf8(TexteDe(LireOctets(tailleNom)));
    Byte tag = LireOctets(1).front();

    // Each dot of a name makes a tree too.
    std::size_t niveau = ANiveau + std::size_t(std::ranges::count(nom, u'.')) + (tag == tvProprietes);
    // A subtree named "a.b" at level 0 counts one for the dot and one for itself, so its entries
    // start from level 2. Testing before the descent bounds the recursion.
    if (niveau > NiveauMax)
        throw EExceptionSauvegardeurTLV(RS_Profondeur.Formater(NiveauMax));
    if (tag == tvProprietes) {
        TProprietes arbre;
        Integer inconnues = LireDocument(arbre, niveau);
        // The subtree is stored once complete, so an error inside it adds no half-read tree.
        // Affecter lets a repeated name replace the earlier one where Ajouter would raise.
        AProps.Affecter(nom, std::move(arbre));
        return inconnues;
    }

    Integer taille = LireInteger();
    if (taille < 0)
        throw EExceptionSauvegardeurTLV(RS_Taille);
    // The bytes are consumed whatever the tag, which leaves the stream at the next entry even when
    // the value is unknown.
    if (std::optional<TypeValeurProp> valeur = Decoder(tag, LireOctets(taille)))
        AProps.Affecter(nom, std::move(*valeur));
    // Gives 1 for a tag past the last kind and 0 otherwise. A kind added to the enumeration must
    // move this bound.
    return tag > tvTDateTime;
}

// ANombre must not be negative; callers check that. It is compared with what remains before memory
// is reserved, so a corrupt size can't cause a huge allocation.
Octets TSauvegardeurTLV::LireOctets(Integer ANombre) {
    if (ANombre > FStream.Reste()) {
        FStream.DefinirPosition(FStream.Taille());
        throw EReadError(RS_LectureFlux);
    }
    Octets octets(static_cast<std::size_t>(ANombre));
    if (ANombre)
        FStream.LireTout(octets.data(), octets.size());
    return octets;
}

Integer TSauvegardeurTLV::LireInteger() {
    Integer valeur = 0;
    FStream.LireTout(&valeur, sizeof valeur);
    return valeur;
}

void TSauvegardeurTLV::Ecrire(const TProprietes& AProps) {
    Integer nombre = AProps.NbProprietes();
    FStream.EcrireTout(Header.data(), Header.size());
    FStream.EcrireTout(&nombre, sizeof nombre);
    for (Integer i = 0; i < nombre; ++i) {
        const auto& [nom, valeur] = AProps.GetPropNumero(i);
        // LireEntree refuses an empty name, so none may be written. The entries before it are
        // already in the stream by then.
        if (nom.empty())
            throw EExceptionSauvegardeurTLV(RS_EcritureNomVide);
        EcrireAvecTaille(EnOctetsUtf8(nom));
        Byte tag = valeur.TypeProp();
        FStream.EcrireTout(&tag, sizeof tag);
        EcrireValeur(valeur);
    }
}

void TSauvegardeurTLV::EcrireValeur(const TypeValeurProp& AValeur) {
    switch (AValeur.TypeProp()) {
        case tvInteger:
            return EcrireAvecTaille(OctetsDeValeur(AValeur.En<Integer>()));
        case tvCardinal:
            return EcrireAvecTaille(OctetsDeValeur(AValeur.En<Cardinal>()));
        case tvInt64:
            return EcrireAvecTaille(OctetsDeValeur(AValeur.En<Int64>()));
        case tvExtended:
            return EcrireAvecTaille(OctetsDeValeur(AValeur.En<Extended>()));
        case tvString:
            return EcrireAvecTaille(EnOctetsUtf8(AValeur.En<Chaine>()));
        case tvBoolean:
            return EcrireAvecTaille(OctetsDeValeur(AValeur.En<Boolean>()));
        case tvProprietes:
            // No size precedes a subtree, which is why LireEntree tests for this tag before it
            // reads one.
            return Ecrire(AValeur.En<TProprietes>());
        case tvSet:
            return EcrireAvecTaille(AValeur.En<TypeByteSet>());
        case tvBlob:
            return EcrireAvecTaille(AValeur.En<Octets>());
        case tvTDateTime:
            return EcrireAvecTaille(OctetsDeValeur(AValeur.En<TDateTime>()));
    }
    throw EExceptionSauvegardeurTLV(RS_TagInconnu.Formater(Integer(AValeur.TypeProp())));
}

// An empty value is its size alone, 0, and LireOctets likewise reads nothing for it.
void TSauvegardeurTLV::EcrireAvecTaille(VueOctets AOctets) {
    Integer taille = Integer(AOctets.size());
    FStream.EcrireTout(&taille, sizeof taille);
    if (taille)
        FStream.EcrireTout(AOctets.data(), AOctets.size());
}
