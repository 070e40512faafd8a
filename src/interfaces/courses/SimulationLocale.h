#pragma once
// While course operations run inside an enclosing one, they skip the steps that follow them through the services.
#include "platform/Types.h"

// For as long as one lives.
class [[nodiscard]] TSimulationLocale {
public:
    TSimulationLocale() { ++FNiveau; }
    TSimulationLocale(const TSimulationLocale&) = delete;
    ~TSimulationLocale() { --FNiveau; }

private:
    friend bool EnSimulationLocale();
    static inline Integer FNiveau = 0;
};

inline bool EnSimulationLocale() {
    return TSimulationLocale::FNiveau;
}
