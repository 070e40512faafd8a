#pragma once
// A window in which the user waits for another machine, and can give up; the server goes on. The work runs beside the main loop:
//
//     auto resultat = AttendreEchange(this, RS_Essai, [demande](std::stop_token AArret) { return Essayer(demande, AArret); });
//
// Nothing when he gives up. It raises what the work raised. A command opens it (TApplicationFenetres::Commander).
#include <QLabel>
#include <QProgressBar>
#include <QPushButton>

#include "foundation/threads/EchangeHorsBoucle.h"
#include "gui/Fiche.h"

class TFicheAttente : public TFiche {
public:
    TFicheAttente(QWidget* AProprietaire, const Chaine& ATexte);

protected:
    QLabel LabelAttente;
    QProgressBar Jauge;
    QPushButton BoutonAnnuler;
};

template <class TravailT, class Resultat = std::invoke_result_t<TravailT&, std::stop_token>>
std::optional<Resultat> AttendreEchange(QWidget* AProprietaire, const Chaine& ATexte, TravailT ATravail) {
    TFicheAttente fiche(AProprietaire, ATexte);
    std::future<Resultat> resultat;
    TEchangeHorsBoucle echange;
    echange.Lancer(std::move(ATravail), [&](std::future<Resultat> AResultat) {
        resultat = std::move(AResultat);
        fiche.accept();
    });
    fiche.exec();
    return resultat.valid() ? std::optional(resultat.get()) : std::nullopt;
}
