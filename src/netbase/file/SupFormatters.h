#pragma once
// The formats in which a planning may be found. It is always written in the first.
#include "netbase/file/ListeNetFormatterClass.h"
#include "netbase/file/NetDatabaseFormatter.h"

class TSupFormatterSyvMonoFichier : public TNetDatabaseFormatter {
public:
    using TNetDatabaseFormatter::TNetDatabaseFormatter;
    TypeProduitOrvane GetProduit() const override { return PQ_SYLVARO; }

protected:
    Word GetSignature() const override { return 2120; }
};

// That of version 7, whose texts are in ANSI.
class TNetDataBaseFormatterSy7 : public TNetDatabaseFormatter {
public:
    using TNetDatabaseFormatter::TNetDatabaseFormatter;
    TypeProduitOrvane GetProduit() const override { return PQ_SYLVARO; }
    Encodage GetEncodingFichier() const override { return Encodage::Ansi; }
    Chaine TraduireNomNetDonnee(VueChaine ANom, const TypeVersion& AVersion) const override;

protected:
    Word GetSignature() const override { return 3342; }
    const TFormatSerialisation& GetClasseFormatCommandes() const override;
};

// The file of parameters of a still older base, which had a file for each table. It has no signature: it starts with
// numbers that look like a version. Only its parameters are read.
class TSupFormatterSMPMultiFichier : public TNetFormatter {
public:
    using TNetFormatter::TNetFormatter;
    bool AccepteFichier(Word ASignature, VueChaine AExtension) override;
    std::optional<TypeVersion> LireVersionFichier() override;
    TypeProduitOrvane GetProduit() const override { return PQ_SYLVARO; }
    Encodage GetEncodingFichier() const override { return Encodage::Ansi; }
    Ref<IResultat> LireEnteteFichier() override;

private:
    std::optional<std::array<Word, 4>> LireNumeros();
};

class TListeNetFormatterClassSy : public TListeNetFormatterClass {
public:
    TListeNetFormatterClassSy();
};
