#pragma once
// For each place of the grid, in which weeks a course can't take it and why, which weeks suit it best there, and what the
// place is worth week by week.
#include "calculator/Type_Diagnostic.h"
#include "objects/values/courses/Type_PonderationsCalculateur.h"
#include "serialisation/values/Domaine.h"

class TEvalRess;

// How much is left of something for each place and week, and what has used it up.
class TCumulsPlaces {
public:
    explicit TCumulsPlaces(Integer ANombrePlaces) : FTable(std::size_t(ANombrePlaces)) {}

    // With something left, nothing has run out any more.
    void Remplir(Byte AValeur);
    void RecopierValeurIndice0();
    // Answers the weeks in which nothing is left, but for those in which there was nothing.
    TypeDomaine Decrementer(Integer APlace, TypeDomaine ADomaine, Byte AValeur, TypeDiagnostic ACause);

private:
    friend class TValPlaces;
    struct TypeCumulPlace {
        std::array<Byte, TypeDomaine::DerniereSemaineAnnee + 1> Restes = {};
        TypeDomaine Impossible;
        Tableau<TypeDiagnostic, TypeDomaine> ParCause;
    };
    std::vector<TypeCumulPlace> FTable;
};

class TValPlaces {
public:
    // Values take longer to work out than all the rest: only who reads them asks for them.
    explicit TValPlaces(Integer ANombrePlaces, bool AAvecValeurs = false);

    // Empty, for weeks that the course may take: the others never count as impossible.
    void Init(TypeDomaine ADomaineEvaluation = DomaineAnnee);
    bool AvecValeurs() const { return FAvecValeurs; }

    // A place that the table doesn't have is neither possible nor impossible.
    TypeDomaine DomaineImpossible(Integer APlace) const { return Lire(APlace).Impossible * FDomaineEvaluation; }
    TypeDomaine MeilleurDomaine(Integer APlace) const { return Lire(APlace).MeilleurDomaine; }
    bool PlacePossible(Integer APlace) const { return Lire(APlace).PlacePossible; }
    TypeDiagnostics DiagnosticsALaPlace(Integer APlace, TypeDomaine ADomaine) const;
    Integer ValeurPlace(Integer APlace, Cardinal ASemaine) const { return Lire(APlace).Valeurs[ASemaine]; }

    // A mere preference leaves the weeks possible.
    void Interdire(Integer APlace, TypeDomaine ADomaine, TypeDiagnostic ACause);
    void SetMeilleurDomaine(Integer APlace, Integer ANbSemainesRequises, TypeDomaine AMeilleurDomaine,
                            TypeDomaine ADomaineImpossible);
    // Adds to the values. Minus infinity makes a week impossible: Ponderer answers these weeks, and leaves alone those
    // that were.
    void IntegrerNouvelleValeur(Integer APlace, const TypeIntegerParSemaine& AValeurs, TypeDomaine ADomaine);
    TypeDomaine Ponderer(Integer APlace, TypeDomaine ADomaine, Integer AValeur, TypeDiagnostic ACause);
    // What the places where a course can begin are worth to a resource.
    void FusionnerEval(const TEvalRess& AEvalRess, TypeDomaine ADomaine, Integer ADuree,
                       const TypePonderationsCalculateur& APonderations);
    // What has run out is impossible.
    void FusionnerValP(const TCumulsPlaces& AValPlaces);

private:
    struct TypeValPlace {
        TypeDomaine Impossible;
        TypeDomaine MeilleurDomaine;
        bool PlacePossible = false;
        Tableau<TypeDiagnostic, TypeDomaine> ParCause;
        TypeIntegerParSemaine Valeurs;
    };
    const TypeValPlace& Lire(Integer APlace) const;
    void Changer(Integer APlace, auto AChangement);

    std::vector<TypeValPlace> FTable;
    TypeDomaine FDomaineEvaluation = DomaineAnnee;
    bool FAvecValeurs;
};
