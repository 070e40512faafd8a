#include "objects/tables/internships/TableSy_DocumentDeStage.h"

#include "objects/engine/BaseXi.h"
#include "objects/tables/internships/TableSy_Stage.h"
#include "platform/text/Nombres.h"

CLASSE_TABLE(TXiDocumentDeStage)

Chaine TXiDocumentDeStage::CheminRelatifDocument(Cardinal AStage, const Chaine& ANomFichier) const {
    return CardinalEnTexte(Base().Xi<TXiStage>().GetArticleOuErreur(AStage).Ident) + u'\\' + ANomFichier;
}
