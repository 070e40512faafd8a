#pragma once
// Switches of the maker's products for their developers and their support: which services they call, and where trials of those
// services answer.
#include "serialisation/options/DeclOption.h"

struct TypeOptionsCommunProduits {
    // A service's trial address, used in place of its own while it is active.
    struct ServiceWeb {
        Boolean urltestactive = false;
        Chaine urltest;
    };
    struct MajAuto {
        Boolean actif = true;
        Boolean testserveurmaj = false;
        Boolean urltestactive = false;
        Chaine urltest;
        Integer timersleep = 0;
    };
    struct PasserelleSMS {
        Boolean Envoyer = true;
        Boolean TracerEnvoi = false;
        Boolean TracerReponse = false;
        Boolean ModeTest = false;
        Chaine NomServeurTest;
        Integer PortServeurTest = 80;
        Integer VersionGestionnaireSMS = 30;
    };
    struct Notifiant {
        Integer Seuil = 20;
        Integer NbNotifications = 10;
    };

    Boolean debug = false;
    Boolean autoriser_mdpSPR_vide = false;
    Boolean autoriser_motdepasseadminvide = false;
    Boolean tracetachecompactage = false;
    ServiceWeb demandeexportsts;
    ServiceWeb demandeexportent;
    MajAuto majautoserviceweb;
    ServiceWeb infosdynserviceweb;
    PasserelleSMS SMS;
    Boolean VerifRegistreMenuOrvane = true;
    Notifiant NotifiantReseau;
    Boolean TracesThreadEcoute = false;
};
DECRIRE(TypeOptionsCommunProduits::ServiceWeb, urltestactive, urltest)
DECRIRE(TypeOptionsCommunProduits::MajAuto, actif, testserveurmaj, urltestactive, urltest, timersleep)
DECRIRE(TypeOptionsCommunProduits::PasserelleSMS, Envoyer, TracerEnvoi, TracerReponse, ModeTest, NomServeurTest,
        PortServeurTest, VersionGestionnaireSMS)
DECRIRE(TypeOptionsCommunProduits::Notifiant, Seuil, NbNotifications)
DECRIRE(TypeOptionsCommunProduits, debug, autoriser_mdpSPR_vide, autoriser_motdepasseadminvide, tracetachecompactage,
        demandeexportsts, demandeexportent, majautoserviceweb, infosdynserviceweb, SMS, VerifRegistreMenuOrvane,
        NotifiantReseau, TracesThreadEcoute)

inline constinit TypeOptionsCommunProduits OptionsCommunProduits;

extern const DeclNomOptions DeclOptionsCommunProduits;
