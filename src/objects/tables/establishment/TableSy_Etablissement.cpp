#include "objects/tables/establishment/TableSy_Etablissement.h"

#include "platform/text/Format.h"

TEXTE_TRADUISIBLE(TableSy_Etablissement, NomEtablissementParDefaut, u"Établissement");

CLASSE_TABLE(TXiEtablissement)

Chaine TXiEtablissement::NomEtablissementParDefaut() {
    return RS_NomEtablissementParDefaut;
}

void TXiEtablissement::Vider() {
    TXiClientServeur::Vider();
    NumeroEtablissementPrincipal = 0;
}

Chaine OrigineConstructionEnChaine(TypeOrigineConstruction AOrigine) {
    return AOrigine == OC_NouvelleBase ? u"NouvelleBase" : AOrigine == OC_AUTRE ? u"Autre" : u"";
}

Chaine RangEtablissementEnChaine(Cardinal ARang) {
    return ARang == 0 ? u"Principal" : ARang == 1 ? u"Secondaire" : u"";
}
