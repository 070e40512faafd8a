#include "netbase/engine/NetBase.h"

#include "foundation/product/I_InformationApplication.h"
#include "foundation/settings/ObjRegistre.h"
#include "foundation/values/OvFactoryGUID.h"
#include "netbase/engine/ErreursNetBase.h"
#include "netbase/engine/NetXi.h"
#include "netbase/engine/PersistanceBidonPourIdentsAuto.h"
#include "netbase/file/FichierNetBase.h"
#include "objects/engine/GestionCourant.h"
#include "platform/files/Fichiers.h"
#include "serialisation/types/DictionnaireConvertisseurs.h"
#include "transport/services/ProxyServiceInvocable.h"

TEXTE_TRADUISIBLE(NetBase, DonneeEnDouble, u"La netdonnee %s existe déjà");
TEXTE_TRADUISIBLE(NetBase, FlushEnErreur, u"Flush en erreur");
TEXTE_TRADUISIBLE(NetBase, FermetureSurFlush, u"Erreur écriture fichier : fermeture base");
TEXTE_TRADUISIBLE(NetBase, Flush, u"Erreur écriture fichier : Flush");

TNetBase::TNetBase(const TypeCreationNetBase& ACreation)
    : FNumero(ACreation.Numero),
      FOptions(ACreation.Options),
      FBaseXi(ACreation.BaseXi),
      FInstanciateur(ACreation.Instanciateur),
      FEvenementsExternes(ACreation.EvenementsExternes) {}

TNetBase::~TNetBase() = default;

void TNetBase::ApresConstruction() {
    if (FInstanciateur) {
        FFormatters = FInstanciateur->CreerListeFormatters();
        FFichier = FInstanciateur->CreerFichierParametres(*this);
        FSession = FInstanciateur->CreerSessionDeTravail(*this);
    } else {
        FSession = Creer<TNetSessionDeTravail>(FEvenements);
    }
    if (EstDansEtat(ENB_SansInstanciateur))
        FInstanciateur = nullptr;
    SetBaseXi(std::exchange(FBaseXi, nullptr));
}

void TNetBase::AvantDestruction() {
    if (FInstanciateur)
        FInstanciateur->Depublier(*this);
    FConvertisseurs.reset();
    SetProxiesDistants(nullptr);
    SetProxiesLocaux(nullptr);
    ViderNetDonnees();
    SetBaseXi(nullptr);
    Notifier(evt_DestructionBase);
}

TCustomNetDonnee* TNetBase::GetNetDonneeParNom(VueChaine ANomDonnee) const {
    auto donnee = FTraducteurNoms ? FNetDonnees.find(FTraducteurNoms->TraduireNomNetDonnee(ANomDonnee, FVersionOrigine))
                                  : FNetDonnees.find(ANomDonnee);
    return donnee == FNetDonnees.end() ? nullptr : donnee->second.get();
}

TNetXi* TNetBase::GetNetTableParNom(VueChaine ANomTable) const {
    return dynamic_cast<TNetXi*>(GetNetDonneeParNom(ANomTable));
}

TNetXi* TNetBase::CreerNetTable(const ClasseNetXi& ANetXiClass, CleTable AClasseXi, const TypeVersion& AVersionMinimale,
                                VueChaine ANom) {
    TXiClientServeur_* tableXi = BaseXi().GetTableFromType(AClasseXi);
    if (!ANetXiClass || FVersion < AVersionMinimale) {
        if (tableXi && !EstDansEtat(ENB_SansInstanciateur))
            FPersistancesBidon.push_back(std::make_unique<TPersistanceBidonPourIdentsAuto>(*tableXi));
        return nullptr;
    }
    std::unique_ptr<TNetXi> creee = ANetXiClass({*this, Chaine(ANom), AVersionMinimale, tableXi});
    TNetXi* table = creee.get();
    AjouterNetDonnee(std::move(creee));
    return table;
}

void TNetBase::AjouterParametresBase(std::unique_ptr<TCustomNetDonnee> ADonnee) {
    AjouterNetDonnee(std::move(ADonnee));
}

void TNetBase::AjouterNetDonnee(std::unique_ptr<TCustomNetDonnee> ADonnee) {
    TCustomNetDonnee& donnee = *ADonnee;
    if (!FNetDonnees.try_emplace(donnee.GetNom(), std::move(ADonnee)).second)
        throw EListError(RS_DonneeEnDouble.Formater(donnee.GetNom()));
    if (auto* table = dynamic_cast<TNetXi*>(&donnee))
        FNetTables.push_back(table);
    if (FFichier)
        FFichier->AjouterNetDonnee(donnee);
}

void TNetBase::ViderNetDonnees() {
    FNetTables.clear();
    FPersistancesBidon.clear();
    std::exchange(FNetDonnees, {});  // no item finds another while it dies
}

TypeVersion TNetBase::GetVersionApplication() const {
    return GetInformationApplication()->GetVersionApplication();
}

void TNetBase::SetVersion(TypeVersion AVersion, bool AAussiOrigine) {
    bool memesFormes = AVersion.Couper(3) == FVersion.Couper(3);
    if (!memesFormes && !FVersion.Numeros.empty() && FVersion.Couper(2) < AVersion.Couper(2))
        NouvelleIdentite();
    FVersion = std::move(AVersion);
    if (AAussiOrigine)
        FVersionOrigine = FVersion;
    if (memesFormes)
        return;

    // The old items go first: a table that dies takes the persistence from its object table.
    ViderNetDonnees();
    if (FVersion.Couper(3) == TypeVersion().Couper(3)) {
        FVersionOrigine = {};
        return;
    }
    TypeVersion application = GetVersionApplication();
    if (FVersion != application)
        FConvertisseurs = std::make_unique<TDictionnaireConvertisseurs>();
    InstancierNetTables();
    if (FVersion.Couper(3) < application.Couper(3))
        EntrerEtat(ENB_AConvertir);
    else
        QuitterEtat(ENB_AConvertir);
}

