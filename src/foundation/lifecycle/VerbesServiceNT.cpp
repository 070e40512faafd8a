#include "foundation/lifecycle/VerbesServiceNT.h"

#include "foundation/lifecycle/LigneDeCommande.h"
#include "foundation/lifecycle/ServiceControlManager.h"
#include "foundation/messages/I_MessageSimple.h"

TEXTE_TRADUISIBLE(VerbesServiceNT, Installe,
                  u"Au prochain démarrage de l'ordinateur %s sera exécuté comme un service.");
TEXTE_TRADUISIBLE(VerbesServiceNT, Desinstalle,
                  u"Au prochain démarrage de l'ordinateur %s ne sera plus exécuté comme un service.");
TEXTE_TRADUISIBLE(VerbesServiceNT, ParametreManquant, u"Paramètre \"%s\" manquant");

namespace {

constexpr VueChaine VerbeInstaller = u"InstallerServiceNT", VerbeDesinstaller = u"DesinstallerServiceNT",
                    VerbeDesinstallerTous = u"DesinstallerServicesNTOrvane";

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
        if (std::any_of(std::begin(avecValeur), std::end(avecValeur), est))
            ++i;
        else if (std::none_of(std::begin(seuls), std::end(seuls), est))
            parametres.push_back(TCmdLine::ParamStr(i));
    }
    return parametres;
}

void TraiterVerbe(VueChaine AVerbe) {
    if (AVerbe == VerbeDesinstallerTous) {
        Chaine rapport = TServiceControlManager::DesinstallerServicesOrvane(Exiger(u"Critere"));
        if (!rapport.empty())
            AfficherMessageSimple({.Texte = rapport});
        return;
    }
    Chaine identifiant = Exiger(u"Identifiant");
    if (AVerbe == VerbeDesinstaller)
        return DesinstallerServiceNT(identifiant, Exiger(u"NomApplication"));
    TServiceNTOrvane service = {.FIdentifiant = identifiant,
                                .FTitre = Exiger(u"Titre"),
                                .FDescription = Exiger(u"Descriptif"),
                                .FParametresLigneDeCommande = ParametresDuService(),
                                .FIdentite = TCmdLine::ValeurParam(CommutateurIdentite).value_or(Chaine())};
    InstallerServiceNT(service, Exiger(u"NomApplication"));
}

}  // namespace

std::optional<Integer> TraiterVerbesServiceNT() {
    for (VueChaine verbe : {VerbeDesinstallerTous, VerbeDesinstaller, VerbeInstaller}) {
        if (!TCmdLine::ValeurParam(verbe))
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
    TServiceControlManager::InstallerServiceNT(AService);
    Annoncer(RS_Installe, ANomApplication, u"install");
}

void DesinstallerServiceNT(const Chaine& AIdentifiant, const Chaine& ANomApplication) {
    TServiceControlManager::DesinstallerServiceNT(AIdentifiant);
    Annoncer(RS_Desinstalle, ANomApplication, u"uninstall");
}
