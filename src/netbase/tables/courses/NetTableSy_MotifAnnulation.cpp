/*
 * Reads, writes and exports the reasons for a cancellation and sees to it that one of them is
 * marked as default. AssurerArticlesPermanents first clears surplus marks, then, if there was
 * none, marks the reason with the standard label or asks the service to create it.
 */
#include "interfaces/courses/ServiceSy_MotifAnnulation.h"
#include "netbase/forms/NetTable.h"
#include "objects/tables/courses/TableSy_MotifAnnulation.h"
#include "transport/services/ProxyServiceInvocable.h"

TEXTE_TRADUISIBLE(NetTableSy_MotifAnnulation, MotifAnnulationParDefaut, u"Annulation");

// Exactly one reason is the default.
struct TGestionnaireArticlesInitiauxMotifAnnulation : TGestionnaireArticlesInitiauxSy {
    void AssurerArticlesPermanents(bool AInterdireCreation) override {
        // When creation is forbidden, surplus marks stay as well.
        if (AInterdireCreation)
            return;
        const TXiMotifAnnulation& motifs = Xi<TXiMotifAnnulation>();
        TableauCardinal defauts = motifs.ParDefaut.ListeNumeros({.EstDefaut = true});
        // The first one found stays the default: of 4, 7 and 9, the marks of 7 and 9 are removed.
        for (std::size_t rang = 1; rang < defauts.size(); ++rang)
            Marquer(defauts[rang], false);
        if (!defauts.empty())
            return;
        const Chaine libelle = RS_MotifAnnulationParDefaut;
        // Looking for the label first avoids a second reason with the same text.
        Cardinal numero = motifs.ParLibelle.Chercher({.Libelle = libelle});
        if (numero)
            Marquer(numero, true);
        else
            Essayer([&] { GetService<IServiceMotifAnnulation>(Base().Proxies())->Creer(libelle, true, numero); });
    }

    void Marquer(Cardinal ANumero, bool AEstDefaut) const {
        TypeMotifAnnulation motif = Xi<TXiMotifAnnulation>().GetArticleOuErreur(ANumero);
        motif.EstDefaut = AEstDefaut;
        // The table is changed through Modifier, since motif is a copy.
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
