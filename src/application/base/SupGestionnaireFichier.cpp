/*
 * Carries out the user's commands on a planning base and turns most failures into a message and a
 * false result. Opening checks the neighbouring files, loads the base, then refreshes the
 * identification of the file and tells the main form. Enregistrer serialises the base in memory
 * and sends it to the data server, whereas EnregistrerSous lets the base write a file that the
 * user chooses. A failed opening and a closing both free the base and empty FNetBase, so the
 * object can't work on that base afterwards.
 */
#include "application/base/SupGestionnaireFichier.h"

#include "application/base/I_EcransPlanning.h"
#include "application/base/NetBaseClientServeurSy.h"
#include "application/base/ReplacementCours.h"
#include "foundation/io/OvDirectory.h"
#include "foundation/messages/I_MessageSimple.h"
#include "foundation/messages/Patience.h"
#include "foundation/objects/Finalement.h"
#include "netbase/engine/ErreursNetBase.h"
#include "netbase/external/GestionTransactionnelFichierExterne.h"
#include "netbase/file/NetFichierParametresSy.h"
#include "netbase/lifecycle/ListeNetBases.h"
#include "netbase/lifecycle/ParametrageCreationBase.h"
#include "netbase/lifecycle/SupDonneePourConversionGrilleHoraire.h"
#include "netbase/transfer/GestionnaireTransfertFluxClient.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Texte.h"
#include "rules/courses/ObservateurOperationsUtilisateur.h"
#include "users/base/I_GestionUtilisateurConnecte.h"

TEXTE_TRADUISIBLE(SupGestionnaireFichier, LectureImpossible, u"Lecture de la base impossible");
TEXTE_TRADUISIBLE(SupGestionnaireFichier, CreationImpossible, u"Création base impossible");
TEXTE_TRADUISIBLE(SupGestionnaireFichier, CopieImpossible, u"Impossible de copier la base de données");
TEXTE_TRADUISIBLE(SupGestionnaireFichier, Enregistrement, u"Enregistrement en cours ...");
TEXTE_TRADUISIBLE(SupGestionnaireFichier, EcritureEnErreur, u"Ecriture du fichier en erreur");
TEXTE_TRADUISIBLE(SupGestionnaireFichier, OuvertureImpossible, u"Impossible d'ouvrir la base");
TEXTE_TRADUISIBLE(SupGestionnaireFichier, AncienUtilise, u"Le fichier _ancien est utilisé.");
TEXTE_TRADUISIBLE(SupGestionnaireFichier, OriginaleUtilisee, u"La base originale est utilisée.");

namespace {

// An exception without a text shows nothing.
void AfficherErreur(Chaine ATexte, Chaine ATitre = {}) {
    if (!ATexte.empty())
        AfficherMessageSimple({.Texte = std::move(ATexte), .Titre = std::move(ATitre), .Genre = GenreMessage::Erreur});
}

void SignalerChargement(bool ACharge) {
    if (Ref<IFicheGlobales> fiche = GetFicheGlobales())
        fiche->FichierZoDCharge(ACharge);
}

// The user is left at its default when nobody is connected. The waiting screen is built by the
// caller and has to last as long as the operation that reports to it.
TypeOuvertureBase PourUtilisateurConnecte(const TPatience& APatience) {
    TypeOuvertureBase ouverture{.Progression = APatience.Progression()};
    if (Ref<IGestionUtilisateurConnecte> utilisateur = GetGestionUtilisateurConnecte())
        ouverture.Utilisateur = {utilisateur->GetGenreIdentite(), utilisateur->GetIdentUtilisateurConnecte()};
    return ouverture;
}

TypeChoixAnnexes Annexes() {
    return {.Extensions = ExtensionsFichiersAnnexes(), .AvecParametresUtilisateurs = true};
}

// Tries to open the file for reading and writing, and takes a refusal as a sign of use, whatever
// its cause. A file that doesn't exist is not in use. The trial object lives for that one
// statement, so the file isn't held afterwards.
bool EstUtilise(VueChaine AChemin) {
    try {
        if (FichierExiste(AChemin))
            TFichierReseau essai(AChemin, GOF_LectureEcriture);
        return false;
    } catch (const EFOpenError&) {
        return true;
    }
}

}  // namespace

