#pragma once
// What a call says, read once from its "_Signature_" and from the session. Numbers are those of articles of the planning.
#include "objects/values/web/Type_HttpOngletInternet.h"
#include "objects/values/web/Type_PersonneHttp.h"
#include "platform/text/Xml.h"

class TParametresUtilisateurHttp;

ENUMERATION(TypeHttpAffichageZOD, HttpAffichageZOD_EnGrille, HttpAffichageZOD_EnListe, HttpAffichageZOD_EnPlanning,
            HttpAffichageZOD_EnListeDeroulante)

struct TParametresHttpRequete {
    TNoeudXml NoeudParametres;  // the root of the request
    TypeHttpEspace GenreEspace = {};
    TypeHttpOngletInternet Onglet = {};
    TypeHttpOngletInternet SousOnglet = {};
    Cardinal NumeroUtilisateur = 0;
    TypeHttpRessourceInternet GenreUtilisateur = {};
    Cardinal NumeroRecherche = 0;
    TypeHttpRessourceInternet GenreRecherche = {};
    TypeHttpAffichageZOD GenreAffichageZOD = {};

    // Whether the user looks at himself.
    bool RechercheEstUtilisateur() const {
        return NumeroUtilisateur && NumeroRecherche == NumeroUtilisateur && GenreRecherche == GenreUtilisateur;
    }
};

struct TParametresHttpConsultation : TParametresHttpRequete {
    bool AutorisationEditionCours = false;
    bool ControlerPeriodeConsultation = true;  // lifted only for who edits courses or calls the roll
    Cardinal NumeroSession = 0;
    TypePersonneHttp Personne;  // the user, for what outlives the call
    bool Authentifie = false;
    Chaine ChallengeBis;
    bool ModeCAS = false;
    TParametresUtilisateurHttp* ParametresUtilisateurHttp = nullptr;  // the session's
};
