#pragma once
// Copies of the settings, one for each version of the program, from which a newer version takes over what the user had chosen.
// They lie in the machine's folder: "\ProgramData\Orvane\SYLVARO\DIREVIRI\10- 0.mxcfg".
#include "foundation/objects/ObjetInterfacable.h"
#include "platform/text/Xml.h"

struct IRecuperateurConfiguration : virtual IInterface {
    static constexpr TGUID Id = "4DCE8772-2590-4388-B0B2-A5654DC7D69C"_guid;

    // The running version's copy. Raises EStreamError when it can't be written.
    virtual void Enregistrer(const TDocumentXml& ADocument) = 0;
    // That of the last version before it; none when there is no such copy, or none that can be read.
    virtual std::optional<TDocumentXml> Charger() = 0;
};

class TRecuperateurConfiguration : public Implemente<TObjetInterfacable, IRecuperateurConfiguration> {
public:
    void Enregistrer(const TDocumentXml& ADocument) override;
    std::optional<TDocumentXml> Charger() override;
};

// The document of a settings file. Raises EErreurXml when it isn't one, EStreamError when it can't be read; none without file.
std::optional<TDocumentXml> LireConfiguration(VueChaine AChemin);
