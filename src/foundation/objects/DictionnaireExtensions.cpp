#include "foundation/objects/DictionnaireExtensions.h"

#include "platform/text/Format.h"

TEXTE_TRADUISIBLE(DictionnaireExtensions, Doublon, u"Doublons non autorisés");

TDictionnaireExtensions::TDictionnaireExtensions() = default;
TDictionnaireExtensions::~TDictionnaireExtensions() = default;

void TDictionnaireExtensions::Ajouter(const TGUID& AGuid, const Extension& AExtension) {
    if (!FExtensions.try_emplace(AGuid, AExtension).second)
        throw EListError(RS_Doublon);
}

Ref<IInterface> TDictionnaireExtensions::GetExtension(const TGUID& AGuid) const {
    auto trouvee = FExtensions.find(AGuid);
    return trouvee == FExtensions.end() ? nullptr : trouvee->second.Objet;
}

void TDictionnaireExtensions::SupprimerExtension(const TGUID& AGuid) {
    auto trouvee = FExtensions.find(AGuid);
    if (trouvee == FExtensions.end())
        return;
    // Held until the end: a component that dies may use the registry.
    Extension supprimee = trouvee->second;
    FExtensions.erase(trouvee);
    if (supprimee.Objet)
        std::erase_if(FExtensions, [&](const auto& AAutre) { return AAutre.second == supprimee; });
}

void TDictionnaireExtensions::ViderExtensions() {
    auto supprimees = std::exchange(FExtensions, {});
}
