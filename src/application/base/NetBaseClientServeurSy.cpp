#include "application/base/NetBaseClientServeurSy.h"

#include "application/base/I_EcransPlanning.h"
#include "foundation/io/OvDirectory.h"
#include "foundation/lifecycle/ApplicationOrvane.h"
#include "foundation/messages/I_MessageSimple.h"
#include "foundation/messages/Patience.h"
#include "foundation/product/I_InformationApplication.h"
#include "interfaces/documents/ServiceCP_FichierExterne.h"
#include "interfaces/staff/ServiceSy_AdministreUtilisateur.h"
#include "netbase/engine/ErreursNetBase.h"
#include "netbase/file/NetFichierParametresSy.h"
#include "netbase/file/SupFormatters.h"
#include "netbase/lifecycle/I_ConversionsPlanning.h"
#include "netbase/lifecycle/I_DiagnosticsPlanning.h"
#include "netbase/lifecycle/ListeNetBases.h"
#include "netbase/lifecycle/ParametrageCreationBase.h"
#include "netbase/lifecycle/SupDonneePourConversionGrilleHoraire.h"
#include "objects/parameters/ParametresSy_Temps.h"
#include "platform/PrioriteLigne.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"
#include "serialisation/options/OptionsLibrairies.h"
#include "serialisation/results/TexteResultatDetaille.h"
#include "serialisation/types/DictionnaireConvertisseurs.h"
#include "transport/services/ProxyServiceInvocable.h"
#include "users/base/I_GestionBaseUtilisateurs.h"
#include "users/base/I_GestionUtilisateurConnecte.h"

TEXTE_TRADUISIBLE(NetBaseClientServeurSy, CopiesUtilisateurs,
                  u"Les utilisateurs du planning n'ont pas pu être mis à jour");
TEXTE_TRADUISIBLE(NetBaseClientServeurSy, ErreurBase, u"Erreur Base de données");
TEXTE_TRADUISIBLE(NetBaseClientServeurSy, MultiFichier,
                  u"%0:s ne permet pas de relire les bases enregistrées avec la version %1:s. Vous devez d'abord "
                  u"télécharger %2:s puis ouvrir et enregistrer votre base. ");
TEXTE_TRADUISIBLE(NetBaseClientServeurSy, ConversionReservee,
                  u"Après une mise à jour, seul un administrateur en modification peut convertir une base.");
TEXTE_TRADUISIBLE(NetBaseClientServeurSy, Conversion, u"Conversion d'une base");
TEXTE_TRADUISIBLE(NetBaseClientServeurSy, EnregistrerSous, u"Enregistrer la base sous");
TEXTE_TRADUISIBLE(NetBaseClientServeurSy, Bases, u"Bases");
TEXTE_TRADUISIBLE(NetBaseClientServeurSy, CopieFichiersExternes, u"Copie des fichiers externes");
TEXTE_TRADUISIBLE(NetBaseClientServeurSy, DossierEcarte, u"Le dossier %s existait déjà : il devient %s.");
TEXTE_TRADUISIBLE(NetBaseClientServeurSy, CopieImpossible, u"Impossible de copier les fichiers externes de %s en %s");

namespace {

// How many yearly versions back the last one lies that still converted a base of many files.
constexpr Byte ReculVersionMultiFichier = 3;

void TracerResultat(const Ref<IResultat>& AResultat) {
    if (AResultat && OptionsLibrairies.netbase.affichageTrace)
        ApplicationOrvane().AfficherMessage(RS_ErreurBase, TexteResultatDetaille(AResultat));
}

// Traces what the operation answers, and what it raises as an Echec.
template <class Echec>
Ref<IResultat> AvecTrace(const std::function<Ref<IResultat>()>& AOperation) {
    try {
        Ref<IResultat> erreurs = AOperation();
        TracerResultat(erreurs);
        return erreurs;
    } catch (const Echec& e) {
        TracerResultat(e.GetResultat());
        throw;
    }
}

Ref<IResultat> ErreurMultiFichier(const TypeVersion& AVersionFichier) {
    Ref<IInformationApplication> application = GetInformationApplication();
    TypeVersion intermediaire = application->GetVersionApplication().Couper(1);
    intermediaire.Numeros[0] -= ReculVersionMultiFichier;
    return CreerErreur(RS_MultiFichier, application->TexteVersionApplication(2),
                       application->TexteVersion(AVersionFichier, 2, {OTV_SansNom}),
                       application->TexteVersion(intermediaire, 2));
}

bool ConversionPermise() {
    Ref<IGestionUtilisateurConnecte> utilisateur = GetGestionUtilisateurConnecte();
    return utilisateur && utilisateur->GetStatutConnexion() == AutoriseModif &&
           utilisateur->EstAdministrateurDuProfil(ProfilServeurCourant());
}

void Convertir(const Chaine& APertes) {
    JournaliserAnomalieBase(RS_Conversion.Texte(), APertes);
    ReponseMessage reponse = AfficherMessageSimple({.Texte = APertes,
                                                    .Titre = RS_Conversion,
                                                    .Boutons = BoutonsMessage::OuiNon,
                                                    .SansEcran = ReponseMessage::Oui,
                                                    .EnPleinTravail = true});
    if (reponse == ReponseMessage::Non)
        throw EExceptionAbandonLecture(ResterSilencieux);
}

template <class I>
Ref<I> Convertisseur(const TDictionnaireConvertisseurs* AConvertisseurs) {
    return AConvertisseurs ? AConvertisseurs->Get(I::NomConvertisseur).template Comme<I>() : nullptr;
}

bool Contient(VueChaine ADossier, VueChaine AChemin) {
    return EnMajuscules(CheminComplet(AChemin)).starts_with(EnMajuscules(CheminComplet(ADossier)) + u'\\');
}

bool Ecarter(const Chaine& ADossier) {
    const Chaine nouveau = ADossier + FormaterDate(u"'.'yyyy-mm-dd'_'hh-nn-ss-zzz", Maintenant());
    if (!RenommerFichier(ADossier, nouveau))
        return false;
    Consigner(RS_DossierEcarte.Formater(DeUtf8(CheminNatif(ADossier)), DeUtf8(CheminNatif(nouveau))),
              PrioriteLigne::Avertissement);
    return true;
}

}  // namespace

