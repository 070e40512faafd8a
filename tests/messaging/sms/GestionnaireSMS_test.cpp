/*
 * Runs the SMS manager against a gateway played inside the test program, and checks both what it
 * sends and what it makes of the answers. A typical test gives a Passerelle its scripted answers,
 * takes from it a manager whose settings point to its local port, calls that manager, then reads
 * the requests that were recorded. Both sides scramble with the same parameters, so a request has
 * to be unscrambled before it can be parsed. Answers are used up in the order of the requests, so
 * the order of the calls within a test matters.
 */
#include <gtest/gtest.h>

#include <mutex>

#include "Dossier.h"
#include "PortReserve.h"
#include "ServeurDEssai.h"
#include "messaging/TestsConnexion.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"

namespace {

constexpr TypeBrouillageSMS Brouillage = {{0x53, 0x4D, 0x53, 0x01}, 0x1234, 0xCE6D, 0x58BF};
// The four signature bytes, then the three 16-bit values of Brouillage, high byte first. The
// manager reads this text and the test gateway reads the structure, so a change to one must be
// made in the other.
constexpr VueChaine BrouillageEnHexa = u"534D53011234CE6D58BF";

// The texts go in unescaped, so ASMS can hold whole elements. Since the header declares
// ISO-8859-1, an accented letter must be given as its Latin-1 byte, such as \xE9.
std::string Reponse(int ACode, const std::string& AMessage = "", const std::string& ASMS = "") {
    return "<?xml version=\"1.0\" encoding=\"ISO-8859-1\"?><ISMS VERSION=\"3.0\"><MESSAGE>" + AMessage +
           "</MESSAGE><REPONSE>" + std::to_string(ACode) + "</REPONSE>" + ASMS + "</ISMS>";
}

// Keeps what it is asked, and answers each request with the next text, the last one again and again.
class Passerelle {
public:
    explicit Passerelle(std::vector<std::string> AReponses) : FReponses(std::move(AReponses)) {}

    TGestionnaireSMS Gestionnaire(Integer AVersion = 30) { return TGestionnaireSMS(Reglages(AVersion)); }
    // ModeTest makes the manager use the test server and port below. AVersion is ten times the
    // protocol version: 30 goes with VERSION="3.0".
    TypeReglagesSMS Reglages(Integer AVersion = 30) {
        TypeReglagesSMS reglages;
        reglages.Options.ModeTest = true;
        reglages.Options.NomServeurTest = u"127.0.0.1";
        reglages.Options.PortServeurTest = FServeur.Port;
        reglages.Options.VersionGestionnaireSMS = AVersion;
        reglages.Editeur.BrouillageSMS = BrouillageEnHexa;
        return reglages;
    }

    // Filled together by Repondre, one entry for each request, so the same index gives the header
    // and the document of one request.
    std::vector<std::string> Entetes;
    std::vector<TDocumentXml> Requetes;

private:
    std::string Repondre(const std::string& ARequete) {
        // The body starts after the blank line that ends the HTTP header; the four skipped
        // characters are that separator.
        std::size_t corps = ARequete.find("\r\n\r\n") + 4;
        Entetes.push_back(ARequete.substr(0, corps));
        Octets xml = DebrouillerFluxSMS(Brouillage, OctetsDe(std::string_view(ARequete).substr(corps)));
        // Characters beyond ASCII must arrive as character references. EXPECT is used since ASSERT
        // can't leave a function that returns a value.
        EXPECT_TRUE(std::all_of(xml.begin(), xml.end(), [](Byte AOctet) { return AOctet < 0x80; }));
        Requetes.emplace_back().Lire(xml);
        // The current request is already in Requetes, hence the -1. With two answers, request 3
        // gives min(3, 2) - 1 = 1, the last answer again. The list must hold at least one answer.
        const std::string& reponse = FReponses[std::min(Requetes.size(), FReponses.size()) - 1];
        Octets brouillee = BrouillerFluxSMS(Brouillage, OctetsDe(reponse));
        // An empty answer goes out with no body at all. Scrambled, it would still have the four
        // signature bytes, and the case of an unscrambled answer would be lost.
        return "HTTP/1.0 200 OK\r\n\r\n" + std::string(TexteDe(reponse.empty() ? Octets() : brouillee));
    }

