#include "http/core/routing/PlagesAdressesIp.h"

#include "foundation/text/ChainesUtiles.h"
#include "platform/text/Texte.h"

bool TPlageAdressesIp::Initialiser(VueChaine ATexte) {
    std::size_t tiret = ATexte.find(u'-');
    FDebut = TIPAddress::Parse(ATexte.substr(0, tiret));
    FFin = tiret == ATexte.npos ? FDebut : TIPAddress::Parse(ATexte.substr(tiret + 1));
    if (!FDebut || !FFin)
        *this = {};
    return FDebut.has_value();
}

Chaine TPlageAdressesIp::EnChaine() const {
    if (!FDebut || !FFin)
        return {};
    return FDebut == FFin ? FDebut->ToString() : FDebut->ToString() + u'-' + FFin->ToString();
}

bool TPlagesAdressesIp::Initialiser(VueChaine ATexte) {
    Vider();
    bool justes = true;
    while (!ATexte.empty()) {
        VueChaine morceau = ExtraireJusquASeparateur(ATexte, u';');
        ATexte = SansBlancs(ATexte);
        TPlageAdressesIp plage;
        justes = justes && plage.Initialiser(morceau);
        Ajouter(plage);
    }
    return justes;
}

Chaine TPlagesAdressesIp::EnChaine() const {
    Chaine resultat;
    for (const TPlageAdressesIp& plage : FPlages)
        resultat.append(plage.EnChaine()).append(u";");
    return resultat;
}

bool TPlagesAdressesIp::Contient(const std::optional<TIPAddress>& AAdresse) const {
    return std::any_of(FPlages.begin(), FPlages.end(), [&](auto& plage) { return plage.Contient(AAdresse); });
}
