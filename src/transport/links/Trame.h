#pragma once
// A message is a code, an addressing and a payload. On the wire it is deflated behind a header of six bytes, which makes a
// plain frame; once logged in, that frame is encrypted whole and put behind a second such header.
#include "transport/peers/InfosEchange.h"

// Of a frame's body, and of a message's payload.
constexpr Cardinal TailleMaximaleTrame = 209'715'200;

enum class FormatTrame : Byte { Clair = 1, Chiffre = 2 };

struct TypeEtatChiffrement {
    FormatTrame Format = FormatTrame::Clair;
    Chaine Cle;
};

struct TypeMessage {
    Cardinal OrdreID = 0;
    TypeInfosEchange InfosEchange;
    Octets Parametre;
};

Octets ConstruireTrame(const TypeInfosEchange& AInfosEchange, Cardinal AOrdreID, VueOctets AParametre);
// What goes on the wire for a plain frame.
Octets ChiffrerTrame(Octets ATrame, const TypeEtatChiffrement& AEtat);

// Takes one frame off the front of what was received; nothing while it is incomplete. Raises EMauvaisFormat, after which
// the rest makes no sense. A plain frame is accepted in any state; one that doesn't decrypt reads as a keep-alive.
// ATailleMax bounds the frame's body, and the payload that it inflates to.
std::optional<TypeMessage> DecoderTrame(VueOctets& ARecus, const TypeEtatChiffrement& AEtat,
                                        Cardinal ATailleMax = TailleMaximaleTrame);
