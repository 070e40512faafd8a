/*
 * Tests weeks and periods against the table of holidays and works out the changes that a period
 * would cause. The functions that prepare changes take the table as const and write nothing: they
 * return numbers and new contents, which the caller has to apply. Dates are compared as whole
 * days, which is why the day before or after a bound is found by taking away or adding 1.
 */
#include "rules/establishment/SupJourFerie.h"

bool SemaineEntierementFeriee(Cardinal ASemaine) {
    const auto& feries = XiSy<TXiJourFerie>();
    // Weeks are numbered from 1: week 1 starts on PremiereDate and week 3 starts 14 days later.
    // The conversion to double keeps the subtraction from wrapping round if the week is 0.
    TDateTime debut = GrilleSy().PremiereDate + 7 * (double(ASemaine) - 1);
    for (Integer jour = 0; jour < 7; ++jour) {
        if (!feries.EstUnJourFerie(debut + jour))
            return false;
    }
    return true;
}

TypeDomaine SemainesEntierementFeriees(TypeDomaine ADomaine) {
    TypeDomaine feriees;
    for (Cardinal semaine : ADomaine) {
        if (SemaineEntierementFeriee(semaine))
            feriees.AjouterSemaine(semaine);
    }
    return feriees;
}

bool ParcourirJoursFeries(const TypeRappel& ARappel) {
    auto& feries = XiSy<TXiJourFerie>();
    return ParcourirNumeros(feries, feries.ParDateDebut.TousLesNumeros(), ARappel);
}

TableauCardinal JoursFeriesAFusionner(const TXiJourFerie& AFeries, TDateTime ADebut, TDateTime AFin, TypeJourFerie& AFusion) {
    // The + 1 on both sides takes in holidays that only touch. For a period from 10 to 12, one
    // that ends on 9 and one that starts on 13 are both taken, but one that ends on 8 isn't.
    TableauCardinal voisins = AFeries.Selectionner(
        AFeries.ParDateDebut.TousLesNumeros(),
        [&](const TypeJourFerie& AFerie) { return AFerie.DateDebut <= AFin + 1 && AFerie.DateFin + 1 >= ADebut; });
    // The union starts from the period itself, so without neighbours it is just that period. It
    // carries no Ident from the holidays it absorbs.
    AFusion = {.DateDebut = ADebut, .DateFin = AFin};
    for (Cardinal voisin : voisins) {
        AFusion.DateDebut = std::min(AFusion.DateDebut, AFeries.GetArticle(voisin)->DateDebut);
        AFusion.DateFin = std::max(AFusion.DateFin, AFeries.GetArticle(voisin)->DateFin);
    }
    return voisins;
}

// Taking 4 to 6 out of a holiday from 1 to 10 leaves two pieces: 1 to 3 keeps the number and the
// Ident, and 7 to 10 is listed with 0 as one to create.
TypeChangementsJoursFeries ModifsPourSupprimerPeriode(const TXiJourFerie& AFeries, TDateTime ADebut, TDateTime AFin) {
    TypeChangementsJoursFeries changements;
    for (Cardinal numero : AFeries.ParDateDebut.TousLesNumeros()) {
        const TypeJourFerie& ferie = *AFeries.GetArticle(numero);
        if (ferie.DateDebut > AFin || ferie.DateFin < ADebut)
            continue;
        bool resteAvant = ferie.DateDebut < ADebut;
        bool resteApres = ferie.DateFin > AFin;
        if (resteAvant)
            changements.Modifs.push_back({numero, {ferie.Ident, ferie.DateDebut, ADebut - 1}});
        // The later piece takes over the existing record only if no earlier piece has already done
        // so; otherwise two changes would aim at the same number.
        if (resteApres)
            changements.Modifs.push_back(
                {resteAvant ? 0 : numero, {resteAvant ? 0 : ferie.Ident, AFin + 1, ferie.DateFin}});
        if (!resteAvant && !resteApres)
            changements.ASupprimer.push_back(numero);
    }
    return changements;
}

// Holidays that lie outside the dates are deleted and those that cross a bound are cut: with dates
// from 3 to 20, one from 1 to 10 becomes 3 to 10. One that lies wholly inside appears in neither
// list.
TypeChangementsJoursFeries ModifsPourSupprimerHorsDates(const TXiJourFerie& AFeries, TDateTime ADebut, TDateTime AFin) {
    TypeChangementsJoursFeries changements;
    for (Cardinal numero : AFeries.ParDateDebut.TousLesNumeros()) {
        const TypeJourFerie& ferie = *AFeries.GetArticle(numero);
        if (ferie.DateDebut > AFin || ferie.DateFin < ADebut)
            changements.ASupprimer.push_back(numero);
        else if (ferie.DateDebut < ADebut || ferie.DateFin > AFin)
            changements.Modifs.push_back(
                {numero, {ferie.Ident, std::max(ferie.DateDebut, ADebut), std::min(ferie.DateFin, AFin)}});
    }
    return changements;
}
