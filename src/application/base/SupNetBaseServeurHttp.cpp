#include "application/base/SupNetBaseServeurHttp.h"

#include "application/base/UtilitaireModificationTraduction.h"

TSupNetBaseServeurHttp::TSupNetBaseServeurHttp(const TypeCreationNetBase& ACreation, const Chaine& ADossierJournaux)
    : TNetBaseClientServeurSy(ACreation),
      FCacheFichiersExternes(CreerUnique<TGestionnaireCacheFichiersExternes>(*ACreation.BaseXi, ADossierJournaux)) {}

Ref<IResultat> TSupNetBaseServeurHttp::ApresLecture(const Ref<IProgression>& AProgression) {
    Ref<IResultat> resultat = TNetBaseClientServeurSy::ApresLecture(AProgression);
    FCacheFichiersExternes->DemarrerCache(GetNomFichier());
    TModificationTraductionSy::AppliquerModificationTraduction(
        TChoixLangue::TypeChoixLangueEnCours(), BaseXi().Parametres<TParametresModificationTraduction>());
    return resultat;
}

void TSupNetBaseServeurHttp::Decharger() {
    FCacheFichiersExternes->ArreterCache();
    TNetBaseClientServeurSy::Decharger();
}

void* TSupNetBaseServeurHttp::ObtenirInterface(const TGUID& AGuid) {
    if (AGuid == IGestionnaireCacheFichiersExternes::Id)
        return FCacheFichiersExternes->QueryInterface(AGuid);
    return TNetBaseClientServeurSy::ObtenirInterface(AGuid);
}
