/*
 * Checks how a translated word is worked into a text, first on single strings through
 * AppliquerTraduction, then on the French texts as a whole. The second test applies a set of
 * parameters and reads the outcome back from the label of a freshly created result object.
 */
#include "application/base/UtilitaireModificationTraduction.h"
#include "netbase/engine/ResultatBase.h"
#include "platform/text/Texte.h"

TEST(ModificationTraduction, UnMotEntierEstRemplaceDansSaCasse) {
    struct Cas {
        const Char *Cle, *Texte;
        bool AvecRemplacement;
        const char* Attendu;
    };
    // A text equal to the key gives way to the bare translation. Elsewhere the translation stands
    // in brackets, in place of the word or after it as AvecRemplacement says.
    for (const Cas& cas : std::initializer_list<Cas>{
             {u"Salle", u"Salle", false, "Local"},
             {u"Salle", u"Choisir une salle", false, "Choisir une salle [local]"},
             {u"Salle", u"Choisir une Salle", true, "Choisir une [Local]"},
             {u"Salle", u"(SALLE, salle)", true, "([LOCAL], [local])"},
             {u"Salle", u"Salle: 3", false, "Salle [local]: 3"},
             {u"Salle", u"SALLES, demi-salle", false, "SALLES, demi-salle"},
             {u"Salle", u"SalleSalle", false, "SalleSalle [local]"},
             {u"", u"Salle", false, "Salle"},
         }) {
        Chaine texte = cas.Texte;
        AppliquerTraduction(cas.Cle, u"Local", cas.AvecRemplacement, texte);
        EXPECT_EQ(EnUtf8(texte), cas.Attendu);
    }
}

TEST(ModificationTraduction, ChaqueLectureRepartDesTextesDOrigine) {
    TParametresModificationTraduction mots;
    mots.AvecRemplacement = false;
    auto appliquer = [&] {
        EXPECT_TRUE(TModificationTraductionSy::AppliquerModificationTraduction(CL_LangueFrancais, mots));
        return EnUtf8(Creer<TResultatBaseSuppressionImpossible>()->Libelle());
    };
    mots.SetTraductions(u"Suppression", u"Retrait");
    EXPECT_EQ(appliquer(), "Suppression [retrait] impossible");
    // Applied to its own output, the label would collect a second bracket; the repeated call shows
    // that it doesn't.
    EXPECT_EQ(appliquer(), "Suppression [retrait] impossible");
    mots.Initialiser();
    EXPECT_EQ(appliquer(), "Suppression impossible");
}
