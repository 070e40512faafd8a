#pragma once
// The network side of a parameter block: its name and its stored form, which also serves open transactions to keep the
// block as it was. A product's block overrides the two operations, and calls them first for the name.
#include "foundation/objects/ObjetInterfacable.h"
#include "serialisation/formatters/Formatter.h"
#include "serialisation/parameters/ParametresBase.h"

class TDictionnaireConvertisseurs;
class TNetBase;

class TNetParametresBase : public Implemente<TObjetInterfacable, IPersistanceParametresBase> {
public:
    // AParametres is null for a block that old files hold and the object base doesn't.
    TNetParametresBase(TNetBase& ANetBase, TParametresBase* AParametres, Chaine ANom);

    const Chaine& GetNom() const { return FNom; }
    TParametresBase* GetParametres() const { return FParametres; }
    TNetBase& NetBase() const { return FNetBase; }

    // Reading raises EExceptionLectureFichier for another name, letter case aside.
    virtual void LireEntete(IBinaryFormatter& AFormatter);
    virtual void EcrireEntete(IBinaryFormatter& AFormatter);

    // Between lists of values. Reading raises EExceptionLectureFichier when the stream is out of step.
    static void LireCanaryParametres(IFormatter& AFormatter);
    static void EcrireCanaryParametres(IFormatter& AFormatter);

    void SauvegarderAvantModification() override;
    void NotifierModification(Integer AIndex, const TDictionnaireParametres& AParametres, Byte ACode) override;
    bool SansDiffusion() override;
    Chaine GetNomFichierBase() const override;
    Integer GetNumeroBase() const;
    bool EstBaseChargee() const;

protected:
    TDictionnaireConvertisseurs* Convertisseurs() const;  // null but while data of another version are read

    void ApresConstruction() override;
    void AvantDestruction() override;

private:
    void Attacher(IPersistanceParametresBase* APersistance);

    TNetBase& FNetBase;
    TParametresBase* const FParametres;
    const Chaine FNom;
};

// What a network base may implement to hear of each change of one of its blocks.
struct IGestionNetModifParametreBase : virtual IInterface {
    static constexpr TGUID Id = "F3CFB414-BA89-4C0E-84D2-4A1BF1FAA7A9"_guid;

    virtual void NotifierModificationParametre(const Chaine& ANomParametres, Integer AIndex,
                                               const TDictionnaireParametres& AParametres, Byte ACode) = 0;
};
