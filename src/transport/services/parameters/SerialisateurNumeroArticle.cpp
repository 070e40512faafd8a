/*
 * Turns article numbers into idents when writing and back into numbers when reading, with the
 * table found through the formatter's context. One class has a fixed table. The other picks it by
 * a genre, which it takes from the values noted in the exchange when writing, and from the stream
 * when reading. NoterGenres must therefore have run over the call's values before the second class
 * writes.
 */
#include "transport/services/parameters/SerialisateurNumeroArticle.h"

#include "objects/engine/XiClientServeur.h"
#include "transport/services/parameters/BlocsDescription.h"

TEXTE_TRADUISIBLE(SerialisateurNumeroArticle, GenreIntrouvable, u"Le paramètre de genre %s est introuvable");

REALISER_CLASSE_ABSTRAITE(TSerialisateurParametreCardinal)
REALISER_CLASSE(TSerialisateurNumeroArticle)
REALISER_CLASSE(TSerialisateurNumeroEtGenreArticle)

void TSerialisateurNumeroArticle::Ecrire(ValeurParametre AValeur, EchangeParametres& AEchange) const {
    AEchange.Formatter.WriteCardinal(FTable.Xi(AEchange.Formatter).IdentDeNumeroExistant(AValeur.En<Cardinal>()));
}

// The ident goes through a local, so the value keeps its old content when the lookup raises.
void TSerialisateurNumeroArticle::Lire(ValeurParametre AValeur, EchangeParametres& AEchange) const {
    Cardinal ident = 0;
    AEchange.Formatter.ReadCardinal(ident);
    AValeur.En<Cardinal>() = FTable.Xi(AEchange.Formatter).NumeroDIdentExistant(ident);
}

void TSerialisateurNumeroArticle::Serialiser(IFormatter& AFormatter, const TFormatSerialisation&) {
    AFormatter.WriteString(FTable.Nom());
}

void TSerialisateurNumeroArticle::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation&) {
    FTable = TableDeParametre::LireNom(AFormatter);
}

void TSerialisateurNumeroArticle::Tracer(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TSerialisateurParametreCardinal::Tracer(AFormatter, AFormat);
    EcrireBloc(AFormatter, u"NomTable", FTable.Nom());
}

void TSerialisateurNumeroEtGenreArticle::Ecrire(ValeurParametre AValeur, EchangeParametres& AEchange) const {
    Byte genre = ValeurGenre(AEchange);
    Cardinal numero = AValeur.En<Cardinal>();
    // The table is found before the first byte is written, so a genre out of range raises with
    // nothing of this value in the stream.
    const TXiClientServeur_* table = TableDuGenre(genre, AEchange.Formatter);
    AEchange.Formatter.WriteByte(genre);
    AEchange.Formatter.WriteCardinal(table ? table->IdentDeNumeroExistant(numero) : numero);
}

// The genre read from the stream alone chooses the table; AEchange.Genres isn't consulted, so
// reading doesn't depend on the genre having been noted.
void TSerialisateurNumeroEtGenreArticle::Lire(ValeurParametre AValeur, EchangeParametres& AEchange) const {
    Byte genre = 0;
    Cardinal ident = 0;
    AEchange.Formatter.ReadByte(genre);
    AEchange.Formatter.ReadCardinal(ident);
    const TXiClientServeur_* table = TableDuGenre(genre, AEchange.Formatter);
    AValeur.En<Cardinal>() = table ? table->NumeroDIdentExistant(ident) : ident;
}

// The name sought is the full one, as NoterGenres records it: a genre held in a field of a record
// is found under its dotted name.
Byte TSerialisateurNumeroEtGenreArticle::ValeurGenre(const EchangeParametres& AEchange) const {
    auto genre = AEchange.Genres.find(FNomParametreGenre);
    if (genre == AEchange.Genres.end())
        throw Exception(RS_GenreIntrouvable.Formater(FNomParametreGenre));
    return genre->second;
}

const TXiClientServeur_* TSerialisateurNumeroEtGenreArticle::TableDuGenre(Byte AGenre,
                                                                          const IFormatter& AFormatter) const {
    // The genre is the index itself: with three tables, 0 to 2 are valid and 3 raises. The null
    // returned for an empty entry tells Ecrire and Lire to pass the number through unchanged.
    if (AGenre >= FTables.size())
        ErreurEtendue();
    return FTables[AGenre].EstVide() ? nullptr : &FTables[AGenre].Xi(AFormatter);
}

void TSerialisateurNumeroEtGenreArticle::Serialiser(IFormatter& AFormatter, const TFormatSerialisation&) {
    AFormatter.WriteString(FNomParametreGenre);
    AFormatter.WriteInteger(Integer(FTables.size()));
    // Empty entries are written too: leaving one out would shift the tables after it to other
    // genres.
    for (const TableDeParametre& table : FTables)
        AFormatter.WriteString(table.Nom());
}

void TSerialisateurNumeroEtGenreArticle::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation&) {
    AFormatter.ReadString(FNomParametreGenre);
    FTables.clear();
    // Each name takes at least the 4 bytes of its length, which bounds the count by what is left
    // of the stream.
    for (Integer n = LireNombreExact(AFormatter, sizeof(Integer)); n > 0; --n)
        FTables.push_back(TableDeParametre::LireNom(AFormatter));
}

void TSerialisateurNumeroEtGenreArticle::Tracer(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TSerialisateurParametreCardinal::Tracer(AFormatter, AFormat);
    EcrireBloc(AFormatter, u"InfoParametreGenre", FNomParametreGenre);
    EcrireBloc(AFormatter, u"Tables", [&] {
        // An empty entry is traced as NIL, so that a table's place in the trace still gives its
        // genre.
        for (const TableDeParametre& table : FTables)
            EcrireBloc(AFormatter, u"Table", table.EstVide() ? u"NIL" : table.Nom());
    });
}
