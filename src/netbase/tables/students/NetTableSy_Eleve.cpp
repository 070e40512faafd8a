#include "netbase/forms/NetTable.h"
#include "objects/tables/students/TableSy_Eleve.h"

struct TNetEleve : NetTable<TypeEleve> {
    // clang-format off
    Champs Civilite{IdentDe("NumeroCivilite", Table<TXiCivilite>, ReglesIndulgentes)};
    Champs Naissance{"InfoNaissance.Date", IdentDe("InfoNaissance.NumeroLieu", Table<TXiLieu>, ReglesIndulgentes),
        IdentDe("InfoNaissance.Nationalite", Table<TXiPays>, ReglesIndulgentes), "InfoNaissance.Sexe"};
    Champs Admission{IdentDe("InfoAnnee.NumeroModaliteAdmission", Table<TXiModaliteAdmission>, ReglesIndulgentes)};
    Champs Identite{"Identifiant", "IdentifiantCAS", Civilite, "Nom", "NomJF", "Prenom"};
    Champs Dossier{"Telephone.Fixe", Indicatif("Telephone.Portable.Indicatif"), "Telephone.Portable.Numero",
        "NumeroNational", Naissance, "InfoAnnee.Redoublant", "InfoAnnee.Cursus", Admission, "Email", "EstPublie"};
    Champs Fin{IdentDe("Proprietaire", Table<TXiCopieUtilisateur>, ReglesProprietaire), "AvecReceptionSMS",
        "DestinataireEnvoiInfo"};
    Champs AncienMotDePasse{SansChamp<std::array<Byte, 28>>("Password"), Vaut("MotDePasse", u"")};
    Champs DebutAnsi{"Ident", Ansi("Identifiant", 80), Vaut("IdentifiantCAS", u"")};
    Champs IdentiteAnsi{Ansi("Nom", 25), Ansi("NomJF", 25), Ansi("Prenom", 25), AdresseAvant8_0_0("Adresse"),
        Ansi("Telephone.Fixe", 20)};
    Champs PaysAnsi{IndicatifAnsi("Telephone.Portable.Indicatif")};
    Champs DossierAnsi{Ansi("Telephone.Portable.Numero", 20), Ansi("NumeroNational", 16), Naissance,
        "InfoAnnee.Redoublant", Ansi("InfoAnnee.Cursus", 60), Admission, Ansi("Email", 60), "EstPublie",
        SansChamp<std::array<Byte, 16>>("Password"), Vaut("MotDePasse", u""), AncienLogin("Proprietaire")};

    Forme Courante{*this, 121, {"Ident", "IdentifiantConnexion", Identite, Adresse("Adresse"), Dossier, "MotDePasse",
        Fin}};
    Forme Avant9_0_0{*this, Avant(9, 0, 0), 141, {"Ident",
        Identite, Adresse("Adresse"), Dossier, AncienMotDePasse, Fin}};
    Forme Avant8_0_5{*this, Avant(8, 0, 5), 137, {"Ident",
        Identite, AdresseAvant8_0_5("Adresse"), Dossier, AncienMotDePasse, Fin}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 577, {DebutAnsi, Civilite,
        IdentiteAnsi, PaysAnsi, DossierAnsi, "AvecReceptionSMS"}};
    Forme Avant7_0_5{*this, Avant(7, 0, 5), 573, {DebutAnsi, Vaut("NumeroCivilite", 0),
        IdentiteAnsi, PaysAnsi, DossierAnsi, "AvecReceptionSMS"}};
    Forme Avant7_0_2{*this, Avant(7, 0, 2), 551, {DebutAnsi, Vaut("NumeroCivilite", 0),
        IdentiteAnsi, Vaut("Telephone.Portable.Indicatif", u"+33"), DossierAnsi, Vaut("AvecReceptionSMS", false)}};

    Sql Export{*this, "SYV_ETUDIANT",
        {{"IDENT", "Ident", NonNul}, {"IDENTIFIANTCONNEXION", "IdentifiantConnexion", 80},
         {"IDENTIFIANT", "Identifiant", 80}, {"IDENTIFIANTCAS", "IdentifiantCAS", 80},
         {"IDENTCIVILITE", "NumeroCivilite", CleEtrangere("FK_ETUDIANTCIVILITE")}, {"NOM", "Nom", 30, NonNul},
         {"NOMJF", "NomJF", 30}, {"PRENOM", "Prenom", 25}, {"ADRESSE1", "Adresse.Adresse1", 60},
         {"ADRESSE2", "Adresse.Adresse2", 60}, {"ADRESSE3", "Adresse.Adresse3", 60},
         {"ADRESSE4", "Adresse.Adresse4", 60}, {"CODEPOSTAL", "Adresse.CodePostal", 5},
         {"IDENTLIEU", "Adresse.Ville", CleEtrangere("FK_ETUDIANTLIEU")},
         {"IDENTPAYS", "Adresse.NumeroPays", CleEtrangere("FK_ETUDIANTPAYS")},
         {"IDENTPROVINCE", "Adresse.NumeroProvince", CleEtrangere("FK_ETUDIANTPROVINCE")},
         {"TELEPHONEFIXE", "Telephone.Fixe", 20}, {"TELEPHONEPORTABLEINDICATIF", "Telephone.Portable.Indicatif", 20},
         {"TELEPHONEPORTABLENUMERO", "Telephone.Portable.Numero", 20}, {"NUMERONATIONAL", "NumeroNational", 16},
         {"NAISSANCEDATE", "InfoNaissance.Date"},
         {"NAISSANCEIDENTLIEU", "InfoNaissance.NumeroLieu", CleEtrangere("FK_ETUDIANTNAISSANCELIEU")},
         {"NAISSANCEIDENTPAYS", "InfoNaissance.Nationalite", CleEtrangere("FK_ETUDIANTNAISSANCEPAYS")},
         {"NAISSANCESEXE", "InfoNaissance.Sexe", 10, EnBoolean(u"Feminin", u"Masculin")},
         {"REDOUBLANT", "InfoAnnee.Redoublant"}, {"CURSUS", "InfoAnnee.Cursus", 60},
         {"IDENTMODALITEADMISSION", "InfoAnnee.NumeroModaliteAdmission", CleEtrangere("FK_ETUDIANTMODALITEADMISSION")},
         {"EMAIL", "Email", 60}, {"ESTPUBLIE", "EstPublie"}, {"AVECRECEPTIONSMS", "AvecReceptionSMS"},
         {"DESTENVOIINFO", "DestinataireEnvoiInfo"},
         {"IDENTPROPRIETAIRE", "Proprietaire", CleEtrangere("FK_ETUDIANTPROPRIETAIRE")}},
        {ClePrimaire("PK_SYV_ETUDIANT"), IndexUnique("IX_SYV_ETUDIANT", {"NOM", "PRENOM", "NAISSANCEDATE"})}};
    // clang-format on

    void ApresLecture(TypeEleve& AEleve, LectureArticle&) override {
        if (LitAuPlus(Avant9_0_0))
            AEleve.IdentifiantConnexion = Xi<TXiEleve>().IdentifiantConnexionLibre(AEleve.Nom);
    }
};
CLASSE_NET_TABLE(TNetEleve, TXiEleve, "ELEVE")
