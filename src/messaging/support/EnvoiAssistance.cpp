#include "messaging/support/EnvoiAssistance.h"

#include "netbase/lifecycle/I_GestionnaireFichier.h"
#include "netbase/lifecycle/ListeNetBases.h"
#include "platform/files/Fichiers.h"
#include "serialisation/results/TexteResultatDetaille.h"

TEXTE_TRADUISIBLE(EnvoiAssistance, Enregistrement, u"Enregistrement en cours ...");
TEXTE_TRADUISIBLE(EnvoiAssistance, Envoi, u"Envoi de l'e-mail en cours ...");

TEXTE_TRADUISIBLE(EnvoiAssistance, Abandon,
                  u"La question au service d'assistance n'est pas partie : le programme s'est arrêté avant.");

namespace {

// Goes with what would have sent the mail.
class TAvisDAbandon {
public:
    ~TAvisDAbandon() {
        if (!Parti)
            Consigner(RS_Abandon.Texte());
    }
    bool Parti = false;
};

}  // namespace

void TEnvoiAssistance::Envoyer(const TCourrierAssistance& ACourrier, const TypeParametresSmtp& AParametres) {
    auto dossier = std::make_shared<TDossierAssistance>(FRepertoire + u"SAV\\");
    Chaine base;
    if (ACourrier.AvecBase && ACourrier.BaseExiste()) {
        base = ACourrier.NomBase;
        if (ACourrier.BasePubliee) {
            base = dossier->Chemin() + Chaine(NomDeFichier(ACourrier.NomBase));
            if (!CreerGestionnaireFichier({}, *GetNetBaseCourante())
                     ->CopierBase(base, false, RS_Enregistrement.Texte()))
                return;
        } else {
            VerifierBaseLibre(base);
        }
    }
    constexpr Cardinal dureeMs = 5'000;
    AfficherMessageSimpleNonBloquant(RS_Envoi, {}, dureeMs);
    FPreparations.remove_if([](const TEchangeHorsBoucle& APreparation) { return !APreparation.EstEnCours(); });
    FPreparations.emplace_back().Lancer(
        [courrier = ACourrier, base, dossier](std::stop_token AArret) {
            return PreparerEnvoiAssistance(courrier, base, *dossier, std::move(AArret));
        },
        [this, parametres = AParametres,
         avis = std::make_shared<TAvisDAbandon>()](std::future<std::unique_ptr<TEnvoiCourriersHtml>> AEnvoi) {
            avis->Parti = true;
            try {
                AjouterATraiter(AEnvoi.get(), parametres);
            } catch (...) {
                AfficherExceptionCourante();
            }
        });
}

void TEnvoiAssistance::TraiterResultat(const Ref<IResultat>& AResultat) {
    AfficherMessageSimple(MessageEnvoiAssistance(AResultat));
}

std::unique_ptr<TEnvoiCourriersHtml> PreparerEnvoiAssistance(const TCourrierAssistance& ACourrier, VueChaine ANomBase,
                                                             const TDossierAssistance& ADossier,
                                                             std::stop_token AArret) {
    return ACourrier.Composer(ANomBase.empty() ? Chaine() : CompacterBase(ANomBase, ADossier, std::move(AArret)));
}

TypeMessageSimple MessageEnvoiAssistance(const Ref<IResultat>& AResultat) {
    return {.Texte = TexteResultatDetaille(AResultat),
            .Genre = AResultat->EstEchec() ? GenreMessage::Erreur : GenreMessage::Information};
}
