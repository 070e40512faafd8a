#pragma once
// The formats of one kind of base: the one in which it is written, and those in which it may be found. A file is read by
// the first of these that accepts its first bytes.
#include "netbase/file/NetFormatter.h"

enum TypeCodeIdentification : ShortInt {
    CI_FichierAbsent = -3,
    CI_FichierUtilise = -2,
    CI_FormatInconnu = -1,
    CI_VersionLue = 1,
};

struct TypeIdentificationFichier {
    TypeCodeIdentification Code = CI_FormatInconnu;
    ClasseNetFormatter Classe = nullptr;
    TypeProduitOrvane Produit = PQ_NONASSIGNE;
    TypeVersion Version;
};

class TListeNetFormatterClass {
public:
    TListeNetFormatterClass() = default;
    TListeNetFormatterClass(ClasseNetFormatter AEcriture, std::vector<ClasseNetFormatter> ALecture)
        : FEcriture(AEcriture), FLecture(std::move(ALecture)) {}

    ClasseNetFormatter ClasseEcriture() const { return FEcriture; }  // null for none
    TypeProduitOrvane ProduitEcriture() const;

    // These leave the stream where it stands, and raise nothing for what it holds. The class is null when none accepts.
    ClasseNetFormatter ClasseLectureFlux(TFlux& AFlux, VueChaine AExtension) const;
    TypeIdentificationFichier VersionFlux(TFlux& AFlux, VueChaine AExtension) const;
    TypeIdentificationFichier VersionFichier(VueChaine AChemin) const;

private:
    ClasseNetFormatter FEcriture = nullptr;
    std::vector<ClasseNetFormatter> FLecture;
};
