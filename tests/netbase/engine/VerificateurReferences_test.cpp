/*
 * Checks that the verifier reports articles whose reference points to an absent article. Each
 * check runs on the tables of a PlanningStocke, and the helper reduces its result to a count.
 */
#include "netbase/engine/VerificateurReferences.h"

#include <gtest/gtest.h>

#include "netbase/forms/PlanningStocke.h"
#include "objects/tables/establishment/TableSy_Lieu.h"
#include "objects/tables/establishment/TableSy_Pays.h"
#include "serialisation/options/OptionsLibrairies.h"

namespace {

std::size_t NombreTrouvees(const PlanningStocke& APlanning, Ensemble<TypeOptionVerification> AOptions) {
    TOptionsVerification options{AOptions};
    Ref<IResultat> erreurs = TVerificateurReferences(*APlanning.Base).Verifier(options);
    // A null result means that nothing was found, hence 0.
    return erreurs ? erreurs->GetResultats().size() : 0;
}

}  // namespace

TEST(VerificateurReferences, ChaqueArticleQuiDesigneUnAbsentEstDit) {
    PlanningStocke planning;
    planning.Xi<TXiPays>().CreerArticle({.Ident = 1});
    planning.Xi<TXiLieu>().CreerArticle({.Ident = 1, .NumeroPays = 1});
    EXPECT_EQ(NombreTrouvees(planning, {OV_Structure}), 0u);
    // Places 2 and 3 both name country 9, which doesn't exist: two errors, or one when stopping at
    // the first.
    planning.Xi<TXiLieu>().CreerArticle({2, 9, u"Lyon"});
    planning.Xi<TXiLieu>().CreerArticle({3, 9, u"Metz"});
    EXPECT_EQ(NombreTrouvees(planning, {OV_Structure}), 2u);
    EXPECT_EQ(NombreTrouvees(planning, {OV_Structure, OV_ArreterPremiereErreur}), 1u);
}
