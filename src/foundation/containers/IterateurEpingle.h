/*
 * Pairs a bare pointer to an element with a type-erased shared_ptr that holds a share in the
 * storage behind it. Moving, reading and comparing work on the pointer alone, while the share just
 * travels along into each iterator derived from this one. Elements can be reached as const only.
 */
#pragma once
// A pointer into the values of a set or a list that keeps these values as they are: a container whose values somebody
// else holds copies them before it changes one.
#include <iterator>

#include "platform/Types.h"

template <class X>
class IterateurEpingle {
public:
    using iterator_category = std::random_access_iterator_tag;
    using iterator_concept = std::contiguous_iterator_tag;
    using value_type = X;
    using difference_type = std::ptrdiff_t;
    using pointer = const X*;
    using reference = const X&;

    IterateurEpingle() = default;
    IterateurEpingle(const X* APlace, std::shared_ptr<const void> AEpingle)
        : FPlace(APlace), FEpingle(std::move(AEpingle)) {}

    const X& operator*() const { return *FPlace; }
    const X* operator->() const { return FPlace; }
    const X& operator[](difference_type APas) const { return FPlace[APas]; }

    IterateurEpingle& operator+=(difference_type APas) { return FPlace += APas, *this; }
    IterateurEpingle& operator-=(difference_type APas) { return *this += -APas; }
    IterateurEpingle& operator++() { return *this += 1; }
    IterateurEpingle& operator--() { return *this -= 1; }
    // FPlace++ yields the old place for the answer and then moves this iterator; the answer takes
    // a share of its own.
    IterateurEpingle operator++(int) { return {FPlace++, FEpingle}; }
    IterateurEpingle operator--(int) { return {FPlace--, FEpingle}; }
    IterateurEpingle operator+(difference_type APas) const { return {FPlace + APas, FEpingle}; }
    IterateurEpingle operator-(difference_type APas) const { return *this + -APas; }
    friend IterateurEpingle operator+(difference_type APas, const IterateurEpingle& ADepart) { return ADepart + APas; }
    // Has a meaning only between iterators into the same array, as the shares are not compared.
    difference_type operator-(const IterateurEpingle& AAutre) const { return FPlace - AAutre.FPlace; }

    bool operator==(const IterateurEpingle& AAutre) const { return FPlace == AAutre.FPlace; }
    auto operator<=>(const IterateurEpingle& AAutre) const { return FPlace <=> AAutre.FPlace; }

private:
    const X* FPlace = nullptr;
    // Never read, only held: its release may free the elements. Null in a default iterator, which
    // must not be dereferenced.
    std::shared_ptr<const void> FEpingle;
};
