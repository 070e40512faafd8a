/*
 * Lists the print formats by genre and name, or by genre and date, and derives the file name of
 * each from its genre.
 */
#pragma once
// The print formats, models and users' own, each an external file.
#include "objects/engine/TableXi.h"

ENUMERATION(TypeGenreFormatImpression, GFI_Modele, GFI_FormatPerso)

struct TypeFormatImpression {
    Cardinal Ident = 0;
    Chaine NomDuFormat;
    TypeGenreFormatImpression GenreFormat = {};
    Cardinal NumeroFichierExterne = 0;
    TDateTime DateModification;
};
DECRIRE(TypeFormatImpression, Ident, NomDuFormat, GenreFormat, NumeroFichierExterne, DateModification)

struct TXiFichierExterne;

struct TXiFormatImpression : TXiClientServeur<TypeFormatImpression> {
    // A model and a user's format may bear the same name, but not two formats of one genre.
    Index ParGenreNom{*this, {"GenreFormat", "NomDuFormat"}, Unique};
    // The name ends the key because formats of one genre may share a date.
    Index ParGenreDateNom{*this, {"GenreFormat", "!DateModification", "NomDuFormat"}, Unique};
    Index ParFichierExterne{*this, {"NumeroFichierExterne"}};

    // 0 isn't accepted, so a format can't do without its file.
    Reference Fichier{*this, "NumeroFichierExterne", Table<TXiFichierExterne>};

    static Chaine NomFichierFormat(const Chaine& ANom, TypeGenreFormatImpression AGenre) {
        // The model "Bulletin" gives "Bulletin.mimp"; a user's format keeps its name unchanged.
        return AGenre == GFI_Modele ? ANom + u".mimp" : ANom;
    }
};
