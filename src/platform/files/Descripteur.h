/*
 * Holds one descriptor, or -1 for none, and closes it when destroyed; it can be moved but not
 * copied, so that no number is closed twice.
 */
#pragma once
// A file descriptor and the duty to close it.
#include <unistd.h>

#include "platform/Types.h"

class TDescripteur {
public:
    TDescripteur() = default;
    explicit TDescripteur(int ANumero) : FNumero(ANumero) {}
    TDescripteur(TDescripteur&& AAutre) noexcept : FNumero(std::exchange(AAutre.FNumero, -1)) {}
    // AAutre receives the old descriptor and closes it in its turn.
    TDescripteur& operator=(TDescripteur&& AAutre) noexcept {
        std::swap(FNumero, AAutre.FNumero);
        return *this;
    }
    ~TDescripteur() { Fermer(); }

    int Numero() const { return FNumero; }
    bool EstOuvert() const { return FNumero >= 0; }
    void Fermer() {
        if (FNumero >= 0)
            close(std::exchange(FNumero, -1));
    }

private:
    int FNumero = -1;
};
