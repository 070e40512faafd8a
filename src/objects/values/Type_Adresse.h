#pragma once
// The postal address of a person or a company. The table that holds one declares its three references.
#include "foundation/objects/Description.h"

struct TypeAdresse {
    Chaine Adresse1;
    Chaine Adresse2;
    Chaine Adresse3;
    Chaine Adresse4;
    Chaine CodePostal;
    Cardinal Ville = 0;  // in TXiLieu
    Cardinal NumeroPays = 0;
    Cardinal NumeroProvince = 0;
};
DECRIRE(TypeAdresse, Adresse1, Adresse2, Adresse3, Adresse4, CodePostal, Ville, NumeroPays, NumeroProvince)
