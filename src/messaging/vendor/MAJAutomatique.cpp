/*
 * Asks the update service for a newer version, and downloads, verifies and starts an installer.
 * RechercherMiseAJour works from what Preparer gathered and returns an offer only if it is newer
 * and suits this kind of program. Telecharger yields a TInstalleur that owns a temporary folder
 * with the verified program, and Lancer starts it. The folder goes with the object unless the
 * launch succeeded, since the started program still needs it. Errors are raised again with a text
 * for the user, followed by the technical detail where there is one.
 */
#include "messaging/vendor/MAJAutomatique.h"

#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "foundation/io/ClientHttp.h"
#include "foundation/io/OvPartition.h"
#include "foundation/settings/ObjRegistre.h"
#include "foundation/text/XMLUtils.h"
#include "foundation/values/OvFactoryGUID.h"
#include "messaging/ParametresEditeur.h"
#include "platform/codecs/MessageSigne.h"
#include "platform/network/Machine.h"
#include "platform/system/Processus.h"
#include "platform/text/Texte.h"
#include "serialisation/options/OptionsCommunProduits.h"

TEXTE_TRADUISIBLE(MAJAutomatique, Erreur, u"Une erreur est survenue pendant la mise à jour du logiciel.");
TEXTE_TRADUISIBLE(MAJAutomatique, MessageServeur, u"Message du serveur : ");
TEXTE_TRADUISIBLE(MAJAutomatique, ReponseInvalide, u"La réponse xml n'est pas valide.");
TEXTE_TRADUISIBLE(MAJAutomatique, ServiceInconnu,
                  u"L'adresse du service de mise à jour, ou son jeton, manque dans le registre.");
TEXTE_TRADUISIBLE(MAJAutomatique, HorsLigne, u"Vous n'êtes pas connecté à Internet.");
TEXTE_TRADUISIBLE(MAJAutomatique, Dns,
                  u"Votre serveur DNS ne connaît pas l'adresse %s.\r\nVeuillez contacter votre administrateur réseau.");
TEXTE_TRADUISIBLE(MAJAutomatique, Indisponible,
                  u"Ce service est momentanément indisponible.\r\nRéessayez ultérieurement ou contactez notre service "
                  u"après-vente par e-mail (vous recevrez une réponse sous 24h00).\r\nMerci de votre compréhension.");
TEXTE_TRADUISIBLE(MAJAutomatique, Details, u"\r\n\r\nDétails : \r\n%s");
TEXTE_TRADUISIBLE(MAJAutomatique, Telechargement,
                  u"Une erreur est survenue lors du téléchargement de la nouvelle version du logiciel.");
TEXTE_TRADUISIBLE(MAJAutomatique, Installation,
                  u"Une erreur est survenue lors de l'installation de la nouvelle version du logiciel.");
TEXTE_TRADUISIBLE(MAJAutomatique, SansCertificat, u"Le certificat de l'éditeur manque : %s");
TEXTE_TRADUISIBLE(MAJAutomatique, NonSigne, u"Le programme d'installation n'est pas signé par l'éditeur.");

