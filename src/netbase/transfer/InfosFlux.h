#pragma once
// What a transfer is about: the descriptions that open one, and the one that the data server answers for a base.
#include "serialisation/formatters/ObjetSerialisable.h"

ENUMERATION(TypeGenreBaseDemandee, GBD_Nul, GBD_BasePubliee, GBD_BaseAnneePrecedente, GBD_BaseArchive,
            GBD_BaseSauvegarde)

class TInfosFlux : public TObjetSerialisable {
    CLASSE(TInfosFlux, TObjetSerialisable)
public:
    bool SansCompression = false;

    // For the waiting screen.
    virtual Chaine GetLibelleInitialisation() const;
    virtual Chaine GetLibelleTransfert() const;

    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
};

// Asks for the planning.
class TInfosProductionFluxNetBase : public TInfosFlux {
    CLASSE(TInfosProductionFluxNetBase, TInfosFlux)
public:
    Octets Empreintes;                  // of the copy in the cache, if there is one
    TableauChaine NomsDonneesFiltrees;  // the items to leave out

    Chaine GetLibelleTransfert() const override;
    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
};

// The answer to that.
class TInfosFluxNetBaseProduit : public TInfosFlux {
    CLASSE(TInfosFluxNetBaseProduit, TInfosFlux)
public:
    Chaine NomFichier;
    bool FluxMinimal = false;

    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
};

// Asks for the file of parameters of a user. It is always compressed, and doesn't say so.
class TInfosFluxParametresUtilisateur : public TInfosFlux {
    CLASSE(TInfosFluxParametresUtilisateur, TInfosFlux)
public:
    Byte GenreUtilisateur = 0;
    Cardinal IdentUtilisateur = 0;
    Cardinal IdentUtilisateurEtendu = 0;
    TypeGenreBaseDemandee GenreBaseDemandee = GBD_Nul;
    Chaine IdentifiantBase;

    Chaine GetLibelleTransfert() const override;
    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
};

// Announces a planning to be saved.
class TInfosExploitationFluxNetBase : public TInfosFlux {
    CLASSE(TInfosExploitationFluxNetBase, TInfosFlux)
public:
    TableauChaine NomsDonnees;
    bool AvecFluxAnnexe = false;  // the changes of its external files follow it

    Chaine GetLibelleTransfert() const override;
    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
};
