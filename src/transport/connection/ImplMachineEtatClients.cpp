#include "transport/connection/ImplMachineEtatClients.h"

#include "platform/files/Fichiers.h"
#include "transport/connection/I_FenetresAdministration.h"

TImplMachineEtatClients::TImplMachineEtatClients(TBoucle& ABoucle)
    : FBoucle(ABoucle), FTrace(u"EtatsClient", CheminExecutable() + u".Etats.traces", true, true) {
    FTrace.ActiverSelonRegistre();
    FTrace.Tracer(u"Traces des changements d'état :", 1);
}

void TImplMachineEtatClients::DemanderPassage(TypeEtatClient AEtat) {
    TypeEtatClient dernier = FEtatsTransitoires.empty() ? FEtat : FEtatsTransitoires.back();
    bool echecEnAttente = !FEtatsTransitoires.empty() && dernier == EHC_SuspendreRechercheControleur;
    if (AEtat == dernier || echecEnAttente || FArretee)
        return;
    FTrace.FormatterEtTracer(1, u"Demande de passage à %s", LibelleEtat(AEtat));
    if (AEtat == EHC_SuspendreRechercheControleur)
        FEtatsTransitoires.clear();
    Ajouter(AEtat);
}

void TImplMachineEtatClients::ForcerChangementEtatClient() {
    if (!FEtatsTransitoires.empty() || FArretee)
        return;
    FTrace.Tracer(u"ForcerChangementEtatClient ()", 1);
    Ajouter(FEtat);
}

void TImplMachineEtatClients::Ajouter(TypeEtatClient AEtat) {
    FEtatsTransitoires.push_back(AEtat);
    TracerEtatsTransitoires();
    FBoucle.PosterHorsAttente([machine = Ref(this)] { machine->TraiterEtat(); });
}

bool TImplMachineEtatClients::TraiterEtat() {
    if (!AppliquerPassage())
        return true;
    Entrer(FEtat);
    return false;
}

bool TImplMachineEtatClients::AppliquerPassage() {
    if (FEtatsTransitoires.empty())
        return false;
    FTrace.FormatterEtTracer(1, u"Passage de %s à %s", LibelleEtat(FEtat), LibelleEtat(FEtatsTransitoires.front()));
    FEtat = FEtatsTransitoires.front();
    FEtatsTransitoires.erase(FEtatsTransitoires.begin());
    TracerEtatsTransitoires();
    FenetresAdministration()->AfficherEtat(FEtat);
    return true;
}

void TImplMachineEtatClients::Arreter() {
    FArretee = true;
    FEtatsTransitoires.clear();
    FEtat = EHC_RechercheControleurSuspendue;
}

void TImplMachineEtatClients::TracerEtatsTransitoires() {
    FTrace.FormatterEtTracer(1, u"Liste des états transitoires : %s", LibelleSuiteEtats(FEtatsTransitoires));
}
