#pragma once
// The texts of the web client, in the order of their script. They are written in TextesPages.tsv and, for the last group, in
// client/textes.tsv; tools/textes-des-pages makes this table of them.
#include "platform/text/Format.h"

struct TexteDePage {
    VueChaine Cle;  // several texts under one key are a list
    const TexteTraduisible* Texte;
    // Who gets it: the spaces whose bit is set, and of those, where a script is named, only the ones that include it.
    Word Espaces;
    VueChaine Script;
};

std::span<const TexteDePage> TextesPages();
