/*
 * Gives the fixed exceptions their texts and decides, from the type of an exception that ended a
 * report, whether it is dealt with here and whether the user is shown its message.
 */
#include "printing/ExceptionsImpression.h"

#include "foundation/messages/I_MessageSimple.h"

TEXTE_TRADUISIBLE(ExceptionsImpression, Interruption, u"Interruption impression utilisateur");
TEXTE_TRADUISIBLE(ExceptionsImpression, AucuneDonnee, u"Aucune donnée à imprimer !");
TEXTE_TRADUISIBLE(
    ExceptionsImpression, ZoneInsuffisante,
    u"La zone d'impression déterminée par les paramètres d'impression (taille de police, marges ...) n'est "
    u"pas suffisamment grande pour imprimer les grilles d'emplois du temps définies.");

EExceptionImpressionInterruption::EExceptionImpressionInterruption() : EExceptionImpression(RS_Interruption) {}
EExceptionImpressionAucuneDonnee::EExceptionImpressionAucuneDonnee() : EExceptionImpressionAnnoncee(RS_AucuneDonnee) {}
EExceptionImpressionZoneInsuffisante::EExceptionImpressionZoneInsuffisante()
    : EExceptionImpressionAnnoncee(RS_ZoneInsuffisante) {}

bool TExceptionImpression::Traiter(const std::exception& AException) {
    // These end quietly. The test must come first: EExceptionImpressionErreur is also an
    // EExceptionImpressionAnnoncee, and the user would be told a second time further down.
    if (dynamic_cast<const EExceptionImpressionInterruption*>(&AException) ||
        dynamic_cast<const EExceptionImpressionErreur*>(&AException))
        return true;
    auto* annoncee = dynamic_cast<const EExceptionImpressionAnnoncee*>(&AException);
    if (annoncee)
        AfficherMessageSimple({.Texte = annoncee->Message()});
    // Null, hence false, for all other types, a plain EExceptionImpression or EAbortImpression
    // included.
    return annoncee;
}
