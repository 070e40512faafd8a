#include "application/Aide.h"

#include "foundation/lifecycle/LigneDeCommande.h"
#include "platform/system/Terminal.h"
#include "platform/text/Format.h"

TEXTE_TRADUISIBLE(Aide, Usage,
                  u"Usage : sylvaro [commutateurs]     publie un planning ; Ctrl+C l'arrête\r\n"
                  u"        sylvaro verbe [arguments]  fait ce que dit le verbe, et se termine\r\n");
TEXTE_TRADUISIBLE(Aide, Commutateurs,
                  u"Commutateurs :\r\n"
                  u"  -P NOM                  le planning à demander au contrôleur\r\n"
                  u"  -CU PORT                cherche le contrôleur sur le réseau local (49300)\r\n"
                  u"  -CT PORT [-CA ADRESSE]  le joint à cette adresse (localhost)\r\n"
                  u"  -ST PORT [-SA ADRESSE]  joint le serveur de données sans passer par lui\r\n"
                  u"  -FichierIdentite F      lit l'identité dans F (\"Identite\", dans le dossier du programme)\r\n"
                  u"  -svc                    s'exécute comme service\r\n"
                  u"  --help                  affiche cette aide\r\n");
TEXTE_TRADUISIBLE(Aide, Verbes,
                  u"Verbes :\r\n"
                  u"  -EnregistrerIdentite [-FichierIdentite F]\r\n"
                  u"                          demande le compte sous lequel se connecter, et le garde\r\n"
                  u"  -EnregistrerCleENT      demande la clé partagée avec le pont CAS, et la garde\r\n"
                  u"  -ParametresSmtp [-NomServeur S ...] [-MotDePasse]\r\n"
                  u"                          montre ou modifie les paramètres d'envoi des e-mails\r\n"
                  u"  -TesterSmtp             les essaie, et montre le dialogue avec le serveur\r\n"
                  u"  -TesterSms              dit si cette machine joint le serveur de SMS\r\n"
                  u"  -MettreAJour VERSION    installe cette version du programme, par exemple 10.0.5.4\r\n"
                  u"  -Assistance [-Base F]   pose une question au service d'assistance, et y joint la base F\r\n"
                  u"  -InstallerServiceNT -Identifiant I -Titre T -Descriptif D -NomApplication N [commutateurs]\r\n"
                  u"                          installe le service\r\n"
                  u"  -DesinstallerServiceNT -Identifiant I -NomApplication N\r\n"
                  u"                          le désinstalle\r\n"
                  u"  -DesinstallerServicesNTOrvane -Critere C\r\n"
                  u"                          désinstalle tous ceux dont le titre contient C\r\n");
TEXTE_TRADUISIBLE(Aide, Environnement,
                  u"Environnement :\r\n"
                  u"  SYSERVEURHTTP_DOSSIER   le dossier des paramètres, des journaux et des données\r\n"
                  u"  SYSERVEURHTTP_PORT      le port HTTP d'un nouveau fichier de paramètres (80)\r\n"
                  u"  SYSERVEURHTTP_ADRESSE   la seule adresse où écouter (toutes)\r\n");

bool TraiterDemandeAide() {
    if (!TCmdLine::ValeurParam(u"-help") && !TCmdLine::ValeurParam(u"h") && !TCmdLine::ValeurParam(u"?"))
        return false;
    Chaine aide = RS_Usage;
    for (const TexteTraduisible* section : {&RS_Commutateurs, &RS_Verbes, &RS_Environnement})
        aide += u'\n' + section->Texte();
    AfficherTexte(aide);
    return true;
}
