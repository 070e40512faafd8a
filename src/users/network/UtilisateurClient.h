#pragma once
// The network client through which the user base is reached. Neither is owned: who sets one clears it before it dies.
#include "transport/peers/CommuniquantReseau.h"

class ClientBaseUtilisateur {
public:
    static void SetClientPrimaire(ICommuniquantReseau* AClient) { FPrimaire = AClient; }
    static void SetClientSecondaire(ICommuniquantReseau* AClient) { FSecondaire = AClient; }

    // The first of the two that is connected; null when none is.
    static ICommuniquantReseau* GetClient() {
        for (ICommuniquantReseau* client : {FPrimaire, FSecondaire}) {
            if (client && client->EstConnecte())
                return client;
        }
        return nullptr;
    }

private:
    static inline ICommuniquantReseau* FPrimaire = nullptr;
    static inline ICommuniquantReseau* FSecondaire = nullptr;
};
