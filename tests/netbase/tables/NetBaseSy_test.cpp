// All declarations together, against the object tables, the stand-in data server and SQLite.
#include <gtest/gtest.h>
#include <sqlite3.h>

#include <deque>
#include <map>
#include <set>

#include "Dossier.h"
#include "netbase/forms/FichiersDeLaDoublure.h"
#include "netbase/forms/NetParametresBaseSy.h"
#include "netbase/forms/PlanningStocke.h"
#include "objects/tables/establishment/TableSy_Civilite.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "users/network/ImplGestionBaseUtilisateurs.h"
#include "users/network/ImplInstanciateurBaseUTI.h"
#include "users/tables/TableUTI_Utilisateur.h"

namespace {

// The order is that of the base. The tests below depend on it, because a table may refer only to
// those before it. A table of another kind would make the cast throw.
std::vector<TNetXiTrans*> NetTables(const PlanningStocke& APlanning) {
    std::vector<TNetXiTrans*> tables;
    for (Cardinal i = 0; i < APlanning.NetBase->NombreNetTables(); ++i)
        tables.push_back(&dynamic_cast<TNetXiTrans&>(APlanning.NetBase->GetNetTableParNum(i)));
    return tables;
}

// The tables to which the object table says that a value leads; none where it says nothing.
std::vector<TXiClientServeur_*> TablesDeclarees(const TXiClientServeur_& ATable, const TChampNet& AChamp) {
    // A reference may also lie inside a record field, in which case the object table names it by
    // its path, with ".NumeroAdministre" after the name of the field.
    for (const auto& reference : ATable.Referencements()) {
        if (reference->NomChamp() == AChamp.Nom || reference->NomChamp() == AChamp.Nom + ".NumeroAdministre")
            return reference->Tables();
    }
    return {};
}

// A planning with eight articles in each table, and the user base that its copies of users name.
struct BaseDeLaDoublure : testing::Test {
    // The program run here writes both files, so it must come before anything is read.
    // Utilisateurs receives its file name earlier, when the members are built, but loads it only
    // in this body.
    BaseDeLaDoublure() {
        ExecuterDoublure("ecrire --source essai essai.syv essai.profils");
        Fichier = FichierDeLaDoublure("essai.syv");
        Utilisateurs->Instancier();
        EXPECT_TRUE(Utilisateurs->Charger(false));
        TSingletonDictionnaireExtensions::Objet().AjouterExtension(IGestionBaseUtilisateurs::Id,
                                                                   Ref<IGestionBaseUtilisateurs>(Utilisateurs));
    }
    ~BaseDeLaDoublure() override {
        // The shared dictionary would otherwise hold this user base beyond the test and offer it
        // to the next one.
        TSingletonDictionnaireExtensions::Objet().SupprimerExtension(IGestionBaseUtilisateurs::Id);
    }

    // As the first member it is built before the others and destroyed after them.
    DossierDEssai Dossier;
    PlanningStocke Planning;
    Ref<TGestionBaseUtilisateurs> Utilisateurs =
        Creer<TGestionBaseUtilisateurs>(Creer<TInstanciateurBaseUTISyClient>(), u"essai.profils");
    Octets Fichier;
};

std::string_view BlocsDeDonnees(const Octets& AFichier) {
    // What precedes the first "PARAMBASE" is left out of the comparison. Without that word, substr
    // throws. The result is a view, so the bytes must outlive it.
    return TexteDe(AFichier).substr(TexteDe(AFichier).find("PARAMBASE"));
}

// Null for an array or a record, which the stand-in prints otherwise than value by value.
const TChampNet* ChampNomme(const TFormeNet& AForme, const std::string& ANom) {
    for (const TChampsNet::Ligne& ligne : AForme.Lignes()) {
        // A size of 0 marks the arrays and records to pass over. An unknown name ends in null as
        // well.
        if (ligne.Champ->Format.Taille && Descriptions::MemeNom(ligne.Champ->Nom, ANom))
            return ligne.Champ.get();
    }
    return nullptr;
}

// As the stand-in prints it; nothing for a type that it prints in a way of its own.
std::optional<std::string> Imprimer(const ValeurNet& AValeur, const DescriptionType& AType) {
    if (&AType == TypeDe<Boolean>())
        return AValeur.Comme<Boolean>() ? "true" : "false";
    // A string with a control character, a quote or a backslash is not compared, since its printed
    // form would need escapes.
    if (&AType == TypeDe<Chaine>() &&
        std::ranges::none_of(AValeur.Texte, [](Char C) { return C < u' ' || C == u'"' || C == u'\\'; }))
        return '"' + EnUtf8(AValeur.Texte) + '"';
    // An enumeration is printed as its rank, not as its name.
    if (AType.Sorte == tkEnumeration)
        return std::to_string(AValeur.Comme<Byte>());
    // Integers of any other size fall through to nothing and are not compared.
    if (AType.Sorte == tkInteger && AType.Taille == 4)
        return std::to_string(AValeur.Comme<Integer>());
    return std::nullopt;
}

// Turns the described structures into statements for a database in memory, so that SQLite itself
// judges the names, types, keys and values. The table must be created before its rows are
// inserted.
class BaseSqlite {
public:
    BaseSqlite() {
        sqlite3_open(":memory:", &FBase);
        // SQLite does not enforce foreign keys unless each connection asks for it; without this
        // line a row that refers to nothing would be accepted.
        Executer(u"PRAGMA foreign_keys = ON");
    }
    ~BaseSqlite() { sqlite3_close(FBase); }

