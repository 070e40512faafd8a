#include "netbase/lifecycle/I_GestionnaireFichier.h"

#include "netbase/lifecycle/ListeNetBases.h"

Ref<IGestionnaireFichier> CreerGestionnaireFichier(VueChaine ANom, TNetBase& ANetBase) {
    return GetInstanciateurGestionnaireFichier()->CreerGestionnaireFichier(ANom, ANetBase);
}

bool FermerBaseCourante() {
    return !NetBaseChargee(NumeroBaseCourante) || CreerGestionnaireFichier({}, *GetNetBaseCourante())->Fermer();
}

void ConvertirCoursApresConversionGrille() {
    GetInstanciateurGestionnaireFichier()->ConvertirCoursApresConversionGrille();
}
