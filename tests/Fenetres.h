#pragma once
// The toolkit for the tests of windows, which need no screen.
#include <gtest/gtest.h>

#include <cstdlib>

#include "gui/ApplicationFenetres.h"

struct TFenetresDEssai : testing::Environment {
    void SetUp() override {
        setenv("QT_QPA_PLATFORM", "offscreen", 1);
        Application = TApplicationFenetres::Creer(TBoucle::Principale());
    }
    void TearDown() override { Application.reset(); }

    std::unique_ptr<TApplicationFenetres> Application;
};

inline testing::Environment* const FenetresDEssai = testing::AddGlobalTestEnvironment(new TFenetresDEssai);
