#pragma once
// The download of one external file, piece after piece. It only asks and collects: its owner tells it of the answers, and
// when to ask again.
#include "netbase/external/JournalCache.h"

enum TypeEtatTelechargement : Byte { ET_Aucun, ET_EnAttente, ET_PretPourBoutSuivant, ET_Termine };

class TGestionnaireTelechargementFichierExterne {
public:
    TGestionnaireTelechargementFichierExterne(const TXiFichierExterne& ATableFichiersExternes, Cardinal ARangBase,
                                              const TJournalCache& AJournal)
        : FTableFichiersExternes(ATableFichiersExternes), FRangBase(ARangBase), FJournal(AJournal) {}

    // Asks for the first piece, or for all at once. Nothing for an article that doesn't exist.
    void CommencerTelechargement(Cardinal ANumeroFichierExterne, bool AFichierEntier);
    // Whether an answer is the one that is waited for, and not that of a download given up since.
    bool Attend(Cardinal AIdentFichier, const Chaine& AGuidSession) const;
    // False for a piece that brings the file no nearer to its size, or beyond it.
    bool NotificationArriveeFlux(VueOctets ABout);
    void TelechargerBoutSuivant();
    void Reset();

    TypeEtatTelechargement Etat() const { return FEtat; }
    bool EnAttenteDepuisTropLongtemps() const;
    Cardinal NumeroFichierExterne() const { return FNumeroFichierExterne; }  // 0 for none
    const Ref<TFluxSerialisable>& Stream() const { return FStream; }         // what has arrived

private:
    const TXiFichierExterne& FTableFichiersExternes;
    const Cardinal FRangBase;
    const TJournalCache& FJournal;

    TypeEtatTelechargement FEtat = ET_Aucun;
    Cardinal FNumeroFichierExterne = 0;
    TypeFichierExterne FFichierExterne;
    Chaine FGuidSession;
    Int64 FTailleATelecharger = 0;  // by each request
    UInt64 FTicsDerniereRequete = 0;
    Ref<TFluxSerialisable> FStream;
};
