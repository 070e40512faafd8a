#include "platform/system/Processus.h"

#include <fcntl.h>
#include <pwd.h>
#include <spawn.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>

#include "platform/Erreurs.h"
#include "platform/files/Descripteur.h"
#include "platform/text/Texte.h"

std::string CheminProcessus() {
    constexpr std::string_view AvecFenetres = "-fenetre";
    std::error_code ignoree;
    std::string chemin = std::filesystem::read_symlink("/proc/self/exe", ignoree).string();
    if (chemin.ends_with(AvecFenetres))
        chemin.resize(chemin.size() - AvecFenetres.size());
    return chemin;
}

Chaine UtilisateurDuProcessus() {
    const passwd* compte = getpwuid(geteuid());
    return DeUtf8(compte ? compte->pw_name : std::to_string(geteuid()));
}

namespace {

std::vector<char*> EnTableauC(const std::vector<std::string>& AArguments) {
    std::vector<char*> arguments;
    for (const std::string& argument : AArguments)
        arguments.push_back(const_cast<char*>(argument.c_str()));
    arguments.push_back(nullptr);
    return arguments;
}

// Its input is ours, and its errors go to ours, where no other input is given.
ResultatProgramme Executer(const std::vector<std::string>& AArguments, const TDescripteur& AEntree) {
    std::vector<char*> arguments = EnTableauC(AArguments);
    int tube[2];
    if (pipe2(tube, O_CLOEXEC) != 0)
        throw EOSError(u"pipe2", errno);
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    posix_spawn_file_actions_adddup2(&actions, tube[1], STDOUT_FILENO);
    if (AEntree.EstOuvert()) {
        posix_spawn_file_actions_adddup2(&actions, tube[1], STDERR_FILENO);
        posix_spawn_file_actions_adddup2(&actions, AEntree.Numero(), STDIN_FILENO);
    }
    pid_t processus;
    int erreur = posix_spawnp(&processus, arguments[0], &actions, nullptr, arguments.data(), environ);
    posix_spawn_file_actions_destroy(&actions);
    close(tube[1]);

    ResultatProgramme resultat{0, {}};
    char morceau[4096];
    for (ssize_t lus; erreur == 0 && (lus = read(tube[0], morceau, sizeof morceau)) != 0;) {
        if (lus > 0)
            resultat.Sortie.append(morceau, std::size_t(lus));
        else if (errno != EINTR)
            break;
    }
    close(tube[0]);
    if (erreur != 0)
        throw EOSError(DeUtf8(AArguments[0]), erreur);

    int etat = 0;
    while (waitpid(processus, &etat, 0) < 0 && errno == EINTR) {
    }
    resultat.Code = WIFEXITED(etat) ? WEXITSTATUS(etat) : 128 + WTERMSIG(etat);
    return resultat;
}

}  // namespace

ResultatProgramme ExecuterProgramme(const std::vector<std::string>& AArguments) {
    return Executer(AArguments, TDescripteur());
}

ResultatProgramme ExecuterProgramme(const std::vector<std::string>& AArguments, std::string_view AEntree) {
    TDescripteur entree(memfd_create("entree", MFD_CLOEXEC));
    if (!entree.EstOuvert() || write(entree.Numero(), AEntree.data(), AEntree.size()) != ssize_t(AEntree.size()) ||
        lseek(entree.Numero(), 0, SEEK_SET) != 0)
        throw EOSError(u"memfd_create", errno);
    return Executer(AArguments, entree);
}

void LancerProgramme(const std::vector<std::string>& AArguments) {
    posix_spawnattr_t attributs;
    posix_spawnattr_init(&attributs);
    sigset_t ignores;  // by this program, which the other one would inherit
    sigemptyset(&ignores);
    sigaddset(&ignores, SIGPIPE);
    sigaddset(&ignores, SIGHUP);
    posix_spawnattr_setsigdefault(&attributs, &ignores);
    posix_spawnattr_setflags(&attributs, POSIX_SPAWN_SETSID | POSIX_SPAWN_SETSIGDEF);
    pid_t processus;
    int erreur =
        posix_spawn(&processus, AArguments[0].c_str(), nullptr, &attributs, EnTableauC(AArguments).data(), environ);
    posix_spawnattr_destroy(&attributs);
    if (erreur != 0)
        throw EOSError(DeUtf8(AArguments[0]), erreur);
}
