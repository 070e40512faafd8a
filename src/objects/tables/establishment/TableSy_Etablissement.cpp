#include "objects/tables/establishment/TableSy_Etablissement.h"

TEXTE_TRADUISIBLE(TableSy_Etablissement, NomEtablissementParDefaut, u"Établissement");
TEXTES_ENUMERATION(TypeOrigineConstruction, u"NouvelleBase", u"Autre")

CLASSE_TABLE(TXiEtablissement)

Chaine TXiEtablissement::NomEtablissementParDefaut() {
    return RS_NomEtablissementParDefaut;
}

void TXiEtablissement::Vider() {
    TXiClientServeur::Vider();
    NumeroEtablissementPrincipal = 0;
}

Chaine OrigineConstructionEnChaine(TypeOrigineConstruction AOrigine) {
    return TexteEnumeration(AOrigine);
}

Chaine RangEtablissementEnChaine(Cardinal ARang) {
    return ARang == 0 ? u"Principal" : ARang == 1 ? u"Secondaire" : u"";
}
