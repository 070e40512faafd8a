#include "transport/connection/I_MachineEtatClient.h"

namespace {

#define NOM_ETAT(Nom) u"" #Nom,
constexpr VueChaine Noms[] = {ETATS_CLIENT(NOM_ETAT)};
#undef NOM_ETAT

}  // namespace

Chaine LibelleEtat(TypeEtatClient AEtat) {
    if (AEtat == EHC_PretPourChargerProfil)
        return u"PretAChargerPlanning";
    return Chaine(AEtat < std::size(Noms) ? Noms[AEtat] : u"? ? ? ? ? ? ?");
}

Chaine LibelleSuiteEtats(const TypeSuiteEtatsClient& AEtats) {
    Chaine texte;
    for (TypeEtatClient etat : AEtats)
        texte += (texte.empty() ? u"" : u" - ") + LibelleEtat(etat);
    return texte;
}
