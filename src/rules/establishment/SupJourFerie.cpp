#include "rules/establishment/SupJourFerie.h"

bool SemaineEntierementFeriee(Cardinal ASemaine) {
    const auto& feries = XiSy<TXiJourFerie>();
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

TableauCardinal JoursFeriesAFusionner(TDateTime ADebut, TDateTime AFin, TypeJourFerie& AFusion) {
    const auto& feries = XiSy<TXiJourFerie>();
    TableauCardinal voisins = feries.Selectionner(
        feries.ParDateDebut.TousLesNumeros(),
        [&](const TypeJourFerie& AFerie) { return AFerie.DateDebut <= AFin + 1 && AFerie.DateFin + 1 >= ADebut; });
    AFusion = {.DateDebut = ADebut, .DateFin = AFin};
    for (Cardinal voisin : voisins) {
        AFusion.DateDebut = std::min(AFusion.DateDebut, feries.GetArticle(voisin)->DateDebut);
        AFusion.DateFin = std::max(AFusion.DateFin, feries.GetArticle(voisin)->DateFin);
    }
    return voisins;
}

TypeChangementsJoursFeries ModifsPourSupprimerPeriode(TDateTime ADebut, TDateTime AFin) {
    const auto& feries = XiSy<TXiJourFerie>();
    TypeChangementsJoursFeries changements;
    for (Cardinal numero : feries.ParDateDebut.TousLesNumeros()) {
        const TypeJourFerie& ferie = *feries.GetArticle(numero);
        if (ferie.DateDebut > AFin || ferie.DateFin < ADebut)
            continue;
        bool resteAvant = ferie.DateDebut < ADebut;
        bool resteApres = ferie.DateFin > AFin;
        if (resteAvant)
            changements.Modifs.push_back({numero, {ferie.Ident, ferie.DateDebut, ADebut - 1}});
        if (resteApres)
            changements.Modifs.push_back(
                {resteAvant ? 0 : numero, {resteAvant ? 0 : ferie.Ident, AFin + 1, ferie.DateFin}});
        if (!resteAvant && !resteApres)
            changements.ASupprimer.push_back(numero);
    }
    return changements;
}

TypeChangementsJoursFeries ModifsPourSupprimerHorsDates(TDateTime ADebut, TDateTime AFin) {
    const auto& feries = XiSy<TXiJourFerie>();
    TypeChangementsJoursFeries changements;
    for (Cardinal numero : feries.ParDateDebut.TousLesNumeros()) {
        const TypeJourFerie& ferie = *feries.GetArticle(numero);
        if (ferie.DateDebut > AFin || ferie.DateFin < ADebut)
            changements.ASupprimer.push_back(numero);
        else if (ferie.DateDebut < ADebut || ferie.DateFin > AFin)
            changements.Modifs.push_back(
                {numero, {ferie.Ident, std::max(ferie.DateDebut, ADebut), std::min(ferie.DateFin, AFin)}});
    }
    return changements;
}
