#include "http/core/response/ReponseHttp.h"

#include <gtest/gtest.h>
#include <zlib.h>

#include <random>

#include "http/core/request/UtilitaireUserAgent.h"
#include "http/core/response/CompresseurHttp.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"

namespace {

std::string Entete(TReponseHttp& AReponse) {
    AReponse.PreparerCorps();
    std::string entete;
    AReponse.ComposerEntete("HTTP/1.1", entete);
    return entete;
}

struct FuseauDeParis {
    FuseauDeParis() {
        setenv("TZ", "CET-1CEST,M3.5.0,M10.5.0/3", 1);
        tzset();
    }
    ~FuseauDeParis() {
        unsetenv("TZ");
        tzset();
    }
};

TEST(ReponseHttp, OrdreDesEntetes) {
    FuseauDeParis fuseau;
    HorlogeArretee horloge(EncoderDate(2026, 7, 1) + EncoderHeure(1, 30));
    TReponseHttp reponse(true);
    reponse.Unauthorized("Basic").NonCachableEtendu();
    reponse.Location = "/a\r\nSet-Cookie: b";
    reponse.Boundary = "sep";
    reponse.ConnexionProxy = "Close";
    reponse.LastModified = EncoderDate(2026, 1, 2) + EncoderHeure(0, 59, 58);
    reponse.PreparerCorps();
    reponse.StreamCompresse("deflate", Octets(123));
    std::string entete;
    reponse.ComposerEntete("HTTP/1.1", entete);
    EXPECT_EQ(entete,
              "HTTP/1.1 401 Unauthorized\r\n"
              "Location: /a  Set-Cookie: b\r\n"
              "Content-Type: text/html; charset=UTF-8; boundary=sep\r\n"
              "Content-Length: 123\r\n"
              "Pragma: no-cache\r\n"
              "Cache-Control: no-store, no-cache, must-revalidate\r\n"
              "Connection: Keep-Alive\r\n"
              "Proxy-Connection: Close\r\n"
              "Content-Encoding: deflate\r\n"
              "Last-Modified: Thu, 01 Jan 2026 23:59:58 GMT\r\n"
              "Date: Tue, 30 Jun 2026 23:30:00 GMT\r\n"
              "Expires: Mon, 01 Jan 2001 10:11:11 GMT\r\n"
              "WWW-Authenticate: Basic\r\n\r\n");
}

TEST(ReponseHttp, CorpsSelonLeStatut) {
    TReponseHttp reponse(false);
    reponse.Corps = u"été";
    EXPECT_EQ(Entete(reponse),
              "HTTP/1.1 200 OK\r\nContent-Type: text/html; charset=UTF-8\r\nContent-Length: 5\r\nPragma: no-cache\r\n"
              "Cache-Control: no-cache\r\nConnection: Close\r\n\r\n");

    reponse.InternalServerError(u"<script>\"&");
    EXPECT_EQ(Entete(reponse).find("HTTP/1.1 500 Internal Server Error"), 0u);
    EXPECT_EQ(
        TexteDe(reponse.OctetsAEnvoyer()),
        "<HTML><HEAD><TITLE>Internal Server Error</TITLE></HEAD><BODY><H1>Internal Server Error</H1>The HTTP server "
        "encountered an unexpected condition which prevented it from fulfilling the request.<BR>&lt;script&gt;&quot;"
        "&amp;<P></BODY></HTML>");

    reponse.CorpsStream = std::make_unique<TFluxMemoire>(Octets(10));
    reponse.Cachable().NotModified();
    EXPECT_EQ(Entete(reponse), "HTTP/1.1 304 Not Modified\r\nContent-Length: 0\r\nConnection: Close\r\n\r\n");
}

TEST(CompresseurHttp, ChoixDuFormat) {
    TGestionnaireCompresseursHttp compresseurs;
    compresseurs.AjouterCompresseur(Ref<TZCompresseurHttp>(Creer<TZCompresseurHttp>()));
    compresseurs.DefinirActif(true);
    const char* refus = "406";
    struct {
        const char *AcceptEncoding, *UserAgent, *Format;
    } cas[] = {
        {"", "", ""},
        {"gzip, Deflate, br", "", "Deflate"},
        {"gzip, deflate", "Mozilla/4.0 (compatible; MSIE 6.0; Windows NT 5.1)", ""},
        {"deflate", "Mozilla/5.0 Version/4.0 Safari/530", ""},
        {"deflate;q=0.4, identity;q=0.5", "", ""},
        {"identity ; Q = 0.4, deflate ; q=0.5", "", "deflate"},
        {"deflate;q=0", "", ""},
        {"deflate;q=0, identity;q=0", "", refus},
        {"gzip, identity;q=0", "", refus},
        {"*", "", "deflate"},
        {"*;q=0", "", refus},
        {"deflate;q=0.1, *", "", ""},
        {"deflate;q=x;y", "", "deflate"},
    };
    Octets corps(1000, 'a');
    for (auto& c : cas) {
        auto resultat = compresseurs.Choisir(corps, TListeFormatsCompressionHttp(c.AcceptEncoding), c.UserAgent);
        EXPECT_EQ(resultat ? resultat->Format : refus, c.Format) << c.AcceptEncoding;
        EXPECT_TRUE(compresseurs.Choisir({}, TListeFormatsCompressionHttp(c.AcceptEncoding), c.UserAgent));
    }
    compresseurs.DefinirActif(false);
    EXPECT_EQ(compresseurs.Choisir(corps, TListeFormatsCompressionHttp("deflate"), "")->Format, "");
    EXPECT_EQ(compresseurs.Choisir(corps, TListeFormatsCompressionHttp("*"), "")->Format, "");
}

TEST(CompresseurHttp, DeflateSansEnveloppe) {
    Ref<TZCompresseurHttp> compresseur = Creer<TZCompresseurHttp>();
    std::mt19937 hasard;
    Octets photo(30'000);
    std::ranges::generate(photo, [&] { return Byte(hasard()); });
    std::string page(20'000, ' ');
    std::ranges::generate(page, [&] { return "emploi du temps"[hasard() % 15]; });
    for (int i = 0; i < 20; ++i)
        EXPECT_LT(compresseur->Compresser(photo).size(), photo.size() + 100);
    for (int i = 0; i < 20; ++i) {  // with a code of its own, then with the common one
        Octets corps = compresseur->Compresser(OctetsDe(page)), lus(page.size());
        EXPECT_LT(corps.size(), page.size() * 2 / 3);
        z_stream flux = {.next_in = corps.data(),
                         .avail_in = uInt(corps.size()),
                         .next_out = lus.data(),
                         .avail_out = uInt(lus.size())};
        ASSERT_EQ(inflateInit2(&flux, -MAX_WBITS), Z_OK);
        EXPECT_EQ(inflate(&flux, Z_FINISH), Z_STREAM_END);
        EXPECT_EQ(flux.avail_in, 0u);
        inflateEnd(&flux);
        EXPECT_EQ(TexteDe(lus), page);
    }

    Chaine compresse = compresseur->CompresserChaine(u"été");
    std::string octets(compresse.begin(), compresse.end()), texte(5, '\0');
    uLongf taille = 5;
    EXPECT_EQ(uncompress(reinterpret_cast<Bytef*>(texte.data()), &taille, reinterpret_cast<const Bytef*>(octets.data()),
                         octets.size()),
              Z_OK);
    EXPECT_EQ(texte, "été");
}

TEST(UtilitaireUserAgent, NavigateurEtSysteme) {
    struct {
        const char* UserAgent;
        VueChaine Navigateur, Systeme;
    } cas[] = {
        {"Mozilla/5.0 (Windows NT 6.1; WOW64) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/30.0.1599 Safari/537.36",
         u"Chrome 30", u"Windows Seven"},
        {"Mozilla/4.0 (compatible; MSIE 8.0; Windows NT 5.1)", u"Internet Explorer 8", u"Windows XP"},
        {"Mozilla/5.0 (Windows NT 6.1; Trident/7.0; rv:11.0) like Gecko", u"Internet Explorer 11", u"Windows Seven"},
        {"Mozilla/5.0 (X11; U; Linux i686; fr; rv:1.9.0.1) Gecko/2008070206 Firefox/3.5.1", u"Firefox 3,5", u"Linux "},
        {"Mozilla/5.0 (X11; U; Linux i686; fr; rv:1.8) Gecko/20051111", u"Mozilla 1,8", u"Linux "},
        {"Mozilla/5.0 (X11; Linux; rv:1.9) Gecko/2009011912 Iceweasel/3.0.3", u"Iceweasel 3", u"Linux "},
        {"Mozilla/5.0 (Macintosh; Intel Mac OS X 10_6) AppleWebKit/531 (KHTML, like Gecko) Version/4.0.3 Safari/531",
         u"Safari 4", u"Macintosh "},
        {"Opera/9.51 (Android)", u"Opera 9,51", u"Android "},
        {"Mozilla/4.8 [en] (SunOS 5.6)", u"Netscape", u"Unix "},
        {"curl/7.88", u"", u"Inconnu "},
        {"gecko", u"", u"Inconnu "},
    };
    for (auto& c : cas) {
        TypeUserAgent agent = TUtilitaireUserAgent::GetUserAgent(c.UserAgent);
        EXPECT_EQ(TUtilitaireUserAgent::GetNavigateur(agent), c.Navigateur) << c.UserAgent;
        EXPECT_EQ(TUtilitaireUserAgent::GetSysteme(agent), c.Systeme) << c.UserAgent;
    }
}

}  // namespace
