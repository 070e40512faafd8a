#pragma once
// The statuses of teachers: the service that each owes, split into T1, T2 and T3, and its limits.
#include "objects/engine/ArticlesProteges.h"
#include "objects/engine/TableXi.h"
#include "serialisation/containers/ChaineCourte.h"
#include "serialisation/values/Domaine.h"

struct TypeStatutProfesseur {
    Cardinal Ident = 0;
    TypeChaineCourte30 Nom;
    Integer Quotite = 0;
    Integer T1 = 0;
    Integer T2Forfait = 0;
    Integer T3 = 0;
    Boolean Defaut = false;
    Integer QuotiteHebdomadaire = 0;
    Integer MaxT1ParSemaine = 0;
    Integer MaxT1ParCycle = 0;
    TypeDomaine DomaineApplication;
};
DECRIRE(TypeStatutProfesseur, Ident, Nom, Quotite, T1, T2Forfait, T3, Defaut, QuotiteHebdomadaire, MaxT1ParSemaine,
        MaxT1ParCycle, DomaineApplication)

struct TXiStatutProfesseur : TXiClientServeur<TypeStatutProfesseur> {
    Index ParNom{*this, {"Nom"}, Unique};
    Index ParDefaut{*this, {"Defaut"}};

    Cardinal StatutParDefaut() const { return ParDefaut.Chercher({.Defaut = true}); }

    // What T1, the flat T2 and T3 leave of the service.
    Integer ResteQuotite(Cardinal ANumero) const;
    // That rest for each unit of T1; 0 for a status without T1.
    Double RapportStatut(Cardinal ANumero) const;
    // The T2 that goes with a T1, halves rounded to the even number.
    Integer QuotiteT2DuStatut(Cardinal ANumero, Integer AQuotiteT1) const;
    // The ratio is given in ten-thousandths. The first of the nearest statuses, but for one that is left out; 0 when none is
    // nearer to it than 0 is.
    Cardinal StatutDeRapportLePlusProche(Double ARapport, Cardinal ASauf = 0) const;

    bool ProtegerStatut(Cardinal ANumero) { return FProteges.Ajouter(ANumero); }
    bool EstModifiable(Cardinal ANumero) const override { return !FProteges.Contient(ANumero); }
    bool EstSupprimable(Cardinal ANumero) const override { return !FProteges.Contient(ANumero); }
    void ViderContenu(TypeStatutProfesseur& ARecord) const override;

private:
    TArticlesProteges FProteges{*this};
};
