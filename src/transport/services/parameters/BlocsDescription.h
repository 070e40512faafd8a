/*
 * Puts a begin and an end call, both carrying the block's name, around whatever the caller writes.
 * The text, integer and class forms all end in the callable form, so the pairing is made in one
 * place.
 */
#pragma once
// The named blocks in which proxies, parameters and serialisers trace themselves.
#include "platform/text/Texte.h"
#include "serialisation/formatters/Formatter.h"

// The constraint keeps texts and integers, which can't be called, out of this overload and leaves
// them to the two below.
template <std::invocable F>
void EcrireBloc(IFormatter& AFormatter, VueChaine ANom, F AEcrireContenu) {
    AFormatter.BeginWriteBlock(ANom);
    AEcrireContenu();
    AFormatter.EndWriteBlock();
}

inline void EcrireBloc(IFormatter& AFormatter, VueChaine ANom, VueChaine ATexte) {
    EcrireBloc(AFormatter, ANom, [&] { AFormatter.WriteString(ATexte); });
}

inline void EcrireBloc(IFormatter& AFormatter, VueChaine ANom, Integer AValeur) {
    EcrireBloc(AFormatter, ANom, [&] { AFormatter.WriteInteger(AValeur); });
}

inline void EcrireBlocClasse(IFormatter& AFormatter, const char* AClasse) {
    EcrireBloc(AFormatter, u"Classe", DeAscii(AClasse));
}
