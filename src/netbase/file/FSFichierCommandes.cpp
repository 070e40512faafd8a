#include "netbase/file/FSFichierCommandes.h"

#include "transport/orders/I_CommandeModification.h"

TEXTE_TRADUISIBLE(FSFichierCommandes, AncienFormat, u"L'écriture dans un ancien format n'est pas supportée");

namespace {

bool RefuserEcriture(IInterface&, IFormatter&, const TFormatSerialisation&) {
    throw Exception(RS_AncienFormat);
}

using IAvantArticle = IFSFichierCommandesAvantArticleNetXiSerialise;

}  // namespace

const TFormatSerialisation TFSFichierCommandes{
    OperationFormat<IFSFichierCommandes, &IFSFichierCommandes::EcrireFichierCommandes>,
    OperationFormat<IFSFichierCommandes, &IFSFichierCommandes::LireFichierCommandes>, &TFSComplet};

const TFormatSerialisation TFSFichierCommandesPlusFormat{
    RefuserEcriture,
    OperationFormat<IFSFichierCommandesPlusFormat, &IFSFichierCommandesPlusFormat::LireFormatPlusFormat>,
    &TFSFichierCommandes};

const TFormatSerialisation TFSFichierCommandesAvantArticleNetXiSerialise{
    RefuserEcriture, OperationFormat<IAvantArticle, &IAvantArticle::LireFormatAvantArticleNetXiSerialise>,
    &TFSFichierCommandes};
