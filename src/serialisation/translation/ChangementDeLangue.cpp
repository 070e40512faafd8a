/*
 * Chooses a language module from the lines of Config.lng, may refresh it from a web folder, and
 * puts its texts in place of the current dictionary. Choosing by locale leads to loading by file
 * name, which refreshes, reads, asks the listeners and only then replaces. A failed refresh is
 * logged and the file on disk is tried; an unreadable module or a refusal leaves the current texts
 * in force. The configuration and the listeners share one state, which reads the configuration
 * once, when it is created.
 */
#include "serialisation/translation/ChangementDeLangue.h"

#include "foundation/io/ClientHttp.h"
#include "foundation/objects/ClasseFinalisable.h"
#include "foundation/text/ChainesUtiles.h"
#include "foundation/text/CodeLangueInterface.h"
#include "foundation/text/SautsDeLigne.h"
#include "platform/codecs/Cryptographie.h"
#include "platform/files/Fichiers.h"
#include "platform/text/CodesLocale.h"
#include "platform/text/Texte.h"
#include "serialisation/translation/TableTraductions.h"
#include "serialisation/translation/Traduction.h"

TEXTE_TRADUISIBLE(ChangementDeLangue, InstallationIncorrecte,
                  u"Installation incorrecte : impossible de charger le module de ressources.");
TEXTE_TRADUISIBLE(ChangementDeLangue, ConfigurationIncorrecte, u"Fichier Config.lng incorrect");
TEXTE_TRADUISIBLE(ChangementDeLangue, ModuleInutilisable, u"Le module de langue \"%s\" est inutilisable. %s");
TEXTE_TRADUISIBLE(ChangementDeLangue, ModuleSansTexte, u"Il est absent ou ne contient aucun texte.");
TEXTE_TRADUISIBLE(ChangementDeLangue, ReponseHttp, u"%s : réponse %s du serveur");
TEXTE_TRADUISIBLE(ChangementDeLangue, EmpreinteFausse, u"Le fichier reçu n'a pas l'empreinte annoncée.");

namespace {

constexpr VueChaine FichierConfiguration = u"\\Config.lng";
constexpr VueChaine FinDeLigne = u"\r\n";

Chaine LireConfiguration() {
    try {
        std::optional<Octets> contenu = LireFichier(FichierConfiguration);
        // A missing file gives an empty text, as does a failed reading, which is also logged.
        // NomModulePourLaLocale then names no module.
        return contenu ? AjusterSautsDeLigne(DeAnsi(TexteDe(*contenu))) : Chaine();
    } catch (const Exception& e) {
        Consigner(e.Message());
        return {};
    }
}

struct EtatLangue {
    const Chaine Configuration = LireConfiguration();
    std::vector<Ref<INotifiableChangementDeLangue>> Notifiables;