    void Creer(const TStructureTable& ATable) {
        Chaine lignes = Joindre(ATable, [](const TStructureChamp& C) { return C.Nom + u" " + C.GetDeclaration(); });
        // The key is optional, and a table without one gets no such clause. All constraints follow
        // the columns within the same statement.
        if (const auto& cle = ATable.ContraintePK())
            lignes += Formater(u", CONSTRAINT %s PRIMARY KEY (%s)", cle->Nom, Noms(cle->Champs));
        for (const TStructureContrainteFK& cle : ATable.ContraintesFK())
            lignes += Formater(u", CONSTRAINT %s FOREIGN KEY (%s) REFERENCES %s (%s)", cle.Nom, cle.Champ->Nom,
                               cle.TableFK->NomTable, cle.ChampFK->Nom);
        Executer(Formater(u"CREATE TABLE %s (%s)", ATable.NomTable, lignes));
        // The indexes are statements of their own and need the table to exist.
        for (const TStructureIndex& index : ATable.Index())
            Executer(Formater(u"CREATE %sINDEX %s ON %s (%s)", index.Unique ? u"UNIQUE " : u"", index.Nom,
                              ATable.NomTable, Noms(index.Champs)));
    }
    void Inserer(const TStructureTable& ALigne) {
        // No column is named in the INSERT, so the values must follow the order of CREATE TABLE.
        // Both lists come from Joindre, which goes through the fields by index.
        Chaine valeurs = Joindre(ALigne, [](const TStructureChamp& C) { return C.GetValeur(); });
        Executer(Formater(u"INSERT INTO %s VALUES (%s)", ALigne.NomTable, valeurs));
    }

private:
    void Executer(VueChaine AOrdre) {
        // A refused statement marks the test as failed but lets it go on, so one run shows all the
        // refusals. The text is cut at 200 characters.
        EXPECT_EQ(sqlite3_exec(FBase, EnUtf8(AOrdre).c_str(), nullptr, nullptr, nullptr), SQLITE_OK)
            << sqlite3_errmsg(FBase) << " in " << EnUtf8(AOrdre.substr(0, 200));
    }
    // A plain function pointer is enough because the lambdas passed here capture nothing.
    static Chaine Joindre(const TStructureTable& ATable, Chaine (*ATexte)(const TStructureChamp&)) {
        Chaine texte;
        for (Integer i = 0; i < ATable.NombreChamps(); ++i)
            texte += (i ? u", " : u"") + ATexte(ATable.GetChampDepuisIndex(i));
        return texte;
    }
    static Chaine Noms(const std::vector<const TStructureChamp*>& AChamps) {
        Chaine noms;
        for (const TStructureChamp* champ : AChamps)
            noms += (noms.empty() ? u"" : u", ") + champ->Nom;
        return noms;
    }

    sqlite3* FBase = nullptr;
};

}  // namespace

