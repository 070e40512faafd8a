#pragma once
// A function that the web client calls by its name. One .cpp holds its handler and its declaration, and nothing else
// names it:
//
//     class TRequeteHttpListeContenus : public TRequeteHttpConsultation {
//     public:
//         using TRequeteHttpConsultation::TRequeteHttpConsultation;
//
//         void RemplirReponse(const TParametresHttpConsultation& AParametres, TNoeudXml AReponse) override { … }
//     };
//
//     const Fonction<TRequeteHttpListeContenus> ListeContenus({
//         .Nom = u"ListeContenus",
//         .Espaces = EnseignantsEtSecretariat,
//         .Controles = {Controle::AuthentificationObligatoire},
//     });
//
// Like a helper, a handler is made once for a planning; it may serve several functions.
#include "web/functions/ConteneurHttp.h"
#include "web/functions/ControlesSecurite.h"
#include "web/functions/ParametresHttpRequete.h"
#include "web/session/Type_ParametresHttpSession.h"

using TypeHttpEspaces = Ensemble<TypeHttpEspace>;
inline constexpr TypeHttpEspaces TousLesEspaces = TypeHttpEspaces::Tout();
inline constexpr TypeHttpEspaces TousSaufAccueil = TousLesEspaces - TypeHttpEspaces{HttpEspace_Accueil};
inline constexpr TypeHttpEspaces EnseignantsEtSecretariat = {HttpEspace_Enseignants, HttpEspace_Secretariat};
inline constexpr TypeHttpEspaces EspacesAvecCompte = {HttpEspace_Enseignants, HttpEspace_Etudiants,
                                                      HttpEspace_Secretariat, HttpEspace_Appariteur};
inline constexpr TypeHttpEspaces SecretariatEtAppariteurs = {HttpEspace_Secretariat, HttpEspace_Appariteur,
                                                             HttpMobile_Appariteur};

// The checks run in the order of these fields.
struct TypeFonctionHttp {
    VueChaine Nom;
    TypeHttpEspaces Espaces;
    std::vector<TControleSecurite> Controles;
    TypeGenresAccesSurSite Acces;                 // the session may consult one of them, if there are any
    std::optional<TypeGenreAccesSurSite> Saisie;  // for an entry: the session may make it
    Cardinal GenreSaisie = 0;                     // by which the data server knows that entry
    bool SeulementEnDebug = false;
};

// One call. Numbers in the request are decoded, and those of the answer will be coded.
struct TAppelHttp {
    const TypeFonctionHttp& Fonction;
    TGestionnaireUtilitairesHttp& Utilitaires;
    TypeParametresHttpSession& Session;
    TParametresHttpConsultation Parametres;
    TNoeudXml Requete;  // the two roots
    TNoeudXml Reponse;
    VueChaine IDSaisie;       // the client's name for an entry and its files
    Cardinal Traitement = 0;  // set by an entry that was queued: the client will poll it

    // All that the function's declaration asks. Raises EExceptionSecuriteHttp.
    void Controler() const;
};

// Any handler. It runs the checks itself, since an entry answers their refusal in words of its own; what it raises
// replaces its answer by AjouterErreur.
class TConteneurHttpUtilitaires : public TConteneurHttp {
public:
    using TConteneurHttp::TConteneurHttp;

    virtual void Executer(TAppelHttp& AAppel) = 0;
};

// The common way: the checks, the signature, then the answer.
class TRequeteHttpControlee : public TConteneurHttpUtilitaires {
public:
    using TConteneurHttpUtilitaires::TConteneurHttpUtilitaires;

    void Executer(TAppelHttp& AAppel) final;

private:
    virtual void Repondre(TAppelHttp& AAppel) = 0;
};

// One that only reads, and so doesn't get the session.
class TRequeteHttpConsultation : public TRequeteHttpControlee {
public:
    using TRequeteHttpControlee::TRequeteHttpControlee;

    virtual void RemplirReponse(const TParametresHttpConsultation& AParametres, TNoeudXml AReponse) = 0;

private:
    void Repondre(TAppelHttp& AAppel) override { RemplirReponse(AAppel.Parametres, AAppel.Reponse); }
};

using TypeAccesseurRequete = TConteneurHttpUtilitaires& (*)(TGestionnaireUtilitairesHttp& AUtilitaires);
void DeclarerFonctionHttp(TypeFonctionHttp AFonction, TypeAccesseurRequete ARequete);

template <class T>
struct Fonction {
    explicit Fonction(TypeFonctionHttp AFonction) { DeclarerFonctionHttp(std::move(AFonction), Requete); }

    static TConteneurHttpUtilitaires& Requete(TGestionnaireUtilitairesHttp& AUtilitaires) {
        return AUtilitaires.Utilitaire<T>();
    }
};

// While somebody works alone on the planning, nothing can be entered; the signature of an answer tells the client.
bool EstEnModeExclusif();
void EcrireSignature(TNoeudXml AReponse);

// Whether an entry can't be made now, which the answer then says.
bool RefuserEnModeExclusif(TNoeudXml AReponse);

// Adds "MessageErreur", with that "Detail" if there is one, and answers it.
TNoeudXml AjouterMessageErreur(TNoeudXml AReponse, VueChaine ADetail = {});
// The same for what is being caught. All but a check's refusal also goes to the journal "Exceptions".
void AjouterErreur(TNoeudXml AReponse);