    // Of a key behind the first line.
    Chaine Valeur(VueChaine ACle) const {
        VueChaine reste = Configuration;
        // The line break before the key ties it to the start of a line. In
        // "fr=a.lng\r\nMenuChangementDeLangue=Visible", this step drops everything up to the
        // second "=", and the next one returns "Visible".
        ExtraireJusquASeparateur(reste, Chaine(FinDeLigne).append(ACle) + u'=');
        return Chaine(ExtraireJusquASeparateur(reste, FinDeLigne));
    }
};

EtatLangue& Etat() {
    return TSingleton<EtatLangue>::Objet();
}

// Raises Exception unless the server gives it.
Octets Telecharger(const TypeUrlDecomposee& AUrl, const Chaine& AChemin) {
    TRequeteHttp requete({nullptr, AUrl.NomServeur, AUrl.PortIp}, u"GET", AChemin, AUrl.Https);
    requete.Executer({}, AUrl.AutentificationBasique());
    // Any other status raises, even another success such as 204.
    if (requete.StatutReponse() != u"200")
        throw Exception(RS_ReponseHttp.Formater(AChemin, requete.StatutReponse()));
    return requete.Reponse();
}

// The web folder holds each module's digest too, in a file named after it and ".md5". What has been received takes the
// module's place only when it has that digest.
void MettreAJour(const Chaine& AFichier, const Chaine& ADossierWeb, TCustomTraceur& ATraceur) {
    TypeUrlDecomposee url;
    url.SetUrlComplete(ADossierWeb + Chaine(NomDeFichier(AFichier)));
    // The trace below shows the address, so it is built from a copy without the user name and
    // password.
    TypeUrlDecomposee sansIdentifiants = url;
    sansIdentifiants.Identifiant.clear();
    sansIdentifiants.MotDePasse.clear();
    Chaine adresse;
    sansIdentifiants.TryGetUrlComplete(adresse);
    ATraceur.TracerChaine(u"Mise à jour de " + AFichier + u" depuis " + adresse);

    Chaine annonce = DeAnsi(TexteDe(Telecharger(url, url.ParamUrl + u".md5")));
    // An MD5 digest has 16 bytes, hence 32 hexadecimal digits. The view points into annonce, which
    // must live as long as estConforme is used.
    VueChaine empreinte = SansBlancs(annonce).substr(0, 2 * sizeof(EmpreinteMD5));  // a file name may follow
    auto estConforme = [&](VueOctets AModule) {
        return EgauxSansCasseAscii(EmpreinteMD5EnHexa(CalculerMD5(AModule)), empreinte);
    };
    std::optional<Octets> actuel = LireFichier(AFichier);
    // A missing file goes the same way as one with another digest: it is downloaded.
    if (actuel && estConforme(*actuel)) {
        ATraceur.TracerChaine(AFichier + u" MD5 OK, pas de MAJ");
    } else {
        ATraceur.TracerChaine(AFichier + u" MD5 invalide, mise à jour nécessaire");
        Octets nouveau = Telecharger(url, url.ParamUrl);
        if (!estConforme(nouveau))
            throw Exception(RS_EmpreinteFausse);
        RemplacerFichier(AFichier, nouveau);
    }
    ATraceur.TracerChaine(AFichier + u" est à jour");
}

// The texts of a file, or the program's own without one, completed by these. Raises Exception.
TTableTraductions LireModule(const Chaine& AFichier) {
    TTableTraductions table;
    if (!AFichier.empty()) {
        std::optional<Octets> contenu = LireFichier(AFichier);
        // A file that yields no text is refused like an absent one; an empty name skips this step
        // and leaves the program's texts alone.
        if (!contenu || table.AjouterModule(DeUtf8(TexteDe(*contenu))) == 0)
            throw Exception(RS_ModuleSansTexte);
    }
    table.AjouterTextesDuProgramme();
    return table;
}

}  // namespace

void TChangementDeLangue::ChargerModuleDeDemarrage() {
    bool charge = false;
    try {
        charge = ChargerModuleDeRessources(0);
    } catch (const Exception& e) {
        Consigner(e.Message());
    }
    // A false answer, an exception logged above and an interface locale of 0 all end in the same
    // failure.
    if (!charge || LocaleInterface() == 0)
        throw Exception(RS_InstallationIncorrecte);
}

bool TChangementDeLangue::ChargerModuleDeRessources(Cardinal ALocale, MiseAJourModule AMiseAJour,
                                                    TCustomTraceur& ATraceur) {
    Chaine module = NomModulePourLaLocale(ALocale, true);
    // Without a module, 0 and French go on with an empty name, and so with the program's own
    // texts. Another language, such as German, is refused.
    if (module.empty() && ALocale != 0 && CodesDeLocale(ALocale).Langue != u"fr")
        return false;
    return ChargerModuleDeRessources(module, AMiseAJour, ATraceur);
}

