#include "netbase/external/GestionnaireTelechargementFichierExterne.h"

#include "foundation/values/OvFactoryGUID.h"
#include "netbase/external/OrdreTelechargementFichierExterne.h"
#include "platform/time/Horloge.h"
#include "transport/peers/I_GestionnaireInterlocuteurs.h"

namespace {

constexpr Int64 TailleBout = 0x10000;
constexpr UInt64 AttenteMaxMs = 60'000;

}  // namespace

void TGestionnaireTelechargementFichierExterne::CommencerTelechargement(Cardinal ANumeroFichierExterne,
                                                                        bool AFichierEntier) {
    Reset();
    if (!FTableFichiersExternes.Lire(ANumeroFichierExterne, FFichierExterne))
        return;
    FNumeroFichierExterne = ANumeroFichierExterne;
    FGuidSession = TOvFactoryGUID::CreateGUID();
    FTailleATelecharger = AFichierEntier ? FFichierExterne.Taille : TailleBout;
    FStream = Creer<TFluxSerialisable>();
    TelechargerBoutSuivant();
}

// A request that can't be sent ends as one that isn't answered.
void TGestionnaireTelechargementFichierExterne::TelechargerBoutSuivant() {
    FEtat = ET_EnAttente;
    FTicsDerniereRequete = TicsMillisecondes();
    try {
        auto ordre = Creer<TOrdreTelechargementFichierExterne>(GetInterlocuteurDeGenre(CanalDonnees));
        ordre->RangBase = FRangBase;
        ordre->IdentFichier = FFichierExterne.Ident;
        ordre->GuidSession = FGuidSession;
        ordre->Position = FStream->Taille();
        ordre->Nombre = FTailleATelecharger;
        if (Ref<IResultat> refus = ordre->Executer(TComportementAsynchrone))
            refus->Declencher();
    } catch (const Exception& e) {
        FJournal.Avertir(u"Exception sur Ordre", FNumeroFichierExterne, e.Message());
    }
}

bool TGestionnaireTelechargementFichierExterne::Attend(Cardinal AIdentFichier, const Chaine& AGuidSession) const {
    return FEtat == ET_EnAttente && AIdentFichier == FFichierExterne.Ident && AGuidSession == FGuidSession;
}

bool TGestionnaireTelechargementFichierExterne::NotificationArriveeFlux(VueOctets ABout) {
    Int64 taille = FStream->Taille() + Int64(ABout.size());
    if (taille > FFichierExterne.Taille || (taille < FFichierExterne.Taille && ABout.empty()))
        return false;
    FStream->EcrireTout(ABout.data(), ABout.size());
    FEtat = taille == FFichierExterne.Taille ? ET_Termine : ET_PretPourBoutSuivant;
    return true;
}

bool TGestionnaireTelechargementFichierExterne::EnAttenteDepuisTropLongtemps() const {
    return FEtat == ET_EnAttente && TicsMillisecondes() - FTicsDerniereRequete > AttenteMaxMs;
}

void TGestionnaireTelechargementFichierExterne::Reset() {
    FEtat = ET_Aucun;
    FNumeroFichierExterne = 0;
    FFichierExterne = {};
    FGuidSession.clear();
    FStream = nullptr;
}
