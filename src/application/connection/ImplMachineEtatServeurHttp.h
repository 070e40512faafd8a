#pragma once
#include "transport/connection/ImplMachineEtatClients.h"

// What the web server does on entering each state. An action that raises fails the attempt.
class TImplMachineEtatServeurHttp : public TImplMachineEtatClients {
protected:
    void Entrer(TypeEtatClient AEtat) override;

private:
    void Agir(TypeEtatClient AEtat);
};
