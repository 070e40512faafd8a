#pragma once
// The root of every class whose construction or destruction needs the whole object.
//
// A C++ constructor that calls an overridden operation silently runs the base's. So these objects are made in two
// steps: the constructor only sets fields, then ApresConstruction runs on the finished object; AvantDestruction runs
// while it still is one. Creer and CreerUnique do both, and the compiler refuses any other way to make one.
#include "foundation/objects/Interface.h"

class TObjet {
public:
    TObjet() = default;
    TObjet(const TObjet&) = delete;
    TObjet& operator=(const TObjet&) = delete;
    virtual ~TObjet() = default;

protected:
    virtual void ApresConstruction() {}
    virtual void AvantDestruction() {}

private:
    template <class T>
    friend class Fabrique;
    template <class T, class... A>
    friend std::unique_ptr<T> CreerUnique(A&&... AArguments);
    template <class T, class... A>
    friend Ref<T> Creer(A&&... AArguments);

    virtual void SeulementParCreer() = 0;
    // For the counted objects: who frees this one, and that it is now being destroyed.
    virtual void FinirConstruction(bool) {}
    virtual void CommencerDestruction() {}
    // The destructor's first step. An exception ends there, told on the standard error: the object goes in any case.
    void Terminer() noexcept;
};

// What the two functions below really make.
template <class T>
class Fabrique final : public T {
public:
    template <class... A>
    explicit Fabrique(A&&... AArguments) : T(std::forward<A>(AArguments)...) {}
    ~Fabrique() override {
        TObjet& objet = *this;
        objet.Terminer();
    }

private:
    void SeulementParCreer() override {}
};

// An object with one owner.
template <class T, class... A>
std::unique_ptr<T> CreerUnique(A&&... AArguments) {
    std::unique_ptr<T> resultat = std::make_unique<Fabrique<T>>(std::forward<A>(AArguments)...);
    TObjet& objet = *resultat;
    objet.ApresConstruction();
    objet.FinirConstruction(false);
    return resultat;
}

// An object that lives by its references.
template <class T, class... A>
Ref<T> Creer(A&&... AArguments) {
    std::unique_ptr<T> unique = std::make_unique<Fabrique<T>>(std::forward<A>(AArguments)...);
    TObjet& objet = *unique;
    objet.ApresConstruction();
    Ref<T> resultat(unique.release());
    objet.FinirConstruction(true);
    return resultat;
}