namespace {

constexpr VueChaine ValeurMAJ = u"MAJ Automatique";
// 1,073,741,824 bytes, the limit handed to the transfer so that an endless answer can't fill the
// disk.
constexpr UInt64 TailleMaximaleInstalleur = 1 << 30;

Chaine TexteDemande(const TypeRechercheMiseAJour& ARecherche) {
    TDocumentXml document;
    TNoeudXml demande = document.Noeud().AjouterElement(u"DemandeUrlMaj");
    CreerElement(demande, u"Produit", ARecherche.Application->GetProduit());
    CreerElement(demande, u"Composant", ARecherche.Application->GetComposant());
    CreerElement(demande, u"Langue", EnMinuscules(ARecherche.Application->GetCodeLangue()));
    const TypeVersion version = ARecherche.Version.Couper(4);
    constexpr VueChaine noms[] = {u"Version", u"SousVersion", u"Release", u"SousRelease"};
    for (std::size_t i = 0; i < 4; ++i)
        CreerElement(demande, noms[i], Integer(version.Numeros[i]));
    CreerElement(demande, u"MagicKey", ARecherche.Jeton);
    // The element is left out altogether rather than sent as false.
    if (ARecherche.AvecMisesAJourEnTest)
        CreerElement(demande, u"Test", u"true");
    return DeUtf8(demande.EnXml());
}

// Asks the host once more, to tell a service that is down from one that only answers badly.
Chaine MessageErreurConnexion(const InfosDynamiquesPortType& AService, const Exception& AErreur,
                              std::stop_token AArret) {
    constexpr Cardinal nomInconnu = 12007;
    TypeUrlDecomposee url;
    url.TrySetUrlComplete(AService.Url);
    // Remains the diagnosis when the host answers the HEAD, whatever the status: the service can
    // be reached, so the connection isn't to blame.
    Chaine diagnostic = RS_Erreur;
    try {
        TransfererHttp({.Methode = u"HEAD",
                        .Https = url.Https,
                        .Serveur = url.NomServeur,
                        .Port = url.PortIp,
                        .Chemin = u"/",
                        .Arret = std::move(AArret)});
    } catch (const EExceptionWinhttp& e) {
        // The lack of any address is tested first, because a machine that is offline can't resolve
        // names either and would wrongly blame the DNS server.
        diagnostic = AdressesIPMachine().empty() ? RS_HorsLigne.Texte()
                     : e.Code() == nomInconnu    ? RS_Dns.Formater(url.NomServeur)
                                                 : RS_Indisponible.Texte();
    }
    // The details quote the failure of the real request, not that of the HEAD.
    return diagnostic + RS_Details.Formater(AErreur.Message());
}

Chaine Demander(const TypeRechercheMiseAJour& ARecherche, std::stop_token AArret) {
    if (ARecherche.Jeton.empty() || !ARecherche.Service.EstConnu())
        throw Exception(RS_Erreur.Texte() + u"\r\n\r\n" + RS_ServiceInconnu.Texte());
    try {
        // The stop token is passed on as a copy, since the handler below needs it again for its
        // own request.
        return ARecherche.Service.DemanderURLMiseAJour(TexteDemande(ARecherche), AArret);
    } catch (const EFauteSoap& e) {
        // Caught before the general case: a SOAP fault means that the service did answer, so its
        // message is shown and the connection isn't examined.
        throw EFauteSoap(RS_Erreur.Texte() + u"\r\n\r\n" + RS_MessageServeur.Texte() + e.Message());
    } catch (const Exception& e) {
        throw EExceptionMauvaiseConnection(MessageErreurConnexion(ARecherche.Service, e, AArret));
    }
}

TypeOffreMiseAJour LireOffre(VueChaine AReponse) {
    TDocumentXml document;
    try {
        document.Lire(AReponse);
    } catch (const EErreurXml&) {
        // The parser's own message is dropped in favour of a general one.
        throw Exception(RS_Erreur.Texte() + u"\r\n" + RS_ReponseInvalide.Texte());
    }
    TNoeudXml racine = document.Racine();
    // A readable answer with another root isn't an error: it gives an empty offer, without version
    // numbers.
    if (!racine.EstNomme(u"MiseAJour"))
        return {};
    TypeOffreMiseAJour offre = {.URL = TexteNoeud(racine.Enfant(u"URL")),
                                .URLDetailMAJ = TexteNoeud(racine.Enfant(u"URLDetailMAJ")),
                                .VersionCommerciale = TexteNoeud(racine.Enfant(u"VersionCommerciale")),
                                .DateMAJ = TexteNoeud(racine.Enfant(u"DateMAJ"))};
    // Limited before the conversion to Byte, which would otherwise wrap: 300 becomes 255 instead
    // of 44, and -1 becomes 0. A missing number counts as 0, so there are four in each case.
    for (VueChaine nom : {u"Version", u"SousVersion", u"Release", u"SousRelease"})
        offre.Version.Numeros.push_back(Byte(std::clamp(EntierNoeudOuDefaut(racine, nom, 0), 0, 255)));
    return offre;
}

Octets LireCertificat() {
    // The certificate lies beside the program under its full name: /opt/app/prog looks for
    // /opt/app/prog.pem.
    const std::string chemin = CheminProcessus() + ".pem";
    std::ifstream fichier(chemin, std::ios::binary);
    if (!fichier)
        throw Exception(RS_SansCertificat.Formater(DeUtf8(chemin)));
    return Octets(std::istreambuf_iterator<char>(fichier), {});
}

void TelechargerFichier(const Chaine& AUrl, const std::string& AFichier,
                        const TInstalleur::TypeProgression& AProgression, std::stop_token AArret) {
    TypeUrlDecomposee url;
    url.SetUrlComplete(AUrl);
    std::ofstream fichier(AFichier, std::ios::binary);
    // Turns a failed write, as on a full disk, into an exception; without it a truncated file
    // would pass for a complete one.
    fichier.exceptions(std::ios::failbit | std::ios::badbit);
    // Each piece goes to the file as it arrives, so a large installer is never held whole in
    // memory.
    const ReponseHttp reponse = TransfererHttp({
        .Https = url.Https,
        .Serveur = url.NomServeur,
        .Port = url.PortIp,
        .Chemin = url.ParamUrl + url.ExtraInfo,
        .Entetes = url.AutentificationBasique(),
        .TailleMaximale = TailleMaximaleInstalleur,
        .Recevoir = [&](VueOctets AOctets) { fichier << TexteDe(AOctets); },
        .Progression = AProgression,
        .Arret = std::move(AArret),
    });
    // Closed explicitly, because the last buffered bytes are written here and a failure must still
    // raise; the destructor would hide it.
    fichier.close();
    // The body of an error page is already in the file by now, so any status other than 200 has to
    // raise.
    if (reponse.Statut != u"200")
        throw Exception(reponse.Statut + u' ' + reponse.TexteStatut);
}

}  // namespace

