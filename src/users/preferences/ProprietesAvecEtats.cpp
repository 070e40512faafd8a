#include "users/preferences/ProprietesAvecEtats.h"

#include "platform/text/Texte.h"
#include "serialisation/options/SauvegardeurTLV.h"

namespace {

bool FinitPar(VueChaine APath, VueChaine AFin) {
    return APath.size() >= AFin.size() && EgauxSansCasseAscii(APath.substr(APath.size() - AFin.size()), AFin);
}

}  // namespace

void TProprietesAvecEtats::SetSontModifies(bool AModifies) {
    TPreferences::SetSontModifies(AModifies);
    FChangementsVus = NbChangements();
}

void TProprietesAvecEtats::Lire(TFlux& AFlux) {
    TSauvegardeurTLV::LireTLV(*this, AFlux);
    if (FRetouche)
        FRetouche(*this);
}

void TProprietesAvecEtats::Ecrire(TFlux& AFlux) const {
    TSauvegardeurTLV::EcrireTLV(*this, AFlux);
}

void TProprietesAvecEtats::Serialiser(TFluxPreferences& AFlux) {
    if (AFlux.EnLecture())
        Lire(AFlux.Brut());
    else
        Ecrire(AFlux.Brut());
}

void MigrerRangsEtLargeurs(TProprietes& AProprietes) {
    for (const auto& [path, valeur] : AProprietes.Feuilles()) {
        if (valeur->TypeProp() == tvCardinal && (FinitPar(path, u".Rang") || FinitPar(path, u".Largeur")))
            AProprietes.Affecter(path, Integer(valeur->En<Cardinal>()));
    }
}
