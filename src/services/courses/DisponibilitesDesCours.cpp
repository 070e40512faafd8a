#include "interfaces/results/ResultatBaseSy.h"
#include "objects/parameters/ParametresSy_Temps.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/establishment/SupProtection.h"
#include "services/courses/ImplServiceSy_Cours.h"
#include "services/engine/Disponibilites.h"

using DisponibilitesCours = TDisponibilites<TXiDisponibiliteCours>;

// Days and places of the day count from 0, both ends included.
struct TServiceCours::TypeRectangle {
    bool Ajout;
    TypeGenreDisponibilite Genre;
    TypeDomaine Domaine;
    Integer PremierJour, DernierJour, PlaceDebut, PlaceFin;

    void Appliquer(TBaseXiSy& ABase, Cardinal ACours) const {
        const std::vector<TypePlagePlaces> plages = PlagesDesJours(ABase.Parametres<TParametresTemps>().PlacesParJour,
                                                                   PremierJour, DernierJour, PlaceDebut, PlaceFin);
        if (Ajout)
            DisponibilitesCours(ABase).Ajouter(ACours, Genre, plages, Domaine);
        else
            DisponibilitesCours(ABase).Enlever(ACours, Genre, plages, Domaine);
    }
};

// A family has those of its parent.
void TServiceCours::ModifierRectangle(Cardinal ACours, const TypeRectangle& ARectangle,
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
        ARectangle.Appliquer(Base(), TRequetesCours(Base()).CoursPere(ACours));
    });
    AResultat = RMI_OK;
}

Ref<IResultat> TServiceCours::ModifierRectangles(std::span<const Cardinal> ACours, const TypeRectangle& ARectangle,
                                                 Integer& ANbTotalement, Integer& ANbPartiellement,
                                                 Integer& ANbProteges, TypeOptionOperationTableau AOption) {
    ANbTotalement = ANbPartiellement = ANbProteges = 0;
    return SurLesCours(TO_CoursIndispoSaisie, ACours, AOption, [&](Cardinal ANumero) {
        TypeResultatModificationDisponibilite resultat = RMI_Erreur;
        try {
            ModifierRectangle(ANumero, ARectangle, resultat);
        } catch (...) {
            ANbProteges += resultat == RMI_Protege;
            throw;
        }
        ++ANbTotalement;
    });
}

void TServiceCours::AjouterUneDisponibilite(Cardinal ANumeroCours, TypeGenreDisponibilite AGenreDispo,
                                            const TypeDomaine& ADomaine, Integer APremierJour, Integer ADernierJour,
                                            Integer APlaceJourDebut, Integer APlaceJourFin,
                                            TypeResultatModificationDisponibilite& AResultat) {
    ModifierRectangle(ANumeroCours,
                      {true, AGenreDispo, ADomaine, APremierJour, ADernierJour, APlaceJourDebut, APlaceJourFin},
                      AResultat);
}

void TServiceCours::EnleverUneDisponibilite(Cardinal ANumeroCours, TypeGenreDisponibilite AGenreDispo,
                                            const TypeDomaine& ADomaine, Integer APremierJour, Integer ADernierJour,
                                            Integer APlaceJourDebut, Integer APlaceJourFin,
                                            TypeResultatModificationDisponibilite& AResultat) {
    ModifierRectangle(ANumeroCours,
                      {false, AGenreDispo, ADomaine, APremierJour, ADernierJour, APlaceJourDebut, APlaceJourFin},
                      AResultat);
}

Ref<IResultat> TServiceCours::AjouterUneDisponibiliteTableau(std::span<const Cardinal> ATableauCours,
                                                             TypeGenreDisponibilite AGenreDispo,
                                                             const TypeDomaine& ADomaine, Integer APremierJour,
                                                             Integer ADernierJour, Integer APlaceJourDebut,
                                                             Integer APlaceJourFin, Integer& ANbTotalementTraites,
                                                             Integer& ANbTraitesPartiellement, Integer& ANbProteges,
                                                             TypeOptionOperationTableau AOption) {
    return ModifierRectangles(ATableauCours,
                              {true, AGenreDispo, ADomaine, APremierJour, ADernierJour, APlaceJourDebut, APlaceJourFin},
                              ANbTotalementTraites, ANbTraitesPartiellement, ANbProteges, AOption);
}

Ref<IResultat> TServiceCours::EnleverUneDisponibiliteTableau(std::span<const Cardinal> ATableauCours,
                                                             TypeGenreDisponibilite AGenreDispo,
                                                             const TypeDomaine& ADomaine, Integer APremierJour,
                                                             Integer ADernierJour, Integer APlaceJourDebut,
                                                             Integer APlaceJourFin, Integer& ANbTotalementTraites,
                                                             Integer& ANbTraitesPartiellement, Integer& ANbProteges,
                                                             TypeOptionOperationTableau AOption) {
    return ModifierRectangles(
        ATableauCours, {false, AGenreDispo, ADomaine, APremierJour, ADernierJour, APlaceJourDebut, APlaceJourFin},
        ANbTotalementTraites, ANbTraitesPartiellement, ANbProteges, AOption);
}

void TServiceCours::AjouterDisponibilite(Cardinal ANumeroCours, Integer ADebut, Integer AFin,
                                         const TypeDomaine& ADomaine, TypeGenreDisponibilite AGenre) {
    DisponibilitesCours(Base()).Ajouter(ANumeroCours, AGenre, ADebut, AFin, ADomaine);
}

void TServiceCours::EnleverDisponibilite(Cardinal ANumeroCours, Integer ADebut, Integer AFin,
                                         const TypeDomaine& ADomaine, TypeGenreDisponibilite AGenre) {
    DisponibilitesCours(Base()).Enlever(ANumeroCours, AGenre, ADebut, AFin, ADomaine);
}

void TServiceCours::SupprimerDisponibilitesDuGenre(Cardinal ANumeroCours, TypeGenreDisponibilite AGenre) {
    DisponibilitesCours(Base()).SupprimerDeGenre(ANumeroCours, AGenre);
}
