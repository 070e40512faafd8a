#include "http/settings/BlackListServeurHttp.h"

#include <tuple>

#include "http/core/server/OvConnexionHttp.h"
#include "http/journals/CustomJournal.h"
#include "http/journals/PageBlackListHttp.h"
#include "platform/PrioriteLigne.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"
#include "platform/time/Horloge.h"

namespace {

TEXTE_TRADUISIBLE(BlackListServeurHttp, Suspension,
                  u"L'adresse %s est suspendue, avec tous ceux qui sont derrière elle. Si c'est celle d'une "
                  u"passerelle, ajoutez-la à IPPRIVILEGIEES.");
TEXTE_TRADUISIBLE(BlackListServeurHttp, ProxyInconnu,
                  u"%0:s transmet des requêtes d'autres adresses, qui sont jugées et suspendues ensemble. Si c'est un "
                  u"proxy de l'établissement, il manque à %1:s une ligne \"%0:s\".");

// What each event adds to the score, in their order.
constexpr Tableau<typeEvenementAccesSurSite, Integer> Sanctions = {{
    20,    // AccesSurPagePublique
    100,   // AccesSurPagePriveRefuse
    -10,   // AccesSurPagePriveAutorise
    0,     // IdentificationAccepte
    50,    // IdentificationRefuse
    -240,  // AuthentificationAccepte
    200,   // AuthentificationRefuse
    0,     // DeConnexionAccepte
    10,    // AccesSurPageBlackList
    0,     // AccesSurGadgetAccepte
    200,   // ChiffrementRessourceIncorrect
}};
// Who has mistyped his password twice opens the page anew, which adds a little: that much of each refusal goes like the rest.
constexpr Integer PartOrdinaireDUnRefus = 10;
constexpr Integer SeuilEntreeEnBlackListSansReponse = 2000;
constexpr Integer RecuperationEnSortieDeBlackList = 300;
constexpr std::size_t NombreMaximalElementBlackList = 2000;

// In minutes; a quarantine by the code that the settings give it.
constexpr Integer DureeMaximumPresenceBlacklist = 30;
constexpr Integer DureesQuarantaine[] = {1, 5, 10, 30, 60, 720, 1440};
constexpr Integer DureeQuarantaineInitiale = 30;
constexpr Integer IntervalleEnMnEnregistrementSurDisque = 10;

void Ajouter(Integer& AScore, Integer ASanction, Integer AMinimum = 0) {
    AScore = Integer(std::clamp<Int64>(Int64(AScore) + ASanction, AMinimum, std::numeric_limits<Integer>::max()));
}

void Juger(TypeEnregistrementBlackList& AEnregistrement, typeEvenementAccesSurSite ATypeAcces) {
    const Integer sanction = Sanctions[ATypeAcces];
    if (ATypeAcces == E_A_IdentificationRefuse || ATypeAcces == E_A_AuthentificationRefuse)
        Ajouter(AEnregistrement.ConnexionsRefusees, sanction - PartOrdinaireDUnRefus);
    else if (ATypeAcces == E_A_AuthentificationAccepte)
        Ajouter(AEnregistrement.ConnexionsRefusees, sanction);
    Ajouter(AEnregistrement.ComportementAnormal, sanction, AEnregistrement.ConnexionsRefusees);
}

Int64 MinutesDepuis(UInt64 ATics) {
    return Int64(TicsMillisecondes() - ATics) / 60'000;
}

// Whether the client asks for somebody else, who isn't the one judged.
bool CacheDAutresClients(const TOvConnexionHttp& AClient, VueChaine AAdresse) {
    const Chaine origine = AClient.AdresseOrigine();
    return !origine.empty() && origine != AAdresse;
}

}  // namespace

TBlackListServeurHttp::TBlackListServeurHttp(Ref<IGestionParametresServeurHttp> AParametres)
    : FParametres(std::move(AParametres)), FEnregistrementEvenement(TicsMillisecondes()) {
    LireAdressesPrivilegiees();
    FParametres->SurModification().Add(Lier<&TBlackListServeurHttp::LireAdressesPrivilegiees>(this));
}

TBlackListServeurHttp::~TBlackListServeurHttp() {
    FParametres->SurModification().Remove(Lier<&TBlackListServeurHttp::LireAdressesPrivilegiees>(this));
}

void TBlackListServeurHttp::AjouterEvenementSurBlackList(const TOvConnexionHttp& AClient,
                                                         typeEvenementAccesSurSite ATypeAcces) {
    PurgerBlackList();
    TypeEnregistrementBlackList& enregistrement = Rajeunir(AClient.AdresseClient());
    ++enregistrement.Acces[ATypeAcces];
    Juger(enregistrement, ATypeAcces);
    bool enBlackList = enregistrement.ComportementAnormal > FSeuilEntreeEnBlackList;
    if (enBlackList && !enregistrement.EnBlackList) {
        ++enregistrement.NombreEntreeEnBlackList;
        if (PeutEtreSuspendue(enregistrement.IpString))
            Consigner(RS_Suspension.Formater(enregistrement.IpString), PrioriteLigne::Avertissement);
    }
    enregistrement.EnBlackList = enBlackList;
    if (!enBlackList || enregistrement.ComportementAnormal > SeuilEntreeEnBlackListSansReponse)
        enregistrement.EnBlackListSansReponse = enBlackList;

    if (!enregistrement.EstUnechaineDeProxy && CacheDAutresClients(AClient, enregistrement.IpString)) {
        enregistrement.EstUnechaineDeProxy = true;
        Consigner(RS_ProxyInconnu.Formater(enregistrement.IpString, THTTPAdressesXForwardedFor::NomFichier),
                  PrioriteLigne::Avertissement);
    }
}

