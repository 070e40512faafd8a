#pragma once
// What every formatter shares: its stream, the names of classes, and the objects made again from them.
//
// A formatter serves one job, from the stream's current position onwards:
//     auto formatter = CreerUnique<TBinaryFormatter>(flux);
#include "foundation/objects/Classe.h"
#include "foundation/objects/ObjetInterfacable.h"
#include "serialisation/formatters/Formatter.h"

class TCustomFormatter : public Implemente<TObjetInterfacable, IFormatterTypesSimples, IFormatter> {
    CLASSE_RACINE(TCustomFormatter)
public:
    // Over a stream that outlives it, one that it frees, or a memory stream of its own.
    explicit TCustomFormatter(TFlux& AFlux, Encodage AEncodage = Encodage::Utf8, IInterface* AConteneur = nullptr);
    explicit TCustomFormatter(std::unique_ptr<TFlux> AFlux, Encodage AEncodage = Encodage::Utf8,
                              IInterface* AConteneur = nullptr);
    TCustomFormatter() : TCustomFormatter(std::make_unique<TFluxMemoire>()) {}

    // The upper-case class name, "NIL" for none. Formatters of base files write other names.
    virtual Integer WriteMetaInfo(const DescriptionClasse* AClasse);
    // Raises when no class has the name read.
    virtual Integer ReadMetaInfo(const DescriptionClasse*& AClasse);

    Integer WriteTClass(const DescriptionClasse* AClasse) override { return WriteMetaInfo(AClasse); }
    Integer ReadTClass(const DescriptionClasse*& AClasse) override;  // null for the name of a simple type
    Integer WriteInterface(const Ref<IInterface>& AObjet, const TFormatSerialisation& AFormat) override;
    Integer ReadInterface(Ref<IInterface>& AObjet, const TFormatSerialisation& AFormat) override;
    Integer WriteBuffer(const void* ADonnees, Integer ANombre) override;
    Integer ReadBuffer(void* ADonnees, Integer ANombre) override;
    Integer Write(const void* AValeur, const DescriptionType& AType) override;
    Integer Read(void* AValeur, const DescriptionType& AType) override;

    TFlux& GetStream() override { return FFlux; }
    Encodage GetEncoding() const override { return FEncodage; }
    void SetEncoding(Encodage AEncodage) override { FEncodage = AEncodage; }
    bool GetAvecExceptions() const override { return FAvecExceptions; }
    void SetAvecExceptions(bool AAvec) override { FAvecExceptions = AAvec; }
    Ref<IInterface> GetContexte() const override { return FContexte; }
    void SetContexte(Ref<IInterface> AContexte) override { FContexte = std::move(AContexte); }

protected:
    // In the formatter's encoding, without a byte-order mark.
    void Encoder(VueChaine ATexte, std::string& AOctets) const;
    void Decoder(std::string_view AOctets, Chaine& ATexte) const;

    // Raise "Erreur de lecture du flux" or "Erreur d'écriture dans le flux"; answer -1 when exceptions are off.
    Integer ErreurLecture() const;
    Integer ErreurEcriture() const;

private:
    const DescriptionClasse* ClasseDuNomLu();
    std::unique_ptr<TFlux> FFluxPropre;
    TFlux& FFlux;
    Encodage FEncodage;
    bool FAvecExceptions = true;
    Integer FProfondeur = 0;  // of the objects being read inside each other
    Ref<IInterface> FContexte;
    Chaine FNom;  // the last class name written or read
};
