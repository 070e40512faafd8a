#pragma once
// The system's own journal, which those who run the machine watch: syslog.
#include "platform/Types.h"

enum class TypeEvenementSysteme : Byte { Erreur, Avertissement, Information, SuccesSecurite, EchecSecurite };

class TEventLogger {
public:
    // One entry, under the program's name. The number tells one kind of event from another. From any thread; an entry
    // that the system doesn't take is lost.
    static void LogMessage(VueChaine AMessage, TypeEvenementSysteme AEventType, Cardinal AMessageID);

    // Takes the entries in the system's place; null gives them back to it.
    using TypeDestination = void (*)(VueChaine AMessage, TypeEvenementSysteme AEventType, Cardinal AMessageID);
    static void DefinirDestination(TypeDestination ADestination);
};