TypeRechercheMiseAJour TypeRechercheMiseAJour::Preparer(TypeVersion AVersion,
                                                        Ref<IInformationApplication> AApplication) {
    // Read before the reference is moved into the result below, after which AApplication can't be
    // used.
    const GenreApplication genre = AApplication->GetGenreApplication();
    // These two kinds may go to any higher version. The others have to keep their first three
    // numbers.
    bool seule = genre == GenreApplication::Monoposte || genre == GenreApplication::Controleur;
    const TypeOptionsCommunProduits::MajAuto& options = OptionsCommunProduits.majautoserviceweb;
    // The global options and settings are read here once; the search itself then works from this
    // structure. With the trial switched off, an empty address is passed in its place.
    return {.Option = seule ? MajOR_VersionSuperieure : MajOR_VersionExacte,
            .Version = std::move(AVersion),
            .Application = std::move(AApplication),
            .Service = InfosDynamiquesPortType::Lire(options.urltestactive ? options.urltest : Chaine()),
            .Jeton = LireParametresEditeur().JetonMaj,
            .AvecMisesAJourEnTest = options.testserveurmaj};
}

// A program of other first numbers would no longer be let in by those that it was meant to join.
std::optional<TypeOffreMiseAJour> RechercherMiseAJour(const TypeRechercheMiseAJour& ARecherche,
                                                      std::stop_token AArret) {
    const Chaine reponse = Demander(ARecherche, std::move(AArret));
    if (reponse.empty())
        return std::nullopt;
    TypeOffreMiseAJour offre = LireOffre(reponse);
    bool convient =
        ARecherche.Option == MajOR_VersionSuperieure || offre.Version.Couper(3) == ARecherche.Version.Couper(3);
    // Newness is measured against the running program's version, which may differ from the version
    // searched for. An equal one is no update.
    if (!convient || offre.Version <= ARecherche.Application->GetVersionApplication())
        return std::nullopt;
    return offre;
}

