#pragma once
// The program as a service of the system: what it is called there, how it is started, and what it tells of its state.
//
// Started with the switch "svc", it is the same program: it only tells the service manager when it is ready and when it stops.
#include "platform/Types.h"

struct TServiceNTOrvane {
    Chaine FIdentifiant;  // letters, digits, and ".", "-", "_"
    Chaine FTitre;
    Chaine FDescription;
    TableauChaine FParametresLigneDeCommande;
    // The scrambled login and password. They have no place on a command line, which every user of the machine can read: an
    // installed service finds them in a file of its own.
    Chaine FIdentite;

    // The process was started by the service manager.
    static bool EstLance();
    // The identity given to this process: in the file that its switch names, behind the switch "L" as older installations
    // do, or else in the file "Identite" of the program's folder. Empty without any; raises EFOpenError when the file can't
    // be read.
    static Chaine LireIdentite();
    // Into that file, for its owner alone. Answers where it is.
    static Chaine EcrireIdentite(VueChaine AIdentite);

    // Nobody hears them when the process isn't a service.
    static void SignalerDemarrage();
    static void SignalerArret();
};

// By which a process is given its identity.
constexpr VueChaine CommutateurIdentite = u"L";
constexpr VueChaine CommutateurFichierIdentite = u"FichierIdentite";
