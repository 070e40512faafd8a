#include "objects/tables/BaseXiSy.h"

#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/parameters/ParametresSy_DemiPension.h"
#include "objects/parameters/ParametresSy_EtablissementEntete.h"
#include "objects/parameters/ParametresSy_IndispoParDefaut.h"
#include "objects/parameters/ParametresSy_ModificationTraduction.h"
#include "objects/parameters/ParametresSy_Proprietes.h"
#include "objects/parameters/ParametresSy_Site.h"
#include "objects/parameters/ParametresSy_StatutProfesseur.h"
#include "objects/parameters/ParametresSy_Taches.h"
#include "objects/values/Type_SemaineEtPlace.h"

// A table refers only to itself and to those before it, so a base can be filled in this order.
// clang-format off
#define TABLES_SY(M) \
    M(TXiCivilite)
// clang-format on

#define DECLARER_TABLE(T) \
    struct T;             \
    extern const ClasseXi Classe_##T;
TABLES_SY(DECLARER_TABLE)

TBaseXiSy::TBaseXiSy() = default;
TBaseXiSy::~TBaseXiSy() = default;

void TBaseXiSy::CreerParametres() {
    AjouterParametres(std::make_unique<TParametresConfiguration>());
    AjouterParametres(std::make_unique<TParametresEtablissementEntete>());
    AjouterParametres(std::make_unique<TParametresIndispoParDefaut>());
    AjouterParametres(std::make_unique<TParametresModificationTraduction>());
    AjouterParametres(std::make_unique<TParametresProprietes>());
    AjouterParametres(std::make_unique<TParametresStatutProfesseur>());
    AjouterParametres(std::make_unique<TParametresTaches>());
    AjouterParametres(std::make_unique<TParametresTemps>());
    AjouterParametres(std::make_unique<TParametresLibelleHeure>(Parametres<TParametresTemps>()));
    AjouterParametres(std::make_unique<TParametresDemiPension>(Parametres<TParametresLibelleHeure>()));
    AjouterParametres(std::make_unique<TParametresSite>(Parametres<TParametresTemps>()));

    FFactorySemaineEtPlace = std::make_unique<TFactoryTypeSemaineEtPlace>(Parametres<TParametresLibelleHeure>());
}

// The defaults of the hour labels, the lunch break and the sites are worked out from the time grid.
void TBaseXiSy::InitialiserParametres() {
    Parametres<TParametresConfiguration>().Initialiser();
    Parametres<TParametresTemps>().Initialiser();
    Parametres<TParametresProprietes>().Initialiser();
    Parametres<TParametresLibelleHeure>().Initialiser();
    Parametres<TParametresDemiPension>().Initialiser();
    Parametres<TParametresEtablissementEntete>().Initialiser();
    Parametres<TParametresModificationTraduction>().Initialiser();
    Parametres<TParametresSite>().Initialiser();
    Parametres<TParametresStatutProfesseur>().Initialiser();
    Parametres<TParametresTaches>().Initialiser();
    Parametres<TParametresIndispoParDefaut>().Initialiser();
}

void TBaseXiSy::CreerTables() {
#define AJOUTER_TABLE(T) AjouterTable(Classe_##T);
    TABLES_SY(AJOUTER_TABLE)
}

void TBaseXiSy::DeclarerTablesParGenre() {}
