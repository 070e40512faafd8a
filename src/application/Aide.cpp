#include "application/Aide.h"

#include "foundation/lifecycle/LigneDeCommande.h"
#include "foundation/lifecycle/ServiceNTOrvane.h"
#include "foundation/text/ChainesUtiles.h"
#include "messaging/mail/StockageParametresInternet.h"
#include "platform/Erreurs.h"
#include "platform/PrioriteLigne.h"
#include "platform/system/Terminal.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(Aide, Usage,
                  u"Usage : sylvaro [commutateurs]     publie un planning ; Ctrl+C l'arrête\r\n"
                  u"        sylvaro verbe [arguments]  fait ce que dit le verbe, et se termine\r\n");
TEXTE_TRADUISIBLE(Aide, Commutateurs, u"Commutateurs :\r\n");
TEXTE_TRADUISIBLE(Aide, Planning, u"le planning à demander au contrôleur");
TEXTE_TRADUISIBLE(Aide, Recherche, u"cherche le contrôleur sur le réseau local, à ce port (49300)");
TEXTE_TRADUISIBLE(Aide, Controleur, u"joint le contrôleur à ce port ...");
TEXTE_TRADUISIBLE(Aide, Serveur, u"joint le serveur de données, sans passer par le contrôleur, à ce port ...");
TEXTE_TRADUISIBLE(Aide, Adresse, u"... de cette adresse (localhost)");
TEXTE_TRADUISIBLE(Aide, Identite, u"lit l'identité dans F (\"Identite\", dans le dossier du programme)");
TEXTE_TRADUISIBLE(Aide, Service, u"s'exécute comme service");
TEXTE_TRADUISIBLE(Aide, Aide, u"affiche cette aide");
TEXTE_TRADUISIBLE(Aide, Verbes, u"Verbes :\r\n");
TEXTE_TRADUISIBLE(Aide, EnregistrerIdentite, u"demande le compte sous lequel se connecter, et le garde");
TEXTE_TRADUISIBLE(Aide, EnregistrerCleENT, u"demande la clé partagée avec le pont CAS, et la garde");
TEXTE_TRADUISIBLE(Aide, ParametresSmtp, u"montre ou modifie les paramètres d'envoi des e-mails");
TEXTE_TRADUISIBLE(Aide, TesterSmtp, u"les essaie, et montre le dialogue avec le serveur");
TEXTE_TRADUISIBLE(Aide, TesterSms, u"dit si cette machine joint le serveur de SMS");
TEXTE_TRADUISIBLE(Aide, MettreAJour, u"installe cette version du programme, par exemple 10.0.5.4");
TEXTE_TRADUISIBLE(Aide, Assistance, u"pose une question au service d'assistance, et y joint la base F");
TEXTE_TRADUISIBLE(Aide, Installer, u"installe le service, avec ces commutateurs et l'environnement que voici");
TEXTE_TRADUISIBLE(Aide, Desinstaller, u"le désinstalle");
TEXTE_TRADUISIBLE(Aide, DesinstallerTous, u"désinstalle tous ceux dont le titre contient C");
TEXTE_TRADUISIBLE(Aide, Environnement,
                  u"Environnement :\r\n"
                  u"  SYSERVEURHTTP_DOSSIER   le dossier des paramètres, des journaux et des données\r\n"
                  u"  SYSERVEURHTTP_PORT      le port HTTP d'un nouveau fichier de paramètres (80)\r\n"
                  u"  SYSERVEURHTTP_ADRESSE   la seule adresse où écouter (toutes)\r\n"
                  u"  TZ                      le fuseau horaire, par exemple Europe/Paris\r\n");
TEXTE_TRADUISIBLE(Aide, Inconnu, u"\"%s\" n'est pas un argument de sylvaro.");
TEXTE_TRADUISIBLE(Aide, EnTrop, u"sylvaro n'attend rien derrière \"%s\".");

