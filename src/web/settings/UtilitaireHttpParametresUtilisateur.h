#pragma once
// The settings of a session as the web client reads them, once they are loaded.
#include "web/functions/ConteneurHttp.h"
#include "web/session/Type_ParametresHttpSession.h"

class TUtilitaireHttpParametresUtilisateur : public TConteneurHttp {
public:
    using TConteneurHttp::TConteneurHttp;

    // Adds "Parametres", which ends with "Autorisations".
    void AjouterParametres(TNoeudXml AReponse, const TypeParametresHttpSession& ASession) const;
    static void AjouterAutorisations(TNoeudXml AParametres, const TypeParametresHttpSession& ASession);

private:
    void AjouterHeures(TNoeudXml AParametres, const TParametresUtilisateurHttp& AReglages) const;
    void AjouterCalendriers(TNoeudXml AParametres, const TypeParametresHttpSession& ASession) const;
};
