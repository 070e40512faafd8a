/*
 * Checks that VerifierFinLecture returns null when the verifier is inactive or finds nothing, and
 * otherwise puts the result found under a failing parent whose label is a row of 39 dashes and a
 * title.
 */
#include "serialisation/results/VerificationFinLecture.h"

#include <gtest/gtest.h>

namespace {

struct TVerificateurDEssai : TVerificateurBase {
    bool EstActif() const override { return Actif; }
    Ref<IResultat> Verifier(TOptionsVerification& AOptions) override {
        EXPECT_EQ(AOptions.Options.EnBits(), 12);
        return Resultat;
    }

    bool Actif = true;
    Ref<IResultat> Resultat;
};

TEST(VerificationFinLecture, LesErreursTrouveesSontReunies) {
    TVerificateurDEssai verificateur;
    EXPECT_FALSE(VerifierFinLecture(verificateur));

    verificateur.Resultat = Creer<TErreur>(u"Index faux");
    Ref<IResultat> erreurs = VerifierFinLecture(verificateur);
    ASSERT_TRUE(erreurs);
    EXPECT_TRUE(erreurs->EstEchec());
    EXPECT_EQ(erreurs->Libelle(), Chaine(39, u'-') + u"\r\nERREURS VERIFICATIONS FIN LECTURE");
    EXPECT_EQ(erreurs->GetResultats(), std::vector{verificateur.Resultat});

    // Resultat still holds the error, so the null answer below can only come from the verifier
    // being inactive.
    verificateur.Actif = false;
    EXPECT_FALSE(VerifierFinLecture(verificateur));
}

}  // namespace
