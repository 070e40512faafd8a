/*
 * Checks the array classes for texts, cardinals, week sets, numbers and objects: access by index,
 * sorted mode, search, removal and binary form. CreerArray fills an array through Ajouter, and
 * FaireVoyager writes one and reads it back as a new object. Sorting and duplicates are tied
 * together: forbidding duplicates turns sorting on, and turning sorting off allows them again. The
 * settings travel with the elements.
 */
#include "serialisation/containers/CustomArray.h"

#include <gmock/gmock.h>

#include "platform/Erreurs.h"
#include "platform/text/Texte.h"
#include "serialisation/formatters/BinaryFormatter.h"

namespace {

using testing::ElementsAre;

template <class A, class... V>
std::unique_ptr<A> CreerArray(const V&... AValeurs) {
    // Added one at a time from left to right, so the array starts in the order of the arguments.
    auto array = CreerUnique<A>();
    (array->Ajouter(AValeurs), ...);
    return array;
}

// Written by a formatter and made again from its class name.
template <class A>
Ref<A> FaireVoyager(const Ref<A>& AArray) {
    auto formatter = CreerUnique<TBinaryFormatter>();
    formatter->WriteInterface(AArray, TFSComplet);
    // Reading begins at the current position, which is the end after writing.
    formatter->GetStream().DefinirPosition(0);
    Ref<IInterface> lu;
    formatter->ReadInterface(lu, TFSComplet);
    return dynamic_cast<A*>(lu.Get());
}

TEST(CustomArray, UnIndiceHorsBornesNEstPasUneErreur) {
    auto textes = CreerArray<TArrayOfString>(u"a", u"b");
    EXPECT_EQ(textes->GetElement(-1), u"");
    EXPECT_EQ(textes->GetElement(2), u"");
    textes->SetElement(2, u"c");
    textes->Inserer(u"c", 3);
    textes->Supprimer(-1);
    textes->Deplacer(0, 2);
    EXPECT_THAT(textes->Elements(), ElementsAre(u"a", u"b"));
    // An index equal to the count appends, while 3 was ignored above. The move then gives b, c, a
    // and the exchange c, b, a.
    textes->Inserer(u"c", 2);
    textes->Deplacer(0, 2);
    textes->Echanger(0, 1);
    EXPECT_THAT(textes->Elements(), ElementsAre(u"c", u"b", u"a"));
}

TEST(CustomArray, UnTableauToujoursTrie) {
    auto textes = CreerArray<TArrayOfString>(u"b", u"A", u"c");
    textes->SetDoublonsAutorises(false);
    EXPECT_THAT(textes->Elements(), ElementsAre(u"A", u"b", u"c"));
    EXPECT_TRUE(textes->Reglages().ToujoursTrie);
    // Case doesn't count, so B is taken for the b already there: nothing is added and its index,
    // 1, comes back.
    EXPECT_EQ(textes->Ajouter(u"B"), 1);
    EXPECT_EQ(textes->Ajouter(u"bb"), 2);
    // A sorted array ignores a write or an insertion at a chosen place, which could break the
    // order.
    textes->SetElement(0, u"z");
    textes->Inserer(u"z", 0);
    EXPECT_THAT(textes->Elements(), ElementsAre(u"A", u"b", u"bb", u"c"));
    textes->SetToujoursTrie(false);
    EXPECT_TRUE(textes->Reglages().DoublonsAutorises);

    auto doubles = CreerArray<TArrayOfCardinal>(2u, 1u, 2u);
    // The array already holds 2 twice, so duplicates stay allowed, yet it has been sorted all the
    // same.
    doubles->SetDoublonsAutorises(false);
    EXPECT_TRUE(doubles->Reglages().DoublonsAutorises);
    EXPECT_THAT(doubles->Elements(), ElementsAre(1, 2, 2));
}

TEST(CustomArray, Chercher) {
    struct {
        // Depart is the index where the search begins and EnAvant its direction. When nothing is
        // found, the unsorted array gives the end it ran off, 4 or -1. The sorted one gives the
        // neighbour: for 4 in {1, 3, 5, 5} that is 2 going forward, the first greater value, and 1
        // going back, the last smaller one.
        Cardinal Valeur;
        Integer Depart;
        bool EnAvant;
        bool Trouve, TrouveTrie;
        Integer Indice, IndiceTrie;  // in {5, 3, 5, 1}, then in {1, 3, 5, 5}
    } cas[] = {
        {5, 0, true, true, true, 0, 2},      {5, 1, true, true, true, 2, 2},     {5, 3, false, true, true, 2, 3},
        {4, 0, true, false, false, 4, 2},    {4, 3, false, false, false, -1, 1}, {5, 4, true, false, false, 4, 4},
        {5, -1, true, false, false, -1, -1}, {1, 1, false, false, true, -1, 0},
    };
    auto array = CreerArray<TArrayOfCardinal>(5u, 3u, 5u, 1u), trie = CreerUnique<TArrayOfCardinal>();
    trie->Assigner(*array);
    trie->Trier();
    for (auto& c : cas) {
        // A value that no case expects, so a search that leaves the index unwritten shows up.
        Integer indice = 99;
        EXPECT_EQ(array->Chercher(c.Valeur, indice, c.Depart, c.EnAvant), c.Trouve) << c.Valeur << " " << c.Depart;
        EXPECT_EQ(indice, c.Indice) << c.Valeur << " " << c.Depart;
        EXPECT_EQ(trie->Chercher(c.Valeur, indice, c.Depart, c.EnAvant), c.TrouveTrie) << c.Valeur << " " << c.Depart;
        EXPECT_EQ(indice, c.IndiceTrie) << c.Valeur << " " << c.Depart;
    }
}

TEST(CustomArray, Retirer) {
    auto array = CreerArray<TArrayOfCardinal>(7u, 1u, 7u, 7u);
    // The second argument limits how many are removed and the result says how many were. With a
    // limit of 1 the first 7 goes, leaving 1, 7, 7.
    EXPECT_EQ(array->Retirer(7, 0), 0);
    EXPECT_EQ(array->Retirer(7, 1), 1);
    EXPECT_THAT(array->Elements(), ElementsAre(1, 7, 7));
    // The value comes from the very array that is losing it, so the removal must not be upset when
    // the elements move.
    EXPECT_EQ(array->Retirer(array->GetElement(1)), 2);
    EXPECT_THAT(array->Elements(), ElementsAre(1));
    // The array is its own argument: it doubles to 1, 1 and is then emptied, and neither loop may
    // be misled by the changing size.
    array->AjouterTableau(*array);
    array->RetirerTableau(*array);
    EXPECT_EQ(array->GetNombreElements(), 0);
}

TEST(CustomArray, LOrdreDesDomainesEstInverse) {
    auto domaines = CreerArray<TArrayOfDomaine>(TypeDomaine{1}, TypeDomaine{2}, TypeDomaine{1, 3});
    domaines->SetToujoursTrie(true);
    // Here the order follows the highest weeks, 3, 2 and 1, downwards; Trier(1) turns it round.
    EXPECT_THAT(domaines->Elements(), ElementsAre(TypeDomaine{1, 3}, TypeDomaine{2}, TypeDomaine{1}));
    domaines->Trier(1);
    EXPECT_THAT(domaines->Elements(), ElementsAre(TypeDomaine{1}, TypeDomaine{2}, TypeDomaine{1, 3}));
}

TEST(CustomArray, LesNumerosSurLeFil) {
    auto numeros = Creer<TArrayOfNumero>();
    numeros->SetNumeros({7, 9});
    TFluxMemoire flux;
    CreerUnique<TBinaryFormatter>(flux)->WriteInterface(numeros, TFSComplet);
    // Spelled out rather than left to a round trip, which would still pass if writer and reader
    // changed together.
    const Byte attendu[] = {14, 0, 0, 0, 'T', 'A', 'R', 'R', 'A', 'Y', 'O', 'F', 'N', 'U', 'M', 'E', 'R', 'O',  // class
                            2,  0, 0, 0, 100, 0,   0,   0,   0,   0,   0,   0,   0,   0,  // room … mode
                            3,  0, 0, 0, 'N', 'I', 'L', 0,   1,   1,                      // parameter … traced
                            2,  0, 0, 0, 7,   0,   0,   0,   9,   0,   0,   0};
    EXPECT_THAT(flux.Contenu(), testing::ElementsAreArray(attendu));
    EXPECT_THAT(FaireVoyager(numeros)->GetNumeros(), ElementsAre(7, 9));

    // The room that the writer had is no count; a count without its elements is refused.
    auto lire = [&](std::size_t AOctet, Byte AValeur) {
        // Each call damages one byte of a fresh copy, so the cases don't affect one another.
        TFluxMemoire change(Octets(std::begin(attendu), std::end(attendu)));
        change.Contenu()[AOctet] = AValeur;
        Ref<IInterface> lu;
        CreerUnique<TBinaryFormatter>(change)->ReadInterface(lu, TFSComplet);
        return dynamic_cast<TArrayOfNumero&>(*lu).GetNumeros();
    };
    // The class name takes 4 + 14 = 18 bytes, so this is the high byte of the room. It becomes
    // huge, and still two numbers are read.
    EXPECT_THAT(lire(18 + 3, 0x7F), ElementsAre(7, 9));
    // The last 12 bytes are the count and two numbers of four bytes; a count of 3 asks for one
    // that isn't there.
    EXPECT_THROW(lire(sizeof attendu - 12, 3), EReadError);
}

TEST(CustomArray, ToutVoyage) {
    auto objets = Creer<TArrayOfObject>();
    auto textes = Creer<TArrayOfString>();
    auto domaines = Creer<TArrayOfDomaine>();
    domaines->Ajouter({1, 52});
    textes->Ajouter(u"é");
    textes->SetDoublonsAutorises(false);
    // The null reference is there on purpose: it must keep its place and come back null.
    for (Ref<IInterface> objet : {Ref<IInterface>(textes), Ref<IInterface>(domaines), Ref<IInterface>()})
        objets->Ajouter(objet);

    Ref<TArrayOfObject> lus = FaireVoyager(objets);
    ASSERT_EQ(lus->GetNombreElements(), 3);
    auto& textesLus = dynamic_cast<TArrayOfString&>(*lus->GetElement(0));
    EXPECT_THAT(textesLus.Elements(), ElementsAre(u"é"));
    EXPECT_TRUE(textesLus.Reglages().ToujoursTrie && !textesLus.Reglages().DoublonsAutorises);
    EXPECT_THAT(dynamic_cast<TArrayOfDomaine&>(*lus->GetElement(1)).Elements(), ElementsAre(TypeDomaine{1, 52}));
    EXPECT_FALSE(lus->GetElement(2));
}

TEST(CustomArray, LesReglagesDesNumeros) {
    // The first argument allows duplicates, the second keeps the array sorted. Refusing both, as
    // at the end of this test, leaves duplicates allowed, since forbidding them needs the sorting.
    auto simple = CreerUnique<TArrayOfNumero>(true, false), trie = CreerUnique<TArrayOfNumero>(false, true);
    for (auto& array : {simple.get(), trie.get()})
        array->SetNumeros({3, 1, 3});
    EXPECT_THAT(simple->GetNumeros(), ElementsAre(3, 1, 3));
    EXPECT_THAT(trie->GetNumeros(), ElementsAre(1, 3));
    EXPECT_TRUE(CreerUnique<TArrayOfNumero>(false, false)->Reglages().DoublonsAutorises);
}

TEST(CustomArray, UneTraceDitTout) {
    auto numeros = CreerArray<TArrayOfNumero>(7u);
    TCustomTraceur traceur;
    Chaine trace = numeros->Tracer(true, traceur);
    // Each fragment is searched for on its own, so their order in the trace isn't checked.
    for (VueChaine ligne : {u"TArrayOfNumero\r\n", u"NombreElements = 1\r\n", u"DoublonsAutorises = 1\r\n",
                            u"0\r\nCARDINAL\r\nValeur = 7\r\n"})
        EXPECT_NE(trace.find(ligne), Chaine::npos) << EnUtf8(ligne) << EnUtf8(trace);
    numeros->SetTraceActive(false);
    EXPECT_EQ(numeros->Tracer(true, traceur), u"");
}

}  // namespace
