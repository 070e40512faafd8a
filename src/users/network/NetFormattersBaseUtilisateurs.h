#pragma once
// The ".profils" file of a user base and its formats. It is always written as a base file; the older form is only read.
#include "netbase/file/FichierNetBase.h"
#include "netbase/file/ListeNetFormatterClass.h"
#include "netbase/file/NetDatabaseFormatter.h"

class TNetFichierParametresUtilisateurs : public TFichierNetBase {
public:
    explicit TNetFichierParametresUtilisateurs(TNetBase& ANetBase) : TFichierNetBase(ANetBase, u".profils") {}
};

class TNetFormatterBaseUtilisateurs : public TNetDatabaseFormatter {
public:
    using TNetDatabaseFormatter::TNetDatabaseFormatter;
    static constexpr Word Signature = 341;

    TypeProduitOrvane GetProduit() const override { return PQ_BASEUTILISATEUR; }
    // Raises EExceptionLectureStream for the user base of another product.
    Ref<IResultat> LireEnteteFichier() override;

protected:
    Word GetSignature() const override { return Signature; }
};

class TListeNetFormatterClassBaseUtilisateurs : public TListeNetFormatterClass {
public:
    TListeNetFormatterClassBaseUtilisateurs();
};

// The base's file without some of its data items, as an embedded stream; the whole file when its format has no such
// items. Raises EExceptionFormatFichierInconnu when the base has no file of a known format.
void EcrireImageBaseSansDonnees(TNetBase& ANetBase, const TableauChaine& ANomsDonnees, IBinaryFormatter& ACible);
