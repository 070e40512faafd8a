#include "screens/FicheParametresAdresseConnexion.h"

#include "http/settings/ParametresServeurHttp.h"

TEXTE_TRADUISIBLE(FicheParametresAdresseConnexion, Publication, u"Publication");
TEXTE_TRADUISIBLE(FicheParametresAdresseConnexion, Port, u"&Port du serveur :");
TEXTE_TRADUISIBLE(FicheParametresAdresseConnexion, Logs, u"&Tenir le journal des événements");
TEXTE_TRADUISIBLE(FicheParametresAdresseConnexion, AutoriserOrvane,
                  u"Autoriser l'assistance &Orvane à consulter les journaux");
TEXTE_TRADUISIBLE(FicheParametresAdresseConnexion, Compression, u"&Compresser les pages");
TEXTE_TRADUISIBLE(FicheParametresAdresseConnexion, KeepAlive, u"&Maintien des connexions :");
TEXTE_TRADUISIBLE(FicheParametresAdresseConnexion, SelonNavigateur, u"Selon le navigateur");
TEXTE_TRADUISIBLE(FicheParametresAdresseConnexion, Toujours, u"Toujours");
TEXTE_TRADUISIBLE(FicheParametresAdresseConnexion, Jamais, u"Jamais");

using Parametres = IGestionParametresServeurHttp;

TFicheParametresAdresseConnexion::TFicheParametresAdresseConnexion() : TAffichage(u"PRM_PUB", RS_Publication) {
    NOMMER(EditPort);
    NOMMER(CBLogs);
    NOMMER(CBAutoriserOrvane);
    NOMMER(CBCompression);
    NOMMER(ComboKeepAlive);
    ComboKeepAlive.addItems({EnQt(RS_SelonNavigateur), EnQt(RS_Toujours), EnQt(RS_Jamais)});

    Reglage(RS_Port, EditPort, &Parametres::GetPort, &Parametres::SetPort);
    Reglage(RS_Logs, CBLogs, &Parametres::GetOptionActiverLesLogs, &Parametres::SetOptionActiverLesLogs);
    Reglage(RS_AutoriserOrvane, CBAutoriserOrvane, &Parametres::GetOptionAutoriserOrvane,
            &Parametres::SetOptionAutoriserOrvane);
    Reglage(RS_Compression, CBCompression, &Parametres::GetOptionActiverCompression,
            &Parametres::SetOptionActiverCompression);
    Reglage(RS_KeepAlive, ComboKeepAlive, &Parametres::GetKeepAlive, &Parametres::SetKeepAlive);
}

void TFicheParametresAdresseConnexion::Actualiser() {
    TAffichage::Actualiser();
    CBAutoriserOrvane.setEnabled(CBLogs.isChecked() && !GetGestionParametresServeurHttp()->GetAdressesOrvane().empty());
}
