/*
 * Checks that a plain record of options can be listed, edited, saved as XML and loaded again
 * through TOptionsWrapper. OptionsEssai holds the live values, Options names its fields, and
 * DeclOptionsEssai ties both to a title, which is also the name of the file. Loading writes
 * straight into the record, whereas edits wait in the wrapper until Valider. The last test checks
 * the declarations of the program's own option sets.
 */
#include "serialisation/options/OptionsWrapper.h"

#include <gtest/gtest.h>

#include "Dossier.h"
#include "Xmllint.h"
#include "foundation/objects/ObjetInterfacable.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "serialisation/options/OptionsLibrairies.h"
#include "serialisation/options/SupOptionsDebug.h"

ENUMERATION(TypeCouleurOption, CO_Rouge, CO_Verte, CO_Bleue)

struct TypeOptionsEssai {
    // A record within the record: its fields are declared by their path, such as "reseau.Taille".
    struct Reseau {
        Cardinal Taille = 64;
        Chaine Serveur = u"é";
    };
    // These initial values are the defaults against which GetEstValeurParDefaut compares.
    Boolean Trace = false;
    Reseau reseau;
    Integer Limite = -1;
    TypeCouleurOption Couleur = CO_Verte;
    Ensemble<TypeCouleurOption> Couleurs = {CO_Rouge, CO_Bleue};
    Int64 Grand = Int64(1) << 40;
    Extended Reel = 0.5;
    TDateTime Jour = EncoderDate(2026, 9, 1);
    Integer Ancienne = 0;
};
DECRIRE(TypeOptionsEssai::Reseau, Taille, Serveur)
DECRIRE(TypeOptionsEssai, Trace, reseau, Limite, Couleur, Couleurs, Grand, Reel, Jour, Ancienne)

namespace {

// It needs static storage, because the constexpr declaration below refers to it.
TypeOptionsEssai OptionsEssai;
// An option declared with SansEffet isn't listed, but is still saved and loaded. One with a third
// text goes by that text instead of its field's name.
constexpr DeclOption Options[] = {
    {"Trace", u"t", u"Avec trace"},
    {"reseau.Taille", u"k"},
    {"Limite", u"l"},
    {"Couleur", u"c"},
    {"Couleurs", u"d"},
    {"reseau.Serveur", u"s"},
    {"Grand", u"g"},
    {"Reel", u"r"},
    {"Jour", u"j"},
    SansEffet({"Ancienne", u"a"}),
};
constexpr DeclNomOptions DeclOptionsEssai{u"Options Essai", OptionsEssai, Options};
constexpr VueChaine Fichier = u"\\Options Essai.xml";

class OptionsWrapper : public testing::Test {
protected:
    // The record is shared by all the tests, so each starts by putting the defaults back.
    OptionsWrapper() { OptionsEssai = {}; }

    // One line per option, ending with a star when the value isn't the default.
    static std::string EnTexte(const TOptionsWrapper& AOptions) {
        Chaine texte;
        for (Integer i = 0; i < AOptions.GetNbOptions(); ++i)
            texte += AOptions.GetStrDescription(i) + u' ' + AOptions.GetStrIdentifiant(i) + u": " +
                     AOptions.GetStrType(i) + u" = " + AOptions.GetStrValeur(i) +
                     (AOptions.GetEstValeurParDefaut(i) ? u"\n" : u" *\n");
        return EnUtf8(texte);
    }