// A failure here is shown but doesn't prevent the construction. FFichier stays empty, and Ouvrir
// then gives up without a second message.
void TGestionnaireFichier::ApresConstruction() {
    try {
        if (!FNomFichier.empty())
            FFichier = NetBase().IdentifierFichier(FNomFichier);
    } catch (const Exception& e) {
        AfficherErreur(e.Message());
    }
}

bool TGestionnaireFichier::Ouvrir(bool AExclusif) {
    try {
        if (FFichier) {
            TPatience patience;
            AvantOuverture();
            TypeOuvertureBase ouverture = PourUtilisateurConnecte(patience);
            // An exclusive opening accepts no mode but read-write, and the base is closed again
            // once it has been read.
            if (AExclusif)
                ouverture.Modes = {GOF_LectureEcriture};
            NetBase().OuvrirBase(FNomFichier, ouverture);
            if (AExclusif)
                NetBase().FermerBase();
            ApresChangementFichier();
            return true;
        }
    } catch (const EExceptionAbandonLecture& e) {
        // This handler must stay ahead of the general one, which would replace the exception's own
        // title with the generic one.
        AfficherErreur(e.Message(), e.Titre);
    } catch (const Exception& e) {
        AfficherErreur(e.Message(), RS_LectureImpossible);
    }
    // Reached after an exception and also when the file was never identified. The base is freed
    // here, so callers must not use NetBase() after a false result.
    NetBase().FermerBase();
    Abandonner();
    return false;
}

void TGestionnaireFichier::AvantOuverture() const {
    auto refuser = [&](const TexteTraduisible& ARaison) {
        throw EExceptionNet(
            Creer<TErreur>(Formater(u"%s %s ! %s", RS_OuvertureImpossible.Texte(), FNomFichier, ARaison.Texte())));
    };
    // For "plan" plus the extension, the file tested is "plan_ancien" plus the extension. When
    // "plan_ancien" itself is opened, the second test cuts the suffix off and looks at "plan". The
    // name is put in lower case for the comparison, so "PLAN_ANCIEN" is recognised too.
    const Chaine suffixe = Formater(u"_ancien%s", ExtensionPlanning);
    if (EstUtilise(Chaine(SansExtension(FNomFichier)) + suffixe))
        refuser(RS_AncienUtilise);
    if (EnMinuscules(FNomFichier).ends_with(suffixe) &&
        EstUtilise(FNomFichier.substr(0, FNomFichier.size() - suffixe.size()).append(ExtensionPlanning)))
        refuser(RS_OriginaleUtilisee);
}

bool TGestionnaireFichier::OuvrirAvecConversionGrille(const TParametrageCreationBase& AParametrage) {
    // The base receives a pointer to this local object. It must be declared before the cleanup
    // below, since locals are destroyed in reverse order and the pointer is then withdrawn while
    // the object still exists.
    TDonneePourConversionGrilleHoraire conversion(AParametrage.Grille());
    NetBase().EntrerEtat(ENB_ConversionGrille);
    NetBase().BaseXi().DeclarerObjet(&conversion);
    Finalement terminer([this] {
        // Ouvrir, when it fails, and Fermer have already freed the base by the time this runs.
        if (!FNetBase)
            return;
        FNetBase->QuitterEtat(ENB_ConversionGrille);
        FNetBase->BaseXi().DeclarerObjet<TDonneePourConversionGrilleHoraire>(nullptr);
    });
    if (!Ouvrir(false))
        return false;
    try {
        // The courses are put back while the conversion state and its object are still in force,
        // because ReplacerCours looks for both. The result must then be saved under a name: a
        // cancelled or failed save closes the base.
        ReplacerCours(NetBase());
        if (EnregistrerSous({}))
            return true;
    } catch (const Exception& e) {
        AfficherErreur(e.Message(), RS_LectureImpossible);
    }
    Fermer();
    return false;
}

