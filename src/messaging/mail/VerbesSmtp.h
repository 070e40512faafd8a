#pragma once
// The mail settings from the command line:
//
//     sylvaro -ParametresSmtp                                    shows them, but for the password
//     sylvaro -ParametresSmtp -NomServeur smtp.example -TLSImplicite 1 …    changes those that are named
//     sylvaro -TesterSmtp                                        tries them, and shows the dialogue
//
// The password is read from the standard input: when "-MotDePasse" is given, and when a login lacks one.
#include "platform/Types.h"

// The exit status of the process; nothing when the command line asks for none of these.
std::optional<Integer> TraiterVerbesSmtp();
