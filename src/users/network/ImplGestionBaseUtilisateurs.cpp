/*
 * Owns the published pair of user base and net base: makes it, fills it from a transfer stream or
 * a file, saves it and drops it. A transfer has three parts, written and read in the same order:
 * the base, the state of the profiles, then reserved zeros. On the file side, failures to open or
 * create become messages for people through EchecDe, and Recharger starts again from an empty
 * base. One shared pointer holds both halves of the pair; NetBase raises while it is empty, so
 * Instancier comes first.
 */
#include "users/network/ImplGestionBaseUtilisateurs.h"

#include "foundation/io/OvFile.h"
#include "foundation/io/OvPath.h"
#include "foundation/messages/I_MessageSimple.h"
#include "netbase/engine/ErreursNetBase.h"
#include "objects/tables/GlobalesTablesXi.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Texte.h"
#include "users/base/I_GestionBaseUtilisateurs.h"
#include "users/network/ChampsReseau.h"
#include "users/network/ImplInstanciateurBaseUTI.h"
#include "users/network/NetBaseUtilisateurs.h"
#include "users/network/NetFormattersBaseUtilisateurs.h"
#include "users/network/NetXiBaseUtilisateurs.h"

namespace {

TEXTE_TRADUISIBLE(ImplGestionBaseUtilisateurs, Lecture, u"Lecture de la base utilisateurs %s impossible");
TEXTE_TRADUISIBLE(ImplGestionBaseUtilisateurs, Relecture, u"Erreur relecture fichier profils suite à remplacement");
TEXTE_TRADUISIBLE(ImplGestionBaseUtilisateurs, LectureSeule, u"Le fichier %s est en lecture seule.");
TEXTE_TRADUISIBLE(ImplGestionBaseUtilisateurs, Utilise, u"Le fichier %s est en cours d'utilisation.");
TEXTE_TRADUISIBLE(ImplGestionBaseUtilisateurs, SansDroits,
                  u"Vous ne possédez pas les droits permettant d'écrire le fichier %s");

// At the end of the stream of a fetch.
constexpr Integer EntiersReserves = 7 + 10 + 10;

// Raises when the file can't be opened in any mode.
class TGestionnaireResultatVerrouillageFichierUTI
    : public Implemente<TObjetInterfacable, IGestionResultatVerrouillageFichier> {
public:
    void SuccesVerrouillage(TNetBase&, TypeModeOuvertureFichier) override {}
    void EchecVerrouillage(TNetBase& ANetBase, TypeModeOuvertureFichier,
                           TypeModeOuvertureFichier AModeSuivant) override {
        // Another mode is still to be tried, so this failure isn't final. After the last one the
        // reason is deduced in order: a file that doesn't exist couldn't be made, hence the
        // rights; then the read-only mark; otherwise somebody has it open.
        if (AModeSuivant != GOF_Aucun)
            return;
        const Chaine& chemin = ANetBase.GetNomFichier();
        const TexteTraduisible& raison = !FichierExiste(chemin)      ? RS_SansDroits
                                         : TFile::IsReadOnly(chemin) ? RS_LectureSeule
                                                                     : RS_Utilise;
        throw EExceptionVerrouillageFichier(CreerErreur(raison, NomDeFichier(chemin)));
    }
};

TypeOuvertureBase Ouverture(std::vector<TypeModeOuvertureFichier> AModes) {
    return {.Modes = std::move(AModes), .Verrouillage = Creer<TGestionnaireResultatVerrouillageFichierUTI>()};
}

// An empty answer means success. A lock failure already carries a text for people and is handed on
// as it stands; any other Exception gives a general message with the name, and its own text goes
// to the log.
std::optional<Chaine> EchecDe(const std::function<void()>& AOuvrir, VueChaine ANomAffiche) {
    try {
        AOuvrir();
        return std::nullopt;
    } catch (const EExceptionVerrouillageFichier& e) {
        return e.Message();
    } catch (const Exception& e) {
        Chaine message = RS_Lecture.Formater(ANomAffiche);
        JournaliserAnomalieBase(message, e.Message());
        return message;
    }
}

// Writer and reader both take their formatter here, so the two ends agree on UTF-8.
std::unique_ptr<TBinaryFormatterWithSize> FormatterDuTransfert(TFlux& AFlux) {
    auto formatter = CreerUnique<TBinaryFormatterWithSize>(AFlux);
    formatter->SetEncoding(Encodage::Utf8);
    return formatter;
}

}  // namespace