bool TBlackListServeurHttp::EnBlackList(const TOvConnexionHttp& AClient) {
    Chaine adresse = AClient.AdresseClient();
    auto trouve = FParAdresse.find(adresse);
    if (trouve == FParAdresse.end() || !trouve->second->EnBlackList || !PeutEtreSuspendue(adresse))
        return false;
    TypeEnregistrementBlackList& enregistrement = *trouve->second;
    if (MinutesDepuis(enregistrement.TicsDeDerniereConnexion) < DureeQuarantaine())
        return true;
    Ajouter(enregistrement.ConnexionsRefusees, -RecuperationEnSortieDeBlackList);
    Ajouter(enregistrement.ComportementAnormal, -RecuperationEnSortieDeBlackList, enregistrement.ConnexionsRefusees);
    enregistrement.EnBlackList = false;
    enregistrement.EnBlackListSansReponse = false;
    return false;
}

bool TBlackListServeurHttp::PeutEtreSuspendue(VueChaine AAdresse) const {
    return FParametres->GetQuarantaineIPSuspecte() && !FAdressesPrivilegiees.EstUneAdresseAvecPrivilege(AAdresse);
}

void TBlackListServeurHttp::EffacerLaBlacklist() {
    FParAdresse.clear();
    FEnregistrements.clear();
}

void TBlackListServeurHttp::SetNombreDeTentativesAvantBlacklistage(Integer ANombre) {
    Int64 seuil = Int64(ANombre) * Sanctions[E_A_AuthentificationRefuse];
    FSeuilEntreeEnBlackList = Integer(std::clamp<Int64>(seuil, 0, SeuilEntreeEnBlackListSansReponse));
}

std::vector<const TypeEnregistrementBlackList*> TBlackListServeurHttp::GetEnregistrements() {
    PurgerBlackList();
    std::vector<const TypeEnregistrementBlackList*> resultat;
    for (const TypeEnregistrementBlackList& enregistrement : FEnregistrements)
        resultat.push_back(&enregistrement);
    std::sort(resultat.begin(), resultat.end(), [](auto* a, auto* b) {
        return std::tie(a->EnBlackList, a->IpString) < std::tie(b->EnBlackList, b->IpString);
    });
    return resultat;
}

bool TBlackListServeurHttp::NecessaireEnregistrerEvenementSurDisque() const {
    return MinutesDepuis(FEnregistrementEvenement) >= IntervalleEnMnEnregistrementSurDisque;
}

void TBlackListServeurHttp::EnregistrementEvenementSurDisque(VueChaine AConnexionEnCours) {
    TCustomJournal::EcrireDansJournal(u"Blacklist", ComposerInstantane(*this, AConnexionEnCours));
    FEnregistrementEvenement = TicsMillisecondes();
}

// The record of that address, a new one when there is none, as the latest of all.
TypeEnregistrementBlackList& TBlackListServeurHttp::Rajeunir(const Chaine& AAdresse) {
    auto trouve = FParAdresse.find(AAdresse);
    if (trouve != FParAdresse.end()) {
        FEnregistrements.splice(FEnregistrements.end(), FEnregistrements, trouve->second);
    } else {
        if (FEnregistrements.size() >= NombreMaximalElementBlackList) {
            auto libre = std::find_if(FEnregistrements.begin(), FEnregistrements.end(),
                                      [](auto& AEnregistrement) { return !AEnregistrement.EnBlackList; });
            Supprimer(libre == FEnregistrements.end() ? FEnregistrements.begin() : libre);
        }
        FEnregistrements.emplace_back().IpString = AAdresse;
        FParAdresse.emplace(FEnregistrements.back().IpString, std::prev(FEnregistrements.end()));
    }
    FEnregistrements.back().DateDeDerniereConnexion = MaintenantUtc();
    FEnregistrements.back().TicsDeDerniereConnexion = TicsMillisecondes();
    return FEnregistrements.back();
}

void TBlackListServeurHttp::Supprimer(Enregistrements::iterator AEnregistrement) {
    FParAdresse.erase(AEnregistrement->IpString);
    FEnregistrements.erase(AEnregistrement);
}

// Forgets the addresses that don't call any more. One in quarantine is released first, when that has passed, and goes next.
void TBlackListServeurHttp::PurgerBlackList() {
    for (auto suivant = FEnregistrements.begin(); suivant != FEnregistrements.end();) {
        auto enregistrement = suivant++;
        Int64 minutes = MinutesDepuis(enregistrement->TicsDeDerniereConnexion);
        if (minutes < DureeMaximumPresenceBlacklist)
            return;
        if (!enregistrement->EnBlackList)
            Supprimer(enregistrement);
        else if (minutes >= DureeQuarantaine())
            enregistrement->EnBlackList = false;
    }
}

void TBlackListServeurHttp::LireAdressesPrivilegiees() {
    FAdressesPrivilegiees = THTTPGestionAdressesAvecPrivilege(FParametres->GetIPPrivilegiees());
}

// The settings count once they have been saved.
Integer TBlackListServeurHttp::DureeQuarantaine() const {
    Integer code = FParametres->GetDureeQuarantaineIPSuspecte();
    bool connue = FParametres->SecuriteEnregistree() && code >= 0 && code < Integer(std::size(DureesQuarantaine));
    return connue ? DureesQuarantaine[code] : DureeQuarantaineInitiale;
}
