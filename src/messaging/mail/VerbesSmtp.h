#pragma once
// The mail settings from the command line:
//
//     sylvaro -ParametresSmtp                                    shows them, but for the password
//     sylvaro -ParametresSmtp -NomServeur smtp.example -TLSImplicite 1 …    changes those that are named
//     sylvaro -TesterSmtp                                        tries them, and shows the dialogue
//
// The password is read from the standard input: when "-MotDePasse" is given, and when a login lacks one.
#include "platform/Types.h"

// False when the command line asks for none of these. Raises when it fails.
bool TraiterVerbesSmtp();
