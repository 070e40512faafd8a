#pragma once
// How browsers reach the server.
#include "gui/Affichage.h"
#include "gui/Lignes.h"

class TFicheParametresAdresseConnexion : public TAffichage {
public:
    TFicheParametresAdresseConnexion();
    void Actualiser() override;

private:
    QLineEdit EditPort;
    QCheckBox CBLogs, CBAutoriserOrvane, CBCompression;
    QComboBox ComboKeepAlive;
};
