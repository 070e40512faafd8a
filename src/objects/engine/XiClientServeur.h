#pragma once
// The tables of a base. Each article has an ident, which names it in every copy of the base, where its number is its
// place in this one. Changes are checked: no article names another that doesn't exist. With a persistence attached, the
// checked changes are left to it, and it brings the table to the new state.
#include "objects/engine/Referencement.h"
#include "objects/engine/Xi.h"

// All answer what the table's own operation would. The record of a creation ends as it was stored.
class IPersistanceXi {
public:
    virtual Cardinal EnregistrerCreation(void* ARecord) = 0;
    virtual bool EnregistrerModification(Cardinal ANumero, const void* ARecord) = 0;
    virtual bool EnregistrerSuppression(Cardinal ANumero) = 0;
    virtual Chaine NomPersistance() const = 0;

protected:
    ~IPersistanceXi() = default;
};

// What a base knows of a table before it makes it.
struct ClasseXi {
    const char* Nom;
    CleTable Cle;
    std::span<const CleTable> Ancetres;  // the tables that it extends
    std::unique_ptr<TXiClientServeur_> (*Creer)();
};

constexpr bool AvecIdent(const DescriptionType& ARecord) {
    ChampTrouve ident = ChercherChamp(ARecord, "Ident");
    return ident.Existe && EstCardinal(*ident.Type);
}

class TXiClientServeur_ : public TXi_ {
public:
    ~TXiClientServeur_() override;

    // 0 for 0, for what doesn't exist and where the record has no field Ident; the second form raises EExceptionArticleInexistant for the latter.
    Cardinal NumeroDIdent(Cardinal AIdent) const;
    Cardinal IdentDeNumero(Cardinal ANumero) const;
    Cardinal NumeroDIdentExistant(Cardinal AIdent) const;
    Cardinal IdentDeNumeroExistant(Cardinal ANumero) const;
    TableauCardinal NumerosDansLOrdreDesIdents() const;

    Cardinal& IdentDuContenu(void* ARecord) const;  // without such a field, a 0 that takes no value
    Cardinal IdentDuContenu(const void* ARecord) const { return IdentDuContenu(const_cast<void*>(ARecord)); }
    Cardinal DernierIdent() const { return FDernierIdent.Valeur; }
    void SetDernierIdent(Cardinal AIdent) { FDernierIdent.Valeur = AIdent; }
    Cardinal IdentSuivant() { return ++FDernierIdent.Valeur; }

    // Checked changes. Each raises one of the exceptions of ErreursXi.h, and changes nothing, when it can't be done.
    Cardinal Creer(void* ARecord);  // gives the record its ident
    void Modifier(Cardinal ANumero, const void* ARecord);
    void Supprimer(Cardinal ANumero);
    // With a former record, only the references that differ.
    void VerifierReferences(const void* ARecord, const void* AAncien = nullptr) const;
    // Turns the numbers in a record of the same table of another base into those of the same articles here.
    void TraduireReferences(void* ARecord, const TXiClientServeur_& ASource) const;

    // Whether other articles, of any table, name this one.
    bool EstReference(Cardinal ANumero) const;
    bool EstReferencePar(Cardinal ANumero, const TXiClientServeur_& ATable) const;
    Cardinal NbReferences(Cardinal ANumero) const;
    const std::vector<std::unique_ptr<TReferencement>>& Referencements() const { return FReferencements; }
    const std::vector<const TReferencement*>& ReferencementsEntrants() const { return FReferencementsEntrants; }

    // Not owned: it detaches itself before it dies.
    IPersistanceXi* GetPersistance() const { return FPersistance; }
    void SetPersistance(IPersistanceXi* APersistance) { FPersistance = APersistance; }

    // The base that the table belongs to, through which it reaches the others.
    TBaseXi& Base() const;
    const ClasseXi& GetClasseXi() const;
    Chaine Nom() const override;

    // After the base has been read or created.
    virtual void ApresChargement() {}

protected:
    explicit TXiClientServeur_(const DescripteurRecord& ARecord);

    virtual const TIndexComparaison_* IndexIdent() const = 0;  // null without ident
    void DeclarerReference(const DeclarationReference& ADeclaration);

private:
    friend TBaseXi;
    friend TReferencement;

    void DeclarerReferencements();
    // An index whose first fields are these, in any order. It is made when there is none.
    const TIndexComparaison_& IndexRecherche(const char* AChamp, const char* AChampGenre);

    const Cardinal FDecalageIdent;
    mutable Cardinal FSansIdent = 0;
    const RecordXi FCleIdent;
    EtatXi<Cardinal> FDernierIdent{*this};
    IPersistanceXi* FPersistance = nullptr;

    const ClasseXi* FClasse = nullptr;
    TBaseXi* FBase = nullptr;
    std::vector<DeclarationReference> FDeclarations;
    std::vector<std::unique_ptr<TReferencement>> FReferencements;
    std::vector<std::unique_ptr<TIndexComparaison_>> FIndexesReferencement;  // made for want of one of the table's own
    std::vector<const TReferencement*> FReferencementsEntrants;
};
