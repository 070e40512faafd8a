#pragma once
// The state of one web session, as the functions see it. Nothing of it may be kept beyond a call but by copy, and without
// the settings, which end with the session.
#include <map>
#include <set>

#include "interfaces/web/DictionnaireFlux.h"
#include "objects/values/web/Type_HttpOngletInternet.h"
#include "objects/values/web/Type_PersonneHttp.h"
#include "web/session/Type_AutorisationUtilisateur.h"

class TParametresUtilisateurHttp;

// Of keys and challenges.
inline constexpr std::size_t LongueurAlea = 16;

struct TypeParametresHttpSession {
    TypeHttpEspace GenreEspace = {};
    Chaine ChallengeBis;  // fixed: what the password of a tab must code
    Chaine Challenge;     // of the login, renewed at each attempt
    bool AutoriserLesRequetes = false;
    Cardinal NumeroDeSession = 0;  // of its slot, which others get later
    UInt64 IdentSession = 0;       // its own for ever
    // Only a login sets these two. The number is looked up by the ident at each call.
    Cardinal NumeroIdentUtilisateur = 0;
    Cardinal NumeroAccesUtilisateur = 0;
    bool EstIdentifie = false;
    bool EstAuthentifie = false;
    bool TransfertEnCours = false;
    Chaine FichierAnnonce;
    std::map<Chaine, Ref<TDictionnaireFlux>> FichiersSansSaisie;  // by the name of the entry that is to come
    bool ModeJeton = false;
    Cardinal NumeroJeton = 0;                             // which the browser names: it proves nothing
    bool ModeCAS = false;                                 // logged in through CAS or by a token
    std::set<Chaine> MotsDePasse;                         // else what was given, and what it has asked for since
    TypeHttpOngletsInternet OngletsOuverts;               // by their passwords, among guests
    TypeAutorisationUtilisateur AutorisationUtilisateur;  // worked out at each call
    TParametresUtilisateurHttp* ParametresUtilisateurHttp = nullptr;

    TypeHttpRessourceInternet GenreUtilisateur() const {
        return THttpRessourceInternet::GenreRessourceInternetDEspace(GenreEspace);
    }
    TypePersonneHttp Personne() const { return {GenreUtilisateur(), NumeroIdentUtilisateur}; }
    bool PeutConsulter(TypeGenreAccesSurSite AAcces) const {
        return AutorisationUtilisateur[AAcces] & Acces_Consultation;
    }
    bool PeutSaisir(TypeGenreAccesSurSite AAcces) const { return AutorisationUtilisateur[AAcces] & Acces_Saisie; }
};
