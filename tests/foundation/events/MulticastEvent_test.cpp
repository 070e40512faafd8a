/*
 * Checks an event that calls its listeners in the order they subscribed, and the manager that
 * holds one event for each method type. The listeners write their letter and the force to a shared
 * journal, then may remove or add others or raise the event again from inside the call. The
 * journal thus shows who was called, in what order and at what depth.
 */
#include "foundation/events/MulticastEvent.h"

#include <gtest/gtest.h>

namespace {

TYPE_METHODE(TSonnerieEvent, void(int AForce, const Chaine& ALieu));
TYPE_METHODE(TAutreSonnerieEvent, void(int AForce, const Chaine& ALieu));

std::string Journal;

// Ecouter makes a new binding at each call, so Remove and IndexOf can find a listener only by
// comparing object and method, not by identity of the binding.
class TAuditeur {
public:
    TAuditeur(char ANom, TMulticastEvent<TSonnerieEvent>& AEvenement) : FNom(ANom), FEvenement(AEvenement) {}

    TSonnerieEvent Ecouter() { return Lier<&TAuditeur::Entendre>(this); }
    void Entendre(int AForce, const Chaine&) {
        Journal += FNom + std::to_string(AForce);
        if (Partir)
            FEvenement.Remove(Partir->Ecouter());
        if (Venir)
            FEvenement.Add(Venir->Ecouter());
        // The force drops by one at each level, which ends the recursion at 1.
        if (AForce > 1)
            FEvenement.Invoke(AForce - 1, u"");
    }

    TAuditeur* Partir = nullptr;
    TAuditeur* Venir = nullptr;

private:
    char FNom;
    TMulticastEvent<TSonnerieEvent>& FEvenement;
};

struct MulticastEvent : testing::Test {
    MulticastEvent() { Journal.clear(); }

    std::string Sonner(int AForce = 1) {
        Journal.clear();
        Evenement.Invoke(AForce, u"cour");
        return Journal;
    }

    TMulticastEvent<TSonnerieEvent> Evenement;
    TAuditeur A{'a', Evenement}, B{'b', Evenement}, C{'c', Evenement};
};

TEST_F(MulticastEvent, AppelleDansLOrdreDesAbonnements) {
    EXPECT_EQ(Sonner(), "");
    for (TAuditeur* auditeur : {&A, &B, &A})
        Evenement.Add(auditeur->Ecouter());
    EXPECT_EQ(Sonner(), "a1b1a1");

    EXPECT_EQ(Evenement.Remove(C.Ecouter()), -1);
    // Only the first of A's two subscriptions goes; Remove returns its index, and B and A move
    // down to 0 and 1.
    EXPECT_EQ(Evenement.Remove(A.Ecouter()), 0);
    EXPECT_EQ(Evenement.IndexOf(A.Ecouter()), 1);

    Evenement.Disable();
    // Disabling is counted: two calls need two Enable before the event sounds again.
    Evenement.Disable();
    Evenement.Enable();
    EXPECT_EQ(Sonner(), "");
    Evenement.Enable();
    EXPECT_EQ(Sonner(), "b1a1");
}

TEST_F(MulticastEvent, QuiPartPendantLAppelNEstPlusAppeleEtLesAutresLeSont) {
    for (TAuditeur* auditeur : {&A, &B, &C})
        Evenement.Add(auditeur->Ecouter());
    A.Partir = &A;
    // A removes itself while it is called, yet B, which takes its place in the list, must not be
    // skipped.
    EXPECT_EQ(Sonner(), "a1b1c1");
    EXPECT_EQ(Evenement.IndexOf(C.Ecouter()), 1);

    B.Partir = &C;
    B.Venir = &A;  // not called in the round that it arrives in
    // C is removed before its turn and so isn't called, though it was there when the round began.
    EXPECT_EQ(Sonner(), "b1");
    B.Partir = B.Venir = nullptr;
    EXPECT_EQ(Sonner(), "b1a1");
}

TEST_F(MulticastEvent, UnAppelPeutEnContenirUnAutre) {
    for (TAuditeur* auditeur : {&A, &B, &C})
        Evenement.Add(auditeur->Ecouter());
    B.Partir = &B;
    // The inner round started by a2 removes B after b1. The outer round then goes from A straight
    // to C, so b2 never appears, and c2 starts another inner round without B.
    EXPECT_EQ(Sonner(2), "a2a1b1c1c2a1c1");
    EXPECT_EQ(Sonner(), "a1c1");
}

TEST(MulticastEventsManager, UnEvenementParTypeDeMethode) {
    TMulticastEventsManager manager, autre;
    auto& sonnerie = manager.Event<TSonnerieEvent>();
    EXPECT_EQ(&sonnerie, &manager.Event<TSonnerieEvent>());
    EXPECT_NE(&sonnerie, &autre.Event<TSonnerieEvent>());

    Journal.clear();
    TAuditeur auditeur('a', sonnerie);
    sonnerie.Add(auditeur.Ecouter());
    // Both types have the same signature, but the manager must still keep their events apart.
    manager.Event<TAutreSonnerieEvent>().Invoke(1, u"");
    EXPECT_EQ(Journal, "");
}

}  // namespace
