#include "http/core/routing/TraitementRequeteHttpFichier.h"

#include <fcntl.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <sys/stat.h>

#include "Dossier.h"
#include "http/core/response/TypesMIME.h"
#include "http/core/server/OvServeurHttp.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"

namespace {

class TFichiers : public TTraitementRequeteHttpFichier {
    Chaine GetNomFichier(const TOvConnexionHttp& AConnexion) const override { return AConnexion.Chemin(); }
};

TEST(TraitementRequeteHttpFichier, UnFichierSelonCeQueLeNavigateurTient) {
    DossierDEssai dossier;
    TBoucle boucle;
    Ref<TOvServeurHttp> serveur = Creer<TOvServeurHttp>(boucle);
    RemplacerFichier(u"\\photo.JPG", OctetsDe("image"));
    timespec dates[2] = {{1'700'000'000, 0}, {1'700'000'000, 900'000'000}};
    utimensat(AT_FDCWD, CheminNatif(u"\\photo.JPG").c_str(), dates, 0);

    auto demander = [&](const std::string& AChemin, const std::string& ADate) {
        TOvConnexionHttp client(*serveur, TDescripteur(socket(AF_INET, SOCK_STREAM, 0)), TIPAddress::Loopback());
        client.LireEntete("GET " + AChemin + " HTTP/1.1\r\nIf-Modified-Since: " + ADate + "\r\n\r\n");
        TReponseHttp reponse(false);
        TFichiers().VerifierEtComposerReponse(client, reponse);
        reponse.PreparerCorps();
        std::string entete;
        reponse.ComposerEntete("", entete);
        return std::pair(entete, std::string(TexteDe(reponse.OctetsAEnvoyer())));
    };
    auto [entete, corps] = demander("/photo.jpg", "");
    EXPECT_EQ(
        entete,
        " 200 OK\r\nContent-Type: image/jpeg\r\nContent-Length: 5\r\nPragma: no-cache\r\nCache-Control: no-cache\r\n"
        "Connection: Close\r\nLast-Modified: Tue, 14 Nov 2023 22:13:20 GMT\r\nVary: Accept-Encoding\r\n\r\n");
    EXPECT_EQ(corps, "image");

    struct {
        const char *Chemin, *Date, *Statut;
    } cas[] = {
        {"/photo.jpg", "Tue, 14 Nov 2023 22:13:20 GMT", " 304"},
        {"/photo.jpg", "Tuesday, 14-Nov-23 22:13:20 GMT", " 304"},
        {"/photo.jpg", "Tue, 14 Nov 2023 22:13:19 GMT", " 200"},
        {"/photo.jpg", "hier", " 200"},
        {"/absente.jpg", "", " 404"},
        {"/../photo.jpg", "", " 404"},
        {"/", "", " 404"},
    };
    for (auto& c : cas)
        EXPECT_EQ(demander(c.Chemin, c.Date).first.substr(0, 4), c.Statut) << c.Chemin << " " << c.Date;

    RemplacerFichier(u"\\journal.txt", OctetsDe("il grandit"));
    utimensat(AT_FDCWD, CheminNatif(u"\\journal.txt").c_str(), dates, 0);
    HorlogeArretee horloge(EnLocale(EncoderDate(2023, 11, 14) + EncoderHeure(22, 13, 21)));
    EXPECT_EQ(demander("/journal.txt", "").first.find("Last-Modified"), std::string::npos);
}

TEST(TypesMIME, ParExtension) {
    for (auto [extension, type] : {std::pair(u"Docx", "application/msword"),
                                   {u"tif", "image/tiff"},
                                   {u"html", "text/html"},
                                   {u"ti", "application/binary"},
                                   {u"", "application/binary"}})
        EXPECT_EQ(TTypesMIME::StrMIMEPourLExtension(extension), type);
}

}  // namespace
