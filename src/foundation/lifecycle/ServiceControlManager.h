#pragma once
// The services of the product on this machine: systemd units that start with it, one for each published planning. A unit is
// named after the service's identifier, with "orvane" in front, and a title that begins with "Orvane - ".
#include "foundation/lifecycle/ServiceNTOrvane.h"

enum class EtatServiceNT : Byte { Absent, Arrete, DemarrageEnCours, ArretEnCours, Lance };

class TServiceControlManager {
public:
    // Where units are kept and who manages them. Tests give their own.
    struct TypeSystemd {
        std::string Dossier = "/etc/systemd/system/";
        std::string Commande = "systemctl";
        std::string Temoin = "/run/systemd/system";  // exists while systemd runs the machine
    };
    static TypeSystemd Systemd;

    // They take effect at the next start of the machine, and raise an Exception that tells why when they can't. A service
    // installed twice is the last one.
    static void InstallerServiceNT(const TServiceNTOrvane& AService);
    static void DesinstallerServiceNT(const Chaine& AIdentifiant);

    static EtatServiceNT EtatDuServiceNT(const Chaine& AIdentifiant);
    static bool ServiceNTEstInstalle(const Chaine& AIdentifiant) {
        return EtatDuServiceNT(AIdentifiant) != EtatServiceNT::Absent;
    }
    // Whether the order was accepted.
    static bool StopperServiceNT(const Chaine& AIdentifiant);

    struct ServiceOrvane {
        Chaine Identifiant;
        Chaine Titre;
    };
    // Those whose title holds the criterion and that run this executable, a native path; without one, any.
    static std::vector<ServiceOrvane> ChercherServicesOrvane(VueChaine ACritereTitre = {},
                                                             const std::string& AFichierExe = {});
    static bool IlExisteUnServiceOrvane(VueChaine ACritereTitre = {}, const std::string& AFichierExe = {}) {
        return !ChercherServicesOrvane(ACritereTitre, AFichierExe).empty();
    }
    // Removes them and tells what became of each, by an Exception when one of them couldn't be removed.
    static Chaine DesinstallerServicesOrvane(VueChaine ACritereTitre);
};
