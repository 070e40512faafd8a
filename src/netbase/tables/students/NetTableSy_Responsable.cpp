#include "netbase/forms/NetTable.h"
#include "objects/tables/students/TableSy_Responsable.h"

// clang-format off
struct TNetResponsable : NetTable<TypeResponsable> {
    Champs Fin{IdentDe("NumeroSituation", Table<TXiSituation>, ReglesIndulgentes),
        IdentDe("NumeroCivilite", Table<TXiCivilite>, ReglesIndulgentes), "TelephoneFixe", "PortableModifie",
        "TelephonePortable", "TelephoneBureau", "SMSAutorise", "DestinataireEnvoiInfo",
        IdentDe("NumeroProfession", Table<TXiProfession>, ReglesIndulgentes)};
    Champs AncienneFin{"EMail", SansChamp<Boolean>("EMailModifier"), Fin};

    Forme Courante{*this, 79, {"Ident", "Nom", "Prenoms", Adresse("Adresse"), "EMail", Fin}};
    Forme Avant10_0_0{*this, Avant(10, 0, 0), 80, {"Ident", "Nom", "Prenoms", Adresse("Adresse"), AncienneFin}};
    Forme Avant8_0_5{*this, Avant(8, 0, 5), 76, {"Ident", "Nom", "Prenoms", AdresseAvant8_0_5("Adresse"), AncienneFin}};

    Sql Export{*this, "SYV_RESPONSABLE",
        {{"IDENT", "Ident", NonNul}, {"NOM", "Nom", 30, NonNul}, {"PRENOMS", "Prenoms", 30, NonNul},
         {"IDENTCIVILITE", "NumeroCivilite", CleEtrangere("FK_RESPONSABLECIVILITE")},
         {"IDENTSITUATION", "NumeroSituation", CleEtrangere("FK_RESPONSABLESITUATION")},
         {"IDENTPROFESSION", "NumeroProfession", CleEtrangere("FK_RESPONSABLEPROFESSION")},
         {"ADRESSE1", "Adresse.Adresse1", 60}, {"ADRESSE2", "Adresse.Adresse2", 60},
         {"ADRESSE3", "Adresse.Adresse3", 60}, {"ADRESSE4", "Adresse.Adresse4", 60},
         {"CODEPOSTAL", "Adresse.CodePostal", 5}, {"IDENTLIEU", "Adresse.Ville", CleEtrangere("FK_RESPONSABLELIEU")},
         {"IDENTPAYS", "Adresse.NumeroPays", CleEtrangere("FK_RESPONSABLEPAYS")},
         {"IDENTPROVINCE", "Adresse.NumeroProvince", CleEtrangere("FK_RESPONSABLEPROVINCE")}, {"EMAIL", "EMail", 60},
         {"TELEPHONEFIXE", "TelephoneFixe", 20}, {"TELEPHONEPORTABLEINDICATIF", "TelephonePortable.Indicatif", 20},
         {"TELEPHONEPORTABLENUMERO", "TelephonePortable.Numero", 20}, {"TELEPHONEBUREAU", "TelephoneBureau", 20},
         {"SMSAUTORISE", "SMSAutorise"}, {"DESTINATAIREENVOIINFO", "DestinataireEnvoiInfo"}},
        {ClePrimaire("PK_SYV_RESPONSABLE"),
         IndexUnique("IX_SYV_RESPONSABLE", {"NOM", "PRENOMS", "ADRESSE1", "IDENTCIVILITE"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetResponsable, TXiResponsable, "RSP", 8, 0, 0, 0)
