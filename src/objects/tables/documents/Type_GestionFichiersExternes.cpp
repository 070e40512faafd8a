#include "objects/tables/documents/Type_GestionFichiersExternes.h"

#include "foundation/io/OvPath.h"

TEXTE_TRADUISIBLE(Type_GestionFichiersExternes, CRFEX_OK, u"Succès");
TEXTE_TRADUISIBLE(Type_GestionFichiersExternes, CRFEX_ErreurIndetermine, u"Erreur indéterminée");
TEXTE_TRADUISIBLE(Type_GestionFichiersExternes, CRFEX_FichierInexistant,
                  u"Le fichier externe n'existe pas dans la base");
TEXTE_TRADUISIBLE(Type_GestionFichiersExternes, CRFEX_FichierVerrouille,
                  u"Le fichier externe est utilisé par un autre processus");
TEXTE_TRADUISIBLE(Type_GestionFichiersExternes, CRFEX_FichierDesynchroniseBase,
                  u"Le fichier physique est desynchronisé des informations de la base");
TEXTE_TRADUISIBLE(Type_GestionFichiersExternes, CRFEX_ErreurCopieFlux, u"Erreur de copie de flux");
TEXTE_TRADUISIBLE(Type_GestionFichiersExternes, CRFEX_ArticleInexistant, u"L'article n'existe pas dans la base");
TEXTE_TRADUISIBLE(Type_GestionFichiersExternes, CRFEX_ErreurCreationRepertoire,
                  u"Erreur lors de la création des répertoires");
TEXTE_TRADUISIBLE(Type_GestionFichiersExternes, CRFEX_ErreurRenommageFichierPhysique,
                  u"Erreur lors du renommage du fichier physique");
TEXTE_TRADUISIBLE(Type_GestionFichiersExternes, CRFEX_ErreurSuppressionFichierPhysique,
                  u"Erreur lors de la suppression du fichier physique");
TEXTES_ENUMERATION(TypeCompteRenduActionFichierExterne, RS_CRFEX_OK, RS_CRFEX_ErreurIndetermine,
                   RS_CRFEX_FichierInexistant, RS_CRFEX_FichierVerrouille, RS_CRFEX_FichierDesynchroniseBase,
                   RS_CRFEX_ErreurCopieFlux, RS_CRFEX_ArticleInexistant, RS_CRFEX_ErreurCreationRepertoire,
                   RS_CRFEX_ErreurRenommageFichierPhysique, RS_CRFEX_ErreurSuppressionFichierPhysique)

REALISER_CLASSE(TResultatFichierExterne)

Chaine TInfosGenreFichierExterne::RepertoireRacine() const {
    return TPath::Make(RepertoireRacinePrincipal, SousRepertoireGenre, true);
}

void TResultatFichierExterne::Lever(TypeCompteRenduActionFichierExterne ACompteRendu, Chaine ADetail) {
    Creer<TResultatFichierExterne>(ACompteRendu, std::move(ADetail))->Declencher();
}

Chaine TResultatFichierExterne::Libelle() const {
    Chaine message = TexteEnumeration(FCompteRendu);
    return FDetail.empty() ? message : Formater(u"%s (%s)", message, FDetail);
}

void TResultatFichierExterne::Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TResultat::Serialiser(AFormatter, AFormat);
    AFormatter.WriteCardinal(FCompteRendu);
    AFormatter.WriteString(FDetail);
}

void TResultatFichierExterne::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TResultat::Deserialiser(AFormatter, AFormat);
    Cardinal code = 0;
    AFormatter.ReadCardinal(code);
    FCompteRendu = TypeCompteRenduActionFichierExterne(Byte(code));
    AFormatter.ReadString(FDetail);
}
