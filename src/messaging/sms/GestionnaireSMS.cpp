#include "messaging/sms/GestionnaireSMS.h"

#include <unordered_map>

#include "foundation/text/ChainesUtiles.h"
#include "platform/files/Fichiers.h"
#include "platform/network/TransfertHttp.h"
#include "platform/text/Format.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"

TEXTE_TRADUISIBLE(GestionnaireSMS, Version, u"Version %d du serveur de SMS inexistante");
TEXTE_TRADUISIBLE(GestionnaireSMS, NonRenseigne,
                  u"L'adresse du serveur de SMS ou le brouillage des échanges n'est pas renseigné sur cette machine.");
TEXTE_TRADUISIBLE(GestionnaireSMS, Communication, u"Erreur de communication (HttpSendRequest %d)");
TEXTE_TRADUISIBLE(GestionnaireSMS, Muet, u"Le serveur de SMS ne répond pas.\r\nVeuillez contacter ORVANE au %s.");
TEXTE_TRADUISIBLE(GestionnaireSMS, AucunEnvoi, u"Aucun SMS envoyé");
TEXTE_TRADUISIBLE(GestionnaireSMS, AucuneMaj, u"Aucun SMS à mettre à jour");
TEXTE_TRADUISIBLE(GestionnaireSMS, EnvoiImpossible, u"Envoi impossible");
TEXTE_TRADUISIBLE(GestionnaireSMS, MajImpossible, u"Mise à jour impossible");
TEXTE_TRADUISIBLE(GestionnaireSMS, Indisponible,
                  u"Cette commande est momentanément indisponible, veuillez réessayer ultérieurement");
TEXTE_TRADUISIBLE(GestionnaireSMS, EchecCommunication, u"Erreur de communication avec le serveur de SMS");
TEXTE_TRADUISIBLE(GestionnaireSMS, EchecEnvoi, u"L'envoi des SMS a échoué.");
TEXTE_TRADUISIBLE(GestionnaireSMS, EchecMaj, u"La mise à jour des SMS a échoué.");
TEXTE_TRADUISIBLE(GestionnaireSMS, EchecMajGlobale, u"La remise à jour globale des SMS a échoué.");
TEXTE_TRADUISIBLE(GestionnaireSMS, Verifications,
                  u"Vérifiez :\r\n- l'état de votre connexion,\r\n"
                  u"- la configuration de votre proxy si vous en utilisez un (variable d'environnement http_proxy).");
TEXTE_TRADUISIBLE(GestionnaireSMS, Detail, u"Détail de l'erreur renvoyée :");
TEXTE_TRADUISIBLE(GestionnaireSMS, ContratTermine, u"Le contrat d'envoi de SMS a pris fin le %s.");

// The name is that of the trace files.
struct TGestionnaireSMS::Page {
    VueChaine Chemin, Nom;
};

namespace {

constexpr std::size_t SMSParEnvoi = 100, SMSParMaj = 50;
constexpr UInt64 TailleMaxReponse = 64 << 20;
constexpr Cardinal DureeContratSansServeur = 30;  // days

// Nothing has left, for certain.
CLASSE_EXCEPTION(ERequeteNonPartie, Exception);

Chaine TexteEchec(const TexteTraduisible& AEchec, const Exception& AErreur) {
    return JoindreChaines(u"\r\n", TableauChaine{AEchec, RS_Verifications, Chaine(), RS_Detail, AErreur.Message()});
}

void Refuser(std::span<TypeSMS> ASMS, const Chaine& ARaison) {
    for (TypeSMS& sms : ASMS) {
        if (sms.CodeStatut == StatutSMSEnvoye) {
            sms.CodeStatut = StatutSMSRefuse;
            sms.Erreur = ARaison;
        }
    }
}

Chaine Raison(const TypeCompteRenduSMS& ARefus) {
    return ARefus.Code == ErreurSMS::ContratTermine
               ? RS_ContratTermine.Formater(FormaterDate(u"dd/mm/yyyy", ARefus.DateFinContrat))
               : ARefus.Texte;
}

// It holds telephone numbers and what people are told. No SMS fails for want of a trace.
void Tracer(const Chaine& AFichier, VueOctets AXml) {
    try {
        RemplacerFichier(AFichier, AXml, Lecteurs::Proprietaire);
    } catch (const Exception& e) {
        Consigner(e.Message());
    }
}

// What stands in the query of an address.
Chaine EnParametre(VueChaine ATexte) {
    Chaine resultat;
    for (char c : EnUtf8(ATexte)) {
        if (std::isalnum(Byte(c)) || std::strchr("-._~", c))
            resultat += Char(c);
        else
            resultat += u'%' + EnHexa(Byte(c), 2);
    }
    return resultat;
}

Chaine EnRRVVBB00(TColor ACouleur) {
    return u"0x" + EnMinuscules(EnHexa(__builtin_bswap32(Cardinal(ACouleur)), 8));
}

}  // namespace

