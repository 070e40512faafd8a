#include "foundation/lifecycle/VerbesServiceNT.h"

#include <filesystem>

#include "foundation/lifecycle/Administrateur.h"
#include "foundation/lifecycle/LigneDeCommande.h"
#include "foundation/lifecycle/ServiceControlManager.h"
#include "foundation/messages/I_MessageSimple.h"
#include "platform/files/Fichiers.h"
#include "platform/system/Terminal.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(VerbesServiceNT, Installe,
                  u"Au prochain démarrage de l'ordinateur %s sera exécuté comme un service.");
TEXTE_TRADUISIBLE(VerbesServiceNT, Desinstalle,
                  u"Au prochain démarrage de l'ordinateur %s ne sera plus exécuté comme un service.");
TEXTE_TRADUISIBLE(VerbesServiceNT, ParametreManquant, u"Paramètre \"%s\" manquant");

namespace {

constexpr VueChaine VerbeInstaller = u"InstallerServiceNT", VerbeDesinstaller = u"DesinstallerServiceNT",
                    VerbeDesinstallerTous = u"DesinstallerServicesNTOrvane";
constexpr VueChaine IdentiteSurEntreeStandard = u"-";

void Annoncer(const TexteTraduisible& ATexte, const Chaine& ANomApplication, VueChaine ACommutateurSilence) {
    if (!TCmdLine::ValeurParam(ACommutateurSilence))
        AfficherMessageSimple({.Texte = ATexte.Formater(ANomApplication)});
}

Chaine Exiger(VueChaine AParametre) {
    std::optional<Chaine> valeur = TCmdLine::ValeurParam(AParametre);
    if (!valeur)
        throw Exception(RS_ParametreManquant.Formater(AParametre));
    return *valeur;
}

// What isn't said to the installer is said to the service.
TableauChaine ParametresDuService() {
    constexpr VueChaine seuls[] = {VerbeInstaller, VerbeDesinstaller, u"install"};
    constexpr VueChaine avecValeur[] = {u"Identifiant",    u"Titre",   u"Descriptif",      u"Groupe",
                                        u"NomApplication", u"Critere", CommutateurIdentite};
    TableauChaine parametres;
    for (Integer i = 1; i <= TCmdLine::ParamCount(); ++i) {
        auto est = [i](VueChaine ACommutateur) { return TCmdLine::IemeParametreEst(i, ACommutateur); };
        if (std::ranges::any_of(avecValeur, est) || std::ranges::any_of(VariablesInstallation, est))
            ++i;
        else if (std::ranges::none_of(seuls, est))
            parametres.push_back(TCmdLine::ParamStr(i));
    }
    parametres.insert(parametres.end(), TCmdLine::ParamsDbg().begin(), TCmdLine::ParamsDbg().end());
    return parametres;
}

// Whoever asks for an administrator's rights passes no environment on: switches of the same names carry it.
void LireEnvironnement() {
    for (VueChaine nom : VariablesInstallation) {
        std::optional<Chaine> valeur = TCmdLine::ValeurParam(nom);
        if (valeur && nom == VariableDossier)
            DefinirDossierProgramme(std::filesystem::absolute(EnUtf8(*valeur)).string());
        else if (valeur)
            setenv(EnUtf8(nom).c_str(), EnUtf8(*valeur).c_str(), 1);
    }
}

Chaine Identite() {
    Chaine identite = TCmdLine::ValeurParam(CommutateurIdentite).value_or(Chaine());
    return identite == IdentiteSurEntreeStandard ? DemanderLigne({}, true) : identite;
}

// In this process, which takes the rights of root.
void ExecuterInstallation(const TServiceNTOrvane& AService, const Chaine& ANomApplication) {
    TServiceControlManager::InstallerServiceNT(AService);
    Annoncer(RS_Installe, ANomApplication, u"install");
}

void ExecuterDesinstallation(const Chaine& AIdentifiant, const Chaine& ANomApplication) {
    TServiceControlManager::DesinstallerServiceNT(AIdentifiant);
    Annoncer(RS_Desinstalle, ANomApplication, u"uninstall");
}

void ExecuterDesinstallationDeTous(const Chaine& ACritere) {
    Chaine rapport = TServiceControlManager::DesinstallerServicesOrvane(ACritere);
    if (!rapport.empty())
        AfficherMessageSimple({.Texte = rapport});
}

void TraiterVerbe(VueChaine AVerbe) {
    if (AVerbe == VerbeDesinstallerTous)
        return ExecuterDesinstallationDeTous(Exiger(u"Critere"));
    Chaine identifiant = Exiger(u"Identifiant");
    if (AVerbe == VerbeDesinstaller)
        return ExecuterDesinstallation(identifiant, Exiger(u"NomApplication"));
    LireEnvironnement();
    TServiceNTOrvane service = {.FIdentifiant = identifiant,
                                .FTitre = Exiger(u"Titre"),
                                .FDescription = Exiger(u"Descriptif"),
                                .FParametresLigneDeCommande = ParametresDuService(),
                                .FIdentite = Identite()};
    ExecuterInstallation(service, Exiger(u"NomApplication"));
}

TableauChaine ArgumentsDuVerbe(VueChaine AVerbe, std::initializer_list<std::pair<VueChaine, Chaine>> AParametres) {
    TableauChaine arguments = {u'-' + Chaine(AVerbe)};
    for (const auto& [nom, valeur] : AParametres)
        arguments.insert(arguments.end(), {u'-' + Chaine(nom), valeur});
    return arguments;
}

}  // namespace

