#pragma once
// How values of a type are written, compared and shown, for the types whose kind alone doesn't tell (foundation/
// Description.h attaches these attributes to a type).
#include "serialisation/Formatter.h"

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
