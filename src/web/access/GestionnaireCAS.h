#pragma once
// The three exchanges with the bridge of a digital workspace that logs its users in by CAS: do both sides share the key, who
// is this user in the planning, and a token for him. Each is one XML document, answered by another.
//
// Nothing here asks who calls: whoever reaches TraiterRequete gets a token for anybody. The treatments see to that.
#include "foundation/objects/DictionnaireExtensions.h"
#include "foundation/objects/ObjetInterfacable.h"
#include "foundation/text/XmlUtilitaire.h"

// The "G" of the elements "CodeErreur".
enum TypeCodeCAS : Byte {
    CAS_Succes = 0,
    CAS_IPNonAutorisee = 1,
    CAS_Introuvable = 2,  // or found, without access to the space
    CAS_Homonymes = 3,
    CAS_SansNom = 4,
    CAS_SansPrenom = 5,
    CAS_SansEspace = 6,
    CAS_NonActive = 7,
    CAS_VersionTropAncienne = 10,
    CAS_EchecCryptage = 12,
    CAS_AutreProduit = 14,
};

inline constexpr VueChaine RequeteInitialisationCAS = u"CAS_Initialisation";

struct IGestionnaireCAS : virtual IInterface {
    static constexpr TGUID Id = "9894612C-E5BA-4A3C-99A1-5841F62373E5"_guid;

    // Empty for a document that is none of the three. Raises EErreurXml for what is no document.
    virtual Chaine TraiterRequete(VueChaine ARequete, VueChaine AAdresseClient) = 0;
    // The refusals, which are logged.
    virtual Chaine ReponseIPNonAutorisee() = 0;
    virtual Chaine ReponseCASNonActive() = 0;
    virtual Chaine ReponseEchecCryptage() = 0;
    virtual Chaine ReponseInitialisation(TNoeudXml ARequete) = 0;
};
ACCESSEUR_EXTENSION(GestionnaireCAS)

class TGestionnaireCAS : public Implemente<TObjetInterfacable, IGestionnaireCAS> {
public:
    Chaine TraiterRequete(VueChaine ARequete, VueChaine AAdresseClient) override;
    Chaine ReponseIPNonAutorisee() override;
    Chaine ReponseCASNonActive() override;
    Chaine ReponseEchecCryptage() override;
    Chaine ReponseInitialisation(TNoeudXml ARequete) override;
};

// Under the key that the bridge shares. None when that fails.
std::optional<Chaine> DecrypterPourCAS(VueChaine ATexte);
