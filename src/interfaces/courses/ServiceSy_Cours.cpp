#include "interfaces/courses/ServiceSy_Cours.h"

#include "interfaces/courses/SimulationLocale.h"
#include "interfaces/results/ResultatBaseSy.h"
#include "objects/tables/GlobalesTablesXi.h"
#include "transport/services/DescriptionService.h"
#include "transport/services/ProxyServiceInvocable.h"

struct TXiCopieGroupeUtilisateur;
struct TXiCopieUtilisateur;
struct TXiCursus;
struct TXiMatiere;
struct TXiModeleCours;
struct TXiMotifAnnulation;
struct TXiPonderation;
struct TXiProtectionCours;
struct TXiRegroupementCours;
struct TXiRelationCours;
struct TXiSite;
struct TXiTypologieCours;

DECRIRE_SERVICE(IServiceCours)

namespace {

Ref<IServiceCours> Service() {
    return GetService<IServiceCours>(BaseXiSy().Proxies());
}

// Runs a call of the service, and answers whether it succeeded. The call answers nothing, or a result.
template <class F>
bool Reussit(F AAppel) {
    try {
        if constexpr (std::is_void_v<decltype(AAppel(*Service()))>) {
            AAppel(*Service());
            return true;
        } else {
            Ref<IResultat> resultat = AAppel(*Service());
            return !resultat || !resultat->EstEchec();
        }
    } catch (const Exception& erreur) {
        Consigner(u"Cours non modifié : " + erreur.Message());
        return false;
    }
}

Cardinal CreerCours(Cardinal AMatiere, Integer ADuree, std::span<const Cardinal> ARessources,
                    const TDomaineDynArray& ADomaines, bool AVariable, TypeDomaine ADomaine) {
    Cardinal numero = 0;
    bool cree = Reussit([&](IServiceCours& AService) {
        AService.Creer(AMatiere, ADuree, ARessources, ADomaines, AVariable, ADomaine, ADomaine,
                       ADomaine.NombreSemaines(), false, false, {}, numero);
    });
    return cree ? numero : 0;
}

}  // namespace

bool CreerCoursLocalParDomaines(Cardinal AMatiere, Integer ADuree, const TAssociationCardinalDomaine& ARessources,
                                bool AVariable, TypeDomaine ADomaine) {
    TableauCardinal ressources;
    TDomaineDynArray domaines;
    for (const auto& [ressource, domaine] : ARessources) {
        ressources.push_back(ressource);
        domaines.push_back(domaine);
    }
    return BaseXiSy().Xi<TXiCours>().Courant.Acceder(
        CreerCours(AMatiere, ADuree, ressources, domaines, AVariable, ADomaine));
}

Cardinal CreerCoursLocal(Cardinal AMatiere, Integer ADuree, std::span<const Cardinal> ARessources, bool AVariable,
                         TypeDomaine ADomaine) {
    return CreerCours(AMatiere, ADuree, ARessources, TDomaineDynArray(ARessources.size(), ADomaine), AVariable,
                      ADomaine);
}

void MettreAJourRelationsCoursPere(Cardinal ACours) {
    Reussit([&](IServiceCours& AService) { AService.MAJRelationsCoursPourPere(ACours); });
}

bool ModifierUneRelationCours(Cardinal ARelation, TypeDomaine ADomaine) {
    return Reussit([&](IServiceCours& AService) { AService.ModifierRelationCours(ARelation, ADomaine); });
}

bool SupprimerUneRelationCours(Cardinal ARelation, bool AAussiLesFils) {
    return Reussit([&](IServiceCours& AService) { AService.SupprimerRelationCours(ARelation, AAussiLesFils); });
}

bool SupprimerRelationsCoursDeRessource(Cardinal ACours, Cardinal ARessource) {
    return Reussit([&](IServiceCours& AService) { AService.SupprimerRelationCoursPourRessource(ACours, ARessource); });
}

bool AjouterDisponibiliteCours(Cardinal ACours, Integer ADebut, Integer AFin, TypeDomaine ADomaine,
                               TypeGenreDisponibilite AGenre) {
    return Reussit(
        [&](IServiceCours& AService) { AService.AjouterDisponibilite(ACours, ADebut, AFin, ADomaine, AGenre); });
}

bool EnleverDisponibiliteCours(Cardinal ACours, Integer ADebut, Integer AFin, TypeDomaine ADomaine,
                               TypeGenreDisponibilite AGenre) {
    return Reussit(
        [&](IServiceCours& AService) { AService.EnleverDisponibilite(ACours, ADebut, AFin, ADomaine, AGenre); });
}

bool SupprimerDisponibilitesCoursDuGenre(Cardinal ACours, TypeGenreDisponibilite AGenre) {
    return Reussit([&](IServiceCours& AService) { AService.SupprimerDisponibilitesDuGenre(ACours, AGenre); });
}

bool FractionnerCours(Cardinal ACours, TypeDomaine ADomaineScission, Integer ANbSemaines, Cardinal& ADansFraction,
                      Cardinal& AHorsFraction) {
    Ref<IResultat> resultat =
        Service()->Fractionner(ACours, ADomaineScission, ANbSemaines, ADansFraction, AHorsFraction);
    if (!resultat || !resultat->EstEchec())
        return true;
    if (!dynamic_cast<TResultatBaseFractionnementImpossible*>(resultat.Get()))
        resultat->Declencher();
    return false;
}

Cardinal CompacterCours(Cardinal ACours) {
    TableauCardinal compactes = CompacterTableauCours({ACours});
    return compactes.empty() ? ACours : compactes.front();
}

TableauCardinal CompacterTableauCours(const TableauCardinal& ACours) {
    if (ACours.empty() || EnSimulationLocale())
        return ACours;
    TableauCardinal compactes;
    bool fait = Reussit([&](IServiceCours& AService) {
        AService.CompacterTableau(ACours, compactes, OOT_ContinuerSiErreurRetourSucces);
    });
    return fait ? compactes : ACours;
}

TableauCardinal ModifierDomainesCours(std::span<const Cardinal> ACours, const TypeParamModifExistenceCours& AParametres,
                                      bool AAvecHistorique, Cardinal AMotifAnnulation) {
    TypeDomaine semaines =
        AParametres.DPAAjouter + AParametres.DPAEnlever + AParametres.DCAAjouter + AParametres.DCAEnlever;
    TableauCardinal modifies;
    if (semaines.EstVide() && AParametres.NouvNbSeances <= 0)
        return {};
    bool fait = Reussit([&](IServiceCours& AService) {
        AService.ModifierDomainesTableau(ACours, AParametres, AAvecHistorique, AMotifAnnulation, modifies,
                                         OOT_ContinuerSiErreurRetourSucces);
    });
    return fait ? modifies : TableauCardinal();
}

bool SupprimerUnCours(Cardinal ACours, TypeDomaine ADomaineTraitement, bool ALeVerrouillageEstActif,
                      bool AAvecHistorique, Cardinal AMotifAnnulation) {
    return Reussit([&](IServiceCours& AService) {
        return AService.SupprimerTableau({&ACours, 1}, ADomaineTraitement, false, ALeVerrouillageEstActif,
                                         AAvecHistorique, AMotifAnnulation, OOT_ContinuerSiErreurRetourSucces);
    });
}
