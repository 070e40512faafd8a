#pragma once
// The templates of e-mails. The record is that of all the maker's products: it keeps this one's enumerations as
// numbers.
#include "objects/engine/TableXi.h"
#include "objects/values/documents/EnumereEnCardinal.h"
#include "objects/values/documents/Type_CategorieModeleMail.h"
#include "objects/values/documents/Type_OptionVisibiliteMessage.h"
#include "objects/values/documents/Type_ProduitMessage.h"
#include "serialisation/types/TextesEnumeration.h"

ENUMERATION_AVEC_TEXTES(TypeOrigineCreationMailType, OCMT_Utilisateur)

inline Cardinal OrigineCreationMailTypeEnCardinal(TypeOrigineCreationMailType AOrigine) {
    return EnumereEnCardinal(*TypeDe<TypeOrigineCreationMailType>(), AOrigine);
}
inline Chaine LibelleOrigineCreationMailType(TypeOrigineCreationMailType AOrigine) {
    return TexteEnumeration(AOrigine);
}

struct TypeMailTypeCP {
    Cardinal Ident = 0;
    Integer _OrigineCreation = 0;  // a TypeOrigineCreationMailType
    Integer _Categorie = 0;        // a TypeCategorieModeleMail
    Chaine Libelle;
    Chaine Objet;
    Chaine Texte;
    TypeProduitsMessage ProduitsUtilisateurs;
    Cardinal _OptionsVisibilite = 0;  // a TypeOptionsVisibiliteMessage
};
DECRIRE(TypeMailTypeCP, Ident, _OrigineCreation, _Categorie, Libelle, Objet, Texte, ProduitsUtilisateurs,
        _OptionsVisibilite)

struct TXiMailTypeCP : TXiClientServeur<TypeMailTypeCP> {
    Index ParCategorieLibelle{*this, {"_Categorie", "Libelle"}, Unique};
};

struct TXiMailType : TXiMailTypeCP {};
