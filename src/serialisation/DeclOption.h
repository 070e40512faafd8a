#pragma once
// What is known of an options record beside its fields: a name, which is also that of its file, and for each option its
// path, which that file uses, and the description that the option editor shows. Defaults are those of a fresh record.
#include "foundation/Description.h"

template <class T>
struct DeclOption {
    NomChamp<T> Chemin;
    VueChaine Description;
};

template <class T>
struct DeclNomOptions {
    VueChaine Nom;
    T& Record;  // the one that the program reads
    std::span<const DeclOption<T>> Options;
};
