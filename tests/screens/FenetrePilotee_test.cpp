// No tests: the whole server with its windows, for Fenetre_test.py to start, and somebody who uses them. Each step of the first
// waits until the window is ready for it, and is then told in the log. The second one says yes to every question.
#include <QComboBox>
#include <QLineEdit>
#include <QMessageBox>
#include <QTableWidget>
#include <QTest>
#include <deque>

#include "../application/connection/ServeurDEssai.h"
#include "Fenetres.h"
#include "application/connection/Connexion.h"
#include "application/connection/FicheNetClient.h"
#include "gui/ControleurActiviteUtilisateur.h"
#include "gui/TexteQt.h"
#include "screens/ApplicationServeurHttpFenetre.h"
#include "transport/connection/I_Publication.h"

namespace {

QWidget* Fenetre(const char* ANom) {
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

constexpr const char* Ecran = "TEcranClientNouveau";

bool Pret(const char* AFenetre, const char* ABouton) {
    auto* bouton = Controle<>(AFenetre, ABouton);
    return bouton && bouton->isEnabled() && bouton->isVisible();
}

class TPilote {
public:
    TPilote() : FMinuterie(TBoucle::Principale(), [this] { Avancer(); }) { FMinuterie.Demarrer(10, true); }

    void Etape(VueChaine ANom, std::function<bool()> AQuand, std::function<void()> AAction) {
        FEtapes.push_back({Chaine(ANom), std::move(AQuand), std::move(AAction)});
    }
    void Cliquer(VueChaine ANom, const char* AFenetre, const char* ABouton) {
        Etape(
            ANom, [=] { return Pret(AFenetre, ABouton); }, [=] { Controle<>(AFenetre, ABouton)->click(); });
    }
    void Choisir(VueChaine AMenu) {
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
    // As people do: from field to field by Enter.
    void Identifier(VueChaine ANom, const char* AFenetre, const char* ALogin, const char* AMotDePasse) {
        Etape(
            ANom, [=] { return Pret(AFenetre, "BtnValider") && Fenetre(AFenetre)->isEnabled(); },
            [=] {
                auto taper = [&](const char* AEdit, const char* ATexte) {
                    auto* edit = Controle<QLineEdit>(AFenetre, AEdit);
                    edit->setFocus();
                    edit->selectAll();
                    QTest::keyClicks(edit, ATexte);
                    QTest::keyClick(edit, Qt::Key_Return);
                };
                taper("EditLogin", ALogin);
                taper("EditMotDePasse", AMotDePasse);
                QTest::keyClick(Controle<>(AFenetre, "BtnValider"), Qt::Key_Return);
            });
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
        TypeEtape etape = std::move(FEtapes.front());
        FEtapes.pop_front();
        Consigner(u"Étape : " + etape.Nom);
        etape.Action();
    }

    std::deque<TypeEtape> FEtapes;
    TMinuterie FMinuterie;
};

bool Verrouille() {
    auto* edit = Controle<QLineEdit>(Ecran, "EditVerrou");
    return edit && edit->isVisible();
}

void OuvrirLeVerrou(const char* AMotDePasse) {
    auto* edit = Controle<QLineEdit>(Ecran, "EditVerrou");
    QTest::keyClicks(edit, AMotDePasse);
    QTest::keyClick(edit, Qt::Key_Return);
}

bool EnRepos() {
    return GetMachineEtatClients()->GetEtat() == EHC_RechercheControleurSuspendue;
}

class TServeurPilote : public TApplicationServeurHttpFenetre {
protected:
    void LancerApplication() override {
        TApplicationServeurHttpFenetre::LancerApplication();
        FPilote.emplace();
        TPilote& p = *FPilote;
        p.Cliquer(u"demander le contrôleur", Ecran, "BtnLoginControleur");
        p.Identifier(u"se tromper au contrôleur", "TEcranLicenceServeur", "secretariat", "faux");
        p.Identifier(u"se loguer au contrôleur", "TEcranLicenceServeur", "secretariat", "scolarite");
        p.Etape(
            u"choisir le planning",
            [] { return !Fenetre("TEcranLicenceServeur") && FicheNetClient()->ClientControleur->EstLogue(); },
            [] { Controle<QTableWidget>(Ecran, "ListePlannings")->selectRow(1); });
        p.Cliquer(u"publier le planning", Ecran, "BtnPublier");
        p.Identifier(u"se tromper au planning", "TEcranLicence", "serveurweb", "faux");
        p.Identifier(u"se loguer au planning", "TEcranLicence", "serveurweb", "publication");

        p.Etape(u"publier", PlanningEstPublie, [] {});
        p.Choisir(u"&Options ...");
        p.Etape(
            u"s'absenter", [] { return Fenetre("TFicheOptions"); },
            [] {
                GetControleurActiviteUtilisateur()->SetDelai(1);
                GetControleurActiviteUtilisateur()->Activer();
            });
        p.Etape(
            u"forcer le verrou", [] { return Verrouille() && !Fenetre("TFicheOptions"); },
            [] {
                GetControleurActiviteUtilisateur()->SetDelai(180);
                OuvrirLeVerrou("faux");
                Fenetre(Ecran)->close();
            });
        p.Etape(u"ouvrir le verrou", Verrouille, [] { OuvrirLeVerrou("publication"); });

        p.Etape(
            u"vérifier la veille",
            [] { return !Verrouille() && GetControleurActiviteUtilisateur()->EstActif() && PlanningEstPublie(); },
            [] {});
        p.Choisir(u"Se &déconnecter");
        p.Etape(
            u"se reconnecter",
            [calmes = 0]() mutable { return EnRepos() && Pret(Ecran, "BtnConnecterViaPrmLgnCmd") && ++calmes > 20; },
            [] { Controle<>(Ecran, "BtnConnecterViaPrmLgnCmd")->click(); });
        p.Etape(
            u"retrouver la liste",
            [] {
                return GetMachineEtatClients()->GetEtat() == EHC_DelogueDuControleur &&
                       Pret(Ecran, "BtnLoginControleur");
            },
            [] { Fenetre(Ecran)->close(); });
    }
    void TerminerApplication() override {
        FPilote.reset();
        TApplicationServeurHttpFenetre::TerminerApplication();
    }

private:
    std::optional<TPilote> FPilote;
};

class TServeurRefuse : public TApplicationServeurHttpFenetre {
protected:
    void LancerApplication() override {
        TApplicationServeurHttpFenetre::LancerApplication();
        FPilote.emplace();
        FPilote->Cliquer(u"renoncer", "TEcranLicence", "BtnAnnuler");
        FPilote->Etape(
            u"fermer", [calmes = 0]() mutable { return EnRepos() && ++calmes > 20; }, [] { Fenetre(Ecran)->close(); });
    }
    void TerminerApplication() override {
        FPilote.reset();
        TApplicationServeurHttpFenetre::TerminerApplication();
    }

private:
    std::optional<TPilote> FPilote;
};

template <class T>
void Executer() {
    static_cast<TFenetresDEssai&>(*FenetresDEssai).Application.reset();  // the server makes its own
    ExecuterServeur([] { return CreerUnique<T>(); });
}

TEST(FenetrePilotee, DISABLED_Tourne) {
    Executer<TServeurPilote>();
}

TEST(FenetreRefusee, DISABLED_Tourne) {
    Executer<TServeurRefuse>();
}

TEST(FenetreAcceptee, DISABLED_Tourne) {
    TMinuterie accepter(TBoucle::Principale(), [] {
        auto* question = dynamic_cast<QMessageBox*>(Fenetre("TMessageSimple"));
        if (QAbstractButton* oui = question ? question->button(QMessageBox::Yes) : nullptr) {
            Consigner(u"Oui : " + DeQt(question->text()));
            oui->click();
        }
    });
    accepter.Demarrer(10, true);
    Executer<TApplicationServeurHttpFenetre>();
}

}  // namespace
