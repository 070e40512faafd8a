#pragma once
// One format of base files. Its formatter lives for one read or one write, and is asked in this order: the header, each
// data item as long as one follows, then each command. By itself it reads and writes nothing.
#include "foundation/product/TypeVersion.h"
#include "foundation/product/Type_ProduitOrvane.h"
#include "serialisation/formatters/BinaryFormatter.h"
#include "serialisation/results/Resultat.h"

class TCommandeModification;
class TCustomNetDonnee;
class TFichierNetBase;

class TNetFormatter : public TBinaryFormatter {
public:
    // Without a file it only looks at the stream, and loads nothing.
    TNetFormatter(TFlux& AFlux, TFichierNetBase* AFichier) : TBinaryFormatter(AFlux), FFichier(AFichier) {}

    // Whether the stream is of this format; ASignature is its first word. The position is the caller's to keep.
    virtual bool AccepteFichier(Word /*ASignature*/, VueChaine /*AExtension*/) { return false; }
    // From the start of the stream. Raises, or answers nothing, when it can't be read.
    virtual std::optional<TypeVersion> LireVersionFichier() = 0;
    virtual TypeProduitOrvane GetProduit() const = 0;
    virtual Encodage GetEncodingFichier() const { return Encodage::Utf8; }
    virtual Integer GetOptionFormat() const { return 0; }
    // What an item that a base of that version has stored is called now.
    virtual Chaine TraduireNomNetDonnee(VueChaine ANom, const TypeVersion& /*AVersion*/) const { return Chaine(ANom); }

    virtual Ref<IResultat> LireEnteteFichier() { return nullptr; }
    virtual bool NetDonneeSuivante() { return false; }
    // ADonnee is the item that was read, null when the base has none of that name.
    virtual Ref<IResultat> LireNetDonnee(TCustomNetDonnee*& ADonnee);
    virtual bool CommandeSuivante() { return false; }
    virtual Ref<TCommandeModification> LireCommande();

    virtual Ref<IResultat> EcrireEnteteFichier() { return nullptr; }
    virtual Ref<IResultat> EcrireNetDonnee(TCustomNetDonnee& /*ADonnee*/) { return nullptr; }
    virtual void EcrireCommande(TCommandeModification& /*ACommande*/) {}

protected:
    TFichierNetBase& Fichier() const;
    Chaine NomFichier() const;  // for messages; empty without a file
    void ApresConstruction() override;

private:
    TFichierNetBase* const FFichier;
};

// A format as a value, which can be compared: ClasseFormatter<TSupFormatterSyvMonoFichier>.
using ClasseNetFormatter = std::unique_ptr<TNetFormatter> (*)(TFlux& AFlux, TFichierNetBase* AFichier);

template <class T>
std::unique_ptr<TNetFormatter> ClasseFormatter(TFlux& AFlux, TFichierNetBase* AFichier) {
    return CreerUnique<T>(AFlux, AFichier);
}
