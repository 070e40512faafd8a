#pragma once
// The web client gets courses and lists as flat texts, cut by "|", "?!", "[+]" and the like. A text of the planning that
// held one of these would shift all that follows it, or pass for a number or an address that the session must code.
#include "platform/Types.h"

// The text with each separator broken: "? !" for "?!", "¦" for "|".
Chaine SansSeparateurs(Chaine ATexte);
