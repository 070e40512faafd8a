#pragma once
// A shortcut of the desktop, or of its menu, which starts a program with these arguments.
#include "platform/Types.h"

enum class DossierRaccourci : Byte { Bureau, MenuDemarrer };
enum class ResultatRaccourci : Byte { Cree, Erreur, ExisteDeja, SansDossier };

struct TypeRaccourci {
    Chaine Nom;
    Chaine Description = {};
    std::string Cible;  // like the two below, a native path
    TableauChaine Arguments = {};
    std::string Icone = {};
    std::string DossierTravail = {};
    Chaine SousDossier = {};
};

// One that exists is left alone.
ResultatRaccourci CreerRaccourciDansDossier(const TypeRaccourci& ARaccourci, DossierRaccourci ADossier);
