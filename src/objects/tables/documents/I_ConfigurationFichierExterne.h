#pragma once
// Where the external files of each genre lie. That depends on the program and on the base's own file, so the table of
// these files is given something that makes a configuration for each base that it serves.
#include "foundation/containers/Association.h"
#include "objects/tables/documents/Type_GestionFichiersExternes.h"

using TGenresFichierExterne = TAssociationCardinalObjet<std::unique_ptr<TInfosGenreFichierExterne>>;

struct IConfigurationFichierExterne : virtual IInterface {
    static constexpr TGUID Id = "7593656A-2E11-4115-8FCD-9F8E02B1C904"_guid;

    virtual const TInfosGenreFichierExterne* GetInfosGenre(Cardinal AGenre) const = 0;  // null for an unknown genre
    virtual const TGenresFichierExterne& GetGenres() const = 0;
    virtual void Initialiser(const Chaine& ACheminBase) = 0;
    virtual Chaine GetRepertoireTransaction() const = 0;  // of the changes that are pending
};

struct IInstanciateurConfigurationFichierExterne : virtual IInterface {
    static constexpr TGUID Id = "BF224183-B29F-4592-982E-F0E8ED7E8698"_guid;

    virtual Ref<IConfigurationFichierExterne> CreerConfiguration() = 0;
};
