#include <gmock/gmock.h>

#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"
#include "transport/connection/I_Publication.h"
#include "web/access/GestionJetonConnexionUtilisateur.h"

namespace {

class Jetons : public testing::Test {
protected:
    Chaine Demander(Byte AModalite) {
        Chaine identification;
        Gestion->CreerJetonDepuisInfos({27, 2, 3, 4, AModalite}, identification, Authentification);
        return identification;
    }
    bool Lire(const Chaine& AIdentification) { return Gestion->RecupererInfosJeton(Infos, Numero, AIdentification); }

    HorlogeArretee Horloge{EncoderDate(2025, 9, 8)};
    Ref<ISupGestionJetonConnexionUtilisateur> Gestion = Creer<THttpGestionJetonconnexionUtilisateur>(nullptr);
    Chaine Authentification;
    TypeInfosJeton Infos;
    Cardinal Numero = 0;
};

TEST_F(Jetons, IlDureMoinsDeDeuxMinutes) {
    Chaine jeton = Demander(4);
    Horloge.Avancer(119.9);
    EXPECT_FALSE(Lire(EnMinuscules(jeton)) && Lire(EnMajuscules(jeton)));
    ASSERT_TRUE(Lire(jeton));
    EXPECT_EQ(Infos.GenreAccesSecondaire, 4);
    EXPECT_EQ(Gestion->IdentUtilisateurJeton(Numero), 27u);
    EXPECT_EQ(Gestion->GetJetonAuthentification(Numero), Authentification);

    Horloge.Avancer(0.1);
    EXPECT_FALSE(Lire(jeton));
    EXPECT_EQ(Infos.IdentUtilisateur, 0u);
    EXPECT_FALSE(Gestion->LireJetonDeNumero(Numero));
    EXPECT_NE(Gestion->GetJetonAuthentification(Numero), Authentification);
    EXPECT_EQ(Gestion->GetJetonAuthentification(Numero).size(), 16u);
    EXPECT_FALSE(Gestion->SupprimerJeton(jeton));
    EXPECT_EQ(Gestion->NombreJetons(), 1u);
}

TEST_F(Jetons, CeluiQuiNeFaitQuIdentifierNeSeLitQuUneFois) {
    for (Byte modalite = 0; modalite <= 4; ++modalite) {
        Chaine jeton = Demander(modalite);
        EXPECT_TRUE(Lire(jeton));
        EXPECT_EQ(Lire(jeton), modalite != 1 && modalite != 2);
        EXPECT_EQ(Gestion->SupprimerJeton(jeton), modalite != 1 && modalite != 2);
    }
    EXPECT_EQ(Gestion->NombreJetons(), 0u);
}

TEST_F(Jetons, LaPurgePrendLesPerimesDesDeuxCotes) {
    Demander(4);
    Horloge.Avancer(121);
    Demander(4);
    EXPECT_EQ(Gestion->NombreJetons(), 1u);
    Horloge.Avancer(-100);
    Chaine garde = Demander(4);
    Horloge.Avancer(-100);
    EXPECT_TRUE(Lire(garde));
    EXPECT_EQ(Gestion->NombreJetons(), 1u);
}

TEST_F(Jetons, LePortVientEntreLHoteEtSonChemin) {
    Gestion->SetAdresseServeur(u"ent.example/edt");
    Gestion->SetPort(u"81");
    EXPECT_THAT(EnUtf8(Gestion->PageRedirection(u"J", u"S")),
                testing::HasSubstr("\"http://ent.example:81/edt/enseignant?identifiant=J\""));
}

}  // namespace
