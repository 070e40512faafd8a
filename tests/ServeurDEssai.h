#pragma once
// A small web server on a free port of this machine.
#include <arpa/inet.h>
#include <unistd.h>

#include <thread>

#include "platform/Types.h"

// Answers each connection once, with what the function makes of the request.
class ServeurDEssai {
public:
    using Fonction = std::function<std::string(const std::string& ARequete)>;

    explicit ServeurDEssai(Fonction ARepondre) : FRepondre(std::move(ARepondre)) {
        sockaddr_in adresse = {
            .sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
        socklen_t taille = sizeof adresse;
        bind(FPrise, reinterpret_cast<sockaddr*>(&adresse), taille);
        listen(FPrise, 8);
        getsockname(FPrise, reinterpret_cast<sockaddr*>(&adresse), &taille);
        Port = ntohs(adresse.sin_port);
        FFil = std::thread([this] { Servir(); });
    }
    ~ServeurDEssai() {
        shutdown(FPrise, SHUT_RDWR);
        FFil.join();
        close(FPrise);
    }

    Word Port;

private:
    void Servir() {
        for (int client; (client = accept(FPrise, nullptr, nullptr)) >= 0; close(client)) {
            std::string requete;
            char bloc[4096];
            while (!EstEntiere(requete)) {
                ssize_t lus = read(client, bloc, sizeof bloc);
                if (lus <= 0)
                    break;
                requete.append(bloc, std::size_t(lus));
            }
            std::string reponse = FRepondre(requete);
            // Or the client may send its next request on this connection, just before it closes.
            reponse.insert(reponse.find("\r\n") + 2, "Connection: close\r\n");
            [[maybe_unused]] ssize_t ecrits = write(client, reponse.data(), reponse.size());
        }
    }
    static bool EstEntiere(const std::string& ARequete) {
        std::size_t fin = ARequete.find("\r\n\r\n"), longueur = ARequete.find("Content-Length: ");
        std::size_t corps = longueur == std::string::npos ? 0 : std::stoul(ARequete.substr(longueur + 16));
        return fin != std::string::npos && ARequete.size() >= fin + 4 + corps;
    }

    Fonction FRepondre;
    int FPrise = socket(AF_INET, SOCK_STREAM, 0);
    std::thread FFil;
};
