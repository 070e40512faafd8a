#include "web/functions/QuotaMemoire.h"

#include <gtest/gtest.h>

TEST(QuotaMemoire, BorneChacunEtTousJusquACeQueLaPlaceSoitRendue) {
    TQuotaMemoire quota(10 * MegaOctet, 15 * MegaOctet);
    auto premiere = quota.Reserver({RessourceInternetEnseignants, 1}, 6 * MegaOctet);
    EXPECT_FALSE(quota.Reserver({RessourceInternetEnseignants, 1}, 6 * MegaOctet));
    auto dUnEtudiant = quota.Reserver({RessourceInternetEtudiants, 1}, 6 * MegaOctet);
    EXPECT_TRUE(premiere && dUnEtudiant);
    EXPECT_FALSE(quota.Reserver({RessourceInternetEnseignants, 2}, 6 * MegaOctet));

    premiere.reset();
    EXPECT_TRUE(quota.Reserver({RessourceInternetEnseignants, 1}, 8 * MegaOctet));
}