    DossierDEssai FDossier;
};

// The list is sorted by name without regard to case, not in declaration order: "Reel" comes before
// "reseau.Serveur". The value 7, which has no name in the enumeration, is shown as a number.
TEST_F(OptionsWrapper, ListeDesOptions) {
    OptionsEssai.Trace = true;
    OptionsEssai.Couleur = TypeCouleurOption(7);
    EXPECT_EQ(EnTexte(TOptionsWrapper(DeclOptionsEssai)),
              "t Avec trace: Boolean = TRUE *\n"
              "c Couleur: TypeCouleurOption = 7 *\n"
              "d Couleurs: set = [CO_Rouge, CO_Bleue]\n"
              "g Grand: Int64 = 1099511627776\n"
              "j Jour: TDateTime = 01/09/2026\n"
              "l Limite: Integer = -1\n"
              "r Reel: Extended = 0,5\n"
              "s reseau.Serveur: STRING = é\n"
              "k reseau.Taille: Cardinal = 64\n");
    // Ten options are declared and one isn't listed, so the indexes run from 0 to 8.
    EXPECT_THROW(TOptionsWrapper(DeclOptionsEssai).GetStrValeur(9), ERangeError);
}

TEST_F(OptionsWrapper, LeFichierRendLesOptions) {
    // There is no file yet; loading must accept that.
    TOptionsWrapper::ChargerDepuisFichier(DeclOptionsEssai);
    OptionsEssai = {true, {8, u"<b>"}, 5, CO_Bleue, {CO_Verte}, -3, 1.25, TDateTime(2.5), 3};
    TOptionsWrapper options(DeclOptionsEssai);
    ASSERT_TRUE(options.ToFile());
    EXPECT_TRUE(XmllintAccepte(Fichier));

    // Back to the defaults, so that the values compared below can only come from the file.
    OptionsEssai = {};
    TOptionsWrapper::ChargerDepuisFichier(DeclOptionsEssai);
    EXPECT_EQ(EnTexte(TOptionsWrapper(DeclOptionsEssai)), EnTexte(options));
    // It isn't in the list just compared, so it is checked apart.
    EXPECT_EQ(OptionsEssai.Ancienne, 3);

    EXPECT_TRUE(options.DeleteFile());
    EXPECT_FALSE(FichierExiste(Fichier));
    // A folder that bears the file's name makes writing impossible, which ToFile reports by
    // returning false.
    ASSERT_TRUE(CreerDossier(Fichier));
    EXPECT_FALSE(options.ToFile());
}

TEST_F(OptionsWrapper, CeQuiNEstPasDansLeFichierReste) {
    OptionsEssai.Limite = 7;
    // The name "avec trace" is found in spite of its case, and the unknown "autre" is ignored
    // without the file being taken for a damaged one.
    RemplacerFichier(Fichier,
                     OctetsDe("<Options>\n <Boolean nom='avec trace' val='1'/>"
                              "<Cardinal nom='reseau.Taille' val='8'/><Integer nom='autre' val='1'/></Options>"));
    TOptionsWrapper::ChargerDepuisFichier(DeclOptionsEssai);
    EXPECT_TRUE(OptionsEssai.Trace);
    EXPECT_EQ(OptionsEssai.reseau.Taille, 8u);
    // An option absent from the file keeps its current value, 7, and doesn't return to its
    // default, -1.
    EXPECT_EQ(OptionsEssai.Limite, 7);
    EXPECT_TRUE(FichierExiste(Fichier));
}

// In turn: an empty file, an unclosed element, an unknown element, a type that isn't the option's,
// a name that designates a record, and a value that isn't a number.
TEST_F(OptionsWrapper, UnFichierAbimeEstMisDeCote) {
    for (const char* xml :
         {"", "<Options>", "<Options><Boolean nom='avec trace' val='1'/><Autre/></Options>",
          "<Options><Integer nom='avec trace' val='1'/></Options>",
          "<Options><Integer nom='reseau' val='1'/></Options>", "<Options><Integer nom='Limite' val='x'/></Options>"}) {
        RemplacerFichier(Fichier, OctetsDe(xml));
        TOptionsWrapper::ChargerDepuisFichier(DeclOptionsEssai);
        // The third text sets this option correctly before its error, yet the option remains
        // false: nothing is applied unless the whole file is correct.
        EXPECT_FALSE(OptionsEssai.Trace) << xml;
        EXPECT_FALSE(FichierExiste(Fichier)) << xml;
        // The file was renamed with a suffix, and its contents are intact.
        std::vector<EntreeDossier> restes = ListerDossier(u"\\", u"Options Essai.xml.*");
        ASSERT_EQ(restes.size(), 1u) << xml;
        EXPECT_EQ(TexteDe(*LireFichier(u'\\' + restes[0].Nom)), xml);
        // Removed so that the next turn finds only its own.
        SupprimerFichier(u'\\' + restes[0].Nom);
    }
}

class TSaisieDEssai : public Implemente<TObjetInterfacable, IOptionSaisiesDiverses> {
public:
    // Takes the place of the user: it proposes 2, CO_Bleue, whatever the answer, and FAccepter
    // tells whether the entry is confirmed.
    Boolean SaisirValeurOption(TypeValeurProp& AValeur, const Chaine& ATitre,
                               const TableauChaine& AListeEnum) override {
        EXPECT_EQ(ATitre, u"Modification de Couleur (TypeCouleurOption)");
        EXPECT_EQ(AListeEnum, (TableauChaine{u"CO_Rouge", u"CO_Verte", u"CO_Bleue"}));
        AValeur = 2;
        return FAccepter;
    }
    Boolean FAccepter = false;
};

TEST_F(OptionsWrapper, LesModificationsAttendentDEtreValidees) {
    // Positions in the sorted list, where "Avec trace" comes first and "Couleur" second.
    constexpr Integer Trace = 0, Couleur = 1;
    TOptionsWrapper options(DeclOptionsEssai);
    Ref<TSaisieDEssai> saisie = Creer<TSaisieDEssai>();
    // A Boolean is simply inverted, without calling saisie, whose checks expect the title of
    // Couleur.
    options.EditerOptionNumero(Trace, *saisie);
    options.EditerOptionNumero(Couleur, *saisie);
    EXPECT_FALSE(OptionsEssai.Trace);
    options.Valider();
    EXPECT_TRUE(OptionsEssai.Trace);
    // The proposed value was not confirmed, so Valider has nothing to apply for this option.
    EXPECT_EQ(OptionsEssai.Couleur, CO_Verte);

    saisie->FAccepter = true;
    options.EditerOptionNumero(Couleur, *saisie);
    options.AffecterValeurParDefautAOptionNumero(Trace);
    options.Valider();
    EXPECT_EQ(OptionsEssai.Couleur, CO_Bleue);
    EXPECT_FALSE(OptionsEssai.Trace);
}

// Lists the offsets of the fields that aren't records, in order. Offsets in a nested record start
// from that record, so those of the enclosing ones are added: a field at 8 in a record at 16 gives
// 24.
void Feuilles(const DescriptionType& AType, Cardinal ADecalage, std::vector<Cardinal>& ADecalages) {
    for (const ChampDecrit& champ : AType.Champs) {
        if (champ.Type->Sorte == tkRecord)
            Feuilles(*champ.Type, ADecalage + champ.Decalage, ADecalages);
        else
            ADecalages.push_back(ADecalage + champ.Decalage);
    }
}

// Each field of the program's own sets can be set from their files, in the record's order, and starts at its default.
TEST_F(OptionsWrapper, LesJeuxDuProgrammeSontComplets) {
    for (const DeclNomOptions* jeu : {&DeclOptionsLibrairies, &DeclOptionsDebug}) {
        std::vector<Cardinal> champs, declares;
        Feuilles(*jeu->Type, 0, champs);
        for (const DeclOption& option : jeu->Options)
            declares.push_back(ChercherChamp(*jeu->Type, option.Champ).Decalage);
        // A field without an option, an option declared twice or one out of order makes the two
        // lists differ.
        EXPECT_EQ(declares, champs);
        // No file has been loaded here, so the live values must still be the defaults.
        TOptionsWrapper options(*jeu);
        for (Integer i = 0; i < options.GetNbOptions(); ++i)
            EXPECT_TRUE(options.GetEstValeurParDefaut(i)) << EnUtf8(options.GetStrIdentifiant(i));
    }
}

}  // namespace
