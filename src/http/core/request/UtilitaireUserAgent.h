#pragma once
// Which browser and which system stand behind a User-Agent header.
#include "foundation/objects/Description.h"

ENUMERATION(TypeGenreNomNavigateur, NavigateurInconnu, Explorer, Netscape, Mozilla, Firefox, Iceweasel, Safari,
            Konqueror, Omniweb, Opera, Icab, Aol, Camino, Chrome, Fennec)
ENUMERATION(TypeGenreNomSysteme, SystemeInconnu, Windows, Mac, Unix, Linux, Android)

struct TypeUserAgent {
    Chaine UserAgentString;  // as received
    TypeGenreNomNavigateur NomNavigateur = NavigateurInconnu;
    Double VersionNavigateur = 0;
    TypeGenreNomSysteme NomSysteme = SystemeInconnu;
    Chaine VersionSysteme;
};

class TUtilitaireUserAgent {
public:
    static TypeUserAgent GetUserAgent(std::string_view ATexte);

    // For people: the name alone, then with the version.
    static Chaine GetNomNavigateur(TypeGenreNomNavigateur ANom);
    static Chaine GetNomSysteme(TypeGenreNomSysteme ANom);
    static Chaine GetNavigateur(const TypeUserAgent& AUserAgent);
    static Chaine GetSysteme(const TypeUserAgent& AUserAgent);
};
