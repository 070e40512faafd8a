/*
 * Builds TLV documents as byte strings, reads them into a property tree, and checks what comes
 * back, what is passed over and which message a damaged document raises. The small helpers nest,
 * so one expression gives a whole document, and a count or size can be made false on purpose. The
 * last test stands apart and checks the names and valid range of enumerated values and sets.
 */
#include "serialisation/options/SauvegardeurTLV.h"

#include "platform/text/Texte.h"
#include "serialisation/types/ValeursEnumerees.h"

ENUMERATION(TypeSaisonDEssai, SE_Hiver, SE_Printemps, SE_Ete)

namespace {

using namespace std::string_literals;

// Copies the integer's memory as it stands, so the expected bytes hold on a machine that stores
// the low byte first: 7 gives 07 00 00 00.
std::string Entier(Integer AValeur) {
    return std::string(reinterpret_cast<const char*>(&AValeur), sizeof AValeur);
}
// Sizes count bytes, not characters. Tag 6 carries no size, because its value is a nested document
// that announces its own count.
std::string Entree(const std::string& ANom, char ATag, const std::string& AValeur) {
    return Entier(Integer(ANom.size())) + ANom + ATag + (ATag == 6 ? "" : Entier(Integer(AValeur.size()))) + AValeur;
}
std::string Document(Integer ANombre, const std::string& AEntrees = {}) {
    return "TLVtlv" + Entier(ANombre) + AEntrees;
}
TFluxMemoire FluxDe(const std::string& AOctets) {
    return TFluxMemoire(Octets(AOctets.begin(), AOctets.end()));
}

}  // namespace

TEST(SauvegardeurTLV, EcritEtRelitChaqueSorte) {
    // Entries stand in the order the writer uses, with é sorted as e, or the byte comparison at
    // the end would fail. Literals with zero bytes need the s suffix, which keeps them from being
    // cut at the first zero.
    const std::string document = Document(
        10, Entree("a", 0, "\xFE\xFF\xFF\xFF") + Entree("b", 1, Entier(7)) + Entree("c", 2, Entier(0) + Entier(1)) +
                Entree("d", 3, "\0\0\0\0\0\0\0\xC0\xFF\x3F"s) + Entree("é", 4, "") + Entree("f", 5, "\1") +
                Entree("g", 6, Document(1, Entree("x", 4, "été"))) + Entree("h", 7, "\5" + std::string(31, 0)) +
                Entree("i", 8, "\1\2\3") + Entree("j", 9, "\0\0\0\0\0\0\4\x40"s));
    // The reader must stop right after the tenth entry and leave these 5 bytes to whoever reads
    // next.
    TFluxMemoire flux = FluxDe(document + "suite");
    TProprietes lues;
    EXPECT_EQ(TSauvegardeurTLV::LireTLV(lues, flux), 0);
    EXPECT_EQ(flux.Reste(), 5);
    EXPECT_EQ(lues.Get(u"a", 0), -2);
    EXPECT_EQ(lues.Get(u"c", Int64()), Int64(1) << 32);
    EXPECT_EQ(lues.Get(u"d", 0.0), 1.5);
    EXPECT_EQ(lues.Get(u"g.x", Chaine()), u"été");
    EXPECT_EQ(lues.Get(u"j", TDateTime()), 2.5);

    TFluxMemoire ecrit;
    TSauvegardeurTLV::EcrireTLV(lues, ecrit);
    EXPECT_EQ(TexteDe(ecrit.Contenu()), document);
}

TEST(SauvegardeurTLV, PasseCeQuIlNeComprendPas) {
    // Tag 5 takes one byte above, so four make "large" unusable, and tags 12 and 10 are unknown.
    // The announced size lets the reader step over them and still reach "A.B".
    TFluxMemoire flux =
        FluxDe(Document(4, Entree("large", 5, Entier(1)) + Entree("neuf", 12, "abc") +
                               Entree("sous", 6, Document(1, Entree("neuf", 10, ""))) + Entree("A.B", 0, Entier(3))));
    TProprietes lues;
    EXPECT_EQ(TSauvegardeurTLV::LireTLV(lues, flux), 2);
    EXPECT_FALSE(lues.ProprieteExiste(u"large"));
    EXPECT_EQ(lues.GetAvecException(u"A").En<TProprietes>().Get(u"B", 0), 3);
}

TEST(SauvegardeurTLV, RefuseUnDocumentAbime) {
    // Each turn adds two levels, one of them through the dot in the name, so both forms end 200
    // trees below the root.
    std::string imbrique = Document(0), points = "a";
    for (int i = 0; i < 100; ++i) {
        imbrique = Document(1, Entree("a.a", 6, imbrique));
        points += ".a.a";
    }
    const std::pair<std::string, VueChaine> tous[] = {
        {"TLVtlw", u"Header \"TLVtlv\" non respecté, trouvé $544C56746C77"},
        {Document(-1), u"Corruption : header indique -1 propriétés"},
        {Document(1, Entier(0)), u"Corruption : nom de propriété vide"},
        {Document(1, Entier(1) + "a\4" + Entier(-1)), u"Corruption : taille de propriété vide"},
        {Document(1, Entier(1) + "a\x08" + Entier(0x7FFFFFFF)), u"Erreur de lecture du flux"},
        {Document(1, Entier(1) + "a\x0C" + Entier(1)), u"Erreur de lecture du flux"},
        {imbrique, u"Corruption : propriétés imbriquées sur plus de 200 niveaux"},
        {Document(1, Entree(points, 5, "\1")), u"Corruption : propriétés imbriquées sur plus de 200 niveaux"}};
    for (const auto& [document, message] : tous) {
        TFluxMemoire flux = FluxDe(document);
        TProprietes lues;
        try {
            TSauvegardeurTLV::LireTLV(lues, flux);
            ADD_FAILURE() << EnUtf8(message);
        } catch (const Exception& e) {
            EXPECT_EQ(e.Message(), message);
        }
    }
}

TEST(ValeursEnumerees, SontNommeesEtVerifiees) {
    using Saisons = Ensemble<TypeSaisonDEssai>;
    EXPECT_EQ(ValeurToStr(Saisons{SE_Ete, SE_Hiver}), u"[SE_Hiver, SE_Ete]");
    EXPECT_EQ(ValeurToStr(Saisons()), u"[]");
    EXPECT_EQ(ValeurToStr(3), u"Unknown type");

    // As a value, 3 is past the last season, 2. As a set it is bits 0 and 1, both seasons, while 8
    // is bit 3, which has none.
    Byte trois = 3, huit = 8;
    EXPECT_FALSE(ValeurEnumereeValide(&trois, TypeDe<TypeSaisonDEssai>()));
    EXPECT_TRUE(ValeurEnumereeValide(&trois, TypeDe<Saisons>()));
    EXPECT_FALSE(ValeurEnumereeValide(&huit, TypeDe<Saisons>()));
}
