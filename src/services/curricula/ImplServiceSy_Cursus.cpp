#include "interfaces/curricula/ServiceSy_Cursus.h"
#include "interfaces/curricula/ServiceSy_MatiereCursus.h"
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
#include "services/curricula/LibelleDeCopie.h"
#include "services/engine/ServiceSy.h"
#include "services/resources/FamillesDesElements.h"

struct TServiceCursus : ServiceSy<IServiceCursus, TXiCursus> {
    using ServiceSy::ServiceSy;

    void Creer(const Chaine& ALibelle, const Chaine& ACode, Cardinal& ANumeroCree) override {
        ExigerDroit(DroitCreerCursus());
        TypeCursus cursus = ArticleVide();
        cursus.Libelle = ALibelle;
        cursus.Code = ACode;
        ANumeroCree = Xi().Creer(cursus);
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

    void Dupliquer(Cardinal ASource, Cardinal& ANumeroCree) override {
        EnTransaction([&] {
            TypeCursus source = Xi().GetArticleOuErreur(ASource);
            Creer(LibelleDeCopie(Xi(), source), source.Code, ANumeroCree);
            AjouterModules(ANumeroCree, Modules().ModulesDuCursus(ASource), OOT_AnnulerSiErreur);
            ServiceMatieres()->DupliquerLesMatieresDeLElementDuGenre(ASource, ApportCursus, ANumeroCree);
            CopierLesFamilles(Proxies(), Base(), GF_Cursus, ASource, ANumeroCree);
        });
    }
    Ref<IResultat> DupliquerTableau(std::span<const Cardinal> ASources, TableauCardinal& ACrees,
                                    TypeOptionOperationTableau AOption) override {
        auto dupliquer = [&](Cardinal ASource, Cardinal& ACopie) { Dupliquer(ASource, ACopie); };
        Ref<IResultat> bilan = SurTableau(Creation, ASources, AOption, EnNotant(ACrees, dupliquer));
        std::ranges::sort(ACrees);
        return bilan;
    }

    void AvantModification(Cardinal ANumero) {
        ExigerDroit(DroitModifierCursus());
        VerifierArticleModifiable(Xi(), ANumero);
    }
    CHAMP(ModifierLibelle, Libelle)
    CHAMP(ModifierCode, Code)
    CHAMP(ModifierProprio, Proprietaire)
    TABLEAU(ModifierProprioTableau, ModifierProprio)

    void Supprimer(Cardinal ANumero) override {
        Xi().VerifierExistence(ANumero);
        if (Base().Xi<TXiRessourceCursus>().NombreRessourcesCursusDuCursus(ANumero))
            Refuser<TResultatBaseSuppressionImpossible>();
        ExigerDroit(DroitSupprimerCursus());
        if (!Base().Xi<TXiRelationCoursCursus>().RelationsDuCursus(ANumero).empty())
            Refuser<TResultatBaseSuppressionImpossible>();
        EnTransaction([&] {
            ServiceMatieres()->SupprimerApportsDeLElementDuGenre(ApportCursus, ANumero, OOT_AnnulerSiErreur);
            EnleverTableauModules(ANumero, Modules().ModulesDuCursus(ANumero), OOT_AnnulerSiErreur);
            RetirerDesFamilles(Proxies(), Base(), GF_Cursus, ANumero);
            Xi().Supprimer(ANumero);
        });
    }
    TABLEAU_SUPPRESSION(SupprimerTableau, Supprimer)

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
    TXiRelationCursusModule& Modules() const { return Base().Xi<TXiRelationCursusModule>(); }
    const TXiMatiereCursus& Matieres() const { return Base().Xi<TXiMatiereCursus>(); }
    Ref<IServiceMatiereCursus> ServiceMatieres() const { return GetService<IServiceMatiereCursus>(Proxies()); }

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
