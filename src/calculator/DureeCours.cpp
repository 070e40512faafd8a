#include "calculator/DureeCours.h"

#include "calculator/RecherchePlace.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/establishment/SupProtection.h"
#include "users/rights/I_InterventionsBaseUtilisateurs.h"

namespace {

// Counted from the course's own duration, one place more for each start that is free beside it.
Integer DureeMaximaleSurPlace(Cardinal ANumeroCours, const TypeCours& ACours, bool AParLeHaut, bool AStrict,
                              TypeDomaine ADomaine) {
    TypeGrilleTemps grille = GrilleSy();
    TypeDomaine semaines = ACours.DomaineCours * ADomaine;
    if (semaines.EstVide())
        return ACours.Duree;
    Integer premiere = ACours.Place - ACours.Place % grille.PlacesParJour;
    Integer derniere = premiere + grille.PlacesParJour - ACours.Duree;
    TypeOptionsPlaces options{.Domaine = semaines,
                              .ChercherPlace = false,
                              .PourPlacementManuel = true,
                              .SansJoursFeries = true,  // the day stays the same
                              .PremierePlace = AParLeHaut ? premiere : ACours.Place + 1,
                              .DernierePlace = AParLeHaut ? ACours.Place - 1 : derniere};
    TDiagnostics diagnostics;
    CalculerValPlacesEtDiagnostics(ANumeroCours, options, nullptr, &diagnostics);

    TypeDiagnostics genantes = AStrict ? TypeDiagnostics::Tout() - DiagnosticsPreferences : DiagnosticsOccupation;
    Integer duree = ACours.Duree;
    Integer pas = AParLeHaut ? -1 : 1;
    for (Integer place = ACours.Place + pas; place >= options.PremierePlace && place <= options.DernierePlace;
         place += pas) {
        if (!diagnostics.Tous().DomaineParDiagnostics(place, genantes).EstVide())
            break;
        ++duree;
    }
    return duree;
}

bool DepasseLeDomaine(const TypeCours& ACours, TypeDomaine ADomaine) {
    if (ACours.ParenteCours == CoursFils)
        return true;
    if (ACours.ParenteCours == CoursPere || EstEtatPlace(ACours.Etat))
        return !(ACours.DomaineCours <= ADomaine);
    return ACours.Fractionnement != Superposable && !(ACours.DomainePotentiel <= ADomaine);
}

}  // namespace

Integer DureeMaximale(Cardinal ANumeroCours, bool AParLeHaut, bool AStrict, TypeDomaine ADomaine) {
    const auto& lesCours = XiSy<TXiCours>();
    Integer maximale = GrilleSy().PlacesParJour;
    TableauCardinal numeros = {ANumeroCours};
    if (lesCours.EstCoursPere(ANumeroCours))
        numeros = TRequetesCours().ListeCoursFils(ANumeroCours);
    for (Cardinal numero : numeros) {
        if (lesCours.EstPlace(numero))
            maximale = std::min(
                maximale, DureeMaximaleSurPlace(numero, *lesCours.GetArticle(numero), AParLeHaut, AStrict, ADomaine));
    }
    return maximale;
}

TypeVerificationDuree VerifierModificationDuree(Cardinal ANumeroCours, Cardinal ADuree, bool AParLeHaut,
                                                bool AAutoriseSurIndisp, TypeDomaine ADomaineTraitement) {
    const TypeCours* cours = XiSy<TXiCours>().GetArticle(ANumeroCours);
    if (!cours)
        return vdCoursInexistant;
    if (!DroitModifierCours())
        return vdDroitsInsuffisants;
    if (!ADuree || ADuree > Cardinal(GrilleSy().PlacesParJour))
        return vdDureeInvalide;
    if (EstCoursProtege(ANumeroCours))
        return vdCoursProtege;
    if (Integer(ADuree) > DureeMaximale(ANumeroCours, AParLeHaut, !AAutoriseSurIndisp, ADomaineTraitement))
        return vdTropLongue;
    return DepasseLeDomaine(*cours, ADomaineTraitement) ? vdHorsDomaine : vdPossible;
}
