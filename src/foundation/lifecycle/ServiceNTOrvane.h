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

    // Those of the variables below that this process has, with their values. What starts the installation later needs them.
    static std::vector<std::pair<Chaine, Chaine>> Environnement();

    // Nobody hears them when the process isn't a service.
    static void SignalerDemarrage();
    static void SignalerArret();
};

// They tell one installation from another: where its files are, where it listens, and in which zone it lives.
constexpr VueChaine VariableDossier = u"SYSERVEURHTTP_DOSSIER";
constexpr VueChaine VariablesInstallation[] = {VariableDossier, u"SYSERVEURHTTP_ADRESSE", u"SYSERVEURHTTP_PORT", u"TZ"};

// By which a process is given its identity.
constexpr VueChaine CommutateurIdentite = u"L";
constexpr VueChaine CommutateurFichierIdentite = u"FichierIdentite";
