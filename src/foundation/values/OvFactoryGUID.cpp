#include "foundation/values/OvFactoryGUID.h"

#include "platform/codecs/Cryptographie.h"

TGUID TOvFactoryGUID::CreateTGUID() {
    TGUID guid;
    RemplirAleatoire({reinterpret_cast<Byte*>(&guid), sizeof guid});
    // The marks of a random GUID: version 4 and its variant.
    guid.D3 = Word((guid.D3 & 0x0FFF) | 0x4000);
    guid.D4[0] = Byte((guid.D4[0] & 0x3F) | 0x80);
    return guid;
}

Chaine TOvFactoryGUID::CreateGUID() {
    return GuidEnTexte(CreateTGUID());
}
Chaine TOvFactoryGUID::CreateGUIDHexa() {
    return GuidEnHexa(CreateTGUID());
}

Chaine GuidEnHexa(const TGUID& AGuid) {
    return OctetsEnHexa({reinterpret_cast<const Byte*>(&AGuid), sizeof AGuid});
}
