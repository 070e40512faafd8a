#include "interfaces/establishment/ServiceSy_Calendrier.h"
#include "netbase/forms/NetTable.h"
#include "objects/tables/establishment/TableSy_Calendrier.h"
#include "transport/services/ProxyServiceInvocable.h"

TEXTE_TRADUISIBLE(NetTableSy_Calendrier, CalendrierParDefaut, u"Défaut");

// Even a received base must have its default calendar, but an article made there would take the data server's next ident.
struct TGestionnaireArticlesInitiauxCalendrier : TGestionnaireArticlesInitiauxSy {
    void AssurerArticlesPermanents(bool AInterdireCreation) override {
        if (Xi<TXiCalendrier>().CalendrierParDefaut())
            return;
        if (AInterdireCreation)
            return SignalerSansService(Xi<TXiCalendrier>(), RS_CalendrierParDefaut.Texte());
        Cardinal numero = 0;
        Essayer(
            [&] { GetService<IServiceCalendrier>(Base().Proxies())->Creer(RS_CalendrierParDefaut, 0, true, numero); });
    }
};

struct TNetCalendrier : NetTable<TypeCalendrier> {
    // clang-format off
    Champs Debut{"Ident", "Libelle", "Calendrier", "LibPeriodes", "EstParDefaut"};

    Forme Courante{*this, 73, {Debut, IdentDe("Proprietaire", Table<TXiCopieUtilisateur>, Facultatif)}};
    Forme Avant9_0_0{*this, Avant(9, 0, 0), 69, {Debut, Vaut("Proprietaire", 0)}};
    // In a stream each period's weeks were followed by its label.
    Forme Avant8_0_5{*this, Avant(8, 0, 5), 68, {"Ident", "Libelle",
        "Calendrier[P1]", "LibPeriodes[P1]", "Calendrier[P2]", "LibPeriodes[P2]", "Calendrier[P3]", "LibPeriodes[P3]",
        "Calendrier[P4]", "LibPeriodes[P4]", "Calendrier[P5]", "LibPeriodes[P5]", Vaut("Proprietaire", 0)}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 140, {"Ident", Ansi("Libelle", 30), "Calendrier", Ansi("LibPeriodes[*]", 12),
        Vaut("Proprietaire", 0)}};

    Sql Export{*this, "SYV_CALENDRIER",
        {{"IDENT", "Ident", NonNul}, {"LIBELLE", "Libelle", 30},
         {"LIBPERIODES0", "LibPeriodes[P1]", 14}, {"CALENDRIER0", "Calendrier[P1]"},
         {"LIBPERIODES1", "LibPeriodes[P2]", 14}, {"CALENDRIER1", "Calendrier[P2]"},
         {"LIBPERIODES2", "LibPeriodes[P3]", 14}, {"CALENDRIER2", "Calendrier[P3]"},
         {"LIBPERIODES3", "LibPeriodes[P4]", 14}, {"CALENDRIER3", "Calendrier[P4]"},
         {"LIBPERIODES4", "LibPeriodes[P5]", 14}, {"CALENDRIER4", "Calendrier[P5]"},
         {"PARDEFAUT", "EstParDefaut"}, {"IDENTPROPRIO", "Proprietaire", CleEtrangere("FK_CALENDRIERCOPIEUTILISATEUR")}},
        {ClePrimaire("PK_SYV_CALENDRIER"), IndexUnique("IX_SYV_CALENDRIER", {"LIBELLE"})}};
    // clang-format on

    ArticlesInitiaux<TGestionnaireArticlesInitiauxCalendrier> Initiaux{*this};

    // The default calendar was the one without a label.
    void ApresLecture(TypeCalendrier& ACalendrier, LectureArticle&) override {
        if (!LitAuPlus(Avant8_0_5))
            return;
        ACalendrier.EstParDefaut = ACalendrier.Libelle.empty();
        if (ACalendrier.EstParDefaut)
            ACalendrier.Libelle = RS_CalendrierParDefaut;
    }
};
CLASSE_NET_TABLE(TNetCalendrier, TXiCalendrier, "CALENDRIER")
