#include "platform/network/Machine.h"

#include <arpa/inet.h>
#include <ifaddrs.h>
#include <net/if.h>
#include <netdb.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "platform/text/Texte.h"

namespace fs = std::filesystem;

namespace {

// The socket that holds the port, as the links below /proc name it: "socket:[12345]". Empty when there is none.
std::string Prise(const char* ATable, Word APort) {
    std::ifstream table(ATable);
    std::string ligne;
    std::getline(table, ligne);
    while (std::getline(table, ligne)) {
        // "0: 0100007F:1F90 00000000:0000 0A 00000000:00000000 00:00000000 00000000 0 0 12345 …"
        unsigned port = 0;
        unsigned long numero = 0;
        int lus = std::sscanf(ligne.c_str(), " %*d: %*[0-9A-F]:%x %*s %*s %*s %*s %*s %*s %*s %lu", &port, &numero);
        if (lus == 2 && port == APort && numero)
            return "socket:[" + std::to_string(numero) + "]";
    }
    return {};
}

Chaine ModuleProprietaire(std::initializer_list<const char*> ATables, Word APort) {
    std::string prise;
    for (const char* table : ATables) {
        if (prise.empty())
            prise = Prise(table, APort);
    }
    if (prise.empty())
        return {};
    // Processes may end while they are looked at.
    std::error_code erreur;
    for (fs::directory_iterator processus("/proc", erreur), fin; processus != fin; processus.increment(erreur)) {
        fs::directory_iterator descripteur(processus->path() / "fd", erreur);
        for (; descripteur != fin; descripteur.increment(erreur)) {
            if (fs::read_symlink(descripteur->path(), erreur) == prise)
                return DeUtf8(fs::read_symlink(processus->path() / "exe", erreur).filename().string());
        }
    }
    return {};
}

}  // namespace

Chaine NomMachine() {
    char nom[256] = {};
    return gethostname(nom, sizeof nom - 1) == 0 ? DeUtf8(nom) : Chaine();
}

TableauChaine AdressesIPMachine() {
    ifaddrs* interfaces = nullptr;
    if (getifaddrs(&interfaces) != 0)
        return {};
    TableauChaine adresses;
    for (ifaddrs* i = interfaces; i; i = i->ifa_next) {
        if (!i->ifa_addr || i->ifa_addr->sa_family != AF_INET || i->ifa_flags & IFF_LOOPBACK)
            continue;
        char texte[INET_ADDRSTRLEN];
        inet_ntop(AF_INET, &reinterpret_cast<sockaddr_in*>(i->ifa_addr)->sin_addr, texte, sizeof texte);
        adresses.push_back(DeAscii(texte));
    }
    freeifaddrs(interfaces);
    return adresses;
}

std::optional<Word> ServiceParNom(VueChaine AService, VueChaine AProtocole) {
    servent service, *trouve = nullptr;
    char tampon[1024];
    getservbyname_r(EnAnsi(AService).c_str(), EnAnsi(AProtocole).c_str(), &service, tampon, sizeof tampon, &trouve);
    return trouve ? std::optional<Word>(ntohs(Word(trouve->s_port))) : std::nullopt;
}

Chaine ModuleProprietairePortTcp(Word APort) {
    return ModuleProprietaire({"/proc/net/tcp", "/proc/net/tcp6"}, APort);
}
Chaine ModuleProprietairePortUdp(Word APort) {
    return ModuleProprietaire({"/proc/net/udp", "/proc/net/udp6"}, APort);
}
