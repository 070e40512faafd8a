#pragma once
// The two option files of the web side, read at start-up: "Options Sy .NET" and "Options CommunProduits .NET".
#include "serialisation/options/DeclOption.h"

ENUMERATION(TypeDoctypeHttp, HTML_401_Transitionnal, XHTML_10_Transitionnal, XHTML_10_Strict, HTML_5)

struct TypeOptionsApplicationHttp {
    Boolean Debug = false;
    Boolean FenetreDebug = false;
    Boolean DesactiverMemCheck = false;
    Boolean ChiffrementNumeroRessource = true;
    TypeDoctypeHttp Doctype = XHTML_10_Transitionnal;
    Boolean EmailParSMTP = true;
};
DECRIRE(TypeOptionsApplicationHttp, Debug, FenetreDebug, DesactiverMemCheck, ChiffrementNumeroRessource, Doctype,
        EmailParSMTP)

struct TypeOptionsCommunProduitsServeurHttp {
    Integer TempsExpirationSessionEnSecondes = 1800;
    Boolean ServeurHttpEstClientCas = true;
    Boolean ActiverGenerationCertificat = false;
    Boolean PermettreUsurpationUrlClientCas = false;
};
DECRIRE(TypeOptionsCommunProduitsServeurHttp, TempsExpirationSessionEnSecondes, ServeurHttpEstClientCas,
        ActiverGenerationCertificat, PermettreUsurpationUrlClientCas)

inline constinit TypeOptionsApplicationHttp OptionsApplicationHttp;
inline constinit TypeOptionsCommunProduitsServeurHttp OptionsCommunProduitsServeurHttp;

extern const DeclNomOptions DeclOptionsApplicationHttp;
extern const DeclNomOptions DeclOptionsCommunProduitsServeurHttp;
