#pragma once
// One raw value in a stream, behind its size, so that a reader that expects another size skips it and stays in step.
// Nothing is raised: both answer whether all went well.
#include "foundation/objects/Description.h"
#include "platform/files/Flux.h"

class TOvStream {
public:
    static bool EcrireDansStream(TFlux& AStream, const void* ABuffer, Integer ATaille);
    // Given the type of an enumeration or a set, the value must also be one of that type.
    static bool LireDansStream(TFlux& AStream, void* ABuffer, const DescriptionType* AType, Integer ATaille);
};
