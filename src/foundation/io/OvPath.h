#pragma once
// Paths as texts. What they name is another question, which platform/files/Fichiers.h answers.
#include "platform/Types.h"

class TPath {
public:
    // The folder and the name with one backslash between them; the name alone when it has a drive or a server. Expanded, the
    // path begins at the program's folder and holds no "." and "..".
    static Chaine Make(VueChaine ADirectory, VueChaine AFileName, bool AExpand = false);

    // A file or a folder.
    static bool Exists(VueChaine APath);

    // Whether the paths are the same, letter case aside; either may hold "?" and one "*". Without folder on both sides, the
    // file names alone count.
    static bool Correspondent(VueChaine APath1, VueChaine APath2);

    // Each %NAME% becomes that variable's value; one that isn't set stays.
    static Chaine SubstituerVariablesDEnvironnement(VueChaine APath);
};

// Ends with a backslash.
Chaine RepertoireTemporaire();
