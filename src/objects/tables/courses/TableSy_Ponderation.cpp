#include "objects/tables/courses/TableSy_Ponderation.h"

#include "foundation/values/Mathematique.h"

CLASSE_TABLE(TXiPonderation)

void TXiPonderation::Vider() {
    TXiClientServeur::Vider();
    NumeroPonderationUnite = 0;
}

int TXiPonderation::ComparerValeurs(const TypePonderation& AGauche, const TypePonderation& ADroite, Cardinal) {
    return TMethodesMathematique::ComparerReels(ValeurPonderation(AGauche), ValeurPonderation(ADroite));
}
