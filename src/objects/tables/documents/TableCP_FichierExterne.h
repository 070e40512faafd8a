#pragma once
// The files that are kept beside the base: documents, templates, photos. An article tells where one lies in the folder
// of its genre, and what it must hold. Paths come from the network: one that leaves that folder, or whose genre is
// unknown, names no file.
#include "foundation/containers/EnsembleTrie.h"
#include "objects/engine/TableXi.h"
#include "objects/tables/documents/I_ConfigurationFichierExterne.h"
#include "serialisation/containers/FluxSerialisable.h"

struct TypeFichierExterne {
    Cardinal Ident = 0;
    Cardinal Genre = 0;
    Chaine CheminRelatif;
    Int64 Taille = 0;
    Chaine Checksum;  // MD5, in hexadecimal
};
DECRIRE(TypeFichierExterne, Ident, Genre, CheminRelatif, Taille, Checksum)

struct TXiFichierExterne : TXiClientServeur<TypeFichierExterne> {
    Index ParGenreChemin{*this, {"Genre", "CheminRelatif"}, Unique};

    // The application gives it at its start. What asks for a genre before that raises EAccessViolation.
    void SetInstanciateurConfiguration(Ref<IInstanciateurConfigurationFichierExterne> AInstanciateur) {
        FInstanciateur = std::move(AInstanciateur);
    }
    // Begins again with a new configuration, for that base.
    void DefinirFichierBase(const Chaine& ANomFichierBase);

    const TGenresFichierExterne& ConfigurationGenres() const { return Configuration().GetGenres(); }
    Chaine RepertoireTransaction() const { return Configuration().GetRepertoireTransaction(); }
    // Both are empty for an unknown genre.
    Chaine RepertoireRacineDuGenre(Cardinal AGenre) const;
    Chaine SousRepertoireDuGenre(Cardinal AGenre) const;
    TableauCardinal GenresAvecOption(TypeOptionGenreFichierExterne AOption) const;
    bool ExisteGenreASynchroniser() const { return !GenresAvecOption(OGFEX_ASynchroniser).empty(); }
    bool EstASynchroniser(Cardinal ANumero) const;

    // These ask the table, not the disk.
    bool FichierExiste(Cardinal AGenre, const Chaine& ACheminRelatif) const {
        return ParGenreChemin.Chercher({.Genre = AGenre, .CheminRelatif = ACheminRelatif});
    }
    TableauCardinal FichiersDuGenre(Cardinal AGenre) const { return ParGenreChemin.ListeNumeros({.Genre = AGenre}, 1); }
    Integer RangDuFichier(Cardinal ANumero) const { return Integer(ParGenreChemin.RangDeNumero(ANumero)); }
    Int64 TailleFichier(Cardinal ANumero) const { return GetArticleOuVide(ANumero).Taille; }
    bool CheminAChange(Cardinal ANumero, const TypeFichierExterne& ARecord) const;
    // A record without a size or without a checksum brings no new content.
    bool ContenuAChange(Cardinal ANumero, const TypeFichierExterne& ARecord) const;

    // For people and for addresses: the file's name alone, and its path with or without the sub-folder of its genre.
    Chaine CheminRelatifAffiche(Cardinal ANumero) const;
    Chaine CheminFichier(Cardinal ANumero, bool AAvecSousRepertoire) const;
    // The one to open.
    Chaine CheminComplet(Cardinal ANumero) const;

    // The content, once it has been found to be the article's. Raises an EResultat with an IResultatFichierExterne.
    Ref<TFluxSerialisable> ChargerFichier(Cardinal ANumero) const;
    // Present is a file that holds what the article says. False when it is there and can't be read.
    bool VerifierFichier(Cardinal ANumero, bool& APresent) const;
    // Those that aren't on the disk; no content is looked at.
    TypeEnsembleCardinal FichiersManquantsDuGenre(Cardinal AGenre) const;

private:
    IConfigurationFichierExterne& Configuration() const;

    Ref<IInstanciateurConfigurationFichierExterne> FInstanciateur;
    mutable Ref<IConfigurationFichierExterne> FConfiguration;  // made when first needed
};

// What follows that folder in a full path.
Chaine CheminRelatifDepuisRacine(VueChaine ACheminComplet, VueChaine ARacine);
