#pragma once
// Keeps a score for each client address that calls the web functions: what goes wrong adds to it, what goes well takes from it.
// Above a threshold the address is in quarantine, and refused for as long as the settings say. What refused logins have added,
// only accepted ones and the end of a quarantine take back: a guesser could make any number of good calls between two tries.
//
// The address is TOvConnexionHttp's AdresseClient: all who come through a proxy that the server doesn't believe share one.
#include <list>
#include <unordered_map>

#include "foundation/objects/Description.h"
#include "http/settings/AdressesAvecPrivilege.h"
#include "http/settings/ParametresServeurHttp.h"

class TOvConnexionHttp;

// What became of a call.
ENUMERATION(typeEvenementAccesSurSite, E_A_AccesSurPagePublique, E_A_AccesSurPagePriveRefuse,
            E_A_AccesSurPagePriveAutorise, E_A_IdentificationAccepte, E_A_IdentificationRefuse,
            E_A_AuthentificationAccepte, E_A_AuthentificationRefuse, E_A_DeConnexionAccepte, E_A_AccesSurPageBlackList,
            E_A_AccesSurGadgetAccepte, E_A_ChiffrementRessourceIncorrect)

struct TypeEnregistrementBlackList {
    Chaine IpString;
    bool EnBlackList = false;
    bool EnBlackListSansReponse = false;  // far above the threshold
    Integer NombreEntreeEnBlackList = 0;
    Integer ComportementAnormal = 0;                    // the score
    Integer ConnexionsRefusees = 0;                     // the part of it that other calls don't lower
    Tableau<typeEvenementAccesSurSite, Integer> Acces;  // how many of each
    TDateTime DateDeDerniereConnexion;                  // in UTC, for display
    UInt64 TicsDeDerniereConnexion = 0;                 // a clock that is set back prolongs no quarantine
    bool EstUnechaineDeProxy = false;                   // it has asked for others, whom the server can't tell apart
};

struct IBlackListServeurHttp : virtual IInterface {
    static constexpr TGUID Id = "169C8C92-02FF-499C-9D59-A882E06736A9"_guid;

    virtual void AjouterEvenementSurBlackList(const TOvConnexionHttp& AClient,
                                              typeEvenementAccesSurSite ATypeAcces) = 0;
    // Whether the request must be refused. The first one after a quarantine lowers the score.
    virtual bool EnBlackList(const TOvConnexionHttp& AClient) = 0;
    virtual void EffacerLaBlacklist() = 0;
    // Moves the threshold: so many wrong passwords in a row are borne, ten at the most.
    virtual void SetNombreDeTentativesAvantBlacklistage(Integer ANombre) = 0;

    // Those in quarantine last, then by address. Good until the next call.
    virtual std::vector<const TypeEnregistrementBlackList*> GetEnregistrements() = 0;

    // Every ten minutes, whoever handles the calls has the records and the web sessions written to the journal
    // "Blacklist". The sessions come as ComposerPageConnexionEnCours takes them.
    virtual bool NecessaireEnregistrerEvenementSurDisque() const = 0;
    virtual void EnregistrementEvenementSurDisque(VueChaine AConnexionEnCours) = 0;
};
ACCESSEUR_EXTENSION(BlackListServeurHttp)

class TBlackListServeurHttp : public Implemente<TObjetInterfacable, IBlackListServeurHttp> {
public:
    explicit TBlackListServeurHttp(Ref<IGestionParametresServeurHttp> AParametres);
    ~TBlackListServeurHttp() override;

    void AjouterEvenementSurBlackList(const TOvConnexionHttp& AClient, typeEvenementAccesSurSite ATypeAcces) override;
    bool EnBlackList(const TOvConnexionHttp& AClient) override;
    void EffacerLaBlacklist() override;
    void SetNombreDeTentativesAvantBlacklistage(Integer ANombre) override;
    std::vector<const TypeEnregistrementBlackList*> GetEnregistrements() override;
    bool NecessaireEnregistrerEvenementSurDisque() const override;
    void EnregistrementEvenementSurDisque(VueChaine AConnexionEnCours) override;

private:
    using Enregistrements = std::list<TypeEnregistrementBlackList>;

    bool PeutEtreSuspendue(VueChaine AAdresse) const;
    TypeEnregistrementBlackList& Rajeunir(const Chaine& AAdresse);
    void Supprimer(Enregistrements::iterator AEnregistrement);
    void PurgerBlackList();
    void LireAdressesPrivilegiees();
    Integer DureeQuarantaine() const;

    Ref<IGestionParametresServeurHttp> FParametres;
    THTTPGestionAdressesAvecPrivilege FAdressesPrivilegiees;  // never refused
    Integer FSeuilEntreeEnBlackList = 418;
    Enregistrements FEnregistrements;  // by the date of the last call, the oldest first
    std::unordered_map<VueChaine, Enregistrements::iterator> FParAdresse;
    UInt64 FEnregistrementEvenement;  // the last one on disk, in TicsMillisecondes
};
