#pragma once
// One article as a command carries it: its ident, then its stored record in the layout of its table, without canary.
#include "netbase/engine/NetXi.h"

class TArticleNetXiSerialise : public TObjetSerialisable {
    CLASSE(TArticleNetXiSerialise, TObjetSerialisable)
public:
    // That article of the table, or none yet. One made by its name has no table, and can neither be read nor written.
    explicit TArticleNetXiSerialise(TNetXi* ATable = nullptr, Cardinal ANumero = 0);

    Cardinal GetIdent() const { return FIdent; }  // 0 while there is no article
    TConteneurArticle& GetConteneur() const;

    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

private:
    TNetXi* const FTable;
    const std::unique_ptr<TConteneurArticle> FConteneur;
    Cardinal FIdent = 0;
};
