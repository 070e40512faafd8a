/*
 * Builds the texts of the network errors and turns the text of a port into its number.
 * ConvertirPort leaves the lookup to NumeroDePort and adds the range check that a usable port
 * needs. The exceptions format their whole message while they are constructed.
 */
#include "transport/links/Type_CommIp.h"

#include "platform/network/Machine.h"
#include "platform/text/Format.h"
#include "platform/text/Nombres.h"

TEXTE_TRADUISIBLE(
    Type_CommIp, ConversionPort,
    u"Impossible d'activer l'application sur le port '%s'. Vérifier votre configuration réseau ou essayer "
    u"avec le n° de port correspondant.");
TEXTE_TRADUISIBLE(Type_CommIp, PortUtilisePar,
                  u"Impossible d'activer l'application sur le port %s %d car l'application %s utilise ce port.");
TEXTE_TRADUISIBLE(
    Type_CommIp, PortUtilise,
    u"Impossible d'activer l'application sur le port %s %d. Vérifier qu'il n'est pas déjà utilisé par une "
    u"autre application.");
TEXTE_TRADUISIBLE(Type_CommIp, ErreurReseau, u"Une erreur réseau est survenue (\"%s\" sur le socket \"%s\").");
TEXTE_TRADUISIBLE(Type_CommIp, Verifier, u"Vérifier les paramètres de communication et l'état des applications.");
TEXTE_TRADUISIBLE(Type_CommIp, ErreurGenerale, u"Erreur générale");
TEXTE_TRADUISIBLE(Type_CommIp, ErreurEnvoi, u"Erreur d'envoi");
TEXTE_TRADUISIBLE(Type_CommIp, ErreurLecture, u"Erreur de lecture");
TEXTE_TRADUISIBLE(Type_CommIp, ErreurConnexion, u"Connexion impossible");
TEXTE_TRADUISIBLE(Type_CommIp, ErreurFermeture, u"Erreur fermeture de connexion");
TEXTE_TRADUISIBLE(Type_CommIp, ErreurAcceptation, u"Problème acceptation connexion cliente");
TEXTE_TRADUISIBLE(Type_CommIp, ErreurInconnue, u"Erreur inconnue");

namespace {

// By TErrorEvent.
constexpr TexteTraduisible TextesErreurs[] = {RS_ErreurGenerale,  RS_ErreurEnvoi,     RS_ErreurLecture,
                                              RS_ErreurConnexion, RS_ErreurFermeture, RS_ErreurAcceptation};

// The holder of the port is looked up only now, when the error is built. An empty name picks the
// text that mentions no program.
Chaine TextePortUtilise(TypeDefinitionProtocole AProtocole, Word APort) {
    Chaine occupant = AProtocole == TypeDefinitionProtocole::TCP ? ModuleProprietairePortTcp(APort)
                                                                 : ModuleProprietairePortUdp(APort);
    if (occupant.empty())
        return RS_PortUtilise.Formater(NomProtocole(AProtocole), APort);
    return RS_PortUtilisePar.Formater(NomProtocole(AProtocole), APort, occupant);
}

}  // namespace

Chaine TexteErreurSocket(TErrorEvent AErreur, VueChaine AAdresse, const Chaine& ACause) {
    // The table follows the order of TErrorEvent, from eeGeneral at 0 to eeAccept at 5, so a new
    // event needs its text at the same place. A value of 6 or more reads as an unknown error.
    Chaine erreur = AErreur < std::size(TextesErreurs) ? TextesErreurs[AErreur] : RS_ErreurInconnue;
    Chaine cause = ACause.empty() ? Chaine() : u' ' + ACause;
    // A cause "refus" becomes " refus.", one that already ends with a full stop gets no second
    // one, and an empty one adds nothing.
    if (!cause.empty() && !cause.ends_with(u'.'))
        cause += u'.';
    return RS_ErreurReseau.Formater(erreur, AAdresse) + cause + u"\r\n" + RS_Verifier.Texte();
}

std::optional<Integer> NumeroDePort(VueChaine APort, TypeDefinitionProtocole AProtocole) {
    // A text that reads as a number is never looked up as a service. Its range isn't checked:
    // 70000 comes back as it is.
    if (std::optional<Integer> numero = LireInteger(APort))
        return numero;
    return ServiceParNom(APort, AProtocole == TypeDefinitionProtocole::UDP ? u"udp" : u"tcp");
}

Word ConvertirPort(VueChaine APort, TypeDefinitionProtocole AProtocole) {
    std::optional<Integer> numero = NumeroDePort(APort, AProtocole);
    // Without the range check the cast would wrap, and 70000 would become port 4464. Port 0
    // passes.
    if (!numero || !std::in_range<Word>(*numero))
        throw EConversionPortImpossible(APort);
    return Word(*numero);
}

EConversionPortImpossible::EConversionPortImpossible(VueChaine APort)
    : EExceptionReseau(RS_ConversionPort.Formater(APort)) {}

EActivationImpossible::EActivationImpossible(TypeDefinitionProtocole AProtocole, Word APortNum)
    : EExceptionReseau(TextePortUtilise(AProtocole, APortNum)) {}

// The code stands where TexteErreurSocket puts a text: 5 reads as "(5)".
EErreurReseau::EErreurReseau(Integer AErreur, VueChaine AAdresse)
    : EExceptionReseau(RS_ErreurReseau.Formater(Formater(u"(%d)", AErreur), AAdresse)) {}
