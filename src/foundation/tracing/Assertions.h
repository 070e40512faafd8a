#pragma once
// Conditions that only a fault of the program makes false:
//
//     Affirmer(numero != 0, u"Article sans numéro");
//
// A false one raises EAssertionFailed, unless the library options say otherwise (assertions.asm_int_3): the program
// then goes on, after it stopped in an attached debugger or told of the failure.
#include <source_location>

#include "platform/Erreurs.h"

CLASSE_EXCEPTION(EAssertionFailed, Exception);

// For a condition that needs no other.
constexpr VueChaine EchecAssertion = u"Echec de l'assertion";

void SignalerAssertionFausse(VueChaine AMessage, const std::source_location& ALieu);

inline void Affirmer(bool ACondition, VueChaine AMessage = EchecAssertion,
                     const std::source_location& ALieu = std::source_location::current()) {
    if (!ACondition)
        SignalerAssertionFausse(AMessage, ALieu);
}
