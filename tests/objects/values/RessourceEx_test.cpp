#include <gmock/gmock.h>

#include "objects/values/Type_GenreRessource.h"
#include "objects/values/Type_RessourceExDomaine.h"

namespace {

using testing::ElementsAre;

TEST(RessourceEx, OrdreEtValidite) {
    TypeEnsembleRessourceEx ressources{{SalleEx, 1}, {ProfesseurEx, 9}};
    EXPECT_FALSE(ressources.Add({ProfesseurEx, 9}));
    EXPECT_THAT(ressources.Items(), ElementsAre(TypeRessourceEx{ProfesseurEx, 9}, TypeRessourceEx{SalleEx, 1}));
    EXPECT_TRUE((TypeRessourceEx{ProfesseurEx, 0}.EstInvalide()));
    EXPECT_TRUE((TypeRessourceEx{InvalideEx, 5}.EstInvalide()));
    EXPECT_FALSE((TypeRessourceEx{PersonnelEx, 5}.EstInvalide()));
}

TEST(RessourceEx, GenresStockes) {
    EXPECT_EQ((TypeGenresRessourcesEx{ProfesseurEx, ClasseEx}.EnBits()), 5);
    EXPECT_EQ((TypeListeGenreRessource{Professeur, Salle}.EnBits()), 0x21);
    EXPECT_EQ(GenresRessourcesExEnChaine({InvalideEx, ClasseEx, ResponsableEx}),
              u"ClasseEx, ResponsableEx, InvalideEx");
}

TEST(RessourceExDomaine, UneFoisParDomaine) {
    TypeRessourceEx salle{SalleEx, 1}, professeur{ProfesseurEx, 2};
    TypeEnsembleRessourceExDomaine ensemble{{salle, {5, 6}}, {salle, {1, 2}}, {professeur, {52}}};
    EXPECT_FALSE(ensemble.Add({salle, {1, 2, 53}}));  // no such week
    EXPECT_TRUE(ensemble.Add({salle, {1, 6}}));
    EXPECT_THAT(ensemble.Items(),
                ElementsAre(TypeRessourceExDomaine{professeur, {52}}, TypeRessourceExDomaine{salle, {1, 2}},
                            TypeRessourceExDomaine{salle, {1, 6}}, TypeRessourceExDomaine{salle, {5, 6}}));
}

}  // namespace
