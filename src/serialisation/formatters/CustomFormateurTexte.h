#pragma once
// Writes every value as a text that people can read, and reads it back from one. How a text stands in the stream, as a
// line or in an XML element, is for descendants to say.
#include "serialisation/formatters/CustomFormatter.h"

class TCustomFormateurTexte : public TCustomFormatter {
    CLASSE(TCustomFormateurTexte, TCustomFormatter)
public:
    using TCustomFormatter::TCustomFormatter;

    // Goes in front of the first text of an empty stream.
    void SetEntete(Chaine AEntete) { FEntete = std::move(AEntete); }

    Integer WriteString(VueChaine AValeur) override { return EcrireTexte(AValeur); }
    Integer ReadString(Chaine& AValeur) override { return LireTexte(AValeur); }
    // An enumeration is written by the name of its value.
    Integer Write(const void* AValeur, const DescriptionType& AType) override;
    Integer Read(void* AValeur, const DescriptionType& AType) override;

protected:
    // Answers the bytes written; nothing for an empty text.
    virtual Integer EcrireTexte(VueChaine ATexte);
    // Reads nothing by itself.
    virtual Integer LireTexte(Chaine& ATexte);

    // A text that isn't the value asked for raises, whatever the exceptions switch says.
    Integer WriteValeur(const void* AValeur, ValeurSimple ASorte) override;
    Integer ReadValeur(void* AValeur, ValeurSimple ASorte) override;

private:
    Chaine FEntete;
};
