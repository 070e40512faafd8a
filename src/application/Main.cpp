#include "application/Aide.h"
#include "application/ApplicationServeurHttp.h"
#include "application/VerbeCleENT.h"
#include "application/connection/IdentiteServeur.h"
#include "foundation/lifecycle/LigneDeCommande.h"
#include "foundation/messages/I_MessageSimple.h"
#include "messaging/mail/VerbesSmtp.h"

int main(int argc, char** argv) {
    TCmdLine::Initialiser({argv, std::size_t(argc)});
    if (TraiterDemandeAide())
        return 0;
    try {
        if (TraiterVerbeIdentite() || TraiterVerbeCleENT() || TraiterVerbesSmtp())
            return 0;
    } catch (...) {
        AfficherExceptionCourante();
        return 1;
    }
    std::unique_ptr<TApplicationServeurHttp> application = CreerUnique<TApplicationServeurHttp>();
    application->DevenirCourante();
    return application->Executer();
}
