/*
 * Checks a block that keeps texts with their replacements, and what its witness hears when one or
 * several are set. A change is copied, sent to the pair and published, and an empty text removes
 * its entry.
 */
#include "objects/parameters/ParametresSy_ModificationTraduction.h"

#include <gmock/gmock.h>

#include "TemoinDeBloc.h"

namespace {

using testing::ElementsAre;
using testing::Pair;

class ParametresModificationTraduction : public testing::Test {
protected:
    ParametresModificationTraduction() { FTemoin->Pair = &FPair; }

    TParametresModificationTraduction FBloc, FPair;
    std::unique_ptr<TTemoinDeBloc> FTemoin = CreerUnique<TTemoinDeBloc>(FBloc);
};

TEST_F(ParametresModificationTraduction, UneTraduction) {
    FBloc.SetTraductions(u"Classe", u"Promotion");
    EXPECT_THAT(FTemoin->Entendu(), ElementsAre("copie", "envoi 1", "publie TRADUCTION"));
    EXPECT_EQ(FPair.GetTraductions(u"Classe"), u"Promotion");
    EXPECT_EQ(FPair.GetTraductions(u"classe"), u"");
    // Neither call changes the table, as keys are told apart by case and "classe" isn't there.
    // Both are still published, but nothing is sent.
    FBloc.SetTraductions(u"Classe", u"Promotion");
    FBloc.SetTraductions(u"classe", u"");
    EXPECT_THAT(FTemoin->Entendu(), ElementsAre("publie TRADUCTION", "publie TRADUCTION"));
    FBloc.SetTraductions(FBloc.Traductions().begin()->first, u"");  // the key goes with its text
    EXPECT_THAT(FPair.Traductions(), ElementsAre());
}

TEST_F(ParametresModificationTraduction, HuitTraductions) {
    FBloc.SetTraductions(u"Salle", u"Local");
    FTemoin->Entendu();
    // One call makes one send. The list stops at the mark, which is matched here despite its other
    // case, so X is not taken. Salle goes because its text is empty.
    FBloc.SetTraductionsParHuit(u"%fin%",
                                {{{u"Classe", u"Promotion"}, {u"Salle", u""}, {u"%FIN%", u""}, {u"X", u"Y"}}});
    EXPECT_THAT(FTemoin->Entendu(), ElementsAre("copie", "envoi 2", "publie TRADUCTION"));
    EXPECT_THAT(FBloc.Traductions(), ElementsAre(Pair(u"Classe", u"Promotion")));
    EXPECT_EQ(FPair.Traductions(), FBloc.Traductions());

    FBloc.AvecRemplacement = false;
    EXPECT_THAT(FTemoin->Entendu(), ElementsAre("copie", "envoi 0", "publie AVECREMPLA"));
    FBloc.Initialiser();
    EXPECT_TRUE(FBloc.AvecRemplacement && FBloc.Traductions().empty());
}

}  // namespace
