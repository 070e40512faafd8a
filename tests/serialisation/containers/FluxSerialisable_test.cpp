/*
 * Writes a stream object through a binary formatter, class name included, reads it back as a new
 * object and compares contents and position, once empty and once with ten bytes.
 */
#include "serialisation/containers/FluxSerialisable.h"

#include <gmock/gmock.h>

#include "serialisation/formatters/BinaryFormatter.h"

namespace {

TEST(FluxSerialisable, VoyageAvecSaPosition) {
    for (Int64 taille : {0, 10}) {
        auto flux = Creer<TFluxSerialisable>();
        for (Byte octet = 0; octet < taille; ++octet)
            flux->EcrireTout(&octet, 1);
        flux->DefinirPosition(taille ? 4 : 0);

        auto formatter = CreerUnique<TBinaryFormatter>();
        formatter->WriteInterface(flux, TFSComplet);
        // The class name takes 4 + 17 bytes, the contents a 4-byte count and taille bytes, the
        // position 8: 33 when empty, 43 with ten bytes.
        EXPECT_EQ(formatter->GetStream().Taille(), 4 + 17 + 4 + taille + 8);
        formatter->GetStream().DefinirPosition(0);
        Ref<IInterface> objet;
        formatter->ReadInterface(objet, TFSComplet);
        auto& lu = dynamic_cast<TFluxSerialisable&>(*objet);
        EXPECT_EQ(lu.Contenu(), flux->Contenu());
        EXPECT_EQ(lu.Position(), flux->Position());
        EXPECT_EQ(flux->Position(), taille ? 4 : 0);
    }
}

}  // namespace
