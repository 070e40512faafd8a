/*
 * Exercises the base as a whole: finding tables, transactions, purging, publication of changes,
 * initial articles, global pointers and ownership. TBaseDeNotes adds two note tables and a
 * parameter block to what TBaseDEssai has, and the BaseXi fixture gives each test a fresh one,
 * with Notes referring into it. TBaseAuChoix builds a base from chosen tables, to see which
 * combinations are refused at creation.
 */
#include "objects/engine/BaseXi.h"

#include <gtest/gtest.h>

#include "foundation/objects/ObjetInterfacable.h"
#include "foundation/text/ChainesUtiles.h"
#include "objects/BaseDEssai.h"
#include "objects/engine/ErreursXi.h"
#include "objects/engine/I_TransactionBase.h"
#include "objects/engine/MajGlobalesTablesXi.h"
#include "objects/parameters/ParametresBaseSy.h"
#include "platform/text/Texte.h"

struct TypeNote {
    Cardinal Ident = 0;
    Cardinal Precedente = 0;
};
DECRIRE(TypeNote, Ident, Precedente)

// A table that two products extend each in their way, and that refers to itself whatever it has become.
struct TXiNoteCommune : TXiClientServeur<TypeNote> {
    // Names the common class, which is never added as a table itself, so in TXiNote it must
    // resolve to TXiNote.
    Reference Precedente{*this, "Precedente", Table<TXiNoteCommune>, ZeroPermis};
};
struct TXiNoteProduit : TXiNoteCommune {};
struct TXiNote : TXiNoteProduit {};
struct TXiNoteBis : TXiNoteCommune {};
CLASSE_TABLE(TXiNote, TXiNoteProduit, TXiNoteCommune)
CLASSE_TABLE(TXiNoteBis, TXiNoteCommune)

// It has no ident, and names its author by kind and by ident.
struct TypeSignature {
    TypeAuteur Genre = {};
    Cardinal IdentAuteur = 0;
};
DECRIRE(TypeSignature, Genre, IdentAuteur)
struct TXiSignature : TXiClientServeur<TypeSignature> {
    ReferenceParGenreEtIdent<TypeAuteur> Auteur{*this, "Genre", "IdentAuteur"};
};
CLASSE_TABLE(TXiSignature)

class TParametresNotes : public TParametresBaseSy {
    CLASSE(TParametresNotes, TParametresBaseSy)
public:
    Reglage<Integer> Maximum{*this, 1, "MAXIMUM", 20, {.Cle = u"MAXIMUM"}};
};
REALISER_CLASSE_ABSTRAITE(TParametresNotes)

namespace {

class TBaseDeNotes : public TBaseDEssai {
protected:
    void CreerParametres() override { AjouterParametres(std::make_unique<TParametresNotes>()); }
    void CreerTables() override {
        // The inherited tables come first and keep indexes 0 and 1, so the notes get 2 and 3.
        TBaseDEssai::CreerTables();
        AjouterTable(Classe_TXiNote);
        AjouterTable(Classe_TXiNoteBis);
    }
    // Only TXiNote is purged; the other tables keep articles that nothing refers to.
    std::vector<CleTable> TablesAPurger() const override { return {Table<TXiNote>}; }
};

struct BaseXi : testing::Test {
    Cardinal CreerNote(Cardinal APrecedente = 0) {
        TypeNote note{.Precedente = APrecedente};
        return Notes.Creer(note);
    }

    std::unique_ptr<TBaseDeNotes> Base = CreerUnique<TBaseDeNotes>();
    TXiNote& Notes = Base->Xi<TXiNote>();
};

TEST_F(BaseXi, UneTableSeTrouveParSaClasseOuParCelleQuElleEtend) {
    EXPECT_EQ(Base->NbTables(), 4u);
    EXPECT_EQ(Base->GetTableFromIndex(2).Nom(), u"TXiNote");
    // Two tables extend TXiNoteCommune, and the one added first is found. GetTableFromType wants
    // the exact class, hence null for the same key.
    EXPECT_EQ(Base->TableDeClasse(Table<TXiNoteCommune>), &Notes);
    EXPECT_EQ(Base->GetTableFromType(Table<TXiNoteCommune>), nullptr);
    EXPECT_EQ(Base->GetTableFromType(Table<TXiNoteBis>), &Base->GetTableFromIndex(3));
    EXPECT_EQ(Base->TableDeClasse(Table<TypeNote>), nullptr);
    // No article has number 5. The common class leads to the real table, so its reference check
    // applies.
    TypeNote fausse{.Precedente = 5};
    EXPECT_THROW(Base->Xi<TXiNoteCommune>().Creer(fausse), EExceptionReferencementInvalide);
}

TEST_F(BaseXi, UneTransactionPorteSurToutesLesTables) {
    CreerNote();
    TypeCampus site{.Nom = u"Nord"};
    TypeTransactionBaseXi externe(*Base), interne(*Base);
    CreerNote();
    Base->Xi<TXiCampus>().Creer(site);
    // The inner commit is provisional: the outer rollback undoes both creations, in two tables,
    // and keeps the note made before either transaction began.
    interne.Commit();
    externe.Rollback();
    EXPECT_EQ(Notes.NbArticles(), 1u);
    EXPECT_EQ(Base->Xi<TXiCampus>().NbArticles(), 0u);
    externe.Rollback();  // ended: nothing
}

TEST_F(BaseXi, LaPurgeGardeCeQuiEstNomme) {
    Cardinal gardee = CreerNote();
    CreerNote(gardee);
    CreerNote();
    // The second note refers to the first, which is kept even though the note that named it goes
    // away along with the third: one call doesn't cascade.
    Base->PurgerArticlesNonReferences();
    EXPECT_EQ(Notes.TousLesNumeros(), (TableauCardinal{gardee}));
}

// Makes no transactions; being attached to the base is enough to silence its publisher.
struct TSimulation : Implemente<TObjetInterfacable, IBaseTrans> {
    Ref<ITransactionBase> CreerTransaction(bool) override { return nullptr; }
    Ref<ITransactionBase> GetTransactionCourante() const override { return nullptr; }
    bool ExecutionLocale() const override { return true; }
    TMulticastEventsManager& Evenements() override { return FEvenements; }
    void EntrerModeLocal() override {}
    void SortirModeLocal() override {}

