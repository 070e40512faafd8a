#pragma once
// Questions about files and small services around them. A file that isn't there, or that may not be reached, gives false, 0 or
// the empty text.
#include "platform/Types.h"

class TFile {
public:
    static bool Exists(VueChaine APath);
    static bool IsReadOnly(VueChaine APath);
    static bool Delete(VueChaine APath);

    // In local time.
    static TDateTime CreationTime(VueChaine APath);
    static TDateTime LastWriteTime(VueChaine APath);
    static Int64 GetSize(VueChaine APath);

    // Whether both hold the same bytes. Raises EFOpenError when one can't be read.
    static bool SameFile(VueChaine APath1, VueChaine APath2);

    // The whole path, with the file's name as it is stored.
    static Chaine ExactFileCase(VueChaine APath);
    // A bare name gets the program's folder in front.
    static Chaine ExpandName(VueChaine APath);

    // For a name, not a path: separators are replaced too.
    static Chaine ReplaceIllegalChars(VueChaine APath, Char AReplaceTo, VueChaine AExtraIllegal = {});

    // Tries it.
    static bool DroitReelDEcrireDansRepertoire(VueChaine APathRep);
    static bool EstCheminUNC(VueChaine APathRep) { return APathRep.starts_with(u"\\\\"); }

    // An empty file under a name that nobody else has, in the folder or, without one, among the temporary files; no name when
    // it can't be made. With an extension only the name is made, not the file.
    static Chaine NomFichierTemporaire(VueChaine APathRep, VueChaine APrefixe, VueChaine AExtension = {});
};