    const std::vector<std::string> FReponses;
    // Declared last so that it is destroyed first: its callback uses the other members through
    // this. For the same reason a Passerelle must stay where it was built.
    ServeurDEssai FServeur{[this](const std::string& ARequete) { return Repondre(ARequete); }};
};

// Complete SMS that can be sent as they are, with IDs counted from 1: DesSMS(2) gives A1 and A2.
TypeTabSMS DesSMS(std::size_t ANombre) {
    TypeTabSMS resultat(ANombre);
    for (std::size_t i = 0; i < ANombre; ++i)
        resultat[i] = {.ID = u'A' + CardinalEnTexte(i + 1), .Telephone = u"0601020304", .MessageSMS = u"Bonjour"};
    return resultat;
}

// Ranks start at 0, and at() throws on one past the end rather than reading outside the table.
std::vector<Integer> Statuts(const TypeTabSMS& ASMS, std::initializer_list<std::size_t> ARangs) {
    std::vector<Integer> resultat;
    for (std::size_t rang : ARangs)
        resultat.push_back(ASMS.at(rang).CodeStatut);
    return resultat;
}

}  // namespace

TEST(CryptageSMS, SuitLaCleDeLaPasserelle) {
    // 'A' under the high byte of 0x1234, then under that of (0x1234 + 0x53) * 0xCE6D + 0x58BF.
    Octets brouille = BrouillerFluxSMS(Brouillage, OctetsDe("AA"));
    // After the signature, 0x41 ^ 0x12 = 0x53. The scrambled byte then feeds the key, which
    // becomes 0xDE3A modulo 0x10000, and 0x41 ^ 0xDE = 0x9F.
    EXPECT_EQ(brouille, (Octets{0x53, 0x4D, 0x53, 0x01, 0x53, 0x9F}));
    EXPECT_EQ(TexteDe(DebrouillerFluxSMS(Brouillage, brouille)), "AA");
    // Empty content still gets its signature, which is these four bytes.
    EXPECT_EQ(BrouillerFluxSMS(Brouillage, {}).size(), 4u);
    // The first is shorter than the signature, the second long enough but with a wrong first byte.
    EXPECT_THROW(DebrouillerFluxSMS(Brouillage, OctetsDe("SMS")), EMauvaisFormat);
    EXPECT_THROW(DebrouillerFluxSMS(Brouillage, OctetsDe("XMS\1abc")), EMauvaisFormat);
}

TEST(GestionnaireSMS, EnvoieParCentEtSeulementCeQuiEstComplet) {
    Passerelle passerelle({Reponse(0)});
    TypeTabSMS sms = DesSMS(250);
    // Well over 160 characters, with markup, accents and signs outside Latin-1, to check the cut
    // and the escaping together.
    sms[0].MessageSMS = u"« Cœur » : 5 € & <été> " + Chaine(200, u'x');
    sms[0].NomRessource = u"Dupont";
    sms[0].LibelleSMSType = u"Retard";
    // The emoji takes two UTF-16 units, so this text has 161 and a plain cut at 160 would split
    // the pair.
    sms[1].MessageSMS = Chaine(159, u'x') + u"😀";
    sms[2].Telephone.clear();
    // One SMS without a telephone number doesn't make the sending fail; its own status and error
    // tell of it.
    EXPECT_TRUE(passerelle.Gestionnaire().EnvoyerSMS({.Produit = u"Sylvaro", .Version = 10}, sms).Reussi);

    ASSERT_EQ(passerelle.Requetes.size(), 3u);
    EXPECT_TRUE(passerelle.Entetes[0].starts_with("POST /requetes_entrantes/req_sms.php HTTP/1.0\r\n"));
    TNoeudXml racine = passerelle.Requetes[0].Racine();
    // The 44 characters stop just before the value of ETABLISSEMENT, which isn't checked.
    EXPECT_EQ(racine.EnXml().substr(0, 44), "<ISMS VERSION=\"3.0\" CLIENT=\"\" ETABLISSEMENT=");
    std::vector<TNoeudXml> noeuds = racine.SelectionnerNoeuds(u"SMS");
    // Batches are cut by position, a hundred each, and an incomplete SMS leaves a gap in its
    // batch: 250 SMS give 99, 100 and 50.
    ASSERT_EQ(noeuds.size(), 99u);
    EXPECT_EQ(noeuds[0].Texte(), sms[0].MessageSMS.substr(0, 160));
    // The name was set to Dupont above, yet the attribute goes out empty: it isn't passed on to
    // the gateway.
    EXPECT_EQ(noeuds[0].Attribut(u"NOMDESTINATAIRE"), u"");
    EXPECT_EQ(noeuds[0].Attribut(u"NOMMODELESMS"), u"Retard");
    // Without a label the attribute is absent, not empty.
    EXPECT_EQ(noeuds[1].Attribut(u"NOMMODELESMS"), std::nullopt);
    EXPECT_EQ(noeuds[1].Texte().size(), 159u) << "half an emoji";
    EXPECT_EQ(passerelle.Requetes[2].Racine().SelectionnerNoeuds(u"SMS").size(), 50u);
    EXPECT_EQ(Statuts(sms, {0, 2, 249}), (std::vector<Integer>{-1, 100, -1}));
    EXPECT_EQ(sms[2].Erreur, u"Numéro de téléphone manquant");
}