void TNetBase::NouvelleIdentite() {
    FIdentite = TOvFactoryGUID::CreateGUID();
}

void TNetBase::EntrerEtat(TypeEtatNetBase AEtat) {
    if (!BitEtat(AEtat) || EstDansEtat(AEtat))
        return;
    for (TNetXi* table : FNetTables)
        table->NotifierEntreeEtat(AEtat);
    FOptions |= BitEtat(AEtat);
}

void TNetBase::QuitterEtat(TypeEtatNetBase AEtat) {
    if (!EstDansEtat(AEtat))
        return;
    FOptions &= ~BitEtat(AEtat);
    for (TNetXi* table : FNetTables)
        table->NotifierSortieEtat(AEtat);
}

Chaine TNetBase::GetNomAffichage() const {
    return Chaine(NomDeFichier(FNomFichier));
}

bool TNetBase::SetNomFichier(VueChaine AChemin, bool ASansFichier) {
    Chaine chemin = AChemin.empty() ? Chaine() : CheminComplet(AChemin);
    if (!ASansFichier) {
        GetFichier().SetNomFichier(chemin, true);
        chemin = GetFichier().GetNomFichier();
    }
    if (chemin != FNomFichier) {
        FNomFichier = std::move(chemin);
        Notifier(evt_NomBaseChange);
    }
    return true;
}

Chaine TNetBase::GetNomFichierParametresUtilisateur(Byte AGenre, Cardinal ANumero) const {
    return NomFichierPreferencesUtilisateur(FNomFichier, AGenre, ANumero);
}

Chaine TNetBase::GetNomFichierImpressionUtilisateur(Byte AGenre, Cardinal ANumero) const {
    return NomFichierImpressionUtilisateur(FNomFichier, AGenre, ANumero);
}

TFichierNetBase& TNetBase::GetFichier() const {
    if (!FFichier)
        ErreurAccesNul();
    return *FFichier;
}

void TNetBase::SetProxiesLocaux(std::unique_ptr<TListeProxiesServicesInvocables> AListe) {
    FProxiesLocaux.swap(AListe);
    ChoisirProxies();
}

void TNetBase::SetProxiesDistants(std::unique_ptr<TListeProxiesServicesInvocables> AListe) {
    FProxiesDistants.swap(AListe);
    ChoisirProxies();
}

TListeProxiesServicesInvocables* TNetBase::GetProxies() const {
    return FProxiesDistants ? FProxiesDistants.get() : FProxiesLocaux.get();
}

void TNetBase::EntrerModeLocal() {
    ++FCompteurLocal;
    ChoisirProxies();
}

void TNetBase::SortirModeLocal() {
    FCompteurLocal = std::max(FCompteurLocal - 1, 0);
    ChoisirProxies();
}

void TNetBase::ChoisirProxies() {
    if (FBaseXi && !EstDansEtat(ENB_SansInstanciateur))
        FBaseXi->SetProxies(FCompteurLocal ? FProxiesLocaux.get() : GetProxies());
}

bool TNetBase::DebutModification() {
    return !std::exchange(FEnModification, true);
}

void TNetBase::FinModification() {
    FEnModification = false;
    if (!FFichier || !FFichier->EcrituresEnAttente())
        return;
    try {
        FFichier->Vider();
    } catch (const EExceptionEcritureFichierPhysique&) {
        JournaliserAnomalieBase(RS_FlushEnErreur.Texte(), RS_FermetureSurFlush.Texte());
        FermerBase();
        throw EExceptionArretServeurNecessaire(CreerErreur(RS_Flush));
    }
}

TBaseXi& TNetBase::BaseXi() const {
    if (!FBaseXi)
        ErreurAccesNul();
    return *FBaseXi;
}

void TNetBase::SetBaseXi(TBaseXi* ABaseXi) {
    FBaseXi = ABaseXi;
    ChoisirProxies();
}

void TNetBase::SauverCourants() {
    for (TNetXi* table : FNetTables) {
        if (table->GetTableXi())
            table->TableXi().GestionCourant()->Sauver();
    }
}

void TNetBase::RestaurerCourants() {
    for (TNetXi* table : FNetTables) {
        if (table->GetTableXi())
            table->TableXi().GestionCourant()->Restaurer();
    }
}

void TNetBase::MemoriserBaseRecente() {
    MemoriserBase(FNomFichier);
}

void TNetBase::Notifier(TypeEvenementNetBase AEvenement) {
    FEvenements.Event<TEvenementNetBase>().Invoke(*this, AEvenement);
}

void TNetBase::NotifierOuverture(TypeOperationOuverture AEvenement) {
    if (FEvenementsExternes && FBaseXi)
        FEvenementsExternes->Event<TNotifOpenCloseBaseXi>().Invoke(*FBaseXi, AEvenement);
}

TEtatPassager::TEtatPassager(TNetBase& ANetBase, TypeEtatNetBase AEtat)
    : FNetBase(ANetBase), FEtat(AEtat), FDejaDansEtat(ANetBase.EstDansEtat(AEtat)) {
    FNetBase.EntrerEtat(FEtat);
}

TEtatPassager::~TEtatPassager() {
    if (!FDejaDansEtat)
        FNetBase.QuitterEtat(FEtat);
}
