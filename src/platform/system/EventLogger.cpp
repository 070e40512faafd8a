#include "platform/system/EventLogger.h"

#include <syslog.h>

#include <atomic>

#include "platform/text/Texte.h"

namespace {

constexpr int Priorites[] = {LOG_USER | LOG_ERR, LOG_USER | LOG_WARNING, LOG_USER | LOG_INFO, LOG_AUTH | LOG_NOTICE,
                             LOG_AUTH | LOG_WARNING};  // by TypeEvenementSysteme

void EcrireDansSyslog(VueChaine AMessage, TypeEvenementSysteme AEventType, Cardinal AMessageID) {
    // An entry is one line there.
    Chaine ligne = Remplacer(SansBlancs(AMessage), u"\r\n", u" | ");
    std::replace_if(
        ligne.begin(), ligne.end(), [](Char c) { return c < u' '; }, u' ');
    syslog(Priorites[int(AEventType)], "[%u] %s", AMessageID, EnUtf8(ligne).c_str());
}

std::atomic<TEventLogger::TypeDestination> Destination = EcrireDansSyslog;

}  // namespace

void TEventLogger::LogMessage(VueChaine AMessage, TypeEvenementSysteme AEventType, Cardinal AMessageID) {
    Destination.load()(AMessage, AEventType, AMessageID);
}

void TEventLogger::DefinirDestination(TypeDestination ADestination) {
    Destination = ADestination ? ADestination : EcrireDansSyslog;
}
