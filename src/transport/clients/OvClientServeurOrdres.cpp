// The orders of an end point: those that it sends, their answers, and those that it receives.
#include "platform/PrioriteLigne.h"
#include "platform/text/Texte.h"
#include "serialisation/formatters/BinaryFormatter.h"
#include "serialisation/results/NetException.h"
#include "serialisation/results/TexteResultatDetaille.h"
#include "transport/clients/OvClientServeur.h"
#include "transport/orders/OrdreDeclencherException.h"
#include "transport/peers/I_GestionnaireInterlocuteurs.h"

TEXTE_TRADUISIBLE(OvClientServeur, Reentrance, u"EnvoyerOrdreReseauSynchrone : réentrance");
TEXTE_TRADUISIBLE(OvClientServeur, PerteConnexion, u"Erreur réseau : probablement dûe à une perte de connexion");
TEXTE_TRADUISIBLE(OvClientServeur, ReponseInattendue, u"Réponse inattendue du serveur \"%0:s\" au lieu de \"%1:s\"");
TEXTE_TRADUISIBLE(OvClientServeur, CanalInconnu, u"L'ordre %s est ignoré : le canal %d est inconnu.");
TEXTE_TRADUISIBLE(OvClientServeur, EchecOrdre, u"L'ordre %s a échoué : %s");

namespace {

constexpr Cardinal DelaiProgressionMs = 1'500;

Chaine NomDe(const TOrdreReseau& AOrdre) {
    return DeAscii(AOrdre.Classe().Nom);
}

Octets Serialiser(TOrdreReseau& AOrdre, const TFormatSerialisation& AFormat, const Ref<IInterface>& AContexte) {
    TFluxMemoire flux;
    auto formatter = CreerUnique<TBinaryFormatter>(flux);
    formatter->SetContexte(AContexte);
    formatter->WriteInterface(&AOrdre, AFormat);
    return std::move(flux.Contenu());
}

std::unique_ptr<TBinaryFormatter> Lecteur(Octets AOctets, Ref<IInterface> AContexte) {
    auto formatter = CreerUnique<TBinaryFormatter>(std::make_unique<TFluxMemoire>(std::move(AOctets)));
    formatter->SetContexte(std::move(AContexte));
    return formatter;
}

// In place of the answer stands another order, which carries an exception as a rule. It never passes for a success.
Ref<IResultat> TraiterAutreReponse(IFormatter& AFormatter, const Chaine& ARecu, const Chaine& AAttendu) {
    const Exception inattendue(RS_ReponseInattendue.Formater(ARecu, AAttendu));
    Ref<TOrdreReseau> autre;
    try {
        AFormatter.GetStream().DefinirPosition(0);
        autre = LireOrdre(AFormatter, TFSModeReponse);
    } catch (const Exception&) {
        throw inattendue;
    }
    Ref<IResultat> resultat = autre->ExecuterTraiter();
    if (!resultat || !resultat->EstEchec())
        throw inattendue;
    return resultat;
}

Ref<IResultat> LireReponse(TOrdreReseau& AOrdre, Octets AReponse) {
    auto formatter = Lecteur(std::move(AReponse), AOrdre.Interlocuteur()->GetContexte());
    Chaine nom;
    formatter->ReadString(nom);
    if (!EgauxSansCasseAscii(nom, NomDe(AOrdre)))
        return TraiterAutreReponse(*formatter, nom, NomDe(AOrdre));
    TFSModeReponse.Deserialiser(AOrdre, *formatter);
    return AOrdre.ResultatTraiter;
}

TypeReponseOrdreReseau ReponseDe(TOrdreReseau& AOrdre) {
    try {
        return {NomDe(AOrdre), Serialiser(AOrdre, TFSModeReponse, AOrdre.Interlocuteur()->GetContexte())};
    } catch (const std::exception& e) {
        auto erreur = Creer<TOrdreDeclencherException>(e, AOrdre.Interlocuteur());
        return {NomDe(*erreur), Serialiser(*erreur, TFSModeReponse, AOrdre.Interlocuteur()->GetContexte())};
    }
}

}  // namespace

Ref<IResultat> TOvClientServeur::EnvoyerOrdreReseauSynchrone(const TypeInfosEchange& AInfosEchange,
                                                             TOrdreReseau& AOrdre, Integer AAutorisationsSpeciales) {
    if (!AOrdre.ReponseAttendue())
        return nullptr;
    if (FBoucle.EstImbriquee())
        return Creer<TErreur>(RS_Reentrance);
    FAttenteTerminee = false;
    FReponse.reset();
    EnvoyerOrdre(MEO_Synchrone, AInfosEchange, AOrdre, AAutorisationsSpeciales);
    return LireReponse(AOrdre, AttendreReponse());
}

Ref<IResultat> TOvClientServeur::EnvoyerOrdreReseauAsynchrone(const TypeInfosEchange& AInfosEchange,
                                                              TOrdreReseau& AOrdre, Integer AAutorisationsSpeciales) {
    EnvoyerOrdre(MEO_Asynchrone, AInfosEchange, AOrdre, AAutorisationsSpeciales);
    return nullptr;
}

