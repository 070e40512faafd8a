#include "foundation/events/MulticastEvent.h"

TMulticastEventBase::~TMulticastEventBase() = default;

TMulticastEventsManager::TMulticastEventsManager() = default;
TMulticastEventsManager::~TMulticastEventsManager() = default;

std::unique_ptr<TMulticastEventBase>& TMulticastEventsManager::Place(std::type_index ATypeMethode) {
    return FMultiCastEventDict[ATypeMethode];
}
