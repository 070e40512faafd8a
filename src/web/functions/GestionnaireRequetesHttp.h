#pragma once
// Finds the function that a call names, reads what the call says and has the function's handler answer it.
#include "web/functions/FonctionHttp.h"

class TGestionnaireRequetesHttp : public TConteneurHttp {
public:
    using TConteneurHttp::TConteneurHttp;

    // Answers the number of the entry that was queued, or 0. An unknown name leaves the answer as it is. What the handler
    // raises goes on.
    Cardinal Traiter(VueChaine ANom, TypeParametresHttpSession& ASession, VueChaine AIDSaisie, TNoeudXml AReponse,
                     TNoeudXml ARequete) const;

    TParametresHttpConsultation RemplirParametresConsultation(TNoeudXml ARequete,
                                                              const TypeParametresHttpSession& ASession) const;
};

// That of the program's planning; null while there is none.
TGestionnaireRequetesHttp* GetGestionnaireRequetesHttp();
