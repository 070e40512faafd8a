#pragma once
// The formatter behind every binary exchange: orders and answers, results, parameter blocks, base files. Raw little-endian
// values; strings as a byte count and their bytes. WriteBool takes 1 byte; a Boolean given by its description takes 4, as any
// enumeration does.
#include "serialisation/formatters/CustomFormatter.h"

class TBinaryFormatter : public Implemente<TCustomFormatter, IBinaryFormatter> {
    CLASSE(TBinaryFormatter, TCustomFormatter)
public:
    using Implemente::Implemente;

    Integer WriteString(VueChaine AValeur) override;
    Integer ReadString(Chaine& AValeur) override;
    Integer WriteStream(TFlux& AFlux) override;
    Integer ReadStream(TFlux& AFlux) override;
    Integer WriteBuffer(const void* ADonnees, Integer ANombre) override { return WriteRaw(ADonnees, ANombre); }
    Integer ReadBuffer(void* ADonnees, Integer ANombre) override { return ReadRaw(ADonnees, ANombre); }
    Integer Write(const void* AValeur, const DescriptionType& AType) override;
    Integer Read(void* AValeur, const DescriptionType& AType) override;

    // Blocks leave no trace here.
    Integer BeginWriteBlock(VueChaine) override { return 0; }
    Integer BeginReadBlock(VueChaine) override { return 0; }
    Integer EndWriteBlock() override { return 0; }
    Integer EndReadBlock() override { return 0; }

protected:
    void ApresConstruction() override;
    Integer WriteValeur(const void* AValeur, ValeurSimple ASorte) override;
    Integer ReadValeur(void* AValeur, ValeurSimple ASorte) override;

    // The bytes alone, whatever a descendant puts around those of WriteBuffer.
    Integer WriteRaw(const void* ADonnees, Integer ANombre);
    Integer ReadRaw(void* ADonnees, Integer ANombre);
    // A count and the bytes.
    Integer WriteAvecTaille(const void* ADonnees, Integer ANombre);

private:
    // The count in front of a string or a stream, checked against the bytes that remain.
    Integer ReadTailleFlux(Integer& ATaille);
    Integer WriteEnumeration(const void* AValeur, const DescriptionType& AType);
    Integer ReadEnumeration(void* AValeur, const DescriptionType& AType);
    Integer WriteListe(const void* AValeur, const DescriptionType& AType);
    Integer ReadListe(void* AValeur, const DescriptionType& AType);

    std::string FTexte;  // the last string's bytes: no allocation a string
};

// The same with a size before every raw value, so that a reader detects and skips what isn't what it expects, and nested
// blocks as runs of bytes of known size.
class TBinaryFormatterWithSize : public TBinaryFormatter {
    CLASSE(TBinaryFormatterWithSize, TBinaryFormatter)
public:
    using TBinaryFormatter::TBinaryFormatter;

    Integer WriteBuffer(const void* ADonnees, Integer ANombre) override { return WriteAvecTaille(ADonnees, ANombre); }
    Integer ReadBuffer(void* ADonnees, Integer ANombre) override;

    Integer BeginWriteBlock(VueChaine ANom) override;
    Integer BeginReadBlock(VueChaine ANom) override;
    Integer EndWriteBlock() override;
    Integer EndReadBlock() override;
    TFlux& GetStream() override;

protected:
    // Simple values take the long way, through WriteBuffer.
    void ApresConstruction() override {}

private:
    TFluxMemoire& PreparerNiveau();

    std::vector<std::unique_ptr<TFluxMemoire>> FFluxBlocs;  // by level, kept for the next blocks
    std::size_t FNiveau = 0;
};
