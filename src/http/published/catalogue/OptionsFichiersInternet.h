#pragma once
// How the web client's files are published. The defaults are those of a server at work; the rest is for whoever writes the
// client and wants its files read from the disk.
#include "serialisation/options/DeclOption.h"

struct TypeOptionsCommunProduitsFichiersInternet {
    struct TypeOffuscateur {
        Boolean ActiverOffuscateurJs = false;
        Boolean ActiverOffuscateurCss = false;
        Boolean ActiverTrace = false;
        Boolean SupprimerCommentaires = false;
        Boolean SupprimerCaracteresInutile = false;
        Boolean SupprimerAssert = false;
        Boolean SupprimerZonesDebug = false;
        Cardinal MaxCaracteresLigne = 8000;
    };

    Boolean ActiverRegroupement = true;
    Boolean ActiverLectureRessource = true;
    Boolean InclureFichiersDebug = false;
    Boolean ActiverStrictMode = false;
    TypeOffuscateur Offuscateur;
};
DECRIRE(TypeOptionsCommunProduitsFichiersInternet::TypeOffuscateur, ActiverOffuscateurJs, ActiverOffuscateurCss,
        ActiverTrace, SupprimerCommentaires, SupprimerCaracteresInutile, SupprimerAssert, SupprimerZonesDebug,
        MaxCaracteresLigne)
DECRIRE(TypeOptionsCommunProduitsFichiersInternet, ActiverRegroupement, ActiverLectureRessource, InclureFichiersDebug,
        ActiverStrictMode, Offuscateur)

inline constinit TypeOptionsCommunProduitsFichiersInternet OptionsFichiersInternet;

extern const DeclNomOptions DeclOptionsFichiersInternet;
