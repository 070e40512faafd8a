#include "interfaces/results/ResultatBaseSy.h"
#include "objects/parameters/ParametresSy_Temps.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/establishment/SupProtection.h"
#include "services/courses/ImplServiceSy_Cours.h"
#include "services/engine/Disponibilites.h"

using DisponibilitesCours = TDisponibilites<TXiDisponibiliteCours>;

// The places of the grid, each with both its ends: whole days make one range.
std::vector<std::pair<Integer, Integer>> TServiceCours::TypeRectangle::Intervalles(Integer APlacesParJour) const {
    std::vector<std::pair<Integer, Integer>> intervalles;
    const bool joursEntiers = PlaceDebut == 0 && PlaceFin == APlacesParJour - 1;
    if (joursEntiers && PremierJour <= DernierJour)
        intervalles.emplace_back(PremierJour * APlacesParJour, DernierJour * APlacesParJour + PlaceFin);
    for (Integer jour = PremierJour; jour <= DernierJour && PlaceDebut <= PlaceFin && !joursEntiers; ++jour)
        intervalles.emplace_back(jour * APlacesParJour + PlaceDebut, jour * APlacesParJour + PlaceFin);
    return intervalles;
}

// A family has those of its parent.
void TServiceCours::ModifierRectangle(Cardinal ACours, const TypeRectangle& ARectangle, const ActionIntervalle& AAction,
                                      TypeResultatModificationDisponibilite& AResultat) {
    auto operation = Operation(TO_CoursIndispoSaisie);
    AResultat = RMI_Erreur;
    EnTransaction([&] {
        ExigerDroit(DroitModifierCours());
        if (EstCoursProtege(ACours)) {
            AResultat = RMI_Protege;
            Refuser<TResultatBaseAnnulationTraitementAvecErreur>();
        }
        ExigerSemainesModifiables(ACours);
        const Cardinal porteur = TRequetesCours(Base()).CoursPere(ACours);
        for (auto [debut, fin] : ARectangle.Intervalles(Base().Parametres<TParametresTemps>().PlacesParJour))
            AAction(porteur, debut, fin);
    });
    AResultat = RMI_OK;
}

Ref<IResultat> TServiceCours::ModifierRectangles(std::span<const Cardinal> ACours, const TypeRectangle& ARectangle,
                                                 const ActionIntervalle& AAction, TypeComptesDisponibilites AComptes,
                                                 TypeOptionOperationTableau AOption) {
    AComptes.Totalement = AComptes.Partiellement = AComptes.Proteges = 0;
    return SurLesCours(TO_CoursIndispoSaisie, ACours, AOption, [&](Cardinal ANumero) {
        TypeResultatModificationDisponibilite resultat = RMI_Erreur;
        try {
            ModifierRectangle(ANumero, ARectangle, AAction, resultat);
        } catch (...) {
            AComptes.Proteges += resultat == RMI_Protege;
            throw;
        }
        ++AComptes.Totalement;
    });
}

TServiceCours::ActionIntervalle TServiceCours::Ajout(TypeGenreDisponibilite AGenre, TypeDomaine ADomaine) const {
    return [=, this](Cardinal ACours, Integer ADebut, Integer AFin) {
        DisponibilitesCours(Base()).Ajouter(ACours, AGenre, ADebut, AFin, ADomaine);
    };
}

TServiceCours::ActionIntervalle TServiceCours::Retrait(TypeGenreDisponibilite AGenre, TypeDomaine ADomaine) const {
    return [=, this](Cardinal ACours, Integer ADebut, Integer AFin) {
        DisponibilitesCours(Base()).Enlever(ACours, AGenre, ADebut, AFin, ADomaine);
    };
}

void TServiceCours::AjouterUneDisponibilite(Cardinal ANumeroCours, TypeGenreDisponibilite AGenreDispo,
                                            const TypeDomaine& ADomaine, Integer APremierJour, Integer ADernierJour,
                                            Integer APlaceJourDebut, Integer APlaceJourFin,
                                            TypeResultatModificationDisponibilite& AResultat) {
    ModifierRectangle(ANumeroCours, {APremierJour, ADernierJour, APlaceJourDebut, APlaceJourFin},
                      Ajout(AGenreDispo, ADomaine), AResultat);
}

void TServiceCours::EnleverUneDisponibilite(Cardinal ANumeroCours, TypeGenreDisponibilite AGenreDispo,
                                            const TypeDomaine& ADomaine, Integer APremierJour, Integer ADernierJour,
                                            Integer APlaceJourDebut, Integer APlaceJourFin,
                                            TypeResultatModificationDisponibilite& AResultat) {
    ModifierRectangle(ANumeroCours, {APremierJour, ADernierJour, APlaceJourDebut, APlaceJourFin},
                      Retrait(AGenreDispo, ADomaine), AResultat);
}

Ref<IResultat> TServiceCours::AjouterUneDisponibiliteTableau(std::span<const Cardinal> ATableauCours,
                                                             TypeGenreDisponibilite AGenreDispo,
                                                             const TypeDomaine& ADomaine, Integer APremierJour,
                                                             Integer ADernierJour, Integer APlaceJourDebut,
                                                             Integer APlaceJourFin, Integer& ANbTotalementTraites,
                                                             Integer& ANbTraitesPartiellement, Integer& ANbProteges,
                                                             TypeOptionOperationTableau AOption) {
    return ModifierRectangles(ATableauCours, {APremierJour, ADernierJour, APlaceJourDebut, APlaceJourFin},
                              Ajout(AGenreDispo, ADomaine),
                              {ANbTotalementTraites, ANbTraitesPartiellement, ANbProteges}, AOption);
}

Ref<IResultat> TServiceCours::EnleverUneDisponibiliteTableau(std::span<const Cardinal> ATableauCours,
                                                             TypeGenreDisponibilite AGenreDispo,
                                                             const TypeDomaine& ADomaine, Integer APremierJour,
                                                             Integer ADernierJour, Integer APlaceJourDebut,
                                                             Integer APlaceJourFin, Integer& ANbTotalementTraites,
                                                             Integer& ANbTraitesPartiellement, Integer& ANbProteges,
                                                             TypeOptionOperationTableau AOption) {
    return ModifierRectangles(ATableauCours, {APremierJour, ADernierJour, APlaceJourDebut, APlaceJourFin},
                              Retrait(AGenreDispo, ADomaine),
                              {ANbTotalementTraites, ANbTraitesPartiellement, ANbProteges}, AOption);
}

void TServiceCours::AjouterDisponibilite(Cardinal ANumeroCours, Integer ADebut, Integer AFin,
                                         const TypeDomaine& ADomaine, TypeGenreDisponibilite AGenre) {
    Ajout(AGenre, ADomaine)(ANumeroCours, ADebut, AFin);
}

void TServiceCours::EnleverDisponibilite(Cardinal ANumeroCours, Integer ADebut, Integer AFin,
                                         const TypeDomaine& ADomaine, TypeGenreDisponibilite AGenre) {
    Retrait(AGenre, ADomaine)(ANumeroCours, ADebut, AFin);
}

void TServiceCours::SupprimerDisponibilitesDuGenre(Cardinal ANumeroCours, TypeGenreDisponibilite AGenre) {
    DisponibilitesCours(Base()).SupprimerDeGenre(ANumeroCours, AGenre);
}
