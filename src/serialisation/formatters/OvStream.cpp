#include "serialisation/formatters/OvStream.h"

#include "serialisation/formatters/BinaryFormatter.h"
#include "serialisation/types/ValeursEnumerees.h"

namespace {

std::unique_ptr<TBinaryFormatterWithSize> SansExceptions(TFlux& AStream) {
    auto formatter = CreerUnique<TBinaryFormatterWithSize>(AStream);
    formatter->SetAvecExceptions(false);
    return formatter;
}

}  // namespace

bool TOvStream::EcrireDansStream(TFlux& AStream, const void* ABuffer, Integer ATaille) {
    return SansExceptions(AStream)->WriteBuffer(ABuffer, ATaille) >= 0;
}

bool TOvStream::LireDansStream(TFlux& AStream, void* ABuffer, const DescriptionType* AType, Integer ATaille) {
    return SansExceptions(AStream)->ReadBuffer(ABuffer, ATaille) >= 0 && ValeurEnumereeValide(ABuffer, AType);
}
