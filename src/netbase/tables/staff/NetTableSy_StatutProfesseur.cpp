#include "interfaces/staff/ServiceSy_StatutProfesseur.h"
#include "netbase/forms/NetTable.h"
#include "objects/tables/staff/TableSy_StatutProfesseur.h"
#include "transport/services/ProxyServiceInvocable.h"

struct TGestionnaireArticlesInitiauxStatutProfesseur : TGestionnaireArticlesInitiauxSy {
    // The first is the default where no status is.
    static constexpr struct {
        const Char* Nom;
        Integer T1;
    } Permanents[] = {{u"PEG", 84000},         {u"PETT", 84000},          {u"PEPTP électricité", 88200},
                      {u"PEPTP autre", 92400}, {u"Formateur EPS", 92400}, {u"Educateur sportif", 92400}};
    static constexpr Integer Quotite = 143500, T3 = 18450;

    void AssurerArticlesPermanents(bool AInterdireCreation) override {
        TXiStatutProfesseur& statuts = Xi<TXiStatutProfesseur>();
        auto service = [&] { return GetService<IServiceStatutProfesseur>(Base().Proxies()); };
        TableauCardinal numeros;
        for (const auto& [nom, t1] : Permanents) {
            Cardinal& numero = numeros.emplace_back(statuts.ParNom.Chercher({.Nom = nom}));
            if (!numero && !AInterdireCreation)
                Essayer([&] { service()->Creer(nom, Quotite, t1, T3, numero); });
        }
        if (!statuts.StatutParDefaut()) {
            // A received base is the data server's to change.
            if (AInterdireCreation)
                SignalerSansService(statuts, Permanents[0].Nom);
            else
                Essayer([&] { service()->ModifierDefaut(numeros[0], true); });
        }
        // From now on they can't be changed.
        for (Cardinal numero : numeros) {
            if (numero)
                statuts.ProtegerStatut(numero);
        }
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
