#pragma once
// The real program, started on the folder of the test (Dossier.h) and told to stop at the end.
#include <fcntl.h>
#include <signal.h>
#include <sys/socket.h>
#include <sys/un.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "PortReserve.h"
#include "platform/files/Fichiers.h"
#include "platform/system/Processus.h"

class ProgrammeDEssai {
public:
    // It hears nothing from its parent and writes to a file of its own.
    explicit ProgrammeDEssai(std::vector<std::string> AArguments = {}) : FJournal(DossierProgramme() + "journal") {
        static int numero = 0;
        FJournal += std::to_string(++numero);
        FAdresse = {.sun_family = AF_UNIX, .sun_path = {}};
        std::string nom = DossierProgramme() + "notification" + std::to_string(numero);
        nom.copy(FAdresse.sun_path, sizeof FAdresse.sun_path - 1);
        FPrise = socket(AF_UNIX, SOCK_DGRAM | SOCK_CLOEXEC, 0);
        bind(FPrise, reinterpret_cast<sockaddr*>(&FAdresse), sizeof FAdresse);

        std::string executable = std::filesystem::path(CheminProcessus()).replace_filename("sylvaro");
        AArguments.insert(AArguments.begin(), executable);
        std::vector<char*> arguments;
        for (std::string& argument : AArguments)
            arguments.push_back(argument.data());
        arguments.push_back(nullptr);
        std::string port = std::to_string(Port());
        FProcessus = fork();
        if (FProcessus == 0) {
            int journal = open(FJournal.c_str(), O_WRONLY | O_CREAT | O_APPEND, 0600);
            dup2(journal, STDOUT_FILENO);
            dup2(journal, STDERR_FILENO);
            setenv("SYSERVEURHTTP_DOSSIER", DossierProgramme().c_str(), 1);
            setenv("SYSERVEURHTTP_PORT", port.c_str(), 1);
            setenv("NOTIFY_SOCKET", FAdresse.sun_path, 1);
            signal(SIGHUP, SIG_DFL);  // which the tests may have been told to ignore
            execv(executable.c_str(), arguments.data());
            _exit(127);
        }
    }
    ~ProgrammeDEssai() {
        Arreter(SIGKILL);
        close(FPrise);
    }
    ProgrammeDEssai(const ProgrammeDEssai&) = delete;

    // Where they all listen, one after the other.
    static Word Port() {
        static const PortReserve port;
        return port.Numero();
    }

    // What it tells the service manager next, as "READY=1"; empty when it says nothing for a minute.
    std::string Notification() const {
        timeval delai = {60, 0};
        setsockopt(FPrise, SOL_SOCKET, SO_RCVTIMEO, &delai, sizeof delai);
        char texte[256];
        ssize_t recus = recv(FPrise, texte, sizeof texte, 0);
        return std::string(texte, std::size_t(std::max<ssize_t>(recus, 0)));
    }

    // The exit status, or minus the signal that ended it.
    int Arreter(int ASignal) {
        if (FProcessus > 0)
            kill(FProcessus, ASignal);
        return Attendre();
    }
    int Attendre() {
        if (FProcessus > 0) {
            int etat = 0;
            waitpid(std::exchange(FProcessus, 0), &etat, 0);
            FCode = WIFEXITED(etat) ? WEXITSTATUS(etat) : -WTERMSIG(etat);
        }
        return FCode;
    }

    std::string Journal() const {
        std::ifstream fichier(FJournal);
        return {std::istreambuf_iterator<char>(fichier), {}};
    }

private:
    std::string FJournal;
    sockaddr_un FAdresse;
    int FPrise;
    pid_t FProcessus;
    int FCode = 0;
};