// Instantiating a table has checked the sizes of all its layouts.
TEST(NetBaseSy, ChaqueReferenceMeneAUneTableAnterieureCelleDeLaTableDObjets) {
    PlanningStocke planning;
    // Holds the tables already passed. Every target of a field must be in it, which proves that a
    // table is read after those it refers to.
    std::set<const TXiClientServeur_*> anterieures;
    for (TNetXiTrans* net : NetTables(planning)) {
        TXiClientServeur_& table = net->TableXi();
        SCOPED_TRACE(EnUtf8(table.Nom()));
        // The first three letters of the object table's name give way to "TNet": TXiCours goes
        // with TNetCours.
        EXPECT_EQ(net->NomDeLaClasse(), u"TNet" + table.Nom().substr(3));
        // Both sides must share one record description, compared by address, or the layout would
        // describe another type than the one stored.
        EXPECT_EQ(&net->Declaration().Record(), &table.Record());
        for (const TFormeNet* forme : net->Declaration().Formes()) {
            for (const TChampsNet::Ligne& ligne : forme->Lignes()) {
                SCOPED_TRACE(ligne.Champ->Nom);
                std::vector<TXiClientServeur_*> cibles, declarees = TablesDeclarees(table, *ligne.Champ);
                for (CleTable cle : ligne.Champ->Tables()) {
                    cibles.push_back(planning.Base->TableDeClasse(cle));
                    EXPECT_TRUE(anterieures.contains(cibles.back()));
                }
                if (forme->Seuil()) {  // an old layout may know fewer kinds, or hold no ident
                    for (TXiClientServeur_* cible : cibles)
                        EXPECT_TRUE(declarees.empty() || std::ranges::count(declarees, cible));
                } else if (!declarees.empty() && ligne.Champ->Format.Taille && declarees != std::vector{&table}) {
                    // In the current layout the targets must be the declared ones, in the same
                    // order. A field declared as leading to its own table is exempt from this
                    // comparison.
                    EXPECT_EQ(cibles, declarees);
                }
            }
        }
        // The table is added only after its own fields are checked, so a layout that named its own
        // table as a target would fail above.
        anterieures.insert(&table);
    }
    // Equal counts mean that no object table is left without its counterpart.
    EXPECT_EQ(anterieures.size(), planning.Base->NbTables());
}

TEST(NetBaseSy, UneBaseALesTablesDeSaVersion) {
    // The pairs sit on either side of a limit: .ABE is missing in 8.0.0 and present in 8.0.1,
    // while APPORTMATIERE is present in 7.9.9 and gone in 8.0.0. A version may have three or four
    // numbers.
    const std::tuple<Octets, VueChaine, bool> cas[] = {
        {{9, 0, 0, 0}, u"COUTHORAIRE", false},
        {{9, 0, 0, 0}, u"MAILTYPE", true},
        {{9, 0, 0, 0}, u"RAPPORTDIMPORT", false},
        {{10, 0, 0, 0}, u"SOURCEIMPORTAUTO", true},
        {{8, 0, 0}, u".ABE", false},
        {{8, 0, 1}, u".ABE", true},
        {{7, 9, 9}, u"APPORTMATIERE", true},
        {{8, 0, 0}, u"APPORTMATIERE", false},
        {{5, 0, 0, 0}, u"RELATIONAPPORTPERIODE", true},
        {{4, 0, 0}, u"RELATIONAPPORTPERIODE", false},
    };
    for (const auto& [version, nom, presente] : cas)
        EXPECT_EQ(bool(PlanningStocke(version).NetBase->GetNetTableParNom(nom)), presente)
            << EnUtf8(nom) << " " << int(version[0]);
}

TEST_F(BaseDeLaDoublure, DAvantLaVersion10ElleEstRefusee) {
    constexpr std::size_t PlaceDeLaVersion = 260;  // in the file's header
    // Only the first number of the version is changed; the 0.5 expected in the message comes from
    // the file as written.
    Fichier.at(PlaceDeLaVersion) = 9;
    try {
        Planning.Charger(Fichier);
        // Reached only if the loading did not throw.
        ADD_FAILURE();
    } catch (const Exception&) {
        // The text is taken from the exception being handled, so this call has to stay inside the
        // handler.
        std::string erreur = PlanningStocke::Texte(ResultatExceptionCourante());
        EXPECT_NE(erreur.find("est de la version 9.0.5 :"), erreur.npos) << erreur;
    }
    EXPECT_FALSE(Planning.NetBase->EstChargee());
}

