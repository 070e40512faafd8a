#include "netbase/forms/sql/StructureTable.h"

#include <gtest/gtest.h>

#include "platform/text/Texte.h"
#include "platform/time/Dates.h"

namespace {

// Its declaration, then its literal.
template <class Colonne, class V, class... A>
std::string Ecrite(TypeFormatSpecifiqueSQL ADialecte, V AValeur, A... AArguments) {
    TStructureTable table(ADialecte);
    table.AjouterChamp(std::make_unique<Colonne>(u"C", AArguments...));
    TStructureChamp& colonne = table.GetChamp(u"c");
    colonne.SetValeur(AValeur);
    return EnUtf8(colonne.GetDeclaration() + u" " + colonne.GetValeur());
}

}  // namespace

TEST(StructureTable, ChaqueColonneEcritSaValeurDansLeDialecte) {
    const Double date = EncoderDate(2013, 3, 5) + EncoderHeure(14, 7, 9);
    const std::pair<std::string, const char*> cas[] = {
        {Ecrite<TStructureChampChaine>(FSSQL_Aucun, u"l'a\\b", 9), R"(VARCHAR (9) 'l''a\b')"},
        {Ecrite<TStructureChampChaine>(FSSQL_MySQL, u"\\'", 9), R"(VARCHAR (9) '\\''')"},
        {Ecrite<TStructureChampChaine>(FSSQL_Oracle, u"a\r\nb", 9), R"(VARCHAR (9) 'a\nb')"},
        {Ecrite<TStructureChampCardinal>(FSSQL_MySQL, 0u), "INTEGER UNSIGNED 0"},
        {Ecrite<TStructureChampReference>(FSSQL_Aucun, 0u), "INTEGER NULL"},
        {Ecrite<TStructureChampInteger>(FSSQL_Aucun, -3), "INTEGER -3"},
        {Ecrite<TStructureChampInteger>(FSSQL_Aucun, u"7"), "INTEGER 0"},
        {Ecrite<TStructureChampDouble>(FSSQL_Aucun, 1.5), "DOUBLE PRECISION '1,5'"},
        {Ecrite<TStructureChampDouble>(FSSQL_MySQL, 1.5), "DOUBLE PRECISION '1.5'"},
        {Ecrite<TStructureChampDate>(FSSQL_Aucun, date), "DATETIME '2013-03-05 14:07:09'"},
        {Ecrite<TStructureChampDate>(FSSQL_Oracle, date),
         "DATE To_Date('2013-03-05 14:07:09', 'YYYY-MM-DD HH24:MI:SS')"},
        {Ecrite<TStructureChampBoolean>(FSSQL_Aucun, true), "VARCHAR (3) 'oui'"},
        {Ecrite<TStructureChampDomaine>(FSSQL_Aucun, TypeDomaine{1, 2, 12}), "VARCHAR (160) '01,02,12'"},
        {Ecrite<TStructureChampEnsembleInteger>(FSSQL_Aucun, TypeEnsembleInteger{5, -1}), "VARCHAR (4000) '-1,5'"},
        {Ecrite<TStructureChampCouleur>(FSSQL_Aucun, Integer(0xFF00000F)), "INTEGER 15790320"},
    };
    for (const auto& [obtenu, attendu] : cas)
        EXPECT_EQ(obtenu, attendu);
}