TypeReglagesSMS LireReglagesSMS() {
    return {OptionsCommunProduits.SMS, LireParametresEditeur()};
}

TGestionnaireSMS::TGestionnaireSMS(TypeReglagesSMS AReglages, std::stop_token AArret)
    : FReglages(std::move(AReglages)), FArret(std::move(AArret)) {
    if (Integer version = FReglages.Options.VersionGestionnaireSMS; version != 20 && version != 30)
        throw Exception(RS_Version.Formater(version));
}

TypeCompteRenduSMS TGestionnaireSMS::EnvoyerSMS(const TypeEnteteSMS& AEntete, std::span<TypeSMS> ASMS) {
    TypeCompteRenduSMS compteRendu = {.Code = ErreurSMS::Autre, .Texte = RS_AucunEnvoi};
    for (TypeSMS& sms : ASMS)
        sms.CodeStatut = StatutSMSEnvoye;
    while (!ASMS.empty()) {
        std::span<TypeSMS> lot = ASMS.first(std::min(SMSParEnvoi, ASMS.size()));
        ASMS = ASMS.subspan(lot.size());
        Chaine raison;
        compteRendu = EnvoyerLot(AEntete, lot, raison);
        if (!compteRendu.Reussi) {
            Refuser(ASMS, raison);
            break;
        }
    }
    return compteRendu;
}

TypeCompteRenduSMS TGestionnaireSMS::EnvoyerLot(const TypeEnteteSMS& AEntete, std::span<TypeSMS> ALot,
                                                Chaine& ARaison) {
    TRequeteSMS requete(FReglages.Options.VersionGestionnaireSMS, AEntete);
    if (!requete.AjouterSMSAEnvoyer(ALot))
        return {.Reussi = true};
    try {
        std::optional<TReponseSMS> reponse =
            TracerEtEchanger(requete, {u"/requetes_entrantes/req_sms.php", u"Sms.xml"});
        if (!reponse)
            return {.Reussi = true};
        TypeCompteRenduSMS compteRendu = Verifier(reponse);
        if (!compteRendu.Reussi) {
            compteRendu.Titre = RS_EnvoiImpossible;
            ARaison = Raison(compteRendu);
            if (reponse->DonneUnCode())
                Refuser(ALot, ARaison);
        }
        return compteRendu;
    } catch (const Exception& e) {
        ARaison = e.Message();
        if (dynamic_cast<const ERequeteNonPartie*>(&e))
            Refuser(ALot, ARaison);
        return {.Code = ErreurSMS::Autre, .Texte = TexteEchec(RS_EchecEnvoi, e), .Titre = RS_EchecCommunication};
    }
}

