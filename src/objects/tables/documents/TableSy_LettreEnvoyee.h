/*
 * Keeps a trace of each letter sent and finds letters again by model, addressee or target. A
 * person is known by a genre and a number together, since the number alone doesn't tell which
 * table it belongs to. The base struct stores and searches genres as plain integers; the derived
 * one adds the references that depend on the genre, and overloads that take the enumeration and
 * pass its integer on to the base.
 */
#pragma once
// The letters that have been sent, to an addressee and about a target, with the names that they had then. Each person
// is an article of the table of their kind.
#include "objects/engine/TableXi.h"
#include "objects/values/documents/Type_CategorieMessage.h"
#include "objects/values/documents/Type_GenreIndividuMessage.h"
#include "objects/values/documents/Type_MediaLettreEnvoyee.h"
#include "objects/values/documents/Type_ProduitMessage.h"

struct TypeLettreEnvoyeeCP {
    Cardinal Ident = 0;
    Integer _GenreDestinataire = 0;  // a TypeGenreIndividuMessage
    Chaine NomDestinataire;
    // Means nothing without _GenreDestinataire: number 12 may exist in the table of several kinds
    // of people.
    Cardinal NumeroDestinataire = 0;
    Integer _GenreCible = 0;  // a TypeGenreIndividuMessage
    Chaine NomCible;
    Chaine NomClasseCible;
    Cardinal NumeroCible = 0;
    Integer _Categorie = 0;  // a TypeCategorieMessage
    TDateTime DateEnvoi;
    Cardinal NumeroFichierExterne = 0;
    Chaine LibelleLettreType;
    Cardinal NumeroLettreType = 0;
    TypeProduitMessage ProduitEnvoyeur = {};
    Cardinal NumeroEntete = 0;
    TypeMediaLettreEnvoyee Media;
};
DECRIRE(TypeLettreEnvoyeeCP, Ident, _GenreDestinataire, NomDestinataire, NumeroDestinataire, _GenreCible, NomCible,
        NomClasseCible, NumeroCible, _Categorie, DateEnvoi, NumeroFichierExterne, LibelleLettreType, NumeroLettreType,
        ProduitEnvoyeur, NumeroEntete, Media)

struct TXiEntete;
struct TXiFichierExterne;
struct TXiLettreType;

// Works with genres as integers, and has no reference for the addressee or the target;
// TXiLettreEnvoyee adds both.
struct TXiLettreEnvoyeeCP : TXiClientServeur<TypeLettreEnvoyeeCP> {
    Index ParModele{*this, {"NumeroLettreType"}};
    Index ParGenreDate{*this, {"_GenreDestinataire", "DateEnvoi"}};
    Index ParGenreDestinataire{*this, {"_GenreDestinataire", "NumeroDestinataire"}};
    Index ParProduitDate{*this, {"ProduitEnvoyeur", "DateEnvoi"}};
    // The same two fields as ParGenreDestinataire, with the number first, so that the key starts
    // from one person and not from a whole genre.
    Index ParDestinataireGenre{*this, {"NumeroDestinataire", "_GenreDestinataire"}};
    Index ParCibleGenre{*this, {"NumeroCible", "_GenreCible"}};
    Index ParEntete{*this, {"NumeroEntete"}};
    Index ParFichierExterne{*this, {"NumeroFichierExterne"}};

    // The letterhead, the file and the model may each be 0, so a letter can be kept without them.
    Reference Entete{*this, "NumeroEntete", Table<TXiEntete>, ZeroPermis};
    Reference Fichier{*this, "NumeroFichierExterne", Table<TXiFichierExterne>, ZeroPermis};
    Reference Modele{*this, "NumeroLettreType", Table<TXiLettreType>, ZeroPermis};

    TableauCardinal LettresDuModele(Cardinal AModele) const {
        return ParModele.ListeNumeros({.NumeroLettreType = AModele});
    }
    TableauCardinal LettresDuDestinataire(Cardinal ANumero, Integer AGenre) const {
        // No count is given, so both key fields are compared; letters to the same number under
        // another genre are left out.
        return ParDestinataireGenre.ListeNumeros({._GenreDestinataire = AGenre, .NumeroDestinataire = ANumero});
    }
    TableauCardinal LettresDeLaCible(Cardinal ANumero, Integer AGenre) const {
        return ParCibleGenre.ListeNumeros({._GenreCible = AGenre, .NumeroCible = ANumero});
    }

    // The name is used unchanged, with no extension added, unlike the file names of import reports
    // and of model print formats.
    static Chaine NomFichierLettre(const Chaine& ANomFichier) { return ANomFichier; }
};

struct TXiLettreEnvoyee : TXiLettreEnvoyeeCP {
    // The genre field chooses the table in which the number is looked up, so the two fields must
    // be changed together. 0 is accepted as the number, for a letter without a known addressee.
    ReferenceParGenre<TypeGenreIndividuMessage> Destinataire{*this, "_GenreDestinataire", "NumeroDestinataire",
                                                             ZeroPermis};
    ReferenceParGenre<TypeGenreIndividuMessage> Cible{*this, "_GenreCible", "NumeroCible", ZeroPermis};

    // Hides the base's method of the same name, which is therefore called with its struct's name.
    // The genre must go through the conversion, as the index holds its integer.
    TableauCardinal LettresDuDestinataire(Cardinal ANumero, TypeGenreIndividuMessage AGenre) const {
        return TXiLettreEnvoyeeCP::LettresDuDestinataire(ANumero, GenreIndividuMessageEnCardinal(AGenre));
    }
    // The same passage to the base as for the addressee, on the target's own pair of fields.
    TableauCardinal LettresDeLaCible(Cardinal ANumero, TypeGenreIndividuMessage AGenre) const {
        return TXiLettreEnvoyeeCP::LettresDeLaCible(ANumero, GenreIndividuMessageEnCardinal(AGenre));
    }
};
