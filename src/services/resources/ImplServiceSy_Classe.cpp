/*
 * Creates classes through the common CreerRessource and changes the one setting handled here,
 * after checking the right, the article and then its kind.
 */
#include "interfaces/resources/ServiceSy_Classe.h"
#include "services/resources/ImplServiceSy_Ressource.h"

struct TServiceClasse : ServiceSy<IServiceClasse, TXiRessource, TServiceRessource> {
    using ServiceSy::ServiceSy;

    void Creer(const Chaine& ACode, const Chaine& ANom, Integer AEffectif, Cardinal& ANumeroCree) override {
        CreerRessource(Classe, ACode, ANom, {}, 0, true, AEffectif, 0, ANumeroCree);
    }

    Ref<IResultat> ModifierLiensSelonEleves(Cardinal ANumero, Boolean ALiensSelonEleves) override {
        ExigerDroit(DroitModifierDiplome());
        VerifierArticleModifiable(Xi(), ANumero);
        // Another kind of resource gets a result back. The leading :: is needed because the member
        // Creer hides the function template.
        if (GenreDe(ANumero) != Classe)
            return ::Creer<TResultatBaseContexteIncorrect>();
        // An equal value writes nothing.
        if (Xi().GetArticle(ANumero)->LiensSelonEleves != ALiensSelonEleves)
            ModifierChamps(ANumero, [&](TypeRessource& A) { A.LiensSelonEleves = ALiensSelonEleves; });
        return nullptr;
    }
    TABLEAU(ModifierLiensSelonElevesDuTableau, ModifierLiensSelonEleves)
};
CLASSE_SERVICE(TServiceClasse)
