/*
 * Builds the messages of the exceptions from translatable texts, some followed by a list that
 * Details puts together. The exceptions about a missing article, a referenced article and invalid
 * references also keep the numbers or references concerned as members, so that a handler needn't
 * read the message.
 */
#include "objects/engine/ErreursXi.h"

#include "objects/engine/XiClientServeur.h"
#include "platform/text/Format.h"
#include "serialisation/options/OptionsLibrairies.h"

TEXTE_TRADUISIBLE(Xi, ArticleInexistant, u"Article inexistant");
TEXTE_TRADUISIBLE(XiClientServeur, ErreurReferencement, u"Erreur de référencement");
TEXTE_TRADUISIBLE(XiClientServeur, SuppressionReference, u"Tentative de suppression d'un article référencé");
TEXTE_TRADUISIBLE(XiClientServeur, ChampProtege, u"Tentative de modification d'un champ protégé");
TEXTE_TRADUISIBLE(XiClientServeur, ModificationImpossible, u"Erreur : modification de l'article impossible");
TEXTE_TRADUISIBLE(XiClientServeur, CreationImpossible, u"Erreur : création de l'article impossible");
TEXTE_TRADUISIBLE(XiClientServeur, SuppressionImpossible, u"Erreur : suppression de l'article impossible");

namespace {

// " : a, b, c"
Chaine Details(const TableauChaine& ATextes) {
    // An empty list gives an empty text, so the message before it stays as it is, without a lone
    // colon.
    Chaine details;
    for (const Chaine& texte : ATextes)
        details += (details.empty() ? u" : " : u", ") + texte;
    return details;
}

Chaine DetailsReferencements(const EExceptionReferencementInvalide::Liste& AReferencements) {
    TableauChaine textes;
    for (const TReferencement* referencement : AReferencements)
        textes.push_back(referencement->Texte());
    return Details(textes);
}

Chaine DetailsReferencants(const TXiClientServeur_& ATable, Cardinal ANumero) {
    TableauChaine textes;
    // Asks each reference that leads to this table which articles name the given one, and leaves
    // out those that find none.
    for (const TReferencement* referencement : ATable.ReferencementsEntrants()) {
        TableauCardinal numeros = referencement->ListeNumerosReferencant(ATable, ANumero);
        if (!numeros.empty())
            textes.push_back(referencement->ToStringAvecNumeros(numeros));
    }
    return Details(textes);
}

}  // namespace

// The number is kept in the exception but doesn't appear in its text.
EExceptionArticleInexistant::EExceptionArticleInexistant(const TXi_& ATable, Cardinal ANumero)
    : Exception((OptionsLibrairies.debug ? ATable.Nom() + u" " : u"") + RS_ArticleInexistant.Texte()),
      Numero(ANumero) {}

// The base class is constructed before the members, so the message is made from the list before
// the list is moved away. Its details don't depend on the debug option.
EExceptionReferencementInvalide::EExceptionReferencementInvalide(Liste AReferencements)
    : Exception(RS_ErreurReferencement.Texte() + DetailsReferencements(AReferencements)),
      Referencements(std::move(AReferencements)) {}

// The conditional evaluates only the branch it takes: the search through the referencing tables
// runs only with the debug option. The table must still be in the state that made it refuse.
EExceptionReferencementArticleSurSuppression::EExceptionReferencementArticleSurSuppression(
    const TXiClientServeur_& ATable, Cardinal ANumero)
    : Exception(RS_SuppressionReference.Texte() +
                (OptionsLibrairies.debug ? DetailsReferencants(ATable, ANumero) : u"")),
      NumeroArticle(ANumero) {}

EExceptionModificationIdent::EExceptionModificationIdent() : Exception(RS_ChampProtege.Texte() + u" (ident)") {}

// The name of the table is always given here, on a line of its own, with or without the debug
// option.
EExceptionCreationImpossible::EExceptionCreationImpossible(const TXi_& ATable)
    : Exception(RS_CreationImpossible.Texte() + u"\n\r" + ATable.Nom()) {}

EExceptionModificationImpossible::EExceptionModificationImpossible() : Exception(RS_ModificationImpossible) {}

EExceptionSuppressionImpossible::EExceptionSuppressionImpossible() : Exception(RS_SuppressionImpossible) {}