bool TChangementDeLangue::ChargerModuleDeRessources(const Chaine& AFichierRessources, MiseAJourModule AMiseAJour,
                                                    TCustomTraceur& ATraceur) {
    Chaine dossierWeb = Etat().Valeur(u"CheminMiseAJour");
    if (AMiseAJour == MiseAJourModule::Oui && !dossierWeb.empty() && !AFichierRessources.empty()) {
        try {
            MettreAJour(AFichierRessources, dossierWeb, ATraceur);
        } catch (const Exception& e) {
            Chaine echec = u"Échec de la mise à jour de " + AFichierRessources;
            ATraceur.TracerChaine(echec);
            Consigner(echec + u". " + e.Message());
        }
    }

    TTableTraductions table;
    try {
        // The table is built aside, so that nothing has changed yet if the reading fails or a
        // listener refuses.
        table = LireModule(AFichierRessources);
    } catch (const Exception& e) {
        Consigner(RS_ModuleInutilisable.Formater(AFichierRessources, e.Message()));
        return false;
    }
    // Some may come or go while they are asked and told.
    std::vector<Ref<INotifiableChangementDeLangue>> notifiables = Etat().Notifiables;
    // Everyone is asked before anything is replaced. The first refusal ends the loading, and those
    // already asked hear no more of it.
    for (const auto& notifiable : notifiables) {
        if (!notifiable->AutoriserChangementDeLangue(AFichierRessources))
            return false;
    }
    if (!AFichierRessources.empty())
        ATraceur.TracerChaine(u"Chargement de " + AFichierRessources);
    // Comes before the notifications, so that listeners who fetch their texts again find the new
    // ones.
    TDictionnaireTraductions::Remplacer(std::move(table));
    for (const auto& notifiable : notifiables)
        notifiable->ChangementDeLangueEffectue(AFichierRessources);
    return true;
}

Chaine TChangementDeLangue::NomModulePourLaLocale(Cardinal ALocale, bool AAvecVerifPresence) {
    VueChaine reste = Etat().Configuration;
    if (reste.empty())
        return {};
    bool peutEtreRecu = !Etat().Valeur(u"CheminMiseAJour").empty();
    CodesLocale codes = CodesDeLocale(ALocale);  // none for 0
    // For 0 both codes are empty and this is "-", which leaves the "Defaut" line to match.
    Chaine langueEtPays = codes.Langue + u'-' + codes.Pays;
    while (!reste.empty()) {
        VueChaine nom = ExtraireJusquASeparateur(reste, FinDeLigne);
        if (nom.find(u'=') == VueChaine::npos)
            continue;
        VueChaine cle = ExtraireJusquASeparateur(nom, u'=');
        // The first usable line wins, not the most precise. For fr-CA, "fr=a.lng" placed before
        // "fr-CA=b.lng" gives a.lng, so precise keys belong first and "Defaut" last.
        if (cle != langueEtPays && cle != codes.Langue && cle != u"Defaut")
            continue;
        Chaine module = u'\\' + Chaine(nom);
        // With a web folder configured, a module absent from the disk is accepted, since the
        // refresh may bring it.
        if (!AAvecVerifPresence || peutEtreRecu || FichierExiste(module))
            return module;
    }
    // Reached when the configuration has text but no usable line; an empty one has already
    // returned an empty name.
    throw Exception(RS_ConfigurationIncorrecte);
}

bool TChangementDeLangue::MenuChangementDeLangueAutorise() {
    return Etat().Valeur(u"MenuChangementDeLangue") == u"Visible";
}

void TChangementDeLangue::EnregistrerNotifiable(Ref<INotifiableChangementDeLangue> ANotifiable) {
    // Duplicates aren't looked for: a listener registered twice is told twice and must be removed
    // twice.
    Etat().Notifiables.push_back(std::move(ANotifiable));
}

bool TChangementDeLangue::DesenregistrerNotifiable(const Ref<INotifiableChangementDeLangue>& ANotifiable) {
    auto& notifiables = Etat().Notifiables;
    auto notifiable = std::find(notifiables.begin(), notifiables.end(), ANotifiable);
    if (notifiable == notifiables.end())
        return false;
    // Removes the first match only. A loading in progress works on its own copy of the list and
    // isn't disturbed.
    notifiables.erase(notifiable);
    return true;
}
