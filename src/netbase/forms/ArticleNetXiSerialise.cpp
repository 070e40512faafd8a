/*
 * Writes and reads one article as a header, its ident, its table's record size and then the
 * record, which the table itself codes. Both directions must keep that order. The container is
 * made once, with the object, and reading refills it.
 */
#include "netbase/forms/ArticleNetXiSerialise.h"

REALISER_CLASSE(TArticleNetXiSerialise)

TArticleNetXiSerialise::TArticleNetXiSerialise(TNetXi* ATable, Cardinal ANumero)
    : FTable(ATable), FConteneur(ATable ? ATable->CreerConteneur() : nullptr) {
    // With a number of 0 the container stays as the table made it, ready for Deserialiser.
    if (ATable && ANumero)
        FIdent = ATable->EcrireArticleDansConteneur(ANumero, *FConteneur);
}

TConteneurArticle& TArticleNetXiSerialise::GetConteneur() const {
    if (!FConteneur)
        ErreurAccesNul();
    return *FConteneur;
}

void TArticleNetXiSerialise::Serialiser(IFormatter& AFormatter, const TFormatSerialisation&) {
    // Taken first, so that an object without a table raises before anything is written.
    const TConteneurArticle& conteneur = GetConteneur();
    SerialiserEnTete(AFormatter);
    AFormatter.WriteCardinal(FIdent);
    AFormatter.WriteInteger(FTable->TailleEnregistrement());
    FTable->EcrireArticle(AFormatter, conteneur);
}

void TArticleNetXiSerialise::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation&) {
    TConteneurArticle& conteneur = GetConteneur();
    Integer taille;
    DeserialiserEnTete(AFormatter);
    AFormatter.ReadCardinal(FIdent);
    AFormatter.ReadInteger(taille);
    FTable->LireArticle(AFormatter, conteneur);
}
