/*
 * Checks the search for a program update, which asks a SOAP service and compares its offer with
 * the running program. A local server returns the prepared answers, and each search is built by
 * Recherche with that server's port. One test covers which offers are kept, the other the
 * exceptions for a refusal, a broken answer, a dead port and a missing token. An offer is XML
 * escaped inside the SOAP answer, so it can be broken while its envelope is still sound.
 */
#include "messaging/vendor/MAJAutomatique.h"

#include <gmock/gmock.h>

#include "PortReserve.h"
#include "ServeurDEssai.h"
#include "foundation/product/InformationApplicationSy.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"

namespace {

using testing::HasSubstr;

// Content-Length counts bytes, which is what size() gives for this UTF-8 text, accents included.
std::string Http(std::string_view ACorps, std::string_view AStatut = "200 OK") {
    return "HTTP/1.1 " + std::string(AStatut) + "\r\nContent-Length: " + std::to_string(ACorps.size()) + "\r\n\r\n" +
           std::string(ACorps);
}

// AReponse must already be escaped: it goes in as it is, and a bare tag would become part of the
// envelope.
std::string Soap(std::string_view AReponse) {
    return Http("<E xmlns='e'><Body><R><return><Reponse>" + std::string(AReponse) +
                "</Reponse></return></R></Body></E>");
}

// An offer of version 10 that gives no sub-version; only the last two numbers vary.
std::string Offre(std::string_view ARelease, std::string_view ASousRelease) {
    return Soap(
        "&lt;MiseAJour&gt;&lt;URL&gt;http://x/i&lt;/URL&gt;&lt;VersionCommerciale&gt;Mars&lt;/VersionCommerciale&gt;"
        "&lt;Version&gt;10&lt;/Version&gt;&lt;Release&gt;" +
        std::string(ARelease) + "&lt;/Release&gt;&lt;SousRelease&gt;" + std::string(ASousRelease) +
        "&lt;/SousRelease&gt;&lt;/MiseAJour&gt;");
}

// Version is the one asked for, 10.0.5.7. The running program's own version comes from Application
// and is the one that offers are measured against.
TypeRechercheMiseAJour Recherche(Word APort, TypeMajOptionRecherche AOption = MajOR_VersionExacte) {
    setenv("no_proxy", "*", 1);
    return {.Option = AOption,
            .Version = {{10, 0, 5, 7}},
            .Application = Creer<TInformationApplicationSy>(),
            .Service = {Formater(u"http://127.0.0.1:%d/soapInfos.php", APort), u"urn:essai"},
            .Jeton = u"JETON"};
}

TEST(MAJAutomatique, SeuleUneVersionQuiConvientEstProposee) {
    std::string recue, reponse;
    ServeurDEssai serveur([&](const std::string& ARequete) {
        recue = ARequete;
        return reponse;
    });
    // The program is 10.0.5.3. An exact search takes offers of 10.0.5 above sub-release 3, even 4
    // when 7 was asked for; a search for a higher version also takes 10.0.6.0. An empty answer or
    // an unknown element means no offer, not a failure.
    const struct {
        std::string Reponse;
        bool Exacte, Superieure;
    } cas[] = {
        {Offre("5", "7"), true, true},   {Offre("5", "4"), true, true},
        {Offre("5", "3"), false, false},  // this very program
        {Offre("5", "2"), false, false}, {Offre("6", "0"), false, true},
        {Soap(""), false, false},        {Soap("&lt;Rien/&gt;"), false, false},
    };
    for (const auto& c : cas) {
        reponse = c.Reponse;
        EXPECT_EQ(RechercherMiseAJour(Recherche(serveur.Port), {}).has_value(), c.Exacte) << reponse;
        EXPECT_EQ(RechercherMiseAJour(Recherche(serveur.Port, MajOR_VersionSuperieure), {}).has_value(), c.Superieure)
            << reponse;
    }
    // recue holds the last request only. The version in it is the one asked for, ending in 7, not
    // the program's own.
    EXPECT_THAT(recue, HasSubstr("&lt;Version&gt;10&lt;/Version&gt;&lt;SousVersion&gt;0&lt;/SousVersion&gt;"
                                 "&lt;Release&gt;5&lt;/Release&gt;&lt;SousRelease&gt;7&lt;/SousRelease&gt;"
                                 "&lt;MagicKey&gt;JETON&lt;/MagicKey&gt;&lt;/DemandeUrlMaj&gt;"));
}

TEST(MAJAutomatique, LesEchecsDisentLeurCause) {
    std::string reponse;
    ServeurDEssai serveur([&](auto&) { return reponse; });
    // Gives the class and text of the exception, or an empty text when the search doesn't throw,
    // which then fails the HasSubstr checks.
    auto message = [](const TypeRechercheMiseAJour& ARecherche) {
        try {
            RechercherMiseAJour(ARecherche, {});
        } catch (const Exception& e) {
            return EnUtf8(e.NomClasse() + u" " + e.Message());
        }
        return std::string();
    };
    // An HTTP 500 that carries a SOAP fault is reported with the server's own words; the 503 below
    // has none and counts as a bad connection.
    reponse = Http("<E><Fault><faultstring>jeton refusé</faultstring></Fault></E>", "500 Erreur");
    EXPECT_THAT(message(Recherche(serveur.Port)), HasSubstr("Message du serveur : jeton refusé"));
    reponse = Http("panne", "503 Indisponible");
    EXPECT_THAT(message(Recherche(serveur.Port)), HasSubstr("EExceptionMauvaiseConnection Une erreur est survenue"));
    // The envelope is well formed, but the XML inside it is never closed.
    reponse = Soap("&lt;MiseAJour&gt;");
    EXPECT_THAT(message(Recherche(serveur.Port)), HasSubstr("La réponse xml n'est pas valide."));
    // Holds a port number where no server answers. It must live until the search has run, or the
    // number could go to someone else.
    PortReserve ferme;
    EXPECT_THAT(message(Recherche(ferme.Numero())), HasSubstr("EExceptionMauvaiseConnection"));
    TypeRechercheMiseAJour sansJeton = Recherche(serveur.Port);
    // The server would answer here, so the failure can only come from the empty token.
    sansJeton.Jeton.clear();
    EXPECT_THAT(message(sansJeton), HasSubstr("manque dans le registre"));
}

}  // namespace