// An SMS gets 100 when it surely did not go, and keeps -1 when it went or when the answer leaves
// that open. A refusal therefore gives 100 to the second hundred, while an answer that can't be
// understood leaves it at -1.
TEST(GestionnaireSMS, DitDeChaqueSMSCeQuiEstSurApresUnEchec) {
    struct {
        const char* Cas;
        std::string DeuxiemeReponse;
        std::vector<Integer> Statuts;  // of the first, second and third hundred
        ErreurSMS Code;
    } cas[] = {
        {"refused", Reponse(3), {-1, 100, 100}, ErreurSMS::Resiliation},
        {"refused, the contract having ended",
         Reponse(4, "Fin le 2013-08-31."),
         {-1, 100, 100},
         ErreurSMS::ContratTermine},
        {"no code", "<ISMS/>", {-1, -1, 100}, ErreurSMS::Autre},
        {"an answer that isn't scrambled", "", {-1, -1, 100}, ErreurSMS::Autre},
    };
    for (const auto& c : cas) {
        SCOPED_TRACE(c.Cas);
        // The first hundred is accepted; the answer under test falls on the second.
        Passerelle passerelle({Reponse(0), c.DeuxiemeReponse});
        TypeTabSMS sms = DesSMS(250);
        // An incomplete SMS inside the failing batch must keep its own error, not take that of the
        // batch.
        sms[150].ID.clear();
        TypeCompteRenduSMS compteRendu = passerelle.Gestionnaire().EnvoyerSMS({}, sms);
        EXPECT_FALSE(compteRendu.Reussi);
        EXPECT_EQ(compteRendu.Code, c.Code);
        EXPECT_EQ(Statuts(sms, {0, 100, 200}), c.Statuts);
        EXPECT_EQ(sms[150].Erreur, u"ID manquant");
        EXPECT_NE(sms[200].Erreur, u"");
        // Sending stops at the first failure: the third hundred is never asked for, but still gets
        // a status and an error.
        EXPECT_EQ(passerelle.Requetes.size(), 2u);
    }

    TypeTabSMS sms = DesSMS(1);
    TypeReglagesSMS reglages;
    reglages.Editeur.BrouillageSMS = BrouillageEnHexa;
    EXPECT_FALSE(TGestionnaireSMS(reglages).EnvoyerSMS({}, sms).Reussi) << "no gateway is known";
    EXPECT_EQ(sms[0].CodeStatut, 100);
    // Names under .invalid are reserved and don't resolve, so the failure comes before anything
    // can be sent.
    reglages.Editeur.ServeurSMS = u"inconnu.invalid";
    EXPECT_FALSE(TGestionnaireSMS(reglages).EnvoyerSMS({}, sms).Reussi);
    EXPECT_EQ(sms[0].CodeStatut, 100);
}

TEST(GestionnaireSMS, RendASesDestinatairesCeQueLaPasserelleRepond) {
    Passerelle passerelle({Reponse(0, "",
                                   "<SMS VDSMID=\"A2\" TEL=\"06\" STATUT=\"4\" ERREUR=\"\xE9"
                                   "teint\" COUT=\"0,05\">Hier</SMS><AUTRE/><SMS VDSMID=\"Z\" STATUT=\"1\"/>")});
    TypeTabSMS sms = DesSMS(60), reponses;
    sms[1].NomRessource = u"Dupont";
    // The request is made as version 2.0 and the answer says 3.0, which is refused as a whole:
    // none of its SMS reach reponses.
    EXPECT_TRUE(passerelle.Gestionnaire(20)
                    .RecupererTousLesSMS({}, EncoderDate(2013, 8, 31), EncoderDate(2013, 9, 1), sms, reponses)
                    .Code == ErreurSMS::Autre)
        << "an answer of version 3.0";
    EXPECT_TRUE(passerelle.Gestionnaire().RecupererListeDeSMS({}, sms, reponses).Reussi);
    EXPECT_EQ(passerelle.Requetes[0].Racine().Enfant(u"MAJ_GLOBALE").EnXml(),
              "<MAJ_GLOBALE DATE_DEBUT=\"31/08/2013\" DATE_FIN=\"01/09/2013\"/>");
    EXPECT_EQ(passerelle.Requetes[1].Racine().Enfant(u"MAJ").SelectionnerNoeuds(u"SMS").size(), 50u);
    // The 60 SMS are asked for in groups of 50 and 10, and both requests get the same answer with
    // two SMS, hence 4. The AUTRE element is passed over.
    ASSERT_EQ(reponses.size(), 4u);
    // The name is found by ID: A2 is sms[1], while Z below matches none of the SMS given and stays
    // without a name.
    EXPECT_EQ(reponses[0].NomRessource, u"Dupont");
    EXPECT_EQ(reponses[0].Erreur, u"éteint");
    // The gateway writes a decimal comma, "0,05".
    EXPECT_EQ(reponses[0].Cout, 0.05);
    EXPECT_EQ(reponses[1].NomRessource, u"");
}

