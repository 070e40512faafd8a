#include "http/core/request/RequeteRecue.h"

#include <gtest/gtest.h>

#include "platform/text/Texte.h"

namespace {

TRequeteRecue Lire(std::string_view ATexte, std::string_view ACorps = "") {
    TRequeteRecue requete;
    EXPECT_EQ(requete.LireEntete(ATexte), ATexte.size()) << ATexte;
    EXPECT_TRUE(requete.EnteteComplet()) << ATexte;
    VueOctets corps = OctetsDe(ACorps);
    requete.Corps().assign(corps.begin(), corps.end());
    return requete;
}

TEST(RequeteRecue, LigneDeRequete) {
    struct {
        const char* Ligne;
        VueChaine Chemin;
        const char *Parametres, *Version;
    } cas[] = {
        {"GET /a/b?c=d?e HTTP/1.1", u"/a/b", "c=d?e", "HTTP/1.1"},
        {"GET /%C3%A9 HTTP/1.0", u"/%C3%A9", "", "HTTP/1.0"},
        {"GET /\xC3\xA9\xE8 HTTP/1.1", u"/éè", "", "HTTP/1.1"},
        {"GET / HTTP/1", u"/", "", "HTTP/1.0"},
        {"GET /page", u"/page", "", "HTTP/1.0"},
        {"GET ?n=1 HTTP/1.1", u"/", "n=1", "HTTP/1.1"},
        {"GET http://hote:80/a?u=http://b/c HTTP/1.1", u"/a", "u=http://b/c", "HTTP/1.1"},
        {"GET http://hote?x HTTP/1.1", u"/", "x", "HTTP/1.1"},
        {"GET /retour?u=http://b/c HTTP/1.1", u"/retour", "u=http://b/c", "HTTP/1.1"},
    };
    for (auto& c : cas) {
        TRequeteRecue requete = Lire(std::string("\r\n") + c.Ligne + "\r\nHost: x\r\n\r\n");
        EXPECT_EQ(requete.Refus(), TypeRefusRequete::Aucun) << c.Ligne;
        EXPECT_EQ(requete.Methode(), "GET");
        EXPECT_EQ(requete.Chemin(), c.Chemin) << c.Ligne;
        EXPECT_EQ(requete.Parametres(), c.Parametres) << c.Ligne;
        EXPECT_EQ(requete.Version(), c.Version) << c.Ligne;
    }
}

TEST(RequeteRecue, EntetesQueDeuxServeursLiraientAutrement) {
    using enum TypeRefusRequete;
    struct {
        std::string Lignes;
        TypeRefusRequete Refus;
    } cas[] = {
        {"Content-Length: 5\r\nContent-Length: 5", Aucun},
        {"Content-Length: 5\r\nContent-Length: 6", Malformee},
        {"Content-Length: +5", Malformee},
        {"Content-Length: 5, 5", Malformee},
        {"Content-Length:", Malformee},
        {"Content-Length : 5", Malformee},
        {"A: b\r\n Content-Length: 5", Malformee},
        {"A: b\rContent-Length: 5", Malformee},
        {std::string("A: b\0c", 6), Malformee},
        {"sans valeur", Malformee},
        {"Transfer-Encoding: chunked", LongueurRequise},
        {"Content-Length: 5\r\nTRANSFER-ENCODING: identity", LongueurRequise},
    };
    for (auto& c : cas) {
        TRequeteRecue requete;
        requete.LireEntete("POST / HTTP/1.1\r\n" + c.Lignes + "\r\n\r\n");
        EXPECT_TRUE(requete.EnteteComplet());
        EXPECT_EQ(requete.Refus(), c.Refus) << c.Lignes;
    }
    for (const char* ligne : {"GET", "GET  / HTTP/1.1", "GET /a b HTTP/1.1", "(GET) / HTTP/1.1", " / HTTP/1.1"})
        EXPECT_EQ(Lire(std::string(ligne) + "\r\n").Refus(), Malformee) << ligne;

    TRequeteRecue requete;
    requete.LireEntete("GET /" + std::string(70'000, 'a'));
    EXPECT_EQ(requete.Refus(), AdresseTropLongue);
    requete.LireEntete("GET / HTTP/1.1\r\nA: " + std::string(70'000, 'a'));
    EXPECT_EQ(requete.Refus(), Malformee);
    EXPECT_EQ(Lire("POST / HTTP/1.1\r\nContent-Length: 99999999999999999999\r\n\r\n").LongueurCorps(),
              std::numeric_limits<UInt64>::max());
}

TEST(RequeteRecue, OctetParOctetPuisLaSuivante) {
    std::string_view texte = "POST /a HTTP/1.1\r\nUser-Agent:  un \r\nuser-agent: deux\n\r\nGET /b HTTP/1.1\r\n\r\n";
    TRequeteRecue requete;
    std::size_t lus = 0;
    do
        lus += requete.LireEntete(texte.substr(lus, 1));
    while (!requete.EnteteComplet());
    EXPECT_EQ(requete.UserAgent(), "deux");
    EXPECT_EQ(requete.Entete("Accept"), "");
    texte.remove_prefix(lus);
    EXPECT_EQ(requete.LireEntete(texte), texte.size());
    EXPECT_EQ(requete.Methode(), "GET");
    EXPECT_EQ(requete.Chemin(), u"/b");
    EXPECT_EQ(requete.UserAgent(), "");
}

TEST(RequeteRecue, ConnexionGardee) {
    struct {
        const char* Fin;
        bool Gardee;
    } cas[] = {
        {"HTTP/1.1", false},
        {"HTTP/1.1\r\nConnection: Keep-Alive", true},
        {"HTTP/1.1\r\nConnection: autre", true},
        {"HTTP/1.1\r\nConnection: TE, Close", false},
        {"HTTP/1.0\r\nConnection: keep-alive", true},
        {"HTTP/1.0\r\nConnection: autre", false},
        {"HTTP/2.0\r\nConnection: keep-alive", false},
    };
    for (auto& c : cas)
        EXPECT_EQ(Lire("GET / " + std::string(c.Fin) + "\r\n\r\n").KeepAlive(), c.Gardee) << c.Fin;
}

TEST(RequeteRecue, Parametres) {
    TRequeteRecue requete = Lire("POST /?Nom=de+l%27adresse&vide=&n=1 HTTP/1.1\r\n\r\n",
                                 "nom=du corps&prenom=Ren%C3%A9e%20%e9t%E9%&xnom=x&hexa=C3a94Az&suite");
    struct {
        const char* Nom;
        bool Hexa;
        VueChaine Valeur;
    } cas[] = {
        {"nom", false, u"de l'adresse"}, {"VIDE", false, u""},  {"prenom", false, u"Renée été%"},
        {"hexa", true, u"éJ"},           {"suite", false, u""}, {"om", false, u""},
    };
    for (auto& c : cas)
        EXPECT_EQ(requete.GetParametre(c.Nom, c.Hexa), c.Valeur) << c.Nom;
    EXPECT_EQ(Lire("GET / HTTP/1.1\r\n\r\n", "nom=x").GetParametre("nom"), u"");
}

TEST(RequeteRecue, FormulaireEnPlusieursParties) {
    auto partie = [](std::string_view ADisposition, std::string_view AContenu) {
        return "--s-p\r\nContent-Disposition: form-data;" + std::string(ADisposition) + "\r\nAutre: x\r\n\r\n" +
               std::string(AContenu) + "\r\n";
    };
    const std::string binaire("\r\n--s-\0p\r\n\r\n", 13);
    const std::string corps = partie(" name=\"vide\"", "") +
                              partie(" name=\"Fichier1\"; filename=\"été.pdf\"", binaire) +
                              partie(" name=\"nom\"", "Renée") + "--s-p--\r\n";

    for (const char* boundary : {"boundary=s-p", "charset=utf-8; Boundary=\"s-p\"", "boundary=s-p; charset=utf-8"}) {
        std::string entete =
            "POST / HTTP/1.1\r\nContent-Type: Multipart/Form-Data; " + std::string(boundary) + "\r\n\r\n";
        TRequeteRecue requete = Lire(entete, corps);
        EXPECT_EQ(requete.GetParametre("NOM"), u"Renée") << boundary;
        Chaine nomFichier;
        std::unique_ptr<TFluxMemoire> flux = requete.GetFluxPartieMultipart("fichier", nomFichier);
        ASSERT_TRUE(flux);
        EXPECT_EQ(TexteDe(flux->Contenu()), binaire);
        EXPECT_EQ(nomFichier, u"été.pdf");
        EXPECT_EQ(requete.GetFluxPartieMultipart("vide", nomFichier)->Taille(), 0);
        EXPECT_FALSE(requete.GetFluxPartieMultipart("absent", nomFichier));
        // A body cut short holds no whole part.
        EXPECT_EQ(Lire(entete, corps.substr(0, corps.size() - 12)).GetParametre("nom"), u"");
    }
}

}  // namespace