TypeCompteRenduSMS TGestionnaireSMS::RecupererListeDeSMS(const TypeEnteteSMS& AEntete, std::span<const TypeSMS> ASMS,
                                                         TypeTabSMS& AReponses) {
    TypeCompteRenduSMS compteRendu = {.Texte = RS_AucuneMaj};
    try {
        for (std::span<const TypeSMS> reste = ASMS; !reste.empty();) {
            std::span<const TypeSMS> lot = reste.first(std::min(SMSParMaj, reste.size()));
            reste = reste.subspan(lot.size());
            TRequeteSMS requete(FReglages.Options.VersionGestionnaireSMS, AEntete);
            requete.AjouterSMSAMettreAJour(lot);
            compteRendu = Recuperer(requete, {u"/requetes_entrantes/req_maj.php", u"MajSms.xml"}, lot, AReponses);
            if (!compteRendu.Reussi)
                break;
        }
        return compteRendu;
    } catch (const EMauvaisFormat&) {
        return {.Code = ErreurSMS::Autre, .Texte = RS_Indisponible, .Titre = RS_MajImpossible};
    } catch (const Exception& e) {
        return {.Code = ErreurSMS::Autre, .Texte = TexteEchec(RS_EchecMaj, e), .Titre = RS_EchecCommunication};
    }
}

TypeCompteRenduSMS TGestionnaireSMS::RecupererTousLesSMS(const TypeEnteteSMS& AEntete, TDateTime ADebut, TDateTime AFin,
                                                         std::span<const TypeSMS> ASMS, TypeTabSMS& AReponses) {
    try {
        TRequeteSMS requete(FReglages.Options.VersionGestionnaireSMS, AEntete);
        requete.AjouterMajGlobale(ADebut, AFin);
        return Recuperer(requete, {u"/4DACTION/ISMS_REQUETE_MAJGLOBALE", u"MajGlobaleSms.xml"}, ASMS, AReponses);
    } catch (const Exception& e) {
        return {.Code = ErreurSMS::Autre, .Texte = TexteEchec(RS_EchecMajGlobale, e), .Titre = RS_EchecCommunication};
    }
}

TypeCompteRenduSMS TGestionnaireSMS::Recuperer(const TRequeteSMS& ARequete, const Page& APage,
                                               std::span<const TypeSMS> ASMS, TypeTabSMS& AReponses) {
    std::optional<TReponseSMS> reponse = TracerEtEchanger(ARequete, APage);
    TypeCompteRenduSMS compteRendu = Verifier(reponse);
    if (!compteRendu.Reussi)
        return compteRendu;
    std::unordered_map<VueChaine, const TypeSMS*> connus;
    for (const TypeSMS& sms : ASMS)
        connus.emplace(sms.ID, &sms);
    for (const TypeSMS& recu : reponse->LireSMSDeLaReponse()) {
        auto connu = connus.find(recu.ID);
        TypeSMS& sms = AReponses.emplace_back(connu == connus.end() ? recu : *connu->second);
        sms.Telephone = recu.Telephone;
        sms.MessageSMS = recu.MessageSMS;
        sms.CodeStatut = recu.CodeStatut;
        sms.Erreur = recu.Erreur;
        sms.Cout = recu.Cout;
    }
    return compteRendu;
}

TypeCompteRenduSMS TGestionnaireSMS::GetDateEcheance(const TypeEnteteSMS& AEntete) {
    std::optional<TReponseSMS> reponse =
        TracerEtEchanger(TRequeteSMS(FReglages.Options.VersionGestionnaireSMS, AEntete),
                         {u"/requetes_entrantes/req_echeance_contrat.php", u"DateEcheance.xml"});
    if (!reponse)
        return {.Reussi = true, .DateFinContrat = Maintenant() + DureeContratSansServeur};
    std::optional<Chaine> message = reponse->Message();
    if (!message)
        return {.Code = ErreurSMS::Autre};
    TypeCompteRenduSMS compteRendu = Verifier(reponse);
    if (compteRendu.Reussi) {
        std::optional<TDateTime> date = LireDateSMS(*message);
        compteRendu.Reussi = date.has_value();
        compteRendu.DateFinContrat = date.value_or(TDateTime());
    }
    return compteRendu;
}

Chaine TGestionnaireSMS::URLPourFacture(VueChaine ARNE) const {
    return ConstruireURL(u"/requetes_entrantes/req_factures.php?rne=" + EnParametre(ARNE));
}

