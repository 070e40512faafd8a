// Random work on a base, done at the same time by an SQLite database that mirrors it: both must accept, refuse and find
// the same. MIROIR_OPERATIONS sets how many operations are made.
#include <gtest/gtest.h>
#include <sqlite3.h>

#include <random>

#include "objects/BaseDEssai.h"
#include "objects/engine/ErreursXi.h"
#include "platform/text/Texte.h"

namespace {

constexpr const char* Schema = R"(
    CREATE TABLE site (numero INTEGER PRIMARY KEY, ident INTEGER UNIQUE, nom TEXT COLLATE LOCALE UNIQUE);
    CREATE TABLE personne (
        numero INTEGER PRIMARY KEY, ident INTEGER UNIQUE, role INTEGER, nom TEXT COLLATE LOCALE,
        identifiant TEXT COLLATE LOCALE, age INTEGER, naissance REAL, longueur INTEGER,
        site INTEGER NOT NULL REFERENCES site,
        lundi INTEGER REFERENCES personne, mardi INTEGER REFERENCES personne, mercredi INTEGER REFERENCES personne,
        chef INTEGER REFERENCES personne(ident),
        auteurPersonne INTEGER REFERENCES personne, auteurSite INTEGER REFERENCES site,
        UNIQUE (nom, age)
    );
    CREATE UNIQUE INDEX parIdentifiant ON personne(identifiant) WHERE identifiant <> '';
    CREATE INDEX parSite ON personne(site);
    CREATE INDEX parLundi ON personne(lundi);
    CREATE INDEX parMardi ON personne(mardi);
    CREATE INDEX parMercredi ON personne(mercredi);
    CREATE INDEX parChef ON personne(chef);
    CREATE INDEX parAuteurPersonne ON personne(auteurPersonne);
    CREATE INDEX parAuteurSite ON personne(auteurSite);
    PRAGMA foreign_keys = ON;
)";

// The smallest free number.
constexpr const char* NumeroSuivant = R"(
    SELECT CASE WHEN NOT EXISTS (SELECT 1 FROM %s WHERE numero = 1) THEN 1
    ELSE (SELECT numero + 1 FROM %s a WHERE NOT EXISTS (SELECT 1 FROM %s b WHERE b.numero = a.numero + 1)
          ORDER BY numero LIMIT 1) END)";

// SQLite gives sizes in bytes and texts without a terminator, hence the halves. Texts that tie
// without regard to case are then ordered by their capitals: "Durand" and "DURAND" stay equal, so
// a unique column refuses the second, while "cœur" and "coeur" remain two names.
int ComparerLocale(void*, int ATailleGauche, const void* AGauche, int ATailleDroite, const void* ADroite) {
    VueChaine gauche(static_cast<const Char*>(AGauche), std::size_t(ATailleGauche) / 2);
    VueChaine droite(static_cast<const Char*>(ADroite), std::size_t(ATailleDroite) / 2);
    int ordre = ComparerSansCasse(gauche, droite);
    return ordre ? ordre : EnMajuscules(gauche).compare(EnMajuscules(droite));
}

// Owns an in-memory database and the statements compiled for it, kept by their text so that a
// query repeated thousands of times is prepared once.
class TSqlite {
public:
    TSqlite() {
        sqlite3_open(":memory:", &FBase);
        // Registered before the schema runs, since its columns and indexes name this collation.
        sqlite3_create_collation_v2(FBase, "LOCALE", SQLITE_UTF16_ALIGNED, nullptr, ComparerLocale, nullptr);
        if (sqlite3_exec(FBase, Schema, nullptr, nullptr, nullptr) != SQLITE_OK)
            ADD_FAILURE() << sqlite3_errmsg(FBase);
    }
    ~TSqlite() {
        // Statements go first: sqlite3_close refuses to close a database that still has some.
        for (auto& [texte, requete] : FRequetes)
            sqlite3_finalize(requete);
        sqlite3_close(FBase);
    }

