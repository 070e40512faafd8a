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
    void AppliquerLesMots();
    void SuivreLesMots(bool ASuivre);
    void SurChangementDesMots(TPublisher& ASender, std::span<const Chaine> AEvenement, const void* AArg);

    const std::unique_ptr<TGestionnaireCacheFichiersExternes> FCacheFichiersExternes;
    TMinuterie FMots{TBoucle::Principale(), [this] { AppliquerLesMots(); }};
};
