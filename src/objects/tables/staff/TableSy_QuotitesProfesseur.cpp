#include "objects/tables/staff/TableSy_QuotitesProfesseur.h"

#include "objects/engine/BaseXi.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/staff/TableSy_StatutProfesseur.h"

CLASSE_TABLE(TXiQuotitesProfesseur)

void TXiQuotitesProfesseur::QuotitesParDefaut(Cardinal AProfesseur, TypeQuotitesProfesseur& ARecord) const {
    const TypeRessource* professeur = Base().Xi<TXiRessource>().GetArticle(AProfesseur);
    Integer service = professeur ? professeur->QuotiteService : 0;
    TypeDomaine semaines = DomaineAnnee;
    if (Base().Parametres<TParametresConfiguration>().ActivationCFA) {
        const TXiStatutProfesseur& statuts = Base().Xi<TXiStatutProfesseur>();
        const TypeStatutProfesseur& statut =
            statuts.GetArticleOuVide(professeur ? professeur->NumeroStatut : statuts.StatutParDefaut());
        semaines = statut.DomaineApplication;
        if (!professeur)
            service = statut.Quotite;
    }

    ARecord = {.NumeroProfesseur = AProfesseur};
    if (Integer nombre = semaines.NombreSemaines())
        ARecord.Quotites.Remplir(service / nombre, semaines);
}
