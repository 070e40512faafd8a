/*
 * Sets a result's label above those of its direct children; deeper levels aren't visited, and
 * without children the label stands alone.
 */
#include "serialisation/results/TexteResultatDetaille.h"

#include "platform/text/Format.h"

TEXTE_TRADUISIBLE(TexteResultatDetaille, Detail, u"%s\r\n\r\nDétail :\r\n");

Chaine TexteResultatDetaille(const Ref<IResultat>& AResultat) {
    if (AResultat->GetNbResultats() == 0)
        return AResultat->Libelle();
    Chaine texte = RS_Detail.Formater(AResultat->Libelle());
    for (const Ref<IResultat>& resultat : AResultat->GetResultats())
        texte += u"\r\n" + resultat->Libelle();
    return texte;
}
