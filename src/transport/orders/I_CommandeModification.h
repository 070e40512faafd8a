#pragma once
// The forms of a modification command in a base file: the current one, and two older ones that are only read.
#include "serialisation/formatters/FormatSerialisation.h"

struct IFSFichierCommandes : virtual IInterface {
    static constexpr TGUID Id = "E6ADD6D5-013E-48E1-A802-9EACCB18B426"_guid;

    virtual void EcrireFichierCommandes(IFormatter& AFormatter, const TFormatSerialisation& AFormat) = 0;
    virtual void LireFichierCommandes(IFormatter& AFormatter, const TFormatSerialisation& AFormat) = 0;
};

struct IFSFichierCommandesPlusFormat : virtual IInterface {
    static constexpr TGUID Id = "0AC4070A-43C5-4752-BCAE-F31F25003DDD"_guid;

    virtual void LireFormatPlusFormat(IFormatter& AFormatter, const TFormatSerialisation& AFormat) = 0;
};

struct IFSFichierCommandesAvantArticleNetXiSerialise : virtual IInterface {
    static constexpr TGUID Id = "7200DF01-7484-4F81-9318-53C7E8302601"_guid;

    virtual void LireFormatAvantArticleNetXiSerialise(IFormatter& AFormatter, const TFormatSerialisation& AFormat) = 0;
};

// Marks a modification command.
struct ICommandeModification : virtual IInterface {
    static constexpr TGUID Id = "95EC139C-9C47-4EE7-B5EA-D108B419A72D"_guid;

    // Beforehand, what its execution needs and changes nothing. It raises nothing: the execution will.
    virtual void Preparer() = 0;
};
