#pragma once
// A data item that carries a table of articles. Between the bytes and an article stands the stored record, which holds
// idents where the article holds numbers; a table's class knows the three steps for one article, and nothing else:
//
//     bytes  --LireArticle-->  stored record  --DeserialiserEnregistrement-->  article
//     bytes  <-EcrireArticle-  stored record  <--SerialiserEnregistrement----  article
//
// One stored record serves for a whole table, so that its buffers are allocated once.
#include "netbase/engine/CustomNetDonnee.h"
#include "netbase/engine/I_InfosNetBase.h"

// By the number that commands carry.
enum TypeOperationArticle : Byte { OA_Creation, OA_Modification, OA_Suppression };

// A stored record. Only the table that has made it knows what is inside, and may cast it back without a check.
class TConteneurArticle {
public:
    virtual ~TConteneurArticle() = default;
};

class TCustomNetTable : public TCustomNetDonnee {
public:
    using TCustomNetDonnee::TCustomNetDonnee;

    virtual std::unique_ptr<TConteneurArticle> CreerConteneur() const = 0;
    // The size that a command announces in front of a record, and that nobody reads.
    virtual Integer TailleEnregistrement() const = 0;

    // The record alone, without canary. Both raise what the formatter raises; reading leaves nothing of the record before.
    virtual void LireArticle(IFormatter& AFormatter, TConteneurArticle& AConteneur) = 0;
    virtual void EcrireArticle(IFormatter& AFormatter, const TConteneurArticle& AConteneur) = 0;

    // Both answer what couldn't be converted, and convert the rest.
    //
    // ARecord is what a new article starts as or, for a modification, the article as it is; null where there is no
    // object table. An IAbandonLectureArticle leaves the article out of a base that is read.
    virtual Ref<IResultat> DeserialiserEnregistrement(const TConteneurArticle& AConteneur, void* ARecord,
                                                      TypeOperationArticle AOperation) = 0;
    // Leaves nothing of the record before. ANumero is 0 for an article that isn't in the table.
    virtual Ref<IResultat> SerialiserEnregistrement(const void* ARecord, TConteneurArticle& AConteneur,
                                                    Cardinal ANumero) = 0;

    virtual Cardinal GetNombreArticles() const = 0;

    // What the base tells its tables. The first two raise nothing.
    virtual void NotifierEntreeEtat(TypeEtatNetBase /*AEtat*/) {}
    virtual void NotifierSortieEtat(TypeEtatNetBase /*AEtat*/) {}
    virtual void InitialiserNouvelleTable() {}

protected:
    // Whether the articles to read have a canary in front, which old bases lack. One is always written.
    virtual bool AvecCanariArticle() const { return true; }

    // While the base is read, after each article that was created or modified, in place of every other hook.
    virtual Ref<IResultat> ApresLectureArticle(const TConteneurArticle& /*AConteneur*/, Cardinal /*ANumero*/,
                                               const void* /*ARecord*/) {
        return nullptr;
    }
    // Around a received change; the second only when it went without an error.
    virtual void AvantAppliquerCommande(TypeOperationArticle /*AOperation*/, Cardinal /*ANumero*/) {}
    virtual void ApresAppliquerCommande(TypeOperationArticle /*AOperation*/, Cardinal /*ANumero*/) {}
};
