#pragma once
// The creation, modification or deletion of one article, as the data server broadcasts it and as base files hold it, where
// it is called "MA". A deletion carries its article too.
//
// The article travels as an embedded stream, which is decoded when it is first asked for: a record that can't be read
// fails the command, and leaves the stream around it in step.
#include "netbase/forms/ArticleNetXiSerialise.h"
#include "transport/orders/CommandeModification.h"

class TBinaryFormatter;

class TCommandeModificationArticle : public TCommandeModification {
    CLASSE(TCommandeModificationArticle, TCommandeModification)
public:
    TCommandeModificationArticle();
    // Of the article as it is in its table now.
    TCommandeModificationArticle(TNetXi& ATable, TypeOperationArticle AOperation, Cardinal ANumero);
    ~TCommandeModificationArticle() override;

    TypeOperationArticle GetOperation() const { return FOperation; }
    // Both raise EInvalidCast when the item is no table, and what the record's reading raises.
    const TConteneurArticle& GetConteneur() { return Article().GetConteneur(); }
    Cardinal GetIdent() { return Article().GetIdent(); }

    void Preparer() override;

    void EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

    void EcrireFichierCommandes(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireFichierCommandes(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireFormatPlusFormat(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireFormatAvantArticleNetXiSerialise(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

private:
    TArticleNetXiSerialise& Article();
    void Decoder(IFormatter* AFormatter);
    void EcrireChangement(IFormatter& AFormatter);
    void LireOperation(IFormatter& AFormatter);
    void LireChangement(IFormatter& AFormatter);

    TypeOperationArticle FOperation = OA_Creation;
    std::unique_ptr<TBinaryFormatter> FADecoder;
    Ref<TArticleNetXiSerialise> FArticle;
};
