#include "interfaces/curricula/ServiceSy_Cursus.h"
#include "interfaces/results/ResultatBaseSy.h"
#include "objects/tables/curricula/TableSy_ApportCursus.h"
#include "objects/tables/curricula/TableSy_Cursus.h"
#include "objects/tables/curricula/TableSy_LibelleMatiereCursus.h"
#include "objects/tables/curricula/TableSy_MatiereCursus.h"
#include "objects/tables/curricula/TableSy_Module.h"
#include "objects/tables/curricula/TableSy_PersonnalisationCursus.h"
#include "objects/tables/curricula/TableSy_RelationCoursCursus.h"
#include "objects/tables/curricula/TableSy_RelationCursusModule.h"
#include "objects/tables/curricula/TableSy_RessourceCursus.h"
#include "rules/curricula/Requetes_Cursus.h"
#include "services/curricula/ServiceElementDeCursus.h"

struct TServiceCursus : ServiceElementDeCursus<IServiceCursus, TXiCursus, ApportCursus, GF_Cursus> {
    using ServiceElementDeCursus::ServiceElementDeCursus;

    void Creer(const Chaine& ALibelle, const Chaine& ACode, Cardinal& ANumeroCree) override {
        ANumeroCree = CreerElement(ALibelle, ACode);
    }

    void AjouterModule(Cardinal ACursus, Cardinal AModule, Cardinal& ANumeroCree) override {
        ExigerDroit(DroitModifierCursus());
        VerifierMatieresEtLibelles(ACursus, AModule);
        TypeRelationCursusModule relation{.NumeroCursus = ACursus, .NumeroModule = AModule};
        ANumeroCree = Modules().Creer(relation);
    }
    Ref<IResultat> AjouterModules(Cardinal ACursus, std::span<const Cardinal> AModules,
                                  TypeOptionOperationTableau AOption) override {
        return SurTableau(Base().Xi<TXiModule>(), Creation, AModules, AOption, [&](Cardinal AModule) {
            Cardinal relation = 0;
            AjouterModule(ACursus, AModule, relation);
        });
    }
    Ref<IResultat> AjouterModulesPourTableau(std::span<const Cardinal> ACursus, std::span<const Cardinal> AModules,
                                             TypeOptionOperationTableau AOption) override {
        return SurTableau(Creation, ACursus, AOption,
                          [&](Cardinal ANumero) { return AjouterModules(ANumero, AModules, AOption); });
    }

    void Supprimer(Cardinal ANumero) override {
        Xi().VerifierExistence(ANumero);
        if (Base().Xi<TXiRessourceCursus>().NombreRessourcesCursusDuCursus(ANumero))
            Refuser<TResultatBaseSuppressionImpossible>();
        ExigerDroit(DroitSupprimerCursus());
        if (!Base().Xi<TXiRelationCoursCursus>().RelationsDuCursus(ANumero).empty())
            Refuser<TResultatBaseSuppressionImpossible>();
        EnTransaction([&] {
            EnleverTableauModules(ANumero, Modules().ModulesDuCursus(ANumero), OOT_AnnulerSiErreur);
            SupprimerElement(ANumero);
        });
    }

    // What students had chosen of the module in this curriculum goes too.
    void EnleverModule(Cardinal ACursus, Cardinal AModule) override {
        Xi().VerifierExistence(ACursus);
        Base().Xi<TXiModule>().VerifierExistence(AModule);
        ExigerDroit(DroitModifierCursus());
        Cardinal relation = Modules().ParCursusModule.Chercher({.NumeroCursus = ACursus, .NumeroModule = AModule});
        if (!relation)
            Refuser<TResultatBaseSuppressionImpossible>();
        EnTransaction([&] {
            for (Cardinal entree : Matieres().MatieresDeLElement(AModule, ApportModule)) {
                for (Cardinal apport : Base().Xi<TXiApportCursus>().ApportsDeLaMatiereCursus(entree))
                    SupprimerPersonnalisations(ACursus, apport);
            }
            Modules().Supprimer(relation);
        });
    }
    Ref<IResultat> EnleverTableauModules(Cardinal ACursus, std::span<const Cardinal> AModules,
                                         TypeOptionOperationTableau AOption) override {
        if (AModules.empty())
            return nullptr;
        return SurTableau(Base().Xi<TXiModule>(), Suppression, AModules, AOption,
                          [&](Cardinal AModule) { EnleverModule(ACursus, AModule); });
    }