std::unique_ptr<TNetBase> TNetBaseClientServeurSy::CreerMemeClasse(const TypeCreationNetBase& ACreation) const {
    return CreerUnique<TNetBaseClientServeurSy>(ACreation);
}

Integer TNetBaseClientServeurSy::VerifierVersion(const TypeIdentificationFichier& AFichier, Ref<IResultat>& AErreur) {
    Integer verdict = TNetBaseSy::VerifierVersion(AFichier, AErreur);
    if (verdict != 0 || AFichier.Code != CI_VersionLue)
        return verdict;
    if (AFichier.Classe == ClasseFormatter<TSupFormatterSMPMultiFichier>)
        AErreur = ErreurMultiFichier(AFichier.Version);
    else if (AFichier.Version < GetVersionApplication().Couper(3) && !ConversionPermise())
        AErreur = CreerErreur(RS_ConversionReservee);
    return AErreur ? -1 : 1;
}

void TNetBaseClientServeurSy::PreparerChargement() {
    TNetBaseSy::PreparerChargement();
    BaseXi().Parametres<TParametresTemps>().Initialiser();
    const auto* conversion = BaseXi().Objet<TDonneePourConversionGrilleHoraire>();
    InitialiserParametresBase(BaseXi(),
                              conversion && EstDansEtat(ENB_ConversionGrille) ? &conversion->GrilleCible : nullptr);
}

Ref<IResultat> TNetBaseClientServeurSy::LireDonnees(TFournisseurFluxLecture& AFournisseur,
                                                    const Ref<IProgression>& AProgression) {
    return AvecTrace<EExceptionAbandonLecture>([&] { return TNetBaseSy::LireDonnees(AFournisseur, AProgression); });
}

// What this has gathered without failing is a part of what LireDonnees answers.
void TNetBaseClientServeurSy::RemplirDepuisFlux(IBinaryFormatter& AFormatter, const Ref<IProgression>& AProgression) {
    AvecTrace<EExceptionAbandonLecture>([&]() -> Ref<IResultat> {
        TNetBaseSy::RemplirDepuisFlux(AFormatter, AProgression);
        return nullptr;
    });
}

Ref<IResultat> TNetBaseClientServeurSy::EcrireFlux(IBinaryFormatter* ACible, const Ref<IProgression>& AProgression) {
    return AvecTrace<EExceptionEcritureFichier>([&] { return TNetBaseSy::EcrireFlux(ACible, AProgression); });
}

Ref<IResultat> TNetBaseClientServeurSy::ApresLecture(const Ref<IProgression>& AProgression) {
    if (Ref<IDiagnosticsPlanning> diagnostics = GetDiagnosticsPlanning())
        diagnostics->ReconstruireDiagnosticsPlaces();
    Ref<IResultat> resultat = TNetBaseSy::ApresLecture(AProgression);
    TerminerConversions();
    SuivreUtilisateurs();
    if (GetVersionOrigine().Couper(3) == GetVersionApplication().Couper(3))
        SupprimerFichiersObsoletes();
    return resultat;
}

// Without a screen it goes on: converting the copy in memory destroys nothing.
void TNetBaseClientServeurSy::TerminerConversions() {
    auto avertissement = Convertisseur<IAvertissementConversion>(GetConvertisseurs());
    if (Chaine pertes = avertissement ? avertissement->GetString() : Chaine(); !pertes.empty())
        Convertir(pertes);
    if (auto partitions = Convertisseur<IConversionPartitions>(GetConvertisseurs()))
        partitions->ConvertirIdentPartitionEnRelationPartition();
}