    // The first column of each row; nothing when a constraint refuses the change.
    template <class... A>
    std::optional<TableauCardinal> Executer(const std::string& ATexte, const A&... AArguments) {
        // A new text gets a null entry, and the reference lets the preparation below fill it in
        // place.
        sqlite3_stmt*& requete = FRequetes[ATexte];
        if (!requete && sqlite3_prepare_v2(FBase, ATexte.c_str(), -1, &requete, nullptr) != SQLITE_OK)
            ADD_FAILURE() << ATexte << ": " << sqlite3_errmsg(FBase);
        // The fold binds from left to right, so the first argument goes to the first question
        // mark. The type of each one picks its Lier, which is why callers cast: an Int64 of 0 is
        // stored as 0, a Cardinal of 0 as NULL.
        int rang = 0;
        (Lier(requete, ++rang, AArguments), ...);
        TableauCardinal valeurs;
        int resultat;
        while ((resultat = sqlite3_step(requete)) == SQLITE_ROW)
            valeurs.push_back(Cardinal(sqlite3_column_int64(requete, 0)));
        // Without a reset the statement could not be bound again at its next use.
        sqlite3_reset(requete);
        // A change that succeeds returns an empty list, which still counts as true; even one that
        // fits no row does.
        if (resultat == SQLITE_DONE)
            return valeurs;
        // A broken constraint is the one failure that counts as a refusal. Any other result fails
        // the test.
        EXPECT_EQ(resultat, SQLITE_CONSTRAINT) << ATexte << ": " << sqlite3_errmsg(FBase);
        return std::nullopt;
    }

private:
    static void Lier(sqlite3_stmt* ARequete, int ARang, const Chaine& ATexte) {
        // The size is in bytes, two for each character. SQLITE_TRANSIENT makes SQLite copy the
        // text, as the binding outlives the argument.
        sqlite3_bind_text16(ARequete, ARang, ATexte.data(), int(ATexte.size() * 2), SQLITE_TRANSIENT);
    }
    static void Lier(sqlite3_stmt* ARequete, int ARang, double AValeur) {
        sqlite3_bind_double(ARequete, ARang, AValeur);
    }
    static void Lier(sqlite3_stmt* ARequete, int ARang, Int64 AValeur) { sqlite3_bind_int64(ARequete, ARang, AValeur); }
    // A reference: 0 names nothing.
    static void Lier(sqlite3_stmt* ARequete, int ARang, Cardinal ANumero) {
        // NULL passes a foreign key but not the NOT NULL of the site column, so a person without a
        // site is refused.
        ANumero ? sqlite3_bind_int64(ARequete, ARang, ANumero) : sqlite3_bind_null(ARequete, ARang);
    }

    sqlite3* FBase = nullptr;
    std::map<std::string, sqlite3_stmt*> FRequetes;
};

// Makes each change on the base and on SQLite, and requires the same acceptance, the same numbers
// and the same answers. The choices come from one seeded generator, so a failing run can be
// repeated.
class TMiroir {
public:
    explicit TMiroir(unsigned AGraine) : FHasard(AGraine) {}