TInstalleur::TInstalleur() : FDossier((std::filesystem::temp_directory_path() / "sylvaro-XXXXXX").string()) {
    // mkdtemp replaces the six X in place, in the string's own buffer, and creates a folder that
    // only its owner can enter. The program's path can therefore be built only afterwards.
    if (!mkdtemp(FDossier.data()))
        throw EOSError(DeUtf8(FDossier), errno);
    FProgramme = FDossier + "/Setup_" + EnUtf8(TOvFactoryGUID::CreateGUID()) + ".exe";
}

TInstalleur::~TInstalleur() {
    std::error_code ignoree;
    // The variant with an error code is used because a destructor mustn't throw. An empty name
    // means that Lancer has handed the folder over to the started program.
    if (!FDossier.empty())
        std::filesystem::remove_all(FDossier, ignoree);
}

std::unique_ptr<TInstalleur> TInstalleur::Telecharger(const Chaine& AUrl, const TypeProgression& AProgression,
                                                      std::stop_token AArret) {
    try {
        // Read before anything is downloaded, so a missing certificate fails at once.
        const Octets certificat = LireCertificat();
        // Owned from here on, so any later failure removes the folder and whatever was downloaded
        // into it.
        std::unique_ptr<TInstalleur> installeur(new TInstalleur);
        const std::string signe = installeur->FDossier + "/signe";
        TelechargerFichier(AUrl, signe, AProgression, std::move(AArret));
        // The program is what gets extracted from the signed message under this certificate; the
        // downloaded file itself is never run.
        if (!ExtraireMessageSigne(signe, installeur->FProgramme, certificat))
            throw Exception(RS_NonSigne);
        std::filesystem::remove(signe);
        // The extracted file needs the right to execute. This replaces its permissions, leaving
        // read, write and execute to the owner alone.
        std::filesystem::permissions(installeur->FProgramme, std::filesystem::perms::owner_all);
        return installeur;
    } catch (const std::exception&) {
        // Standard library errors, such as those of the file system, are caught along with the
        // program's own. The text has to be fetched here, while the exception is still being
        // handled.
        throw EExceptionEchecTelech(RS_Telechargement.Texte() + RS_Details.Formater(MessageExceptionCourante()));
    }
}

// Its one argument: without questions, where the program lies, and whose end to wait for.
void TInstalleur::Lancer() {
    // Joining an empty name adds the final separator: /opt/app/prog gives /opt/app/.
    const std::string dossier = std::filesystem::path(CheminProcessus()).parent_path() / "";
    try {
        // For process 4242 the argument reads "silencieux;/opt/app/;4242;".
        LancerProgramme({FProgramme, "silencieux;" + dossier + ";" + std::to_string(getpid()) + ";"});
    } catch (const EOSError& e) {
        throw EExceptionEchecTelech(RS_Installation.Texte() + RS_Details.Formater(e.Message()));
    }
    // Comes only after a successful start: the destructor then spares the folder. After a failed
    // one the name is still there and everything is removed.
    FDossier.clear();
}

bool EstMAJAutomatiqueActivee() {
    // Only "0" switches updates off; any other value, even an empty one, leaves them on.
    return LireValeurSession(ValeurMAJ) != u"0";
}

void EcrireMAJAutomatique(bool AActivee) {
    EcrireValeurSession(ValeurMAJ, AActivee ? u"1" : u"0");
}

bool EstSurDisqueLocal() {
    return TOvPartition::ProgrammeEstSurDisqueLocal();
}
