#pragma once
// Keeps the photos and documents on this disk equal to the data server's. After a load it checks each against its article;
// it downloads those that differ, and follows the changes of their table.
//
// It works in the background of the main thread, a little each second: ten checks, and one piece of one file.
#include "foundation/events/PublishSubscribe.h"
#include "netbase/external/GestionnaireTelechargementFichierExterne.h"
#include "netbase/external/I_GestionnaireCacheFichiersExternes.h"
#include "netbase/external/TableInfosFichierCache.h"
#include "platform/system/Boucle.h"

struct IServiceFichierExterne;

class TGestionnaireCacheFichiersExternes : public Implemente<TObjetInterfacable, IGestionnaireCacheFichiersExternes> {
public:
    TGestionnaireCacheFichiersExternes(TBaseXi& ABaseXi, Chaine ADossierJournaux);
    ~TGestionnaireCacheFichiersExternes() override;

    // After each read of the base, which ends all subscriptions, and before it is unloaded.
    void DemarrerCache(VueChaine ACheminBase);
    void ArreterCache();
    // What it does each second.
    void TraiterCycle();

    void TraiterReponseTelechargement(Cardinal AIdentFichier, const Chaine& AGuidSession,
                                      TypeCompteRenduActionFichierExterne ACompteRendu, VueOctets ABout) override;
    void ChangerPriorite(Cardinal ANumeroFichier, Cardinal APriorite) override;
    bool JournalActif() const override { return FJournal.EstActif(); }
    void AfficherJournal() override { FJournal.Afficher(); }

private:
    void AvancerTelechargement();
    void CommencerSuivant();
    void EnregistrerFichierRecu();
    void EchecTelechargement(bool AFatal);
    void AnalyserFichier(Cardinal AFichier);

    void NotificationFichierExterne(TPublisher& ASender, std::span<const Chaine> AEvenement, const void* AArg);
    void AvantModification(Cardinal AFichier, const TypeFichierExterne& ANouveau);
    void Perimer(Cardinal AFichier);
    Ref<IServiceFichierExterne> Service() const;

    TBaseXi& FBaseXi;
    const TXiFichierExterne& FFichiers;
    TJournalCache FJournal;
    TTableInfosFichierATraiter FATraiter{FJournal};
    TGestionnaireTelechargementFichierExterne FTelechargement;
    TMinuterie FMinuterie;
};
