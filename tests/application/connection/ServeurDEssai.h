#pragma once
// The whole server inside the test program, for a script to start with the server's own switches.
#include <gtest/gtest.h>

#include "application/ApplicationServeurHttp.h"
#include "foundation/lifecycle/LigneDeCommande.h"

// Until a signal stops it.
inline void ExecuterServeur(const std::function<std::unique_ptr<TApplicationServeurHttp>()>& ACreer) {
    const std::vector<std::string> arguments = testing::internal::GetArgvs();
    std::vector<const char*> ligne;
    for (const std::string& argument : arguments)
        ligne.push_back(argument.c_str());
    TCmdLine::Initialiser(ligne);
    std::unique_ptr<TApplicationServeurHttp> application = ACreer();
    application->DevenirCourante();
    EXPECT_EQ(application->Executer(), 0);
}
