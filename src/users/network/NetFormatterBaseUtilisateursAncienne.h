#pragma once
// The ".profils" file from before it was a base file. It has no header, but four sections of records of a fixed size:
// server profiles, users, groups and assignments. Each section has its version, its count, its last ident, the records
// and an end mark.
#include "netbase/file/NetFormatter.h"

class TNetFormatterBaseUtilisateursAncienne : public TNetFormatter {
public:
    using TNetFormatter::TNetFormatter;

    // Whatever isn't of the present format.
    bool AccepteFichier(Word ASignature, VueChaine AExtension) override;
    std::optional<TypeVersion> LireVersionFichier() override;
    TypeProduitOrvane GetProduit() const override { return PQ_BASEUTILISATEUR; }

    Ref<IResultat> LireEnteteFichier() override;
    bool NetDonneeSuivante() override;
    // Raises for an unknown version or a wrong end mark; what was read before stays.
    Ref<IResultat> LireNetDonnee(TCustomNetDonnee*& ADonnee) override;

private:
    std::size_t FSection = 0;
    Cardinal FVersionProfils = 0;
};
