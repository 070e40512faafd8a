/*
 * Checks two maps from a number to a set of weeks, which differ on the empty set: the association
 * drops the number, the mapping keeps the key.
 */
#include "serialisation/containers/AssociationCardinalDomaine.h"

#include <gtest/gtest.h>

#include "foundation/containers/Mapping.h"

namespace {

TEST(AssociationCardinalDomaine, UnNumeroSansSemaineDisparait) {
    TAssociationCardinalDomaine sites;
    // Week 53 is out of range and dropped without an error.
    EXPECT_EQ(sites.AjouterDomaine(3, {5, 53}), TypeDomaine{5});
    EXPECT_FALSE(sites.GetValeur(3).Contient(53));
    sites.AjouterDomaine(1, {5, 6});
    sites.AjouterDomaine(2, {6});
    sites.AjouterDomaine(0xFFFFFFFF, {5});
    EXPECT_EQ(sites.RetirerDomaine(2, {5}), TypeDomaine{6});
    EXPECT_EQ(sites.RetirerDomaine(9, {5}), TypeDomaine());

    TAssociationCardinalDomaine copie = sites;
    // Numbers 3 and 0xFFFFFFFF had only week 5 and disappear; the copy still has all four.
    sites.RetirerDomaineDeTous({5});
    TypeNumerosEtDomaines restants = sites.GetNumerosEtDomaines();
    ASSERT_EQ(restants.size(), 2u);
    EXPECT_EQ(restants[0].Numero, 1u);
    EXPECT_EQ(restants[0].Domaine, TypeDomaine{6});
    EXPECT_EQ(restants[1].Numero, 2u);
    EXPECT_EQ(copie.GetNombre(), 4);
}

TEST(MappingCardinalDomaine, UnDomaineVideResteSousSaCle) {
    MappingCardinalDomaine mapping;
    mapping.SetValue(4, {});
    EXPECT_TRUE(mapping.HasKey(4));
    EXPECT_TRUE(mapping.GetValue(5).EstVide());
    mapping.SetValue(2, {7});
    // Keys come out sorted, and reading 5 above didn't add it.
    EXPECT_EQ(mapping.Keys(), (TableauCardinal{2, 4}));
}

}  // namespace
