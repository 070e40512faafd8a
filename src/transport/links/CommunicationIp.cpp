#include "transport/links/CommunicationIp.h"

#include "transport/links/TracesReseau.h"

TEXTE_TRADUISIBLE(CommunicationIp, MaintienNonVide, u"Ordre réseau (%d) non trouvé");
TEXTE_TRADUISIBLE(CommunicationIp, OrdreNonTrouve, u"Ordre réseau (0x%x) non trouvé");
TEXTE_TRADUISIBLE(CommunicationIp, TailleErronee, u"Taille erronée (%d hors de [%d,%d])pour ordre %s (0x%x)");
TEXTE_TRADUISIBLE(CommunicationIp, EchecTraitement, u"Le traitement du message 0x%x de %s a échoué : %s");

void TCommunicationIp::DeclarerOrdre(const TypeCodeOrdre& ACode, TypeTraitementOrdre ATraitement) {
    FOrdres.push_back({ACode, std::move(ATraitement)});
}

bool TCommunicationIp::Activer(bool AForcer) {
    if (FActif)
        return false;
    TEtapeTracee etape(NomTrace(u"Activer"));
    if (!AForcer && !Consulter(OnAvantActivation))
        return false;
    FActif = ActiverCommunication();
    if (FActif)
        Signaler(OnApresActivation);
    return FActif;
}

bool TCommunicationIp::Desactiver(TypeModeDeconnexionApplicatif ACause, bool AForcer) {
    if (!FActif)
        return false;
    TEtapeTracee etape(NomTrace(u"Desactiver"), Formater(u"mode = %d", Byte(ACause)));
    if (!AForcer && !Consulter(OnAvantDesactivation))
        return false;
    if (ACause != MDA_Aucun)
        EnvoyerDeconnexion(InfosEchangeDeconnexion(), ACause);
    // Sending may have found the link broken, and closed it.
    if (std::exchange(FActif, false)) {
        DesactiverCommunication();
        Signaler(OnApresDesactivation);
    }
    return true;
}

void TCommunicationIp::EnvoyerOrdre(const TypeInfosEchange& AInfosEchange, const TypeCodeOrdre& ACode,
                                    VueOctets AParametre) {
    TraceReseau().FormatterEtTracer(1, u"TCommunicationIp(%x, %s/#%d).EnvoyerOrdre (Ordre : %s)", Repere(this),
                                    NomProtocole(FProtocole), AInfosEchange.IdentConnexion, ACode.Nom);
    EnvoyerTrame(AInfosEchange, ConstruireTrame(AInfosEchange, ACode.OrdreID, AParametre));
}

void TCommunicationIp::EnvoyerDeconnexion(const TypeInfosEchange& AInfosEchange, TypeModeDeconnexionApplicatif ACause) {
    EnvoyerOrdre(AInfosEchange, CM_DECONNEXION, TypeEnvoiDeconnexion{ACause}.Ecrire());
}

void TCommunicationIp::RemplirEtEnvoyerHost(const TypeInfosEchange& AInfosEchange) {
    TypeEnvoiHostClient host;
    Signaler(RemplirHost, AInfosEchange.IdentConnexion, host);
    EnvoyerOrdre(AInfosEchange, CM_ENVOYER_HOST, host.Ecrire());
}

bool TCommunicationIp::TraiterOrdreReseau(const AdresseSocket& AAdresse, const TypeMessage& AMessage) {
    if (AMessage.OrdreID == CM_MAINTIEN_CONNEXION.OrdreID && AMessage.Parametre.empty())
        return true;
    try {
        const TypeOrdreReseau& ordre = TrouverOrdre(AMessage);
        TraceReseau().FormatterEtTracer(1, u"TCommunicationIp(%x, %s/#%d).TraiterOrdreReseau (Ordre : %s(%x)) !",
                                        Repere(this), NomProtocole(FProtocole), AMessage.InfosEchange.IdentConnexion,
                                        ordre.Code.Nom, AMessage.OrdreID);
        return ordre.TraitementOrdre(AAdresse, AMessage);
    } catch (const EMauvaisFormat& e) {
        SignalerMauvaisFormat(AAdresse, e.Message());
    } catch (...) {
        Consigner(RS_EchecTraitement.Formater(AMessage.OrdreID, AAdresse.ToString(), MessageExceptionCourante()));
    }
    return true;
}

const TCommunicationIp::TypeOrdreReseau& TCommunicationIp::TrouverOrdre(const TypeMessage& AMessage) const {
    Cardinal id = AMessage.OrdreID;
    auto ordre = std::find_if(FOrdres.begin(), FOrdres.end(), [id](auto& o) { return o.Code.OrdreID == id; });
    if (ordre == FOrdres.end())
        throw EMauvaisFormat(
            (id == CM_MAINTIEN_CONNEXION.OrdreID ? RS_MaintienNonVide : RS_OrdreNonTrouve).Formater(id));
    const TypeCodeOrdre& code = ordre->Code;
    std::size_t taille = AMessage.Parametre.size();
    if (taille < code.TailleMin || taille > code.TailleMax)
        throw EMauvaisFormat(RS_TailleErronee.Formater(taille, code.TailleMin, code.TailleMax, code.Nom, id));
    return *ordre;
}

void TCommunicationIp::SignalerMauvaisFormat(const AdresseSocket& AAdresse, const Chaine& ARaison) {
    Signaler(SurMauvaisFormat, AAdresse, ARaison);
}

Chaine TCommunicationIp::NomTrace(VueChaine AOperation) const {
    return Formater(u"TCommunicationIp(%x %s).%s", Repere(this), NomProtocole(FProtocole), AOperation);
}
