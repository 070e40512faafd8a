// What the server shows and asks, through the interfaces by which it does.
#include <QComboBox>
#include <QFileDialog>
#include <QLineEdit>
#include <QListWidget>
#include <QMessageBox>
#include <QProgressBar>
#include <QPushButton>
#include <QTest>
#include <fstream>

#include "Dossier.h"
#include "Fenetres.h"
#include "gui/DialogueFichiers.h"
#include "gui/Fiche.h"
#include "gui/MessagesFenetres.h"
#include "gui/Progression.h"
#include "gui/SaisieOption.h"
#include "platform/text/Texte.h"

namespace {

TBoucle& Boucle = TBoucle::Principale();

}  // namespace

TEST(Messages, AMessageLetsTheCodeGoOnAndIsShownOnceOverTheMainWindow) {
    struct TFicheDEssai : TFiche {
        TFicheDEssai() : TFiche(u"TFicheDEssai", u"Essai") { DevenirPrincipale(); }
    } principale;
    auto messages = Creer<TMessagesFenetres>();
    for (int i = 0; i < 3; ++i)
        EXPECT_EQ(messages->AfficherMessage({.Texte = u"<b>Disque plein</b>"}), ReponseMessage::Ok);
    ASSERT_EQ(MessagesMontres().size(), 1u);
    EXPECT_EQ(MessagesMontres()[0]->textFormat(), Qt::PlainText);
    EXPECT_EQ(MessagesMontres()[0]->parentWidget(), &principale);
    MessagesMontres()[0]->close();
}

