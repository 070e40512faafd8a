/*
 * Builds a small shell script, signs it under two separate certificates as "bon" and "autre", and
 * serves both from the program's folder. A POST is answered with an offer whose URL names the file
 * in Propose, and a GET returns that file. Once run, the script leaves its arguments in "lance",
 * where Argument waits for them. The program's folder must already be the test's own and stay so
 * while this object lives.
 */
#pragma once
// An installer that notes its arguments, signed by a maker of the test's own, and served by HTTP with the offer that leads to it.
#include <cstdlib>
#include <filesystem>

#include "Dossier.h"
#include "ServeurDEssai.h"
#include "platform/system/Processus.h"
#include "platform/text/Texte.h"

class InstallateurDEssai {
public:
    InstallateurDEssai() {
        setenv("no_proxy", "*", 1);
        setenv("TMPDIR", DossierProgramme().c_str(), 1);
        // The single quotes keep $# and $1 for the installer itself: one argument "x" is noted as
        // "1x". With -nodetach the script is embedded in the signed file, so one download carries
        // both.
        const std::string commandes =
            "cd " + DossierProgramme() + " && exec 2>/dev/null && printf '#!/bin/sh\\necho \"$#$1\" >> " +
            DossierProgramme() +
            "lance\\n' > programme"
            " && for n in bon autre; do openssl req -x509 -newkey rsa:2048 -nodes -subj /CN=$n -keyout $n.key -out "
            "$n.pem"
            " && openssl cms -sign -binary -nodetach -outform DER -in programme -signer $n.pem -inkey $n.key -out $n"
            " || exit 1; done";
        if (std::system(commandes.c_str()) != 0)
            throw std::runtime_error("openssl");
    }
    ~InstallateurDEssai() {
        // This copy lies beside the executable, outside the test's folder; left there, it would
        // make the maker known to later tests. Removing an absent file is no error.
        std::filesystem::remove(Certificat());
        unsetenv("TMPDIR");
    }

    // Beside the program: from then on the maker is known.
    static void DonnerCertificat() {
        std::filesystem::copy_file(DossierProgramme() + "bon.pem", Certificat(),
                                   std::filesystem::copy_options::overwrite_existing);
    }
    static std::string Certificat() { return CheminProcessus() + ".pem"; }

    // What the installer was given, once it has run.
    static std::string Argument() {
        std::optional<Octets> argument;
        // Waits up to about ten seconds, also while the file is empty, because the shell creates
        // it before echo writes. The newline from echo stays in the result.
        for (int essai = 0; essai < 1000 && (!argument || argument->empty()); ++essai) {
            usleep(10'000);
            argument = LireFichier(u"\\lance");
        }
        return argument ? std::string(TexteDe(*argument)) : std::string();
    }

    // Declared before Serveur, whose handler reads it at each request, so a test can change the
    // offer at any time.
    std::string Propose = "bon";  // "autre" is signed by somebody else

    ServeurDEssai Serveur{[this](const std::string& ARequete) {
        if (ARequete.starts_with("POST"))
            return Http("<E xmlns='e'><Body><R><Reponse>&lt;MiseAJour&gt;&lt;URL&gt;http://127.0.0.1:" +
                        std::to_string(Serveur.Port) + "/" + Propose +
                        "&lt;/URL&gt;&lt;Version&gt;10&lt;/Version&gt;&lt;Release&gt;5&lt;/Release&gt;"
                        "&lt;SousRelease&gt;9&lt;/SousRelease&gt;&lt;/MiseAJour&gt;</Reponse></R></Body></E>");
        // In "GET /bon HTTP/1.1" the name starts at 5 and the next space is at 8, which leaves the
        // three characters "bon".
        std::optional<Octets> fichier = LireFichier(u"\\" + DeAscii(ARequete.substr(5, ARequete.find(' ', 5) - 5)));
        return fichier ? Http(TexteDe(*fichier)) : std::string("HTTP/1.1 404 Absent\r\nContent-Length: 0\r\n\r\n");
    }};

private:
    static std::string Http(std::string_view ACorps) {
        return "HTTP/1.1 200 OK\r\nContent-Length: " + std::to_string(ACorps.size()) + "\r\n\r\n" + std::string(ACorps);
    }
};