// A planning of a file holds copies of users, which may have changed since. Those of a received one are the data server's, but
// the users may have been read anew while it was read.
void TNetBaseClientServeurSy::SuivreUtilisateurs() {
    if (EstEnLectureFlux())
        return DetacherRenommes(BaseXi());
    const TListeProxiesServicesInvocables* services = GetProxiesLocaux();
    if (!services || !services->ProxyRecense(IServiceAdministreUtilisateur::Id))
        return;
    EssayerOuJournaliser(RS_CopiesUtilisateurs.Texte(), [&] {
        GetService<IServiceAdministreUtilisateur>(services)->Synchroniser(GetVersionOrigine());
    });
}

// All plannings share the published folder, and the photos in it are those of the received one.
void TNetBaseClientServeurSy::SupprimerFichiersObsoletes() {
    const TListeProxiesServicesInvocables* services = BaseXi().Proxies();
    if (EstEnLectureFlux() && services && services->ProxyRecense(IServiceFichierExterne::Id))
        GetService<IServiceFichierExterne>(services)->SupprimerFichiersObsoletes();
}

bool TNetBaseClientServeurSy::ControlerVersion(const TypeVersion& AVersion, const Ref<IProgression>& AProgression) {
    bool acceptee = TNetBaseSy::ControlerVersion(AVersion, AProgression);
    if (Ref<IDiagnosticsPlanning> diagnostics = GetDiagnosticsPlanning())
        diagnostics->ActualiserFamillesCumul();
    return acceptee;
}

bool TNetBaseClientServeurSy::GetMessageAbandonLecture(TypeCauseAbandonLecture ACause, Chaine& ATitre,
                                                       Chaine& AMessage) const {
    ATitre.clear();
    AMessage = ACause == ResterSilencieux ? Chaine() : MessageCauseAbandonLecture(ACause);
    return !AMessage.empty();
}

void TNetBaseClientServeurSy::ApresEchecChargement() {
    if (Ref<IFicheGlobales> fiche = GetFicheGlobales(); fiche && EstChargee())
        fiche->FichierZoDCharge(false);
}

void TNetBaseClientServeurSy::Decharger() {
    TNetBaseSy::Decharger();
    if (Ref<IDiagnosticsPlanning> diagnostics = GetDiagnosticsPlanning())
        diagnostics->ArreterDiagnosticsCours();
}

bool TNetBaseClientServeurSy::GetFiltreFichier(VueChaine ADossierInitial, Chaine& ANomFichier,
                                               bool& ASupprimerResiduels) {
    ANomFichier.clear();
    ASupprimerResiduels = false;
    Ref<IDialogueFichiers> dialogue = GetDialogueFichiers();
    if (!dialogue)
        return false;
    std::optional<Chaine> choisi = dialogue->ChoisirFichierPourSauvegarde(
        RS_EnregistrerSous.Texte(), ADossierInitial.empty() ? RepertoireNetBase(0) : Chaine(ADossierInitial),
        Chaine(SansExtension(GetNomAffichage())).append(ExtensionPlanning),
        Formater(u"%s (*%s)|*%s", RS_Bases.Texte(), ExtensionPlanning, ExtensionPlanning));
    if (!choisi)
        return false;
    ANomFichier = ExtensionDe(*choisi).empty() ? choisi->append(ExtensionPlanning) : *choisi;
    if (!FichierExiste(ANomFichier))
        return true;
    ASupprimerResiduels =
        AfficherMessageSimple({.Texte = RS_EcraserBase, .Boutons = BoutonsMessage::OuiNon}) != ReponseMessage::Non;
    return ASupprimerResiduels;
}

void TNetBaseClientServeurSy::ApresCopie(VueChaine ANomSource, const Ref<IProgression>& AProgression) {
    const Chaine source = RepertoireAnnexe(ANomSource);
    const Chaine cible = RepertoireAnnexe(GetNomFichier());
    if (MemeChemin(source, cible))
        return;
    auto refuser = [&] { throw EExceptionEcritureFichier(CreerErreur(RS_CopieImpossible, source, cible)); };
    if (Contient(cible, source) || Contient(source, cible))
        refuser();
    if (DossierExiste(cible) && !Ecarter(cible))
        refuser();
    if (!DossierExiste(source))
        return;

    Ref<IProgression> progression = OuProgressionMuette(AProgression);
    progression->SetTitre(RS_CopieFichiersExternes.Texte());
    progression->SetValeur(0);
    progression->SetValeurMin(0);
    progression->SetValeurMax(TDirectory::AllFilesCount(source, u"*.*", true));
    progression->Afficher();
    if (!TDirectory::CopyDirectory(source, cible, false, progression))
        refuser();
}
