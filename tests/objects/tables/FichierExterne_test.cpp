/*
 * Checks how external files are declared in a table, located on disk, compared with their
 * announced size and MD5, and reported when something is wrong. The fixture installs a
 * configuration with two kinds of file, then sets the base folder; tests declare a record, write a
 * file where they want it, and ask the table to load or verify it. Load failures come back as
 * exceptions carrying a report code, which the fixture turns into a plain value. The last test
 * sends such a report through the binary formatter.
 */
#include <gtest/gtest.h>
#include <sys/fsuid.h>
#include <sys/stat.h>

#include "Dossier.h"
#include "foundation/objects/Finalement.h"
#include "foundation/objects/ObjetInterfacable.h"
#include "objects/tables/documents/TableCP_FichierExterne.h"
#include "platform/text/Texte.h"
#include "serialisation/formatters/BinaryFormatter.h"

namespace {

constexpr Cardinal Documents = 1, Photos = 10, GenreInconnu = 7;
// Goes with the default text of Ecrire, whose 8 bytes are the size Declarer announces. Changing
// one of the three means changing the others.
constexpr Char MD5Bonjour[] = u"894dddf3304cbcb0fe04f7c2bbd56073";  // printf 'Bonjour\n' | md5sum

class TDeuxGenres : public Implemente<TObjetInterfacable, IConfigurationFichierExterne> {
public:
    const TInfosGenreFichierExterne* GetInfosGenre(Cardinal AGenre) const override {
        return FGenres.GetValeur(AGenre).get();
    }
    const TGenresFichierExterne& GetGenres() const override { return FGenres; }
    Chaine GetRepertoireTransaction() const override { return {}; }
    void Initialiser(const Chaine& ACheminBase) override {
        // Photos is registered before Documents although its number is higher, so the list
        // expected from GenresAvecOption, Documents then Photos, can't come from insertion order.
        Ajouter({Photos, ACheminBase, u"Photos", {OGFEX_APublier, OGFEX_ASynchroniser}});
        Ajouter({Documents, ACheminBase, u"DocJoint", {OGFEX_APublier}});
    }

private:
    void Ajouter(const TInfosGenreFichierExterne& AInfos) {
        FGenres.SetValeur(AInfos.Genre, std::make_unique<TInfosGenreFichierExterne>(AInfos));
    }

    TGenresFichierExterne FGenres;
};

struct TInstanciateurDeuxGenres : Implemente<TObjetInterfacable, IInstanciateurConfigurationFichierExterne> {
    Ref<IConfigurationFichierExterne> CreerConfiguration() override { return Creer<TDeuxGenres>(); }
};

struct FichiersExternes : testing::Test {
    FichiersExternes() {
        // The factory has to be in place before the base folder is set: with a null factory
        // DefinirFichierBase throws EAccessViolation, as a test below shows.
        Fichiers.SetInstanciateurConfiguration(Creer<TInstanciateurDeuxGenres>());
        Fichiers.DefinirFichierBase(u"\\Base");
    }

    // Creates the record only and writes nothing to disk, so a declared file is missing until
    // Ecrire puts it there. Returns the record's number.
    Cardinal Declarer(Cardinal AGenre, const Chaine& AChemin) {
        TypeFichierExterne fichier{.Genre = AGenre, .CheminRelatif = AChemin, .Taille = 8, .Checksum = MD5Bonjour};
        return Fichiers.Creer(fichier);
    }
    static void Ecrire(VueChaine AChemin, std::string_view AContenu = "Bonjour\n") {
        RemplacerFichier(AChemin, OctetsDe(AContenu));
    }
    // Only EResultat is caught; an exception of another type would escape and fail the test, which
    // is how the tests see that ChargerFichier wraps its errors.
    TypeCompteRenduActionFichierExterne Charger(Cardinal ANumero) const {
        try {
            Fichiers.ChargerFichier(ANumero);
            return CRFEX_OK;
        } catch (const EResultat& erreur) {
            return erreur.GetResultat().Exiger<IResultatFichierExterne>()->GetCompteRendu();
        }
    }
    // The verification itself must succeed here. A file that exists but can't be read makes
    // VerifierFichier return false, so that case calls it directly.
    bool Present(Cardinal ANumero) const {
        bool present = false;
        EXPECT_TRUE(Fichiers.VerifierFichier(ANumero, present));
        return present;
    }

