#include "netbase/forms/NetTable.h"
#include "objects/tables/courses/TableSy_MotifAnnulation.h"

TEXTE_TRADUISIBLE(NetTableSy_MotifAnnulation, MotifAnnulationParDefaut, u"Annulation");

// Exactly one reason is the default.
struct TGestionnaireArticlesInitiauxMotifAnnulation : TGestionnaireArticlesInitiauxSy {
    void AssurerArticlesPermanents(bool AInterdireCreation) override {
        if (AInterdireCreation)
            return;
        const TXiMotifAnnulation& motifs = Xi<TXiMotifAnnulation>();
        TableauCardinal defauts = motifs.ParDefaut.ListeNumeros({.EstDefaut = true});
        for (std::size_t rang = 1; rang < defauts.size(); ++rang)
            Marquer(defauts[rang], false);
        if (!defauts.empty())
            return;
        if (Cardinal numero = motifs.ParLibelle.Chercher({.Libelle = RS_MotifAnnulationParDefaut}))
            Marquer(numero, true);
        else
            SignalerSansService(motifs, RS_MotifAnnulationParDefaut.Texte());
    }

    void Marquer(Cardinal ANumero, bool AEstDefaut) const {
        TypeMotifAnnulation motif = Xi<TXiMotifAnnulation>().GetArticleOuErreur(ANumero);
        motif.EstDefaut = AEstDefaut;
        Xi<TXiMotifAnnulation>().Modifier(ANumero, motif);
    }
};

// clang-format off
struct TNetMotifAnnulation : NetTable<TypeMotifAnnulation> {
    Forme Courante{*this, 9, {"Ident", "Libelle", "EstDefaut"}};

    Sql Export{*this, "SYV_MotifAnnulation",
        {{"IDENT", "Ident", NonNul}, {"LIBELLE", "Libelle", 255}, {"ESTDEFAUT", "EstDefaut"}},
        {ClePrimaire("PK_SYV_MOTIFANNULATION")}};

    ArticlesInitiaux<TGestionnaireArticlesInitiauxMotifAnnulation> Initiaux{*this};
};
// clang-format on
CLASSE_NET_TABLE(TNetMotifAnnulation, TXiMotifAnnulation, "MOTIFANNULATION", 10, 0, 0, 0)
