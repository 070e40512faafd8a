#pragma once

// At the start of a program that reads a whole planning again and again beside the one that it shows. What is large comes from the
// system, zeroed, and goes back to it at once. Left alone, the allocator takes a first buffer of that size as a reason to keep all
// the later ones.
void RendreLesGrandsBlocs();
