#pragma once
// The story of the connection, for those who run the server: one line an event, in the log and in the journal "Application".
// A server that fails the same way every half minute for a night says so once.
#include <set>

#include "application/connection/TextesConnexion.h"
#include "platform/PrioriteLigne.h"

class TJournalConnexion {
public:
    static void Informer(const TypeMessageReseau& AMessage);
    static void Alerter(const TypeMessageReseau& AMessage);

    // A step on the way to publishing; not told when this attempt, or the failed one before it, has told it already.
    void Etape(const Chaine& ATexte, PrioriteLigne APriorite = PrioriteLigne::Information);
    // The end of an attempt; not told when the one before ended the same way.
    void Echec(const TypeMessageReseau& AMessage, Cardinal AProchainEssaiMs);
    // From here on everything is news again.
    void Succes() { *this = {}; }

private:
    std::set<Chaine> FEtapes;
    std::set<Chaine> FEtapesPrecedentes;
    Chaine FDernierEchec;
};
