#pragma once
// Other programs, started from a list of arguments: no shell reads it, so a text in it is never more than a text.
#include "platform/Types.h"

// The whole path of the server's executable. The program with its windows, "sylvaro-fenetre", stands beside "sylvaro" and is the
// same server: its settings, lock and data folder bear that name, and the service that it installs runs that executable.
std::string CheminProcessus();

// Who runs it, by name; by number where the system knows none.
Chaine UtilisateurDuProcessus();

struct ResultatProgramme {
    int Code;            // its exit status, or 128 and the signal that ended it
    std::string Sortie;  // what it wrote; its errors go to ours
};

// Finds the program as a terminal would, and waits for its end. Raises EOSError when it can't be started.
ResultatProgramme ExecuterProgramme(const std::vector<std::string>& AArguments);
// Gives it that standard input, which no other user can read. Its errors belong to what it wrote.
ResultatProgramme ExecuterProgramme(const std::vector<std::string>& AArguments, std::string_view AEntree);

// Leaves the program to itself, in a session of its own: it goes on when ours ends. The path is a native one; the rest as above.
void LancerProgramme(const std::vector<std::string>& AArguments);
