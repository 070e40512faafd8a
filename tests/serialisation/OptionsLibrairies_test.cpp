#include "serialisation/OptionsLibrairies.h"

#include <gtest/gtest.h>

namespace {

void Feuilles(const DescriptionType& AType, Cardinal ADecalage, std::vector<Cardinal>& ADecalages) {
    for (const ChampDecrit& champ : AType.Champs) {
        if (champ.Type->Sorte == tkRecord)
            Feuilles(*champ.Type, ADecalage + champ.Decalage, ADecalages);
        else
            ADecalages.push_back(ADecalage + champ.Decalage);
    }
}

// The editor and the file of the options know those that are declared: each one, in the record's order.
TEST(OptionsLibrairies, ChaqueOptionEstDeclaree) {
    std::vector<Cardinal> champs, declares;
    Feuilles(*TypeDe<TypeOptionsLibrairies>(), 0, champs);
    for (auto& option : DeclOptionsLibrairies.Options)
        declares.push_back(ChercherChamp(*TypeDe<TypeOptionsLibrairies>(), option.Chemin.Nom).Decalage);
    EXPECT_EQ(declares, champs);
    EXPECT_EQ(&DeclOptionsLibrairies.Record, &OptionsLibrairies);
}

}  // namespace
