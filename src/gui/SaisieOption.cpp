#include "gui/SaisieOption.h"

#include <QComboBox>
#include <QLineEdit>
#include <QListWidget>
#include <cmath>

#include "foundation/messages/I_MessageSimple.h"
#include "gui/Fiche.h"
#include "platform/text/Nombres.h"
#include "platform/time/Dates.h"

TEXTE_TRADUISIBLE(SaisieOption, Valeur, u"&Valeur :");
TEXTE_TRADUISIBLE(SaisieOption, SaisieIncorrecte, u"Saisie incorrecte");
TEXTE_TRADUISIBLE(SaisieOption, Illisible, u"\"%s\" n'est pas une valeur possible.");

namespace {

bool EstMembre(const TypeByteSet& AEnsemble, std::size_t ARang) {
    return AEnsemble[ARang / 8] >> ARang % 8 & 1;
}

Chaine Ecrire(const TypeValeurProp& AValeur) {
    switch (AValeur.TypeProp()) {
        case tvInteger:
            return EntierEnTexte(AValeur.En<Integer>());
        case tvCardinal:
            return EntierEnTexte(AValeur.En<Cardinal>());
        case tvInt64:
            return EntierEnTexte(AValeur.En<Int64>());
        case tvExtended:
            return ReelEnTexte(AValeur.En<Extended>(), SeparateurDecimal());
        case tvTDateTime:
            return FormaterDate(ModeleDateCourte(), AValeur.En<TDateTime>());
        default:
            return AValeur.En<Chaine>();
    }
}

template <class T>
bool Prendre(TypeValeurProp& AValeur, const std::optional<T>& ALue) {
    if (ALue)
        AValeur = *ALue;
    return ALue.has_value();
}

// Into a value of the same kind; false when the text isn't one. A date keeps its time of the day.
bool Lire(const Chaine& ATexte, TypeValeurProp& AValeur) {
    switch (AValeur.TypeProp()) {
        case tvInteger:
            return Prendre(AValeur, LireInteger(ATexte));
        case tvInt64:
            return Prendre(AValeur, LireEntier(ATexte));
        case tvExtended: {
            std::optional<Double> nombre = LireReel(ATexte, SeparateurDecimal());
            return Prendre(AValeur, nombre ? std::optional<Extended>(*nombre) : std::nullopt);
        }
        case tvCardinal: {
            std::optional<Int64> nombre = LireEntier(ATexte);
            bool possible = nombre && *nombre >= 0 && *nombre <= Int64(~Cardinal(0));
            return Prendre(AValeur, possible ? std::optional(Cardinal(*nombre)) : std::nullopt);
        }
        case tvTDateTime: {
            std::optional<TDateTime> jour = LireDate(ATexte);
            if (jour)
                AValeur.En<TDateTime>() = *jour + (AValeur.En<TDateTime>() - std::floor(AValeur.En<TDateTime>()));
            return jour.has_value();
        }
        default:
            AValeur = ATexte;
            return true;
    }
}

// One control for each kind of value: names to choose from, members to check, or a text.
class TFicheSaisieOption : public TFiche {
public:
    TFicheSaisieOption(TypeValeurProp& AValeur, const Chaine& ATitre, const TableauChaine& AListeEnum)
        : TFiche(u"TFicheSaisieOption", ATitre, Courante()), FValeur(AValeur) {
        NOMMER(ComboValeur);
        NOMMER(ListeMembres);
        NOMMER(EditValeur);
        if (AValeur.TypeProp() == tvSet)
            ProposerMembres(AListeEnum);
        else if (AValeur.TypeProp() == tvInteger && !AListeEnum.empty())
            ProposerNoms(AListeEnum);
        else
            ProposerTexte();
        LigneValidation();
    }

    void accept() override {
        if (Valider())
            QDialog::accept();
        else
            AfficherMessageSimple({.Texte = RS_Illisible.Formater(DeQt(EditValeur.text())),
                                   .Titre = RS_SaisieIncorrecte,
                                   .Genre = GenreMessage::Erreur});
    }

private:
    void Proposer(QWidget& AControle) {
        FChoisi = &AControle;
        AControle.setMinimumWidth(300);
        Ligne(RS_Valeur, AControle);
    }
    void ProposerTexte() {
        EditValeur.setText(EnQt(Ecrire(FValeur)));
        Proposer(EditValeur);
    }
    void ProposerNoms(const TableauChaine& ANoms) {
        for (const Chaine& nom : ANoms)
            ComboValeur.addItem(EnQt(nom));
        ComboValeur.setCurrentIndex(FValeur.En<Integer>() < ComboValeur.count() ? FValeur.En<Integer>() : -1);
        Proposer(ComboValeur);
    }
    void ProposerMembres(const TableauChaine& ANoms) {
        for (std::size_t rang = 0; rang < ANoms.size(); ++rang) {
            auto* membre = new QListWidgetItem(EnQt(ANoms[rang]), &ListeMembres);
            membre->setCheckState(EstMembre(FValeur.En<TypeByteSet>(), rang) ? Qt::Checked : Qt::Unchecked);
        }
        Proposer(ListeMembres);
    }

    bool Valider() {
        if (FChoisi == &EditValeur)
            return Lire(DeQt(EditValeur.text()), FValeur);
        if (FChoisi == &ComboValeur && ComboValeur.currentIndex() >= 0)  // none while it stays a number without a name
            FValeur = Integer(ComboValeur.currentIndex());
        for (int rang = 0; rang < ListeMembres.count(); ++rang) {
            Byte& octet = FValeur.En<TypeByteSet>()[std::size_t(rang) / 8];
            Byte membre = Byte(1 << rang % 8);
            octet = ListeMembres.item(rang)->checkState() == Qt::Checked ? octet | membre : octet & ~membre;
        }
        return true;
    }

    TypeValeurProp& FValeur;
    QComboBox ComboValeur;
    QListWidget ListeMembres;
    QLineEdit EditValeur;
    QWidget* FChoisi = nullptr;
};

}  // namespace

Boolean TSaisieOption::SaisirValeurOption(TypeValeurProp& AValeur, const Chaine& ATitre,
                                          const TableauChaine& AListeEnum) {
    if (AValeur.TypeProp() == tvProprietes || AValeur.TypeProp() == tvBlob)
        return false;
    TypeValeurProp valeur = AValeur;
    if (TFicheSaisieOption(valeur, ATitre, AListeEnum).exec() != QDialog::Accepted)
        return false;
    AValeur = valeur;
    return true;
}
