#include "platform/system/Terminal.h"

#include <termios.h>
#include <unistd.h>

#include <cstdio>

#include "platform/text/Texte.h"

Chaine DemanderLigne(VueChaine AInvite, bool ASecrete) {
    termios avant;
    bool terminal = tcgetattr(STDIN_FILENO, &avant) == 0;
    if (terminal && ASecrete) {
        termios muet = avant;
        muet.c_lflag = (muet.c_lflag & ~tcflag_t(ECHO)) | ECHONL;
        tcsetattr(STDIN_FILENO, TCSAFLUSH, &muet);
    }
    if (terminal)
        std::fputs(EnUtf8(AInvite).c_str(), stderr);

    std::string ligne;
    for (int c; (c = std::getchar()) != EOF && c != '\n';)
        ligne += char(c);
    if (ligne.ends_with('\r'))
        ligne.pop_back();

    if (terminal)
        tcsetattr(STDIN_FILENO, TCSANOW, &avant);
    return DeUtf8OuAnsi(ligne);
}

void AfficherTexte(VueChaine ATexte) {
    std::fputs(EnUtf8(Remplacer(ATexte, u"\r\n", u"\n")).c_str(), stdout);
    std::fflush(stdout);
}
