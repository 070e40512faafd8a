/*
 * Puts an administration window on top of the publication server and ties its life to the
 * server's. The window layer and the messages come first, so that a failed start can be read on
 * screen; then come the server's own initialisation and the published windows. Launching starts
 * the server before it shows the window, and ending takes everything down in the opposite order.
 */
#include "screens/ApplicationServeurHttpFenetre.h"

#include "application/Composition.h"
#include "foundation/messages/I_MessageSimple.h"
#include "gui/ControleurActiviteUtilisateur.h"
#include "gui/DialogueFichiers.h"
#include "gui/FichePatience.h"
#include "gui/MessagesFenetres.h"
#include "gui/Progression.h"
#include "printing/OptionsImpressionSy.h"
#include "screens/EcranClientNouveau.h"
#include "screens/FicheGlobales.h"
#include "screens/FicheParametresInternet.h"

namespace {

// Holds only between Creation and Retrait, which publish and withdraw the TFenetresAdministration
// that owns the window.
TEcranClientNouveau& Ecran() {
    return dynamic_cast<TFenetresAdministration&>(*FenetresAdministration()).Ecran;
}

class TControleurActiviteUtilisateurServeurHttp : public TControleurActiviteUtilisateur {
public:
    TControleurActiviteUtilisateurServeurHttp() : TControleurActiviteUtilisateur(nullptr, 180) {}

protected:
    void SurInactivite() override {
        Ecran().Verrouiller();
        // Without an account Verrouiller changes nothing, so the watch starts anew here; after a
        // real lock, Deverrouiller starts it.
        if (!Ecran().EstVerrouille())
            Activer();  // an account may be given later
    }
};

constexpr Etapes Creation = {
    CHARGER_OPTIONS(DeclOptionsImpressionSy),
    PUBLIER(IInstanciateurProgression, TInstanciateurProgression),
    PUBLIER(IOuvreurDocument, TOuvreurDocument),
    PUBLIER(IDialogueFichiers, TDialogueFichiers),
    PUBLIER(IDemandeParametresInternet, TDemandeParametresInternet),
    PUBLIER(IFenetresAdministration, TFenetresAdministration),
    PUBLIER(IFicheGlobales, TFicheGlobales),
    PUBLIER(IControleurActiviteUtilisateur, TControleurActiviteUtilisateurServeurHttp),
};

// Creation backwards, so that the watch on inactivity goes before the window it locks. The print
// options have no step here.
constexpr Etapes Retrait = {
    RETIRER(IControleurActiviteUtilisateur), RETIRER(IFicheGlobales),    RETIRER(IFenetresAdministration),
    RETIRER(IDemandeParametresInternet),     RETIRER(IDialogueFichiers), RETIRER(IOuvreurDocument),
    RETIRER(IInstanciateurProgression),
};

// Whoever started the program must see why it ends.
void OuAttendreLecture(const std::function<void()>& AEtape) {
    try {
        AEtape();
    } catch (const EAbort&) {
        // Passes without a message, as does the EAbort raised below once its error has been read.
        throw;
    } catch (...) {
        TMessagesFenetres::AttendreLecture({.Texte = MessageExceptionCourante(), .Genre = GenreMessage::Erreur});
        throw EAbort(Chaine());
    }
}

}  // namespace

void TApplicationServeurHttpFenetre::InitialiserApplication() {
    // Outside OuAttendreLecture, which needs the windows to show an error.
    FFenetres = TApplicationFenetres::Creer(TBoucle::Principale());
    OuAttendreLecture([this] {
        PublierMessages();
        GetPileGestionMessageSimple()->Empiler(Creer<TMessagesFenetres>());
        // Set only once the messages are stacked, so that TerminerApplication does not take off
        // what a failed start never put there.
        FMessagesMontres = true;
        TApplicationServeurHttp::InitialiserApplication();
        Derouler(Creation);
    });
}

void TApplicationServeurHttpFenetre::AfficherMessage(const Chaine& ATitre, const Chaine& AMessage) {
    Consigner(ATitre + u" : " + AMessage);
    auto* fiche = new TFichePatience(ATitre);
    fiche->Ajouter(AMessage);
    fiche->Terminer();
}

void TApplicationServeurHttpFenetre::LancerApplication() {
    TAppelsDesAutresInstances::Appeler();
    OuAttendreLecture([this] { TApplicationServeurHttp::LancerApplication(); });
    Ecran().show();
    // Its callback uses the window: made after it is shown, and dropped first in
    // TerminerApplication.
    FAppels.emplace([] { Ecran().Revenir(); });
    GetControleurActiviteUtilisateur()->Activer();
}

// Windows go before what they show; what is still to be said goes to the log.
void TApplicationServeurHttpFenetre::TerminerApplication() {
    FAppels.reset();
    DeroulerToutes(Retrait);
    if (std::exchange(FMessagesMontres, false))
        GetPileGestionMessageSimple()->Depiler();
    FFenetres.reset();
    TApplicationServeurHttp::TerminerApplication();
}
