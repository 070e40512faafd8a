#pragma once
// The web server of the product: what it answers, its journals, and the settings that rule it.
#include "http/core/server/OvServeurHttp.h"
#include "http/journals/ListeJournauxHttp.h"
#include "http/product/RoutesEspaces.h"
#include "http/settings/ReglageServeurHttp.h"

struct IServeurHttpSy : virtual IInterface {
    static constexpr TGUID Id = "50F8509E-D469-4096-8415-BE0CD601811A"_guid;

    // Listens on the port of the settings; and logs where; raises when it can't. The environment variable
    // SYSERVEURHTTP_ADRESSE keeps it to one address of the machine.
    virtual void Demarrer() = 0;

    // The routes are declared from outside: most treatments belong to a later layer.
    virtual TAiguilleurHttp& GetAiguilleur() = 0;
    virtual TRoutesEspaces& GetRoutesEspaces() = 0;
    Chaine GetUrlEspace(TypeHttpEspace AEspace) { return GetRoutesEspaces().GetUrlEspace(AEspace); }
};
ACCESSEUR_EXTENSION(ServeurHttpSy)

class TServeurHttpSy : public Implemente<TOvServeurHttp, IServeurHttpSy> {
public:
    TServeurHttpSy(Ref<IPersistanceParametresApplicatif> APersistance, Ref<IGestionParametresServeurHttp> AParametres,
                   TBoucle& ABoucle = TBoucle::Principale());

    void Demarrer() override;
    TAiguilleurHttp& GetAiguilleur() override { return Aiguilleur; }
    TRoutesEspaces& GetRoutesEspaces() override { return FRoutesEspaces; }

private:
    Ref<IActivationJournal> CreerJournaux(TBoucle& ABoucle);
    TTraitementRequeteHttp& DeclarerTraitements();

    TListeJournauxHttp FListeJournaux;
    TRoutesEspaces FRoutesEspaces;
    std::optional<TReglageServeurHttp> FReglage;
};
