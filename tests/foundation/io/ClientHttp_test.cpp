/*
 * Checks the HTTP client against small servers running on the local machine, including the exact
 * bytes that it sends. Failures are compared by the code that EExceptionWinhttp carries, while an
 * EAbort thrown by the caller's own code must come through unchanged. Other tests follow long
 * transfers, keep a message loop turning during a request, and split and rebuild URLs.
 */
#include "foundation/io/ClientHttp.h"

#include <gtest/gtest.h>

#include "Dossier.h"
#include "PortReserve.h"
#include "ServeurDEssai.h"
#include "foundation/objects/ObjetInterfacable.h"
#include "platform/system/Boucle.h"
#include "platform/text/Texte.h"

namespace {

class ClientHttp : public testing::Test {
protected:
    // A proxy named in the environment must not come between the client and the local server.
    void SetUp() override { setenv("no_proxy", "*", 1); }
};

// Returns 0 when nothing is thrown. Other exception types pass through and fail the test.
template <class Fonction>
Cardinal CodeErreur(Fonction AFonction) {
    try {
        AFonction();
    } catch (const EExceptionWinhttp& e) {
        return e.Code();
    }
    return 0;
}

TEST_F(ClientHttp, UneRequeteEtSaReponse) {
    std::string recue;
    ServeurDEssai serveur([&](const std::string& ARequete) {
        recue = ARequete;
        return "HTTP/1.1 404 Pas trouvé\r\nContent-Type: text/plain; charset=x\r\nContent-Length: 3\r\n\r\nabc";
    });
    TClientHttp client(nullptr, u"127.0.0.1", serveur.Port);
    // The port appears in the Host header because it isn't the default one.
    std::string hote = "Host: 127.0.0.1:" + std::to_string(serveur.Port) + "\r\n";

    TRequeteHttp lecture(client, u"GET", u"/a%20b/é c?x=1&y=%2F#z", false);
    lecture.Executer({}, u"X-Essai: 1\r\nX-Autre: 2");
    // The path is made fit for sending: %20 isn't encoded twice, é becomes its two UTF-8 bytes,
    // the space is encoded, %2F is put in lower case and the fragment #z isn't sent. The extra
    // headers get the final line end that the caller left out.
    EXPECT_EQ(recue, "GET /a%20b/%c3%a9%20c?x=1&y=%2f HTTP/1.1\r\n" + hote +
                         "User-Agent: test_foundation\r\nX-Essai: 1\r\nX-Autre: 2\r\n\r\n");
    // A 404 is an answer like any other and raises nothing.
    EXPECT_EQ(lecture.StatutReponse(), u"404");
    // The server sends the reason in UTF-8, but it is read one byte per character, so the expected
    // text goes through the same conversion.
    EXPECT_EQ(lecture.StrStatutReponse(), DeAnsi("Pas trouvé"));
    EXPECT_EQ(lecture.TypeMimeReponse(), u"text/plain; charset=x");
    EXPECT_EQ(TexteDe(lecture.Reponse()), "abc");

    TRequeteHttp envoi(client, u"POST", u"/", false);
    envoi.Executer(OctetsDe("corps"), u"Content-Type: text/xml");
    // The length of the body, 5 for "corps", is added by the client.
    EXPECT_TRUE(recue.starts_with("POST / HTTP/1.1\r\n") && recue.ends_with("Content-Length: 5\r\n\r\ncorps")) << recue;
    EXPECT_NE(recue.find("Content-Type: text/xml\r\n"), std::string::npos);
}

TEST_F(ClientHttp, Redirections) {
    int demandes = 0;
    ServeurDEssai serveur([&](const std::string& ARequete) {
        ++demandes;
        if (ARequete.starts_with("GET /fin "))
            return std::string("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n");
        // Three cases: /debut leads to a page that exists, /f leaves http for ftp, and /g leads to
        // itself for ever.
        std::string vers = ARequete.starts_with("GET /debut ") ? "/fin"
                           : ARequete.starts_with("GET /f ")   ? "ftp://x/"
                                                               : "/g";
        return "HTTP/1.1 302 Found\r\nLocation: " + vers + "\r\nContent-Length: 4\r\n\r\nsuit";
    });
    TClientHttp client(nullptr, u"127.0.0.1", serveur.Port);
    TRequeteHttp requete(client, u"GET", u"/debut", false);
    requete.Executer();
    EXPECT_EQ(requete.StatutReponse(), u"200");
    EXPECT_EQ(requete.StrStatutReponse(), u"OK");
    // The "suit" sent with the redirection must not be left in the final reply, which is empty.
    EXPECT_TRUE(requete.Reponse().empty());
    for (VueChaine refusee : {u"/f", u"/g"})
        EXPECT_EQ(CodeErreur([&] { TRequeteHttp(client, u"GET", Chaine(refusee), false).Executer(); }), 12156u);
    // /debut costs two requests, /f one since the ftp address isn't followed, and /g the first
    // plus ten redirections before the client gives up.
    EXPECT_EQ(demandes, 2 + 1 + 11);
}

TEST_F(ClientHttp, LesEchecsDisentLeurCode) {
    PortReserve ferme;
    // The port is reserved but nobody listens on it.
    EXPECT_EQ(CodeErreur([&] {
                  TRequeteHttp({nullptr, u"127.0.0.1", ferme.Numero()}, u"GET", u"/", false).Executer();
              }),
              12029u);
    // Nine bytes are announced and five sent; the short body must count as a failure, not as a
    // reply.
    ServeurDEssai serveur([](auto&) { return std::string("HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\ncourt"); });
    EXPECT_EQ(CodeErreur([&] {
                  TRequeteHttp({nullptr, u"127.0.0.1", serveur.Port}, u"GET", u"/", false).Executer();
              }),
              12030u);
    EXPECT_EQ(CodeErreur([&] {
                  TRequeteHttp({nullptr, u"hôte/x", serveur.Port}, u"GET", u"/", false).Executer();
              }),
              12005u);
    // Code 0 gives the bare sentence; otherwise the code follows in hexadecimal, 12185 being
    // 0x2F99, with its explanation.
    EXPECT_EQ(EExceptionWinhttp(0).Message(), u"Échec de la requête http");
    EXPECT_EQ(
        EExceptionWinhttp(12185).Message(),
        u"Échec de la requête http (0x00002F99) : Le contexte pour le certificat SSL client ne dispose pas d'une clé "
        u"privée associée.");
}

TEST_F(ClientHttp, UnCertificatInconnuEstRefuse) {
    DossierDEssai dossier;
    std::string racine = DossierProgramme();
    // The certificate signs itself, so no authority known to the system vouches for it, and its
    // name matches the address used.
    std::string creer = "openssl req -x509 -newkey rsa:2048 -nodes -days 1 -subj /CN=127.0.0.1 -keyout " + racine +
                        "cle.pem -out " + racine + "cert.pem 2>/dev/null";
    ASSERT_EQ(std::system(creer.c_str()), 0);
    // Port 0 lets the system choose a free port. The server ends after two connections, one
    // refused and one accepted, which lets pclose return.
    std::string servir = "openssl s_server -accept 127.0.0.1:0 -www -cert " + racine + "cert.pem -key " + racine +
                         "cle.pem -naccept 2 2>&1";
    FILE* serveur = popen(servir.c_str(), "r");
    unsigned port = 0;
    // Reads the server's output until it tells its port; the end of the output also stops the
    // loop, with port still 0.
    for (char ligne[200]; !port && fgets(ligne, sizeof ligne, serveur);)
        std::sscanf(ligne, "ACCEPT 127.0.0.1:%u", &port);
    TRequeteHttp refusee({nullptr, u"127.0.0.1", Word(port)}, u"GET", u"/", true), acceptee = refusee;
    EXPECT_EQ(CodeErreur([&] { refusee.Executer(); }), 12175u);
    // The same certificate now becomes a known authority. The client must notice the change within
    // the process, since the first request has already been refused.
    setenv("SSL_CERT_FILE", (racine + "cert.pem").c_str(), 1);
    acceptee.Executer();
    unsetenv("SSL_CERT_FILE");
    EXPECT_EQ(acceptee.StatutReponse(), u"200");
    pclose(serveur);
}

TEST_F(ClientHttp, UneLongueReponseEstSuivieBorneeOuAbandonnee) {
    const std::string corps(300'000, 'x');
    ServeurDEssai serveur([&](auto&) {
        return "HTTP/1.1 200 OK\r\nContent-Length: " + std::to_string(corps.size()) + "\r\n\r\n" + corps;
    });
    std::string recu;
    std::pair<UInt64, UInt64> progression;
    DemandeHttp demande = {
        .Serveur = u"127.0.0.1",
        .Port = serveur.Port,
        .TailleMaximale = corps.size(),
        .Recevoir = [&](VueOctets AOctets) { recu += TexteDe(AOctets); },
        .Progression =
            [&](UInt64 ARecus, UInt64 ATotal) {
                progression = {ARecus, ATotal};
            },
    };
    // With a receiver set, the bytes go to it piece by piece and Corps stays empty. A body exactly
    // as long as the maximum is accepted.
    EXPECT_TRUE(TransfererHttp(demande).Corps.empty());
    EXPECT_EQ(recu, corps);
    EXPECT_EQ(progression, std::pair(corps.size(), corps.size()));

    // One byte too few: 299,999 allowed for a body of 300,000.
    --demande.TailleMaximale;
    EXPECT_EQ(CodeErreur([&] { TransfererHttp(demande); }), 12152u);
    demande.Recevoir = [](VueOctets) { throw EAbort(u"disque plein"); };
    // The maximum is still one byte short, yet the receiver's own error comes out: it is given
    // bytes before the limit is hit.
    EXPECT_THROW(TransfererHttp(demande), EAbort);
    std::stop_source arret;
    // The limit goes back to the full size so that only the stop request, made from inside the
    // receiver, can end the transfer.
    ++demande.TailleMaximale;
    demande.Arret = arret.get_token();
    demande.Recevoir = [&](VueOctets) { arret.request_stop(); };
    EXPECT_EQ(CodeErreur([&] { TransfererHttp(demande); }), 12017u);
}

// Waits by handling one message of its loop at a time. Reveiller posts an empty message so that
// the loop has something to handle, and Interrompre only sets a flag, which makes the next
// Attendre throw.
class TAttente : public Implemente<TObjetInterfacable, IAttenteRetourAsynchrone> {
public:
    TBoucle Boucle;
    int Tours = 0;
    bool Interrompue = false;

    void Attendre() override {
        if (Interrompue)
            throw EAbort(u"Le traitement a été interrompu.");
        ++Tours;
        Boucle.TraiterMessage();
    }
    void Reveiller() override {
        Boucle.Poster([] {});
    }
    void Interrompre() override { Interrompue = true; }
};

TEST_F(ClientHttp, LaBoucleTournePendantLAttente) {
    std::atomic<bool> repondre = false;
    ServeurDEssai serveur([&](auto&) {
        // The server holds its reply until the flag is set, so the test decides when the request
        // can end.
        repondre.wait(false);
        return std::string("HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nok");
    });
    Ref<TAttente> attente = Creer<TAttente>();
    TClientHttp client(attente, u"127.0.0.1", serveur.Port);
    attente->Boucle.Poster([] {});  // a turn that can't be the last
    // The reply is released from a message, so the request can finish only if it runs the loop
    // while waiting; otherwise the test would hang.
    attente->Boucle.Poster([&] {
        repondre = true;
        repondre.notify_all();
    });
    TRequeteHttp requete(client, u"GET", u"/", false);
    requete.Executer();
    EXPECT_EQ(TexteDe(requete.Reponse()), "ok");
    EXPECT_GE(attente->Tours, 2);

    repondre = false;
    attente->Boucle.Poster([&] { attente->Interrompre(); });
    // The interruption leaves Executer although the server hasn't answered.
    EXPECT_THROW(TRequeteHttp(client, u"GET", u"/", false).Executer(), EAbort);
    // The server is still blocked on the flag and must be released before it can end.
    repondre = true;
    repondre.notify_all();
}

TEST(TypeUrlDecomposee, Decouper) {
    // The password starts after the first colon and may contain others, an IPv6 address keeps its
    // brackets, and an @ after the ? doesn't make a user name. Without a port, the scheme gives 80
    // or 443. An absent path stays empty, distinct from "/".
    struct {
        VueChaine Url;
        bool Https;
        VueChaine Serveur;
        Word Port;
        VueChaine Identifiant, MotDePasse, Param, Extra;
    } cas[] = {
        {u"https://u:p:q@h:8443/a/b.txt?x=1", true, u"h", 8443, u"u", u"p:q", u"/a/b.txt", u"?x=1"},
        {u"HTTP://h", false, u"h", 80, u"", u"", u"", u""},
        {u"https://u@[::1]#z", true, u"[::1]", 443, u"u", u"", u"", u"#z"},
        {u"http://[::1]:81/?a@b:c", false, u"[::1]", 81, u"", u"", u"/", u"?a@b:c"},
    };
    for (auto& c : cas) {
        TypeUrlDecomposee url;
        ASSERT_TRUE(url.TrySetUrlComplete(c.Url)) << EnUtf8(c.Url);
        EXPECT_EQ(std::tuple(url.Https, url.PortIp), std::tuple(c.Https, c.Port)) << EnUtf8(c.Url);
        EXPECT_EQ(url.NomServeur, c.Serveur);
        EXPECT_EQ(url.Identifiant, c.Identifiant);
        EXPECT_EQ(url.MotDePasse, c.MotDePasse);
        EXPECT_EQ(url.ParamUrl, c.Param);
        EXPECT_EQ(url.ExtraInfo, c.Extra);
        Chaine complete;
        EXPECT_TRUE(url.TryGetUrlComplete(complete));
        // Case is ignored because the scheme may come back in lower case.
        EXPECT_TRUE(EgauxSansCasseAscii(complete, c.Url)) << EnUtf8(complete);
    }
    TypeUrlDecomposee url;
    url.SetUrlComplete(u"http://h/x");
    // Among the refused: a missing scheme or server, a port that isn't a number, 65536, one more
    // than a Word can hold, and a space in the server name.
    for (VueChaine faux :
         {u"", u"h/x", u"://h", u"http://", u"http:///x", u"http://h:x/", u"http://h:65536/", u"http://a b/"})
        EXPECT_THROW(url.SetUrlComplete(faux), EExceptionWinhttp) << EnUtf8(faux);
    // A refused URL leaves the previous one in place.
    EXPECT_EQ(url.ParamUrl, u"/x");
}

TEST(TypeUrlDecomposee, AutorisationBasique) {
    // The colon is kept even without a password: "abc:" is what gets encoded.
    EXPECT_EQ((TypeUrlDecomposee{.Identifiant = u"abc"}.AutentificationBasique()), u"Authorization: Basic YWJjOg==");
    // One byte per character is encoded, E9 3A 80, and not UTF-8. Without a user name there is no
    // header at all.
    EXPECT_EQ((TypeUrlDecomposee{.Identifiant = u"é", .MotDePasse = u"€"}.AutentificationBasique()),
              u"Authorization: Basic 6TqA");
    EXPECT_EQ((TypeUrlDecomposee{.MotDePasse = u"p"}.AutentificationBasique()), u"");
}

}  // namespace
