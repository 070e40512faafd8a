#include "calculator/SupValPlaces.h"

#include "calculator/SupEvalRess.h"
#include "foundation/values/Mathematique.h"

TValPlaces::TValPlaces(Integer ANombrePlaces, bool AAvecValeurs)
    : FTable(std::size_t(ANombrePlaces)), FAvecValeurs(AAvecValeurs) {}

void TValPlaces::Init(TypeDomaine ADomaineEvaluation) {
    std::ranges::fill(FTable, TypeValPlace());
    FDomaineEvaluation = ADomaineEvaluation;
}

const TValPlaces::TypeValPlace& TValPlaces::Lire(Integer APlace) const {
    static const TypeValPlace vide;
    return std::size_t(APlace) < FTable.size() ? FTable[std::size_t(APlace)] : vide;
}

void TValPlaces::Changer(Integer APlace, auto AChangement) {
    if (std::size_t(APlace) < FTable.size())
        AChangement(FTable[std::size_t(APlace)]);
}

TypeDiagnostics TValPlaces::DiagnosticsALaPlace(Integer APlace, TypeDomaine ADomaine) const {
    TypeDiagnostics causes;
    for (Cardinal cause = 0; cause < Decrit<TypeDiagnostic>::Nombre; ++cause) {
        if (!Lire(APlace).ParCause[TypeDiagnostic(cause)].EstDisjoint(ADomaine))
            causes += TypeDiagnostic(cause);
    }
    return causes;
}

void TValPlaces::Interdire(Integer APlace, TypeDomaine ADomaine, TypeDiagnostic ACause) {
    Changer(APlace, [&](TypeValPlace& A) {
        A.ParCause[ACause].AjouterDomaine(ADomaine);
        if (!DiagnosticsPreferences.Contient(ACause))
            A.Impossible.AjouterDomaine(ADomaine);
    });
}

void TValPlaces::SetMeilleurDomaine(Integer APlace, Integer ANbSemainesRequises, TypeDomaine AMeilleurDomaine,
                                    TypeDomaine ADomaineImpossible) {
    Changer(APlace, [&](TypeValPlace& A) {
        A.MeilleurDomaine = AMeilleurDomaine * FDomaineEvaluation;
        A.Impossible = ADomaineImpossible * FDomaineEvaluation;
        Integer semaines = A.MeilleurDomaine.NombreSemaines();
        A.PlacePossible = semaines && semaines >= ANbSemainesRequises && A.MeilleurDomaine.EstDisjoint(A.Impossible);
    });
}

void TValPlaces::IntegrerNouvelleValeur(Integer APlace, const TypeIntegerParSemaine& AValeurs, TypeDomaine ADomaine) {
    Changer(APlace, [&](TypeValPlace& A) {
        for (Cardinal semaine : ADomaine)
            TMethodesMathematique::IncrementerSansDebordement(A.Valeurs[semaine], AValeurs[semaine]);
    });
}

TypeDomaine TValPlaces::Ponderer(Integer APlace, TypeDomaine ADomaine, Integer AValeur, TypeDiagnostic ACause) {
    TypeDomaine perdues;
    Changer(APlace, [&](TypeValPlace& A) {
        for (Cardinal semaine : ADomaine - A.Impossible) {
            if (TMethodesMathematique::IncrementerSansDebordement(A.Valeurs[semaine], AValeur))
                perdues.AjouterSemaine(semaine);
        }
        A.Impossible.AjouterDomaine(perdues);
        A.ParCause[ACause].AjouterDomaine(perdues);
    });
    return perdues;
}

void TValPlaces::FusionnerEval(const TEvalRess& AEvalRess, TypeDomaine ADomaine, Integer ADuree,
                               const TypePonderationsCalculateur& APonderations) {
    for (Integer place = 0; place + ADuree <= Integer(FTable.size()); ++place) {
        for (Cardinal semaine : ADomaine - Lire(place).Impossible)
            Ponderer(place, {semaine}, AEvalRess.ValeurDeLaPlace(place, semaine, ADuree, APonderations), DAucune);
    }
}

void TValPlaces::FusionnerValP(const TCumulsPlaces& AValPlaces) {
    for (std::size_t place = 0; place < std::min(FTable.size(), AValPlaces.FTable.size()); ++place) {
        const TCumulsPlaces::TypeCumulPlace& cumul = AValPlaces.FTable[place];
        FTable[place].Impossible.AjouterDomaine(cumul.Impossible);
        for (Cardinal cause = 0; cause < Decrit<TypeDiagnostic>::Nombre; ++cause)
            FTable[place].ParCause[TypeDiagnostic(cause)].AjouterDomaine(cumul.ParCause[TypeDiagnostic(cause)]);
    }
}

void TCumulsPlaces::Remplir(Byte AValeur) {
    for (TypeCumulPlace& place : FTable) {
        if (AValeur)
            place = {};
        place.Restes.fill(AValeur);
    }
}

void TCumulsPlaces::RecopierValeurIndice0() {
    if (!FTable.empty())
        std::fill(FTable.begin() + 1, FTable.end(), FTable.front());
}

TypeDomaine TCumulsPlaces::Decrementer(Integer APlace, TypeDomaine ADomaine, Byte AValeur, TypeDiagnostic ACause) {
    TypeDomaine epuisees;
    if (std::size_t(APlace) >= FTable.size())
        return epuisees;
    TypeCumulPlace& place = FTable[std::size_t(APlace)];
    for (Cardinal semaine : ADomaine - place.Impossible) {
        Byte& reste = place.Restes[semaine];
        reste = Byte(reste > AValeur ? reste - AValeur : 0);
        if (!reste)
            epuisees.AjouterSemaine(semaine);
    }
    place.Impossible.AjouterDomaine(epuisees);
    place.ParCause[ACause].AjouterDomaine(epuisees);
    return epuisees;
}
