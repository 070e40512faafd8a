// One side of an exchange with second_lecteur_test.py, which runs these tests on the files that it reads and writes: it knows the
// layout of streams, not this code.
#include <gtest/gtest.h>

#include <cstdlib>

#include "platform/files/Fichiers.h"
#include "platform/text/Texte.h"
#include "serialisation/formatters/BinaryFormatter.h"
#include "serialisation/parameters/DictionnaireParametres.h"
#include "serialisation/results/NetException.h"

ENUMERATION(TypeSaison, SA_Hiver, SA_Printemps, SA_Ete, SA_Automne)

namespace {

// The tree is two levels deep and has an empty message, and its links are made from both ends, by
// AjouterResultat and by AjouterA. Each call builds a new one, so the reading side can compare
// with it.
Ref<IResultat> ErreurAvecResultats() {
    Ref<IResultat> erreur = Creer<TErreur>(u"Création impossible");
    Ref<IResultat> cause = Creer<TErreurAnnulation>(u"Abandonnée");
    cause->AjouterResultat(Creer<TResultat>());
    cause->AjouterA(erreur);
    erreur->AjouterResultat(Creer<TErreur>(u""));
    return erreur;
}

// A result as a text: its class, its message and its own results.
Chaine Decrire(const Ref<IInterface>& AObjet) {
    Ref<IResultat> resultat = AObjet.Comme<IResultat>();
    if (!resultat)
        return u"?";
    // Each nested result adds its own description in parentheses, in order, so an error holding an
    // empty one ends with "(TErreur:)".
    Chaine texte = DeAscii(AObjet.Comme<IAvecMetaInfoClasse>()->GetMetaInfoClasse().Nom) + u":" + resultat->Libelle();
    for (const Ref<IResultat>& sien : resultat->GetResultats())
        texte += u"(" + Decrire(sien) + u")";
    return texte;
}

// Every kind of value once, written or read and compared.
class Echantillon {
public:
    // Keeps a reference to the formatter, which must live until Passer returns.
    Echantillon(IBinaryFormatter& AFormatter, bool AEcrire) : F(AFormatter), FEcrire(AEcrire) {}

