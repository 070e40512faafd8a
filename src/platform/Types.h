#pragma once
// The basic types, under the names the system uses. This is also the precompiled header, so the standard headers that
// nearly every unit needs stand here and nothing heavier does.
#include <algorithm>
#include <array>
#include <atomic>
#include <cstddef>
#include <cstdint>
#include <cstring>
#include <functional>
#include <initializer_list>
#include <limits>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

using ShortInt = std::int8_t;
using SmallInt = std::int16_t;
using Integer = std::int32_t;
using Int64 = std::int64_t;
using Byte = std::uint8_t;
using Word = std::uint16_t;
using Cardinal = std::uint32_t;
using UInt64 = std::uint64_t;
using Single = float;
using Double = double;
using Extended = long double;
using Boolean = bool;
using Char = char16_t;

// Text is UTF-16 inside the program: its lengths, cuts and hashes count these units. UTF-8 exists at the edges only.
using Chaine = std::u16string;
using VueChaine = std::u16string_view;

using Octets = std::vector<Byte>;
using VueOctets = std::span<const Byte>;
using TableauCardinal = std::vector<Cardinal>;
using TableauChaine = std::vector<Chaine>;

// Instantiated once, in Types.cpp: these two are in every unit and would cost a third of its compile time.
extern template class std::basic_string<char16_t>;
extern template class std::vector<Cardinal>;

// A date-time: days since 30 December 1899, the time of day as the fraction. A type of its own, so that descriptions,
// formatters and comparers can tell it from a number; arithmetic is that of the double it holds.
struct TDateTime {
    double Jours = 0;

    constexpr TDateTime() = default;
    constexpr TDateTime(double AJours) : Jours(AJours) {}
    constexpr operator double() const { return Jours; }
    constexpr TDateTime& operator+=(double AJours) { return Jours += AJours, *this; }
    constexpr TDateTime& operator-=(double AJours) { return Jours -= AJours, *this; }
};
