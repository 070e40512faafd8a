/*
 * Assembles an object database from the parameter blocks and tables that a product adds, and runs
 * the operations that concern all its tables. Each table added enters an index by class, which
 * lookups, initial articles and the purge go through; a second index leads from the values of an
 * enumeration to tables. Transactions open and end a level on each table, in the order of their
 * addition.
 */
#include "objects/engine/BaseXi.h"

#include "objects/engine/I_TransactionBase.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(BaseXi, EchecArticlesInitiaux, u"Articles initiaux de %s (%s) : %s");
TEXTE_TRADUISIBLE(BaseXi, EchecPurge, u"Purge de %s (ident %u) : %s");
TEXTE_TRADUISIBLE(BaseXi, TableDuGenreAbsente, u"Le genre %s désigne une table que la base n'a pas");

TBaseXi::TBaseXi(Integer ANumeroBase) : FNumeroBase(ANumeroBase) {}
// Members go in reverse order of declaration: the makers of initial articles before the tables,
// the tables before the parameter blocks.
TBaseXi::~TBaseXi() = default;

// Called from the constructor of TBaseXi, these virtual steps wouldn't reach the overrides.
// References are declared once all tables exist, since a table may refer to one added after it.
void TBaseXi::ApresConstruction() {
    CreerParametres();
    CreerTables();
    DeclarerTablesParGenre();
    for (const auto& table : FTables)
        table->DeclarerReferencements();
    CreerRequetes();
    CreerRequetesVisu();
}

TXiClientServeur_* TBaseXi::GetTableFromType(CleTable AClasse) const {
    // The index may give the table of a class that extends AClasse; only an exact match is let
    // through.
    TXiClientServeur_* table = TableDeClasse(AClasse);
    return table && table->FClasse->Cle == AClasse ? table : nullptr;
}

TParametresBase& TBaseXi::ParametresDeClasse(const DescriptionClasse& AClasse) const {
    auto parametres = std::find_if(FParametres.begin(), FParametres.end(),
                                   [&](const auto& AParametres) { return &AParametres->Classe() == &AClasse; });
    if (parametres == FParametres.end())
        ErreurAccesNul();
    return **parametres;
}

void TBaseXi::InitialiserParametres() {
    for (const auto& parametres : FParametres)
        parametres->Initialiser();
}

const std::vector<TXiClientServeur_*>& TBaseXi::TablesDeGenre(const DescriptionType& AGenre) const {
    static const std::vector<TXiClientServeur_*> aucune;
    auto tables = FTablesParGenre.find(&AGenre);
    return tables == FTablesParGenre.end() ? aucune : tables->second;
}

void* TBaseXi::ObjetDeClasse(CleTable AMarque) const {
    auto objet = FObjets.find(AMarque);
    return objet == FObjets.end() ? nullptr : objet->second;
}

void TBaseXi::DeclarerGestionnaireArticlesInitiaux(CleTable AClasse,
                                                   std::unique_ptr<TGestionnaireArticlesInitiaux> AGestionnaire) {
    FArticlesInitiaux[AClasse] = std::move(AGestionnaire);
}

void TBaseXi::CreerArticlesInitiaux(CleTable AClasse, bool AInterdireCreation) {
    auto gestionnaire = FArticlesInitiaux.find(AClasse);
    const TXiClientServeur_* table = GetTableFromType(AClasse);
    if (gestionnaire == FArticlesInitiaux.end() || !table)
        return;
    // Taken before the first step, so that the last one learns how many articles the table held
    // before any were made here.
    Cardinal nombre = table->NbArticles();
    VueChaine etape = u"PreparerArticlesInitiaux";
    try {
        gestionnaire->second->PreparerArticlesInitiaux(AInterdireCreation);
        etape = u"AssurerArticlesPermanents";
        gestionnaire->second->AssurerArticlesPermanents(AInterdireCreation);
        etape = u"CreerArticlesParDefaut";
        if (!AInterdireCreation)
            gestionnaire->second->CreerArticlesParDefaut(nombre);
    } catch (...) {
        Consigner(RS_EchecArticlesInitiaux.Formater(table->Nom(), etape, MessageExceptionCourante()));
    }
}

