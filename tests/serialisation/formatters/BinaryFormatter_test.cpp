/*
 * Checks the binary formatters byte by byte, comparing what they write with hexadecimal text and
 * feeding them hand-made streams. Hexa turns written bytes into such text, and DeHexa, through
 * Lecteur, turns it back into a stream to read. The plain formatter puts a 4-byte length before
 * texts, arrays and streams only; the one with sizes also puts a size before fixed values, buffers
 * and blocks, which lets it step over what it can't use. The later tests cover wrong input, with
 * exceptions on and off.
 */
#include "serialisation/formatters/BinaryFormatter.h"

#include <gtest/gtest.h>

#include "serialisation/results/Resultat.h"

// The ordinals run from 0 to 2, so 3 is the first value out of range in the tests below.
ENUMERATION(TypeCouleur, CL_Rouge, CL_Vert, CL_Bleu)
ENUMERATION(TypeHuit, H0, H1, H2, H3, H4, H5, H6, H7)

namespace {

// Each byte gives two digits and a space, and the last space is dropped: {1, 255} gives "01 FF",
// and no bytes give an empty text.
std::string Hexa(const Octets& AOctets) {
    std::string texte;
    for (Byte octet : AOctets) {
        const char* chiffres = "0123456789ABCDEF";
        texte += {chiffres[octet >> 4], chiffres[octet & 15], ' '};
    }
    return texte.substr(0, texte.empty() ? 0 : texte.size() - 1);
}

// The inverse of Hexa: it advances by three characters, two digits and their separator, so the
// text needs exactly one space between bytes.
Octets DeHexa(std::string_view ATexte) {
    Octets octets;
    for (std::size_t i = 0; i < ATexte.size(); i += 3)
        octets.push_back(Byte(std::stoi(std::string(ATexte.substr(i, 2)), nullptr, 16)));
    return octets;
}

// With AAvecExceptions false, a fixed value that can't be read makes the read method return -1
// instead of throwing; a cut text or a value out of range throws all the same.
template <class F>
std::unique_ptr<F> Lecteur(std::string_view AHexa, bool AAvecExceptions = true) {
    auto formatter = CreerUnique<F>(std::make_unique<TFluxMemoire>(DeHexa(AHexa)));
    formatter->SetAvecExceptions(AAvecExceptions);
    return formatter;
}

// The weeks of a year, as a set whose smallest element isn't 0.
constexpr DescriptionType Semaine{
    .Nom = "Semaine", .Sorte = tkInteger, .Taille = 1, .Ordinal = otUByte, .Min = 1, .Max = 52};
// It fills 8 bytes in memory but is written on 7: bits are numbered from 0 whatever the smallest
// element, and bit 52 lies in byte 52 / 8 = 6, the seventh.
constexpr DescriptionType Semaines{.Nom = "Semaines", .Sorte = tkSet, .Taille = 8, .Element = &Semaine};

TEST(BinaryFormatter, ChaqueValeurASesOctets) {
    struct {
        std::function<Integer(IBinaryFormatter&)> Ecrire;
        const char* Attendu;
        const char* AvecTaille;  // null when the same
    } cas[] = {
        {[](auto& f) { return f.WriteInteger(-1); }, "FF FF FF FF", "04 00 00 00 FF FF FF FF"},
        {[](auto& f) { return f.WriteSmallInt(-2); }, "FE FF", "02 00 00 00 FE FF"},
        {[](auto& f) { return f.WriteBool(true); }, "01", "01 00 00 00 01"},
        {[](auto& f) { return f.WriteDouble(1); }, "00 00 00 00 00 00 F0 3F", "08 00 00 00 00 00 00 00 00 00 F0 3F"},
        {[](auto& f) { return f.WriteExtended(-1); }, "00 00 00 00 00 00 00 80 FF BF",
         "0A 00 00 00 00 00 00 00 00 00 00 80 FF BF"},
        {[](auto& f) { return f.WriteGUID("D4B4E294-DF27-413D-9616-D75D69765B60"_guid); },
         "94 E2 B4 D4 27 DF 3D 41 96 16 D7 5D 69 76 5B 60",
         "10 00 00 00 94 E2 B4 D4 27 DF 3D 41 96 16 D7 5D 69 76 5B 60"},
        {[](auto& f) { return f.WriteBuffer("AB", 2); }, "41 42", "02 00 00 00 41 42"},
        {[](auto& f) { return f.WriteString(u"abc"); }, "03 00 00 00 61 62 63", nullptr},
        {[](auto& f) { return f.WriteString(u"é"); }, "02 00 00 00 C3 A9", nullptr},
        {[](auto& f) { return f.WriteString(u""); }, "00 00 00 00", nullptr},
        {[](auto& f) { return f.WriteInterface(nullptr, TFSComplet); }, "03 00 00 00 4E 49 4C", nullptr},
        {[](auto& f) { return f.WriteTClass(&TErreur::Description); }, "07 00 00 00 54 45 52 52 45 55 52", nullptr},
        {[](auto& f) { return f.Write(&"\2", *TypeDe<TypeCouleur>()); }, "02 00 00 00", "04 00 00 00 02 00 00 00"},
        {[](auto& f) {
             // Bits 0 and 7 of a single byte: 01 + 80 = 81.
             Ensemble<TypeHuit> ensemble = {H0, H7};
             return f.Write(&ensemble, *TypeDe<Ensemble<TypeHuit>>());
         },
         "81", "01 00 00 00 81"},
        {[](auto& f) {
             // Bit 1 gives 02 in the first byte, and bit 52 is bit 4 of byte 6, hence 10 in the
             // last.
             UInt64 semaines = UInt64(1) << 1 | UInt64(1) << 52;
             return f.Write(&semaines, Semaines);
         },
         "02 00 00 00 00 00 10", "07 00 00 00 02 00 00 00 00 00 10"},
        {[](auto& f) {
             // Plain, this is a count and three bare words, 4 + 3 * 2 = 10 bytes. With sizes, the
             // count and each word carry their own, (4 + 4) + 3 * (4 + 2) = 26 bytes.
             std::vector<Word> mots = {1, 2, 0xFFFF};
             return f.Write(&mots, *TypeDe<std::vector<Word>>());
         },
         "03 00 00 00 01 00 02 00 FF FF",
         "04 00 00 00 03 00 00 00 02 00 00 00 01 00 02 00 00 00 02 00 02 00 00 00 FF FF"},
        {[](auto& f) {
             TFluxMemoire flux({7, 8, 9});
             // The stream is written whole from its first byte, wherever its position stands.
             flux.DefinirPosition(2);
             return f.WriteStream(flux);
         },
         "03 00 00 00 07 08 09", nullptr},
    };
    for (auto& c : cas) {
        TFluxMemoire flux, avecTaille;
        // The formatter is a temporary that ends with this statement; the stream is the caller's
        // and outlives it. The returned count includes the sizes and lengths written.
        Integer ecrits = c.Ecrire(*CreerUnique<TBinaryFormatter>(flux));
        EXPECT_EQ(Hexa(flux.Contenu()), c.Attendu);
        EXPECT_EQ(ecrits, flux.Taille()) << c.Attendu;
        ecrits = c.Ecrire(*CreerUnique<TBinaryFormatterWithSize>(avecTaille));
        EXPECT_EQ(Hexa(avecTaille.Contenu()), c.AvecTaille ? c.AvecTaille : c.Attendu);
        EXPECT_EQ(ecrits, avecTaille.Taille()) << c.Attendu;
    }
}

// The length before a text counts encoded bytes, not characters: the same two characters take 4
// bytes in UTF-8 (1 + 3), 2 in ANSI and 4 in UTF-16.
TEST(BinaryFormatter, UnTexteSuitSonEncodage) {
    struct {
        Encodage Forme;
        const char* Attendu;
    } cas[] = {{Encodage::Utf8, "04 00 00 00 65 E2 82 AC"},
               {Encodage::Ansi, "02 00 00 00 65 80"},
               {Encodage::Utf16, "04 00 00 00 65 00 AC 20"},
               {Encodage::Utf16GrosBoutiste, "04 00 00 00 00 65 20 AC"}};
    for (auto& c : cas) {
        TFluxMemoire flux;
        auto formatter = CreerUnique<TBinaryFormatter>(flux, c.Forme);
        formatter->WriteString(u"e€");
        EXPECT_EQ(Hexa(flux.Contenu()), c.Attendu);
        flux.DefinirPosition(0);
        Chaine lu;
        formatter->ReadString(lu);
        EXPECT_EQ(lu, u"e€");
    }
}

// What a damaged or forged stream holds never passes for a value, and reserves no memory.
TEST(BinaryFormatter, UnFluxIncorrectLeve) {
    Integer entier = 5;
    Chaine texte;
    TableauChaine textes;
    TypeCouleur couleur = CL_Vert;
    UInt64 semaines = 0;
    TFluxMemoire flux;
    EXPECT_THROW(Lecteur<TBinaryFormatter>("01 02")->ReadInteger(entier), EReadError);
    // The length announces 2147483647 bytes where a single one follows.
    EXPECT_THROW(Lecteur<TBinaryFormatter>("FF FF FF 7F 61")->ReadString(texte), EReadError);
    EXPECT_THROW(Lecteur<TBinaryFormatter>("02 00 00 00 61", false)->ReadString(texte), EReadError);
    EXPECT_THROW(Lecteur<TBinaryFormatter>("FF FF FF 7F 61")->ReadStream(flux), EReadError);
    // Two texts are announced; the first is empty and the stream ends before the length of the
    // second.
    EXPECT_THROW(Lecteur<TBinaryFormatter>("02 00 00 00 00 00 00 00")->Read(&textes, *TypeDe<TableauChaine>()),
                 EReadError);
    EXPECT_THROW(Lecteur<TBinaryFormatter>("03 00 00 00", false)->Read(&couleur, *TypeDe<TypeCouleur>()), ERangeError);
    // Bit 0 is below the smallest week, 1; on the next line, 20 in byte 6 is bit 6 * 8 + 5 = 53,
    // above the largest, 52.
    EXPECT_THROW(Lecteur<TBinaryFormatter>("01 00 00 00 00 00 00", false)->Read(&semaines, Semaines), ERangeError);
    EXPECT_THROW(Lecteur<TBinaryFormatter>("00 00 00 00 00 00 20", false)->Read(&semaines, Semaines), ERangeError);
    // The refused value 3 was not stored before the exception.
    EXPECT_EQ(couleur, CL_Vert);

    // Without exceptions, a read cut short returns -1 and leaves the variable as it was.
    EXPECT_EQ(Lecteur<TBinaryFormatter>("01 02", false)->ReadInteger(entier), -1);
    EXPECT_EQ(entier, 5);
    // A length of -1 is read as an empty text, and only the 4 bytes of the length are consumed.
    EXPECT_EQ(Lecteur<TBinaryFormatter>("FF FF FF FF")->ReadString(texte), 4);
    EXPECT_EQ(texte, u"");
}

TEST(BinaryFormatter, CeQuiNaPasDeFormeLeve) {
    auto formatter = CreerUnique<TBinaryFormatter>();
    TypeCouleur inconnue = TypeCouleur(3);
    EXPECT_THROW(formatter->Write(&inconnue, *TypeDe<TypeCouleur>()), ERangeError);
    try {
        formatter->Write(&inconnue, DescriptionType{.Nom = "TypeNote", .Sorte = tkRecord, .Taille = 1});
        FAIL();
    } catch (const Exception& e) {
        EXPECT_EQ(e.Message(), u"TBinaryFormatter.Write () ne sait pas écrire une donnée de type tkRecord");
    }
    // Both refusals came before any byte was written, so the stream isn't left with half a value.
    EXPECT_EQ(formatter->GetStream().Taille(), 0);
}

TEST(BinaryFormatterWithSize, UneValeurDUneAutreTailleEstSautee) {
    // A 2-byte value stands where an Integer of 4 is asked for, followed by a Boolean. The first
    // read skips 4 + 2 bytes and returns -1, which leaves the second at the start of its own size;
    // it returns 4 + 1 = 5.
    auto formatter = Lecteur<TBinaryFormatterWithSize>("02 00 00 00 07 00 01 00 00 00 01", false);
    Integer entier = 5;
    Boolean booleen = false;
    EXPECT_EQ(formatter->ReadInteger(entier), -1);
    EXPECT_EQ(entier, 5);
    EXPECT_EQ(formatter->ReadBool(booleen), 5);
    EXPECT_TRUE(booleen);
    EXPECT_THROW(Lecteur<TBinaryFormatterWithSize>("02 00 00 00 07 00")->ReadInteger(entier), EReadError);

    // A forged size moves neither back nor beyond the end.
    for (const char* taille : {"F8 FF FF FF 00", "FF FF FF 7F 00"}) {
        formatter = Lecteur<TBinaryFormatterWithSize>(taille, false);
        EXPECT_EQ(formatter->ReadInteger(entier), -1);
        // From position 4, just after the size, -8 would lead back to -4 and 2147483647 far beyond
        // the fifth and last byte.
        EXPECT_GE(formatter->GetStream().Position(), 4);
        EXPECT_LE(formatter->GetStream().Position(), 5);
    }
}

TEST(BinaryFormatterWithSize, LesBlocsSEmboitent) {
    TFluxMemoire flux;
    auto formatter = CreerUnique<TBinaryFormatterWithSize>(flux);
    // With no block open, there is nothing to close and the result is -1.
    EXPECT_EQ(formatter->EndWriteBlock(), -1);
    formatter->BeginWriteBlock(u"externe");
    formatter->BeginWriteBlock(u"interne");
    formatter->WriteByte(9);
    formatter->EndWriteBlock();
    formatter->WriteByte(8);
    // The inner block holds a size and a byte, 4 + 1 = 5. The outer one holds the inner with its
    // size and another sized byte, (4 + 5) + (4 + 1) = 14, or 0E; its own size makes 18.
    EXPECT_EQ(formatter->EndWriteBlock(), 18);
    EXPECT_EQ(Hexa(flux.Contenu()), "0E 00 00 00 05 00 00 00 01 00 00 00 09 01 00 00 00 08");

    flux.DefinirPosition(0);
    Byte interne = 0;
    formatter->BeginReadBlock(u"externe");
    formatter->BeginReadBlock(u"interne");
    formatter->ReadByte(interne);
    EXPECT_EQ(formatter->EndReadBlock(), 0);
    EXPECT_EQ(formatter->EndReadBlock(), 0);  // what is left of the block is dropped
    EXPECT_EQ(formatter->EndReadBlock(), -1);
    EXPECT_EQ(interne, 9);
    // The byte 8 was never read, yet closing the outer block moved past it.
    EXPECT_EQ(flux.Reste(), 0);
}

TEST(BinaryFormatter, LeNomDUnTypeSimpleNEstPasUneClasse) {
    const DescriptionClasse* classe = &TErreur::Description;
    // The class starts as non-null, so the null below shows that the read replaced it: a name
    // known as a simple type is consumed without an error.
    EXPECT_GE(Lecteur<TBinaryFormatter>("05 00 00 00 49 4E 54 36 34")->ReadTClass(classe), 0);  // INT64
    EXPECT_EQ(classe, nullptr);
}

}  // namespace
