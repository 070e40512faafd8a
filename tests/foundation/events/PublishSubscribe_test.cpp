/*
 * Checks publication along paths of names, such as XICS/TXiCours. Subscribers sit at nodes of a
 * tree; an event calls them from its deepest node up to the root, and each receives only the part
 * of the path below its own node. Each test subscriber writes that remainder to a shared journal,
 * so one string shows both order and content. The second half covers the standard publisher, which
 * builds and reads such paths and can be silenced.
 */
#include "foundation/events/PublishSubscribe.h"

#include <gtest/gtest.h>

#include "foundation/events/PublishSubscribeStd.h"
#include "foundation/text/ChainesUtiles.h"
#include "platform/text/Texte.h"

namespace {

std::string Journal;

class TAbonne {
public:
    explicit TAbonne(std::string ANom) : FNom(std::move(ANom)) {}

    TypeCallbackNotification Callback() { return Lier<&TAbonne::Recevoir>(this); }
    void Recevoir(TPublisher& ASender, std::span<const Chaine> AEvenement, const void* AArg) {
        Journal += FNom + ":" + EnUtf8(JoindreChaines(u"/", AEvenement)) + " ";
        // The caller's argument must arrive untouched at each subscriber; Publier passes the
        // journal's address for this check.
        EXPECT_EQ(AArg, &Journal);
        if (Partir)
            ASender.Desabonner(Chemin, Partir->Callback());
    }

    TAbonne* Partir = nullptr;
    TableauChaine Chemin;

private:
    std::string FNom;
};

std::string Publier(TPublisher& APublisher, const TableauChaine& AEvenement) {
    // Emptied first, so the result shows this publication alone.
    Journal.clear();
    APublisher.Notifier(AEvenement, &Journal);
    return Journal;
}

const TableauChaine Xics = {u"XICS"}, Cours = {u"XICS", u"TXiCours"}, Api = {u"API", u"x"};
const TableauChaine Modification = {u"XICS", u"TXiCours", u"ApresModification", u"12"};

struct PublishSubscribe : testing::Test {
    PublishSubscribe() {
        Publisher.AbonnerATout(Tout.Callback());
        Publisher.Abonner(Xics, Tables.Callback());
        Publisher.Abonner(Cours, TableCours.Callback());
    }

