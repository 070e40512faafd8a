#include "netbase/forms/GestionnaireArticlesInitiauxSy.h"

#include "netbase/engine/ErreursNetBase.h"

TEXTE_TRADUISIBLE(GestionnaireArticlesInitiauxSy, ArticleInitialRefuse, u"Un article initial n'a pas pu être créé");
TEXTE_TRADUISIBLE(GestionnaireArticlesInitiauxSy, ArticleInitialSansService,
                  u"%s : aucun service ne permet de créer ou de modifier l'article initial \"%s\"");

void TGestionnaireArticlesInitiauxSy::Attacher(TBaseXi& ABase, TypeVersion AVersionOrigine) {
    FBase = &ABase;
    FVersionOrigine = std::move(AVersionOrigine);
}

bool TGestionnaireArticlesInitiauxSy::Essayer(const std::function<void()>& ACreation) {
    return EssayerOuJournaliser(RS_ArticleInitialRefuse.Texte(), ACreation);
}

void TGestionnaireArticlesInitiauxSy::SignalerSansService(const TXiClientServeur_& ATable, VueChaine AArticle) {
    JournaliserAnomalieBase(RS_ArticleInitialSansService.Formater(ATable.Nom(), AArticle));
}
