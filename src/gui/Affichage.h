#pragma once
// A tab of settings. Each is one line, which says where it is kept; it holds as soon as it is changed:
//
//     Reglage(RS_Compression, CBCompression, &Parametres::GetOptionActiverCompression,
//             &Parametres::SetOptionActiverCompression);
//
// where Parametres is the interface of a component that the program publishes.
#include <QCheckBox>
#include <QComboBox>
#include <QLineEdit>
#include <functional>

#include "foundation/objects/DictionnaireExtensions.h"
#include "gui/Lignes.h"

class TAffichage : public QWidget, protected TLignes {
public:
    // Shows what holds now.
    virtual void Actualiser();

protected:
    TAffichage(VueChaine AIdentifiant, const Chaine& ATitre);

    template <class TControle, class TParametres, class T>
    void Reglage(const Chaine& ALibelle, TControle& AControle, T (TParametres::*ALire)() const,
                 void (TParametres::*AEcrire)(T)) {
        Placer(ALibelle, AControle);
        FMontrer.push_back([=, &AControle] { Montrer(AControle, (ObtenirExtension<TParametres>().Get()->*ALire)()); });
        SurSaisie(AControle, [=, this, &AControle] {
            Appliquer(
                [=, valeur = Saisie<T>(AControle)] { (ObtenirExtension<TParametres>().Get()->*AEcrire)(valeur); });
        });
    }
    // Once no wait is under way; then shows what has become of it.
    void Appliquer(std::function<void()> AChangement);

private:
    void Placer(const Chaine& ALibelle, QCheckBox& ACase);
    void Placer(const Chaine& ALibelle, QWidget& AControle) { Ligne(ALibelle, AControle); }

    static void Montrer(QCheckBox& ACase, bool AValeur) { ACase.setChecked(AValeur); }
    static void Montrer(QComboBox& AListe, Integer ARang) { AListe.setCurrentIndex(ARang); }
    static void Montrer(QLineEdit& AEdit, const Chaine& ATexte) { AEdit.setText(EnQt(ATexte)); }

    template <class T>
    static T Saisie(const QCheckBox& ACase) {
        return ACase.isChecked();
    }
    template <class T>
    static T Saisie(const QComboBox& AListe) {
        return T(AListe.currentIndex());
    }
    template <class T>
    static T Saisie(const QLineEdit& AEdit) {
        return DeQt(AEdit.text().trimmed());
    }

    void SurSaisie(QCheckBox& ACase, std::function<void()> AAction);
    void SurSaisie(QComboBox& AListe, std::function<void()> AAction);
    void SurSaisie(QLineEdit& AEdit, std::function<void()> AAction);

    std::vector<std::function<void()>> FMontrer;
};
