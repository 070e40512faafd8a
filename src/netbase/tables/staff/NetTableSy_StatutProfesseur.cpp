#include "netbase/forms/NetTable.h"
#include "objects/tables/staff/TableSy_StatutProfesseur.h"

struct TGestionnaireArticlesInitiauxStatutProfesseur : TGestionnaireArticlesInitiauxSy {
    // The first is the default where no status is.
    static constexpr const Char* Permanents[] = {u"PEG",         u"PETT",          u"PEPTP électricité",
                                                 u"PEPTP autre", u"Formateur EPS", u"Educateur sportif"};

    void AssurerArticlesPermanents(bool AInterdireCreation) override {
        TXiStatutProfesseur& statuts = Xi<TXiStatutProfesseur>();
        for (const Char* nom : Permanents) {
            if (Cardinal numero = statuts.ParNom.Chercher({.Nom = nom}))
                statuts.ProtegerStatut(numero);
            else if (!AInterdireCreation)
                SignalerSansService(statuts, nom);
        }
        if (!statuts.StatutParDefaut())
            SignalerSansService(statuts, Permanents[0]);
    }
};

struct TNetStatutProfesseur : NetTable<TypeStatutProfesseur> {
    // clang-format off
    Champs Service{"Quotite", "T1", "T2Forfait", "T3", "Defaut", "QuotiteHebdomadaire", "MaxT1ParSemaine",
        "MaxT1ParCycle", "DomaineApplication"};

    Forme Courante{*this, 103, {"Ident", "Nom", Service}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 72, {"Ident", Ansi("Nom", 30), Service}};

    Sql Export{*this, "SYV_STATUTPROFESSEUR",
        {{"IDENT", "Ident", NonNul}, {"NOM", "Nom", 30, NonNul}, {"QUOTITE", "Quotite"}, {"T1", "T1"},
         {"T2FORFAIT", "T2Forfait"}, {"T3", "T3"}, {"DEFAUT", "Defaut"}, {"QUOTITEHEBDOMADAIRE", "QuotiteHebdomadaire"},
         {"MAXT1PARSEMAINE", "MaxT1ParSemaine"}, {"MAXT1PARCYCLE", "MaxT1ParCycle"},
         {"DOMAINEAPPLICATION", "DomaineApplication"}},
        {ClePrimaire("PK_SYV_STATUTPROFESSEUR"), IndexUnique("IX_SYV_STATUTPROFESSEUR", {"NOM"})}};

    ArticlesInitiaux<TGestionnaireArticlesInitiauxStatutProfesseur> Initiaux{*this};
    // clang-format on

    void ApresLecture(TypeStatutProfesseur& AStatut, LectureArticle&) override {
        constexpr auto semaines1A41 = TypeDomaine::DepuisBits(0x3FF'FFFF'FFFE);
        if (!AStatut.DomaineApplication.NombreSemaines())
            AStatut.DomaineApplication = semaines1A41;
    }
};
CLASSE_NET_TABLE(TNetStatutProfesseur, TXiStatutProfesseur, "STATUTPROFESSEUR")