TEST_F(BaseDeLaDoublure, UneCopiePerdSonOriginalRenommeALaLectureSeulement) {
    ASSERT_EQ(Planning.Charger(Fichier), "");
    auto& copies = Planning.Xi<TXiCopieUtilisateur>();
    TNetXiTrans& net = Planning.Net(u"COPIEUTILISATEUR");
    // This is a copy of the article, so the new first name below does not touch the table.
    TypeCopieUtilisateur copie = copies.GetArticleOuErreur(copies.CopieDeNomPrenom(u"Lenoir", u"Claire"));
    const Cardinal original = copie.IdentOriginal;
    // Makes sure that the link leads to a real user before the test breaks it; this needs the user
    // base registered by the fixture.
    ASSERT_EQ(GetXiUtilisateur()->GetArticleOuVide(NumeroOriginal(copie)).Nom, u"Lenoir");
    copie.Prenom = u"Anne";
    auto conteneur = net.CreerConteneur();
    net.SerialiserEnregistrement(&copie, *conteneur, 0);

    // The same container is read twice into the same object. Modification comes first because
    // creation leaves 0 in the link, whose starting value the first check needs.
    net.DeserialiserEnregistrement(*conteneur, &copie, OA_Modification);
    EXPECT_EQ(copie.IdentOriginal, original);
    net.DeserialiserEnregistrement(*conteneur, &copie, OA_Creation);
    EXPECT_EQ(copie.IdentOriginal, 0u);
}

TEST_F(BaseDeLaDoublure, ChaqueTableATousSesArticlesEtDesReferencesValides) {
    std::map<std::string, std::set<Cardinal>> ecrits;
    for (const auto& [nom, ident, champ, valeur] : LireParLaDoublure(Fichier)) {
        // The entries whose name starts with PARAM are parameter blocks, not tables. An article
        // has one entry for each value, and the set reduces them to one ident.
        if (!nom.starts_with("PARAM"))
            ecrits[nom].insert(Cardinal(std::stoul(ident)));
    }
    // A table with no article would be absent from the map, so this also proves that each one has
    // some.
    ASSERT_EQ(ecrits.size(), Planning.Base->NbTables());

    ASSERT_EQ(Planning.Charger(Fichier), "");

    for (const auto& [nom, idents] : ecrits) {
        const TXiClientServeur_& table = Planning.Net(DeAscii(nom)).TableXi();
        std::set<Cardinal> charges;
        for (Cardinal numero : table.TousLesNumeros()) {
            // Numbers are internal to the loaded table, while the file knows idents; only the
            // latter can be compared.
            charges.insert(table.IdentDeNumero(numero));
            EXPECT_NO_THROW(table.VerifierReferences(table.GetArticle(numero))) << nom << " " << numero;
        }
        EXPECT_EQ(charges, idents) << nom;
    }
}

TEST_F(BaseDeLaDoublure, SeChargeEtSeReecritOctetPourOctet) {
    ASSERT_EQ(Planning.Charger(Fichier), "");

    Octets ecrit = Planning.Ecrire();

    auto avant = LireParLaDoublure(Fichier), apres = LireParLaDoublure(ecrit);
    // The loop indexes both lists by the size of the first, so a difference must stop the test
    // here.
    ASSERT_EQ(avant.size(), apres.size());
    for (std::size_t i = 0; i < avant.size(); ++i) {
        if (avant[i][0] != "PARAM.PROPRIETES") {  // each writer has its own
            EXPECT_EQ(avant[i], apres[i]);
        }
    }
    // The values are compared first because they tell where a difference lies. This last check
    // covers the bytes, and EXPECT_TRUE avoids printing two whole files.
    EXPECT_TRUE(BlocsDeDonnees(ecrit) == BlocsDeDonnees(Fichier));
}

