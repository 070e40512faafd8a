#pragma once
// The planning of the web server. As long as it is loaded, its photos and documents are kept current on this disk, and the
// texts of the program use its words.
#include "application/base/NetBaseClientServeurSy.h"
#include "netbase/external/GestionnaireCacheFichiersExternes.h"

class TSupNetBaseServeurHttp : public TNetBaseClientServeurSy {
public:
    TSupNetBaseServeurHttp(const TypeCreationNetBase& ACreation, const Chaine& ADossierJournaux);

protected:
    Ref<IResultat> ApresLecture(const Ref<IProgression>& AProgression) override;
    void Decharger() override;
    void AvantDestruction() override;

    // It answers for IGestionnaireCacheFichiersExternes with its cache.
    void* ObtenirInterface(const TGUID& AGuid) override;

private:
    void ArreterFichiersExternes();

    const std::unique_ptr<TGestionnaireCacheFichiersExternes> FCacheFichiersExternes;
};
