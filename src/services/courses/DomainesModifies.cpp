#include "services/courses/DomainesModifies.h"

#include "interfaces/resources/ServiceSy_Ressource.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_RelationCours.h"
#include "rules/courses/RoutinesCours.h"
#include "rules/walkers/SupTraiterRessource.h"
#include "transport/services/ProxyServiceInvocable.h"

bool MettreAJourDomaineModifieRessource(const TListeProxiesServicesInvocables& AServices, Cardinal ARessource,
                                        bool AAjout, TypeDomaine ADomaine) {
    if (AAjout && !SuiviModificationPageHTMLActif())
        return false;
    try {
        GetService<IServiceRessource>(AServices)->MettreAJourDomaineModifie(ARessource, AAjout, ADomaine);
        return true;
    } catch (const Exception& erreur) {
        Consigner(u"Semaines modifiées non marquées : " + erreur.Message());
        return false;
    }
}

void MarquerDomaineModifieRelation(const TListeProxiesServicesInvocables& AServices, Cardinal ARelation,
                                   TypeDomaine ADomaine, bool AForcer) {
    const TypeRelationCours relation = XiSy<TXiRelationCours>().GetArticleOuVide(ARelation);
    TypeDomaine semaines = relation.DomaineRelation * ADomaine;
    if (semaines.EstVide() || !SuiviModificationPageHTMLActif() ||
        !(AForcer || XiSy<TXiCours>().EstPlace(relation.NumeroCours)))
        return;
    TypeEnsembleCardinal ressources(ListeCousinsRessourceSelon(relation.NumeroRessource, true, false));
    for (Cardinal ressource : ressources)
        MettreAJourDomaineModifieRessource(AServices, ressource, true, semaines);
}

void MarquerDomaineModifieCours(const TListeProxiesServicesInvocables& AServices, Cardinal ACours, TypeDomaine ADomaine,
                                bool AForcer) {
    TypeDomaine duCours = XiSy<TXiCours>().GetArticleOuVide(ACours).DomaineCours;
    for (Cardinal relation : XiSy<TXiRelationCours>().RelationsDuCours(ACours)) {
        if (!XiSy<TXiRelationCours>().GetArticle(relation)->DomaineRelation.EstDisjoint(duCours))
            MarquerDomaineModifieRelation(AServices, relation, ADomaine, AForcer);
    }
}

void MarquerDomaineModifieCoursTableau(const TListeProxiesServicesInvocables& AServices,
                                       std::span<const Cardinal> ACours) {
    for (Cardinal cours : ACours)
        MarquerDomaineModifieCours(AServices, cours);
}