TGestionBaseUtilisateurs::TGestionBaseUtilisateurs(Ref<IInstanciateurBase> AInstanciateur, VueChaine ANomFichier)
    : FInstanciateur(std::move(AInstanciateur)),
      FNomFichier(ANomFichier.empty() ? Chaine() : TPath::Make(DossierDe(CheminExecutable()), ANomFichier, true)) {}

void TGestionBaseUtilisateurs::Instancier() {
    // The earlier pair is closed before the new one is made; if the making raises, there is no
    // base at all.
    Liberer();
    auto bases = std::make_shared<TypeCoupleBaseXiNetBase>(FInstanciateur->Instancier(0));
    // Checked once here, because GetBaseXi and GetNetBase then rely on static_cast; FBases is set
    // only after the check.
    if (!dynamic_cast<TBaseXiUtilisateurs*>(bases->BaseXi.get()) ||
        !dynamic_cast<TNetBaseUtilisateurs*>(bases->NetBase.get()))
        ErreurConversion();
    FBases = std::move(bases);
}

void TGestionBaseUtilisateurs::Liberer() {
    if (FBases)
        NetBase().FermerBase();
    FBases.reset();
}

TBaseXiUtilisateurs* TGestionBaseUtilisateurs::GetBaseXi() const {
    return FBases ? static_cast<TBaseXiUtilisateurs*>(FBases->BaseXi.get()) : nullptr;
}

TNetBaseUtilisateurs* TGestionBaseUtilisateurs::GetNetBase() const {
    return FBases ? static_cast<TNetBaseUtilisateurs*>(FBases->NetBase.get()) : nullptr;
}

TNetBaseUtilisateurs& TGestionBaseUtilisateurs::NetBase() const {
    if (!FBases)
        ErreurAccesNul();
    return *GetNetBase();
}

void TGestionBaseUtilisateurs::EcrireDansFlux(TFlux& AFlux, bool AFiltre) {
    auto formatter = FormatterDuTransfert(AFlux);
    if (AFiltre) {
        // The tables whose data stay out; the profiles aren't among them and go with theirs.
        const TableauChaine exclues = {DeAscii(NomNetLiveEdu), DeAscii(NomNetGroupeUtilisateurs),
                                       DeAscii(NomNetUtilisateur), DeAscii(NomNetAffectationUtilisateur)};
        EcrireImageBaseSansDonnees(NetBase(), exclues, *formatter);
    } else {
        NetBase().EcrireFichierDansFormatter(*formatter, true);
    }
    NetBase().EcrireEtatProfils(*formatter);
    TChampsReseau(*formatter, mSerialise).Reserver<Integer>(EntiersReserves);
}

void TGestionBaseUtilisateurs::LireDepuisFlux(TFlux& AFlux, bool AEntier) {
    // A second share of the pair: if Liberer runs while the loop turns, the objects live until
    // this method returns.
    std::shared_ptr<TypeCoupleBaseXiNetBase> enLecture = FBases;
    auto formatter = FormatterDuTransfert(AFlux);
    AFlux.DefinirPosition(0);
    if (AEntier)
        NetBase().ChargerDepuisFlux(*formatter);
    else
        SynchroniserDepuisFormateur(*formatter);
    // After the base, since the states are matched by ident with profiles that must already be
    // there. The zeros come last, 7 + 10 + 10 = 27 integers, as the writer left them.
    NetBase().LireEtatProfils(*formatter);
    TChampsReseau(*formatter, mDeserialise).Reserver<Integer>(EntiersReserves);
    if (TBaseXiSy* planning = GetBaseXiSy())
        DetacherRenommes(*planning);  // it stays while they are read anew
}

