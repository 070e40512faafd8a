/*
 * Checks what a table adds to its records when it belongs to a base with others: defaults taken
 * from another table, references verified on each write, removal refused while an article is
 * named, idents given in sequence, and a persistence that can replace the storage. Each test
 * starts from a new base with one default site, and creates persons through the fixture, which
 * fills the defaults before the test sets its own values. Refusals are read through the text or
 * type of the exception.
 */
#include "objects/engine/XiClientServeur.h"

#include <gtest/gtest.h>

#include "objects/BaseDEssai.h"
#include "objects/engine/ErreursXi.h"
#include "platform/text/Texte.h"
#include "serialisation/options/OptionsLibrairies.h"

namespace {

struct XiClientServeur : testing::Test {
    XiClientServeur() {
        // The first site gets number 1, and persons need it: one without a valid site is refused.
        TypeCampus site{.Nom = u"Centre", .EstParDefaut = true};
        Sites.Creer(site);
    }

    // Starts as a new article of the table does.
    Cardinal Creer(const Chaine& ANom, const std::function<void(TypePersonne&)>& ACompleter = {}) {
        TypePersonne personne;
        Personnes.ViderContenu(personne);
        personne.Nom = ANom;
        // Runs last, so that a test can overwrite the defaults and the name.
        if (ACompleter)
            ACompleter(personne);
        return Personnes.Creer(personne);
    }
    // Gives the text of an exception of type E, or "no exception" when nothing is thrown, so one
    // comparison covers both outcomes. An exception of another type passes through and fails the
    // test.
    template <class E, class F>
    static std::string Message(F&& AFonction) {
        try {
            AFonction();
        } catch (const E& e) {
            return EnUtf8(e.Message());
        }
        return "no exception";
    }