    void Operer() {
        // Grows over a thousand articles, then shrinks to a few, again and again.
        FCroissance = FPersonnes.NbArticles() > 1200 ? false : FPersonnes.NbArticles() < 20 ? true : FCroissance;
        if (Tirer(1000) == 0)
            return ComparerOrdres();
        if (Tirer(20'000) == 0)
            return Vider();
        // One draw serves the whole chain. While growing, 35 draws in 100 create a person and 3
        // remove one; while shrinking, 5 create and 72 remove. Modifications take what is left up
        // to 93, which is 45 or 6, and searches the last 7.
        unsigned tirage = Tirer(100);
        if (tirage < 3)
            Debuter();
        else if (tirage < 6)
            Terminer(Tirer(4));
        else if (tirage < 8)
            CreerSite();
        else if (tirage < 10)
            Supprimer(FSites, "site");
        else if (tirage < (FCroissance ? 45 : 15))
            CreerPersonne();
        else if (tirage < (FCroissance ? 48 : 87))
            Supprimer(FPersonnes, "personne");
        else if (tirage < 93)
            ModifierPersonne();
        else
            Chercher();
    }

    void Finir() {
        // Open transactions are closed first, each kept or undone at even odds, so that the last
        // comparison sees what is left of them.
        while (!FTransactions.empty())
            Terminer(Tirer(2));
        ComparerOrdres();
    }

private:
    Cardinal Tirer(Cardinal ANombre) { return Cardinal(FHasard() % ANombre); }

    // Eight stems that often differ by case, accent or ligature alone, with up to three letters
    // from a to l. A quarter of the names have no such ending, which makes duplicates and refusals
    // common.
    Chaine TirerNom() {
        static const Chaine noms[] = {u"Durand", u"DURAND", u"Dupont", u"Élise",
                                      u"Elise",  u"cœur",   u"Coeur",  u"d'Orme"};
        Chaine nom = noms[Tirer(8)];
        for (Cardinal suite = Tirer(4); suite > 0; --suite)
            nom += Char(u'a' + Tirer(12));
        return nom;
    }
    // Mostly an existing one, now and then none or one that may not exist.
    Cardinal TirerNumero(const TXi_& ATable) {
        // One draw in three gives 0. Of the others, eleven in twelve take a rank from 1 to one
        // past the last, and the twelfth a bare number below 500. The + 1 also keeps Tirer from
        // dividing by zero on an empty table.
        return Tirer(3) ? Tirer(12) ? ATable.NumeroDeRang(1 + Tirer(ATable.NbArticles() + 1)) : Tirer(500) : 0;
    }

    TypePersonne TirerPersonne(Cardinal AIdent) {
        TypePersonne personne;
        personne.Ident = AIdent;
        personne.Role = TypeRole(Tirer(3));
        personne.Nom = TirerNom();
        personne.Identifiant = Tirer(2) ? TirerNom() : u"";
        personne.Age = Integer(Tirer(6)) - 3;
        // Quarters from 0 to 4.75 are exact in binary, so a search by equality finds them on both
        // sides.
        personne.Naissance = Tirer(20) / 4.0;
        personne.Adresse.NumeroSite = FSites.NumeroDeRang(1 + Tirer(FSites.NbArticles() + 1));
        for (Cardinal& remplacant : personne.Remplacants.Valeurs)
            remplacant = Tirer(4) ? 0 : TirerNumero(FPersonnes);
        personne.IdentChef = Tirer(3) ? 0 : FPersonnes.IdentDeNumero(TirerNumero(FPersonnes));
        personne.GenreAuteur = TypeAuteur(Tirer(3));
        personne.Auteur = personne.GenreAuteur == AU_Site ? TirerNumero(FSites) : TirerNumero(FPersonnes);
        return personne;
    }

    template <class F>
    static bool Accepte(F&& AChangement) {
        // Only an Exception counts as a refusal; anything else thrown leaves this function.
        try {
            AChangement();
            return true;
        } catch (const Exception&) {
            return false;
        }
    }

    // The insertion and the update share this order of arguments, with the number last because it
    // ends the WHERE clause. An author that is neither a person nor a site leaves both of its
    // columns NULL.
    bool EcrirePersonne(const char* ARequete, Cardinal ANumero, const TypePersonne& P) {
        return bool(FSqlite.Executer(ARequete, Int64(P.Ident), Int64(P.Role), P.Nom, P.Identifiant, Int64(P.Age),
                                     double(P.Naissance), Int64(P.Nom.size()), P.Adresse.NumeroSite,
                                     P.Remplacants[JR_Lundi], P.Remplacants[JR_Mardi], P.Remplacants[JR_Mercredi],
                                     P.IdentChef, P.GenreAuteur == AU_Personne ? P.Auteur : 0,
                                     P.GenreAuteur == AU_Site ? P.Auteur : 0, Int64(ANumero)));
    }

    // Puts the table's name in each %s of the query; a name that held %s itself would never let
    // the loop end. With numbers 1, 2 and 4 taken the answer is 3, and with 2 and 3 it is 1.
    Cardinal Suivant(std::string ATable) {
        std::string requete = NumeroSuivant;
        for (std::size_t place; (place = requete.find("%s")) != requete.npos;)
            requete.replace(place, 2, ATable);
        return FSqlite.Executer(requete)->at(0);
    }

    void CreerPersonne() {
        TypePersonne personne = TirerPersonne(0);
        // The number is asked of SQLite before anything changes: it is the one that the table must
        // choose.
        Cardinal numero = 0, attendu = Suivant("personne");
        // SQLite lets a new row name itself.
        std::replace(std::begin(personne.Remplacants.Valeurs), std::end(personne.Remplacants.Valeurs), attendu, 0u);
        personne.Auteur = personne.Auteur == attendu ? 0 : personne.Auteur;
        bool accepte = Accepte([&] { numero = FPersonnes.Creer(personne); });
        // A refused one got an ident too, and gave it back.
        if (!accepte)
            personne.Ident = FPersonnes.DernierIdent() + 1;
        ASSERT_EQ(accepte,
                  EcrirePersonne("INSERT INTO personne (ident, role, nom, identifiant, age, naissance, longueur, site, "
                                 "lundi, mardi, mercredi, chef, auteurPersonne, auteurSite, numero) "
                                 "VALUES (?,?,?,?,?,?,?,?,?,?,?,?,?,?,?)",
                                 attendu, personne));
        // When Creer throws, numero is never assigned and keeps its 0.
        ASSERT_EQ(numero, accepte ? attendu : 0);
    }

    void ModifierPersonne() {
        Cardinal numero = TirerNumero(FPersonnes);
        // SQLite accepts an update that fits no row, so a missing number would give nothing to
        // compare.
        if (!FPersonnes.Existe(numero))
            return;
        // The article keeps its own ident, since the table refuses to change one.
        TypePersonne personne = TirerPersonne(FPersonnes.IdentDeNumero(numero));
        bool accepte = Accepte([&] { FPersonnes.Modifier(numero, personne); });
        ASSERT_EQ(accepte,
                  EcrirePersonne("UPDATE personne SET ident=?, role=?, nom=?, identifiant=?, age=?, naissance=?, "
                                 "longueur=?, site=?, lundi=?, mardi=?, mercredi=?, chef=?, auteurPersonne=?, "
                                 "auteurSite=? WHERE numero=?",
                                 numero, personne));
    }

    void CreerSite() {
        TypeCampus site{.Nom = TirerNom()};
        Cardinal attendu = Suivant("site");
        bool accepte = Accepte([&] { ASSERT_EQ(FSites.Creer(site), attendu); });
        // After a success the last ident is the site's own; after a refusal the one tried was the
        // next. If the last is 7, an accepted site is written with 7 and a refused one is tried
        // with 8.
        ASSERT_EQ(accepte, bool(FSqlite.Executer("INSERT INTO site VALUES (?,?,?)", Int64(attendu),
                                                 Int64(FSites.DernierIdent() + !accepte), Chaine(site.Nom))));
    }

    void Supprimer(TXiClientServeur_& ATable, const std::string& ANom) {
        Cardinal numero = TirerNumero(ATable);
        if (!ATable.Existe(numero))
            return;
        // A row that names only itself can go on both sides, because SQLite checks its foreign
        // keys at the end of the statement.
        bool accepte = Accepte([&] { ATable.Supprimer(numero); });
        ASSERT_EQ(accepte, bool(FSqlite.Executer("DELETE FROM " + ANom + " WHERE numero=?", numero)));
    }

    void Vider() {
        FPersonnes.Vider();
        // Deleting every person in one statement breaks no reference, however they name each
        // other: in the schema only persons refer to persons.
        FSqlite.Executer("DELETE FROM personne");
    }

    void Debuter() {
        // Transactions nest, up to five deep.
        if (FTransactions.size() == 5)
            return;
        FTransactions.emplace_back(FBase);
        FSqlite.Executer("SAVEPOINT s");
    }
    void Terminer(bool AValider) {
        if (FTransactions.empty())
            return;
        AValider ? FTransactions.back().Commit() : FTransactions.back().Rollback();
        FTransactions.pop_back();
        // ROLLBACK TO undoes the changes but leaves the savepoint open, so RELEASE follows in both
        // cases. All savepoints bear the same name, and SQLite takes the latest, which matches the
        // back of FTransactions.
        if (!AValider)
            FSqlite.Executer("ROLLBACK TO s");
        FSqlite.Executer("RELEASE s");
    }

    void Chercher() {
        TypePersonne cle = TirerPersonne(Tirer(2000));
        // ANombre says how many leading fields of the index must match, 0 standing for all of
        // them: on ParNom, 1 compares the name and 0 the name and the age. Each number found must
        // also survive the trip to its rank and back.
        auto verifier = [&](const TXiPersonne::Index& AIndex, Cardinal ANombre, const char* ARequete,
                            const auto&... A) {
            // A SELECT can't break a constraint, so there is always a list to read.
            TableauCardinal attendus = *FSqlite.Executer(ARequete, A...);
            ASSERT_EQ(AIndex.ListeNumeros(cle, ANombre), attendus) << ARequete;
            ASSERT_EQ(AIndex.Chercher(cle, ANombre), attendus.empty() ? 0 : attendus[0]) << ARequete;
            ASSERT_EQ(AIndex.NbArticlesCle(cle, ANombre), attendus.size()) << ARequete;
            for (std::size_t i = 0; i < attendus.size(); ++i)
                ASSERT_EQ(AIndex.NumeroDeRang(AIndex.RangDeNumero(attendus[i])), attendus[i]) << ARequete;
        };
        verifier(FPersonnes.ParIdent, 0, "SELECT numero FROM personne WHERE ident=?", Int64(cle.Ident));
        verifier(FPersonnes.ParRole, 2, "SELECT numero FROM personne WHERE role=? AND nom=? ORDER BY numero",
                 Int64(cle.Role), cle.Nom);
        // No need to order by number as well: a name and an age together are unique.
        verifier(FPersonnes.ParNom, 1, "SELECT numero FROM personne WHERE nom=? ORDER BY age DESC", cle.Nom);
        verifier(FPersonnes.ParNom, 0, "SELECT numero FROM personne WHERE nom=? AND age=?", cle.Nom, Int64(cle.Age));
        // This index leaves empty identifiers out, so an empty key must find nothing.
        verifier(FPersonnes.ParIdentifiant, 0, "SELECT numero FROM personne WHERE identifiant=? AND identifiant<>''",
                 cle.Identifiant);
        // The searches below match many rows, a third of the persons or so for a role, and each
        // row is checked; one time in ten is enough.
        if (Tirer(10))
            return;
        verifier(FPersonnes.ParRole, 1, "SELECT numero FROM personne WHERE role=? ORDER BY nom, numero",
                 Int64(cle.Role));
        verifier(FPersonnes.ParAge, 1, "SELECT numero FROM personne WHERE age=? ORDER BY nom, numero", Int64(cle.Age));
        verifier(FPersonnes.ParNaissance, 0, "SELECT numero FROM personne WHERE naissance=? ORDER BY numero",
                 double(cle.Naissance));
        verifier(FPersonnes.ParLongueur, 0, "SELECT numero FROM personne WHERE longueur=? ORDER BY numero",
                 Int64(cle.Nom.size()));
    }

    void ComparerOrdres() {
        auto verifier = [&](const TIndexXi& AIndex, const char* ARequete) {
            // An index that lets equal keys repeat orders them by number, so these queries end
            // with numero and the two lists can be compared item by item.
            ASSERT_EQ(AIndex.TousLesNumeros(), FSqlite.Executer(ARequete)) << ARequete;
        };
        verifier(FPersonnes.ParNumero, "SELECT numero FROM personne ORDER BY numero");
        verifier(FPersonnes.ParIdent, "SELECT numero FROM personne ORDER BY ident");
        verifier(FPersonnes.ParRole, "SELECT numero FROM personne ORDER BY role, nom, numero");
        verifier(FPersonnes.ParNom, "SELECT numero FROM personne ORDER BY nom, age DESC");
        verifier(FPersonnes.ParIdentifiant, "SELECT numero FROM personne WHERE identifiant<>'' ORDER BY identifiant");
        verifier(FPersonnes.ParAge, "SELECT numero FROM personne ORDER BY age DESC, nom, numero");
        verifier(FPersonnes.ParNaissance, "SELECT numero FROM personne ORDER BY naissance, numero");
        verifier(FPersonnes.ParLongueur, "SELECT numero FROM personne ORDER BY longueur, numero");
        verifier(FSites.ParNom, "SELECT numero FROM site ORDER BY nom");
        // Ranks start at 1 here, and a rank turned into a number must come back unchanged.
        for (Cardinal rang = 1; rang <= FPersonnes.NbArticles(); ++rang)
            ASSERT_EQ(FPersonnes.ParNumero.RangDeNumero(FPersonnes.ParNumero.NumeroDeRang(rang)), rang);
    }

    std::mt19937 FHasard;
    // The order of these members matters: the references below are taken from this base, and the
    // transactions, declared after it, are destroyed before it.
    std::unique_ptr<TBaseDEssai> FBaseUnique = CreerUnique<TBaseDEssai>();
    TBaseXi& FBase = *FBaseUnique;
    TXiCampus& FSites = FBase.Xi<TXiCampus>();
    TXiPersonne& FPersonnes = FBase.Xi<TXiPersonne>();
    std::vector<TypeTransactionBaseXi> FTransactions;
    TSqlite FSqlite;
    bool FCroissance = true;
};

TEST(Miroir, ToutCeQueFaitUneBaseRelationnelle) {
    const char* nombre = std::getenv("MIROIR_OPERATIONS");
    TMiroir miroir(20240902);
    // An ASSERT leaves only the function that holds it, so the loop itself must ask whether one
    // has failed.
    for (int i = nombre ? std::atoi(nombre) : 30'000; i > 0 && !HasFatalFailure(); --i)
        miroir.Operer();
    miroir.Finir();
}

}  // namespace
