#include "interfaces/courses/ServiceSy_Cours.h"
#include "interfaces/resources/ServiceSy_Groupe.h"
#include "objects/parameters/ParametresSy_Temps.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_RelationCours.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/establishment/SupProtection.h"
#include "rules/resources/Requetes_Ressources.h"
#include "rules/resources/SupRelationProfesseurDiplome.h"
#include "services/checks/VerificationCours.h"
#include "services/resources/ImplServiceSy_Ressource.h"

struct TServiceGroupe : ServiceSy<IServiceGroupe, TXiRessource, TServiceRessource> {
    using ServiceSy::ServiceSy;

    void Creer(const Chaine& ACode, const Chaine& ANom, Cardinal AEffectif, Cardinal& ANumeroCree) override {
        CreerRessource(Groupe, ACode, ANom, {}, 0, true, Integer(AEffectif), 0, ANumeroCree);
    }

    // The courses of the group are those of all its components.
    void AjouterComposante(Cardinal ANumero, Cardinal AGroupe) override {
        ExigerGenres(ANumero, AGroupe);
        if (!PeutRejoindre(ANumero, AGroupe))
            Refuser<TResultatBaseCreationImpossible>();
        EnTransaction([&] {
            Cardinal relation = 0;
            CreerRelationRessources(AGroupe, ANumero, relation);
            for (Cardinal cours : FamillesDe(AGroupe)) {
                if (PeutChanger(cours, AGroupe))
                    GetService<IServiceCours>(Proxies())->AjouterRessource(cours, ANumero, DomaineAnnee, true);
                else if (!AccorderGroupes(cours) && EstCoursProtege(cours))
                    Refuser<TResultatBaseCreationImpossible>();
            }
        });
    }

    // A group that has courses keeps its last component.
    void SoustraireComposante(Cardinal ANumero, Cardinal AGroupe) override {
        ExigerGenres(ANumero, AGroupe);
        TableauCardinal familles = FamillesDe(AGroupe);
        if (!familles.empty() && TRequetesRessources(Base()).ListeRessourcesLiees(AGroupe).Count() == 1)
            Refuser<TResultatBaseSuppressionImpossible>();
        EnTransaction([&] {
            SupprimerRelationsEntreLesRessources(AGroupe, ANumero);
            for (Cardinal cours : familles) {
                if (PeutChanger(cours, ANumero))
                    GetService<IServiceCours>(Proxies())->SoustraireRessource(cours, ANumero, DomaineAnnee,
                                                                              DomaineAnnee, false);
                else
                    AccorderGroupes(cours);
            }
        });
    }

    void TransfererComposante(Cardinal AOrigine, Cardinal ANumero, Cardinal ADestination) override {
        EnTransaction([&] {
            SoustraireComposante(ANumero, AOrigine);
            AjouterComposante(ANumero, ADestination);
        });
    }

private:
    void ExigerGenres(Cardinal ANumero, Cardinal AGroupe) const {
        ExigerGenre(ANumero, ClassesEtParties);
        ExigerGenre(AGroupe, {Groupe});
    }

    // Neither it nor its class nor a part with some of its students is there, and it can take part in the courses.
    bool PeutRejoindre(Cardinal ANumero, Cardinal AGroupe) const {
        TRequetesRessources ressources(Base());
        TypeEnsembleCardinal parents = {ANumero, ressources.RessourceMere(ANumero)};
        TypeEnsembleCardinal presentes = ressources.ListeRessourcesLiees(AGroupe);
        return !presentes.Intersects(parents + ressources.ListeComposantes(ANumero, true)) &&
               EmploisDuTempsCompatibles(ANumero, AGroupe, true) && RessourceDisponiblePourCours(ANumero, AGroupe);
    }

    // In the weeks of the resource: nobody joins or leaves a protected course, nor a locked week.
    bool PeutChanger(Cardinal ACours, Cardinal ARessource) const {
        return !EstCoursProtege(ACours) && !(Base().Xi<TXiRelationCours>().DomaineRessourceCours(ACours, ARessource) <=
                                             Base().Parametres<TParametresTemps>().DomaineVerrouillage);
    }

    // Takes groups off where they no longer stand for the classes that are there. False when there are none.
    bool AccorderGroupes(Cardinal ACours) const {
        const TableauCardinal fils = TRequetesCours(Base()).ListeCoursFils(ACours);
        if (fils.empty())
            return VerifierGroupesCours(ACours, true);
        if (!std::ranges::count_if(fils, [](Cardinal AFils) { return VerifierGroupesCours(AFils, true); }))
            return false;
        GetService<IServiceCours>(Proxies())->MAJRelationsCoursPourPere(ACours);
        return true;
    }

    // Its courses; what changes in a parent changes in its children.
    TableauCardinal FamillesDe(Cardinal AGroupe) const {
        return Base().Xi<TXiCours>().Selectionner(
            TRequetesCours(Base()).ListeCoursDeLaRessource(AGroupe).Items(),
            [](const TypeCours& ACours) { return ACours.ParenteCours != CoursFils; });
    }
};
CLASSE_SERVICE(TServiceGroupe)
