#pragma once
// What makes one kind of base, the planning or the user base, and what a network base asks of it during its life.
#include "foundation/product/TypeVersion.h"
#include "serialisation/results/Resultat.h"

class TBaseXi;
class TFichierNetBase;
class TListeNetFormatterClass;
class TNetBase;
struct ISessionDeTravail;

// Mends, after each read, what a faulty version has left in the data.
struct IPatcheurNetBase : virtual IInterface {
    static constexpr TGUID Id = "5B1F3C52-90D7-4A6E-8C34-E17A2B9D40F6"_guid;

    virtual Ref<IResultat> Appliquer(const TypeVersion& AVersionOrigine, bool AConversion) = 0;
};

struct ITraitementPostLecture : virtual IInterface {
    static constexpr TGUID Id = "A47E0D19-3B62-4F85-B1C9-6D08F25E7A33"_guid;

    virtual Ref<IResultat> Appliquer(TBaseXi& ABaseXi) = 0;
};

struct IPersonnalisationNetBase : virtual IInterface {
    static constexpr TGUID Id = "8D2C6A70-E4B1-4C07-9F53-1B6E39C8D2A4"_guid;

    // When the base is made.
    virtual TListeNetFormatterClass CreerListeFormatters() = 0;
    virtual std::unique_ptr<TFichierNetBase> CreerFichierParametres(TNetBase& ANetBase) = 0;
    virtual Ref<ISessionDeTravail> CreerSessionDeTravail(TNetBase& ANetBase) = 0;

    // When it is filled: the first for a file or a new base, the second for a stream, the others for every read.
    virtual void AvantChargement(TNetBase& ANetBase) = 0;
    virtual void Publier(TNetBase& ANetBase) = 0;
    virtual std::vector<Ref<IPatcheurNetBase>> GetPatcheurs(TNetBase& ANetBase) = 0;
    virtual Ref<ITraitementPostLecture> GetTraitementPostLecture(TNetBase& ANetBase) = 0;

    // When it is unloaded.
    virtual void AvantDechargement(TNetBase& ANetBase) = 0;
    virtual void Depublier(TNetBase& ANetBase) = 0;
};

// The network base goes first.
struct TypeCoupleBaseXiNetBase {
    TypeCoupleBaseXiNetBase();
    TypeCoupleBaseXiNetBase(std::unique_ptr<TBaseXi> ABaseXi, std::unique_ptr<TNetBase> ANetBase);
    TypeCoupleBaseXiNetBase(TypeCoupleBaseXiNetBase&&) noexcept;
    TypeCoupleBaseXiNetBase& operator=(TypeCoupleBaseXiNetBase&& AAutre) noexcept;
    ~TypeCoupleBaseXiNetBase();

    std::unique_ptr<TBaseXi> BaseXi;
    std::unique_ptr<TNetBase> NetBase;
};

struct IInstanciateurBase : virtual IInterface {
    static constexpr TGUID Id = "3E95B7C4-1A08-4D2B-A6F1-C740D58E9B12"_guid;

    // Both empty, and without a version yet.
    virtual TypeCoupleBaseXiNetBase Instancier(Integer ANumero) = 0;

    // The one base whose items the peer's orders name. Asking raises when there is none; so does giving a second one.
    virtual TNetBase& GetNetBasePubliee() const = 0;
    virtual void SetNetBasePubliee(TNetBase* ANetBase) = 0;
};
