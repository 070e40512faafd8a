#pragma once
// What the tables of an old planning leave among its converters, under these names, for the end of its read.
#include "foundation/objects/Interface.h"

// Below 9.0.0.
struct IAvertissementConversion : virtual IInterface {
    static constexpr TGUID Id = "B85C1D47-6E09-4A73-8F1B-52D9A0E4C763"_guid;
    static constexpr const Char* NomConvertisseur = u"ConvertionDemandeReservationAvant900";

    // Which room requests are lost; empty when none is.
    virtual Chaine GetString() const = 0;
};

// Below 8.0.0.
struct IConversionPartitions : virtual IInterface {
    static constexpr TGUID Id = "27E9B6D0-F134-4C8A-B952-6A0C84F1D35E"_guid;
    static constexpr const Char* NomConvertisseur = u"InfosConversionAvant8";

    virtual void ConvertirIdentPartitionEnRelationPartition() = 0;
};