    TMulticastEventsManager FEvenements;
};
struct TAbonne {
    void Recevoir(TPublisher&, std::span<const Chaine> AEvenement, const void*) {
        // Joins the parts received, so the journal shows how much of the event's path a subscriber
        // gets.
        Journal += EnUtf8(JoindreChaines(u"/", AEvenement)) + " ";
    }
    std::string Journal;
};

TEST_F(BaseXi, LesChangementsSePublientHorsSimulation) {
    TAbonne article, toutes;
    TypeCallbackNotification surArticle = Lier<&TAbonne::Recevoir>(&article),
                             surToutes = Lier<&TAbonne::Recevoir>(&toutes);
    TPublisherBaseXi& publisher = Base->Publisher();
    TPublisherBaseXi::Evenement creation{&Notes, cNotifApresCreation, 7};
    auto publier = [&] {
        article.Journal = toutes.Journal = "";
        publisher.Notifier(creation, nullptr);
        return article.Journal + "| " + toutes.Journal;
    };

    // The same callback on the same event is accepted once. It hears only what follows its
    // subscription, the number 7, while a subscription to {} hears the full path.
    EXPECT_TRUE(publisher.Abonner({&Notes, cNotifApresCreation}, surArticle));
    EXPECT_FALSE(publisher.Abonner({&Notes, cNotifApresCreation}, surArticle));
    EXPECT_EQ(publier(), "7 | ");
    EXPECT_TRUE(publisher.Abonner({}, surToutes));
    EXPECT_TRUE(publisher.Desabonner({&Notes, cNotifApresCreation}, surArticle));
    EXPECT_EQ(publier(), "| TXiNote/ApresCreation/7 ");

    Ref<IBaseTrans> simulation = Creer<TSimulation>();
    // The base gets a bare pointer, so simulation must live until it is detached.
    Base->SetBaseTrans(simulation.Get());
    EXPECT_EQ(publier(), "| ");
    Base->SetBaseTrans(nullptr);
    EXPECT_THROW(Base->DebuterTransaction(true), EAccessViolation);
}

// Creates one note per call, then throws if CreerArticlesParDefaut is given a count other than
// zero; that exception must not get out of the base.
class TNotesInitiales : public TGestionnaireArticlesInitiaux {
public:
    explicit TNotesInitiales(BaseXi& AEssai) : FEssai(AEssai) {}
    void AssurerArticlesPermanents(bool) override { FEssai.CreerNote(); }
    void CreerArticlesParDefaut(Cardinal ANombreArticles) override {
        FEssai.CreerNote();
        if (ANombreArticles)
            throw Exception(u"the base must go on");
    }

private:
    BaseXi& FEssai;
};

TEST_F(BaseXi, LesBlocsDeParametresPublientParLaBase) {
    auto& parametres = Base->Parametres<TParametresNotes>();
    EXPECT_EQ(&Base->GetParametresBaseFromIndex(0), &parametres);
    // Gives Maximum its default of 20. Done before subscribing, so that the journal holds the
    // later change alone.
    Base->InitialiserParametres();
    EXPECT_EQ(parametres.Maximum, 20);

    TAbonne abonne;
    Base->Publisher().AbonnerATout(Lier<&TAbonne::Recevoir>(&abonne));
    parametres.Maximum = 10;
    EXPECT_EQ(abonne.Journal, "PARAMBASE/TParametresNotes/ApresModification/MAXIMUM ");
}

TEST_F(BaseXi, LesArticlesInitiauxNArretentJamaisUneBase) {
    Base->DeclarerGestionnaireArticlesInitiaux(Table<TXiNote>, std::make_unique<TNotesInitiales>(*this));
    Base->CreerArticlesInitiaux(Table<TXiNote>, true);
    EXPECT_EQ(Notes.NbArticles(), 1u);
    // The call without a table adds two notes, a permanent one and a default one, to the one
    // already there.
    Base->CreerArticlesInitiaux(false);
    EXPECT_EQ(Notes.NbArticles(), 3u);
}

TEST_F(BaseXi, LesGlobalesSuiventLesBases) {
    TBaseXi* principale = nullptr;
    TBaseXi* bases[3] = {};
    TXiNote* notes[3] = {};
    TMajGlobalesTablesXi globales;
    globales.AjouterGlobaleBase(principale);
    globales.AjouterGlobalesBase(bases);
    globales.AjouterGlobalesTable(std::span<TXiNote*>(notes));

    // Index 1 fills the second slot of the arrays, while the single pointer follows index 0 only.
    // A null base clears its slot, and index 3 must touch nothing in arrays of three.
    globales.MettreAJour(1, Base.get());
    EXPECT_EQ(principale, nullptr);
    EXPECT_EQ(bases[1], Base.get());
    EXPECT_EQ(notes[1], &Notes);
    globales.MettreAJour(0, Base.get());
    globales.MettreAJour(1, nullptr);
    globales.MettreAJour(3, Base.get());  // beyond the arrays
    EXPECT_EQ(principale, Base.get());
    EXPECT_EQ(bases[1], nullptr);
    EXPECT_EQ(notes[1], nullptr);
}

struct TBaseAuChoix : TBaseXi {
    // CreerTables reads these members, so it has to run once this constructor is done, not from
    // that of TBaseXi.
    TBaseAuChoix(std::vector<const ClasseXi*> ATables, CleTable ASites) : Tables(std::move(ATables)), Sites(ASites) {}
    void CreerTables() override {
        for (const ClasseXi* table : Tables)
            AjouterTable(*table);
    }
    void DeclarerTablesParGenre() override {
        // A null key leaves AU_Site without a table.
        if (Sites)
            DeclarerTableDuGenre(AU_Site, Sites);
    }
    std::vector<const ClasseXi*> Tables;
    CleTable Sites;
};

TEST_F(BaseXi, UneReferenceVersUneTableAbsenteEmpecheDeCreerLaBase) {
    // A person refers to the absent campus table directly. A signature needs it only once AU_Site
    // is declared to lead there, so the last base, with no such declaration, is accepted.
    EXPECT_THROW(CreerUnique<TBaseAuChoix>(std::vector{&Classe_TXiPersonne}, nullptr), Exception);
    EXPECT_THROW(CreerUnique<TBaseAuChoix>(std::vector{&Classe_TXiSignature}, Table<TXiCampus>), Exception);
    EXPECT_NO_THROW(CreerUnique<TBaseAuChoix>(std::vector{&Classe_TXiSignature}, nullptr));
}

TEST_F(BaseXi, UneTableSansIdentNommeParGenreEtParIdent) {
    auto base = CreerUnique<TBaseAuChoix>(std::vector{&Classe_TXiCampus, &Classe_TXiSignature}, Table<TXiCampus>);
    TXiCampus& sites = base->Xi<TXiCampus>();
    TXiSignature& signatures = base->Xi<TXiSignature>();
    // The ident, 40, is chosen apart from the article's number, so that giving the number where an
    // ident is expected is refused.
    Cardinal site = sites.CreerArticle({.Ident = 40});
    TypeSignature parNumero{AU_Site, site}, parIdent{AU_Site, 40};
    EXPECT_THROW(signatures.Creer(parNumero), EExceptionReferencementInvalide);
    EXPECT_EQ(signatures.IdentDeNumero(signatures.Creer(parIdent)), 0u);
    EXPECT_EQ(parIdent.Genre, AU_Site);
    EXPECT_EQ(signatures.DernierIdent(), 0u);
    EXPECT_TRUE(sites.EstReference(site));

    // The callback gets the article's number even though the field holds an ident: 40 is resolved
    // to site first, so the result is site + 100 and not 140.
    signatures.Referencements()[0]->RemplacerReference(
        &parIdent, [](auto&, Cardinal ANumero, bool AParIdent) { return AParIdent ? ANumero + 100 : 0; });
    EXPECT_EQ(parIdent.IdentAuteur, site + 100);
}

TEST_F(BaseXi, LaBaseLibereCeQuEllePossede) {
    struct TTemoin {
        ~TTemoin() { Libere = true; }
        bool& Libere;
    };
    bool libere = false;
    EXPECT_EQ(Base->Objet<TTemoin>(), nullptr);
    TTemoin& temoin = Base->PossederObjet(std::make_unique<TTemoin>(libere));
    EXPECT_EQ(Base->Objet<TTemoin>(), &temoin);
    // Destroys the base with its objects and tables, so Notes must not be used from here on.
    Base = nullptr;
    EXPECT_TRUE(libere);
}

}  // namespace
