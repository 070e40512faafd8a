#pragma once
// The script that gives the web client its texts: one for each space, kept until the texts of the program change. Its code
// stands in its address, so a browser loads it again exactly when it has changed.
#include "foundation/containers/Memoire.h"
#include "http/published/catalogue/DeclarationFichiersHttp.h"
#include "objects/values/web/Type_HttpEspace.h"

class TGestionnaireTraductionHttp {
public:
    static constexpr VueChaine NomScript = u"traductions.js";

    virtual ~TGestionnaireTraductionHttp() = default;

    // Null and empty for a number that is no space's.
    virtual CorpsPartage GetPage(Byte AEspace) = 0;
    virtual Chaine GetCRC32(Byte AEspace) = 0;

    // Adds the line of one text. Its line breaks become "<br>"; a quote that it has escaped itself stays so.
    static void AjouterTraduction(Chaine& APage, VueChaine ACle, VueChaine ATexte);
};

class TGestionnaireTraductionHttpSy : public TGestionnaireTraductionHttp {
public:
    explicit TGestionnaireTraductionHttpSy(const TDeclarationFichiersHttp& ADeclarationFichiersHttp)
        : FDeclarationFichiersHttp(ADeclarationFichiersHttp) {}

    CorpsPartage GetPage(Byte AEspace) override { return GetValeur(AEspace).Valeur; }
    Chaine GetCRC32(Byte AEspace) override { return GetValeur(AEspace).CRC32; }

private:
    struct TypeValeurTraduction {
        CorpsPartage Valeur;
        Chaine CRC32;
    };

    TypeValeurTraduction GetValeur(Byte AEspace);
    TypeValeurTraduction CalculerPage(Byte AEspace) const;

    const TDeclarationFichiersHttp& FDeclarationFichiersHttp;
    TMemoire<Byte, TypeValeurTraduction> FValeurs;
};
