#pragma once
// The templates of SMS. The record is that of all the maker's products: it keeps this one's enumerations as numbers.
#include "objects/engine/ArticlesProteges.h"
#include "objects/engine/TableXi.h"
#include "objects/values/documents/EnumereEnCardinal.h"
#include "objects/values/documents/Type_CategorieMessage.h"
#include "objects/values/documents/Type_GenreIndividuMessage.h"
#include "objects/values/documents/Type_OptionVisibiliteMessage.h"
#include "objects/values/documents/Type_ProduitMessage.h"
#include "serialisation/types/TextesEnumeration.h"

ENUMERATION_AVEC_TEXTES(TypeOrigineCreationSMSType, OCSMST_Utilisateur, OCSMST_Expl_EnsBonneRentree)

inline Cardinal OrigineCreationSMSTypeEnCardinal(TypeOrigineCreationSMSType AOrigine) {
    return EnumereEnCardinal(*TypeDe<TypeOrigineCreationSMSType>(), AOrigine);
}
inline Chaine LibelleOrigineCreationSMSType(TypeOrigineCreationSMSType AOrigine) {
    return TexteEnumeration(AOrigine);
}

struct TypeSMSTypeCP {
    Cardinal Ident = 0;
    Integer _OrigineCreation = 0;    // a TypeOrigineCreationSMSType
    Integer _GenreDestinataire = 0;  // a TypeGenreIndividuMessage
    Integer _Categorie = 0;          // a TypeCategorieMessage
    Chaine Libelle;
    Chaine Texte;
    Boolean ProposeParDefaut = false;
    TypeProduitsMessage ProduitsUtilisateurs;
    Cardinal _OptionsVisibilite = 0;  // a TypeOptionsVisibiliteMessage
};
DECRIRE(TypeSMSTypeCP, Ident, _OrigineCreation, _GenreDestinataire, _Categorie, Libelle, Texte, ProposeParDefaut,
        ProduitsUtilisateurs, _OptionsVisibilite)

struct TXiSMSTypeCP : TXiClientServeur<TypeSMSTypeCP> {
    Index ParDestinataireLibelle{*this, {"_GenreDestinataire", "Libelle"}, Unique};
    Index ParCategorieLibelle{*this, {"_Categorie", "Libelle"}, Unique};
    Index ParDestinataireCategorieLibelle{*this, {"_GenreDestinataire", "_Categorie", "Libelle"}};

    bool ProtegerSMSType(Cardinal ANumero) { return FProteges.Ajouter(ANumero); }
    bool EstModifiable(Cardinal ANumero) const override { return !FProteges.Contient(ANumero); }
    bool EstSupprimable(Cardinal ANumero) const override { return !FProteges.Contient(ANumero); }

private:
    TArticlesProteges FProteges{*this};
};

struct TXiSMSType : TXiSMSTypeCP {};
