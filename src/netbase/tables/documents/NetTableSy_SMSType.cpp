#include "netbase/tables/documents/NetTableMessage.h"
#include "objects/tables/documents/TableSy_SMSType.h"

struct TGestionnaireArticlesInitiauxSMSType : TGestionnaireArticlesInitiauxSy {
    void CreerArticlesParDefaut(Cardinal ANombreArticles) override {
        if (!ANombreArticles)
            SignalerSansService(Xi<TXiSMSType>(), LibelleOrigineCreationSMSType(OCSMST_Expl_EnsBonneRentree));
    }
};

struct TNetSMSType : NetTableMessage<TypeSMSTypeCP> {
    // clang-format off
    Champs Debut{"Ident", "_OrigineCreation", "_GenreDestinataire", "_Categorie", "Libelle", "Texte",
        "ProposeParDefaut", "ProduitsUtilisateurs"};

    Forme Courante{*this, 30, {Debut, "_OptionsVisibilite"}};
    Forme Avant9_0_0{*this, Avant(9, 0, 0), 30, {Debut, VisibiliteAvant9_0_0()}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 195, {"Ident", GenreAvant8_0_0(), CategorieAvant8_0_0(),
        Ansi("Libelle", 20), Ansi("Texte", 160), "ProposeParDefaut"}};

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
