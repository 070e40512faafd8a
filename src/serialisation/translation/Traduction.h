#pragma once
// What stands in for the French texts of the program (platform/text/Format.h): those of another language, or wordings of the
// user's own. Any thread may ask for a text while the main thread changes them. As long as nothing differs from the French,
// nothing stands between a text and its reader.
#include "foundation/objects/Interface.h"

class TTableTraductions;

// Rewrites texts, one at a time.
struct IPersonnalisationTraductions : virtual IInterface {
    static constexpr TGUID Id = "A35DF146-8576-4B6C-9356-0EA39E5B0831"_guid;

    virtual void PersonnaliserValeur(Chaine& AValeur) = 0;
};

class TDictionnaireTraductions {
public:
    // Hands over every text and keeps what it becomes, until the language is loaded again (ChangementDeLangue.h).
    static void PersonnaliserTraductions(IPersonnalisationTraductions& APersonnalisation);

    // From then on, the texts are those of the table, which holds all of the program's.
    static void Remplacer(TTableTraductions ATable);

    // Another one each time the texts may have changed, for who keeps something made of them. Of the main thread.
    static UInt64 Version();
};
