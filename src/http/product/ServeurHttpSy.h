#pragma once
// The web server of the product: what it answers, its journals, and the settings that rule it.
#include "http/core/server/OvServeurHttp.h"
#include "http/journals/ListeJournauxHttp.h"
#include "http/product/RoutesEspaces.h"
#include "http/settings/ReglageServeurHttp.h"

class TDeclarationFichiersHttp;
class TGestionnaireFichiersPubliesDirevIri;
class TGestionnaireTraductionHttp;

struct IServeurHttpSy : virtual IInterface {
    static constexpr TGUID Id = "50F8509E-D469-4096-8415-BE0CD601811A"_guid;

    // Listens on the port of the settings; and logs where; raises when it can't. The environment variable
    // SYSERVEURHTTP_ADRESSE keeps it to one address of the machine.
    virtual void Demarrer() = 0;
    virtual Word GetPortEcoute() const = 0;

    // What it publishes besides pages: the web client's files, the planning's documents, the client's texts.
    virtual TDeclarationFichiersHttp& GetDeclarationFichiers() = 0;
    virtual TGestionnaireFichiersPubliesDirevIri& GetGestionnaireFichiersPublies() = 0;
    virtual TGestionnaireTraductionHttp& GetGestionnaireTraduction() = 0;

    virtual TListeJournauxHttp& GetListeJournaux() = 0;

    // The routes are declared from outside: most treatments belong to a later layer.
    virtual TAiguilleurHttp& GetAiguilleur() = 0;
    virtual TOvServeurHttp& GetServeur() = 0;  // for its hooks
    virtual TRoutesEspaces& GetRoutesEspaces() = 0;
    Chaine GetUrlEspace(TypeHttpEspace AEspace) { return GetRoutesEspaces().GetUrlEspace(AEspace); }
    // The same without its "/", for links beside the page.
    Chaine GetNomEspace(TypeHttpEspace AEspace) { return GetUrlEspace(AEspace).erase(0, 1); }
};
ACCESSEUR_EXTENSION(ServeurHttpSy)

// The last step of the start: says which of the client's files are missing or altered, and outside debug mode raises.
void VerifierFichiersPublies();

class TServeurHttpSy : public Implemente<TOvServeurHttp, IServeurHttpSy> {
public:
    TServeurHttpSy(Ref<IPersistanceParametresApplicatif> APersistance, Ref<IGestionParametresServeurHttp> AParametres,
                   TBoucle& ABoucle = TBoucle::Principale());
    ~TServeurHttpSy() override;

    void Demarrer() override;
    Word GetPortEcoute() const override { return PortEcoute(); }
    TDeclarationFichiersHttp& GetDeclarationFichiers() override { return *FDeclarationFichiers; }
    TGestionnaireFichiersPubliesDirevIri& GetGestionnaireFichiersPublies() override { return *FFichiersPublies; }
    TGestionnaireTraductionHttp& GetGestionnaireTraduction() override { return *FTraduction; }
    TListeJournauxHttp& GetListeJournaux() override { return FListeJournaux; }
    TAiguilleurHttp& GetAiguilleur() override { return Aiguilleur; }
    TOvServeurHttp& GetServeur() override { return *this; }
    TRoutesEspaces& GetRoutesEspaces() override { return FRoutesEspaces; }

private:
    void CreerCompresseur();
    Ref<IActivationJournal> CreerJournaux(TBoucle& ABoucle);
    TTraitementRequeteHttp& DeclarerTraitements();

    const std::unique_ptr<TGestionnaireFichiersPubliesDirevIri> FFichiersPublies;
    const std::unique_ptr<TDeclarationFichiersHttp> FDeclarationFichiers;
    const std::unique_ptr<TGestionnaireTraductionHttp> FTraduction;
    TListeJournauxHttp FListeJournaux;
    TRoutesEspaces FRoutesEspaces;
    std::optional<TReglageServeurHttp> FReglage;
};
