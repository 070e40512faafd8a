#pragma once
// The identity card that every written base carries: a few lines of XML, which tell other programs how much it holds
// without their having to read it. This program never reads one.
#include "platform/text/Encodage.h"
#include "serialisation/formatters/ObjetSerialisable.h"

class TBaseXi;

class TCarteIdentiteSy : public Implemente<TObjetSerialisable, IFSElements> {
public:
    void SerialiserValeur(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void DeserialiserValeur(IFormatter&, const TFormatSerialisation&) override {}

protected:
    std::vector<std::pair<VueChaine, Cardinal>> FNombres;  // by the name of their element
    TDateTime FDateConstruction;
    TDateTime FDateEcriture;
    Chaine FNomBaseOriginal;
};

class TCarteIdentiteBaseSy : public TCarteIdentiteSy {
public:
    void Remplir(const TBaseXi& ABase, Chaine ANom);
    // Fills the card first.
    Chaine Texte(const TBaseXi& ABase, Encodage AEncodageParDefaut, Chaine ANom);
};