// Two fields that a layout has exchanged would come back unchanged.
TEST_F(BaseDeLaDoublure, ChaqueValeurVaAuChampDeSonNom) {
    ASSERT_EQ(Planning.Charger(Fichier), "");
    std::size_t comparees = 0;
    for (const auto& [nom, ident, champ, valeur] : LireParLaDoublure(Fichier)) {
        if (nom.starts_with("PARAM"))
            continue;
        TNetXiTrans& table = Planning.Net(DeAscii(nom));
        const TChampNet* ligne = ChampNomme(table.Declaration().FormeLue(), champ);
        if (!ligne)
            continue;
        auto conteneur = table.CreerConteneur();
        // The loaded article is written back to a container, where each value is looked up by
        // field name and set against the text printed for the same name in the file.
        table.EcrireArticleDansConteneur(table.TableXi().NumeroDIdent(Cardinal(std::stoul(ident))), *conteneur);
        if (auto notre = Imprimer(static_cast<TEnregistrementNet&>(*conteneur).Valeur(ligne->Nom), ligne->TypeStocke)) {
            EXPECT_EQ(*notre, valeur) << nom << " " << ident << " " << champ;
            ++comparees;
        }
    }
    // Fields that cannot be matched or printed are skipped, so this floor keeps the test from
    // passing with next to nothing compared.
    EXPECT_GT(comparees, 15'000u);
}

TEST_F(BaseDeLaDoublure, SesCommandesAtteignentLesTables) {
    ExecuterDoublure(
        "servir --source essai -c 'commandes oui' -c 'creer CIVILITE Nom=Pr' -c 'creer CIVILITE Nom=Me' "
        "-c 'modifier CIVILITE 2003 Nom=Dr' -c 'supprimer APPEL 84003' -c 'ecrire suite.syv' < /dev/null > /dev/null");
    Octets suite = FichierDeLaDoublure("suite.syv");
    // The commands must have added to the file; otherwise the checks below would fail for a reason
    // hard to see.
    ASSERT_GT(suite.size(), Fichier.size());

    ASSERT_EQ(Planning.Charger(suite), "");

    const auto& civilites = Planning.Xi<TXiCivilite>();
    // "Me" was created after "Pr", so it must hold the last ident given.
    EXPECT_EQ(civilites.IdentDeNumero(civilites.ParNom.Chercher({.Nom = u"Me"})), civilites.DernierIdent());
    EXPECT_EQ(civilites.GetArticleOuVide(civilites.NumeroDIdent(2003)).Nom, u"Dr");
    // Each table starts with eight articles, and one call was deleted.
    EXPECT_EQ(Planning.Net(u"APPEL").GetNombreArticles(), 7u);
}

TEST_F(BaseDeLaDoublure, SQLiteAccepteSesTablesEtSesLignes) {
    ASSERT_EQ(Planning.Charger(Fichier), "");
    BaseSqlite sqlite;
    // A deque leaves its elements in place as it grows; a vector would move them and break the
    // pointers kept in decrites.
    std::deque<TStructureTable> structures;
    TStructuresDecrites decrites;
    for (TNetXiTrans* table : NetTables(Planning)) {
        TStructureTable& structure = structures.emplace_back();
        if (!table->DecrireStructureSQL(decrites, structure))
            continue;
        // Registered once its own description is done, so that the tables that follow can find it
        // for their foreign keys.
        decrites[table->TableXi().GetClasseXi().Cle] = &structure;
        sqlite.Creer(structure);
        auto conteneur = table->CreerConteneur();
        // One structure and one container serve all the rows, so each row must be inserted before
        // the next one is filled in. With foreign keys enforced, the rows referred to must already
        // be there, which the order of the tables provides.
        for (Cardinal numero : table->TableXi().TousLesNumeros()) {
            table->EcrireArticleDansConteneur(numero, *conteneur);
            table->RemplirLigneSQL(structure, *conteneur);
            sqlite.Inserer(structure);
        }
    }
    EXPECT_EQ(decrites.size(), 99u);

    int blocs = 0;
    for (VueChaine nom : {u"CFG", u"ETAB", u"INDISPO", u"ModifTraduction", u"PROPRIETES", u"STPR", u"PT", u"TPS",
                          u"LIBH", u"DP", u"SIT"}) {
        const auto& bloc = dynamic_cast<TNetParametresBaseSy&>(Planning.Bloc(nom));
        TStructureTable structure;
        // A block may have no SQL form; two of the eleven are expected to decline, hence the 9
        // below.
        if (!bloc.DeclarerStructureSQL(structure))
            continue;
        ++blocs;
        sqlite.Creer(structure);
        // The lines of a block are counted from 1, and its last one is included.
        for (Integer ligne = 1; ligne <= bloc.NombreLignesSQL(); ++ligne) {
            bloc.EcrireValeursSQL(structure, ligne);
            sqlite.Inserer(structure);
        }
    }
    EXPECT_EQ(blocs, 9);
}
