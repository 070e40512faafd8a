#include "foundation/lifecycle/ServiceNTOrvane.h"

#include <sys/socket.h>
#include <sys/un.h>

#include <cstdlib>
#include <fstream>

#include "foundation/lifecycle/LigneDeCommande.h"
#include "platform/Erreurs.h"
#include "platform/files/Descripteur.h"
#include "platform/files/FichierSysteme.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(ServiceNTOrvane, Identite, u"Impossible de lire l'identité du service dans le fichier \"%s\" : %s");

namespace {

// The manager listens on the socket that this variable names; "@" stands for the null byte of an abstract name.
void Signaler(std::string_view AEtat) {
    const char* nom = std::getenv("NOTIFY_SOCKET");
    sockaddr_un adresse = {.sun_family = AF_UNIX, .sun_path = {}};
    std::size_t longueur = nom ? std::strlen(nom) : 0;
    if (longueur == 0 || longueur >= sizeof adresse.sun_path)
        return;
    std::memcpy(adresse.sun_path, nom, longueur);
    if (nom[0] == '@')
        adresse.sun_path[0] = 0;
    TDescripteur prise(socket(AF_UNIX, SOCK_DGRAM | SOCK_CLOEXEC, 0));
    sendto(prise.Numero(), AEtat.data(), AEtat.size(), MSG_NOSIGNAL, reinterpret_cast<sockaddr*>(&adresse),
           socklen_t(offsetof(sockaddr_un, sun_path) + longueur));
}

constexpr VueChaine FichierIdentiteParDefaut = u"\\Identite";

std::string CheminIdentite() {
    std::optional<Chaine> fichier = TCmdLine::ValeurParam(CommutateurFichierIdentite);
    return fichier ? EnUtf8(*fichier) : CheminNatif(FichierIdentiteParDefaut);
}

}  // namespace

bool TServiceNTOrvane::EstLance() {
    for (Integer i = 1; i <= TCmdLine::ParamCount(); ++i) {
        Chaine parametre = TCmdLine::ParamStr(i);
        if (EgauxSansCasseAscii(parametre, u"-svc") || EgauxSansCasseAscii(parametre, u"/svc"))
            return true;
    }
    return false;
}

Chaine TServiceNTOrvane::LireIdentite() {
    bool nomme = TCmdLine::ValeurParam(CommutateurFichierIdentite).has_value();
    if (std::optional<Chaine> identite = TCmdLine::ValeurParam(CommutateurIdentite); identite && !nomme)
        return *identite;
    if (!nomme && !FichierExiste(FichierIdentiteParDefaut)) {
        ExigerAbsence(FichierIdentiteParDefaut);
        return {};
    }
    std::ifstream flux(CheminIdentite());
    std::string identite(std::istreambuf_iterator<char>(flux), {});
    if (const int erreur = errno; !flux)
        throw EFOpenError(RS_Identite.Formater(DeUtf8(CheminIdentite()), MessageSysteme(erreur)));
    return DeUtf8(SansBlancs(identite));
}

Chaine TServiceNTOrvane::EcrireIdentite(VueChaine AIdentite) {
    const std::string identite = EnUtf8(AIdentite);
    if (TCmdLine::ValeurParam(CommutateurFichierIdentite))
        EcrireFichierSysteme(CheminIdentite(), identite, 0600);
    else
        RemplacerFichier(FichierIdentiteParDefaut, OctetsDe(identite), Lecteurs::Proprietaire);
    return DeUtf8(CheminIdentite());
}

// The folder is never missing: without its variable it is the executable's.
std::vector<std::pair<Chaine, Chaine>> TServiceNTOrvane::Environnement() {
    std::vector<std::pair<Chaine, Chaine>> variables;
    for (VueChaine nom : VariablesInstallation) {
        const char* valeur = nom == VariableDossier ? DossierProgramme().c_str() : std::getenv(EnUtf8(nom).c_str());
        if (valeur)
            variables.emplace_back(nom, DeUtf8(valeur));
    }
    return variables;
}

void TServiceNTOrvane::SignalerDemarrage() {
    Signaler("READY=1");
}

void TServiceNTOrvane::SignalerArret() {
    Signaler("STOPPING=1");
}