TEST(Messages, AQuestionWaitsForItsAnswerButNeverInsideAWait) {
    auto messages = Creer<TMessagesFenetres>();
    const TypeMessageSimple question{.Texte = u"Écraser ?", .Boutons = BoutonsMessage::OuiNon};
    auto repondre = [](QMessageBox::StandardButton ABouton) {
        return [=](QWidget& AFenetre) { dynamic_cast<QMessageBox&>(AFenetre).button(ABouton)->click(); };
    };
    Pendant(repondre(QMessageBox::Yes));
    EXPECT_EQ(messages->AfficherMessage(question), ReponseMessage::Oui);
    Pendant([](QWidget& AFenetre) { AFenetre.close(); });
    EXPECT_EQ(messages->AfficherMessage(question), ReponseMessage::Non);

    std::optional<ReponseMessage> reponse;
    Boucle.Poster([&] { reponse = messages->AfficherMessage(question); });
    EXPECT_TRUE(Boucle.AttendreQue([&] { return reponse.has_value(); }, 10'000));
    EXPECT_EQ(reponse, ReponseMessage::Non);
}

// A connection that is lost says so for some seconds, and the planning that is read next may ask something.
TEST(Messages, AQuestionOutlivesTheMessageThatWasBeforeIt) {
    auto messages = Creer<TMessagesFenetres>();
    messages->AfficherMessage({.Texte = u"Connexion perdue"});
    QPointer<QMessageBox> message = MessagesMontres().at(0);
    ASSERT_TRUE(QTest::qWaitForWindowActive(message));
    Pendant([&](QWidget& AFenetre) {
        message->close();
        EXPECT_TRUE(QTest::qWaitFor([&] { return !message; }));
        dynamic_cast<QMessageBox&>(AFenetre).button(QMessageBox::Yes)->click();
    });
    EXPECT_EQ(messages->AfficherMessage({.Texte = u"Écraser ?", .Boutons = BoutonsMessage::OuiNon}),
              ReponseMessage::Oui);
}

TEST(Messages, ALockedProgramOpensNothingAndKeepsItsMessages) {
    struct TFicheDEssai : TFiche {
        TFicheDEssai() : TFiche(u"TFicheDEssai", u"Essai") {}
    } fiche;
    auto messages = Creer<TMessagesFenetres>();
    TApplicationFenetres& application = *TApplicationFenetres::Courante();
    application.Verrouillee = true;
    for (int fois = 0; fois < 2; ++fois)
        messages->AfficherMessage({.Texte = u"Envoyé"});
    EXPECT_EQ(messages->AfficherMessage({.Texte = u"Écraser ?", .Boutons = BoutonsMessage::OuiNon}),
              ReponseMessage::Non);
    EXPECT_EQ(fiche.exec(), QDialog::Rejected);
    fiche.show();
    EXPECT_FALSE(fiche.isVisible());
    EXPECT_TRUE(MessagesMontres().empty());

    application.Verrouillee = false;
    TMessagesFenetres::MontrerCeuxQuiAttendent();
    ASSERT_EQ(MessagesMontres().size(), 1u);
    MessagesMontres()[0]->close();
}

// It says what it asks for in words of its own. What waits for the work to end doesn't run before the answer.
TEST(Messages, AQuestionInTheMiddleOfWorkIsAWait) {
    auto messages = Creer<TMessagesFenetres>();
    TypeMessageSimple question{.Texte = u"Que faire ?",
                               .Boutons = BoutonsMessage::OuiNonAnnuler,
                               .NomsBoutons = {u"Arrêter", u"Continuer", u"Toujours"},
                               .SansEcran = ReponseMessage::Non,
                               .EnPleinTravail = true};
    bool fini = false;
    Boucle.PosterHorsAttente([&] { fini = true; });
    Pendant([&](QWidget& AFenetre) {
        auto* bouton = dynamic_cast<QMessageBox&>(AFenetre).button(QMessageBox::Cancel);
        EXPECT_EQ(bouton->text(), "Toujours");
        EXPECT_FALSE(fini);
        bouton->click();
    });
    EXPECT_EQ(messages->AfficherMessage(question), ReponseMessage::Annuler);
    EXPECT_FALSE(fini);
    Tourner([&] { return fini; });
}

// It is called while tables are half read.
TEST(Progression, ItPaintsWithoutATurnOfTheLoop) {
    Ref<IProgression> progression = Creer<TInstanciateurProgression>()->CreerProgression(u"Chargement", 0);
    bool tourne = false;
    Boucle.Poster([&] { tourne = true; });
    progression->SetValeurMax(10);
    progression->Afficher();
    progression->Progresser(25);
    progression->SetTexteInfoProgression(u"Cours");
    EXPECT_FALSE(tourne);
    QWidget* fenetre = QApplication::activeModalWidget();
    ASSERT_TRUE(fenetre);
    EXPECT_EQ(fenetre->findChild<QProgressBar*>("Jauge")->value(), 10);
    EXPECT_FALSE(fenetre->findChild<QPushButton*>("BoutonAnnuler")->isVisible());
    fenetre->close();
    EXPECT_TRUE(fenetre->isVisible());
    progression->Masquer();
    EXPECT_FALSE(QApplication::activeModalWidget());
    EXPECT_TRUE(Boucle.AttendreQue([&] { return tourne; }, 10'000));
}

// Also when the windows are closed for him, and whoever begins anew isn't stopped by that.
TEST(Progression, TheUserStopsWhatCanBeStopped) {
    Ref<IProgression> progression = Creer<TInstanciateurProgression>()->CreerProgression(u"Impression", 0);
    for (Cardinal options : {Cardinal(0), ProgressionInterruptible}) {
        progression->SetOptions(options);
        progression->Afficher();
        EXPECT_FALSE(progression->EstInterrompue());
        TFiche::FermerFenetresSecondaires();
        EXPECT_EQ(progression->EstInterrompue(), options == ProgressionInterruptible);
        progression->Masquer();
    }
    progression->Afficher();
    EXPECT_FALSE(progression->EstInterrompue());
    progression->Masquer();
}

TEST(SaisieOption, EachKindOfValueStaysOfItsKind) {
    auto saisie = Creer<TSaisieOption>();
    auto editer = [&](TypeValeurProp AValeur, const TableauChaine& ANoms, std::function<void(QWidget&)> AAction) {
        Pendant([&](QWidget& AFenetre) {
            AAction(AFenetre);
            dynamic_cast<QDialog&>(AFenetre).accept();
            if (AFenetre.isVisible())  // refused
                dynamic_cast<QDialog&>(AFenetre).reject();
        });
        return std::pair(saisie->SaisirValeurOption(AValeur, u"Modification", ANoms), AValeur);
    };
    auto taper = [](const char* ATexte) {
        return [=](QWidget& AFenetre) { AFenetre.findChild<QLineEdit*>("EditValeur")->setText(ATexte); };
    };
    const struct {
        TypeValeurProp Avant;
        const char* Tape;
        bool Accepte;
        TypeValeurProp Apres;
    } Cas[] = {
        {Integer(1), "-5", true, Integer(-5)},
        {Cardinal(1), "4294967295", true, Cardinal(4294967295)},
        {Cardinal(1), "-5", false, Cardinal(1)},
        {Int64(1), "5000000000", true, Int64(5000000000)},
        {Extended(1), "2,5", true, Extended(2.5)},
        {Chaine(u"a"), "été", true, Chaine(u"été")},
        {TDateTime(45000.25), "14/07/2026", true, TDateTime(46217.25)},
        {TDateTime(45000.25), "31/02/2026", false, TDateTime(45000.25)},
    };
    for (const auto& cas : Cas) {
        auto [accepte, valeur] = editer(cas.Avant, {}, taper(cas.Tape));
        EXPECT_EQ(accepte, cas.Accepte) << cas.Tape;
        EXPECT_TRUE(valeur == cas.Apres) << cas.Tape;
        for (QMessageBox* refus : MessagesMontres())
            refus->close();
    }

    const TableauChaine noms = {u"Un", u"Deux", u"Trois"};
    auto choisi = editer(Integer(0), noms,
                         [](QWidget& AFenetre) { AFenetre.findChild<QComboBox*>("ComboValeur")->setCurrentIndex(2); });
    EXPECT_TRUE(choisi.second == TypeValeurProp(Integer(2)));
    TypeByteSet ensemble = {0x81}, attendu = {0x82};  // the eighth has no name, and stays
    auto coches = editer(ensemble, noms, [](QWidget& AFenetre) {
        auto* liste = AFenetre.findChild<QListWidget*>("ListeMembres");
        liste->item(0)->setCheckState(Qt::Unchecked);
        liste->item(1)->setCheckState(Qt::Checked);
    });
    EXPECT_TRUE(coches.second == TypeValeurProp(attendu));
}

TEST(DialogueFichiers, AFileStaysInTheProgramsFolder) {
    DossierDEssai dossier;
    auto dialogue = Creer<TDialogueFichiers>();
    Pendant([](QWidget& AFenetre) { dynamic_cast<QDialog&>(AFenetre).accept(); });
    EXPECT_EQ(dialogue->ChoisirFichierPourSauvegarde(u"Enregistrer", u"\\", u"Faculté.syv", u"Bases (*.syv)|*.syv"),
              u"\\Faculté.syv");
    Pendant([](QWidget& AFenetre) {
        dynamic_cast<QFileDialog&>(AFenetre).selectFile("/tmp/ailleurs.syv");
        Pendant([](QWidget& AEncore) { AEncore.close(); });
        dynamic_cast<QDialog&>(AFenetre).accept();
    });
    EXPECT_FALSE(dialogue->ChoisirFichierPourSauvegarde(u"Enregistrer", u"\\", u"a.syv", u"Bases (*.syv)|*.syv"));
    for (QMessageBox* refus : MessagesMontres())
        refus->close();
}

// The lock also answers no, and the name would be asked for again.
TEST(DialogueFichiers, ItDoesntComeBackOverALockedWindow) {
    DossierDEssai dossier;
    MessagesEnFenetres messages;
    const std::string chemin = DossierProgramme() + "/existe";
    std::ofstream(chemin + ".pdf") << "1";
    Pendant([](QWidget& AFenetre) {
        Pendant([](QWidget& AQuestion) {
            TApplicationFenetres::Courante()->Verrouillee = true;
            AQuestion.close();
        });
        dynamic_cast<QDialog&>(AFenetre).accept();
    });
    EXPECT_FALSE(EnregistrerLeFichierSous(DeUtf8(chemin), u"pdf", true));
    TApplicationFenetres::Courante()->Verrouillee = false;
}
