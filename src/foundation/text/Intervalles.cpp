/*
 * Writes ascending numbers as a list of intervals and reads such a list back. The writer keeps one
 * interval open, from FDebut up to but not including FSuivant, and puts it into the text when a
 * number breaks the run or the list ends.
 */
#include "foundation/text/Intervalles.h"

#include "platform/text/Texte.h"

void TTexteIntervalles::Ajouter(Cardinal ANombre) {
    // With 1, 2, 3 and 5, the 5 differs from FSuivant, 4: "1..3" is written and 5 opens the next
    // interval.
    if (ANombre != FSuivant || FDebut == FSuivant) {
        EcrireIntervalle();
        FDebut = ANombre;
    }
    FSuivant = ANombre + 1;
}

Chaine TTexteIntervalles::Terminer() {
    EcrireIntervalle();
    return std::move(FTexte) + u']';
}

void TTexteIntervalles::EcrireIntervalle() {
    if (FDebut == FSuivant)
        return;
    // A size of 1 is the bracket alone, before which no comma is due.
    if (FTexte.size() > 1)
        FTexte += u',';
    FTexte += FNombreEnTexte(FDebut);
    if (FSuivant - FDebut > 1) {
        FTexte += u"..";
        FTexte += FNombreEnTexte(FSuivant - 1);
    }
}

bool LireIntervalles(VueChaine ATexte, const std::function<bool(Integer ADebut, Integer AFin)>& ARecevoir,
                     BlancsApresNombre ABlancs) {
    if (ATexte.size() < 2 || ATexte.front() != u'[' || ATexte.back() != u']')
        return false;
    auto nombre = [&](VueChaine ANombre) {
        return LireInteger(ABlancs == BlancsApresNombre::Admis ? SansBlancs(ANombre) : ANombre);
    };
    VueChaine reste = ATexte.substr(1, ATexte.size() - 2);
    while (!reste.empty()) {
        VueChaine element = reste.substr(0, reste.find(u','));
        reste.remove_prefix(std::min(element.size() + 1, reste.size()));
        std::size_t points = element.find(u"..");
        auto debut = nombre(element.substr(0, points));
        // "5" reaches the receiver as 5 and 5.
        auto fin = points == VueChaine::npos ? debut : nombre(element.substr(points + 2));
        if (!debut || !fin || !ARecevoir(*debut, *fin))
            return false;
    }
    return true;
}
