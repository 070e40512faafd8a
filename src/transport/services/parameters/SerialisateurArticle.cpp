/*
 * Carries a whole article by handing it to the network table that FTable finds through the
 * formatter's context. The value's address is given to that table as it is, so its type must be
 * the table's own record type. The description sent to the peer holds the record size, from the
 * raw base class, followed by the table's name.
 */
#include "transport/services/parameters/SerialisateurArticle.h"

#include "objects/engine/XiClientServeur.h"
#include "transport/services/ContexteSerialisation.h"
#include "transport/services/parameters/BlocsDescription.h"

REALISER_CLASSE(TSerialisateurArticle)

bool TSerialisateurArticle::Convient(const DescriptionType& AType, const IFormatter& AFormatter) const {
    // Descriptions are compared by address: another type with the same size and fields doesn't
    // fit.
    return FTable.TableReseau(AFormatter).TableXi().Record().Type == &AType;
}

void TSerialisateurArticle::Ecrire(ValeurParametre AValeur, EchangeParametres& AEchange) const {
    FTable.TableReseau(AEchange.Formatter).EcrireArticleVersFormatter(AValeur.Adresse, AEchange.Formatter);
}

void TSerialisateurArticle::Lire(ValeurParametre AValeur, EchangeParametres& AEchange) const {
    // An answer may be read with another context than its request was written with.
    if (!Convient(AValeur.Type, AEchange.Formatter))
        ErreurConversion();
    FTable.TableReseau(AEchange.Formatter).LireArticleDepuisFormatter(AEchange.Formatter, AValeur.Adresse);
}

// The size goes first because the base class writes it; Deserialiser must call its base before it
// reads the name.
void TSerialisateurArticle::Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TSerialisateurParametreRaw::Serialiser(AFormatter, AFormat);
    AFormatter.WriteString(FTable.Nom());
}

void TSerialisateurArticle::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TSerialisateurParametreRaw::Deserialiser(AFormatter, AFormat);
    FTable = TableDeParametre::LireNom(AFormatter);
}

void TSerialisateurArticle::Tracer(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TSerialisateurParametreRaw::Tracer(AFormatter, AFormat);
    EcrireBloc(AFormatter, u"NomNetTable", FTable.Nom());
}
