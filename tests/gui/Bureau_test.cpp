// What windows do with the desktop around them, and with whoever leaves it.
#include <QFile>
#include <QPushButton>
#include <QStandardPaths>
#include <QTest>

#include "Dossier.h"
#include "Fenetres.h"
#include "gui/ControleurActiviteUtilisateur.h"
#include "gui/Raccourci.h"
#include "platform/time/Horloge.h"

// The name of the planning comes from another machine.
TEST(Raccourci, ANameIsNeverMoreThanAName) {
    DossierDEssai dossier;
    QString maison = QString::fromStdString(DossierProgramme());
    qputenv("HOME", maison.toUtf8());
    qputenv("XDG_CONFIG_HOME", maison.toUtf8());
    const TypeRaccourci raccourci{
        .Nom = u"TD 1/2\nExec=rm", .Cible = "/opt/mon serveur/sylvaro-fenetre", .Arguments = {u"-P", u"a\"b$c`d\\e%f"}};
    auto creer = [&] { return CreerRaccourciDansDossier(raccourci, DossierRaccourci::Bureau); };
    EXPECT_EQ(creer(), ResultatRaccourci::SansDossier);
    QString bureau = QStandardPaths::writableLocation(QStandardPaths::DesktopLocation);
    ASSERT_TRUE(bureau.startsWith(maison));
    ASSERT_TRUE(std::filesystem::create_directory(bureau.toStdString()));
    EXPECT_EQ(creer(), ResultatRaccourci::Cree);
    EXPECT_EQ(creer(), ResultatRaccourci::ExisteDeja);

    QFile fichier(bureau + "/TD 1_2_Exec=rm.desktop");
    ASSERT_TRUE(fichier.open(QIODevice::ReadOnly));
    EXPECT_TRUE(fichier.permissions() & QFile::ExeOwner);
    EXPECT_EQ(fichier.readAll().toStdString(),
              "[Desktop Entry]\nType=Application\nTerminal=false\nName=TD 1/2 Exec=rm\nComment=\n"
              R"(Exec="/opt/mon serveur/sylvaro-fenetre" "-P" "a\\"b\\$c\\`d\\\\e%%f")"
              "\n");
}

TEST(ControleurActivite, ItActsOnceWhenNobodyHasTypedForAWhile) {
    struct TControleurDEssai : TControleurActiviteUtilisateur {
        explicit TControleurDEssai(Ref<IPersistanceParametresApplicatif> AParametres)
            : TControleurActiviteUtilisateur(AParametres, 0) {}
        void SurInactivite() override { ++Actions; }
        int Actions = 0;
    };
    DossierDEssai dossier;
    HorlogeArretee horloge(46000);
    Ref<IPersistanceParametresApplicatif> fichier = Creer<TPersistanceParametresApplicatif>();
    QPushButton bouton;
    bouton.show();
    auto apres = [&](double ASecondes) {
        horloge.Avancer(ASecondes);
        while (TBoucle::Principale().TraiterMessageEnAttente()) {
        }
    };
    {
        Ref<TControleurDEssai> controleur = Creer<TControleurDEssai>(fichier);
        EXPECT_EQ(controleur->GetDelai(), 180);
        apres(200);
        controleur->Activer();
        apres(170);
        QTest::keyClick(&bouton, Qt::Key_A);
        apres(170);
        EXPECT_TRUE(controleur->Actions == 0 && controleur->EstActif());
        apres(11);
        apres(1000);
        EXPECT_TRUE(controleur->Actions == 1 && !controleur->EstActif());
        controleur->SetDelai(0);
        controleur->Activer();
        EXPECT_FALSE(controleur->EstActif());
        controleur->SetDelai(300);
    }
    EXPECT_EQ(Creer<TControleurDEssai>(fichier)->GetDelai(), 300);
}
