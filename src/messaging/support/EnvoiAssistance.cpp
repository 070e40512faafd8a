/*
 * Sends a support question while the slow work is done elsewhere. Envoyer chooses and checks the
 * base, then launches a preparation that writes the copy of a published planning, zips the base
 * and composes the mail; the second callback hands that mail to AjouterATraiter. What fails before
 * the launch raises from Envoyer, what fails in the preparation is shown by the callback. Copy and
 * archive lie in one shared folder, which the preparation's lambda keeps alive.
 */
#include "messaging/support/EnvoiAssistance.h"

#include "netbase/lifecycle/ListeNetBases.h"
#include "platform/files/Fichiers.h"
#include "platform/system/Instantane.h"
#include "serialisation/results/TexteResultatDetaille.h"

TEXTE_TRADUISIBLE(EnvoiAssistance, Envoi, u"Envoi de l'e-mail en cours ...");
TEXTE_TRADUISIBLE(EnvoiAssistance, CopieImpossible, u"Impossible de copier la base de données");
TEXTE_TRADUISIBLE(EnvoiAssistance, Abandon,
                  u"La question au service d'assistance n'est pas partie : le programme s'est arrêté avant.");

namespace {

// Goes with what would have sent the mail.
class TAvisDAbandon {
public:
    // The callback holds this object through a shared_ptr, so copies of the callback share it and
    // this runs when the last one goes. Parti is still false if the callback was never called.
    ~TAvisDAbandon() {
        if (!Parti)
            Consigner(RS_Abandon.Texte());
    }
    bool Parti = false;
};

// The written copy is readable by its owner alone. A failure is raised again with a first line
// that says what failed, above its cause.
void EcrireCopie(VueChaine AChemin, TInstantane& ACopie, const std::stop_token& AArret) {
    try {
        RemplacerFichier(AChemin, ACopie.Attendre(AArret), Lecteurs::Proprietaire);
    } catch (const Exception& e) {
        throw Exception(Formater(u"%s\r\n%s", RS_CopieImpossible.Texte(), e.Message()));
    }
}

}  // namespace

void TEnvoiAssistance::Envoyer(const TCourrierAssistance& ACourrier, const TypeParametresSmtp& AParametres) {
    auto dossier = std::make_shared<TDossierAssistance>(FRepertoire + u"SAV\\");
    Chaine base;
    if (ACourrier.AvecBase && ACourrier.BaseExiste()) {
        base = ACourrier.NomBase;
        // A published planning is copied from memory, so base becomes the place in the folder
        // where EcrireCopie will put it. A planning in a file is zipped where it lies, and must be
        // free.
        if (ACourrier.BasePubliee)
            base = dossier->Chemin() + Chaine(NomDeFichier(ACourrier.NomBase));
        else
            VerifierBaseLibre(base);
    }
    constexpr Cardinal dureeMs = 5'000;
    AfficherMessageSimpleNonBloquant(RS_Envoi, {}, dureeMs);
    // Finished preparations are cleared away at the next sending; those still running stay in the
    // list.
    FPreparations.remove_if([](const TEchangeHorsBoucle& APreparation) { return !APreparation.EstEnCours(); });
    // Last: each page of memory that changes from then on is copied first, and a message needs many.
    std::shared_ptr<TInstantane> copie;
    if (ACourrier.BasePubliee && !base.empty())
        copie = std::make_shared<TInstantane>([] { return GetNetBaseCourante()->CopierEnEntier(); });
    // The mail and the settings are captured by value, because the caller's own may be gone when
    // the lambdas run.
    FPreparations.emplace_back().Lancer(
        [courrier = ACourrier, base, copie, dossier](std::stop_token AArret) {
            if (copie)
                EcrireCopie(base, *copie, AArret);
            return PreparerEnvoiAssistance(courrier, base, *dossier, std::move(AArret));
        },
        [this, parametres = AParametres,
         avis = std::make_shared<TAvisDAbandon>()](std::future<std::unique_ptr<TEnvoiCourriersHtml>> AEnvoi) {
            // Set before get(), which raises again what the preparation raised: a failure is then
            // shown to the user and not also logged as an abandoned question.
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

// An empty ANomBase gives a mail without an archive. ADossier must outlast the call, since
// Composer reads the archive from it.
std::unique_ptr<TEnvoiCourriersHtml> PreparerEnvoiAssistance(const TCourrierAssistance& ACourrier, VueChaine ANomBase,
                                                             const TDossierAssistance& ADossier,
                                                             std::stop_token AArret) {
    return ACourrier.Composer(ANomBase.empty() ? Chaine() : CompacterBase(ANomBase, ADossier, std::move(AArret)));
}

// AResultat must not be null, as it is dereferenced here.
TypeMessageSimple MessageEnvoiAssistance(const Ref<IResultat>& AResultat) {
    return {.Texte = TexteResultatDetaille(AResultat),
            .Genre = AResultat->EstEchec() ? GenreMessage::Erreur : GenreMessage::Information};
}
