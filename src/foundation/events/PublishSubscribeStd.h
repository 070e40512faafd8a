#pragma once
// A publisher of changes of the data, with the paths that these take and the reading of what subscribers receive.
#include "foundation/events/PublishSubscribe.h"
#include "foundation/events/Type_PublishSubscribeStd.h"

class TPublisherStd : public TPublisher {
public:
    // Adds the operation and the article's number to a path, each where it tells something.
    static TableauChaine AvecOperation(TableauChaine AEvenement, TypeOperation AOperation, Cardinal AID);

    // The paths below "API" and "HEBDO".
    static TableauChaine EvenementApi(const Chaine& AObjetRef, TypeOperation AOperation, Cardinal AID);
    static TableauChaine EvenementApi(TableauChaine AElements);
    static TableauChaine EvenementApiHebdo(TypeOperationAPIHebdo AOperation, Cardinal AID);
    static TableauChaine EvenementApiHebdo(TypeOperationAPIHebdo AOperation, Cardinal AID1, Cardinal AID2);
    // Publishes on such a path, unless these notifications are suspended.
    void NotifierApi(const TableauChaine& AEvenement, const void* AArg);

    // What an element says: cNotifGenerique and 0 when it is no operation and no number.
    static TypeOperation QuelleOperation(VueChaine AMorceauEvt);
    static Cardinal QuelArticle(VueChaine AMorceauEvt);

    // What a subscriber receives, by the path it subscribed to. Elements that are missing read as above.
    struct OperationArticle {
        TypeOperation Operation;
        Cardinal Article;
    };
    struct TableOperationArticle {
        Chaine Table;
        TypeOperation Operation;
        Cardinal Article;
    };
    struct OperationParametre {
        TypeOperation Operation;
        Chaine Parametre;
    };
    static Cardinal Article(std::span<const Chaine> AEvenement);
    static OperationArticle OpEtArticle(std::span<const Chaine> AEvenement);
    static TableOperationArticle NetXiOpEtArticle(std::span<const Chaine> AEvenement);
    static OperationParametre OpEtParametre(std::span<const Chaine> AEvenement);

    // Nothing is published below "API" until each InhiberAffichage has had its DesinhiberAffichage.
    void InhiberAffichage();
    void DesinhiberAffichage();

    void BloquerApi() { ++FCompteurBlocageApi; }
    void DebloquerApi() { FCompteurBlocageApi -= FCompteurBlocageApi > 0; }
    bool BlocageApi() const { return FCompteurBlocageApi > 0; }

protected:
    virtual bool NotificationsSuspendues() const = 0;

private:
    Integer FCompteurInhibationAffichage = 0;
    Integer FCompteurBlocageApi = 0;
};