bool TGestionnaireFichier::CreerBase(VueChaine ANomFichier, TParametrageCreationBase& AParametrage) {
    try {
        TPatience patience;
        NetBase().CreerNouvelleBase(ANomFichier, PourUtilisateurConnecte(patience), &AParametrage);
        ApresChangementFichier();
        return true;
    } catch (const Exception& e) {
        AfficherErreur(e.Message(), RS_CreationImpossible);
        return false;
    }
}

bool TGestionnaireFichier::Enregistrer() {
    try {
        FNomFichier = NetBase().GetNomFichier();
        // The temporary waiting screen lives until the end of the full expression, hence during
        // the whole sending.
        EnvoyerBase(TPatience(RS_Enregistrement.Texte()).Progression());
        return true;
    } catch (const EExceptionEcritureFichier&) {
        AfficherErreur(RS_EcritureEnErreur);
    } catch (const Exception& e) {
        AfficherErreur(e.Message());
    }
    return false;
}

// It replaces the data server's base: nothing goes unless all of it could be written.
void TGestionnaireFichier::EnvoyerBase(const Ref<IProgression>& AProgression) {
    TFluxMemoire flux;
    auto formatter = CreerUnique<TBinaryFormatterWithSize>(flux);
    if (Ref<IResultat> erreurs = NetBase().EcrireFlux(formatter.get(), AProgression))
        throw EExceptionEcritureFichier(erreurs);

    Ref<TInfosExploitationFluxNetBase> infos = Creer<TInfosExploitationFluxNetBase>();
    auto* fichiers = NetBase().BaseXi().Objet<TGestionTransactionnelFichierExterneClient>();
    TFluxMemoire actions;
    infos->AvecFluxAnnexe = fichiers && fichiers->EcrireActions(actions) > 0;
    if (infos->AvecFluxAnnexe)
        formatter->WriteStream(actions);

    // An exception here skips the two steps below, so the pending file actions are kept and the
    // session isn't marked as saved. A later attempt can send them again.
    GetGestionnaireTransfertFluxClient()->Envoyer(infos, {}, AProgression, flux.Contenu());
    if (fichiers)
        fichiers->Rollback();  // the data server has them now
    NetBase().Session().Enregistree();
}

// A cancelled choice returns false in silence. A writing error is shown with its details as the
// title, and other exceptions go to the journal without a message.
bool TGestionnaireFichier::EnregistrerSous(VueChaine ADossierInitial) {
    try {
        TPatience patience;
        AvantEnregistrerSous();
        auto choix = TInfosFichierEnregistrerSous::InitChoixUtilisateur(Chaine(ADossierInitial));
        if (Ref<IResultat> erreurs = NetBase().EnregistrerSous(PourUtilisateurConnecte(patience), &choix, Annexes()))
            throw EExceptionEcritureFichier(erreurs);
        ApresEnregistrerSous();
        ApresChangementFichier();
        return true;
    } catch (const EExceptionAbandonUtilisateur&) {
        return false;
    } catch (const EExceptionEcritureFichier& e) {
        AfficherErreur(RS_EcritureEnErreur, e.Message());
    } catch (const Exception& e) {
        JournaliserAnomalieBase(e.Message());
    }
    return false;
}

