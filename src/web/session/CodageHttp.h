#pragma once
// The forms in which the web client and the server exchange texts, and the key that names a calendar in its link.
#include "objects/values/web/Type_HttpRessourceInternet.h"

enum class ModeCodage : Byte { Clair, AES, Hexadecimal, ClientLeger };

// Reading raises as TCryptageInternet does. In the AES mode a text of another shape is taken as it stands, so that what
// comes out proves nothing.
Chaine CrypterFluxHttp(VueChaine ATexte, VueChaine ACle, bool AAvecAlea, ModeCodage AMode);
Chaine DecrypterFluxHttp(VueChaine ATexte, VueChaine ACle, bool AAvecAlea, ModeCodage AMode);

// The same in the ClientLeger mode, for the long texts of answers: in UTF-8, and behind what the frame holds already.
std::string CrypterReponseHttp(std::string_view ATexte, VueChaine ACle, std::string ATrame);

// The text, only when it was coded in the AES mode under that key: its sender knows the key.
std::optional<Chaine> LirePreuve(VueChaine ATexte, VueChaine ACle);

struct TypeLienCalendrier {
    Cardinal Ident = 0;
    TypeHttpRessourceInternet GenreRessource = {};
    TypeHttpEspace GenreEspace = {};

    bool operator==(const TypeLienCalendrier&) const = default;
};

// Under a secret of this installation. The second raises for what the first didn't make.
Chaine CoderCleLienCalendrier(Cardinal AIdent, TypeHttpRessourceInternet AGenreRessource, TypeHttpEspace AGenreEspace);
TypeLienCalendrier DecoderCleLienCalendrier(VueChaine ATexte);
