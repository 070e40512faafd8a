#pragma once
#include "foundation/objects/Interface.h"

// Two switches of a network base, both off at first.
struct IControleBase : virtual IInterface {
    static constexpr TGUID Id = "1CD102C6-5150-4AA3-910F-4811F606704D"_guid;

    virtual bool GetControleApresModification() const = 0;
    virtual void SetControleApresModification(bool AControle) = 0;
    // Whether the commands of every committed transaction are appended to the base file.
    virtual bool GetEcritureCommandes() const = 0;
    virtual void SetEcritureCommandes(bool AEcriture) = 0;
};
