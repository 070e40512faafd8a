#include "gui/Progression.h"

#include "gui/ApplicationFenetres.h"
#include "gui/AttenteEchange.h"
#include "platform/time/Horloge.h"

namespace {

constexpr Cardinal RafraichissementMs = 40;

// Nobody closes it: it goes when the work is done. Who tries to stops the work, if that can be stopped.
class TFicheProgression : public TFicheAttente {
public:
    TFicheProgression() : TFicheAttente(nullptr, {}) {
        setObjectName("TFicheProgression");
        setWindowModality(Qt::ApplicationModal);
    }
    void reject() override { Interrompue |= BoutonAnnuler.isVisibleTo(this); }

    using TFicheAttente::BoutonAnnuler;
    using TFicheAttente::Jauge;
    using TFicheAttente::LabelAttente;
    bool Interrompue = false;
};

// Whoever calls it may have left tables half read: it paints, and the server doesn't go on.
class TProgression : public Implemente<TObjetInterfacable, IProgression> {
public:
    TProgression(VueChaine ATitre, Cardinal AOptions) {
        FFiche.setWindowTitle(EnQt(ATitre));
        SetOptions(AOptions);
    }

    bool EstInterrompue() override { return FFiche.Interrompue; }
    void SetTitre(VueChaine ATitre) override {
        FFiche.setWindowTitle(EnQt(ATitre));
        Rafraichir(true);
    }
    void SetTexteInfoProgression(VueChaine ATexte) override {
        FFiche.LabelAttente.setText(EnQt(ATexte));
        Rafraichir(true);
    }
    void SetValeur(Integer AValeur) override {
        FValeur = std::clamp(AValeur, FMin, std::max(FMin, FMax));
        Montrer();
    }
    void SetValeurMin(Integer AValeur) override {
        FMin = AValeur;
        Montrer();
    }
    void SetValeurMax(Integer AValeur) override {
        FMax = AValeur;
        Montrer();
    }
    void Progresser(Integer APas) override { SetValeur(FValeur + APas); }
    Cardinal GetOptions() const override { return FOptions; }
    void SetOptions(Cardinal AOptions) override {
        FOptions = AOptions;
        FFiche.BoutonAnnuler.setVisible(AOptions & ProgressionInterruptible);
        Montrer();
    }
    void Afficher() override {
        if (!FFiche.isVisible())
            FFiche.Interrompue = false;  // that was the work before
        FFiche.show();
        Rafraichir(true);
    }
    void Masquer() override { FFiche.hide(); }

private:
    // A gauge without bounds moves by itself.
    void Montrer() {
        bool sansJauge = FOptions & ProgressionSansJauge || FMax <= FMin;
        FFiche.Jauge.setRange(sansJauge ? 0 : FMin, sansJauge ? 0 : FMax);
        FFiche.Jauge.setValue(FValeur);
        Rafraichir(false);
    }
    void Rafraichir(bool AToutDeSuite) {
        UInt64 tics = TicsMillisecondes();
        if (!FFiche.isVisible() || (!AToutDeSuite && tics < FDernier + RafraichissementMs))
            return;
        TApplicationFenetres::Courante()->Rafraichir();
        FDernier = TicsMillisecondes();
    }

    TFicheProgression FFiche;
    Integer FMin = 0, FMax = 100, FValeur = 0;
    Cardinal FOptions = 0;
    UInt64 FDernier = 0;
};

}  // namespace

Ref<IProgression> TInstanciateurProgression::CreerProgression(VueChaine ATitre, Cardinal AOptions) {
    return Creer<TProgression>(ATitre, AOptions);
}
