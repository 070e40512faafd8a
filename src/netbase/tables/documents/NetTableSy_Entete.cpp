/*
 * Stores and exports the headers of documents, and makes sure that the base has its main one. The
 * main header is looked up by its origin and created through the service of headers when it is
 * missing and creation is allowed. Its number is then kept in the table for quick access.
 */
#include "interfaces/documents/ServiceSy_Entete.h"
#include "netbase/forms/NetTable.h"
#include "objects/tables/documents/TableSy_Entete.h"
#include "transport/services/ProxyServiceInvocable.h"

TEXTE_TRADUISIBLE(NetTableSy_Entete, EntetePrincipal, u"Principal");

struct TGestionnaireArticlesInitiauxEntete : TGestionnaireArticlesInitiauxSy {
    // May leave the main header at 0, when it is missing and creation is forbidden or gives no
    // number.
    void AssurerArticlesPermanents(bool AInterdireCreation) override {
        TXiEntete& entetes = Xi<TXiEntete>();
        // The search goes by origin and not by label, so a renamed or translated main header is
        // still found.
        Cardinal principal = entetes.ParOrigineCreation.Chercher({.OrigineCreation = OCE_Pre_Principal});
        if (!principal && !AInterdireCreation)
            principal = CreerPrincipal();
        // Assigned in every case, so that the table doesn't keep a number from an earlier state.
        entetes.NumeroEntetePrincipal.Valeur = principal;
    }

    // Goes through the service and not straight to the table, so it needs the proxies of the base.
    Cardinal CreerPrincipal() const {
        TypeEnteteCP entete;
        // Comes before the assignments, so that emptying can't undo them.
        Xi<TXiEntete>().ViderContenu(entete);
        entete.OrigineCreation = OCE_Pre_Principal;
        entete.Libelle = RS_EntetePrincipal;
        // Stays 0 if the call doesn't set it, which the caller takes as having no main header.
        Cardinal numero = 0;
        Essayer([&] { GetService<IServiceEntete>(Base().Proxies())->CreerSurModele(entete, numero); });
        return numero;
    }
};

// clang-format off
struct TNetEntete : NetTable<TypeEnteteCP> {
    Forme Courante{*this, 100, {"Ident", "OrigineCreation", "Libelle", "AfficherLeLogo", "TailleR", "TailleB",
        "AfficherLeTexte", "Proportions", "AffichageADroite", "AffichageCadre", "Texte", "AutorisationTexte", "Police",
        "Height", "Style", "Couleur", "AlignementTexte", "Logo"}};

    // Each of the five lines of text has its own columns, numbered from 1 while the arrays start
    // at 0: TEXTE_1 is Texte[0]. Only the first font is exported, and the logo has no column.
    Sql Export{*this, "SYV_ENTETE",
        {{"IDENT", "Ident", NonNul}, {"ORIGINECREATION", "OrigineCreation"}, {"LIBELLE", "Libelle", 255},
         {"AFFICHERLELOGO", "AfficherLeLogo"}, {"TAILLER", "TailleR"}, {"TAILLEB", "TailleB"},
         {"AFFICHERLETEXTE", "AfficherLeTexte"}, {"PROPORTIONS", "Proportions"},
         {"AFFICHAGEADROITE", "AffichageADroite"}, {"AFFICHAGECADRE", "AffichageCadre"}, {"TEXTE_1", "Texte[0]", 255},
         {"AUTORISETEXTE_1", "AutorisationTexte[0]"}, {"POLICE_1", "Police[0]", 255}, {"HEIGHT_1", "Height[0]"},
         {"STYLE_1", "Style[0]"}, {"COULEUR_1", "Couleur[0]", EnCouleur}, {"TEXTE_2", "Texte[1]", 255},
         {"AUTORISETEXTE_2", "AutorisationTexte[1]"}, {"HEIGHT_2", "Height[1]"}, {"STYLE_2", "Style[1]"},
         {"COULEUR_2", "Couleur[1]", EnCouleur}, {"TEXTE_3", "Texte[2]", 255},
         {"AUTORISETEXTE_3", "AutorisationTexte[2]"}, {"HEIGHT_3", "Height[2]"}, {"STYLE_3", "Style[2]"},
         {"COULEUR_3", "Couleur[2]", EnCouleur}, {"TEXTE_4", "Texte[3]", 255},
         {"AUTORISETEXTE_4", "AutorisationTexte[3]"}, {"HEIGHT_4", "Height[3]"}, {"STYLE_4", "Style[3]"},
         {"COULEUR_4", "Couleur[3]", EnCouleur}, {"TEXTE_5", "Texte[4]", 255},
         {"AUTORISETEXTE_5", "AutorisationTexte[4]"}, {"HEIGHT_5", "Height[4]"}, {"STYLE_5", "Style[4]"},
         {"COULEUR_5", "Couleur[4]", EnCouleur}, {"ALIGNEMENTTEXTE", "AlignementTexte"}},
        {ClePrimaire("PK_SYV_ENTETE")}};

    // Ties the class above to this table, so that the main header is seen to along with the
    // table's initial articles.
    ArticlesInitiaux<TGestionnaireArticlesInitiauxEntete> Initiaux{*this};
};
// clang-format on
CLASSE_NET_TABLE(TNetEntete, TXiEntete, "ENTETE", 10, 0, 0, 0)
