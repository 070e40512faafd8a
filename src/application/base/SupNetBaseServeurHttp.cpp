/*
 * Ties three services to the loaded life of a planning: the cache of external files, their
 * publication by the HTTP server, and the replacement of words in the program's texts.
 * ApresLecture starts them once the base class has finished its own work. Decharger and
 * AvantDestruction stop them before the base class takes its turn, because they work on the tables
 * and parameters of this base.
 */
#include "application/base/SupNetBaseServeurHttp.h"

#include "application/base/UtilitaireModificationTraduction.h"
#include "http/product/ServeurHttpSy.h"
#include "http/published/external/GestionnaireFichiersPubliesDirevIri.h"
#include "objects/tables/documents/TableCP_FichierExterne.h"

TSupNetBaseServeurHttp::TSupNetBaseServeurHttp(const TypeCreationNetBase& ACreation, const Chaine& ADossierJournaux)
    : TNetBaseClientServeurSy(ACreation),
      FCacheFichiersExternes(CreerUnique<TGestionnaireCacheFichiersExternes>(*ACreation.BaseXi, ADossierJournaux)) {}

Ref<IResultat> TSupNetBaseServeurHttp::ApresLecture(const Ref<IProgression>& AProgression) {
    // The result is kept and returned as it is: the services start even when it carries errors.
    Ref<IResultat> resultat = TNetBaseClientServeurSy::ApresLecture(AProgression);
    FCacheFichiersExternes->DemarrerCache(GetNomFichier());
    if (Ref<IServeurHttpSy> serveur = GetServeurHttpSy())
        serveur->GetGestionnaireFichiersPublies().DemarrerSynchronisation(BaseXi(), BaseXi().Xi<TXiFichierExterne>());
    // The words are applied once directly, as the subscription reports later changes and not the
    // present values.
    AppliquerLesMots();
    SuivreLesMots(true);
    return resultat;
}

void TSupNetBaseServeurHttp::AppliquerLesMots() {
    TModificationTraductionSy::AppliquerModificationTraduction(
        TChoixLangue::TypeChoixLangueEnCours(), BaseXi().Parametres<TParametresModificationTraduction>());
}

void TSupNetBaseServeurHttp::SuivreLesMots(bool ASuivre) {
    // The timer is stopped whether following begins or ends. On unloading, a pending run would
    // otherwise read the parameters of a base that is going away.
    FMots.Arreter();
    BaseXi().Publisher().GestionAbonnementParametreBase(
        ASuivre, Lier<&TSupNetBaseServeurHttp::SurChangementDesMots>(this),
        BaseXi().Parametres<TParametresModificationTraduction>(), {}, cNotifApresModification);
}

// Several words may change at once: the texts are gone through behind the last one.
void TSupNetBaseServeurHttp::SurChangementDesMots(TPublisher&, std::span<const Chaine>, const void*) {
    constexpr Cardinal delaiMs = 100;
    // With changes at 0 and 60 ms, the texts are gone through once, at about 160 ms.
    FMots.Demarrer(delaiMs);
}

void TSupNetBaseServeurHttp::Decharger() {
    SuivreLesMots(false);
    ArreterFichiersExternes();
    TNetBaseClientServeurSy::Decharger();
}

// A base may be freed without having been closed, and the HTTP server would keep its table of files.
void TSupNetBaseServeurHttp::AvantDestruction() {
    // After a normal closing the services are already stopped, and the test avoids doing it twice.
    if (EstChargee()) {
        SuivreLesMots(false);
        ArreterFichiersExternes();
    }
    TNetBaseClientServeurSy::AvantDestruction();
}

void TSupNetBaseServeurHttp::ArreterFichiersExternes() {
    if (Ref<IServeurHttpSy> serveur = GetServeurHttpSy())
        serveur->GetGestionnaireFichiersPublies().StopperSynchronisation();
    FCacheFichiersExternes->ArreterCache();
}

void* TSupNetBaseServeurHttp::ObtenirInterface(const TGUID& AGuid) {
    if (AGuid == IGestionnaireCacheFichiersExternes::Id)
        return FCacheFichiersExternes->QueryInterface(AGuid);
    return TNetBaseClientServeurSy::ObtenirInterface(AGuid);
}