namespace {

// The switches as the help shows them, each with what follows it, are also those that are understood; so are the silent ones,
// which the program gives itself or keeps for older installations.
struct TypeForme {
    VueChaine Forme;
    TexteTraduisible Texte;
    VueChaine Tus = {};
};

constexpr TypeForme Commutateurs[] = {
    {u"-P NOM", RS_Planning},
    {u"-CU PORT", RS_Recherche},
    {u"-CT PORT", RS_Controleur},
    {u"-CA ADRESSE", RS_Adresse},
    {u"-ST PORT", RS_Serveur},
    {u"-SA ADRESSE", RS_Adresse},
    {u"-FichierIdentite F", RS_Identite, u"-L IDENTITE"},
    {u"-svc", RS_Service},
    {u"--help", RS_Aide, u"-help -h -?"},
};

constexpr VueChaine AvecCommutateurs = u"[commutateurs]", ParametresSmtp = u"ParametresSmtp";

// A verb comes first in its form.
constexpr TypeForme Verbes[] = {
    {u"-EnregistrerIdentite [-FichierIdentite F]", RS_EnregistrerIdentite},
    {u"-EnregistrerCleENT", RS_EnregistrerCleENT},
    {u"-ParametresSmtp [-NomServeur S ...] [-MotDePasse]", RS_ParametresSmtp},
    {u"-TesterSmtp", RS_TesterSmtp},
    {u"-TesterSms", RS_TesterSms},
    {u"-MettreAJour VERSION", RS_MettreAJour},
    {u"-Assistance [-Base F]", RS_Assistance},
    {u"-InstallerServiceNT -Identifiant I -Titre T -Descriptif D -NomApplication N [commutateurs]", RS_Installer,
     u"-Groupe G -install -SYSERVEURHTTP_DOSSIER D -SYSERVEURHTTP_ADRESSE A -SYSERVEURHTTP_PORT P -TZ Z"},
    {u"-DesinstallerServiceNT -Identifiant I -NomApplication N", RS_Desinstaller, u"-uninstall"},
    {u"-DesinstallerServicesNTOrvane -Critere C", RS_DesinstallerTous},
};

bool EstCommutateur(Integer AIndice) {
    const Chaine argument = TCmdLine::ParamStr(AIndice);
    return argument.starts_with(u'-') || argument.starts_with(u'/');
}

VueChaine NomDuVerbe(const TypeForme& AVerbe) {
    return AVerbe.Forme.substr(1, AVerbe.Forme.find(u' ') - 1);
}

// How many arguments the switch at that place takes with itself; none when it isn't among these.
Integer Comprendre(VueChaine AForme, Integer AIndice) {
    while (!AForme.empty()) {
        VueChaine mot = ExtraireJusquASeparateur(AForme, u' ');
        mot.remove_prefix(mot.starts_with(u'['));
        const bool seul = mot.ends_with(u']') || AForme.empty() || AForme[0] == u'-' || AForme[0] == u'[';
        mot.remove_suffix(mot.ends_with(u']'));
        if (mot.starts_with(u'-') && TCmdLine::IemeParametreEst(AIndice, mot.substr(1)))
            return seul ? 1 : 2;
    }
    return 0;
}
Integer Comprendre(const TypeForme& AForme, Integer AIndice) {
    const Integer nombre = Comprendre(AForme.Forme, AIndice);
    return nombre ? nombre : Comprendre(AForme.Tus, AIndice);
}

Integer ComprendreCommutateur(Integer AIndice) {
    for (const TypeForme& commutateur : Commutateurs) {
        if (Integer nombre = Comprendre(commutateur, AIndice))
            return nombre;
    }
    return 0;
}

Integer ComprendreArgument(const TypeForme& AVerbe, Integer AIndice) {
    if (Integer nombre = Comprendre(AVerbe, AIndice))
        return nombre;
    if (AVerbe.Forme.ends_with(AvecCommutateurs))
        return ComprendreCommutateur(AIndice);
    const bool reglage =
        NomDuVerbe(AVerbe) == ParametresSmtp && std::ranges::any_of(ReglagesSmtp(), [&](const ReglageSmtp& AReglage) {
            return TCmdLine::IemeParametreEst(AIndice, AReglage.Nom);
        });
    return reglage ? 2 : 0;
}

// What is wrong with the command line. A service that was installed with other arguments goes on as before, and a planning may
// be named alone.
std::optional<Chaine> Refus() {
    const auto verbe = std::ranges::find_if(Verbes, TCmdLine::VerbeDemande, NomDuVerbe);
    const bool serveur = verbe == std::end(Verbes);
    if (serveur && (TServiceNTOrvane::EstLance() || (TCmdLine::ParamCount() == 1 && !EstCommutateur(1))))
        return std::nullopt;
    for (Integer i = 1; i <= TCmdLine::ParamCount();) {
        const Integer nombre = serveur ? ComprendreCommutateur(i) : ComprendreArgument(*verbe, i);
        if (nombre == 0) {
            // A password that somebody has typed behind the switch that asks for one isn't repeated.
            const bool inconnu = i == 1 || (EstCommutateur(i) && !TCmdLine::IemeParametreEst(i - 1, u"MotDePasse"));
            return inconnu ? RS_Inconnu.Formater(TCmdLine::ParamStr(i)) : RS_EnTrop.Formater(TCmdLine::ParamStr(i - 1));
        }
        i += nombre;
    }
    return std::nullopt;
}

Chaine LigneAide(const TypeForme& AForme) {
    constexpr std::size_t Marge = 24;
    const Chaine forme = u"  " + Chaine(AForme.Forme);
    return forme + (forme.size() < Marge ? Chaine(Marge - forme.size(), u' ') : u"\r\n" + Chaine(Marge, u' ')) + u"  " +
           AForme.Texte.Texte() + u"\r\n";
}

Chaine TexteAide() {
    Chaine aide = RS_Usage.Texte() + u"\r\n" + RS_Commutateurs.Texte();
    for (const TypeForme& commutateur : Commutateurs)
        aide += LigneAide(commutateur);
    aide += u"\r\n" + RS_Verbes.Texte();
    for (const TypeForme& verbe : Verbes)
        aide += LigneAide(verbe);
    return aide + u"\r\n" + RS_Environnement.Texte();
}

}  // namespace

std::optional<int> VerifierLigneDeCommande() {
    if (std::ranges::any_of(std::array<VueChaine, 4>{u"-help", u"help", u"h", u"?"}, TCmdLine::VerbeDemande)) {
        AfficherTexte(TexteAide());
        return 0;
    }
    const std::optional<Chaine> refus = Refus();
    if (!refus)
        return std::nullopt;
    Consigner(*refus, PrioriteLigne::Erreur);
    Consigner(u'\n' + Remplacer(TexteAide(), u"\r\n", u"\n"));
    return 2;
}
