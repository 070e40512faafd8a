#pragma once
// The functions that write and read the simple types, for types that bring none of their own.
#include "serialisation/types/AttributsType.h"

struct TBaseSerialiseur {
    // SerialiserBool, SerialiserChar and so on.
#define DECLARER_SERIALISEUR(Nom, Type, Taille) \
    static Integer Serialiser##Nom(TypeModeSerialisation AMode, void* AContenu, IFormatterTypesSimples& AFormatter);
    VALEURS_SIMPLES(DECLARER_SERIALISEUR)
    DECLARER_SERIALISEUR(String, Chaine, 0)
    DECLARER_SERIALISEUR(TClass, const DescriptionClasse*, 0)
#undef DECLARER_SERIALISEUR
};
