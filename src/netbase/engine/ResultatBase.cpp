#include "netbase/engine/ResultatBase.h"

#include "foundation/product/ModeDiagnostic.h"

TEXTE_TRADUISIBLE(ResultatBase, ArticleInexistant, u"Article Inexistant");
TEXTE_TRADUISIBLE(ResultatBase, CreationImpossible, u"Cet article existe déjà");
TEXTE_TRADUISIBLE(ResultatBase, ModificationImpossible, u"Modification impossible");
TEXTE_TRADUISIBLE(ResultatBase, SuppressionImpossible, u"Suppression impossible");
TEXTE_TRADUISIBLE(ResultatBase, ArticleParDefaut, u"Le traitement n'est pas autorisé sur un article par défaut");

REALISER_CLASSE(TResultatBase)
REALISER_CLASSE(TResultatBaseOperationTable)
REALISER_CLASSE(TResultatBaseArticleInexistant)
REALISER_CLASSE(TResultatBaseInfosIndex)
REALISER_CLASSE(TResultatBaseCreationImpossible)
REALISER_CLASSE(TResultatBaseModificationImpossible)
REALISER_CLASSE(TResultatBaseSuppressionImpossible)
REALISER_CLASSE(TResultatBaseArticleParDefaut)
REALISER_CLASSE(TErreurAbandonLectureArticle)

Chaine TResultatBaseArticleInexistant::Libelle() const {
    return RS_ArticleInexistant;
}

Chaine TResultatBaseCreationImpossible::Libelle() const {
    return AvecDiagnostic(RS_CreationImpossible);
}

Chaine TResultatBaseModificationImpossible::Libelle() const {
    return AvecDiagnostic(RS_ModificationImpossible);
}

Chaine TResultatBaseSuppressionImpossible::Libelle() const {
    return RS_SuppressionImpossible;
}

Chaine TResultatBaseArticleParDefaut::Libelle() const {
    return RS_ArticleParDefaut;
}

void TResultatBaseInfosIndex::Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TResultatBaseOperationTable::Serialiser(AFormatter, AFormat);
    AFormatter.WriteString(FInfosIndex);
}

void TResultatBaseInfosIndex::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TResultatBaseOperationTable::Deserialiser(AFormatter, AFormat);
    AFormatter.ReadString(FInfosIndex);
}

Chaine TResultatBaseInfosIndex::AvecDiagnostic(Chaine ATexte) const {
    if (ModeDiagnostic && AvecInfosIndex())
        ATexte += Formater(u": %s (%s)", FInfosIndex, GetNomTable().empty() ? Chaine(u"???") : GetNomTable());
    return ATexte;
}
