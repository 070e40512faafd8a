#pragma once
// The machine's printing system (CUPS), which may stand on another machine, and hang. What it is asked here runs beside the main
// loop, which turns meanwhile. Qt asks it on the main loop, for as long as it takes: so this is created before any QPrinter, and
// hides from Qt a system that doesn't answer.
#include <QByteArray>

#include "platform/Types.h"

struct TTravailImpression {
    QByteArray Imprimante, Titre;
    QByteArray Document;
    std::vector<std::pair<QByteArray, QByteArray>> Options;
};

class TServeurImpression {
public:
    TServeurImpression();

    // Why the job was refused; nothing when it was taken.
    std::optional<Chaine> Envoyer(const TTravailImpression& ATravail) const;
};
