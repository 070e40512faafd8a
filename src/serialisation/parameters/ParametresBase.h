#pragma once
// A parameter block: a few settings of a planning, of which each copy of the base holds its own. A setter compares,
// then changes the field and tells who needs to know:
//
//     Modifier(0, [&] { FPremiereDate = ADate; }, [&](auto& parametres) { parametres.Ajouter(u"", ADate); });
//     Publier(u"PREMDATE", &FPremiereDate);
//
// What a peer sends comes in through Affecter, which calls the same setter.
#include "foundation/events/PublishSubscribeStd.h"
#include "foundation/objects/Classe.h"

class TDictionnaireParametres;
class TPublisherParametresBase;

// The block's side of the replicated base, which attaches it and takes it away before it goes.
struct IPersistanceParametresBase : virtual IInterface {
    static constexpr TGUID Id = "3687E391-72A0-466A-B749-50A70439AAAD"_guid;

    virtual void SauvegarderAvantModification() = 0;
    virtual void NotifierModification(Integer AIndex, const TDictionnaireParametres& AParametres, Byte ACode) = 0;
    // To be asked once for each change, of which it takes note.
    virtual bool SansDiffusion() = 0;
    virtual Chaine GetNomFichierBase() const = 0;
};

class TParametresBase {
    CLASSE_RACINE(TParametresBase)
public:
    TParametresBase() = default;
    TParametresBase(const TParametresBase&) = delete;
    virtual ~TParametresBase() = default;

    // Every field takes its default value.
    virtual void Initialiser() = 0;
    // AIndex is the number of the field. One that the block doesn't know is ignored: a later version may have sent it.
    virtual void Affecter(Integer AIndex, const TDictionnaireParametres& AParametres) = 0;

    void SetPersistance(IPersistanceParametresBase* APersistance) { FPersistance = APersistance; }
    void SetPublisher(TPublisherParametresBase* APublisher) { FPublisher = APublisher; }

protected:
    // In this order: open transactions keep a copy of the block as it is, AStocker changes the field, and the other
    // peers are sent the field's number with the values that ADecrire gives. A block that isn't attached changes alone.
    void Modifier(Integer AIndex, const std::function<void()>& AStocker,
                  const std::function<void(TDictionnaireParametres&)>& ADecrire, Byte ACode = 0);
    // The first step, for a field that the peers aren't told of.
    void AvantModification();
    // Tells the subscribers of this base, last. AChamp is the field changed.
    void Publier(const Chaine& ACle, const void* AChamp);
    // Empty without a base.
    Chaine GetNomFichierBase() const;

private:
    IPersistanceParametresBase* FPersistance = nullptr;
    TPublisherParametresBase* FPublisher = nullptr;
};

// Publishes the changes of blocks. A path is the class of the block, the operation and the key of the field;
// cNotifGenerique stands for the whole block.
class TPublisherParametresBase : public TPublisherStd {
public:
    void NotifierParametreBase(const TParametresBase& AParametreBase, TypeOperation AOperation,
                               const Chaine& ANomParametre, const void* AArg);
    // False when that callback had subscribed already, or hadn't.
    bool GestionAbonnementParametreBase(bool AAbonner, const TypeCallbackNotification& ACallback,
                                        const TParametresBase& AParametreBase, const Chaine& ANomParametre,
                                        TypeOperation AOperation);
};