    // Writing and reading go through the same calls in the same order, and that order is the
    // layout of the files. A value added, removed or moved here changes what the other program
    // must read and write.
    void Passer() {
// The value comes last and variadic so that it may contain commas. The braces give each use its
// own attendu and lu, and #Nom tells which kind of value failed.
#define PASSER(Nom, Type, ...)              \
    {                                       \
        Type attendu = __VA_ARGS__;         \
        Type lu = {};                       \
        if (FEcrire) {                      \
            F.Write##Nom(attendu);          \
        } else {                            \
            F.Read##Nom(lu);                \
            EXPECT_EQ(lu, attendu) << #Nom; \
        }                                   \
    }
        PASSER(Bool, Boolean, true)
        PASSER(Bool, Boolean, false)
        PASSER(Char, Char, u'é')
        PASSER(ShortInt, ShortInt, -5)
        PASSER(SmallInt, SmallInt, -300)
        PASSER(Integer, Integer, -70'000)
        PASSER(Int64, Int64, -5'000'000'000)
        PASSER(Byte, Byte, 200)
        PASSER(Word, Word, 60'000)
        PASSER(Cardinal, Cardinal, 4'000'000'000)
        PASSER(Single, Single, 0.1f)
        PASSER(Double, Double, 0.1)
        PASSER(Extended, Extended, -18'446'744'073'709'551'615.0L / 1024)  // needs every bit of the significand
        PASSER(TDateTime, TDateTime, 45'536.75)
        PASSER(GUID, TGUID, "D4B4E294-DF27-413D-9616-D75D69765B60"_guid)
        PASSER(String, Chaine, u"Élève n° 12 😀")
        PASSER(String, Chaine, u"")
        PASSER(TClass, const DescriptionClasse*, &TErreur::Description)
        PASSER(TClass, const DescriptionClasse*, nullptr)
        Valeur<const DescriptionClasse*>(&TResultat::Description);
        // From here the value goes through the general Write and Read, which are guided by the
        // description of its type instead of a method of its own.
        Valeur<TypeSaison>(SA_Automne);
        Valeur<Boolean>(true);
        // The first and last elements, bits 0 and 3.
        Valeur<Ensemble<TypeSaison>>({SA_Hiver, SA_Automne});
        // An empty array between two others shows that a count of 0 doesn't shift what follows.
        Valeur<std::vector<TableauChaine>>({{u"a", u"é"}, {}, {u"b"}});
        Tampon();
        Flux();
        Objets();
        Dictionnaire();
    }

private:
    template <class T>
    void Valeur(T AAttendu) {
        T lu = {};
        if (FEcrire) {
            F.Write(&AAttendu, *TypeDe<T>());
        } else {
            F.Read(&lu, *TypeDe<T>());
            EXPECT_EQ(lu, AAttendu) << TypeDe<T>()->Nom;
        }
    }

    void Tampon() {
        char octets[4] = "abc";
        if (FEcrire) {
            F.WriteBuffer("xyz", 3);
        } else {
            // Only three of the four bytes are replaced: the final null stays in place for the
            // comparison as a C string, and "abc" would remain if nothing were read.
            F.ReadBuffer(octets, 3);
            EXPECT_STREQ(octets, "xyz");
        }
    }

    void Flux() {
        TFluxMemoire attendu({0, 255, 1}), lu;
        if (FEcrire) {
            F.WriteStream(attendu);
        } else {
            F.ReadStream(lu);
            EXPECT_EQ(lu.Contenu(), attendu.Contenu());
        }
    }

    void Objets() {
        // The exception travels as an object: EnObjet wraps it for writing, and once read, the
        // wrapper's Lever throws an exception of the original type, with its message.
        EExceptionLectureFichier exception(Creer<TErreur>(u"Fichier illisible"));
        if (FEcrire) {
            F.WriteInterface(ErreurAvecResultats(), TFSComplet);
            F.WriteInterface(nullptr, TFSComplet);
            F.WriteInterface(exception.EnObjet(), TFSComplet);
            return;
        }
        Ref<IInterface> erreur, aucun, lue;
        F.ReadInterface(erreur, TFSComplet);
        // The object read is another one than the one written, so the two trees are compared by
        // their descriptions.
        EXPECT_EQ(Decrire(erreur), Decrire(ErreurAvecResultats()));
        F.ReadInterface(aucun, TFSComplet);
        EXPECT_FALSE(aucun);
        F.ReadInterface(lue, TFSComplet);
        // ASSERT_TRUE leaves Objets when the cast gives null, so porteuse is valid at the call of
        // Lever.
        auto* porteuse = dynamic_cast<TExceptionSerialisee*>(lue.Get());
        ASSERT_TRUE(porteuse);
        try {
            porteuse->Lever();
        } catch (const EExceptionLectureFichier& e) {
            EXPECT_EQ(e.Message(), u"Fichier illisible");
        }
    }

    void Dictionnaire() {
        // The dictionary passes through the stream as a whole: it is read before the first
        // comparison, and written only once all the parameters have been added.
        TDictionnaireParametres parametres;
        if (!FEcrire)
            parametres.Deserialiser(F);
        // T is deduced from the value, and both adding and getting use it; hence the casts below,
        // which choose the type of the parameter as much as its value.
        auto passer = [&]<class T>(const Char* ANom, T AAttendu) {
            if (FEcrire)
                parametres.Ajouter(ANom, AAttendu);
            else
                EXPECT_EQ(parametres.Get<T>(ANom), AAttendu) << EnUtf8(ANom);
        };
        passer(u"", true);
        passer(u"PLA", Cardinal(4'000'000'000));
        passer(u"DATE", TDateTime(45'536.75));
        passer(u"Semaines", TypeDomaine{1, 52});
        passer(u"Grand", Int64(-5'000'000'000));
        passer(u"POS", -3);
        passer(u"Taux", 0.1);
        passer(u"H", Chaine(u"08h30 à Évry"));
        passer(u"Durée", TypeDuree(1.5));
        passer(u"Rien", RefObjet());
        passer(u"Simple", 0.1f);
        if (FEcrire) {
            // The type is given because deduction would yield a reference to TErreur, whereas Get
            // below asks for Ref<IInterface>.
            parametres.Ajouter<Ref<IInterface>>(u"Erreur", Creer<TErreur>(u"Abandon"));
            parametres.Serialiser(F);
        } else {
            EXPECT_EQ(Decrire(parametres.Get<Ref<IInterface>>(u"Erreur")), u"TErreur:Abandon");
        }
    }

    IBinaryFormatter& F;
    bool FEcrire;
};

// Passes the whole sample twice, through a plain file and through one with sizes, writing or
// reading according to AEcrire. The names and the order of the blocks are part of the exchange
// too.
void Echanger(bool AEcrire) {
    const char* dossier = std::getenv("DOSSIER_ECHANGE");
    // GTEST_SKIP returns from this function, so without the variable no file is touched and the
    // program's folder stays as it was.
    if (!dossier)
        GTEST_SKIP() << "run by second_lecteur_test.py";
    // The files are named without a folder, so the program's folder is set to the exchange folder
    // for the time of the test, and restored at the end.
    std::string precedent = DossierProgramme();
    DefinirDossierProgramme(dossier);
    ModeOuverture mode = AEcrire ? ModeOuverture::Creation : ModeOuverture::Lecture;

    TFluxFichier simple(u"simple", mode);
    // The temporary formatter lives until the end of the full statement, hence throughout Passer.
    Echantillon(*CreerUnique<TBinaryFormatter>(simple), AEcrire).Passer();
    EXPECT_EQ(simple.Reste(), 0);

    // With sizes, and inside two blocks.
    TFluxFichier tailles(u"tailles", mode);
    auto formatter = CreerUnique<TBinaryFormatterWithSize>(tailles);
    for (VueChaine bloc : {u"externe", u"interne"})
        AEcrire ? formatter->BeginWriteBlock(bloc) : formatter->BeginReadBlock(bloc);
    Echantillon(*formatter, AEcrire).Passer();
    // This must be asked before the blocks are closed, since closing a block being read drops
    // whatever is left in it.
    EXPECT_EQ(formatter->GetStream().Reste(), 0);
    for (int i = 0; i < 2; ++i)
        AEcrire ? formatter->EndWriteBlock() : formatter->EndReadBlock();
    EXPECT_EQ(tailles.Reste(), 0);
    DefinirDossierProgramme(precedent);
}

// Writing and reading are separate tests, so that the other program can run one without the other.
TEST(Echange, Ecrit) {
    Echanger(true);
}
// Needs both files to be in the folder already.
TEST(Echange, Lit) {
    Echanger(false);
}

}  // namespace
