// Not a test: the whole server with its windows, for tools/rentree to start, and an administrator who does one thing after the other.
// Each waits for a file of its name.
#include "../application/connection/ServeurDEssai.h"
#include "Pilote.h"
#include "foundation/messages/Patience.h"
#include "foundation/threads/EchangeHorsBoucle.h"
#include "messaging/sms/GestionnaireSMS.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"
#include "printing/ImprimableNoms.h"
#include "printing/windows/FicheApercuImp.h"
#include "screens/ApplicationServeurHttpFenetre.h"
#include "transport/connection/I_Publication.h"

namespace {

constexpr std::size_t NombreEtudiants = 40'000, NombrePages = 5'000;

class TServeurPilote : public TApplicationServeurHttpFenetre {
protected:
    void LancerApplication() override {
        // The base launches first. What follows only queues steps, which the pilot's timer runs
        // later in this order.
        TApplicationServeurHttpFenetre::LancerApplication();
        FPilote.emplace();
        TPilote& p = *FPilote;
        // An empty action makes the step a mere barrier: nothing behind it starts before the
        // planning is published.
        p.Etape(u"publier", PlanningEstPublie, [] {});
        SurDemande(u"assistance");
        EcrireALAssistance(p);
        SurDemande(u"sms");
        // Needs no condition of its own, as the step queued just before has already waited for the
        // file.
        p.Etape(
            u"écrire les SMS", [] { return true; }, [this] { EnvoyerLesSMS(); });
        SurDemande(u"listes");
        p.Choisir(u"&Options ...");
        p.Etape(
            u"parcourir les options", [] { return Fenetre("TFicheOptions"); },
            [] {
                auto* jeux = Controle<QComboBox>("TFicheOptions", "ComboJeu");
                for (int rang = 0; rang < jeux->count(); ++rang)
                    jeux->setCurrentIndex(rang);
                Fenetre("TFicheOptions")->close();
            });
        p.Etape(
            u"parcourir les onglets", [] { return Fenetre(Ecran); },
            [] {
                auto* onglets = Controle<QTabWidget>(Ecran, "Onglets");
                // Goes from the last tab to the first: with three tabs it visits 2, 1 and 0, and
                // so ends on the first.
                for (int rang = onglets->count(); rang-- > 0;)
                    onglets->setCurrentIndex(rang);
            });
        SurDemande(u"apercu");
        p.Etape(
            u"demander l'aperçu", [] { return Fenetre(Ecran); },
            [this] { TApplicationFenetres::Courante()->Commander(*Fenetre(Ecran), [this] { Apercevoir(); }); });
        // These steps run while Apercevoir is still inside exec(), because the timer goes on
        // ticking in the dialog's loop. BoutonFermer has to stay last, since the others need the
        // preview open.
        for (const char* bouton : {"BoutonDernierePage", "BoutonPagePrec", "BoutonZoomPlus", "BoutonFermer"})
            p.Etape(
                u"aperçu, " + DeAscii(bouton), [=] { return Controle<QAbstractButton>("TFicheApercuImp", bouton); },
                [=] { Controle<QAbstractButton>("TFicheApercuImp", bouton)->click(); });
    }
    void TerminerApplication() override {
        // The pilot goes first, so that no tick looks for windows while the base is closing down.
        FPilote.reset();
        TApplicationServeurHttpFenetre::TerminerApplication();
    }

private:
    // Queues a step that does nothing but hold back the next ones until a file of that name exists
    // at the root. The lambda keeps its own copy of the name, and FPilote must already be filled.
    void SurDemande(const Chaine& ANom) {
        FPilote->Etape(
            ANom, [=] { return FichierExiste(u"\\" + ANom); }, [] {});
    }

    void EnvoyerLesSMS() {
        // The settings are read here, when the lambda is made, and the work receives its own copy
        // of them.
        FEnvoi.Lancer(
            [reglages = LireReglagesSMS()](std::stop_token AArret) {
                TypeTabSMS sms(NombreEtudiants);
                // The identifiers run from A0 to A39999, so each message has its own although they
                // all share one telephone number.
                for (std::size_t rang = 0; rang < sms.size(); ++rang)
                    sms[rang] = {
                        .ID = u'A' + CardinalEnTexte(rang), .Telephone = u"0601020304", .MessageSMS = u"Bonne rentrée"};
                return TGestionnaireSMS(reglages, AArret).EnvoyerSMS({}, sms).Reussi;
            },
            [](std::future<bool> AReussi) { Consigner(AReussi.get() ? u"SMS envoyés" : u"SMS refusés"); });
    }

    static void Apercevoir() {
        TableauChaine noms(NombrePages);
        for (std::size_t rang = 0; rang < noms.size(); ++rang)
            noms[rang] = u"Emploi du temps " + CardinalEnTexte(rang);
        TRapport rapport;
        // The target refers to the report and the report to the target. Both are locals, which
        // works because exec() below returns only once the preview is closed.
        TCibleRapportEcran cible(rapport, std::make_unique<TOptionsCiblePDF>());
        rapport.SetCibleRapport(&cible, impCiblePDF);
        rapport.AjouterImprimable(std::make_unique<TImprimableNoms>(std::move(noms)));
        rapport.Progression =
            GetInstanciateurProgression()->CreerProgression(u"Emplois du temps", ProgressionInterruptible);
        // Shown around the preparation only, and hidden before the preview opens.
        rapport.AfficherProgression();
        rapport.LancerApercu();
        rapport.MasquerProgression();
        TFicheApercuImp(rapport, impCiblePDF, Fenetre(Ecran)).exec();
        Consigner(u"Aperçu fermé");
    }

    // Empty until the launch, because a pilot starts its timer as soon as it is made.
    std::optional<TPilote> FPilote;
    // A member and not a local, so that the sending can go on after EnvoyerLesSMS has returned.
    TEchangeHorsBoucle FEnvoi;
};

// GoogleTest skips names that begin with DISABLED_ unless told otherwise, so an ordinary run of
// the tests doesn't start a server.
TEST(RentreePilotee, DISABLED_Tourne) {
    static_cast<TFenetresDEssai&>(*FenetresDEssai).Application.reset();  // the server makes its own
    TAcceptation acceptation;                                            // of the options that the script has written
    ExecuterServeur([] { return CreerUnique<TServeurPilote>(); });
}

}  // namespace
