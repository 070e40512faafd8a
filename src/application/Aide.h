#pragma once
// What "sylvaro --help" says: every switch and verb of the command line.

// Writes it on the standard output when the command line asks for it, and answers whether it did.
bool TraiterDemandeAide();