// An order that can't be written, or has no connection to leave by, must not wait: it would take the answer of the next one.
void TOvClientServeur::EnvoyerOrdre(TypeModeEnvoiOrdre AMode, const TypeInfosEchange& AInfosEchange,
                                    TOrdreReseau& AOrdre, Integer AAutorisationsSpeciales) {
    TypeEnvoiOrdreReseau envoi{.InfosEchange = AInfosEchange,
                               .NomOrdre = NomDe(AOrdre),
                               .AutorisationsSpeciales = AAutorisationsSpeciales,
                               .IdentifiantInterlocuteur = AOrdre.Interlocuteur()->GetGenre()};
    auto ecrire = [&, contexte = AOrdre.Interlocuteur()->GetContexte()] {
        envoi.Donnees = Serialiser(AOrdre, TFSModeRequete, contexte);
        Octets octets = envoi.Ecrire();
        envoi.Donnees = Octets();
        return octets;
    };
    if (!AOrdre.QueryInterface(IOrdreEcritAPart::Id))
        FCommTcp.EnvoyerOrdre(AInfosEchange, CM_ENVOYER_OrdreReseau, ecrire());
    else if (!FCommTcp.EnvoyerOrdreAPart(AInfosEchange, CM_ENVOYER_OrdreReseau, ecrire))
        throw EOrdreNonEnvoye(RS_PerteConnexion);
    if (!FCommTcp.Connecte())
        throw Exception(RS_PerteConnexion);
    if (!AOrdre.ReponseAttendue())
        return;
    if (FOrdresEnAttente.empty())
        FEcheanceReponse.Demarrer(Delai());
    FOrdresEnAttente.push_back(AMode);
}

Octets TOvClientServeur::AttendreReponse() {
    Ref<IProgression> progression;
    TMinuterie patience(FBoucle, [&] {
        progression = Evenements.OnRequeteProgressionAttenteReponse();
        if (progression)
            progression->Afficher();
    });
    if (Evenements.OnRequeteProgressionAttenteReponse)
        patience.Demarrer(DelaiProgressionMs);

    if (!FBoucle.AttendreQue([this] { return FAttenteTerminee; }, std::numeric_limits<Cardinal>::max()))
        FCommTcp.Desactiver(MDA_Aucun, true);
    if (progression)
        progression->Masquer();
    if (!FReponse)
        throw Exception(RS_PerteConnexion);
    return *std::exchange(FReponse, std::nullopt);
}

bool TOvClientServeur::ReponseRecueTcp(TypeReponseOrdreReseau AReponse) {
    if (FOrdresEnAttente.empty())
        return true;
    TypeModeEnvoiOrdre mode = FOrdresEnAttente.front();
    FOrdresEnAttente.pop_front();
    if (FOrdresEnAttente.empty())
        FEcheanceReponse.Arreter();
    else
        FEcheanceReponse.Demarrer(Delai());

    if (mode == MEO_Asynchrone) {
        LireOrdre(*Lecteur(std::move(AReponse.Donnees), nullptr), TFSModeReponse)->TraiterReponse();
        return true;
    }
    if (!AReponse.Donnees.empty())
        FReponse = std::move(AReponse.Donnees);
    FAttenteTerminee = true;
    return false;
}

void TOvClientServeur::ExecuterOrdreRecuTcp(const TypeEnvoiOrdreReseau& AEnvoi) {
    Ref<IInterlocuteur> interlocuteur = GetInterlocuteurDeGenre(AEnvoi.IdentifiantInterlocuteur);
    if (!interlocuteur)
        return Consigner(RS_CanalInconnu.Formater(AEnvoi.NomOrdre, AEnvoi.IdentifiantInterlocuteur),
                         PrioriteLigne::Avertissement);
    Integer emetteur = AEnvoi.InfosEchange.IdentConnexion;
    Ref<TOrdreReseau> ordre;
    try {
        {
            TCommunicationTcpClient::TRetenue suite(FCommTcp);  // a long one lets the loop pass
            ordre = LireOrdre(*Lecteur(AEnvoi.Donnees, interlocuteur->GetContexte()), TFSModeRequete);
        }
        ordre->Recevoir(interlocuteur, emetteur);
        if (Ref<IOrdreAvecOrigine> avecOrigine = ordre.Comme<IOrdreAvecOrigine>())
            avecOrigine->SetOrigine(*this, FCommTcp.AdresseDistante());
        Ref<IResultat> resultat = ordre->ExecuterTraiter();
        if (ordre->ReponseAttendue())
            RepondreOrdre(*ordre, emetteur);
        else if (resultat && resultat->EstEchec())
            Consigner(RS_EchecOrdre.Formater(AEnvoi.NomOrdre, TexteResultatDetaille(resultat)), PrioriteLigne::Erreur);
    } catch (const std::exception& e) {
        if (ordre && ordre->ReponseAttendue())
            RepondreOrdre(*Creer<TOrdreDeclencherException>(e, interlocuteur), emetteur);
        if (dynamic_cast<const EExceptionArretServeurNecessaire*>(&e))
            throw;
        Consigner(RS_EchecOrdre.Formater(AEnvoi.NomOrdre, MessageExceptionCourante()));
    }
}

void TOvClientServeur::RepondreOrdre(TOrdreReseau& AOrdre, Integer AIdentConnexion) {
    FCommTcp.EnvoyerOrdre({AIdentConnexion, GE_Unique}, CM_REPONDRE_OrdreReseau, ReponseDe(AOrdre).Ecrire());
}