void TBaseXi::CreerArticlesInitiaux(bool AInterdireCreation) {
    for (const auto& table : FTables)
        CreerArticlesInitiaux(table->FClasse->Cle, AInterdireCreation);
}

void TBaseXi::ApresChargement() {
    for (const auto& table : FTables)
        table->ApresChargement();
}

void TBaseXi::Vider() {
    for (const auto& table : FTables)
        table->Vider();
}

void TBaseXi::PurgerArticlesNonReferences() {
    for (CleTable classe : TablesAPurger()) {
        TXiClientServeur_* table = GetTableFromType(classe);
        // The conditional yields an array of its own, so deleting doesn't disturb the loop; for a
        // missing table it is empty. Each article is checked once, so the order of TablesAPurger
        // can matter.
        for (Cardinal numero : table ? table->TousLesNumeros() : TableauCardinal()) {
            try {
                if (!table->EstReference(numero))
                    table->Supprimer(numero);
            } catch (...) {
                Consigner(
                    RS_EchecPurge.Formater(table->Nom(), table->IdentDeNumero(numero), MessageExceptionCourante()));
            }
        }
    }
}

Ref<ITransactionBase> TBaseXi::DebuterTransaction(bool ASimulation) {
    if (!FBaseTrans)
        ErreurAccesNul();
    return FBaseTrans->CreerTransaction(ASimulation);
}

bool TBaseXi::EnSimulation() const {
    return FBaseTrans && FBaseTrans->ExecutionLocale();
}

void TBaseXi::AjouterParametres(std::unique_ptr<TParametresBase> AParametres) {
    AParametres->SetPublisher(&FPublisher);
    FParametres.push_back(std::move(AParametres));
}

void TBaseXi::AjouterTable(const ClasseXi& AClasse) {
    TXiClientServeur_& table = *FTables.emplace_back(AClasse.Creer());
    table.FClasse = &AClasse;
    table.FBase = this;
    PlaceDeLaTable(AClasse.Cle) = &table;
    // An ancestor keeps the first table that claimed it. If B and then C extend A, A leads to B's
    // table, until a table of A itself is added and takes the place.
    for (CleTable ancetre : AClasse.Ancetres) {
        if (!TableDeClasse(ancetre))
            PlaceDeLaTable(ancetre) = &table;
    }
}

TXiClientServeur_*& TBaseXi::PlaceDeLaTable(CleTable AClasse) {
    static Cardinal dernierRang = 0;
    if (!AClasse->Rang)
        AClasse->Rang = ++dernierRang;
    // Ranks start at 1 and are shared by all bases: with 3 given, there are 4 places. Place 0
    // stays null, for classes without a rank. Resizing may move the places, so use the reference
    // before the next call.
    FTablesParClasse.resize(dernierRang + 1);
    return FTablesParClasse[AClasse->Rang];
}

void TBaseXi::DeclarerTableDuGenre(const DescriptionType& AType, std::size_t AGenre, CleTable AClasse) {
    std::vector<TXiClientServeur_*>& tables = FTablesParGenre[&AType];
    tables.resize(std::size_t(AType.Max) + 1);
    tables.at(AGenre) = TableDeClasse(AClasse);
    if (!tables[AGenre])
        throw Exception(RS_TableDuGenreAbsente.Formater(DeAscii(NomValeur(AType, Int64(AGenre)))));
}

// No destructor ends the levels opened here: the holder must call Commit or Rollback, or leave
// them open with Abandonner.
TypeTransactionBaseXi::TypeTransactionBaseXi(TBaseXi& ABase) : FBase(&ABase) {
    for (Cardinal i = 0; i < ABase.NbTables(); ++i)
        ABase.GetTableFromIndex(i).InitTrans();
}

void TypeTransactionBaseXi::Commit() {
    Terminer(&TXi_::Commit);
}

void TypeTransactionBaseXi::Rollback() {
    Terminer(&TXi_::Rollback);
}

void TypeTransactionBaseXi::Terminer(void (TXi_::*AFin)()) {
    // Already ended or abandoned: a Rollback after a completed Commit does nothing.
    if (!FBase)
        return;
    for (Cardinal i = 0; i < FBase->NbTables(); ++i)
        (FBase->GetTableFromIndex(i).*AFin)();
    FBase = nullptr;
}
