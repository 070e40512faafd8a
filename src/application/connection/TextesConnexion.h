#pragma once
// What whoever runs the server is told when a peer turns it away.
#include "foundation/product/I_InformationApplication.h"
#include "transport/clients/Type_ResultatReponseLogin.h"
#include "transport/links/Protocole.h"

enum class Pair : Byte { Controleur, Serveur };

struct TypeMessageReseau {
    Chaine Texte;
    Chaine Titre = {};
};

// The address that should be this peer's is that of the other one.
TypeMessageReseau MessageMauvaisPair(Pair APair);
TypeMessageReseau MessageMauvaisFormat(Pair APair, const Chaine& ARaison);
TypeMessageReseau MessageAutreProduit(const TypeVersion& AVersion);
TypeMessageReseau MessageVersionIncompatible(Pair APair, const TypeVersion& AVersion);
Chaine TexteVersionPair(Pair APair, const TypeVersion& AVersion);

TypeMessageReseau MessageRefusLogin(TypeResultatReponseLogin AResultat, const Chaine& ALogin, const Chaine& APlanning);
// To whoever has just typed it.
TypeMessageReseau MessageRefusSaisie(Pair APair, TypeResultatReponseLogin AResultat, const Chaine& ALogin,
                                     const Chaine& APlanning);
// ASuspendu: the peer has blacklisted this machine, and the time that it named hasn't passed. No text for a cause that has none.
TypeMessageReseau MessageDeconnexion(Pair APair, TypeModeDeconnexionApplicatif ACause, bool ASuspendu);

TypeMessageReseau MessageDuServeur(const TypeEnvoiMessage& AMessage);
