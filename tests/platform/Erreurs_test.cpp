#include "platform/Erreurs.h"

#include <gtest/gtest.h>

namespace {

struct ESansMacro : EConvertError {
    using EConvertError::EConvertError;
};

TEST(Erreurs, ChaqueExceptionDitSaPropreClasse) {
    try {
        throw ESansMacro(u"");
    } catch (const Exception& e) {
        EXPECT_EQ(e.NomClasse(), u"ESansMacro");
    }
    try {
        throw std::bad_alloc();
    } catch (...) {
        EXPECT_EQ(ClasseExceptionCourante(), u"bad_alloc");
    }
}

}  // namespace
