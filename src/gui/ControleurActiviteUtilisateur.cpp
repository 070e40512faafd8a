#include "gui/ControleurActiviteUtilisateur.h"

#include <QMouseEvent>

#include "foundation/settings/ParametresEcritsALaMain.h"
#include "gui/ApplicationFenetres.h"
#include "platform/text/Nombres.h"
#include "platform/time/Horloge.h"

namespace {

constexpr VueChaine Section = u"ControleurActiviteUtilisateur", Delai = u"Delai";
constexpr Integer VersionSection = 1;
constexpr double SecondesParJour = 86'400;

}  // namespace

TControleurActiviteUtilisateur::TControleurActiviteUtilisateur(Ref<IPersistanceParametresApplicatif> AParametres,
                                                               Integer ADelai)
    : FParametres(std::move(AParametres)),
      FDelai(ADelai),
      FHeureExpiration(Maintenant()),
      FMinuterie(TBoucle::Principale(), [this] { SurInactivite(); }) {
    if (FDelai == 0)
        InitialiserDelaiParDefaut();
}

void TControleurActiviteUtilisateur::ApresConstruction() {
    LireParametres();
    TApplicationFenetres::Courante()->SurEvenement = [this](const QEvent& AEvenement) { SurEvenement(AEvenement); };
}

void TControleurActiviteUtilisateur::AvantDestruction() {
    TApplicationFenetres::Courante()->SurEvenement = nullptr;
}

void TControleurActiviteUtilisateur::Activer() {
    if (FDelai > 0)
        Relancer();
    else
        Desactiver();
}

void TControleurActiviteUtilisateur::SetDelai(Integer ADelai) {
    FDelai = ADelai;
    EcrireParametres();
}

void TControleurActiviteUtilisateur::Relancer() {
    FMinuterie.Demarrer(Cardinal(FDelai) * 1000);
    FHeureExpiration = Maintenant() + FDelai / SecondesParJour;
}

// A mouse that rests over a window which moves, or over one of another program, is no sign of anybody.
void TControleurActiviteUtilisateur::SurEvenement(const QEvent& AEvenement) {
    if (!EstActif())
        return;
    switch (AEvenement.type()) {
        case QEvent::MouseMove: {
            QPoint position = static_cast<const QMouseEvent&>(AEvenement).globalPosition().toPoint();
            if (position == FDernierePosition || QGuiApplication::applicationState() != Qt::ApplicationActive)
                return;
            FDernierePosition = position;
            return Relancer();
        }
        case QEvent::MouseButtonPress:
        case QEvent::MouseButtonRelease:
        case QEvent::MouseButtonDblClick:
        case QEvent::Wheel:
        case QEvent::KeyPress:
        case QEvent::KeyRelease:
            return Relancer();
        default:
            return;
    }
}

void TControleurActiviteUtilisateur::LireParametres() {
    if (!FParametres)
        return;
    if (auto section = FParametres->LireSection(Section))
        FDelai = LireNombre(section->Noeud.Enfant(Delai), FDelai);
}

void TControleurActiviteUtilisateur::EcrireParametres() {
    if (!FParametres)
        return;
    FParametres->Section(Section, VersionSection, true).AjouterElement(Delai).AjouterTexte(EntierEnTexte(FDelai));
    FParametres->Enregistrer();
}