Chaine TGestionnaireSMS::URLPourEtats(VueChaine AProduit, VueChaine AReference, TDateTime ADebut, TDateTime AFin,
                                      Byte AGenre, Integer AHauteur, const std::array<TColor, 7>& ACouleurs) const {
    if (FReglages.Options.VersionGestionnaireSMS == 20)
        return ConstruireURL({});
    constexpr VueChaine noms[] = {u"cLight", u"cLegere", u"cClaire", u"cMoyen1", u"cMoyen2", u"cFoncee", u"cSombre"};
    Chaine chemin = Formater(u"/index?produit=%s&noref=%s&datedebut=%s&datefin=%s&genre=%d&hauteur=%d",
                             EnParametre(AProduit), EnParametre(AReference), FormaterDate(u"yyyy-mm-dd", ADebut),
                             FormaterDate(u"yyyy-mm-dd", AFin), AGenre, AHauteur);
    for (std::size_t i = 0; i < ACouleurs.size(); ++i)
        chemin += Formater(u"&%s=%s", noms[i], EnRRVVBB00(ACouleurs[i]));
    return ConstruireURL(chemin);
}

std::optional<TReponseSMS> TGestionnaireSMS::TracerEtEchanger(const TRequeteSMS& ARequete, const Page& APage) {
    Octets requete = ARequete.EnXml();
    if (FReglages.Options.TracerEnvoi)
        Tracer(u"\\Requete" + Chaine(APage.Nom), requete);
    if (!FReglages.Options.Envoyer)
        return std::nullopt;
    Octets reponse = EchangerAvecServeur(APage, requete);
    if (FReglages.Options.TracerReponse)
        Tracer(u"\\Reponse" + Chaine(APage.Nom), reponse);
    return TReponseSMS(reponse);
}

Octets TGestionnaireSMS::EchangerAvecServeur(const Page& APage, VueOctets ARequete) {
    std::optional<TypeBrouillageSMS> brouillage = TypeBrouillageSMS::Lire(FReglages.Editeur.BrouillageSMS);
    if (!brouillage || GetNomServeur().empty())
        throw ERequeteNonPartie(RS_NonRenseigne);
    Octets corps = BrouillerFluxSMS(*brouillage, ARequete);
    try {
        ReponseHttp reponse = TransfererHttp({.Methode = u"POST",
                                              .Serveur = Chaine(GetNomServeur()),
                                              .Port = GetPortServeur(),
                                              .Chemin = Chaine(APage.Chemin),
                                              .Entetes = u"User-Agent: Orvane\r\nPragma: no-cache",
                                              .Corps = corps,
                                              .Http10 = true,
                                              .TailleMaximale = TailleMaxReponse,
                                              .Arret = FArret});
        return DebrouillerFluxSMS(*brouillage, reponse.Corps);
    } catch (const EExceptionWinhttp& e) {
        Chaine message = RS_Communication.Formater(e.Code());
        if (e.RienEnvoye())
            throw ERequeteNonPartie(message);
        throw Exception(message);
    }
}

TypeCompteRenduSMS TGestionnaireSMS::Verifier(const std::optional<TReponseSMS>& AReponse) const {
    if (!AReponse)
        return {.Code = ErreurSMS::Autre, .Texte = RS_Muet.Formater(FReglages.Editeur.TelephoneAssistance)};
    return AReponse->LaReponseEstOK(FReglages.Options.VersionGestionnaireSMS, FReglages.Editeur);
}

VueChaine TGestionnaireSMS::GetNomServeur() const {
    return FReglages.Options.ModeTest ? FReglages.Options.NomServeurTest : FReglages.Editeur.ServeurSMS;
}
Word TGestionnaireSMS::GetPortServeur() const {
    constexpr Word portHttp = 80;
    return FReglages.Options.ModeTest ? Word(FReglages.Options.PortServeurTest) : portHttp;
}
Chaine TGestionnaireSMS::ConstruireURL(VueChaine AChemin) const {
    return Formater(u"http://%s:%d%s", GetNomServeur(), GetPortServeur(), AChemin);
}
