#include "platform/system/Instantane.h"

#include <sys/mman.h>
#include <sys/prctl.h>
#include <sys/stat.h>
#include <sys/wait.h>

#include <csignal>

#include "platform/Erreurs.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(Instantane, Interrompu, u"Le travail a été interrompu avant sa fin.");

namespace {

constexpr unsigned DelaiS = 60;

enum CodeSortie { Fait, Refuse, ReponsePerdue };

bool Ecrire(int ACible, VueOctets AReponse) {
    return write(ACible, AReponse.data(), AReponse.size()) == ssize_t(AReponse.size());
}

// In the child.
[[noreturn]] void Travailler(const std::function<Octets()>& ATravail, unsigned AReponse) {
    prctl(PR_SET_PDEATHSIG, SIGKILL);
    alarm(DelaiS);
    // A link that the server closes, or a port that it leaves, would stay open here.
    close_range(STDERR_FILENO + 1, AReponse - 1, 0);
    close_range(AReponse + 1, ~0U, 0);
    CodeSortie code = Fait;
    Octets reponse;
    try {
        reponse = ATravail();
    } catch (...) {
        code = Refuse;
        const std::string message = EnUtf8(MessageExceptionCourante());
        reponse.assign(message.begin(), message.end());
    }
    _exit(Ecrire(int(AReponse), reponse) ? code : ReponsePerdue);
}

}  // namespace

TInstantane::TInstantane(const std::function<Octets()>& ATravail)
    : FReponse(memfd_create("instantane", MFD_CLOEXEC)), FProcessus(FReponse.EstOuvert() ? fork() : -1) {
    if (FProcessus < 0)
        throw EOSError(u"fork", errno);
    if (FProcessus == 0)
        Travailler(ATravail, unsigned(FReponse.Numero()));
}

TInstantane::~TInstantane() {
    if (FProcessus)
        Terminer();
}

Octets TInstantane::Attendre(const std::stop_token& AArret) {
    {
        std::stop_callback arreter(AArret, [this] { kill(FProcessus, SIGKILL); });
        siginfo_t fin;
        while (waitid(P_PID, id_t(FProcessus), &fin, WEXITED | WNOWAIT) < 0 && errno == EINTR) {
        }
    }
    const int etat = Terminer();
    struct stat infos = {};
    fstat(FReponse.Numero(), &infos);
    Octets reponse(std::size_t(infos.st_size));
    if (!WIFEXITED(etat) || WEXITSTATUS(etat) > Refuse ||
        pread(FReponse.Numero(), reponse.data(), reponse.size(), 0) != ssize_t(reponse.size()))
        throw Exception(RS_Interrompu);
    if (WEXITSTATUS(etat) == Refuse)
        throw Exception(DeUtf8({reinterpret_cast<const char*>(reponse.data()), reponse.size()}));
    return reponse;
}

// Answers how it ended. It keeps its number until then, so that no other process is hit.
int TInstantane::Terminer() {
    kill(FProcessus, SIGKILL);
    int etat = SIGKILL;
    while (waitpid(FProcessus, &etat, 0) < 0 && errno == EINTR) {
    }
    FProcessus = 0;
    return etat;
}
