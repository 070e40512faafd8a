/*
 * Gives letterheads their starting values, and resets the table's own state when it is emptied.
 */
#include "objects/tables/documents/TableSy_Entete.h"

CLASSE_TABLE(TXiEntete, TXiEnteteCP)

void TXiEnteteCP::ViderContenu(TypeEnteteCP& ARecord) const {
    // The whole record is replaced: fields not named here, Ident among them, return to their
    // declared defaults.
    ARecord = {
        .AfficherLeLogo = true,
        .TailleR = 84,
        .TailleB = 84,
        .AfficherLeTexte = true,
        .Proportions = true,
        .AffichageADroite = true,
        .AffichageCadre = true,
        .AutorisationTexte = {true, true, true, true, true},
        .Height = {9, 9, 8, 8, 8},
        .Style = {2, 2, 0, 1, 0},
    };
}

void TXiEnteteCP::Vider() {
    TXiClientServeur::Vider();
    // Otherwise EstSupprimable would go on protecting the number of an article that is gone.
    NumeroEntetePrincipal.Valeur = 0;
}
