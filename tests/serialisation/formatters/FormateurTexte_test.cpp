/*
 * Checks the formatter that writes one value per line as text, and reads values back from text.
 * Writing goes to a memory stream, which Ecrit turns into a string; reading goes through
 * TLecteurTexte, which hands over a chosen text. Lu and Verifier pick the Read or Write method
 * from the value's type at compile time, so one call tests both directions.
 */
#include "serialisation/formatters/FormateurTexte.h"

#include <gtest/gtest.h>

#include "platform/text/Texte.h"
#include "platform/time/Dates.h"

ENUMERATION(TypeEpreuveTexte, ET_Ecrit, ET_Oral)

namespace {

// The cast is unchecked: it holds only for a formatter created without a stream of its own
// choosing, which then writes to memory.
std::string Ecrit(TCustomFormatter& AFormateur) {
    auto& flux = static_cast<TFluxMemoire&>(AFormateur.GetStream());
    return std::string(TexteDe(flux.Contenu()));
}

// Reads each value from the text it is given.
class TLecteurTexte : public TFormateurTexte {
public:
    using TFormateurTexte::TFormateurTexte;
    Chaine FTexte;

protected:
    // Replaces the step that obtains the text of a value, so that the conversions of the base
    // class run on FTexte.
    Integer LireTexte(Chaine& ATexte) override {
        ATexte = FTexte;
        return Integer(ATexte.size());
    }
};

TEST(FormateurTexte, UneValeurParLigneSousLEnTete) {
    auto formateur = CreerUnique<TFormateurTexte>();
    formateur->SetEntete(u"\uFEFF--\r\n");
    // The header is written with the first value and counted with it, in UTF-8 bytes: 3 + 2 + 2
    // for the header, then 2 + 2 for the line.
    EXPECT_EQ(formateur->WriteInteger(12), 11);
    formateur->BeginWriteBlock(u"B");
    formateur->WriteBool(true);
    formateur->BeginWriteBlock(u"é");
    // An empty text still makes a line: two blocks deep, 4 spaces and the line end.
    EXPECT_EQ(formateur->WriteString(u""), 6);
    formateur->EndWriteBlock();
    formateur->EndWriteBlock();
    // Only two blocks are open; the third close has no effect, and "fin" starts at the margin.
    formateur->EndWriteBlock();
    formateur->WriteString(u"fin");
    EXPECT_EQ(Ecrit(*formateur), "\uFEFF--\r\n12\r\nB\r\n  true\r\n  é\r\n    \r\nfin\r\n");
}

template <class T>
T Lu(VueChaine ATexte) {
    auto lecteur = CreerUnique<TLecteurTexte>();
    lecteur->FTexte = ATexte;
    T valeur = {};
    if constexpr (std::is_enum_v<T>)
        lecteur->Read(&valeur, *TypeDe<T>());
// Each simple type adds one "else if constexpr" branch to the chain begun above, so no statement
// may come between them. Only the branch for T is instantiated.
#define LIRE(Nom, Type, Taille) else if constexpr (std::is_same_v<T, Type>) lecteur->Read##Nom(valeur);
    VALEURS_SIMPLES(LIRE)
#undef LIRE
    return valeur;
}

// Written as ATexte, and read back from it.
template <class T>
void Verifier(const T& AValeur, VueChaine ATexte) {
    auto formateur = CreerUnique<TFormateurTexte>();
    if constexpr (std::is_enum_v<T>)
        formateur->Write(&AValeur, *TypeDe<T>());
// The same chain for writing; the macro works on the names of this function's variables.
#define ECRIRE(Nom, Type, Taille) else if constexpr (std::is_same_v<T, Type>) formateur->Write##Nom(AValeur);
    VALEURS_SIMPLES(ECRIRE)
#undef ECRIRE
    EXPECT_EQ(Ecrit(*formateur), EnUtf8(ATexte) + "\r\n");
    EXPECT_EQ(Lu<T>(ATexte), AValeur) << EnUtf8(ATexte);
}

TEST(FormateurTexte, ChaqueValeurASonTexte) {
    Verifier(false, u"false");
    Verifier(u'é', u"é");
    Verifier(ShortInt(-128), u"-128");
    Verifier(Byte(255), u"255");
    Verifier(Cardinal(4'000'000'000), u"4000000000");
    // The smallest Int64 has no positive counterpart, so its digits can't be obtained by negating
    // it first.
    Verifier(std::numeric_limits<Int64>::min(), u"-9223372036854775808");
    Verifier(Single(0.5), u"0.5");
    Verifier(Double(-1.25e-30), u"-1.25E-30");
    Verifier(Extended(1234567.5), u"1234567.5");
    Verifier(std::numeric_limits<Double>::infinity(), u"INF");
    Verifier("62BE2A43-0F1D-4E0B-9C6B-2A5D1C0E7F11"_guid, u"{62BE2A43-0F1D-4E0B-9C6B-2A5D1C0E7F11}");
    Verifier(ET_Oral, u"ET_Oral");

    TDateTime date = EncoderDate(2024, 3, 1) + EncoderHeure(8, 5, 9);
    Verifier(date, u"2024-03-01T08:05:09");
    // Reading takes the numbers in order, whatever separates them, and drops the fraction of a
    // second: 9,250 gives the same date as 09.
    EXPECT_EQ(Lu<TDateTime>(u"le 2024/3/1, 8h 5 mn 9,250"), date);
}

// E and T are both given by the caller. An exception of another type isn't caught here and fails
// the test as well.
template <class E, class T>
void VerifierRefus(VueChaine ATexte, VueChaine AMessage) {
    try {
        Lu<T>(ATexte);
        ADD_FAILURE() << EnUtf8(ATexte);
    } catch (const E& e) {
        EXPECT_EQ(e.Message(), AMessage);
    }
}

TEST(FormateurTexte, UnAutreTexteEstRefuse) {
    // The case counts: only "true", in lower case, is the text that writing produces.
    VerifierRefus<EConvertError, Boolean>(u"True", u"'True' n'est pas une valeur booléenne");
    VerifierRefus<EConvertError, Char>(u"", u"L'expression \"\" n'a pas le nombre de caractères attendu.");
    // One more than 255 would already be too much for a Byte; on the next line, a negative number
    // is too small for a Cardinal.
    VerifierRefus<EConvertError, Byte>(u"300", u"Débordement d'entier");
    VerifierRefus<EConvertError, Cardinal>(u"-1", u"Débordement d'entier");
    VerifierRefus<EConvertError, Integer>(u"douze", u"'douze' n'est pas une valeur entière correcte");
    VerifierRefus<EConvertError, Double>(u"1,5", u"'1,5' n'est pas une valeur en virgule flottante correcte");
    VerifierRefus<EConvertError, TGUID>(u"{62BE2A43}", u"'{62BE2A43}' n'est pas une valeur GUID correcte");
    // The seconds are missing here, and the next line has all its numbers but a day that February
    // doesn't have.
    VerifierRefus<Exception, TDateTime>(u"2024-03-01T08:05", u"Mauvais format");
    VerifierRefus<Exception, TDateTime>(u"2024-02-30T08:05:09", u"Mauvais format");
    VerifierRefus<ERangeError, TypeEpreuveTexte>(u"ET_Autre", u"Erreur de lecture du flux");
    // The ordinals stop at 1, so 2 has no name to write.
    TypeEpreuveTexte inconnue = TypeEpreuveTexte(2);
    EXPECT_THROW(CreerUnique<TFormateurTexte>()->Write(&inconnue, *TypeDe<TypeEpreuveTexte>()), ERangeError);
}

}  // namespace
