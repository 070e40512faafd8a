/*
 * Builds a zip archive with libzip in two phases: SetNomFichierZip, also reached through the
 * constructor, opens it, the adding methods only register sources, and Enregistrer makes libzip
 * read them and write the result. The steps share FArchive, which is null before a name is set and
 * again once Enregistrer is over, so each archive needs its own SetNomFichierZip first. Folder
 * walks pass through AjouterDossier to AjouterFichier; files and streams alike get their entry
 * name from NomDansLArchive and enter through Ajouter. BaseDirectory must be set before anything
 * is added, since names are worked out then.
 */
#include "foundation/io/CompresseurLibZip.h"

#include <zip.h>

#include "foundation/messages/Patience.h"
#include "foundation/text/ChainesUtiles.h"
#include "platform/Erreurs.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"

TEXTE_TRADUISIBLE(CompresseurLibZip, Echec, u"L'archive %s ne peut pas être écrite : %s");

namespace {

std::time_t Secondes1970(TDateTime ALocale) {
    // Both sides are in milliseconds, hence the division: 1970-01-02 00:00 UTC gives 86,400,000 /
    // 1000 = 86,400.
    return std::time_t((EnMillisecondes(EnUtc(ALocale)) - EnMillisecondes(EncoderDate(1970, 1, 1))) / 1000);
}

std::vector<EntreeDossier> ListerSansLiens(const Chaine& ADossier, VueChaine AFiltre) {
    std::vector<EntreeDossier> entrees = ListerDossier(ADossier, AFiltre);
    std::erase_if(entrees, [](const EntreeDossier& AEntree) { return AEntree.EstLien; });  // they may lead back here
    return entrees;
}

Integer CompterFichiers(const Chaine& ADossier, VueChaine AFiltre) {
    Integer nombre = 0;
    for (const EntreeDossier& entree : ListerSansLiens(ADossier, AFiltre))
        nombre += entree.EstDossier ? CompterFichiers(ADossier + entree.Nom + u'\\', AFiltre) : 1;
    return nombre;
}

// What follows the folder in the path, which stays whole when it lies elsewhere.
Chaine RelatifA(const Chaine& ADossier, const Chaine& AChemin) {
    // The separator at the end keeps \database from passing as something inside \data.
    const Chaine dossier = CheminComplet(ADossier + u'\\');
    bool dedans = EnMajuscules(AChemin).starts_with(EnMajuscules(dossier));
    return dedans ? AChemin.substr(dossier.size()) : AChemin;
}

}  // namespace

TCompresseurLibZip::TCompresseurLibZip(VueChaine ANomFichierZip) {
    if (!ANomFichierZip.empty())
        TCompresseurLibZip::SetNomFichierZip(ANomFichierZip);
}

TCompresseurLibZip::~TCompresseurLibZip() {
    Abandonner();
}

void TCompresseurLibZip::SetNomFichierZip(VueChaine ANomFichierZip) {
    Abandonner();
    FNomFichierZip = ANomFichierZip;
    if (!EgauxSansCasseAscii(ExtensionDe(ANomFichierZip), u".zip"))
        FNomFichierZip += u".zip";
    int code = 0;
    FArchive = zip_open(CheminNatif(FNomFichierZip).c_str(), ZIP_CREATE, &code);
    if (!FArchive) {
        // No archive exists to ask for the reason, so it is built from the code. The text belongs
        // to erreur and is converted before zip_error_fini frees it.
        zip_error_t erreur;
        zip_error_init_with_code(&erreur, code);
        Chaine raison = DeUtf8(zip_error_strerror(&erreur));
        zip_error_fini(&erreur);
        Echouer(raison);
    }
}

void TCompresseurLibZip::SetProgression(const Ref<IProgression>& AProgression) {
    constexpr Cardinal options = 64;
    FProgression = AProgression;
    if (FProgression) {
        FProgression->SetValeurMin(0);
        FProgression->SetValeur(0);
        FProgression->SetOptions(options);
    }
}

bool TCompresseurLibZip::AjouterFichier(VueChaine ANomFichier, bool AAvecBaseDirectory, VueChaine ANomFichierDisque) {
    VueChaine disque = ANomFichierDisque.empty() ? ANomFichier : ANomFichierDisque;
    if (!FichierExiste(disque))
        return false;
    constexpr int jusquALaFin = -1;
    // The source only notes the path: libzip reads the file when Enregistrer closes the archive,
    // so it must still be there then.
    return Ajouter(NomDansLArchive(ANomFichier, AAvecBaseDirectory),
                   zip_source_file(FArchive, CheminNatif(disque).c_str(), 0, jusquALaFin))
        .has_value();
}

Integer TCompresseurLibZip::AjouterFichiersAvecFiltre(VueChaine ADossier, VueChaine AFiltre, bool AAvecBaseDirectory,
                                                      const TableauChaine& AExclusions) {
    Chaine dossier = CheminComplet(Chaine(ADossier) + u'\\');
    if (RelatifA(BaseDirectory, dossier) == dossier)
        dossier = CheminComplet(BaseDirectory + dossier);
    if (FProgression)
        FProgression->SetValeurMax(CompterFichiers(dossier, AFiltre));
    return AjouterDossier(dossier, AFiltre, AAvecBaseDirectory, AExclusions);
}

