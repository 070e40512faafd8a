#include "users/tables/TableUTI_GroupeUtilisateurs.h"

CLASSE_TABLE(TXiGroupeUtilisateurs)

void TXiGroupeUtilisateurs::SetNumeroGroupeAdministration(Cardinal ANumero) {
    FNumeroGroupeAdministration.Valeur = ANumero;
    FProteges.Valeur = {};
    AjouterProtege(ANumero);
}

void TXiGroupeUtilisateurs::Vider() {
    TXiClientServeur::Vider();
    FNumeroGroupeAdministration.Valeur = 0;
    FProteges.Valeur = {};
}
