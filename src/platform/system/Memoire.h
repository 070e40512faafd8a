#pragma once
#include "platform/Types.h"

// At the start of a program that reads a whole planning again and again beside the one that it shows. What is large comes from the
// system, zeroed, and goes back to it at once. Left alone, the allocator takes a first buffer of that size as a reason to keep all
// the later ones.
void RendreLesGrandsBlocs();

// For a large block that is about to be filled, before anything is written there: the system gives it 2 MB at a time and not 4 kB,
// which takes longer than filling it.
void DemanderDeGrandesPages(void* ABloc, std::size_t ATaille);
