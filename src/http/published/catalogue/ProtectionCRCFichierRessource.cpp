#include "http/published/catalogue/ProtectionCRCFichierRessource.h"

#include "platform/codecs/Cryptographie.h"

namespace {

constexpr VueChaine Constante =
#include "http/published/catalogue/ConstanteCRC.inc"
    ;

EmpreinteSHA256 Empreinte(Cardinal ACRC32) {
    return CalculerSHA256(CardinalEnTexte(ACRC32).append(Constante));
}

}  // namespace

Chaine TProtectionCRCFichierRessource::CalculerCRC32Protege(Cardinal ACRC32) {
    return EmpreinteSHA256EnHexa(Empreinte(ACRC32));
}

bool TProtectionCRCFichierRessource::ComparerCRC32Protege(VueChaine ACRC32Protege, Cardinal ACRC32) {
    return HexaEnEmpreinteSHA256(ACRC32Protege) == Empreinte(ACRC32);
}
