#pragma once
// The pages of a report by document, as when each person gets a file of their own, and all of them together.
#include "foundation/containers/EnsembleTrie.h"

struct TDocument {
    Chaine Nom;
    EnsembleTrie<Integer> Pages;  // their numbers in the report, from 1
    Chaine CleTri = {};

    // Takes the pages of the other one too, and its name where it has none.
    void Add(const TDocument& ADocument);
    Chaine NomEnAscii() const;  // safe for a file
};

class TListeDocuments {
public:
    // False when a document has that page already. The key is that of a document that begins.
    bool AjouterPage(VueChaine ANom, Integer ANumeroPage, const Chaine& ACleTri = {});
    void Clear();

    const std::vector<TDocument>& Items() const { return FDocuments; }  // by their keys, then as they began
    const TDocument& DocumentUnique() const { return FDocumentUnique; }
    Integer NombrePagesTotal() const { return FDocumentUnique.Pages.Count(); }
    Integer NombrePagesDocumentCourant() const;
    // Of the page among those of its document, or among all; from 1, and 0 for one that isn't there.
    Integer RangPage(Integer ANumeroPage, bool ADansSonDocument) const;

    // The range to produce, from 1; 0 while there are no pages. Each end keeps within the pages and takes the other along.
    Integer NumeroPremierePage() const { return FNumeroPremierePage; }
    Integer NumeroDernierePage() const { return FNumeroDernierePage; }
    void SetPremierePage(Integer ANumero);
    void SetDernierePage(Integer ANumero);

private:
    std::vector<TDocument> FDocuments;
    TDocument FDocumentUnique;
    Integer FNumeroPremierePage = 0, FNumeroDernierePage = 0;
};