    std::unique_ptr<TBaseDEssai> Base = CreerUnique<TBaseDEssai>();
    TXiCampus& Sites = Base->Xi<TXiCampus>();
    TXiPersonne& Personnes = Base->Xi<TXiPersonne>();
};

TEST_F(XiClientServeur, UnNouvelArticlePrendSesDefautsDansLesAutresTables) {
    // The test sets no site: number 1 comes from the one marked EstParDefaut.
    EXPECT_EQ(Personnes.GetArticle(Creer(u"a"))->Adresse.NumeroSite, 1u);
    EXPECT_FALSE(Sites.EstSupprimable(1));
    // No site has number 2, so nothing can name it and the answer is still true.
    EXPECT_TRUE(Sites.EstSupprimable(2));
}

TEST_F(XiClientServeur, ChaqueReferenceEstVerifiee) {
    Cardinal chef = Creer(u"chef", [](TypePersonne& p) { p.Role = RO_Enseignant; });
    struct {
        std::function<void(TypePersonne&)> Completer;
        std::string Invalides;  // empty when the record is right
    } cas[] = {
        {[](TypePersonne& p) { p.Adresse.NumeroSite = 0; }, "TXiPersonne : Adresse.NumeroSite -> TXiCampus"},
        {[](TypePersonne& p) { p.Adresse.NumeroSite = 9; }, "TXiPersonne : Adresse.NumeroSite -> TXiCampus"},
        {[&](TypePersonne& p) {
             // An empty place is allowed among the replacements, and so is the same person twice.
             p.Remplacants = {{chef, 0, chef}};
         },
         ""},
        {[&](TypePersonne& p) {
             // The first replacement is valid and stays out of the message; the two wrong ones are
             // both listed, not just the first.
             p.Remplacants = {{chef, 9, 8}};
         },
         "TXiPersonne : (null_ok) Remplacants[JR_Mardi] -> TXiPersonne, "
         "TXiPersonne : (null_ok) Remplacants[JR_Mercredi] -> TXiPersonne"},
        {[&](TypePersonne& p) { p.IdentChef = Personnes.IdentDeNumero(chef); }, ""},
        {[](TypePersonne& p) { p.IdentChef = 77; }, "TXiPersonne : (par_ident, null_ok) IdentChef -> TXiPersonne"},
        {[](TypePersonne& p) { p.GenreAuteur = AU_Site, p.Auteur = 1; }, ""},
        {[](TypePersonne& p) { p.GenreAuteur = AU_Site, p.Auteur = 2; },
         "TXiPersonne : (null_ok) Auteur -> Table du genre GenreAuteur"},
        {[](TypePersonne& p) { p.GenreAuteur = AU_Externe, p.Auteur = 2; }, ""},  // a kind without a table
    };
    for (std::size_t i = 0; i < std::size(cas); ++i) {
        std::string attendu =
            cas[i].Invalides.empty() ? "no exception" : "Erreur de référencement : " + cas[i].Invalides;
        // Each case takes its index as a name, since the persons share an age and a repeated name
        // would be refused for that instead.
        auto creer = [&] { Creer(DeAscii(std::to_string(i)), cas[i].Completer); };
        EXPECT_EQ(Message<EExceptionReferencementInvalide>(creer), attendu) << i;
    }
}

TEST_F(XiClientServeur, UnArticleNommeResiste) {
    Cardinal nomme = Creer(u"nommé");
    TypePersonne lui = *Personnes.GetArticle(nomme);
    lui.Remplacants[JR_Lundi] = lui.Auteur = nomme;  // by itself: that doesn't hold it
    lui.IdentChef = lui.Ident;
    Personnes.Modifier(nomme, lui);
    EXPECT_FALSE(Personnes.EstReference(nomme));

    Cardinal autre = Creer(u"autre", [&](TypePersonne& p) { p.IdentChef = lui.Ident, p.Remplacants = {{0, nomme}}; });
    // References are counted by field, not by article: autre alone names this one twice, by its
    // ident and by its number.
    EXPECT_EQ(Personnes.NbReferences(nomme), 2u);
    EXPECT_TRUE(Personnes.EstReferencePar(nomme, Personnes));
    EXPECT_FALSE(Personnes.EstReferencePar(nomme, Sites));
    auto supprimer = [&] { Personnes.Supprimer(nomme); };
    EXPECT_EQ(Message<EExceptionReferencementArticleSurSuppression>(supprimer),
              "Tentative de suppression d'un article référencé");
    // This option is global: with it the message lists the fields that hold the article, each
    // followed by the number of the one that names it, here 2. It is put back below so that other
    // tests see the short text.
    OptionsLibrairies.debug = true;
    EXPECT_EQ(Message<EExceptionReferencementArticleSurSuppression>(supprimer),
              "Tentative de suppression d'un article référencé : "
              "TXiPersonne : (null_ok) Remplacants[JR_Mardi] -> TXiPersonne[2], "
              "TXiPersonne : (par_ident, null_ok) IdentChef -> TXiPersonne[2]");
    EXPECT_EQ(Message<EExceptionArticleInexistant>([&] { Personnes.Supprimer(0); }), "TXiPersonne Article inexistant");
    OptionsLibrairies.debug = false;

    // Those who have no chief don't name an article that doesn't exist.
    Creer(u"sans chef");
    EXPECT_THROW(Personnes.Supprimer(99), EExceptionArticleInexistant);

    // Removed without a check, it leaves references that only matter once they change.
    Personnes.SupprimerArticle(nomme);
    TypePersonne orphelin = *Personnes.GetArticle(autre);
    orphelin.Age = 40;
    // Both references of this person now lead nowhere, but only the age has changed, so they
    // aren't checked again.
    EXPECT_NO_THROW(Personnes.Modifier(autre, orphelin));
    // Tuesday already held this number; Monday didn't, and this new reference is the one refused.
    orphelin.Remplacants = {{nomme, nomme}};
    EXPECT_THROW(Personnes.Modifier(autre, orphelin), EExceptionReferencementInvalide);
}

TEST_F(XiClientServeur, LIdentSuitLArticlePartout) {
    Creer(u"a");
    // The two names are equal without regard to case and the ages are the same, so the unique
    // index on name and age refuses the second.
    EXPECT_EQ(Message<EExceptionCreationImpossible>([&] { Creer(u"A"); }),
              "Erreur : création de l'article impossible\n\rTXiPersonne");
    EXPECT_EQ(Personnes.IdentDeNumero(Creer(u"b")), 2u);  // the refused one gave its ident back

    Personnes.InitTrans();
    Creer(u"c");
    Creer(u"d");
    Personnes.Rollback();
    // Idents 3 and 4 went to c and d; the rollback takes back 4 but not 3.
    EXPECT_EQ(Personnes.DernierIdent(), 3u);  // the first change of a transaction keeps its ident

    TypePersonne personne = *Personnes.GetArticle(1);
    personne.Ident = 50;
    EXPECT_EQ(Message<EExceptionModificationIdent>([&] { Personnes.Modifier(1, personne); }),
              "Tentative de modification d'un champ protégé (ident)");
    EXPECT_EQ(Personnes.NumeroDIdent(2), 2u);
    EXPECT_EQ(Personnes.NumeroDIdent(50), 0u);
    // An ident of 0 names no article and gives 0 without an exception, while an unknown one
    // throws.
    EXPECT_EQ(Personnes.NumeroDIdentExistant(0), 0u);
    EXPECT_THROW(Personnes.NumeroDIdentExistant(50), EExceptionArticleInexistant);
    EXPECT_THROW(Personnes.IdentDeNumeroExistant(50), EExceptionArticleInexistant);
}

struct TPersistance : IPersistanceXi {
    Cardinal EnregistrerCreation(void* ARecord) override {
        // The cast holds because the test installs this object on the table of sites alone. The
        // ident written here must reach the caller's record.
        static_cast<TypeCampus*>(ARecord)->Ident = 100;
        return 42;
    }
    bool EnregistrerModification(Cardinal, const void*) override { return false; }
    bool EnregistrerSuppression(Cardinal) override { return true; }
    Chaine NomPersistance() const override { return u"essai"; }
};

TEST_F(XiClientServeur, UnePersistanceFaitToutALaPlaceDeLaTable) {
    TPersistance persistance;
    Sites.SetPersistance(&persistance);
    TypeCampus site{.Nom = u"Nord"};
    EXPECT_EQ(Sites.Creer(site), 42u);
    EXPECT_EQ(site.Ident, 100u);
    Sites.Supprimer(1);
    // The false returned by EnregistrerModification becomes an exception for the caller.
    EXPECT_THROW(Sites.Modifier(1, *Sites.GetArticle(1)), EExceptionModificationImpossible);
    // The table itself never changed: site 1 is still there after its accepted removal, and
    // neither number 42 nor ident 100 was added.
    EXPECT_EQ(Sites.NbArticles(), 1u);
    EXPECT_EQ(Sites.DernierIdent(), 1u);

    // This person takes site 1 by default and so holds it, though the persistence would accept the
    // removal.
    Creer(u"a");
    EXPECT_THROW(Sites.Supprimer(1), EExceptionReferencementArticleSurSuppression);  // the checks stay
}

}  // namespace
