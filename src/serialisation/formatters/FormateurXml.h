#pragma once
// Blocks are XML elements, and values their texts. The document is in UTF-8, and has no line breaks.
#include "platform/text/Xml.h"
#include "serialisation/formatters/CustomFormateurTexte.h"

class TFormateurXml : public TCustomFormateurTexte {
    CLASSE(TFormateurXml, TCustomFormateurTexte)
public:
    explicit TFormateurXml(TFlux& AFlux);

    Integer BeginWriteBlock(VueChaine ANom) override;
    Integer WriteString(VueChaine AValeur) override;
    Integer EndWriteBlock() override;  // raises when none is open

    // The first of them parses the stream. An element must be the next node; a text that isn't is empty.
    Integer BeginReadBlock(VueChaine ANom) override;
    Integer EndReadBlock() override { return 0; }

protected:
    Integer LireTexte(Chaine& ATexte) override;

private:
    TNoeudXml NoeudSuivant();  // empty at the end

    TableauChaine FOuverts;
    TDocumentXml FDocument;
    std::vector<TNoeudXml> FNoeuds;  // elements and texts, in the order of the document
    std::size_t FRang = 0;
};
