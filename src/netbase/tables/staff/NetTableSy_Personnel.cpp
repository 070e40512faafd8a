#include "netbase/forms/NetTable.h"
#include "objects/tables/staff/TableSy_Personnel.h"

// clang-format off
struct TNetPersonnel : NetTable<TypePersonnel> {
    Forme Courante{*this, 50, {"Ident", "Genre", IdentDe("NoTableExterne", Table<TXiCopieUtilisateur>, Facultatif),
        "EspaceDirevIri", IdentDe("NumeroCivilite", Table<TXiCivilite>, Facultatif), "Nom", "Prenoms", "Email",
        "TelephoneFixe", "TelephonePortable", "IdentifiantCAS", "IdentifiantConnexion", "MotDePasse"}};

    Sql Export{*this, "SYV_PERSONNEL",
        {{"IDENT", "Ident", NonNul}, {"NOM", "Nom", 30}, {"PRENOMS", "Prenoms", 30},
         {"IDENTCIVILITE", "NumeroCivilite", NonNul, CleEtrangere("FK_PERSONNELCIV")},
         {"IDENTCUTILISATEUR", "NoTableExterne", NonNul, CleEtrangere("FK_PERSONNELCUTIL")}, {"GENRE", "Genre", 50},
         {"ESPACEDIREVIRI", "EspaceDirevIri", 50}, {"MAIL", "Email", 60}, {"TELFIXE", "TelephoneFixe", 20},
         {"TELPORTINDICATIF", "TelephonePortable.Indicatif", 20}, {"TELPORTNUMERO", "TelephonePortable.Numero", 20},
         {"IDENTIFIANTCAS", "IdentifiantCAS", 80}},
        {ClePrimaire("PK_SYV_PERSONNEL"), IndexNonUnique("IX_SYV_PERSONNEL", {"NOM", "PRENOMS"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetPersonnel, TXiPersonnel, "PERSONNEL", 10, 0, 0, 0)
