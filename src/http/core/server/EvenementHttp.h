#pragma once
// What happens on the HTTP server, as its journals are told. An event lives as long as it is being told, and the kind says
// which of these types it is.
#include "foundation/objects/Description.h"
#include "platform/Erreurs.h"

class TOvConnexionHttp;
class TOvServeurHttp;
class TReponseHttp;

ENUMERATION(TypeGenreEvenementHttp, GEH_Activation, GEH_ErreurActivation, GEH_Desativation, GEH_LigneEnteteLue,
            GEH_EnteteRequete, GEH_DonneesRequete, GEH_Reponse, GEH_LogICS)

struct TEvenementHttp {
    TypeGenreEvenementHttp FGenre;
};

struct TEvenementServeur : TEvenementHttp {
    TOvServeurHttp& FServeur;
};
struct TActivationHttp : TEvenementServeur {
    explicit TActivationHttp(TOvServeurHttp& AServeur) : TEvenementServeur{{GEH_Activation}, AServeur} {}
};
struct TDesactivationHttp : TEvenementServeur {
    explicit TDesactivationHttp(TOvServeurHttp& AServeur) : TEvenementServeur{{GEH_Desativation}, AServeur} {}
};
struct TErreurActivationHttp : TEvenementServeur {
    TErreurActivationHttp(TOvServeurHttp& AServeur, const Exception& AException)
        : TEvenementServeur{{GEH_ErreurActivation}, AServeur}, FException(AException) {}
    const Exception& FException;
};

struct TEvenementConnexion : TEvenementHttp {
    TOvConnexionHttp& FConnexion;
};
struct TLigneEnteteLue : TEvenementConnexion {
    TLigneEnteteLue(TOvConnexionHttp& AConnexion, std::string_view ALigne)
        : TEvenementConnexion{{GEH_LigneEnteteLue}, AConnexion}, FLigne(ALigne) {}
    std::string_view FLigne;  // without its end
};
struct TReceptionEnteteRequeteHttp : TEvenementConnexion {
    explicit TReceptionEnteteRequeteHttp(TOvConnexionHttp& AConnexion)
        : TEvenementConnexion{{GEH_EnteteRequete}, AConnexion} {}
};
struct TReceptionDonneesRequeteHttp : TEvenementConnexion {
    TReceptionDonneesRequeteHttp(TOvConnexionHttp& AConnexion, VueOctets APostedDataBuffer)
        : TEvenementConnexion{{GEH_DonneesRequete}, AConnexion}, FPostedDataBuffer(APostedDataBuffer) {}
    VueOctets FPostedDataBuffer;
};
struct TEnvoiReponseHttp : TEvenementConnexion {
    TEnvoiReponseHttp(TOvConnexionHttp& AConnexion, const TReponseHttp& AReponse, std::string_view AEntete)
        : TEvenementConnexion{{GEH_Reponse}, AConnexion}, FReponse(AReponse), FEntete(AEntete) {}
    const TReponseHttp& FReponse;
    std::string_view FEntete;  // as sent
};

// An error of the network, or one that no request reported.
struct TEvenementICS : TEvenementHttp {
    explicit TEvenementICS(Chaine AMessage) : TEvenementHttp{GEH_LogICS}, FMessage(std::move(AMessage)) {}
    Chaine FMessage;
};
