#pragma once
// What all kinds of persons share: their names in numbered formats, and their addresses. Each kind says only where its
// fields are. A person who doesn't exist has empty texts.
#include "objects/values/Type_Adresse.h"
#include "rules/RequetesXi.h"

// How a message names any addressee.
struct IRequetesVisuIndividuMessage {
    virtual ~IRequetesVisuIndividuMessage() = default;

    virtual Chaine GetCivilite(Cardinal ANumero) const = 0;
    virtual Chaine GetNomFormate(Cardinal ANumero, Byte AFormat) const = 0;
    virtual Chaine GetAdresse1(Cardinal ANumero) const = 0;
    virtual Chaine GetAdresse2(Cardinal ANumero) const = 0;
    virtual Chaine GetAdresse3(Cardinal ANumero) const = 0;
    virtual Chaine GetAdresse4(Cardinal ANumero) const = 0;
    virtual Chaine GetCodePostal(Cardinal ANumero) const = 0;
    virtual Chaine GetVille(Cardinal ANumero) const = 0;
    virtual Chaine GetProvince(Cardinal ANumero) const = 0;  // always empty
    virtual Chaine GetPays(Cardinal ANumero) const = 0;
};

// It lasts until the next change of the tables.
struct TypeIndividu {
    Chaine Civilite;
    VueChaine Nom;
    VueChaine Prenom;
    const TypeAdresse* Adresse = nullptr;
};

class TRequetesVisuIndividu : public TRequetesXi, public IRequetesVisuIndividuMessage {
public:
    using TRequetesXi::TRequetesXi;

    //  0  Martin           3, 16  Martin Jean      7  MJ               10  Jean Martin
    //  2, 12, 15  Jean     5  Martin J.            8  J. Martin
    // 1, 4, 17, 6, 9 and 11 put the civility before the format that precedes them. Any other gives an empty text.
    static Chaine NomFormate(const TypeIndividu& AIndividu, Byte AFormat);

    Chaine LibelleCivilite(Cardinal ACivilite) const;
    Chaine LibelleLieu(Cardinal ALieu) const;
    Chaine LibellePays(Cardinal APays) const;

    Chaine GetCivilite(Cardinal ANumero) const override { return Individu(ANumero).Civilite; }
    Chaine GetNomFormate(Cardinal ANumero, Byte AFormat) const override {
        return NomFormate(Individu(ANumero), AFormat);
    }
    Chaine GetAdresse1(Cardinal ANumero) const override { return Adresse(ANumero).Adresse1; }
    Chaine GetAdresse2(Cardinal ANumero) const override { return Adresse(ANumero).Adresse2; }
    Chaine GetAdresse3(Cardinal ANumero) const override { return Adresse(ANumero).Adresse3; }
    Chaine GetAdresse4(Cardinal ANumero) const override { return Adresse(ANumero).Adresse4; }
    Chaine GetCodePostal(Cardinal ANumero) const override { return Adresse(ANumero).CodePostal; }
    Chaine GetVille(Cardinal ANumero) const override { return LibelleLieu(Adresse(ANumero).Ville); }
    Chaine GetProvince(Cardinal) const override { return {}; }
    Chaine GetPays(Cardinal ANumero) const override { return LibellePays(Adresse(ANumero).NumeroPays); }

protected:
    virtual TypeIndividu Individu(Cardinal ANumero) const = 0;

private:
    const TypeAdresse& Adresse(Cardinal ANumero) const;
};
