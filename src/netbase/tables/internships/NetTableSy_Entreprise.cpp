#include "netbase/forms/NetTable.h"
#include "objects/tables/internships/TableSy_Entreprise.h"

// clang-format off
struct TNetEntreprise : NetTable<TypeEntreprise> {
    Forme Courante{*this, 100, {"Ident", "Nom", Adresse("Adresse", {Facultatif, Facultatif}), "TelephoneFixe", "Fax",
        "TelephonePortable", IdentDe("NumeroActiviteEntreprise", Table<TXiActiviteEntreprise>, Facultatif), "APE",
        IdentDe("Responsable.NumeroCivilite", Table<TXiCivilite>, Facultatif), "Responsable.Nom", "Responsable.Prenoms",
        IdentDe("Responsable.NumeroFonction", Table<TXiFonctionDansEntreprise>, Facultatif), "Responsable.Email",
        "Responsable.TelephoneFixe", "Responsable.TelephonePortable", "Responsable.Fax"}};

    Sql Export{*this, "SYV_ENTREPRISE",
        {{"IDENT", "Ident", NonNul}, {"NOM", "Nom", 30}, {"ADRESSE1", "Adresse.Adresse1", 60},
         {"ADRESSE2", "Adresse.Adresse2", 60}, {"ADRESSE3", "Adresse.Adresse3", 60},
         {"ADRESSE4", "Adresse.Adresse4", 60}, {"CODEPOSTAL", "Adresse.CodePostal", 5},
         {"IDENTLIEU", "Adresse.Ville", CleEtrangere("FK_ENTREPRISELIEU")},
         {"IDENTPAYS", "Adresse.NumeroPays", CleEtrangere("FK_ENTREPRISEPAYS")},
         {"IDENTPROVINCE", "Adresse.NumeroProvince", CleEtrangere("FK_ENTREPRISEPROVINCE")},
         {"TELEPHONEFIXE", "TelephoneFixe", 20}, {"TELEPHONEPORTABLEINDICATIF", "TelephonePortable.Indicatif", 20},
         {"TELEPHONEPORTABLENUMERO", "TelephonePortable.Numero", 20}, {"FAX", "Fax", 20},
         {"IDENTACTIVITEENTREPRISE", "NumeroActiviteEntreprise", CleEtrangere("FK_ENTREPRISEACTIVITE")},
         {"APE", "APE", 5},
         {"IDENTRESPONSABLECIVILITE", "Responsable.NumeroCivilite", CleEtrangere("FK_RESPONSABLEENTREPRISECIV")},
         {"RESPONSABLENOM", "Responsable.Nom", 30}, {"RESPONSABLEPRENOMS", "Responsable.Prenoms", 30},
         {"IDENTRESPONSABLEFONCTION", "Responsable.NumeroFonction", CleEtrangere("FK_RESPONSABLEENTREPRISEFONCT")},
         {"RESPONSABLEMAIL", "Responsable.Email", 30}, {"RESPONSABLETELEPHONEFIXE", "Responsable.TelephoneFixe", 20},
         {"RESPONSABLETELPORTINDICATIF", "Responsable.TelephonePortable.Indicatif", 20},
         {"RESPONSABLETELPORTNUMERO", "Responsable.TelephonePortable.Numero", 20},
         {"RESPONSABLEFAX", "Responsable.Fax", 20}},
        {ClePrimaire("PK_SYV_ENTREPRISE"), IndexUnique("IX_SYV_ENTREPRISE", {"NOM"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetEntreprise, TXiEntreprise, "ENTREPRISE", 10, 0, 0, 0)
