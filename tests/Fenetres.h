#pragma once
// The toolkit for the tests of windows, which need no screen.
#include <gtest/gtest.h>

#include <QMessageBox>
#include <cstdlib>

#include "foundation/messages/PileGestionMessageSimple.h"
#include "gui/ApplicationFenetres.h"
#include "gui/MessagesFenetres.h"

struct TFenetresDEssai : testing::Environment {
    void SetUp() override {
        setenv("QT_QPA_PLATFORM", "offscreen", 1);
        Application = TApplicationFenetres::Creer(TBoucle::Principale());
    }
    void TearDown() override { Application.reset(); }

    std::unique_ptr<TApplicationFenetres> Application;
};

inline testing::Environment* const FenetresDEssai = testing::AddGlobalTestEnvironment(new TFenetresDEssai);

// Turns both loops, where no wait may be under way: commands run outside any.
inline void Tourner(const std::function<bool()>& ACondition) {
    bool expire = false;
    TMinuterie garde(TBoucle::Principale(), [&] { expire = true; });
    garde.Demarrer(10'000);
    while (!ACondition() && !expire)
        TBoucle::Principale().TraiterMessage();
    EXPECT_FALSE(expire);
}

// Runs the action on the modal window that opens next, or on the next one of that class.
template <class T = QWidget, class Action>
void Pendant(Action AAction) {
    QTimer::singleShot(1, [action = std::move(AAction)] {
        if (auto* fenetre = dynamic_cast<T*>(QApplication::activeModalWidget()))
            action(*fenetre);
        else
            Pendant<T>(action);
    });
}

// What the code has to say is shown as long as this lives.
class MessagesEnFenetres {
public:
    MessagesEnFenetres() {
        Ref<IPileGestionMessageSimple> pile = Creer<TPileGestionMessageSimple>(Creer<TMessagesFenetres>());
        TSingletonDictionnaireExtensions::Objet().AjouterExtension(IdDe<IPileGestionMessageSimple>(), pile);
    }
    ~MessagesEnFenetres() {
        TSingletonDictionnaireExtensions::Objet().SupprimerExtension(IdDe<IPileGestionMessageSimple>());
    }
};

inline std::vector<QMessageBox*> MessagesMontres() {
    std::vector<QMessageBox*> messages;
    for (QWidget* fenetre : QApplication::topLevelWidgets()) {
        if (auto* message = dynamic_cast<QMessageBox*>(fenetre); message && message->isVisible())
            messages.push_back(message);
    }
    return messages;
}
