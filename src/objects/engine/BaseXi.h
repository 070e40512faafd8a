#pragma once
// One object database: the tables of a planning, which refer to each other and change together in transactions, and its
// parameter blocks. Both publish what happens to them. A product gives them by overriding the steps of the construction.
//
//     Base().Xi<TXiPays>().ParNom.Chercher({.Nom = u"France"})
#include <map>
#include <unordered_map>

#include "foundation/events/MulticastEvent.h"
#include "foundation/objects/Objet.h"
#include "foundation/transactions/GestionnaireArticlesInitiaux.h"
#include "objects/engine/PublisherBaseXi.h"
#include "objects/engine/XiClientServeur.h"

struct IBaseTrans;
struct ITransactionBase;
class TListeProxiesServicesInvocables;

class TBaseXi : public TObjet {
public:
    ~TBaseXi() override;

    // Its place in the list of bases.
    Integer NumeroBase() const { return FNumeroBase; }

    // In the order in which they were added.
    Cardinal NbTables() const { return Cardinal(FTables.size()); }
    TXiClientServeur_& GetTableFromIndex(Cardinal AIndex) const { return *FTables.at(AIndex); }
    // The table of exactly that class, or also the first of a class that extends it; null when there is none.
    TXiClientServeur_* GetTableFromType(CleTable AClasse) const;
    TXiClientServeur_* TableDeClasse(CleTable AClasse) const {
        return AClasse && AClasse->Rang < FTablesParClasse.size() ? FTablesParClasse[AClasse->Rang] : nullptr;
    }
    template <class T>
    T& Xi() const {
        TXiClientServeur_* table = TableDeClasse(Table<T>);
        if (!table)
            ErreurAccesNul();
        return static_cast<T&>(*table);
    }
    // The parameter blocks, in the order in which they were added.
    Cardinal NbParametresBase() const { return Cardinal(FParametres.size()); }
    TParametresBase& GetParametresBaseFromIndex(Cardinal AIndex) const { return *FParametres.at(AIndex); }
    template <class T>
    T& Parametres() const {
        return static_cast<T&>(ParametresDeClasse(T::Description));
    }
    // Puts them all to their default values.
    virtual void InitialiserParametres();

    // The tables to which the kinds of an enumeration lead, null where a kind has none.
    const std::vector<TXiClientServeur_*>& TablesDeGenre(const DescriptionType& AGenre) const;

    // What later layers keep with a base, found by its class: null when there is none. Null takes it away.
    template <class T>
    T* Objet() const {
        return static_cast<T*>(ObjetDeClasse(&MarqueTable<T>));
    }
    template <class T>
    void DeclarerObjet(T* AObjet) {
        FObjets[&MarqueTable<T>] = AObjet;
    }
    // Declares it too. The base frees it after its tables, and before its publisher and its events.
    template <class T>
    T& PossederObjet(std::unique_ptr<T> AObjet) {
        T& objet = *AObjet;
        FObjetsPossedes.emplace_back(std::move(AObjet));
        DeclarerObjet(&objet);
        return objet;
    }

    // What makes the articles that a table starts with, in place of an earlier one.
    void DeclarerGestionnaireArticlesInitiaux(CleTable AClasse,
                                              std::unique_ptr<TGestionnaireArticlesInitiaux> AGestionnaire);
    // For one table, or for all. A failure leaves the table without them: a base always finishes loading.
    void CreerArticlesInitiaux(CleTable AClasse, bool AInterdireCreation);
    void CreerArticlesInitiaux(bool AInterdireCreation);
    void ApresChargement();
    void Vider();
    // Deletes the articles that no other names, in the tables that ask for it.
    void PurgerArticlesNonReferences();

    // Attached by the replicated base, which detaches it before it lets the base go. Without it nothing is a
    // simulation, and no transaction can begin.
    void SetBaseTrans(IBaseTrans* ABaseTrans) { FBaseTrans = ABaseTrans; }
    Ref<ITransactionBase> DebuterTransaction(bool ASimulation);
    bool EnSimulation() const;

    void SetProxies(TListeProxiesServicesInvocables* AProxies) { FProxies = AProxies; }
    TListeProxiesServicesInvocables* Proxies() const { return FProxies; }

    TPublisherBaseXi& Publisher() { return FPublisher; }
    TMulticastEventsManager& Evenements() { return FEvenements; }

protected:
    explicit TBaseXi(Integer ANumeroBase = 0);

    // The steps of the construction, in this order. The references are bound after the third.
    virtual void CreerParametres() {}
    virtual void CreerTables() = 0;
    virtual void DeclarerTablesParGenre() {}
    virtual void CreerRequetes() {}
    virtual void CreerRequetesVisu() {}

    virtual std::vector<CleTable> TablesAPurger() const { return {}; }

    void AjouterParametres(std::unique_ptr<TParametresBase> AParametres);
    void AjouterTable(const ClasseXi& AClasse);
    // Raises when the base has no such table. A kind that leads to none isn't declared.
    template <class E>
    void DeclarerTableDuGenre(E AGenre, CleTable AClasse) {
        DeclarerTableDuGenre(Decrit<E>::Type, AGenre, AClasse);
    }

    void ApresConstruction() override;

private:
    TParametresBase& ParametresDeClasse(const DescriptionClasse& AClasse) const;
    void* ObjetDeClasse(CleTable AMarque) const;
    TXiClientServeur_*& PlaceDeLaTable(CleTable AClasse);
    void DeclarerTableDuGenre(const DescriptionType& AType, std::size_t AGenre, CleTable AClasse);

    const Integer FNumeroBase;
    TMulticastEventsManager FEvenements;
    TPublisherBaseXi FPublisher{*this};
    std::map<CleTable, void*> FObjets;
    std::vector<std::shared_ptr<void>> FObjetsPossedes;
    std::vector<std::unique_ptr<TParametresBase>> FParametres;
    std::vector<std::unique_ptr<TXiClientServeur_>> FTables;
    std::vector<TXiClientServeur_*> FTablesParClasse;  // also by the classes that one extends
    std::map<const DescriptionType*, std::vector<TXiClientServeur_*>> FTablesParGenre;
    std::map<CleTable, std::unique_ptr<TGestionnaireArticlesInitiaux>> FArticlesInitiaux;
    IBaseTrans* FBaseTrans = nullptr;
    TListeProxiesServicesInvocables* FProxies = nullptr;
};

// A transaction level on every table of a base, from its construction to the end that it is given.
class TypeTransactionBaseXi {
public:
    explicit TypeTransactionBaseXi(TBaseXi& ABase);

    void Commit();
    void Rollback();
    void Abandonner() { FBase = nullptr; }  // the levels stay open

private:
    void Terminer(void (TXi_::*AFin)());

    TBaseXi* FBase;
};
