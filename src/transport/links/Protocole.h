#pragma once
// The codes of the messages, with the sizes that their payloads may have, and the payloads that every link knows. The high
// 16 bits of a code name its family.
#include "foundation/product/Type_ProduitOrvane.h"
#include "serialisation/values/Type_NetVersion.h"
#include "transport/links/Trame.h"
#include "transport/links/Type_CommIp.h"
#include "transport/links/Type_GenreProcess.h"

struct TypeCodeOrdre {
    Cardinal OrdreID;
    VueChaine Nom;
    Cardinal TailleMin;
    Cardinal TailleMax;
};

// clang-format off
#define CODES_ORDRES(M)                                               \
    M(CM_MAINTIEN_CONNEXION,        0x000000,   0,   0)               \
    M(CM_RECHERCHER_PRESENCE,       0x000001,  12,  12)               \
    M(CM_SIGNALER_PRESENCE,         0x000002,   0,   0)               \
    M(CM_DEMANDER_HOST,             0x000003,   0,   0)               \
    M(CM_ENVOYER_HOST,              0x000006,  53, 10'240)            \
    M(CM_ENVOYER_MESSAGE,           0x000012, 424, 424)               \
    M(CM_DEMANDER_LOGIN,            0x040001,   8,   8)               \
    M(CM_DELOGUER,                  0x040002,   0,   0)               \
    M(CM_REPONDRE_LOGIN,            0x040003,   2,   2)               \
    M(CM_DEMANDER_IDENTIFICATION,   0x040101,  73,  73)               \
    M(CM_REPONDRE_IDENTIFICATION,   0x040102,  82, 582)               \
    M(CM_DEMANDER_AUTHENTIFICATION, 0x040103, 104, 104)               \
    M(CM_REPONDRE_AUTHENTIFICATION, 0x040104, 174, 674)               \
    M(CM_ENVOYER_OrdreReseau,       0x070003, 277, TailleMaximaleTrame) \
    M(CM_REPONDRE_OrdreReseau,      0x070004, 262, TailleMaximaleTrame) \
    M(CM_DEBUT_REQUETE,             0x070010,   0,   0)               \
    M(CM_FIN_REQUETE,               0x070011,   0,   0)               \
    M(CM_REPONDRE_ORDRE_UTIL,       0x090004,   5,   5)               \
    M(CM_DECONNEXION,               0x0A0001,  16,  16)               \
    M(CM_RECONNEXION,               0x0A0002,   0,   0)               \
    M(CM_REPONDRE_TRAITEMENT_LONG,  0x0C0002,   1,   1)               \
    M(CM_TRAITEMENT_LONG_MODIFIE,   0x0C0003, 403, 403)               \
    M(CM_ENVOYER_IDENT_CONNEXION,   0x110002,   8,  16)
// clang-format on

#define DECLARER_CODE(Nom, Code, Min, Max) constexpr TypeCodeOrdre Nom{Code, u"" #Nom, Min, Max};
CODES_ORDRES(DECLARER_CODE)
#undef DECLARER_CODE
#undef CODES_ORDRES

// Each Lire below raises EMauvaisFormat for a length that passes its field or the payload.

// How a client describes itself.
struct TypeEnvoiHostClient {
    TypeGenreProcess GenreProcess = GP_Inconnu;
    TypeProduitOrvane GenreProduit = PQ_NONASSIGNE;
    TypeChaineCourte31Ansi Host;
    TypeNetVersion Version;

    Octets Ecrire() const;
};

// How a controller or a data server does.
struct TypeEnvoiHostServeur {
    TypeChaineCourte50Ansi NomFichier;
    TypeChaineCourte31Ansi Host;
    Word PortTCP = 0;
    TypeNetVersion VersionBase;
    Cardinal IdentProfilServeur = 0;  // 0 from a controller
    TypeChaineCourte40Ansi IdentifiantBase;
};
// The length tells the layout, older servers having others; an unknown one gives an empty record.
TypeEnvoiHostServeur ConvertirHostServeur(VueOctets AParametre);

struct TypeEnvoiDeconnexion {
    TypeModeDeconnexionApplicatif Cause = MDA_Aucun;
    TDateTime Param;

    Octets Ecrire() const;
    static TypeEnvoiDeconnexion Lire(VueOctets AParametre);
};

struct TypeEnvoiOrdreReseau {
    TypeInfosEchange InfosEchange;
    Chaine NomOrdre;  // its class
    Integer AutorisationsSpeciales = 0;
    Integer IdentifiantInterlocuteur = 0;  // the kind of its channel
    Octets Donnees;

    Octets Ecrire() const;
    // Nothing for another version than ours.
    static std::optional<TypeEnvoiOrdreReseau> Lire(const TypeMessage& AMessage);
};

struct TypeReponseOrdreReseau {
    Chaine NomOrdre;
    Octets Donnees;

    Octets Ecrire() const;
    static TypeReponseOrdreReseau Lire(VueOctets AParametre);
};

// A word from a server to whoever runs its clients.
struct TypeEnvoiMessage {
    enum class Sorte : Byte { Texte, ControleurPerdu, ControleurRetrouve };

    Sorte Genre = Sorte::Texte;
    TDateTime Date;
    Chaine Texte;
    Cardinal Minutes = 0;

    static TypeEnvoiMessage Lire(VueOctets AParametre);
};
