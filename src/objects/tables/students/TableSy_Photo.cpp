#include "objects/tables/students/TableSy_Photo.h"

#include "platform/text/Format.h"

TEXTE_TRADUISIBLE(TableSy_Photo, RepertoireEtudiants, u"Etudiants");

CLASSE_TABLE(TXiPhoto)

Chaine TXiPhoto::CheminRelatifPhoto(Cardinal /*AEleve*/, const Chaine& ANomFichier) {
    return RS_RepertoireEtudiants.Texte() + u'\\' + ANomFichier;
}
