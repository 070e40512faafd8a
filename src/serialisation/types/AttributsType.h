#pragma once
// How the values of a type are written, compared and shown. A type whose kind alone doesn't tell brings its own functions
// (ATTRIBUTS_TYPE in foundation/objects/Description.h). What describes a record asks once for those of each field.
#include "serialisation/formatters/Formatter.h"

enum TypeModeSerialisation : Byte { mSerialise, mDeserialise };

// Writes the value or reads it in place; answers the formatter's result.
using TSerialiseur_ = Integer (*)(TypeModeSerialisation AMode, void* AContenu, IFormatterTypesSimples& AFormatter);
// -1, 0 or 1.
using TComparateur_ = Integer (*)(const void* AGauche, const void* ADroite);

struct TStringReprDecl {
    Chaine (*ToStringRepr)(const void* AContenu);
    // False, leaving the value as it is, when the text isn't one. Null when nothing is ever read back.
    bool (*FromStrinRepr)(void* AContenu, VueChaine ARepr) = nullptr;
};

struct AttributsType {
    TSerialiseur_ Serialiseur = nullptr;
    TComparateur_ Comparateur = nullptr;
    const TStringReprDecl* StringRepr = nullptr;
};

// The type's own function or the one of its kind; null for a type that has none, or when none is given.
TSerialiseur_ GetSerialiseurType(const DescriptionType* AInfos);  // BaseSerializer.cpp
TComparateur_ GetComparateurType(const DescriptionType* AInfos);  // BaseComparer.cpp
inline const TStringReprDecl* GetStringReprType(const DescriptionType* AInfos) {
    return AInfos && AInfos->Attributs ? AInfos->Attributs->StringRepr : nullptr;
}