TEST(GestionnaireSMS, LitLEcheanceEtComposeLesAdresses) {
    Passerelle passerelle(
        {Reponse(0, "2013-08-31"), Reponse(4, "rien"), "<ISMS><REPONSE>x</REPONSE><MESSAGE/></ISMS>"});
    TGestionnaireSMS gestionnaire = passerelle.Gestionnaire();
    EXPECT_EQ(gestionnaire.GetDateEcheance({}).DateFinContrat, EncoderDate(2013, 8, 31));
    // Code 4 means an ended contract only when the message holds a date, as in the earlier refusal
    // test; "rien" has none, so the code is reported as unknown.
    EXPECT_EQ(gestionnaire.GetDateEcheance({}).Texte, u"Erreur inconnue (4). Le Serveur de SMS a répondu \"rien\".");
    EXPECT_EQ(gestionnaire.GetDateEcheance({}).Texte, u"Erreur inconnue (x). Le Serveur de SMS a répondu \"\".");
    Chaine url =
        gestionnaire.URLPourEtats(u"S&Y", u"12", EncoderDate(2013, 1, 2), EncoderDate(2013, 1, 3), 1, 20, {0xFF});
    // The & of the product is escaped so that it doesn't start a new parameter. The colour 0xFF is
    // written as 0xff000000, and the next one, not given, as zero.
    EXPECT_NE(url.find(u"/index?produit=S%26Y&noref=12&datedebut=2013-01-02&datefin=2013-01-03&genre=1&hauteur=20&"
                       u"cLight=0xff000000&cLegere=0x00000000&"),
              Chaine::npos)
        << EnUtf8(url);
}

TEST(GestionnaireSMS, SesTracesNAppartiennentQuASonProprietaire) {
    DossierDEssai dossier;
    TypeReglagesSMS reglages;
    // Nothing is sent, so success needs no gateway, but the request is still traced to a file. It
    // holds telephone numbers and messages, hence the check that the owner alone can read it.
    reglages.Options.Envoyer = false;
    reglages.Options.TracerEnvoi = true;
    TypeTabSMS sms = DesSMS(1);
    EXPECT_TRUE(TGestionnaireSMS(reglages).EnvoyerSMS({}, sms).Reussi);
    EXPECT_EQ(std::filesystem::status(CheminNatif(u"\\RequeteSms.xml")).permissions(),
              std::filesystem::perms::owner_read | std::filesystem::perms::owner_write);
}

TEST(TestsConnexion, UnRefusDeLaPasserelleProuveQuElleRepond) {
    // A refusal with code 2 counts as a working connection, since the gateway did answer; the
    // empty body that follows doesn't.
    Passerelle passerelle({Reponse(2), ""});
    const TypeParametresProxy proxy = {.NomProxy = u"ancien.fac.test", .PortIpProxy = 3128};
    EXPECT_EQ(TesterServeurSMS(passerelle.Reglages(), proxy, {}).Genre, GenreMessage::Information);
    TypeMessageSimple echec = TesterServeurSMS(passerelle.Reglages(), proxy, {});
    EXPECT_EQ(echec.Genre, GenreMessage::Erreur);
    // The failure must name the proxy and its port, so that the user can see which setting was in
    // play.
    EXPECT_NE(echec.Texte.find(u"ancien.fac.test sur le port 3128"), Chaine::npos) << EnUtf8(echec.Texte);
    EXPECT_EQ(TesterServeurSMS({}, {}, {}).Genre, GenreMessage::Erreur);
}