    Ref<IResultat> Enlever(std::span<const Cardinal> ACursus, std::span<const Cardinal> AModules,
                           std::span<const Cardinal> AMatieresCursus, std::span<const Cardinal> ALibelles,
                           TypeOptionOperationTableau AOption) override {
        TypeEnsembleCardinal entrees = AMatieresCursus;
        for (Cardinal libelle : ALibelles)
            entrees.Add(Matieres().MatieresDuLibelle(libelle));
        TBilanTableau bilan(Xi(), Suppression, AOption);
        for (Cardinal cursus : ACursus) {
            bilan.Ajouter(cursus, [&] {
                return ServiceMatieres()->SupprimerTableau(
                    entrees.GetItems([&](Cardinal A) { return Matieres().Existe(A); }), AOption);
            });
            bilan.Ajouter(cursus, [&] { return EnleverTableauModules(cursus, AModules, AOption); });
        }
        return bilan.Resultat();
    }

private:
    void DupliquerLeContenu(Cardinal ASource, Cardinal ACopie) override {
        AjouterModules(ACopie, Modules().ModulesDuCursus(ASource), OOT_AnnulerSiErreur);
    }

    TXiRelationCursusModule& Modules() const { return Base().Xi<TXiRelationCursusModule>(); }
    const TXiMatiereCursus& Matieres() const { return Base().Xi<TXiMatiereCursus>(); }

    // The curriculum's own, and those of its other modules.
    TypeEnsembleCardinal MatieresSansLeModule(Cardinal ACursus, Cardinal AModule) const {
        TypeEnsembleCardinal matieres = MatieresDe(ACursus, ApportCursus);
        for (Cardinal module : Modules().ModulesDuCursus(ACursus)) {
            if (module != AModule)
                matieres.Add(MatieresDe(module, ApportModule));
        }
        return matieres;
    }
    TypeEnsembleCardinal MatieresDe(Cardinal AElement, TypeGenreApport AGenre) const {
        return Matieres().Valeurs(Matieres().MatieresDeLElement(AElement, AGenre), &TypeMatiereCursus::NumeroMatiere);
    }

    void VerifierMatieresEtLibelles(Cardinal ACursus, Cardinal AModule) const {
        if (MatieresSansLeModule(ACursus, AModule).Intersects(MatieresDe(AModule, ApportModule)))
            Refuser<TResultatBaseMatiereExisteDansCursus>();
        const auto& libelles = Base().Xi<TXiLibelleMatiereCursus>();
        for (Cardinal entree : Matieres().MatieresDeLElement(AModule, ApportModule)) {
            const auto* libelle = libelles.GetArticle(Matieres().GetArticleOuVide(entree).NumeroLibelle);
            if (libelle && TRequetesCursus(Base()).LibelleDansLesCursus(libelle->Libelle, {ACursus}))
                Refuser<TResultatBaseLibelleMatiereExisteDansCursus>();
        }
    }

    void SupprimerPersonnalisations(Cardinal ACursus, Cardinal AApport) {
        auto& personnalisations = Base().Xi<TXiPersonnalisationCursus>();
        SupprimerTous(personnalisations,
                      personnalisations.Selectionner(
                          personnalisations.PersonnalisationsDeLApport(AApport), [&](const auto& APersonnalisation) {
                              const auto& suivis = Base().Xi<TXiRessourceCursus>();
                              return suivis.GetArticleOuVide(APersonnalisation.NoRessourceCursus).NumeroCursus ==
                                     ACursus;
                          }));
    }
};
CLASSE_SERVICE(TServiceCursus)
