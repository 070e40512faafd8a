/*
 * Keeps letter templates, each an article that names an external document, and adds to the shared
 * file service what a template needs: single field changes, restoring the preset document and
 * deletion. FichierPresent records whether the document was there when it was last written or
 * read, and NoterPresence keeps the flag up to date. When an existing template changes in the
 * table and on the disk, the table writes come first and the file last, within one transaction.
 * Before a template goes, the links that other templates, sent letters and absences hold to it are
 * cleared.
 */
#include "interfaces/documents/ServiceSy_LettreEnvoyee.h"
#include "interfaces/documents/ServiceSy_LettreType.h"
#include "interfaces/students/ServiceSy_AbsenceEleve.h"
#include "objects/tables/documents/TableSy_LettreEnvoyee.h"
#include "objects/tables/students/TableSy_AbsenceEleve.h"
#include "platform/files/Fichiers.h"
#include "services/documents/ServiceAvecFichier.h"

struct TServiceLettreType
    : Implemente<ServiceAvecFichier<IServiceLettreType, TXiLettreType, 2>, IServiceLettreTypeServeur> {
    using Implemente::Implemente;

    static constexpr Cardinal GenreOriginaux = 11;  // the documents that the preset templates are made from

    // The base registers the first interface only if no proxy for it is listed yet; the server
    // interface is registered in either case.
    void RecenserService() override {
        ServiceAvecFichier::RecenserService();
        Recenser(IServiceLettreTypeServeur::Declaration, ClientSy, {{u"RecupererStreamFichier", 12}});
    }

    Ref<IResultat> Creer(const Chaine& ANomFichier, const Ref<TFluxSerialisable>& AStream,
                         TypeOrigineCreationLettreType AOrigine, const Chaine& ALibelle,
                         TypeCategorieMessage ACategorie, TDateTime ADateCreation,
                         TypeGenreIndividuMessage AGenreDestinataire, TypeGenreIndividuMessage AGenreCible,
                         TypeOptionsVisibiliteMessage AOptions, Cardinal& ANumeroCree) override {
        TypeLettreTypeCP modele = ArticleVide();
        modele._OrigineCreation = Integer(OrigineCreationLettreTypeEnCardinal(AOrigine));
        modele.Libelle = ALibelle;
        modele._Categorie = Integer(CategorieMessageEnCardinal(ACategorie));
        modele.DateCreation = ADateCreation;
        modele._GenreDestinataire = Integer(GenreIndividuMessageEnCardinal(AGenreDestinataire));
        modele._GenreCible = Integer(GenreIndividuMessageEnCardinal(AGenreCible));
        modele.ProduitsUtilisateurs = {PQ_SYLVARO};
        modele._OptionsVisibilite = TMethodesEnsembleOptionVisibiliteMessage::EnsembleEnCardinal(AOptions);
        // The stream is stored in the same call, so the document counts as present from the start.
        // CreerAvecFichier refuses an empty file name or a null stream, and ANumeroCree then keeps
        // its old value.
        modele.FichierPresent = true;
        modele.EstExtrait = true;
        ANumeroCree = CreerAvecFichier(modele, ANomFichier, AStream);
        return nullptr;
    }

    CHAMP(ModifierLibelle, Libelle)
    CHAMP(ModifierIdentLettreTypeSuivante, IdentLettreTypeSuivante)
    CHAMP(ModifierDelaiLettreTypeSuivante, DelaiLettreTypeSuivante)
    CHAMP(ModifierProposeeParDefaut, ProposeeParDefaut)
    TABLEAU(ModifierProposeeParDefautTableau, ModifierProposeeParDefaut)
    CHAMP(ModifierFichierPresent, FichierPresent)
    CHAMP(ModifierEntete, NumeroEntete)
    Ref<IResultat> ModifierCategorie(Cardinal ANumero, TypeCategorieMessage ACategorie) override {
        ModifierChamps(ANumero, [&](TypeLettreTypeCP& AModele) {
            AModele._Categorie = Integer(CategorieMessageEnCardinal(ACategorie));
        });
        return nullptr;
    }

    // The template is called as its document is.
    Ref<IResultat> ModifierNomFichier(Cardinal ANumero, const Chaine& ANomFichier) override {
        EnTransaction([&] {
            // Label and flag are table writes, which a cancelled transaction takes back; the
            // renaming isn't, so it stands last.
            ModifierLibelle(ANumero, Chaine(SansExtension(ANomFichier)));
            NoterPresence(ANumero, true);
            RenommerFichier(ANumero, ANomFichier);
        });
        return nullptr;
    }
    Ref<IResultat> ModifierStreamFichier(Cardinal ANumero, const Ref<TFluxSerialisable>& AStream,
                                         Boolean AFichierPhysiqueSeulement) override {
        EnTransaction([&] {
            // Noted before the file is replaced: if the replacement is refused, as with a null
            // stream, the flag is taken back with the transaction.
            NoterPresence(ANumero, true);
            RemplacerFichier(ANumero, AStream, AFichierPhysiqueSeulement);
        });
        return nullptr;
    }
    Ref<IResultat> ModifierEnregistrementStreamFichier(Cardinal ANumero,
                                                       const Ref<TFluxSerialisable>& AStream) override {
        return ModifierStreamFichier(ANumero, AStream, false);
    }
    Ref<IResultat> RestaurerLettreOriginale(Cardinal ANumero) override {
        const TXiFichierExterne& fichiers = Base().Xi<TXiFichierExterne>();
        // The original is looked up in the folder of GenreOriginaux, under the relative path that
        // the template's own file has now. A missing folder and a missing document have separate
        // refusals, and both come before anything is changed.
        const Chaine nom = fichiers.CheminRelatifAffiche(FichierDe(ANumero));
        const Chaine dossier = fichiers.RepertoireRacineDuGenre(GenreOriginaux);
        if (!DossierExiste(dossier))
            Refuser<TResultatRepertoireLettresOriginalesInexistant>();
        std::optional<Octets> contenu = ::LireFichier(CheminDansDossier(dossier, nom));
        if (!contenu)
            Refuser<TResultatLettreOriginaleInexistante>();
        Ref<TFluxSerialisable> flux = ::Creer<TFluxSerialisable>();
        flux->Contenu() = std::move(*contenu);
        // Goes through the ordinary replacement, so a template whose document was noted as missing
        // is marked as present again.
        return ModifierStreamFichier(ANumero, flux, false);
    }

    // It also finds out whether the document is there.
    Ref<IResultat> RecupererStreamFichier(Cardinal ANumero, Ref<TFluxSerialisable>& AStream) override {
        try {
            AStream = LireFichier(ANumero);
        } catch (const EResultat&) {
            // Only an EResultat marks the document as absent; other exceptions pass and leave the
            // flag alone. The error is raised again, so the caller still learns of it.
            NoterPresence(ANumero, false);
            throw;
        }
        NoterPresence(ANumero, true);
        return nullptr;
    }
    void NoterPresence(Cardinal ANumero, bool APresent) {
        // Compares first, so that a read which confirms the known state writes nothing.
        if (Xi().GetArticleOuErreur(ANumero).FichierPresent != APresent)
            ModifierFichierPresent(ANumero, APresent);
    }

    Ref<IResultat> Supprimer(Cardinal ANumero) override {
        EnTransaction([&] {
            // Checked before Oublier, so that a refusal comes before any link is touched.
            // SupprimerAvecFichier checks again; its true leaves the document on the disk and
            // removes only the articles.
            VerifierArticleSupprimable(Xi(), ANumero);
            Oublier(ANumero);
            SupprimerAvecFichier(ANumero, true);
        });
        return nullptr;
    }
    TABLEAU_SUPPRESSION(SupprimerTableau, Supprimer, RefusSeuls)
    Ref<IResultat> SupprimerToutes(TypeOptionOperationTableau AOption) override {
        TableauCardinal modeles = Xi().TousLesNumeros();
        // Leaves out beforehand what Supprimer would refuse.
        std::erase_if(modeles, [&](Cardinal ANumero) { return !Xi().EstSupprimable(ANumero); });
        return SupprimerTableau(modeles, AOption);
    }

    // By the templates that it follows, the letters made from it, and the absences about which it was sent.
    void Oublier(Cardinal ANumero) {
        // Templates name their successor by ident and not by number, hence the conversion.
        for (Cardinal modele : Xi().LettresTypesPrecedentes(Xi().IdentDeNumero(ANumero)))
            ModifierIdentLettreTypeSuivante(modele, 0);
        if (TableauCardinal lettres = Base().Xi<TXiLettreEnvoyee>().LettresDuModele(ANumero); !lettres.empty())
            GetService<IServiceLettreEnvoyee>(Proxies())->ModifierLettreTypeTableau(lettres, 0, OOT_ContinuerSiErreur);
        // An absence names the template for the student and the one for the person responsible in
        // separate fields, so each has its own search and its own reset.
        const TXiAbsenceEleve& table = Base().Xi<TXiAbsenceEleve>();
        if (TableauCardinal absences = table.AbsencesDeLaLettreTypeEleve(ANumero); !absences.empty())
            Absences()->ModifierLettreTypeEleveTableau(absences, 0, OOT_ContinuerSiErreur);
        if (TableauCardinal absences = table.AbsencesDeLaLettreTypeResponsable(ANumero); !absences.empty())
            Absences()->ModifierLettreTypeResponsableTableau(absences, 0, OOT_ContinuerSiErreur);
    }

    Ref<IServiceAbsenceEleve> Absences() const { return GetService<IServiceAbsenceEleve>(Proxies()); }
};
CLASSE_SERVICE(TServiceLettreType)
