/*
 * Reads letter templates from the current layout or from three older ones, exports them to SQL and
 * keeps the preset templates in place. AssurerArticlesPermanents takes the presets one by one: it
 * finds the template by label and recipient, has PoserDocument supply the document where it is
 * missing, and protects the template. On the table side, ApresLecture deduces what a base from
 * before 8.0.0 doesn't hold, including whether the document is on the disk.
 */
#include "interfaces/documents/ServiceSy_LettreType.h"
#include "netbase/tables/documents/NetTableMessage.h"
#include "objects/tables/documents/TableCP_FichierExterne.h"
#include "platform/files/Fichiers.h"
#include "platform/time/Horloge.h"
#include "transport/services/ProxyServiceInvocable.h"

// The preset templates bear the text of their origin as their label, and can't be deleted. The planning of the program gets
// those whose document was installed with it, and a document that has gone from the disk.
struct TGestionnaireArticlesInitiauxLettreType : TGestionnaireArticlesInitiauxSy {
    // Ties a document to the origin, category, recipient and target of its template. Recipient and
    // target can differ: PAR_RELEVEABS.COU is sent to a parent but concerns a student.
    static constexpr struct Predefinie {
        const Char* Document;
        TypeOrigineCreationLettreType Origine;
        TypeCategorieMessage Categorie;
        TypeGenreIndividuMessage Destinataire, Cible;
    } Predefinies[] = {
        {u"ENS_MOTDEPASSE.COU", OCLT_Pre_EnsMotDePasse, CM_MotDePasse, GIM_Enseignant, GIM_Enseignant},
        {u"ETU_MOTDEPASSE.COU", OCLT_Pre_EtuMotDePasse, CM_MotDePasse, GIM_Etudiant, GIM_Etudiant},
        {u"ETU_RELEVEABS.COU", OCLT_Pre_EtuReleveAbs, CM_Absence, GIM_Etudiant, GIM_Etudiant},
        {u"PAR_RELEVEABS.COU", OCLT_Pre_ParReleveAbs, CM_Absence, GIM_Parent, GIM_Etudiant},
        {u"ETU_ABSENTEISME.COU", OCLT_Pre_EtuAbsenteisme, CM_Absenteisme, GIM_Etudiant, GIM_Etudiant},
        {u"PAR_ABSENTEISME.COU", OCLT_Pre_ParAbsenteisme, CM_Absenteisme, GIM_Parent, GIM_Etudiant},
        {u"ETU_DEMANDEJUSTIF.COU", OCLT_Pre_EtuDemandeJustif, CM_Absence, GIM_Etudiant, GIM_Etudiant},
        {u"PAR_DEMANDEJUSTIF.COU", OCLT_Pre_ParDemandeJustif, CM_Absence, GIM_Parent, GIM_Etudiant},
        {u"PER_MOTDEPASSE.COU", OCLT_Pre_PersonnelMotDePasse, CM_MotDePasse, GIM_Personnel, GIM_Personnel},
    };

    void AssurerArticlesPermanents(bool AInterdireCreation) override {
        TXiLettreType& modeles = Xi<TXiLettreType>();
        for (const Predefinie& predefinie : Predefinies) {
            // The search gives 0 when no template has this label and recipient, so a template
            // whose label was changed counts as absent.
            Cardinal numero = modeles.ParLibelleDestinataire.Chercher(
                {.Libelle = TexteEnumeration(predefinie.Origine), ._GenreDestinataire = predefinie.Destinataire});
            // Comes before the protection below, because PoserDocument can change numero from 0 to
            // the number of a template it has just created, which is then protected in the same
            // pass.
            if (!AInterdireCreation && !Base().NumeroBase() && !DocumentPresent(numero))
                Essayer([&] { PoserDocument(predefinie, numero); });
            if (numero)
                modeles.ProtegerLettreType(numero);
        }
    }

    // The test on 0 comes first and keeps GetArticleOuErreur from being asked for a template that
    // doesn't exist.
    bool DocumentPresent(Cardinal AModele) const {
        return AModele && FichierExiste(Xi<TXiFichierExterne>().CheminComplet(
                              Xi<TXiLettreType>().GetArticleOuErreur(AModele).NumeroFichierExterne));
    }

    // Replaces the document of template ANumero, or creates the template when ANumero is 0 and
    // passes its number back through the same parameter.
    void PoserDocument(const Predefinie& APredefinie, Cardinal& ANumero) {
        std::optional<Octets> contenu =
            LireFichier(CheminDansDossier(TXiLettreType::RepertoireCourrier(), APredefinie.Document));
        // Without an installed document nothing changes: ANumero stays as it was, so a template
        // that exists is still protected by the caller.
        if (!contenu)
            return;
        Ref<TFluxSerialisable> document = Creer<TFluxSerialisable>();
        document->Contenu() = std::move(*contenu);
        Ref<IServiceLettreType> service = GetService<IServiceLettreType>(Base().Proxies());
        if (ANumero) {
            service->ModifierEnregistrementStreamFichier(ANumero, document);
            return;
        }
        TypeOptionsVisibiliteMessage visibilite;
        // Visibility follows the target and not the recipient: the PAR_ templates, meant for
        // parents, get OVM_Etudiants, while ENS_MOTDEPASSE.COU and PER_MOTDEPASSE.COU are created
        // without it.
        if (APredefinie.Cible == GIM_Etudiant)
            visibilite += OVM_Etudiants;
        service->Creer(APredefinie.Document, document, APredefinie.Origine, TexteEnumeration(APredefinie.Origine),
                       APredefinie.Categorie, Maintenant(), APredefinie.Destinataire, APredefinie.Cible, visibilite,
                       ANumero);
    }
};

struct TNetLettreType : NetTableMessage<TypeLettreTypeCP> {
    // clang-format off
    Champs Fichier{IdentDe("NumeroFichierExterne", Table<TXiFichierExterne>, Obligatoire), "DateCreation",
        Vaut("EstExtrait", true)};
    // Fichier brings EstExtrait along as the constant true, so it is set in all four layouts
    // without being stored in any.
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

    // The unique index uses the same pair as the search for presets, so a label can recur for
    // another recipient.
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
        // The layout before 8.0.0 names no target, so the template is taken to concern the one who
        // receives it.
        AModele._GenreCible = AModele._GenreDestinataire;
        AModele.FichierPresent = EstSurLeDisque(AModele.NumeroFichierExterne);
    }

    // Relies on the list of missing files instead of testing the path as DocumentPresent does.
    // That list is asked for genre 2 alone, so a file of another genre has to be ruled out first.
    bool EstSurLeDisque(Cardinal AFichier) const {
        constexpr Cardinal genreLettreType = 2;
        const TXiFichierExterne& fichiers = Xi<TXiFichierExterne>();
        return fichiers.GetArticleOuVide(AFichier).Genre == genreLettreType &&
               !fichiers.FichiersManquantsDuGenre(genreLettreType).Contains(AFichier);
    }
};
CLASSE_NET_TABLE(TNetLettreType, TXiLettreType, "LETTRETYPE", 7, 0, 0, 0)