void TGestionBaseUtilisateurs::SynchroniserDepuisFormateur(IBinaryFormatter& AFormatter) {
    // Loading goes to a base apart, so a stream that fails halfway raises before the published
    // tables have been touched.
    TypeCoupleBaseXiNetBase copie = CreerBaseTemporaire();
    copie.NetBase->ChargerDepuisFlux(AFormatter);
    auto& base = static_cast<TBaseXiUtilisateurs&>(NetBase().BaseXi());
    base.SynchroniserDepuis(static_cast<TBaseXiUtilisateurs&>(*copie.BaseXi));
}

bool TGestionBaseUtilisateurs::Charger(bool AEnregistrerApres) {
    if (FNomFichier.empty())
        return false;
    if (std::optional<Chaine> echec = FichierExiste(FNomFichier) ? LireFichier(FNomFichier, {}) : CreerFichier()) {
        AfficherMessageSimple({.Texte = *echec, .Genre = GenreMessage::Erreur});
        return false;
    }
    return !AEnregistrerApres || Enregistrer();
}

bool TGestionBaseUtilisateurs::Enregistrer() {
    TypeModeOuvertureFichier mode = NetBase().GetModeOuverture();
    if (mode != GOF_LectureEcriture && mode != GOF_LectureEcritureExclusive)
        return true;
    try {
        NetBase().EcrireFlux(nullptr);
        return true;
    } catch (const Exception&) {
        return false;  // the base has logged why
    }
}

// The other file is read into a fresh base, which is then saved under FNomFichier and reloaded
// from there. The outcome is true or an exception.
bool TGestionBaseUtilisateurs::RemplacerFichier(VueChaine AAutreFichier) {
    Instancier();
    try {
        if (std::optional<Chaine> echec = LireFichier(AAutreFichier, {GOF_LectureEcritureExclusive}))
            throw Exception(*echec);
        auto cible = TInfosFichierEnregistrerSous::InitChoixImpose(FNomFichier, false);
        NetBase().EnregistrerSous(Ouverture({}), &cible);
    } catch (...) {
        // Goes back to FNomFichier before the error travels on; the result of this reload is
        // dropped, so the caller gets the first cause.
        Recharger();
        throw;
    }
    // Reloaded after a success too: the other file was opened in exclusive mode, whereas Charger
    // imposes no mode on a file that exists.
    if (!Recharger())
        throw Exception(RS_Relecture);
    return true;
}

TFlux* TGestionBaseUtilisateurs::GetFluxFichier() const {
    TFichierReseau* fichier = FBases ? NetBase().GetFichier().GetFichierReseau() : nullptr;
    return fichier ? &fichier->Flux() : nullptr;
}

std::optional<Chaine> TGestionBaseUtilisateurs::LireFichier(VueChaine AChemin,
                                                            std::vector<TypeModeOuvertureFichier> AModes) {
    return EchecDe([&] { NetBase().OuvrirBase(AChemin, Ouverture(AModes)); }, NomDeFichier(AChemin));
}

std::optional<Chaine> TGestionBaseUtilisateurs::CreerFichier() {
    return EchecDe([&] { NetBase().CreerNouvelleBase(FNomFichier, Ouverture({GOF_LectureEcritureExclusive})); },
                   FNomFichier);
}

bool TGestionBaseUtilisateurs::Recharger() {
    Instancier();
    return Charger(false);
}

void PublierBaseUtilisateurs(TMulticastEventsManager* AEvenements) {
    Ref<IGestionNetBaseUtilisateurs> gestion =
        Creer<TGestionBaseUtilisateurs>(Creer<TInstanciateurBaseUTISyClient>(AEvenements));
    // Published before the first base is made, so that the accessors already find the manager
    // while Instancier runs.
    TSingletonDictionnaireExtensions::Objet().AjouterExtension(
        {IGestionBaseUtilisateurs::Id, IGestionNetBaseUtilisateurs::Id}, gestion);
    gestion->Instancier();
}

void RetirerBaseUtilisateurs() {
    // Freed explicitly: another Ref to the manager could put off its destruction, and with it the
    // closing of the base.
    if (Ref<IGestionNetBaseUtilisateurs> gestion = GetGestionNetBaseUtilisateurs())
        gestion->Liberer();
    TSingletonDictionnaireExtensions::Objet().SupprimerExtension(IGestionNetBaseUtilisateurs::Id);
}
