#include "foundation/objects/ClasseFinalisable.h"

#include <gtest/gtest.h>

#include <thread>

#include "foundation/threads/SectionCritiqueDifferee.h"

namespace {

std::string Journal;

struct TPremier {
    ~TPremier() { Journal += "premier "; }
};
struct TSecond {
    ~TSecond() {
        Journal += "second ";
        if (TSingleton<TPremier>::Existe())
            TSingleton<TPremier>::Objet();
    }
};
struct TTenace {
    ~TTenace() {
        Journal += "x";
        TSingleton<TTenace>::Objet();
    }
};

TEST(ClasseFinalisable, DansLOrdreInverseDuPremierUsage) {
    TSingleton<TPremier>::Objet();
    TSingleton<TSecond>::Objet();
    TSingleton<TPremier>::Objet();
    TClasseFinalisable::FinaliserClassesFinalisables();
    EXPECT_EQ(Journal, "second premier ");
    EXPECT_FALSE(TSingleton<TPremier>::Existe());
}

TEST(ClasseFinalisable, UneClasseQuiRevientToujoursEstAbandonnee) {
    Journal.clear();
    TSingleton<TTenace>::Objet();
    TClasseFinalisable::FinaliserClassesFinalisables();
    EXPECT_EQ(Journal.size(), 101u);
}

TEST(SectionCritiqueDifferee, UnSeulVerrouPourTousLesFils) {
    static TypeSectionCritiqueDifferee section;
    int compteur = 0;
    auto travail = [&] {
        for (int i = 0; i < 2000; ++i) {
            std::lock_guard verrou(section);
            std::lock_guard rentrant(section);
            ++compteur;
            if (i % 100 == 99)
                section.Finaliser();
        }
    };
    std::vector<std::thread> fils;
    for (int i = 0; i < 4; ++i)
        fils.emplace_back(travail);
    for (auto& fil : fils)
        fil.join();
    EXPECT_EQ(compteur, 8000);
    EXPECT_EQ(section.Etat(), 0x80000000u);
}

}  // namespace
