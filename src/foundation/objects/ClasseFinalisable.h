#pragma once
// Process-wide objects, made at their first use and finalised at exit in the reverse order of it.
#include "platform/Types.h"

class TClasseFinalisable {
public:
    using TypeFinaliseur = void (*)();

    // Called once by each singleton when it creates its object, again after each re-creation.
    static void Recenser(TypeFinaliseur AFinaliser);

    // Runs at exit by itself. A singleton used while others are finalised is made again and finalised next; one that
    // keeps coming back is given up after a hundred times.
    static void FinaliserClassesFinalisables();
};

// The one object of type T. First use on the main thread; T::T may use other singletons.
template <class T>
class TSingleton {
public:
    static T& Objet() {
        if (!FObjet) {
            FObjet = new T;
            TClasseFinalisable::Recenser(Finaliser);
        }
        return *FObjet;
    }
    static bool Existe() { return FObjet; }

    // The pointer goes first, so that nothing reaches a half-freed object.
    static void Finaliser() { delete std::exchange(FObjet, nullptr); }

private:
    static inline T* FObjet = nullptr;
};
