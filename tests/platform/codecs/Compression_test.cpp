#include "platform/codecs/Compression.h"

#include <gtest/gtest.h>

namespace {

TEST(Compression, EcritEtLitUnFluxZlib) {
    const Octets abc = {'a', 'b', 'c'};
    const Octets flux = {0x78, 0x9C, 0x4B, 0x4C, 0x4A, 0x06, 0x00, 0x02, 0x4D, 0x01, 0x27};
    EXPECT_EQ(CompresserZlib(abc), flux);
    EXPECT_EQ(DecompresserZlib(flux, 3), abc);
    EXPECT_EQ(DecompresserZlib(CompresserZlib({}), 0), Octets());

    for (std::size_t taille = 0; taille < flux.size(); ++taille)
        EXPECT_THROW(DecompresserZlib(std::span(flux).first(taille), 100), ECompressionError) << taille;
    Octets altere = flux;
    altere.back() ^= 1;
    EXPECT_THROW(DecompresserZlib(altere, 100), ECompressionError);
}

TEST(Compression, SArreteALaBorne) {
    const Octets zeros(1'000'000);
    Octets flux = CompresserZlib(zeros);
    EXPECT_EQ(DecompresserZlib(flux, zeros.size()), zeros);
    EXPECT_THROW(DecompresserZlib(flux, zeros.size() - 1), ECompressionError);
}

}  // namespace
