#include "screens/ApplicationServeurHttpFenetre.h"

#include "application/Etapes.h"
#include "foundation/messages/I_MessageSimple.h"
#include "gui/DialogueFichiers.h"
#include "gui/MessagesFenetres.h"
#include "gui/Progression.h"
#include "printing/OptionsImpressionSy.h"
#include "screens/EcranClientNouveau.h"
#include "screens/FicheParametresInternet.h"

namespace {

constexpr Etapes Creation = {
    CHARGER_OPTIONS(DeclOptionsImpressionSy),
    PUBLIER(IInstanciateurProgression, TInstanciateurProgression),
    PUBLIER(IOuvreurDocument, TOuvreurDocument),
    PUBLIER(IDialogueFichiers, TDialogueFichiers),
    PUBLIER(IDemandeParametresInternet, TDemandeParametresInternet),
    PUBLIER(IFenetresAdministration, TFenetresAdministration),
};

constexpr Etapes Retrait = {
    RETIRER(IFenetresAdministration), RETIRER(IDemandeParametresInternet), RETIRER(IDialogueFichiers),
    RETIRER(IOuvreurDocument),        RETIRER(IInstanciateurProgression),
};

// Whoever started the program must see why it ends.
void OuAttendreLecture(const std::function<void()>& AEtape) {
    try {
        AEtape();
    } catch (const EAbort&) {
        throw;
    } catch (...) {
        TMessagesFenetres::AttendreLecture({.Texte = MessageExceptionCourante(), .Genre = GenreMessage::Erreur});
        throw EAbort(Chaine());
    }
}

}  // namespace

void TApplicationServeurHttpFenetre::InitialiserApplication() {
    FFenetres = TApplicationFenetres::Creer(TBoucle::Principale());
    OuAttendreLecture([this] {
        TApplicationServeurHttp::InitialiserApplication();
        GetPileGestionMessageSimple()->Empiler(Creer<TMessagesFenetres>());
        FMessagesMontres = true;
        Derouler(Creation);
    });
}

void TApplicationServeurHttpFenetre::LancerApplication() {
    OuAttendreLecture([this] { TApplicationServeurHttp::LancerApplication(); });
    dynamic_cast<TFenetresAdministration&>(*FenetresAdministration()).Ecran.show();
}

// Windows go before what they show; what is still to be said goes to the log.
void TApplicationServeurHttpFenetre::TerminerApplication() {
    DeroulerToutes(Retrait);
    if (std::exchange(FMessagesMontres, false))
        GetPileGestionMessageSimple()->Depiler();
    FFenetres.reset();
    TApplicationServeurHttp::TerminerApplication();
}
