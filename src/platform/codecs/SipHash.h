#pragma once
// SipHash-2-4: who lacks the key can't tell which digest a number has. It costs a few nanoseconds, where a MD5 takes hundreds.
#include "platform/Types.h"

using CleSipHash = std::array<UInt64, 2>;

UInt64 CalculerSipHash(const CleSipHash& ACle, Cardinal ANumero);
