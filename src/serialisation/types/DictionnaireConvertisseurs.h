#pragma once
// The converters of old data, under agreed names, while a base of an older version is read: they turn old numbers into new
// ones, or finish their work once the whole base has been read.
#include <map>

#include "foundation/objects/ObjetInterfacable.h"

struct IConvertisseurPostLecture : virtual IInterface {
    static constexpr TGUID Id = "6A3B7C8F-2DAA-4215-9293-DA0BCF316013"_guid;

    virtual void ExecuterPostLecture() = 0;
};

struct ITranslateurCardinal : virtual IInterface {
    static constexpr TGUID Id = "358A3FD6-F4DD-4D9A-AE31-524E338B13A7"_guid;

    // Raises EListError when the old value has a translation already.
    virtual void AjouterTranslation(Cardinal AAncienneValeur, Cardinal ANouvelleValeur) = 0;
    // 0 for 0 and for what has no translation.
    virtual Cardinal Translater(Cardinal AAncienneValeur) const = 0;
};

class TTranslateurCardinal : public Implemente<TObjetInterfacable, ITranslateurCardinal> {
public:
    void AjouterTranslation(Cardinal AAncienneValeur, Cardinal ANouvelleValeur) override;
    Cardinal Translater(Cardinal AAncienneValeur) const override;

private:
    std::map<Cardinal, Cardinal> FTranslations;
};

class TDictionnaireConvertisseurs {
public:
    // Raises EListError when the name is taken. Names are compared exactly.
    void AjouterTranslateur(const Chaine& ANom, Ref<IInterface> ATranslateur);
    void AjouterTranslateurCardinal(const Chaine& ANom);
    // Empty when there is none.
    Ref<IInterface> Get(const Chaine& ANom) const;

    // Both raise EListError when no converter has the name. One that translates no numbers takes none, and answers 0.
    void AjouterTranslation(const Chaine& ANom, Cardinal AAncienneValeur, Cardinal ANouvelleValeur);
    Cardinal Translater(const Chaine& ANom, Cardinal AAncienneValeur) const;

    // Runs every IConvertisseurPostLecture in the order of their registration, whatever the others raise.
    void TraiterPostLecture();

private:
    Ref<ITranslateurCardinal> Translateur(const Chaine& ANom) const;

    std::map<Chaine, Ref<IInterface>> FConvertisseurs;
    std::vector<Ref<IConvertisseurPostLecture>> FPostLecture;
};
