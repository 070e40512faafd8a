/*
 * Files each page number of a report under a named document and, alongside, into one set of all
 * the pages. That set is the gate: a number it already holds goes no further, so within a list a
 * page belongs to one document at most. Counts, ranks and the range to produce are read from these
 * sets.
 */
#include "printing/DocumentsRapport.h"

#include "foundation/text/ChainesUtiles.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(DocumentsRapport, SansNom, u"DocumentSansNom");

void TDocument::Add(const TDocument& ADocument) {
    if (Nom.empty())
        Nom = ADocument.Nom;
    Pages.Add(ADocument.Pages);
}

Chaine TDocument::NomEnAscii() const {
    return NomFichierValide(Nom);
}

bool TListeDocuments::AjouterPage(VueChaine ANom, Integer ANumeroPage, const Chaine& ACleTri) {
    if (!FDocumentUnique.Pages.Add(ANumeroPage))
        return false;
    VueChaine nomDonne = SansBlancs(ANom);
    Chaine nom = nomDonne.empty() ? RS_SansNom.Texte() : Chaine(nomDonne);
    auto document = std::ranges::find(FDocuments, nom, &TDocument::Nom);
    if (document == FDocuments.end()) {
        // The name alone finds a document; the key counts only when one begins. It goes before the
        // first one with a greater key, so those with equal keys stay in the order in which they
        // began.
        document = std::ranges::find_if(FDocuments,
                                        [&](const TDocument& x) { return ComparerSansCasse(ACleTri, x.CleTri) < 0; });
        document = FDocuments.insert(document, TDocument{.Nom = nom, .CleTri = ACleTri});
    }
    document->Pages.Add(ANumeroPage);
    FNumeroPremierePage = std::max(FNumeroPremierePage, 1);
    FNumeroDernierePage = std::max(FNumeroDernierePage, ANumeroPage);
    return true;
}

void TListeDocuments::Clear() {
    *this = {};
}

Integer TListeDocuments::NombrePagesDocumentCourant() const {
    return FDocuments.empty() ? 0 : FDocuments.back().Pages.Count();
}

Integer TListeDocuments::RangPage(Integer ANumeroPage, bool ADansSonDocument) const {
    Integer rang = 0;
    auto laContient = [&](const TDocument& ADocument) { return ADocument.Pages.FindPos(ANumeroPage, rang); };
    // any_of stops at the first document that has the page, which leaves rang at its position
    // there.
    bool trouvee = ADansSonDocument ? std::ranges::any_of(FDocuments, laContient) : laContient(FDocumentUnique);
    return trouvee ? rang + 1 : 0;
}

void TListeDocuments::SetPremierePage(Integer ANumero) {
    // With 10 pages, 15 becomes 10 and -2 becomes 1. The minimum is taken last so that 0 comes out
    // while there are no pages; std::clamp is undefined for bounds of 1 and 0.
    FNumeroPremierePage = std::min(std::max(ANumero, 1), NombrePagesTotal());
    FNumeroDernierePage = std::max(FNumeroDernierePage, FNumeroPremierePage);
}

void TListeDocuments::SetDernierePage(Integer ANumero) {
    FNumeroDernierePage = std::min(std::max(ANumero, 1), NombrePagesTotal());
    FNumeroPremierePage = std::min(FNumeroPremierePage, FNumeroDernierePage);
}
