#include "users/network/OrdresBaseUtilisateurs.h"

#include "transport/peers/I_GestionnaireInterlocuteurs.h"
#include "users/network/I_GestionNetBaseUtilisateurs.h"

REALISER_CLASSE_ABSTRAITE(TCommandeReseauBaseUtilisateurs)
REALISER_CLASSE(TCommandeRecupererBaseUtilisateurs)

TCommandeRecupererBaseUtilisateurs::TCommandeRecupererBaseUtilisateurs()
    : TCommandeReseauBaseUtilisateurs(GetInterlocuteurDeGenre(CanalUtilisateurs)) {}

TCommandeRecupererBaseUtilisateurs::TCommandeRecupererBaseUtilisateurs(bool AProfilsSeuls)
    : TCommandeReseauBaseUtilisateurs(GetInterlocuteurDeGenre(CanalUtilisateurs), true), FProfilsSeuls(AProfilsSeuls) {}

void TCommandeRecupererBaseUtilisateurs::IntegrerBaseRecue() {
    GetGestionNetBaseUtilisateurs()->LireDepuisFlux(FFlux, FProfilsSeuls);
}

Ref<IResultat> TCommandeRecupererBaseUtilisateurs::TraiterReponse() {
    IntegrerBaseRecue();
    return nullptr;
}

Ref<IResultat> TCommandeRecupererBaseUtilisateurs::Traiter() {
    GetGestionNetBaseUtilisateurs()->EcrireDansFlux(FFlux, FProfilsSeuls);
    return nullptr;
}

void TCommandeRecupererBaseUtilisateurs::EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseauBaseUtilisateurs::EcrireRequete(AFormatter, AFormat);
    AFormatter.WriteBool(FProfilsSeuls);
}

void TCommandeRecupererBaseUtilisateurs::LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseauBaseUtilisateurs::LireRequete(AFormatter, AFormat);
    AFormatter.ReadBool(FProfilsSeuls);
}

void TCommandeRecupererBaseUtilisateurs::EcrireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseauBaseUtilisateurs::EcrireReponse(AFormatter, AFormat);
    AFormatter.WriteBool(FProfilsSeuls);
    Ref<IFormatter>(&AFormatter).Exiger<IBinaryFormatter>()->WriteStream(FFlux);
}

void TCommandeRecupererBaseUtilisateurs::LireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseauBaseUtilisateurs::LireReponse(AFormatter, AFormat);
    AFormatter.ReadBool(FProfilsSeuls);
    FFlux = {};
    Ref<IFormatter>(&AFormatter).Exiger<IBinaryFormatter>()->ReadStream(FFlux);
}