void TGestionnaireFichier::AvantEnregistrerSous() {
    if (Ref<IObservateurOperationsUtilisateur> observateur = GetObservateurOperationsUtilisateur())
        observateur->AvantEnregistrerSous();
    const TypeIdentificationFichier surDisque = NetBase().IdentifierFichierOuvert();
    // Versions are compared on three parts, so a difference further on makes no copy. A file
    // "plan" of version 1.2.3 gives "plan_V_1_2_3" with the same extension. This runs before the
    // save, while the open file still has its old version.
    const TypeVersion version = surDisque.Version.Couper(3);
    if (surDisque.Code != CI_VersionLue || version >= NetBase().GetVersionApplication().Couper(3))
        return;
    const Chaine fichier = NetBase().GetNomFichier();
    const Chaine copie = Formater(u"%s_V_%s%s", SansExtension(fichier), version.EnChaine(u"_"), ExtensionDe(fichier));
    if (Ref<IResultat> erreur = NetBase().CopierFichiersAnnexes(copie, Annexes()))
        throw EExceptionEcritureFichier(erreur);
    // The folder that bears the planning's name without extension goes with the copy, if there is
    // one. A failure stops the save-as before anything is written under the new name.
    if (DossierExiste(SansExtension(fichier)) &&
        !TDirectory::CopyDirectory(SansExtension(fichier), SansExtension(copie), false))
        throw EExceptionEcritureFichier(CreerErreur(RS_CopieImpossible));
}

void TGestionnaireFichier::ApresEnregistrerSous() const {
    Ref<IObservateurOperationsUtilisateur> observateur = GetObservateurOperationsUtilisateur();
    // The observer hears of the start of a save-as in any case, but of its end just when the
    // planning keeps a trace.
    if (observateur && NetBase().BaseXi().Parametres<TParametresConfiguration>().ConserverTrace)
        observateur->ApresEnregistrerSous();
}

// Declining to overwrite returns false without a message, and the question comes before the
// waiting screen is put up. An error that the base returns is logged and shown, while an exception
// passes through to the caller.
bool TGestionnaireFichier::CopierBase(VueChaine ACible, bool ADemanderAvantEcrasement, VueChaine ATexteAttente) {
    bool existe = FichierExiste(ACible);
    if (existe && ADemanderAvantEcrasement &&
        AfficherMessageSimple({.Texte = RS_EcraserBase, .Boutons = BoutonsMessage::OuiNon}) != ReponseMessage::Oui)
        return false;
    TPatience patience(ATexteAttente);
    Ref<IResultat> erreur = NetBase().EnregistrerUneCopieSous(ACible, existe, Annexes());
    if (erreur) {
        JournaliserErreurBase(erreur);
        AfficherErreur(RS_CopieImpossible);
    }
    return !erreur;
}

// The first signal is sent while the base is still loaded, the second once it is closed. The base
// is freed even if it was never loaded.
bool TGestionnaireFichier::Fermer() {
    if (FNetBase && FNetBase->EstChargee()) {
        SignalerChargement(false);
        FNetBase->FermerBase();
        SignalerChargement(false);
    }
    Abandonner();
    return true;
}

void TGestionnaireFichier::ApresChangementFichier() {
    // After a save-as under another name, FNomFichier still holds the former name, and FFichier
    // must go on describing that file.
    if (FNomFichier == NetBase().GetNomFichier())
        FFichier = NetBase().IdentifierFichierOuvert();
    SignalerChargement(true);
    if (Ref<IFicheGlobales> fiche = GetFicheGlobales())
        fiche->FichierZoDNomFichier();
}

void TGestionnaireFichier::Abandonner() {
    // The pointer is emptied before the base is freed, so that code running afterwards finds null
    // and not a dangling address.
    FreeNetBase(GetListeNetBases().RangNetBase(std::exchange(FNetBase, nullptr)));
}

TNetBase& TGestionnaireFichier::NetBase() const {
    if (!FNetBase)
        ErreurAccesNul();
    return *FNetBase;
}

Ref<IGestionnaireFichier> TInstanciateurGestionnaireFichier::CreerGestionnaireFichier(VueChaine ANom,
                                                                                      TNetBase& ANetBase) {
    return Creer<TGestionnaireFichier>(Chaine(ANom), ANetBase);
}

void TInstanciateurGestionnaireFichier::ConvertirCoursApresConversionGrille() {
    // Works on the program's planning without a file manager. Positions are applied provided that
    // this base is in the conversion state at the time of the call.
    ReplacerCours(GetNetBaseSy());
}
