#pragma once
// An event to which any number of methods subscribe; raising it calls them all, in the order in which they came.
//
//     TYPE_METHODE(TErreurVerificationEvent, void(const Ref<IErreur>& AErreur));  // the kind of event
//     …
//     evenements.Event<TErreurVerificationEvent>().Add(Lier<&TApplicationOrvane::SurErreurVerification>(this));
//     evenements.Event<TErreurVerificationEvent>().Invoke(erreur);
//
// Subscribers aren't kept alive: they leave before they die. An exception of one of them goes to whoever raised the
// event, and the others aren't called.
#include <typeindex>
#include <unordered_map>

#include "foundation/events/ListeMethodes.h"

class TMulticastEventBase {
public:
    TMulticastEventBase() = default;
    TMulticastEventBase(const TMulticastEventBase&) = delete;
    virtual ~TMulticastEventBase();

    // The event is silent until each Disable has had its Enable.
    void Disable() { ++FDisableCount; }
    void Enable() { --FDisableCount; }

protected:
    bool EstActif() const { return FDisableCount <= 0; }

    ListeMethodes FHandlers;

private:
    Integer FDisableCount = 0;
};

template <class T, class Signature = typename T::Signature>
class TMulticastEvent;

template <class T, class... A>
class TMulticastEvent<T, void(A...)> : public TMulticastEventBase {
public:
    // A method added twice is called twice.
    void Add(const T& AMethod) { FHandlers.Ajouter(AMethod); }
    // The position of the first such method, -1 when there is none. Remove answers the one that it had.
    Integer IndexOf(const T& AMethod) const { return FHandlers.Position(AMethod); }
    Integer Remove(const T& AMethod) { return FHandlers.Enlever(AMethod); }

    void Invoke(A... AArguments) {
        if (!EstActif())
            return;
        ListeMethodes::Tour tour(FHandlers);
        while (MethodeAnonyme handler = tour.Suivante())
            Methode<void(A...)>{handler}(AArguments...);
    }
};

// One event of each kind, made at the first request: those who raise it and those who listen need to share no more than
// a manager and the kind.
class TMulticastEventsManager {
public:
    TMulticastEventsManager();
    ~TMulticastEventsManager();

    template <class T>
    TMulticastEvent<T>& Event() {
        std::unique_ptr<TMulticastEventBase>& evenement = Place(typeid(T));
        if (!evenement)
            evenement = std::make_unique<TMulticastEvent<T>>();
        return static_cast<TMulticastEvent<T>&>(*evenement);
    }

private:
    std::unique_ptr<TMulticastEventBase>& Place(std::type_index ATypeMethode);

    std::unordered_map<std::type_index, std::unique_ptr<TMulticastEventBase>> FMultiCastEventDict;
};
