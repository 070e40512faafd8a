#include "foundation/lifecycle/ApplicationOrvane.h"

#include <gtest/gtest.h>

#include "Dossier.h"
#include "foundation/product/InformationApplicationSy.h"
#include "platform/system/Boucle.h"

namespace {

// Writes its steps to the standard error and fails where it is told to.
class TApplicationDEssai : public TApplicationOrvane {
public:
    explicit TApplicationDEssai(std::string AEchec) : FEchec(std::move(AEchec)) {}

    void Etape(const std::string& ANom) {
        std::fprintf(stderr, "%s ", ANom.c_str());
        if (FEchec == ANom + " abandon")
            throw EAbort(u"silence");
        if (FEchec == ANom)
            throw Exception(u"raison");
    }

protected:
    void InitialiserApplication() override { Etape("initialiser"); }
    void LancerApplication() override {
        Etape("lancer");
        // The loop goes on after a failure, and stops when it is told to.
        TBoucle::Principale().Poster([this] { Etape("message"); });
        DefinirOnIdleSupplementaire([this] {
            Etape("inactivite");
            TBoucle::Principale().Quitter();
            return true;
        });
    }
    void TerminerApplication() override { Etape("terminer"); }

private:
    std::string FEchec;
};

TEST(ApplicationOrvaneDeathTest, UnDemarrageManqueSeDitEtSeDefait) {
    struct {
        const char* Echec;
        int Code;
        const char* Journal;
    } cas[] = {
        {"", 0, "^initialiser lancer message inactivite terminer $"},
        {"initialiser", 1, "^initialiser raison\nterminer $"},
        {"lancer", 1, "^initialiser lancer raison\nterminer $"},
        {"lancer abandon", 1, "^initialiser lancer terminer $"},
        {"message", 0, "^initialiser lancer message raison\ninactivite terminer $"},
        {"terminer", 0, "^initialiser lancer message inactivite terminer raison\n$"},
    };
    for (auto& c : cas) {
        EXPECT_EXIT(std::exit(CreerUnique<TApplicationDEssai>(c.Echec)->Executer()), testing::ExitedWithCode(c.Code),
                    c.Journal)
            << c.Echec;
    }
}

TEST(ApplicationOrvane, LaPremiereDeclareeEstLaCourante) {
    EXPECT_THROW(ApplicationOrvane(), Exception);
    auto premiere = CreerUnique<TApplicationDEssai>(""), seconde = CreerUnique<TApplicationDEssai>("");
    premiere->DevenirCourante();
    seconde->DevenirCourante();
    EXPECT_EQ(&ApplicationOrvane(), premiere.get());
    premiere = nullptr;
    EXPECT_THROW(ApplicationOrvane(), Exception);
}

TEST(ApplicationOrvane, ChaqueVersionASesDossiers) {
    DossierDEssai dossier;
    auto& extensions = TSingletonDictionnaireExtensions::Objet();
    extensions.AjouterExtension(
        IInformationApplication::Id,
        Ref<IInformationApplication>(Creer<TInformationApplicationSy>(u"DIREVIRI", GenreApplication::PublicationWeb)));
    Chaine donnees = CreerUnique<TApplicationDEssai>("")->GetRepertoireDonnees();
    EXPECT_EQ(donnees, u"\\AppData\\Orvane" + CheminExecutable() + u"-10-TApplicationOrvane\\");
    EXPECT_TRUE(DossierExiste(donnees));
    extensions.SupprimerExtension(IInformationApplication::Id);
}

}  // namespace