Integer TCompresseurLibZip::AjouterDossier(const Chaine& ADossier, VueChaine AFiltre, bool AAvecBaseDirectory,
                                           const TableauChaine& AExclusions) {
    auto exclu = [&](const Chaine& ANom) {
        return std::ranges::any_of(AExclusions, [&](const Chaine& e) { return ComparerSansCasse(e, ANom) == 0; });
    };
    Integer ajoutes = 0;
    for (const EntreeDossier& entree : ListerSansLiens(ADossier, AFiltre)) {
        if (entree.EstDossier) {
            if (!exclu(entree.Nom))
                ajoutes += AjouterDossier(ADossier + entree.Nom + u'\\', AFiltre, AAvecBaseDirectory, AExclusions);
        } else if (AjouterFichier(ADossier + entree.Nom, AAvecBaseDirectory)) {
            // ajoutes covers this folder and those below it, while the member runs on from call to
            // call.
            ++ajoutes;
            ++FNombreFichiersArchives;
            if (FProgression)
                FProgression->Progresser(1);
        }
    }
    return ajoutes;
}

bool TCompresseurLibZip::AjouterFichierDepuisStream(VueChaine ANomFichier, TFlux& AStream, bool AAvecBaseDirectory) {
    std::optional<InfosFichier> fichier;
    // Only a stream of a file has a date to pass on; for any other, ANomFichier need not exist on
    // the disk.
    if (dynamic_cast<TFluxFichier*>(&AStream)) {
        fichier = LireInfosFichier(ANomFichier);
        if (!fichier)
            return false;
    }
    const std::size_t taille = std::size_t(AStream.Taille());
    // libzip reads the buffer at Enregistrer, when the stream may be gone, and releases it with
    // free, so the copy must come from malloc. At least 1 byte is asked for, since malloc(0) may
    // answer null, which would pass for a lack of memory.
    std::unique_ptr<void, decltype(&std::free)> copie(std::malloc(std::max<std::size_t>(taille, 1)), std::free);
    if (!copie)
        throw std::bad_alloc();
    AStream.DefinirPosition(0);
    AStream.LireTout(copie.get(), taille);
    constexpr int liberer = 1;
    zip_source* source = zip_source_buffer(FArchive, copie.get(), taille, liberer);
    // The source owns the buffer once it is made; if it can't be made, copie still frees it.
    if (source)
        copie.release();
    std::optional<UInt64> rang = Ajouter(NomDansLArchive(ANomFichier, AAvecBaseDirectory), source);
    if (rang && fichier)
        zip_file_set_mtime(FArchive, *rang, Secondes1970(fichier->Modification), 0);
    return rang.has_value();
}

void TCompresseurLibZip::Enregistrer(std::stop_token AArret) {
    auto arrete = [](zip*, void* ASource) { return int(static_cast<std::stop_token*>(ASource)->stop_requested()); };
    // The callback keeps the address of this parameter. The archive must not outlive it: zip_close
    // frees the archive on success, Abandonner on failure.
    zip_register_cancel_callback_with_state(FArchive, arrete, nullptr, &AArret);
    if (zip_close(FArchive) != 0) {
        Chaine raison = DeUtf8(zip_strerror(FArchive));
        Abandonner();
        if (AArret.stop_requested())
            throw EAbort(raison);
        Echouer(raison);
    }
    FArchive = nullptr;
}

// No drive, no folder above: whoever unpacks the archive gets files below the folder of his choice.
std::string TCompresseurLibZip::NomDansLArchive(VueChaine ANomFichier, bool AAvecBaseDirectory) const {
    Chaine chemin = CheminComplet(ANomFichier);
    // With \data as BaseDirectory, \data\a\b.txt becomes a/b.txt; when AAvecBaseDirectory is false
    // it becomes data/a/b.txt, as the leading separator goes.
    std::string nom = EnUtf8(AAvecBaseDirectory ? RelatifA(BaseDirectory, chemin) : chemin);
    std::ranges::replace(nom, '\\', '/');
    for (std::string_view haut : {"/", "../"}) {
        while (nom.starts_with(haut))
            nom.erase(0, haut.size());
    }
    return nom;
}

std::optional<UInt64> TCompresseurLibZip::Ajouter(const std::string& ANom, zip_source* ASource) {
    // A name that the archive already holds gets the new content instead of an error. libzip takes
    // over the source only on success, so after a failure it is freed below.
    Int64 rang = ASource ? zip_file_add(FArchive, ANom.c_str(), ASource, ZIP_FL_OVERWRITE | ZIP_FL_ENC_UTF_8) : -1;
    if (rang >= 0)
        return UInt64(rang);
    if (ASource)
        zip_source_free(ASource);
    return std::nullopt;
}

void TCompresseurLibZip::Echouer(VueChaine ARaison) const {
    throw Exception(RS_Echec.Formater(DeUtf8(CheminNatif(FNomFichierZip)), ARaison));
}

void TCompresseurLibZip::Abandonner() {
    // The pointer is cleared as the archive is dropped, so a further call, such as the
    // destructor's, does nothing.
    if (FArchive)
        zip_discard(std::exchange(FArchive, nullptr));
}
