#include "web/functions/ConteneurHttp.h"

TGestionnaireUtilitairesHttp::TGestionnaireUtilitairesHttp(TBaseXiSy& ABaseXi) : BaseXi(ABaseXi), XmlDonnee(ABaseXi) {}

TGestionnaireUtilitairesHttp::~TGestionnaireUtilitairesHttp() = default;

std::size_t TGestionnaireUtilitairesHttp::NouveauRang() {
    static std::size_t nombre = 0;
    return nombre++;
}

void TGestionnaireUtilitairesHttp::Ranger(std::size_t ARang, std::unique_ptr<TConteneurHttp> AUtilitaire) {
    if (ARang >= FUtilitaires.size())
        FUtilitaires.resize(ARang + 1);
    FUtilitaires[ARang] = std::move(AUtilitaire);
}

TGestionnaireUtilitairesHttp& GetGestionnaireUtilitairesHttp(TBaseXiSy& ABaseXi) {
    if (auto* utilitaires = ABaseXi.Objet<TGestionnaireUtilitairesHttp>())
        return *utilitaires;
    return ABaseXi.PossederObjet(std::make_unique<TGestionnaireUtilitairesHttp>(ABaseXi));
}
