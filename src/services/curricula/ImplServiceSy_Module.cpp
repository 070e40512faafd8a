#include "interfaces/curricula/ServiceSy_MatiereCursus.h"
#include "interfaces/curricula/ServiceSy_Module.h"
#include "objects/tables/curricula/TableSy_Module.h"
#include "objects/tables/curricula/TableSy_RelationCursusModule.h"
#include "services/curricula/LibelleDeCopie.h"
#include "services/engine/ServiceSy.h"
#include "services/resources/FamillesDesElements.h"

struct TServiceModule : ServiceSy<IServiceModule, TXiModule> {
    using ServiceSy::ServiceSy;

    void Creer(const Chaine& ALibelle, Cardinal& ANumeroCree) override { CreerAvecCode(ALibelle, {}, ANumeroCree); }
    void CreerAvecCode(const Chaine& ALibelle, const Chaine& ACode, Cardinal& ANumeroCree) override {
        ExigerDroit(DroitCreerCursus());
        TypeModule module = ArticleVide();
        module.Libelle = ALibelle;
        module.Code = ACode;
        ANumeroCree = Xi().Creer(module);
    }

    void Dupliquer(Cardinal ASource, Cardinal& ANumeroCree) override {
        EnTransaction([&] {
            TypeModule source = Xi().GetArticleOuErreur(ASource);
            CreerAvecCode(LibelleDeCopie(Xi(), source), source.Code, ANumeroCree);
            GetService<IServiceMatiereCursus>(Proxies())->DupliquerLesMatieresDeLElementDuGenre(ASource, ApportModule,
                                                                                                ANumeroCree);
            CopierLesFamilles(Proxies(), Base(), GF_Modules, ASource, ANumeroCree);
        });
    }
    // The copies come out by increasing numbers.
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
        ExigerDroit(DroitSupprimerCursus());
        if (!Base().Xi<TXiRelationCursusModule>().RelationsDuModule(ANumero).empty())
            Refuser<TResultatBaseSuppressionImpossible>();
        EnTransaction([&] {
            GetService<IServiceMatiereCursus>(Proxies())->SupprimerApportsDeLElementDuGenre(ApportModule, ANumero,
                                                                                            OOT_AnnulerSiErreur);
            RetirerDesFamilles(Proxies(), Base(), GF_Modules, ANumero);
            Xi().Supprimer(ANumero);
        });
    }
    TABLEAU_SUPPRESSION(SupprimerTableau, Supprimer)
};
CLASSE_SERVICE(TServiceModule)
