#include "objects/engine/BaseXi.h"

#include "objects/engine/I_TransactionBase.h"

TBaseXi::TBaseXi() = default;
TBaseXi::~TBaseXi() = default;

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
    TXiClientServeur_* table = TableDeClasse(AClasse);
    return table && table->FClasse->Cle == AClasse ? table : nullptr;
}

TXiClientServeur_* TBaseXi::TableDeClasse(CleTable AClasse) const {
    auto table = FTablesParClasse.find(AClasse);
    return table == FTablesParClasse.end() ? nullptr : table->second;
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

void TBaseXi::DeclarerGestionnaireArticlesInitiaux(CleTable AClasse,
                                                   std::unique_ptr<TGestionnaireArticlesInitiaux> AGestionnaire) {
    FArticlesInitiaux[AClasse] = std::move(AGestionnaire);
}

void TBaseXi::CreerArticlesInitiaux(CleTable AClasse, bool AInterdireCreation) {
    auto gestionnaire = FArticlesInitiaux.find(AClasse);
    const TXiClientServeur_* table = GetTableFromType(AClasse);
    if (gestionnaire == FArticlesInitiaux.end() || !table)
        return;
    Cardinal nombre = table->NbArticles();
    try {
        gestionnaire->second->PreparerArticlesInitiaux(AInterdireCreation);
        gestionnaire->second->AssurerArticlesPermanents(AInterdireCreation);
        if (!AInterdireCreation)
            gestionnaire->second->CreerArticlesParDefaut(nombre);
    } catch (...) {
        Consigner(MessageExceptionCourante());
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
        for (Cardinal numero : table ? table->TousLesNumeros() : TableauCardinal()) {
            try {
                if (!table->EstReference(numero))
                    table->Supprimer(numero);
            } catch (...) {
                Consigner(MessageExceptionCourante());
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
    FTablesParClasse[AClasse.Cle] = &table;
    if (AClasse.CleParente)
        FTablesParClasse.emplace(AClasse.CleParente, &table);
}

void TBaseXi::DeclarerTableDuGenre(const DescriptionType& AType, std::size_t AGenre, CleTable AClasse) {
    std::vector<TXiClientServeur_*>& tables = FTablesParGenre[&AType];
    tables.resize(std::size_t(AType.Max) + 1);
    tables.at(AGenre) = TableDeClasse(AClasse);
}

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
    if (!FBase)
        return;
    for (Cardinal i = 0; i < FBase->NbTables(); ++i)
        (FBase->GetTableFromIndex(i).*AFin)();
    FBase = nullptr;
}