std::optional<Integer> TraiterVerbesServiceNT() {
    for (VueChaine verbe : {VerbeDesinstallerTous, VerbeDesinstaller, VerbeInstaller}) {
        if (!TCmdLine::VerbeDemande(verbe))
            continue;
        try {
            TraiterVerbe(verbe);
            return 0;
        } catch (...) {
            AfficherExceptionCourante();
            return 1;
        }
    }
    return std::nullopt;
}

void InstallerServiceNT(const TServiceNTOrvane& AService, const Chaine& ANomApplication) {
    if (!PeutDemanderLesDroits())
        return ExecuterInstallation(AService, ANomApplication);
    TableauChaine arguments =
        ArgumentsDuVerbe(VerbeInstaller, {{u"Identifiant", AService.FIdentifiant},
                                          {u"Titre", AService.FTitre},
                                          {u"Descriptif", AService.FDescription},
                                          {u"NomApplication", ANomApplication},
                                          {CommutateurIdentite, Chaine(IdentiteSurEntreeStandard)}});
    for (const auto& [nom, valeur] : TServiceNTOrvane::Environnement())
        arguments.insert(arguments.end(), {u'-' + nom, valeur});
    arguments.push_back(u"--");  // a planning may be called like a verb
    arguments.insert(arguments.end(), AService.FParametresLigneDeCommande.begin(),
                     AService.FParametresLigneDeCommande.end());
    ExecuterEnAdministrateur(arguments, AService.FIdentite);
}

void DesinstallerServiceNT(const Chaine& AIdentifiant, const Chaine& ANomApplication) {
    if (!PeutDemanderLesDroits())
        return ExecuterDesinstallation(AIdentifiant, ANomApplication);
    ExecuterEnAdministrateur(
        ArgumentsDuVerbe(VerbeDesinstaller, {{u"Identifiant", AIdentifiant}, {u"NomApplication", ANomApplication}}));
}

void DesinstallerServicesNTOrvane(const Chaine& ACritere) {
    if (!PeutDemanderLesDroits())
        return ExecuterDesinstallationDeTous(ACritere);
    ExecuterEnAdministrateur(ArgumentsDuVerbe(VerbeDesinstallerTous, {{u"Critere", ACritere}}));
}
