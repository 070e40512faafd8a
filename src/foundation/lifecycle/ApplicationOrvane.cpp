#include "foundation/lifecycle/ApplicationOrvane.h"

#include <csignal>

#include "foundation/io/OvPartition.h"
#include "foundation/lifecycle/ServicesApplication.h"
#include "foundation/lifecycle/VerbesServiceNT.h"
#include "foundation/messages/I_MessageSimple.h"
#include "foundation/product/I_InformationApplication.h"
#include "foundation/tracing/ServiceVerifiables.h"
#include "platform/files/Fichiers.h"
#include "platform/system/Boucle.h"
#include "platform/text/Texte.h"
#include "serialisation/results/TexteResultatDetaille.h"

TEXTE_TRADUISIBLE(ApplicationOrvane, NonInitialisee, u"Orvane : Application non initialisée");
TEXTE_TRADUISIBLE(ApplicationOrvane, ErreurBase, u"Erreur Base de données");
TEXTE_TRADUISIBLE(ApplicationOrvane, Demarree, u"%s est démarré.");
TEXTE_TRADUISIBLE(ApplicationOrvane, Arret, u"%s s'arrête.");

REALISER_CLASSE_RACINE(TApplicationOrvane)

namespace {

TApplicationOrvane* Courante = nullptr;

// One failure doesn't stop the program.
void Proteger(const std::function<void()>& AOperation) {
    try {
        AOperation();
    } catch (...) {
        AfficherExceptionCourante();
    }
}

void Annoncer(const TexteTraduisible& ATexte) {
    if (Ref<IInformationApplication> application = GetInformationApplication()) {
        Chaine nom = application->TexteVersionApplication(4, {OTV_AvecEdition});
        AfficherMessageSimpleNonBloquant(ATexte.Formater(nom), {}, 0);
    }
}

}  // namespace

TApplicationOrvane& ApplicationOrvane() {
    if (!Courante)
        throw Exception(RS_NonInitialisee);
    return *Courante;
}

void TApplicationOrvane::ApresConstruction() {
    InitialiserServiceNT();
    TSingletonEvenements::Objet().Event<TErreurVerificationEvent>().Add(
        Lier<&TApplicationOrvane::SurErreurVerification>(this));
}

void TApplicationOrvane::AvantDestruction() {
    TSingletonEvenements::Objet().Event<TErreurVerificationEvent>().Remove(
        Lier<&TApplicationOrvane::SurErreurVerification>(this));
    if (Courante == this)
        Courante = nullptr;
}

void TApplicationOrvane::DevenirCourante() {
    if (!Courante)
        Courante = this;
}

Integer TApplicationOrvane::Executer() {
    if (std::optional<Integer> code = TraiterVerbesServiceNT())
        return *code;

    // A peer that hangs up is an error of its connection, not the end of the program.
    std::signal(SIGPIPE, SIG_IGN);
    TBoucle& boucle = TBoucle::Principale();
    boucle.QuitterSurSignaux();

    bool demarree = Demarrer();
    if (!demarree)
        boucle.Quitter();
    BouclePrincipale();

    FServiceNT.SignalerArret();
    if (demarree)
        Annoncer(RS_Arret);
    Proteger([this] { TerminerApplication(); });
    Proteger([this] { FGestionnaireEvenements.Event<TNotifFermetureApplication>().Invoke(); });
    return demarree ? boucle.CodeSortie() : 1;
}

bool TApplicationOrvane::Demarrer() {
    try {
        InitialiserApplication();
        LancerApplication();
    } catch (...) {
        AfficherExceptionCourante();
        return false;
    }
    Annoncer(RS_Demarree);
    FServiceNT.SignalerDemarrage();
    return true;
}

void TApplicationOrvane::BouclePrincipale() {
    TBoucle& boucle = TBoucle::Principale();
    boucle.DefinirInactivite([this] {
        bool fini = true;
        Proteger([&] { fini = !FOnIdleSupplementaire || FOnIdleSupplementaire(); });
        TServicesApplication::Invoquer(TServicesApplication::S_OnIdle);
        return !fini;
    });
    while (!boucle.EstTerminee()) {
        if (boucle.EstVide())
            TServicesApplication::Invoquer(TServicesApplication::S_Defaut);
        Proteger([&] { boucle.TraiterMessage(); });
    }
    TServicesApplication::Invoquer(TServicesApplication::S_Defaut);
    TServicesApplication::Arreter();
    boucle.DefinirInactivite(nullptr);
}

bool TApplicationOrvane::EstSurDisqueDistant() const {
    return TOvPartition::EstDisqueDistant(u"\\");
}

Chaine TApplicationOrvane::GetRepertoireDonnees() const {
    return Repertoire(DossierApplicationData);
}

Chaine TApplicationOrvane::GetRepertoireTemporaire() const {
    return Repertoire(DossierTemporaire);
}

// Each version and each program of the maker's has its own.
Chaine TApplicationOrvane::Repertoire(VueChaine AParent) const {
    Cardinal version = GetInformationApplication()->GetVersionApplication().VersionMajeure();
    Chaine repertoire = Formater(u"%sOrvane%s-%d-%s\\", AParent, CheminExecutable(), version, DeAscii(Classe().Nom));
    CreerDossier(repertoire);
    return repertoire;
}

void TApplicationOrvane::SurErreurVerification(const Ref<IErreur>& AErreur) {
    AfficherMessage(RS_ErreurBase, TexteResultatDetaille(AErreur));
}

void TApplicationOrvane::AfficherMessage(const Chaine& ATitre, const Chaine& AMessage) {
    AfficherMessageSimple({.Texte = AMessage, .Titre = ATitre, .Genre = GenreMessage::Erreur});
}
