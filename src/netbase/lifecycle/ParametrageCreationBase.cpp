#include "netbase/lifecycle/ParametrageCreationBase.h"

#include "netbase/engine/NetBase.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/parameters/ParametresSy_DemiPension.h"
#include "objects/parameters/ParametresSy_EtablissementEntete.h"
#include "objects/parameters/ParametresSy_ModificationTraduction.h"
#include "objects/parameters/ParametresSy_Site.h"
#include "objects/parameters/ParametresSy_StatutProfesseur.h"
#include "objects/parameters/ParametresSy_Taches.h"
#include "objects/parameters/ParametresSy_Temps.h"

namespace {

void InitialiserSelonGrille(TBaseXi& ABaseXi) {
    ABaseXi.Parametres<TParametresSite>().Initialiser();
    ABaseXi.Parametres<TParametresLibelleHeure>().Initialiser();
    auto& demiPension = ABaseXi.Parametres<TParametresDemiPension>();
    demiPension.PlaceDemiJournee = demiPension.PlaceMidi();
}

}  // namespace

void InitialiserParametresBase(TBaseXi& ABaseXi, const TypeGrilleTemps* AGrille) {
    if (AGrille)
        InstallerGrille(ABaseXi.Parametres<TParametresTemps>(), *AGrille);
    else
        ABaseXi.Parametres<TParametresTemps>().Initialiser();
    ABaseXi.Parametres<TParametresConfiguration>().Initialiser();
    ABaseXi.Parametres<TParametresTaches>().Initialiser();
    ABaseXi.Parametres<TParametresEtablissementEntete>().Initialiser();
    ABaseXi.Parametres<TParametresDemiPension>().Initialiser();
    ABaseXi.Parametres<TParametresModificationTraduction>().Initialiser();
    InitialiserSelonGrille(ABaseXi);
    ABaseXi.Parametres<TParametresStatutProfesseur>().Initialiser();
}

void InstallerGrille(TParametresTemps& ATemps, const TypeGrilleTemps& AGrille) {
    ATemps.JoursOuvres = AGrille.JoursOuvres;
    ATemps.PlacesParJour = AGrille.PlacesParJour;
    ATemps.HeuresParJour = AGrille.HeuresParJour;
}

void TParametrageCreationBase::Appliquer(TNetBase& ANetBase) {
    TBaseXi& baseXi = ANetBase.BaseXi();
    InstallerGrille(baseXi.Parametres<TParametresTemps>(), Grille());

    auto& taches = baseXi.Parametres<TParametresTaches>();
    TypeParametresSauvegarde sauvegarde = taches.Sauvegarde;
    sauvegarde.RepertoireSauvegarde = RepertoireSauvegardes;
    taches.Sauvegarde = sauvegarde;
    TypeParametresArchivage archivage = taches.Archivage;
    archivage.RepertoireArchivage = RepertoireSauvegardes;
    taches.Archivage = archivage;

    InitialiserSelonGrille(baseXi);
}
