#pragma once
// Sets of numbers as texts: "[1..3,5]", where "a..b" stands for two or more numbers that follow each other. Week domains,
// settings and the web exchange them in this form.
#include "platform/text/Nombres.h"

class TTexteIntervalles {
public:
    // How a number is written, in decimal unless told.
    using TypeNombreEnTexte = std::function<Chaine(Cardinal)>;
    explicit TTexteIntervalles(TypeNombreEnTexte ANombreEnTexte = CardinalEnTexte)
        : FNombreEnTexte(std::move(ANombreEnTexte)) {}

    // In ascending order.
    void Ajouter(Cardinal ANombre);
    // Called once, when all are added.
    Chaine Terminer();

private:
    void EcrireIntervalle();

    TypeNombreEnTexte FNombreEnTexte;
    Chaine FTexte = u"[";
    Cardinal FDebut = 0;
    Cardinal FSuivant = 0;  // the number that would go on with the interval; FDebut when there is none yet
};

// Blanks are always allowed in front of a number.
enum class BlancsApresNombre { Refuses, Admis };

// Gives the bounds of each item, equal for a single number, in the text's order. Stops with false at an item that isn't one
// and when the receiver answers false. A comma may stand before the closing bracket.
bool LireIntervalles(VueChaine ATexte, const std::function<bool(Integer ADebut, Integer AFin)>& ARecevoir,
                     BlancsApresNombre ABlancs = BlancsApresNombre::Refuses);
