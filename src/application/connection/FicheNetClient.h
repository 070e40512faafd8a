#pragma once
// Owns the clients of the controller and of the data server, and turns what happens to them into states of the machine
// (transport/connection/I_MachineEtatClient.h), whose actions it carries out in turn.
//
// Every failure ends the attempt in state 0, is told in one line, and is followed by another attempt. When several things go
// wrong together, the first that has something to say is the one told. Where somebody sits before the program, he gives what is
// missing, and what he ends stays ended.
#include "application/connection/JournalConnexion.h"
#include "application/connection/Reprise.h"
#include "foundation/containers/EnsembleTrie.h"
#include "transport/clients/OvClientControleur.h"
#include "transport/clients/OvClientDonnees.h"
#include "transport/connection/I_MachineEtatClient.h"
#include "transport/connection/ParametresReseauClientSy.h"
#include "transport/exclusive/I_ManipulationEtatModeExclusif.h"

class TFicheNetClient : public TObjet {
public:
    // The names under which the settings of the connection are kept.
    static constexpr VueChaine JeuRegistre = u"Registre", JeuLigneDeCommande = u"LigneDeCommande";

    // Reads these settings; the identity may be missing.
    TFicheNetClient(TMulticastEventsManager& AEvenements, std::optional<TypeIdentiteConnexion> AIdentite);

    const Ref<TOvClientControleur> ClientControleur;
    const Ref<TOvClientDonnees> ClientDonnees;
    // The account that was stored, or the last one that a peer has accepted.
    const std::optional<TypeIdentiteConnexion>& Identite() const { return FIdentite; }
    TMultiParametresReseau& JeuxParametres() { return FParametresReseau; }
    const TParametresReseauClientSy& ParametresReseau() const;
    // Of the data server that was last reached; empty before.
    const Chaine& NomPlanning() const { return FNomPlanning; }
    // Without its extension.
    const Chaine& NomFichierBase() const { return FSession.NomFichierBase; }

    // Starts the first attempt, or says what is missing for one.
    void Demarrer();
    // Stops publishing, lets the queued inputs leave for ten seconds at the most, closes the base and quits the loop.
    void ArreterEnOrdre();

    // What is asked for in a window: FicheNetClientFenetre.cpp. Entries that people have made leave first.
    void SeConnecter();  // anew, with the current settings and a login to be typed
    void SeDeconnecter();
    bool EstDeconnectee() const { return FDeconnectee; }
    // Since the last time that it answered, or that somebody connected.
    bool ControleurIntrouvable() const { return FControleurIntrouvable; }
    // By the controller, for this run of the program.
    void PublierPlanning(const Chaine& ANom);
    bool PlanningChoisi() const { return FPlanningChoisi; }
    // Of state 24.
    bool LoginAutomatique() const { return FLoginAutomatique; }
    void ValiderLogin(const TypeIdentiteConnexion& AIdentite);
    void AnnulerLogin();
    // At the controller, from a state in which its link rests.
    bool PeutSeLoguerAuControleur() const;
    void DemanderLoginControleur();
    void ValiderLoginControleur(const TypeIdentiteConnexion& AIdentite);
    void AnnulerLoginControleur();

    // What the states do, in the order of the road.
    void Rechercher();
    void ChoisirPlanning();
    void EnvoyerLoginControleur();
    void GuetterPlanning();
    void PreparerLogin();
    void EnvoyerLogin();
    void ChargerBase();
    void Publier();
    // And after a failure.
    void Echouer(TypeMessageReseau AMessage = {});
    void Suspendre();
    void AttendreReprise();

protected:
    void ApresConstruction() override;
    void AvantDestruction() override;

private:
    TOvClient& Client(Pair APair) const;
    void ConfigurerClient(Pair APair);
    void SuivreControleur();
    void SuivreServeur();
    void LireParametres();
    void ArreterClients();
    void TimerRechercheTimer();

    bool VerifierVersion(Pair APair, const TypeVersion& AVersion);
    void ProposerMiseAJour(Pair APair, const TypeVersion& AVersion);
    bool SurReceptionHost(Pair APair, const TypeEnvoiHostServeur& AHost);
    void SurErreurSocket(Pair APair, TErrorEvent AErreur, const Chaine& ACause);
    void SurDeconnexionApplicatif(Pair APair, const TypeEnvoiDeconnexion& ANotice);
    void SurChangementProfil(TypeGenreModif ACommande, Cardinal AIdent);
    void SurReponseLogin(const TypeFinLogin& AFin);
    void SurRefusLogin(TypeResultatReponseLogin AResultat);
    void SurReponseLoginControleur(const TypeFinLogin& AFin);
    void RedemanderLogin(TypeResultatReponseLogin AResultat);
    void Interrompre();
    void SurDeconnexionServeur();

    // The base: FicheNetClientBase.cpp.
    void RecevoirBase();
    void DeconnecterServeur();
    void FermerBaseApresLesSaisies();
    void AbandonnerSaisies();
    void FigerBase();
    void OnChangementModeExclusif(const TypeChangementModeExclusif& AChangement);
    void AppliquerChangementModeExclusif(const TypeChangementModeExclusif& AChangement);
    void ActualiserDroitDeModifier() const;

    TMulticastEventsManager& FEvenements;
    const Ref<IMachineEtatClients> FMachine;
    TMultiParametresReseau FParametresReseau;
    Chaine FPlanningAPublier;
    bool FPlanningChoisi = false;  // by PublierPlanning, and not by the settings
    std::optional<TypeIdentiteConnexion> FIdentite;
    std::optional<TypeIdentiteConnexion> FIdentiteSaisie;  // not accepted yet
    bool FLoginAutomatique;                                // nobody needs to type it

    TJournalConnexion FJournal;
    TypeMessageReseau FMessage;  // why the attempt has failed
    TReprise FReprise;
    Cardinal FProchainEssaiMs = 0;
    TypeEnsembleString FMisesAJourProposees;  // each version once
    bool FInterrompue = false;                // on request, which is no failure
    bool FDeconnectee = false;                // until SeConnecter
    bool FControleurIntrouvable = false;
    std::array<TDateTime, 2> FSuspensionJusqua;  // by peer
    bool FDesactivationParControleur = false;    // its link is closed because it has served its turn
    TMinuterie FTimerReprise;
    TMinuterie FTimerRecherche;
    TMinuterie FTimerArret;

    // Of the present connection to the data server.
    struct Session {
        Chaine IdentifiantBase;
        Chaine NomFichierBase;
        bool ModificationAccordee = false;
        bool BaseChargee = false;
        bool BasePerimee = false;  // an exclusive mode has ended since it was asked for
        bool ModeExclusif = false;
        bool RechargementApresExclusif = false;
    };
    Session FSession;
    Cardinal FSessionsTerminees = 0;  // tells what was put off that its connection is no more
    Chaine FNomPlanning;
};
