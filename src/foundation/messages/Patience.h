#pragma once
// The waiting screen of a piece of work, shown as long as the object lives. Without a screen it shows nothing, so that
// the work needn't ask whether anybody looks.
#include "foundation/messages/I_Progression.h"
#include "foundation/objects/DictionnaireExtensions.h"

// Published by whoever has a screen.
struct IInstanciateurProgression : virtual IInterface {
    static constexpr TGUID Id = "0C6F0E0B-7A43-4D1E-9B58-3E2D64A1C97F"_guid;

    virtual Ref<IProgression> CreerProgression(VueChaine ATitre, Cardinal AOptions) = 0;
};
ACCESSEUR_EXTENSION(InstanciateurProgression)

// The one given or, for none, one that shows nothing.
Ref<IProgression> OuProgressionMuette(const Ref<IProgression>& AProgression);

class TPatience {
public:
    explicit TPatience(VueChaine ATitre = {}, Cardinal AOptions = 0);
    ~TPatience();
    TPatience(const TPatience&) = delete;

    const Ref<IProgression>& Progression() const { return FProgression; }

private:
    Ref<IProgression> FProgression;
};