    // Declared before Fichiers, so it is built first and destroyed last.
    DossierDEssai Dossier;
    TXiFichierExterne Fichiers;
};

TEST_F(FichiersExternes, NeChargeQueLeContenuAnnonce) {
    Cardinal cours = Declarer(Documents, u"12\\Cours.TXT");
    EXPECT_EQ(Charger(cours + 1), CRFEX_ArticleInexistant);
    EXPECT_EQ(Charger(cours), CRFEX_FichierInexistant);
    EXPECT_FALSE(Present(cours));

    // The record says Cours.TXT and the disk cours.txt: the lookup ignores case.
    Ecrire(u"\\Base\\DocJoint\\12\\cours.txt");
    Ref<TFluxSerialisable> flux = Fichiers.ChargerFichier(cours);
    // The content has been checked by now, yet the stream must be handed over at its start.
    EXPECT_EQ(flux->Position(), 0);
    EXPECT_EQ(flux->Taille(), 8);
    EXPECT_EQ(TexteDe(flux->Contenu()), "Bonjour\n");
    EXPECT_TRUE(Present(cours));

    // One letter differs and the length stays 8, so only the checksum can tell the two contents
    // apart.
    Ecrire(u"\\Base\\DocJoint\\12\\cours.txt", "Bonjouz\n");
    EXPECT_EQ(Charger(cours), CRFEX_FichierDesynchroniseBase);
    EXPECT_FALSE(Present(cours));

    Ecrire(u"\\Base\\DocJoint\\12\\cours.txt");
    TypeFichierExterne plusLong = *Fichiers.GetArticle(cours);
    // The reverse case: the checksum agrees again, but the record announces 9 bytes for a file of
    // 8.
    ++plusLong.Taille;
    Fichiers.Modifier(cours, plusLong);
    EXPECT_EQ(Charger(cours), CRFEX_FichierDesynchroniseBase);
}

TEST_F(FichiersExternes, UneErreurImprevueDevientUnCompteRendu) {
    Cardinal cours = Declarer(Documents, u"cours.txt");
    Fichiers.SetInstanciateurConfiguration(nullptr);
    EXPECT_THROW(Fichiers.DefinirFichierBase(u"\\Autre"), EAccessViolation);

    // The failed change of base leaves the table without a usable configuration. Loading must
    // still answer with a report code instead of letting the underlying exception through.
    EXPECT_EQ(Charger(cours), CRFEX_ErreurIndetermine);
}

TEST_F(FichiersExternes, UnFichierQuiNeSOuvrePasNEstPasAbsent) {
    Cardinal cours = Declarer(Documents, u"cours.txt");
    Ecrire(u"\\Base\\DocJoint\\cours.txt");
    ASSERT_EQ(Charger(cours), CRFEX_OK);

    // Permissions don't stop root, who therefore reads as nobody.
    constexpr uid_t nobody = 65534;
    // The folders must stay open to other users, otherwise the refusal could come from the path
    // and not from the file, whose own mode becomes 0. All this precedes the change of user, since
    // nobody couldn't change these modes.
    for (VueChaine dossier : {u"\\", u"\\Base", u"\\Base\\DocJoint"})
        chmod(CheminNatif(dossier).c_str(), 0755);
    chmod(CheminNatif(Fichiers.CheminComplet(cours)).c_str(), 0);
    // setfsuid returns the previous identity, so the capture switches user and remembers whom to
    // restore at scope exit. Only file access is affected, not the other rights of the process.
    Finalement retablir([precedent = setfsuid(nobody)] { setfsuid(precedent); });

    EXPECT_EQ(Charger(cours), CRFEX_FichierVerrouille);
    bool present = false;
    // False means that the check could not be completed; present is nevertheless set to true, so
    // that an unreadable file isn't taken for a missing one.
    EXPECT_FALSE(Fichiers.VerifierFichier(cours, present));
    EXPECT_TRUE(present);
}

TEST_F(FichiersExternes, NeSortPasDuDossierDeSonGenre) {
    // Each of these has the announced content: only its place can get it refused.
    for (VueChaine chemin : {u"\\sylvaro.xcfg", u"\\Base\\Photos\\a.jpg", u"\\Base\\DocJoint\\permis.txt"})
        Ecrire(chemin);
    EXPECT_EQ(Charger(Declarer(Documents, u"permis.txt")), CRFEX_OK);

    // From \Base\DocJoint, the first two paths climb to \sylvaro.xcfg, the second after entering
    // 12 and with forward slashes. The third reaches the folder of another kind, the empty one
    // names no file, and the last kind has no folder configured.
    const std::pair<Cardinal, Chaine> refuses[] = {
        {Documents, u"..\\..\\sylvaro.xcfg"}, {Documents, u"12/../../../sylvaro.xcfg"},
        {Documents, u"..\\Photos\\a.jpg"},    {Documents, u""},
        {GenreInconnu, u"sylvaro.xcfg"},
    };
    for (const auto& [genre, chemin] : refuses) {
        SCOPED_TRACE(EnUtf8(chemin));
        Cardinal numero = Declarer(genre, chemin);
        EXPECT_EQ(Fichiers.CheminComplet(numero), u"");
        EXPECT_EQ(Charger(numero), CRFEX_FichierInexistant);
        EXPECT_FALSE(Present(numero));
        // A refused path counts as missing too, even where a file exists at the place it points
        // to.
        EXPECT_TRUE(Fichiers.FichiersManquantsDuGenre(genre).Contains(numero));
    }
}

TEST_F(FichiersExternes, TrouveLesManquantsSansEgardALaCasse) {
    Cardinal ete = Declarer(Photos, u"Etudiants\\ÉTÉ.jpg");
    Cardinal hiver = Declarer(Photos, u"Etudiants\\hiver.jpg");
    Cardinal logo = Declarer(Photos, u"logo.jpg");
    // This record names what becomes a folder once the files are written. A folder doesn't count
    // as the file, so it stays missing.
    Cardinal dossier = Declarer(Photos, u"Etudiants");
    Declarer(Documents, u"logo.jpg");
    EXPECT_EQ(Fichiers.FichiersManquantsDuGenre(Photos), (TypeEnsembleCardinal{ete, hiver, logo, dossier}));

    // The files are empty although 8 bytes are announced: this search looks at existence only.
    // été.JPG matches ÉTÉ.jpg, accents included, while hiver.jpg is written outside Etudiants and
    // so isn't found.
    for (VueChaine chemin :
         {u"\\Base\\Photos\\etudiants\\été.JPG", u"\\Base\\Photos\\hiver.jpg", u"\\Base\\Photos\\logo.jpg"})
        Ecrire(chemin, "");
    EXPECT_EQ(Fichiers.FichiersManquantsDuGenre(Photos), (TypeEnsembleCardinal{hiver, dossier}));
}

TEST_F(FichiersExternes, LesCheminsSuiventLaBaseEtLeGenre) {
    Cardinal photo = Declarer(Photos, u"Etudiants\\a.jpg");
    // The base changes after the declaration and the full path follows, because the record keeps
    // only the part below the folder of its kind.
    Fichiers.DefinirFichierBase(u"\\Autre");
    EXPECT_EQ(Fichiers.CheminComplet(photo), u"\\Autre\\Photos\\Etudiants\\a.jpg");
    EXPECT_EQ(Fichiers.CheminFichier(photo, true), u"Photos\\Etudiants\\a.jpg");
    EXPECT_EQ(Fichiers.CheminRelatifAffiche(photo), u"a.jpg");
    // The root may end with a separator or not; the relative path must not start with one in
    // either case.
    for (VueChaine racine : {u"\\Autre\\Photos", u"\\Autre\\Photos\\"})
        EXPECT_EQ(CheminRelatifDepuisRacine(Fichiers.CheminComplet(photo), racine), u"Etudiants\\a.jpg");

    EXPECT_EQ(Fichiers.GenresAvecOption(OGFEX_APublier), (TableauCardinal{Documents, Photos}));
    EXPECT_TRUE(Fichiers.EstASynchroniser(photo));
    EXPECT_FALSE(Fichiers.EstASynchroniser(Declarer(Documents, u"a")));
    EXPECT_FALSE(Fichiers.EstASynchroniser(Declarer(GenreInconnu, u"a")));
}

TEST_F(FichiersExternes, UnRecordIncompletNApportePasDeContenu) {
    Cardinal cours = Declarer(Documents, u"cours.txt");
    EXPECT_FALSE(Fichiers.ContenuAChange(cours, {.Taille = 8, .Checksum = MD5Bonjour}));
    EXPECT_TRUE(Fichiers.ContenuAChange(cours, {.Taille = 9, .Checksum = MD5Bonjour}));
    EXPECT_TRUE(Fichiers.ContenuAChange(cours, {.Taille = 8, .Checksum = u"00"}));
    // A record without a size or without a checksum can't prove a change, so the differing value
    // that it does carry is ignored. Two lines up, with both present, one difference is enough.
    EXPECT_FALSE(Fichiers.ContenuAChange(cours, {.Checksum = u"00"}));
    EXPECT_FALSE(Fichiers.ContenuAChange(cours, {.Taille = 9}));
    // An unknown number counts as changed, even against an empty record.
    EXPECT_TRUE(Fichiers.ContenuAChange(cours + 1, {}));
    EXPECT_FALSE(Fichiers.CheminAChange(cours, {.CheminRelatif = u"COURS.txt"}));
    EXPECT_TRUE(Fichiers.CheminAChange(cours, {.CheminRelatif = u"cour.txt"}));
}

TEST(ResultatFichierExterne, TraverseAvecSonCodeEtSonDetail) {
    TFluxMemoire flux;
    auto formatter = CreerUnique<TBinaryFormatter>(flux);
    Ref<IResultat> envoye = Creer<TResultatFichierExterne>(CRFEX_ErreurCopieFlux, u"a.jpg");
    formatter->WriteInterface(envoye, TFSComplet);
    // Writing leaves the position at the end, so the stream must go back to 0 before it is read.
    flux.DefinirPosition(0);
    Ref<IInterface> objet;
    formatter->ReadInterface(objet, TFSComplet);

    // The object read back is known only as IInterface; asking it for IResultatFichierExterne
    // checks that its concrete type was rebuilt. The label then needs both the code and the detail
    // in brackets.
    Ref<IResultatFichierExterne> recu = objet.Exiger<IResultatFichierExterne>();
    EXPECT_TRUE(recu->EstEchec());
    EXPECT_EQ(recu->Libelle(), u"Erreur de copie de flux (a.jpg)");
}

}  // namespace
