#include "objects/tables/staff/TableSy_StatutProfesseur.h"

#include <cmath>

CLASSE_TABLE(TXiStatutProfesseur)

Integer TXiStatutProfesseur::ResteQuotite(Cardinal ANumero) const {
    const TypeStatutProfesseur& statut = GetArticleOuVide(ANumero);
    return Integer(Int64(statut.Quotite) - statut.T1 - statut.T3 - statut.T2Forfait);
}

Double TXiStatutProfesseur::RapportStatut(Cardinal ANumero) const {
    Integer t1 = GetArticleOuVide(ANumero).T1;
    return t1 > 0 ? Double(ResteQuotite(ANumero)) / t1 : 0;
}

Integer TXiStatutProfesseur::QuotiteT2DuStatut(Cardinal ANumero, Integer AQuotiteT1) const {
    const Int64 t1 = GetArticleOuVide(ANumero).T1;
    if (t1 <= 0)
        return 0;
    // Exactly: a ratio that was rounded first would send some halves the other way.
    const Int64 produit = Int64(ResteQuotite(ANumero)) * AQuotiteT1;
    Int64 quotient = produit / t1, reste = produit % t1;
    if (reste < 0)
        --quotient, reste += t1;
    const bool parExces = reste * 2 > t1 || (reste * 2 == t1 && quotient % 2 != 0);
    return Integer(quotient + parExces);
}

Cardinal TXiStatutProfesseur::StatutDeRapportLePlusProche(Double ARapport, Cardinal ASauf) const {
    Cardinal plusProche = 0;
    Double meilleurEcart = ARapport;
    for (Cardinal numero : TousLesNumeros()) {
        Double ecart = std::abs(RapportStatut(numero) * 10'000 - ARapport);
        if (numero != ASauf && ecart < meilleurEcart) {
            plusProche = numero;
            meilleurEcart = ecart;
        }
    }
    return plusProche;
}

void TXiStatutProfesseur::ViderContenu(TypeStatutProfesseur& ARecord) const {
    ARecord = {.QuotiteHebdomadaire = 3'500};
    ARecord.DomaineApplication.AjouterIntervalle(1, 41);
}
