#include "netbase/forms/NetTable.h"
#include "objects/tables/internships/TableSy_MaitreDeStage.h"

// clang-format off
struct TNetMaitreDeStage : NetTable<TypeMaitreDeStage> {
    Forme Courante{*this, 44, {"Ident", IdentDe("NumeroCivilite", Table<TXiCivilite>, Facultatif), "Nom", "Prenoms",
        "Email", "TelephoneFixe", "TelephonePortable", "Fax",
        IdentDe("NumeroEntreprise", Table<TXiEntreprise>, Facultatif),
        IdentDe("NumeroFonction", Table<TXiFonctionDansEntreprise>, Facultatif)}};

    Sql Export{*this, "SYV_MAITREDESTAGE",
        {{"IDENT", "Ident", NonNul}, {"IDENTCIVILITE", "NumeroCivilite", CleEtrangere("FK_MAITREDESTAGECIVILITE")},
         {"NOM", "Nom", 30}, {"PRENOMS", "Prenoms", 30}, {"EMAIL", "Email", 30}, {"TELEPHONEFIXE", "TelephoneFixe", 20},
         {"TELEPHONEPORTABLEINDICATIF", "TelephonePortable.Indicatif", 20},
         {"TELEPHONEPORTABLENUMERO", "TelephonePortable.Numero", 20}, {"FAX", "Fax", 20},
         {"IDENTENTREPRISE", "NumeroEntreprise", CleEtrangere("FK_MAITREDESTAGEENTREPRISE")},
         {"IDENTFONCTION", "NumeroFonction", CleEtrangere("FK_MAITREDESTAGEFONCTION")}},
        {ClePrimaire("PK_SYV_MAITREDESTAGE"), IndexUnique("IX_SYV_MAITREDESTAGE", {"NOM"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetMaitreDeStage, TXiMaitreDeStage, "MAITREDESTAGE", 10, 0, 0, 0)
