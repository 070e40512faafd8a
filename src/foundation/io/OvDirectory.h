#pragma once
// Folders and what they hold. Links are followed, except when something is deleted or its rights change.
#include "foundation/messages/I_Progression.h"

class TDirectory {
public:
    static bool Exists(VueChaine APath);
    // With its missing parents.
    static bool CreateDirectory(VueChaine APath);

    // Copies the files that the destination lacks and leaves out folders whose name begins with "."; empty folders only when
    // asked. The progression advances by 1 for each file. False when something couldn't be copied.
    static bool CopyDirectory(VueChaine APath, VueChaine APathDest, bool AAvecRecopieDesRepertoireVide,
                              const Ref<IProgression>& AProgression = nullptr);

    // Both stop at the first failure; what is gone stays so.
    static bool DeleteContent(VueChaine APath, VueChaine AFiltre = u"*.*");
    static bool Delete(VueChaine APath, bool ARecursive);

    // Names; those of folders that begin with "." are left out.
    static TableauChaine GetDirectories(VueChaine APath);
    static TableauChaine GetFiles(VueChaine APath, VueChaine AMasque, bool UniquementLesFichiers = true);
    static Integer FilesCount(VueChaine APath);
    // Subfolders count when they fit the filter themselves.
    static Integer AllFilesCount(VueChaine APath, VueChaine AFiltre, bool AvecSousRepertoire);

    // The folder that the system gives to a purpose, by the shell's number for it; empty when it has none.
    static Chaine SpecialFolder(Integer ACSIDL_Folder);

    // The text made fit for a folder's name.
    static Chaine DeleteDirectoryUnauthorizedChar(VueChaine ADirectoryName);

    // Of the files that fit and of all those in the subfolders that do.
    static bool SetReadOnly(VueChaine APath, bool AReadOnly, VueChaine AFiltre = u"*.*");
};
