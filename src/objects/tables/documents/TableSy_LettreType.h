#pragma once
// The templates of letters, each an external file. One may name the reminder that follows it.
// The record is that of all the maker's products: it keeps this one's enumerations as numbers.
#include "objects/engine/ArticlesProteges.h"
#include "objects/engine/TableXi.h"
#include "objects/values/documents/EnumereEnCardinal.h"
#include "objects/values/documents/Type_CategorieMessage.h"
#include "objects/values/documents/Type_GenreIndividuMessage.h"
#include "objects/values/documents/Type_OptionVisibiliteMessage.h"
#include "objects/values/documents/Type_ProduitMessage.h"
#include "serialisation/types/TextesEnumeration.h"

ENUMERATION_AVEC_TEXTES(TypeOrigineCreationLettreType, OCLT_Utilisateur, OCLT_Pre_EnsMotDePasse, OCLT_Pre_EtuReleveAbs,
                        OCLT_Pre_ParReleveAbs, OCLT_Pre_EtuMotDePasse, OCLT_Pre_PersonnelMotDePasse,
                        OCLT_Pre_EtuAbsenteisme, OCLT_Pre_ParAbsenteisme, OCLT_Pre_EtuDemandeJustif,
                        OCLT_Pre_ParDemandeJustif)

inline Cardinal OrigineCreationLettreTypeEnCardinal(TypeOrigineCreationLettreType AOrigine) {
    return EnumereEnCardinal(*TypeDe<TypeOrigineCreationLettreType>(), AOrigine);
}
inline Chaine LibelleOrigineCreationLettreType(TypeOrigineCreationLettreType AOrigine) {
    return TexteEnumeration(AOrigine);
}

struct TypeLettreTypeCP {
    Cardinal Ident = 0;
    Integer _OrigineCreation = 0;  // a TypeOrigineCreationLettreType
    Chaine Libelle;
    Integer _Categorie = 0;  // a TypeCategorieMessage
    Cardinal IdentLettreTypeSuivante = 0;
    Cardinal DelaiLettreTypeSuivante = 0;
    Cardinal NumeroFichierExterne = 0;
    TDateTime DateCreation;
    Integer _GenreDestinataire = 0;  // a TypeGenreIndividuMessage
    Integer _GenreCible = 0;         // the same, of whom the letter is about
    Boolean ProposeeParDefaut = false;
    TypeProduitsMessage ProduitsUtilisateurs;
    Cardinal _OptionsVisibilite = 0;  // a TypeOptionsVisibiliteMessage
    Boolean FichierPresent = false;
    Boolean EstExtrait = false;
    Cardinal NumeroEntete = 0;
};
DECRIRE(TypeLettreTypeCP, Ident, _OrigineCreation, Libelle, _Categorie, IdentLettreTypeSuivante,
        DelaiLettreTypeSuivante, NumeroFichierExterne, DateCreation, _GenreDestinataire, _GenreCible, ProposeeParDefaut,
        ProduitsUtilisateurs, _OptionsVisibilite, FichierPresent, EstExtrait, NumeroEntete)

struct TXiEntete;
struct TXiFichierExterne;

struct TXiLettreTypeCP : TXiClientServeur<TypeLettreTypeCP> {
    Index ParLibelle{*this, {"Libelle"}};
    Index ParLibelleDestinataire{*this, {"Libelle", "_GenreDestinataire"}, Unique};
    Index ParCategorieLibelle{*this, {"_Categorie", "Libelle"}};
    Index ParDestinataireCategorieLibelle{*this, {"_GenreDestinataire", "_Categorie", "Libelle"}};
    Index ParDestinataireOrigine{*this, {"_GenreDestinataire", "_OrigineCreation"}};
    Index ParEntete{*this, {"NumeroEntete"}};
    Index ParFichierExterne{*this, {"NumeroFichierExterne"}};
    Index ParSuivante{*this, {"IdentLettreTypeSuivante"}};

    Reference Entete{*this, "NumeroEntete", Table<TXiEntete>, ZeroPermis};
    Reference Fichier{*this, "NumeroFichierExterne", Table<TXiFichierExterne>};
    ReferenceParIdent Suivante{*this, "IdentLettreTypeSuivante", Table<TXiLettreTypeCP>, ZeroPermis};

    TableauCardinal LettresTypesPrecedentes(Cardinal AIdent) const {
        return ParSuivante.ListeNumeros({.IdentLettreTypeSuivante = AIdent});
    }
    // The label that a new template gets: the one proposed.
    static Chaine LibelleLettreTypeDisponible(const Chaine& ALibelle) { return ALibelle; }

    bool ProtegerLettreType(Cardinal ANumero) { return FProteges.Ajouter(ANumero); }
    bool EstSupprimable(Cardinal ANumero) const override { return !FProteges.Contient(ANumero); }

private:
    TArticlesProteges FProteges{*this};
};

struct TXiLettreType : TXiLettreTypeCP {
    // Where the documents of the preset templates lie, beside the executable.
    static Chaine RepertoireCourrier() { return u"\\Courrier"; }
};
