/*
 * Builds the relative path under which a resource's document is kept.
 */
#include "objects/tables/documents/TableSy_DocumentJoint.h"

#include "objects/engine/BaseXi.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "platform/text/Nombres.h"

CLASSE_TABLE(TXiDocumentJoint)

Chaine TXiDocumentJoint::CheminRelatifDocument(Cardinal ARessource, const Chaine& ANomFichier) const {
    // Resource 42 and "a.pdf" give "42\a.pdf"; an unknown resource raises before any path is made.
    return CardinalEnTexte(Base().Xi<TXiRessource>().GetArticleOuErreur(ARessource).Ident) + u'\\' + ANomFichier;
}
