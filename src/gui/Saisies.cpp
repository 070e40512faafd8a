#include "gui/Saisies.h"

#include <QEventLoop>
#include <QKeyEvent>
#include <QLineEdit>
#include <QPointer>

#include "foundation/messages/I_MessageSimple.h"
#include "gui/TexteQt.h"

TEXTE_TRADUISIBLE(Saisies, Incorrecte, u"Saisie incorrecte");
TEXTE_TRADUISIBLE(Saisies, Bornes, u"Le nombre saisi doit être compris entre %d et %d.");

namespace {

// The editor may go before its time, with the window that it stands in.
class TSaisieDansRect : public QObject {
public:
    using TypeAcceptation = std::function<bool(const QString& ATexte)>;

    TSaisieDansRect(QWidget& AControle, const QRect& ARectangle, const QString& ATexte, TypeAcceptation AAccepter)
        : FEdit(new QLineEdit(ATexte, &AControle)), FAccepter(std::move(AAccepter)) {
        FEdit->setObjectName("EditDansRect");
        FEdit->setGeometry(ARectangle);
        FEdit->installEventFilter(this);
        connect(FEdit, &QObject::destroyed, &FAttente, &QEventLoop::quit);
        EnCours = this;
    }
    ~TSaisieDansRect() override {
        EnCours = nullptr;
        if (FEdit)
            FEdit->removeEventFilter(this);
        delete FEdit;
    }

    FinSaisie Executer() {
        FEdit->selectAll();
        FEdit->show();
        FEdit->setFocus();
        FAttente.exec();
        return FFin;
    }

    // A refused value leaves the editor open, unless it is being left.
    void Terminer(FinSaisie AFin, bool AQuitter) {
        if (!FEdit || FTerminee)
            return;
        bool acceptee = AFin != FinSaisie::Annulee && FAccepter(FEdit->text());
        if (!acceptee && !AQuitter)
            return;
        FFin = acceptee ? AFin : FinSaisie::Annulee;
        FTerminee = true;
        FAttente.quit();
    }

    bool eventFilter(QObject*, QEvent* AEvenement) override {
        if (AEvenement->type() == QEvent::FocusOut) {
            Qt::FocusReason raison = static_cast<QFocusEvent*>(AEvenement)->reason();
            if (raison != Qt::PopupFocusReason && raison != Qt::ActiveWindowFocusReason)
                Terminer(FinSaisie::Entree, true);
            return false;
        }
        if (AEvenement->type() != QEvent::KeyPress)
            return false;
        switch (static_cast<QKeyEvent*>(AEvenement)->key()) {
            case Qt::Key_Return:
            case Qt::Key_Enter:
                return Terminer(FinSaisie::Entree, false), true;
            case Qt::Key_Tab:
            case Qt::Key_Backtab:
                return Terminer(FinSaisie::Tabulation, false), true;
            case Qt::Key_Escape:
                return Terminer(FinSaisie::Annulee, true), true;
            default:
                return false;
        }
    }

    static inline TSaisieDansRect* EnCours = nullptr;

    void LimiterLongueur(Integer ALongueurMax) { FEdit->setMaxLength(ALongueurMax); }

private:
    QPointer<QLineEdit> FEdit;
    const TypeAcceptation FAccepter;
    QEventLoop FAttente;
    FinSaisie FFin = FinSaisie::Annulee;
    bool FTerminee = false;
};

}  // namespace

FinSaisie SaisieSimpleDansRect(QWidget& AControle, const QRect& ARectangle, Chaine& ATexte, Integer ALongueurMax) {
    InterrompreSaisieEnCours(false);
    TSaisieDansRect saisie(AControle, ARectangle, EnQt(ATexte), [&](const QString& ASaisi) {
        ATexte = DeQt(ASaisi);
        return true;
    });
    saisie.LimiterLongueur(ALongueurMax);
    return saisie.Executer();
}

FinSaisie SaisieEntierDansRect(QWidget& AControle, const QRect& ARectangle, Integer& AValeur, Integer AMin,
                               Integer AMax) {
    InterrompreSaisieEnCours(false);
    TSaisieDansRect saisie(AControle, ARectangle, QString::number(AValeur), [&](const QString& ASaisi) {
        bool estNombre;
        Integer nombre = ASaisi.trimmed().toInt(&estNombre);
        bool permis = estNombre && nombre >= AMin && nombre <= AMax;
        if (permis)
            AValeur = nombre;
        else
            AfficherMessageSimple({.Texte = RS_Bornes.Formater(AMin, AMax), .Titre = RS_Incorrecte});
        return permis;
    });
    return saisie.Executer();
}

bool InterrompreSaisieEnCours(bool AAnnuler) {
    if (!TSaisieDansRect::EnCours)
        return false;
    TSaisieDansRect::EnCours->Terminer(AAnnuler ? FinSaisie::Annulee : FinSaisie::Entree, true);
    return true;
}
