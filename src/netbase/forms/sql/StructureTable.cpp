/*
 * Writes columns as SQL: each kind gives its type name and its current value as a literal, both of
 * which may depend on the dialect. A column learns the dialect when a table takes it in, so its
 * text is only right for that dialect from then on. The table part keeps the columns and finds
 * them by name.
 */
#include "netbase/forms/sql/StructureTable.h"

#include "platform/text/Format.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"

namespace {

constexpr Cardinal DerniereSemaineExportee = 53;
constexpr Integer CouleurSysteme = 0xF0'F0'F0;  // without a screen they all are the grey of a button

// Doubling the quotes keeps them inside the literal: l'an becomes 'l''an'.
Chaine Litteral(VueChaine ATexte) {
    return u"'" + Remplacer(ATexte, u"'", u"''") + u"'";
}

Chaine Varchar(Integer ATaille) {
    return Formater(u"VARCHAR (%d)", ATaille);
}

void AjouterALaListe(Chaine& AListe, VueChaine AElement) {
    AListe.append(AListe.empty() ? u"" : u",").append(AElement);
}

}  // namespace

Chaine TStructureChamp::GetDeclaration() const {
    return NullInterdit ? TypeSQL() + u" NOT NULL" : TypeSQL();
}

Chaine TStructureChampChaine::TypeSQL() const {
    return Varchar(FTaille);
}

Chaine TStructureChampChaine::GetValeur() const {
    // MySQL reads a backslash as an escape by default, so each is doubled before the quoting: a\b
    // becomes 'a\\b'.
    if (FFormatSQL == FSSQL_MySQL)
        return Litteral(Remplacer(FValeur, u"\\", u"\\\\"));
    // For Oracle a line break becomes the two characters \n, which keeps the literal on one line.
    return Litteral(FFormatSQL == FSSQL_Oracle ? Remplacer(FValeur, u"\r\n", u"\\n") : FValeur);
}

Chaine TStructureChampCardinal::TypeSQL() const {
    return FFormatSQL == FSSQL_MySQL ? u"INTEGER UNSIGNED" : u"INTEGER";
}

Chaine TStructureChampCardinal::GetValeur() const {
    return CardinalEnTexte(FValeur);
}

Chaine TStructureChampReference::GetValeur() const {
    return FValeur ? CardinalEnTexte(FValeur) : u"NULL";
}

Chaine TStructureChampInteger::TypeSQL() const {
    return u"INTEGER";
}

Chaine TStructureChampInteger::GetValeur() const {
    return EntierEnTexte(FValeur);
}

Chaine TStructureChampCouleur::TypeSQL() const {
    return u"INTEGER";
}

Chaine TStructureChampCouleur::GetValeur() const {
    // Negative values stand for system colours, which have no fixed RGB value; each is written as
    // 15790320.
    return EntierEnTexte(FValeur < 0 ? CouleurSysteme : FValeur);
}

Chaine TStructureChampDouble::TypeSQL() const {
    return u"DOUBLE PRECISION";
}

Chaine TStructureChampDouble::GetValeur() const {
    // The number is quoted as text, so the decimal separator matters: MySQL gets a point, the
    // others what SeparateurDecimal answers.
    return Litteral(ReelEnTexte(FValeur, FFormatSQL == FSSQL_MySQL ? u'.' : SeparateurDecimal()));
}

Chaine TStructureChampDate::TypeSQL() const {
    return FFormatSQL == FSSQL_Oracle ? u"DATE" : u"DATETIME";
}

Chaine TStructureChampDate::GetValeur() const {
    Chaine date = Litteral(FormaterDate(u"yyyy-mm-dd hh:nn:ss", FValeur));
    // Oracle gets the mask along with the text, so reading it doesn't hang on the session's date
    // format. Both masks must describe the same layout; minutes are nn in one and MI in the other.
    return FFormatSQL == FSSQL_Oracle ? u"To_Date(" + date + u", 'YYYY-MM-DD HH24:MI:SS')" : date;
}

Chaine TStructureChampBoolean::TypeSQL() const {
    return Varchar(FTaille);
}

Chaine TStructureChampBoolean::GetValeur() const {
    return Litteral(FValeur ? FVrai : FFaux);
}

Chaine TStructureChampDomaine::TypeSQL() const {
    // Enough for all 53 weeks: 106 digits and 52 commas make 158 characters.
    return Varchar(160);
}

Chaine TStructureChampDomaine::GetValeur() const {
    Chaine semaines;
    for (Cardinal semaine = 1; semaine <= DerniereSemaineExportee; ++semaine) {
        // Weeks 1, 2 and 10 give '01,02,10', and an empty domain gives ''.
        if (FValeur.Contient(semaine))
            AjouterALaListe(semaines, Formater(u"%.2d", semaine));
    }
    return Litteral(semaines);
}

Chaine TStructureChampEnsembleInteger::TypeSQL() const {
    return Varchar(4000);
}

Chaine TStructureChampEnsembleInteger::GetValeur() const {
    Chaine entiers;
    for (Integer entier : FValeur)
        AjouterALaListe(entiers, EntierEnTexte(entier));
    return Litteral(entiers);
}

TStructureChamp& TStructureTable::AjouterChamp(std::unique_ptr<TStructureChamp> AChamp) {
    // Must come before the declaration or value is asked for; until then the column has
    // FSSQL_Aucun.
    AChamp->FFormatSQL = FFormatSQL;
    return *FChamps.emplace_back(std::move(AChamp));
}

// Goes through the columns in order, so the first wins if two names differ only in case.
TStructureChamp* TStructureTable::GetChampDepuisNom(VueChaine ANom) const {
    for (const auto& champ : FChamps) {
        if (ComparerSansCasse(champ->Nom, ANom) == 0)
            return champ.get();
    }
    return nullptr;
}

TStructureChamp& TStructureTable::GetChamp(VueChaine ANom) const {
    TStructureChamp* champ = GetChampDepuisNom(ANom);
    if (!champ)
        throw Exception(Formater(u"%s n'a pas de colonne %s", NomTable, ANom));
    return *champ;
}
