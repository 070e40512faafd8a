#include "foundation/events/PublishSubscribeStd.h"

#include "platform/text/Nombres.h"

namespace {

Chaine Element(std::span<const Chaine> AEvenement, std::size_t AIndice) {
    return AIndice < AEvenement.size() ? AEvenement[AIndice] : Chaine();
}

}  // namespace

TableauChaine TPublisherStd::AvecOperation(TableauChaine AEvenement, TypeOperation AOperation, Cardinal AID) {
    if (AOperation != cNotifGenerique || AID != 0)
        AEvenement.push_back(ElementOperation[AOperation]);
    if (AID != 0)
        AEvenement.push_back(CardinalEnTexte(AID));
    return AEvenement;
}

TableauChaine TPublisherStd::EvenementApi(const Chaine& AObjetRef, TypeOperation AOperation, Cardinal AID) {
    return AvecOperation({RacineApi, AObjetRef}, AOperation, AID);
}

TableauChaine TPublisherStd::EvenementApi(TableauChaine AElements) {
    AElements.insert(AElements.begin(), RacineApi);
    return AElements;
}

TableauChaine TPublisherStd::EvenementApiHebdo(TypeOperationAPIHebdo AOperation, Cardinal AID) {
    TableauChaine evenement = {RacineHebdo, ElementOperationAPIHebdo[AOperation]};
    if (AID != 0)
        evenement.push_back(CardinalEnTexte(AID));
    return evenement;
}

TableauChaine TPublisherStd::EvenementApiHebdo(TypeOperationAPIHebdo AOperation, Cardinal AID1, Cardinal AID2) {
    return {RacineHebdo, ElementOperationAPIHebdo[AOperation], CardinalEnTexte(AID1), CardinalEnTexte(AID2)};
}

void TPublisherStd::NotifierApi(const TableauChaine& AEvenement, const void* AArg) {
    if (!NotificationsSuspendues())
        Notifier(AEvenement, AArg);
}

TypeOperation TPublisherStd::QuelleOperation(VueChaine AMorceauEvt) {
    auto trouvee = std::find(std::begin(ElementOperation), std::end(ElementOperation), AMorceauEvt);
    return trouvee == std::end(ElementOperation) ? cNotifGenerique : TypeOperation(trouvee - ElementOperation);
}

Cardinal TPublisherStd::QuelArticle(VueChaine AMorceauEvt) {
    return Cardinal(LireEntier(AMorceauEvt).value_or(0));
}

Cardinal TPublisherStd::Article(std::span<const Chaine> AEvenement) {
    return QuelArticle(Element(AEvenement, 0));
}

TPublisherStd::OperationArticle TPublisherStd::OpEtArticle(std::span<const Chaine> AEvenement) {
    return {QuelleOperation(Element(AEvenement, 0)), QuelArticle(Element(AEvenement, 1))};
}

TPublisherStd::TableOperationArticle TPublisherStd::NetXiOpEtArticle(std::span<const Chaine> AEvenement) {
    return {Element(AEvenement, 0), QuelleOperation(Element(AEvenement, 1)), QuelArticle(Element(AEvenement, 2))};
}

TPublisherStd::OperationParametre TPublisherStd::OpEtParametre(std::span<const Chaine> AEvenement) {
    return {QuelleOperation(Element(AEvenement, 0)), Element(AEvenement, 1)};
}

void TPublisherStd::InhiberAffichage() {
    if (FCompteurInhibationAffichage++ == 0)
        ActivationEvenement({RacineApi}, false);
}

void TPublisherStd::DesinhiberAffichage() {
    if (FCompteurInhibationAffichage > 0 && --FCompteurInhibationAffichage == 0)
        ActivationEvenement({RacineApi}, true);
}
