#include "platform/codecs/MessageSigne.h"

#include <gtest/gtest.h>

#include "Dossier.h"
#include "platform/text/Texte.h"

namespace {

std::string Contenu(const std::string& AFichier) {
    std::optional<Octets> octets = LireFichier(u"\\" + DeAscii(AFichier));
    return octets ? std::string(TexteDe(*octets)) : "(rien)";
}

TEST(MessageSigne, SeulCompteLeCertificatDonne) {
    DossierDEssai dossier;
    // The other one is issued by the right one, and brought along: that makes a valid chain.
    const std::string commandes =
        "cd " + DossierProgramme() +
        " && exec 2>/dev/null && printf 'un programme\\0\\r\\n' > contenu"
        " && openssl req -x509 -newkey rsa:2048 -nodes -subj /CN=editeur -keyout bon.key -out bon.pem"
        " && openssl req -newkey rsa:2048 -nodes -subj /CN=autre -keyout autre.key -out autre.csr"
        " && openssl x509 -req -in autre.csr -CA bon.pem -CAkey bon.key -CAcreateserial -out autre.pem"
        " && signer='openssl cms -sign -binary -outform DER -in contenu'"
        " && $signer -nodetach -signer bon.pem -inkey bon.key -out bon"
        " && $signer -nodetach -signer autre.pem -inkey autre.key -certfile bon.pem -out autre"
        " && $signer -signer bon.pem -inkey bon.key -out detache"
        " && openssl cms -data_create -binary -outform DER -in contenu -out nu"
        " && sed 's/un programme/un autre ici/' bon > altere && head -c 200 bon > court";
    ASSERT_EQ(std::system(commandes.c_str()), 0);
    const Octets certificat = *LireFichier(u"\\bon.pem");

    auto extraire = [&](const std::string& AMessage, VueOctets ACertificat) {
        std::string destination = DossierProgramme() + AMessage + ".sorti";
        return ExtraireMessageSigne(DossierProgramme() + AMessage, destination, ACertificat);
    };
    EXPECT_TRUE(extraire("bon", certificat));
    EXPECT_EQ(Contenu("bon.sorti"), std::string("un programme\0\r\n", 15));
    for (std::string message : {"autre", "detache", "nu", "altere", "court", "contenu"}) {
        EXPECT_FALSE(extraire(message, certificat)) << message;
        EXPECT_EQ(Contenu(message + ".sorti"), "(rien)") << message;
    }
    SupprimerFichier(u"\\bon.sorti");
    EXPECT_FALSE(extraire("bon", OctetsDe("pas un certificat")));
}

}  // namespace
