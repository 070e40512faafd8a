/*
 * Checks how settings declared as members of a block carry a change to a second block. A witness
 * attached to FBloc records copies, sends and publications in order, and what is sent reaches the
 * block set as its Pair. Entendu returns that record and empties it, so each check covers what
 * happened since the last one.
 */
#include "objects/parameters/ParametresBaseSy.h"

#include <gmock/gmock.h>

#include "TemoinDeBloc.h"

ENUMERATION(TypeActivation, TA_Aucune, TA_ToutMoment, TA_SurPauses)

namespace {

using testing::ElementsAre;

// One parameter of each sort.
class TParametresDeToutesSortes : public TParametresBaseSy {
    CLASSE(TParametresDeToutesSortes, TParametresBaseSy)
public:
    Reglage<Integer> Simple{*this, 0, "SIMPLE", 20};
    Reglage<Integer, Cardinal> EnCardinal{*this, 1, "ENCARDINAL", 10};
    Reglage<TypeDomaine> Domaine{*this, 2, "DOMAINE", {}, {.Cle = u"DOM"}};
    Reglage<TypeActivation> Activation{*this, 3, "ACTIVATION"};
    Reglage<Ensemble<TypeActivation>> Activations{*this, 4, "ACTIVATIONS"};
    Reglage<Boolean> SansComparer{*this, 5, "SANSCOMPARER", false, {.Cle = u"SANS", .SansComparer = true}};
    Reglage<Boolean> Publie{*this, 6, "PUBLIE", false, {.Cle = u"PUB", .ToujoursPublier = true}};
    // Both pauses go under number 7. The rank sent with the value under PAU tells which one is
    // meant, so a change of Pause2 leaves Pause1 at 1.
    Reglage<Integer> Pause1{*this, 7, "PAUSE1", 1, {.Nom = u"POS", .NomRang = u"PAU", .Rang = 1}};
    Reglage<Integer> Pause2{*this, 7, "PAUSE2", 2, {.Nom = u"POS", .NomRang = u"PAU", .Rang = 2}};
    Reglage<Chaine> Local{*this, SansNumero, "LOCAL", u"ici"};
};
REALISER_CLASSE_ABSTRAITE(TParametresDeToutesSortes)

class ParametresBaseSy : public testing::Test {
protected:
    ParametresBaseSy() { FTemoin->Pair = &FPair; }

    TParametresDeToutesSortes FBloc, FPair;
    // Declared after FBloc because members are initialised in order, and this one needs the block.
    std::unique_ptr<TTemoinDeBloc> FTemoin = CreerUnique<TTemoinDeBloc>(FBloc);
};

TEST_F(ParametresBaseSy, UnChangementArriveChezLePair) {
    FBloc.Simple = -3;
    FBloc.EnCardinal = 12;
    FBloc.Domaine = {1, 52};
    FBloc.Activation = TA_SurPauses;
    FBloc.Activations = {TA_Aucune, TA_SurPauses};
    FBloc.Pause2 = 19;
    FBloc.Local = u"là";
    // Domaine has a key and is also published. Local has no number: it is copied but not sent, and
    // the pair keeps "ici".
    EXPECT_THAT(FTemoin->Entendu(),
                ElementsAre("copie", "envoi 0", "copie", "envoi 1", "copie", "envoi 2", "publie DOM", "copie",
                            "envoi 3", "copie", "envoi 4", "copie", "envoi 7", "copie"));
    EXPECT_EQ(FPair.Simple, -3);
    EXPECT_EQ(FPair.EnCardinal, 12);
    EXPECT_EQ(FPair.Domaine.Get(), (TypeDomaine{1, 52}));
    EXPECT_EQ(FPair.Activation, TA_SurPauses);
    EXPECT_EQ(FPair.Activations.Get(), (Ensemble<TypeActivation>{TA_Aucune, TA_SurPauses}));
    EXPECT_EQ(FPair.Pause1, 1);
    EXPECT_EQ(FPair.Pause2, 19);
    EXPECT_EQ(FPair.Local.Get(), u"ici");

    FBloc.Initialiser();
    EXPECT_EQ(FBloc.Simple, 20);
    EXPECT_EQ(FBloc.Local.Get(), u"ici");
    EXPECT_THAT(FTemoin->Entendu(), ElementsAre());
}

TEST_F(ParametresBaseSy, LaMemeValeurNEstPasUnChangement) {
    FBloc.Simple = 20;
    FBloc.Domaine = TypeDomaine{53};  // no week
    FBloc.Local = u"ici";
    EXPECT_THAT(FTemoin->Entendu(), ElementsAre());
    // These two get the value they already have. SansComparer is sent all the same, while Publie
    // is only published.
    FBloc.SansComparer = false;
    FBloc.Publie = false;
    EXPECT_THAT(FTemoin->Entendu(), ElementsAre("copie", "envoi 5", "publie SANS", "publie PUB"));
}

TEST_F(ParametresBaseSy, CeQuUneVersionPlusRecenteEnvoieEstIgnore) {
    TDictionnaireParametres parametres;
    parametres.Ajouter(u"", Cardinal(200));
    parametres.Ajouter(u"PAU", 9);
    parametres.Ajouter(u"POS", 30);
    // Each call is ignored for its own reason: 200 is no TypeActivation, no pause has rank 9, no
    // setting has number 99, and SansNumero must not reach Local.
    FBloc.Affecter(3, parametres);
    FBloc.Affecter(7, parametres);
    FBloc.Affecter(99, parametres);
    FBloc.Affecter(SansNumero, parametres);
    EXPECT_THAT(FTemoin->Entendu(), ElementsAre());
    FBloc.Affecter(4, parametres);  // 200 holds none of the known elements
    EXPECT_TRUE(FBloc.Activations.Get().EstVide());
}

}  // namespace
