#include "services/checks/Verification.h"

#include "objects/engine/Transactions.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "rules/courses/Requetes_Cours.h"

namespace {

// What is wrong with a course without being noticed by those who use it.
TypeCausesReparation CausesTolerees(const TypeCours& ACours) {
    constexpr TypeCausesReparation toujours = {RelationRessourceInvalide, NumeroCoursPereNul};
    return ACours.CoursMobile ? toujours
                              : toujours + TypeCausesReparation{DomainePotentielInvalide, NombreSeancesInvalide};
}

// The causes are for this program alone: neither the file nor a peer gets them.
template <class X>
void NoterCause(X& ATable, Cardinal ANumero, TypeCauseReparation ACause) {
    auto article = ATable.GetArticleOuErreur(ANumero);
    if (article.CauseReparation.Contient(ACause))
        return;
    article.CauseReparation += ACause;
    ATable.ModifierArticle(ANumero, article);
}

}  // namespace

TableauCardinal TVerification::CoursRepares() const {
    const TXiCours& cours = XiSy<TXiCours>();
    TypeEnsembleCardinal numeros;
    for (Cardinal ident : FCoursRepares)
        numeros.Add(cours.NumeroDIdent(ident));
    numeros.Remove(0);
    return {numeros.begin(), numeros.end()};
}

void TVerification::SignalerCours(Cardinal ACours, TypeCauseReparation ACause) {
    Signaler(ACause);
    if (!FServices)
        return;
    TXiCours& cours = XiSy<TXiCours>();
    NoterCause(cours, ACours, ACause);
    if (FGenre != AvecArret && !CausesTolerees(*cours.GetArticle(ACours)).Contient(ACause)) {
        Cardinal pere = TRequetesCours().CoursPere(ACours);
        FCoursRepares.Add(cours.IdentDeNumero(pere ? pere : ACours));
    }
}

void TVerification::SignalerRessource(Cardinal ARessource, TypeCauseReparation ACause) {
    Signaler(ACause);
    NoterCause(XiSy<TXiRessource>(), ARessource, ACause);
}

bool TVerification::Reparer(const std::function<void()>& AReparation) {
    if (!Repare())
        return false;
    try {
        EnTransaction(BaseXiSy(), AReparation);
        ++FReparations;
        return true;
    } catch (const Exception& erreur) {
        Consigner(u"Réparation impossible : " + erreur.Message());
        return false;
    }
}

void TVerification::ReparerCours(Cardinal ACours, const std::function<void(TypeCours&)>& AChangement) {
    Reparer([&] {
        TypeCours cours = XiSy<TXiCours>().GetArticleOuErreur(ACours);
        AChangement(cours);
        XiSy<TXiCours>().Modifier(ACours, cours);
    });
}
