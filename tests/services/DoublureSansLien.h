/*
 * Runs a Python script as a child process and talks to it in lines of text over one socket pair.
 * Commander writes a command and gathers the printed lines up to the one that gives the status.
 * EnvoyerOrdreReseauSynchrone builds on it: the order leaves as hexadecimal, and the reply is
 * decoded from that last line. The lines before it pile up in Rapports, where a test can look for
 * what the script understood.
 */
#pragma once
// A client whose orders go straight to the services of the stand-in data server, which reads and answers them with its own
// code. What a link would add is left out: frames, the login, and broadcasts, in whose place AvantReponse is called.
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>

#include "platform/system/Processus.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"
#include "serialisation/formatters/BinaryFormatter.h"
#include "transport/orders/OrdreReseau.h"
#include "transport/peers/CommuniquantReseau.h"

class TDoublureSansLien : public Implemente<TObjetInterfacable, ICommuniquantReseau> {
public:
    TDoublureSansLien() {
        std::filesystem::path racine = std::filesystem::path(CheminProcessus()).parent_path().parent_path();
        std::string script = racine / "tests/services/doublure_sans_lien.py";
        int prises[2];
        // Both ends close on exec. The child keeps only the copies that dup2 makes, which do not
        // inherit that flag, so it never holds the parent's end open.
        socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, prises);
        FProcessus = fork();
        if (FProcessus == 0) {
            dup2(prises[1], STDIN_FILENO);
            dup2(prises[1], STDOUT_FILENO);
            execl("/usr/bin/python3", "/usr/bin/python3", "-B", script.c_str(), nullptr);
            // Reached only when execl fails. _exit skips the exit handlers and stdio buffers
            // copied from the parent.
            _exit(127);
        }
        // While the parent held this end too, the death of the child would not show as end of
        // file, and fgetc would block.
        close(prises[1]);
        FSortie = fdopen(prises[0], "r");
    }
    ~TDoublureSansLien() override {
        // Closing comes first: it ends the input of the script, whereas waiting first could block
        // on a child that is still reading.
        fclose(FSortie);
        waitpid(FProcessus, nullptr, 0);
    }

    // Answers the lines that it prints, the last of which begins with "ok".
    std::vector<std::string> Commander(std::string ACommande) {
        ACommande += '\n';
        // MSG_NOSIGNAL turns a write to a dead child into an error instead of a SIGPIPE; the loop
        // below then meets the end of file and throws.
        send(fileno(FSortie), ACommande.data(), ACommande.size(), MSG_NOSIGNAL);
        std::vector<std::string> lignes(1);
        for (int c; (c = fgetc(FSortie)) != EOF;) {
            if (c != '\n')
                lignes.back() += char(c);
            else if (lignes.back().starts_with("ok"))
                return lignes;
            else if (lignes.back().starts_with("erreur"))
                break;
            else
                lignes.emplace_back();
        }
        throw std::runtime_error("la doublure répond : " + lignes.back());
    }

    Ref<IResultat> EnvoyerOrdreReseauSynchrone(const TypeInfosEchange&, TOrdreReseau& AOrdre,
                                               Integer AOptions) override {
        TFluxMemoire requete;
        CreerUnique<TBinaryFormatter>(requete)->WriteInterface(&AOrdre, TFSModeRequete);
        std::vector<std::string> lignes = Commander(EnUtf8(Formater(
            u"ordre %d %d %s", AOrdre.Interlocuteur()->GetGenre(), AOptions, OctetsEnHexa(requete.Contenu()))));
        Chaine hexa = DeAscii(lignes.back().substr(3));
        // The status line is left out, so Rapports holds only what the script printed about the
        // order.
        Rapports.insert(Rapports.end(), lignes.begin(), lignes.end() - 1);
        // Runs once the answer is fully read, so it may call Commander itself, and before
        // decoding, so that rows named by the reply can be there.
        AvantReponse();

        TFluxMemoire reponse(Octets(hexa.size() / 2));
        HexaEnOctets(hexa, reponse.Contenu());
        auto formatter = CreerUnique<TBinaryFormatter>(reponse);
        formatter->SetContexte(AOrdre.Interlocuteur()->GetContexte());
        const DescriptionClasse* classe = nullptr;
        formatter->ReadTClass(classe);
        if (classe != &AOrdre.Classe()) {
            // The class name has already been consumed. Going back to the start lets LireOrdre
            // read the other order whole, and that order decides the result.
            reponse.DefinirPosition(0);
            return LireOrdre(*formatter, TFSModeReponse)->TraiterReponse();
        }
        AOrdre.LireReponse(*formatter, TFSModeReponse);
        return nullptr;
    }
    Ref<IResultat> EnvoyerOrdreReseauAsynchrone(const TypeInfosEchange&, TOrdreReseau&, Integer) override {
        throw std::logic_error("every call is synchronous");
    }
    bool EstActifUdp() const override { return false; }
    bool EstConnecte() const override { return Connectee; }
    bool EstLogue() const override { return Connectee; }

    bool Connectee = true;
    std::function<void()> AvantReponse = [] {};
    std::vector<std::string> Rapports;  // of the orders

private:
    pid_t FProcessus;
    FILE* FSortie;
};
