/*
 * Reads SMS templates from the current layout or from two older ones, exports them to SQL and
 * provides an example template. CreerArticlesParDefaut has the service create that example in an
 * empty table, and ApresLecture completes the templates read from a base older than 8.0.0.
 */
#include "interfaces/documents/ServiceSy_SMSType.h"
#include "netbase/tables/documents/NetTableMessage.h"
#include "objects/tables/documents/TableSy_SMSType.h"
#include "transport/services/ProxyServiceInvocable.h"

TEXTE_TRADUISIBLE(NetTableSy_SMSType, CivNomEns, u"CivNomEns. ");
TEXTE_TRADUISIBLE(NetTableSy_SMSType, BonneRentree, u"Je vous souhaite une bonne rentrée ! ");

struct TGestionnaireArticlesInitiauxSMSType : TGestionnaireArticlesInitiauxSy {
    void CreerArticlesParDefaut(Cardinal ANombreArticles) override {
        // The example is for an empty table alone: as soon as there is one template, nothing is
        // added.
        if (ANombreArticles)
            return;
        // Untranslated, this gives «CivNomEns. » on the first line, with the space inside the
        // quotes, and the greeting on the second.
        const Chaine texte = u"«" + RS_CivNomEns.Texte() + u"»\r\n" + RS_BonneRentree.Texte();
        Cardinal numero = 0;
        Essayer([&] {
            GetService<IServiceSMSType>(Base().Proxies())
                ->Creer(OCSMST_Expl_EnsBonneRentree, GIM_Enseignant, CM_Divers,
                        LibelleOrigineCreationSMSType(OCSMST_Expl_EnsBonneRentree), texte, {}, numero);
        });
    }
};

struct TNetSMSType : NetTableMessage<TypeSMSTypeCP> {
    // clang-format off
    Champs Debut{"Ident", "_OrigineCreation", "_GenreDestinataire", "_Categorie", "Libelle", "Texte",
        "ProposeParDefaut", "ProduitsUtilisateurs"};

    Forme Courante{*this, 30, {Debut, "_OptionsVisibilite"}};
    // Starts like the current layout and has the same size; the visibility alone is read in
    // another way.
    Forme Avant9_0_0{*this, Avant(9, 0, 0), 30, {Debut, VisibiliteAvant9_0_0()}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 195, {"Ident", GenreAvant8_0_0(), CategorieAvant8_0_0(),
        Ansi("Libelle", 20), Ansi("Texte", 160), "ProposeParDefaut"}};

    // The category counts in the unique index, so one recipient can have the same label in two
    // categories, which the index of the letter templates doesn't allow.
    Sql Export{*this, "SYV_SMSTYPE",
        {{"IDENT", "Ident", NonNul}, {"ORIGINECREATION", "_OrigineCreation", 255, TextesDe<TypeOrigineCreationSMSType>},
         {"GENREDESTINATAIRE", "_GenreDestinataire", 255, NonNul, TextesDe<TypeGenreIndividuMessage>},
         {"CATEGORIE", "_Categorie", 255, NonNul, TextesDe<TypeCategorieMessage>}, {"LIBELLE", "Libelle", 20, NonNul},
         {"TEXTE", "Texte", 160}, {"PROPOSEPARDEFAUT", "ProposeParDefaut"},
         {"OPTIONSVISIBILITE", "_OptionsVisibilite", 255, TextesDe<TypeOptionsVisibiliteMessage>}},
        {ClePrimaire("PK_SYV_SMSTYPE"), IndexUnique("IX_SYV_SMSTYPE", {"GENREDESTINATAIRE", "LIBELLE", "CATEGORIE"})}};

    ArticlesInitiaux<TGestionnaireArticlesInitiauxSMSType> Initiaux{*this};
    // clang-format on

    void ApresLecture(TypeSMSTypeCP& AModele, LectureArticle&) override {
        if (Lit(Avant8_0_0))
            CompleterModeleAvant8_0_0(AModele, OCSMST_Expl_EnsBonneRentree);
    }
};
CLASSE_NET_TABLE(TNetSMSType, TXiSMSType, "SMSTYPE", 7, 0, 0, 0)
