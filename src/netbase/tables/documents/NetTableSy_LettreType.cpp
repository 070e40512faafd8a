#include "netbase/tables/documents/NetTableMessage.h"
#include "objects/tables/documents/TableCP_FichierExterne.h"
#include "objects/tables/documents/TableSy_LettreType.h"

// The preset templates bear the text of their origin as their label, and can't be deleted.
struct TGestionnaireArticlesInitiauxLettreType : TGestionnaireArticlesInitiauxSy {
    static constexpr std::pair<TypeOrigineCreationLettreType, TypeGenreIndividuMessage> Predefinies[] = {
        {OCLT_Pre_EnsMotDePasse, GIM_Enseignant},      {OCLT_Pre_EtuMotDePasse, GIM_Etudiant},
        {OCLT_Pre_EtuReleveAbs, GIM_Etudiant},         {OCLT_Pre_ParReleveAbs, GIM_Parent},
        {OCLT_Pre_EtuAbsenteisme, GIM_Etudiant},       {OCLT_Pre_ParAbsenteisme, GIM_Parent},
        {OCLT_Pre_EtuDemandeJustif, GIM_Etudiant},     {OCLT_Pre_ParDemandeJustif, GIM_Parent},
        {OCLT_Pre_PersonnelMotDePasse, GIM_Personnel},
    };

    void AssurerArticlesPermanents(bool AInterdireCreation) override {
        TXiLettreType& modeles = Xi<TXiLettreType>();
        for (auto [origine, destinataire] : Predefinies) {
            Chaine libelle = TexteEnumeration(origine);
            Cardinal numero =
                modeles.ParLibelleDestinataire.Chercher({.Libelle = libelle, ._GenreDestinataire = destinataire});
            if (numero)
                modeles.ProtegerLettreType(numero);
            else if (!AInterdireCreation && !Base().NumeroBase())
                SignalerSansService(modeles, libelle);
        }
    }
};

struct TNetLettreType : NetTableMessage<TypeLettreTypeCP> {
    // clang-format off
    Champs Fichier{IdentDe("NumeroFichierExterne", Table<TXiFichierExterne>, Obligatoire), "DateCreation",
        Vaut("EstExtrait", true)};
    Champs Debut{"Ident", "_OrigineCreation", "Libelle", "_Categorie", "IdentLettreTypeSuivante",
        "DelaiLettreTypeSuivante", Fichier, "_GenreDestinataire", "_GenreCible", "ProposeeParDefaut",
        "ProduitsUtilisateurs"};

    Forme Courante{*this, 55, {Debut, "_OptionsVisibilite", "FichierPresent",
        IdentDe("NumeroEntete", Table<TXiEntete>, Facultatif)}};
    Forme Avant10_0_0{*this, Avant(10, 0, 0), 51, {Debut, "_OptionsVisibilite", "FichierPresent",
        Vaut("NumeroEntete", 0)}};
    Forme Avant9_0_0{*this, Avant(9, 0, 0), 51, {Debut, VisibiliteAvant9_0_0(), "FichierPresent",
        Vaut("NumeroEntete", 0)}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 67, {"Ident", Ansi("Libelle", 40), CategorieAvant8_0_0(), GenreAvant8_0_0(),
        Fichier, SansChamp<Boolean>("EstModifiable"), "ProposeeParDefaut", Vaut("IdentLettreTypeSuivante", 0),
        Vaut("DelaiLettreTypeSuivante", 0), Vaut("NumeroEntete", 0)}};

    Sql Export{*this, "SYV_LETTRETYPE",
        {{"IDENT", "Ident", NonNul},
         {"ORIGINECREATION", "_OrigineCreation", 255, TextesDe<TypeOrigineCreationLettreType>},
         {"LIBELLE", "Libelle", 40, NonNul}, {"CATEGORIE", "_Categorie", 255, TextesDe<TypeCategorieMessage>},
         {"IDENTLETTRETYPESUIVANTE", "IdentLettreTypeSuivante", EnReference},
         {"DELAILETTRETYPESUIVANTE", "DelaiLettreTypeSuivante"},
         {"IDENTFICHIEREXTERNE", "NumeroFichierExterne", NonNul, CleEtrangere("FK_LETTRETYPEFICHIEREXTERNE")},
         {"DATECREATION", "DateCreation"},
         {"GENREDESTINATAIRE", "_GenreDestinataire", 255, NonNul, TextesDe<TypeGenreIndividuMessage>},
         {"GENRECIBLE", "_GenreCible", 255, TextesDe<TypeGenreIndividuMessage>},
         {"PROPOSEEPARDEFAUT", "ProposeeParDefaut"},
         {"OPTIONSVISIBILITE", "_OptionsVisibilite", 255, TextesDe<TypeOptionsVisibiliteMessage>},
         {"FICHIERPRESENT", "FichierPresent"},
         {"IDENTENTETE", "NumeroEntete", SansValeur, CleEtrangere("FK_LETTRETYPEENTETE")}},
        {ClePrimaire("PK_SYV_LETTRETYPE"), IndexUnique("IX_SYV_LETTRETYPE", {"LIBELLE", "GENREDESTINATAIRE"})}};

    ArticlesInitiaux<TGestionnaireArticlesInitiauxLettreType> Initiaux{*this};
    // clang-format on

    void ApresLecture(TypeLettreTypeCP& AModele, LectureArticle&) override {
        if (!Lit(Avant8_0_0))
            return;
        CompleterModeleAvant8_0_0(AModele, OCLT_Pre_EnsMotDePasse);
        AModele._GenreCible = AModele._GenreDestinataire;
        AModele.FichierPresent = EstSurLeDisque(AModele.NumeroFichierExterne);
    }

    bool EstSurLeDisque(Cardinal AFichier) const {
        constexpr Cardinal genreLettreType = 2;
        const TXiFichierExterne& fichiers = Xi<TXiFichierExterne>();
        return fichiers.GetArticleOuVide(AFichier).Genre == genreLettreType &&
               !fichiers.FichiersManquantsDuGenre(genreLettreType).Contains(AFichier);
    }
};
CLASSE_NET_TABLE(TNetLettreType, TXiLettreType, "LETTRETYPE", 7, 0, 0, 0)
