#pragma once
// Why a link ends, and how it fails.
#include "platform/Erreurs.h"

enum class TypeDefinitionProtocole : Byte { UDP, TCP };
constexpr VueChaine NomProtocole(TypeDefinitionProtocole AProtocole) {
    return AProtocole == TypeDefinitionProtocole::UDP ? u"UDP" : u"TCP";
}

// The cause that a disconnection notice carries.
enum TypeModeDeconnexionApplicatif : Byte {
    MDA_Aucun = 0,  // a link closed with this one sends no notice
    MDA_Silencieux = 1,
    MDA_DeconnexionParAdministrateur = 2,
    MDA_ArretFonctionServeur = 4,
    MDA_VersionsIncompatibles = 5,
    MDA_AdresseIpInterdite = 6,
    MDA_AdresseIpInterditeACeTypeDeClient = 7,
    MDA_AdresseIpBlacklistee = 8,  // the notice tells for how many days
    MDA_DeconnexionParAdministrateurAvantRedemarrage = 9
};

enum TErrorEvent : Byte { eeGeneral, eeSend, eeReceive, eeConnect, eeDisconnect, eeAccept };
// Two lines for people: what failed towards that address, with its cause where one is known, and what to look at.
Chaine TexteErreurSocket(TErrorEvent AErreur, VueChaine AAdresse, const Chaine& ACause);

// A port is given by its number or by the name of a service. Nothing when it is neither.
std::optional<Integer> NumeroDePort(VueChaine APort, TypeDefinitionProtocole AProtocole);
// The same for one that is to be used. Raises EConversionPortImpossible.
Word ConvertirPort(VueChaine APort, TypeDefinitionProtocole AProtocole);

CLASSE_EXCEPTION(EExceptionReseau, Exception);
// Bytes from a peer that are no frame, or no message of their code.
CLASSE_EXCEPTION(EMauvaisFormat, EExceptionReseau);

class EConversionPortImpossible : public EExceptionReseau {
public:
    explicit EConversionPortImpossible(VueChaine APort);
};

// Names the program that holds the port, when the system tells.
class EActivationImpossible : public EExceptionReseau {
public:
    EActivationImpossible(TypeDefinitionProtocole AProtocole, Word APortNum);
};

class EErreurReseau : public EExceptionReseau {
public:
    EErreurReseau(Integer AErreur, VueChaine AAdresse);
};
