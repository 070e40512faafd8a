#include "netbase/file/NetFormatter.h"

#include "netbase/file/FichierNetBase.h"
#include "transport/orders/CommandeModification.h"

void TNetFormatter::ApresConstruction() {
    TBinaryFormatter::ApresConstruction();
    SetEncoding(GetEncodingFichier());
}

Ref<IResultat> TNetFormatter::LireNetDonnee(TCustomNetDonnee*& ADonnee) {
    ADonnee = nullptr;
    return nullptr;
}

Ref<TCommandeModification> TNetFormatter::LireCommande() {
    return nullptr;
}

TFichierNetBase& TNetFormatter::Fichier() const {
    if (!FFichier)
        ErreurAccesNul();
    return *FFichier;
}

Chaine TNetFormatter::NomFichier() const {
    return FFichier ? FFichier->GetNomFichier() : Chaine();
}
