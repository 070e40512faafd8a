#pragma once
// Where the external files of a planning lie, by genre: in folders beside the base file. The web server keeps two genres,
// the attached documents and the photos, under its "wwwroot" instead, where it keeps them current and publishes them.
#include "foundation/objects/ObjetInterfacable.h"
#include "objects/tables/documents/I_ConfigurationFichierExterne.h"

class TConfigurationFichierExterne : public Implemente<TObjetInterfacable, IConfigurationFichierExterne> {
public:
    const TInfosGenreFichierExterne* GetInfosGenre(Cardinal AGenre) const override;
    const TGenresFichierExterne& GetGenres() const override { return FGenres; }

protected:
    // In place of an earlier one of that number.
    void AjouterGenre(TInfosGenreFichierExterne AGenre);
    virtual void PersonnaliserGenre(TInfosGenreFichierExterne& /*AGenre*/) const {}

private:
    TGenresFichierExterne FGenres;
};

class TConfigurationFichierExterneSy : public TConfigurationFichierExterne {
public:
    void Initialiser(const Chaine& ACheminBase) override;
    // The base's folder; none for a base without a name.
    Chaine GetRepertoireTransaction() const override { return FRepertoireBase; }

protected:
    virtual void SetCheminBase(const Chaine& ACheminBase);

private:
    Chaine FRepertoireBase;
};

class TConfigurationFichierExterneServeurHttp : public TConfigurationFichierExterneSy {
protected:
    void PersonnaliserGenre(TInfosGenreFichierExterne& AGenre) const override;
};

class TInstanciateurConfigurationFichierExterneServeurHttp
    : public Implemente<TObjetInterfacable, IInstanciateurConfigurationFichierExterne> {
public:
    Ref<IConfigurationFichierExterne> CreerConfiguration() override;
};