    TPublisher Publisher;
    TAbonne Tout{"tout"}, Tables{"tables"}, TableCours{"cours"};
};

TEST_F(PublishSubscribe, DuPlusPrecisAuPlusGeneral) {
    // The event goes four names deep, past the last subscribed node: "cours" gets the two names
    // below its own, "tables" three and "tout" all four.
    EXPECT_EQ(Publier(Publisher, Modification),
              "cours:ApresModification/12 tables:TXiCours/ApresModification/12 "
              "tout:XICS/TXiCours/ApresModification/12 ");
    EXPECT_EQ(Publier(Publisher, Xics), "tables: tout:XICS ");
    // A second subscription at the same node is refused, and the subscriber is still called once.
    EXPECT_FALSE(Publisher.Abonner(Xics, Tables.Callback()));
    EXPECT_EQ(Publier(Publisher, Xics), "tables: tout:XICS ");
}

TEST_F(PublishSubscribe, SeulLeCheminExactEstDesabonne) {
    // Neither a longer nor a shorter path will do, even though events on the longer one do reach
    // this callback.
    EXPECT_FALSE(Publisher.Desabonner(Modification, TableCours.Callback()));
    EXPECT_FALSE(Publisher.Desabonner(Xics, TableCours.Callback()));
    EXPECT_TRUE(Publisher.Desabonner(Cours, TableCours.Callback()));
    EXPECT_FALSE(Publisher.Desabonner(Cours, TableCours.Callback()));
    EXPECT_EQ(Publier(Publisher, Cours), "tables:TXiCours tout:XICS/TXiCours ");
    Publisher.ViderAbonnes();
    EXPECT_EQ(Publier(Publisher, Cours), "");
}

TEST_F(PublishSubscribe, UnCheminDesactiveFaitAussiTaireSesAncetres) {
    // Deactivation is counted: two off and one on leave the path off.
    for (bool activer : {false, false, true})
        Publisher.ActivationEvenement(Xics, activer);
    EXPECT_EQ(Publier(Publisher, Xics), "");
    // Passing through the inactive XICS silences the whole event, including the subscribers below
    // it and at the root; only paths that avoid it, such as API, still reach "tout".
    EXPECT_EQ(Publier(Publisher, Cours), "");
    EXPECT_EQ(Publier(Publisher, Api), "tout:API/x ");
    Publisher.ActivationEvenement(Xics, true);
    EXPECT_EQ(Publier(Publisher, Xics), "tables: tout:XICS ");
}

TEST_F(PublishSubscribe, UnAbonnePeutPartirPendantLaPublication) {
    TableCours.Partir = &TableCours;  // leaves its node empty while it is being called
    TableCours.Chemin = Cours;
    Tables.Partir = &Tout;  // before its turn
    EXPECT_EQ(Publier(Publisher, Cours), "cours: tables:TXiCours ");
    // Both departures lasted. Tables asks again to remove Tout, which is already gone, and nothing
    // comes of it.
    EXPECT_EQ(Publier(Publisher, Cours), "tables:TXiCours ");
}

// Lets a test switch on the suspension that the publisher asks about through a virtual method.
class TPublisherDEssai : public TPublisherStd {
public:
    bool Suspendues = false;

protected:
    bool NotificationsSuspendues() const override { return Suspendues; }
};

TEST(PublisherStd, Chemins) {
    // An operation and number are left out when they are generic and 0, but anything needed to
    // keep a later part in its position is written: 7 forces NotifGenerique in, and the final 3
    // forces the 0 before it.
    struct {
        TableauChaine Chemin;
        VueChaine Attendu;
    } cas[] = {
        {TPublisherStd::EvenementApi(u"Cours", cNotifGenerique, 0), u"API/Cours"},
        {TPublisherStd::EvenementApi(u"Cours", cNotifGenerique, 7), u"API/Cours/NotifGenerique/7"},
        {TPublisherStd::EvenementApi(u"Cours", cNotifAvantSuppression, 0), u"API/Cours/AvantSuppression"},
        {TPublisherStd::EvenementApi({u"a", u"b"}), u"API/a/b"},
        {TPublisherStd::EvenementApiHebdo(cNotifAvantSupprSubstitut, 0), u"HEBDO/NotifAvSupprSubst"},
        {TPublisherStd::EvenementApiHebdo(cNotifAnnulationCours, 0, 3), u"HEBDO/NotifAnnulation/0/3"},
    };
    for (auto& c : cas)
        EXPECT_EQ(JoindreChaines(u"/", c.Chemin), c.Attendu);
}

TEST(PublisherStd, CeQueRecoitUnAbonne) {
    TableauChaine evenement = {u"TXiCours", u"ApresCreation", u"45"};
    auto [table, operation, article] = TPublisherStd::NetXiOpEtArticle(evenement);
    EXPECT_EQ(table, u"TXiCours");
    EXPECT_EQ(operation, cNotifApresCreation);
    EXPECT_EQ(article, 45u);

    // A subscriber at the table's node receives the path without the table, which dropping the
    // first name imitates.
    auto complet = TPublisherStd::OpEtArticle(std::span(evenement).subspan(1));
    EXPECT_EQ(complet.Operation, cNotifApresCreation);
    EXPECT_EQ(complet.Article, 45u);
    auto vide = TPublisherStd::OpEtArticle({});
    EXPECT_EQ(vide.Operation, cNotifGenerique);
    EXPECT_EQ(vide.Article, 0u);
    // Text that isn't a number gives 0, the same as no article at all.
    EXPECT_EQ(TPublisherStd::QuelArticle(u"douze"), 0u);
}

TEST(PublisherStd, LAffichageSInhibeEtLApiSeSuspend) {
    TPublisherDEssai publisher;
    TAbonne tout("tout");
    publisher.AbonnerATout(tout.Callback());
    publisher.InhiberAffichage();
    publisher.InhiberAffichage();
    publisher.DesinhiberAffichage();
    EXPECT_EQ(Publier(publisher, Api), "");
    publisher.DesinhiberAffichage();
    // One call too many must not take the count below zero, or the next InhiberAffichage would
    // only bring it back to zero and silence nothing.
    publisher.DesinhiberAffichage();
    publisher.InhiberAffichage();
    EXPECT_EQ(Publier(publisher, Api), "");
    publisher.DesinhiberAffichage();
    EXPECT_EQ(Publier(publisher, Api), "tout:API/x ");

    Journal.clear();
    publisher.Suspendues = true;
    // Suspension is tested through NotifierApi, not through Notifier as above, hence the journal
    // emptied by hand.
    publisher.NotifierApi(Api, &Journal);
    EXPECT_EQ(Journal, "");
}

}  // namespace
