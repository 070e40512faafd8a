/*
 * Works the windows of a running server from timers on the main loop, finding widgets by their
 * object names. Steps are queued in TPilote, and a tick runs the front one only when its condition
 * holds, so a step whose window never comes holds up those behind it. TAcceptation has a timer of
 * its own and presses Yes in the message windows, while TPilote closes a message it finds open
 * before going on with its steps.
 */
#pragma once
// Somebody who uses the windows of a whole server.
#include <QLineEdit>
#include <QMessageBox>
#include <QPlainTextEdit>
#include <QPushButton>
#include <QTest>
#include <deque>

#include "Fenetres.h"
#include "gui/TexteQt.h"

inline constexpr const char* Ecran = "TEcranClientNouveau";

// Only visible top-level windows count, so null means "not open now", and the steps use the result
// directly as their condition.
inline QWidget* Fenetre(const char* ANom) {
    for (QWidget* fenetre : QApplication::topLevelWidgets()) {
        if (fenetre->isVisible() && fenetre->objectName() == ANom)
            return fenetre;
    }
    return nullptr;
}

template <class T = QPushButton>
T* Controle(const char* AFenetre, const char* ANom) {
    QWidget* fenetre = Fenetre(AFenetre);
    return fenetre ? fenetre->findChild<T*>(ANom) : nullptr;
}

inline bool Pret(const char* AFenetre, const char* ABouton) {
    auto* bouton = Controle<>(AFenetre, ABouton);
    return bouton && bouton->isEnabled() && bouton->isVisible();
}

// Says yes to every question, from before the server starts.
class TAcceptation {
public:
    TAcceptation() : FMinuterie(TBoucle::Principale(), Accepter) { FMinuterie.Demarrer(10, true); }

private:
    static void Accepter() {
        // A null window, one that is no QMessageBox and a box without a Yes button all end in a
        // null button, and nothing is pressed.
        auto* question = dynamic_cast<QMessageBox*>(Fenetre("TMessageSimple"));
        if (QAbstractButton* oui = question ? question->button(QMessageBox::Yes) : nullptr) {
            // Logged before the click, which may close the box and take its text with it.
            Consigner(u"Oui : " + DeQt(question->text()));
            oui->click();
        }
    }

    TMinuterie FMinuterie;
};

// Each step waits until the window is ready for it, and is then told in the log.
class TPilote {
public:
    TPilote() : FMinuterie(TBoucle::Principale(), [this] { Avancer(); }) { FMinuterie.Demarrer(10, true); }

    void Etape(VueChaine ANom, std::function<bool()> AQuand, std::function<void()> AAction) {
        // The name is copied because the caller may pass a temporary text, long gone when the step
        // runs.
        FEtapes.push_back({Chaine(ANom), std::move(AQuand), std::move(AAction)});
    }
    // The lambdas keep the two pointers and not the texts, so pass string literals. The button is
    // looked up again at the click, not kept from the check.
    void Cliquer(VueChaine ANom, const char* AFenetre, const char* ABouton) {
        Etape(
            ANom, [=] { return Pret(AFenetre, ABouton); }, [=] { Controle<>(AFenetre, ABouton)->click(); });
    }
    void Choisir(VueChaine AMenu) {
        // Compares the whole text, ampersand and dots included. Without the main screen the list
        // is empty and the step goes on waiting.
        auto action = [=]() -> QAction* {
            QWidget* ecran = Fenetre(Ecran);
            for (QAction* candidate : ecran ? ecran->findChildren<QAction*>() : QList<QAction*>()) {
                if (DeQt(candidate->text()) == AMenu)
                    return candidate;
            }
            return nullptr;
        };
        Etape(
            AMenu, [=] { return action() && action()->isEnabled(); }, [=] { action()->trigger(); });
    }

private:
    struct TypeEtape {
        Chaine Nom;
        std::function<bool()> Quand;
        std::function<void()> Action;
    };

    // Messages are read first.
    void Avancer() {
        if (QWidget* message = Fenetre("TMessageSimple")) {
            message->close();
            return;
        }
        if (FEtapes.empty() || !FEtapes.front().Quand())
            return;
        // The step leaves the queue before it runs: its action may open a dialog with its own
        // loop, where the timer ticks again and would otherwise start the same step twice.
        TypeEtape etape = std::move(FEtapes.front());
        FEtapes.pop_front();
        Consigner(u"Étape : " + etape.Nom);
        etape.Action();
    }

    std::deque<TypeEtape> FEtapes;
    // Declared last, so destroyed first: no tick can reach FEtapes once it is gone.
    TMinuterie FMinuterie;
};

// With the published planning.
inline void EcrireALAssistance(TPilote& APilote) {
    constexpr const char* question = "TFicheEnvoiCourrierAssistance";
    APilote.Choisir(u"&Envoi d'une base à l'assistance ...");
    APilote.Etape(
        u"écrire", [=] { return Fenetre(question); },
        [=] {
            Controle<QLineEdit>(question, "EditNomExpediteur")->setText("Jean");
            Controle<QLineEdit>(question, "EditTelephone")->setText("0601020304");
            Controle<QPlainTextEdit>(question, "MemoDescription")->setPlainText("Rien ne va plus.");
        });
    APilote.Cliquer(u"envoyer", question, "BtnValider");
}
