/*
 * Finds the external files on the disk and compares them with what their articles say. An
 * article's genre leads, through the configuration, to a root folder, and the article's relative
 * path is joined to it. Loading and checking both read the file at that full path, then compare
 * its size and MD5 with the article. The search for missing files works from folder listings
 * instead and opens none. The configuration is shared by all of this, and is replaced when the
 * base changes.
 */
#include "objects/tables/documents/TableCP_FichierExterne.h"

#include <map>

#include "foundation/io/OvPath.h"
#include "platform/codecs/Cryptographie.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Texte.h"

CLASSE_TABLE(TXiFichierExterne)

namespace {

// The size is compared first, which spares the MD5 when it already differs. The checksum is
// compared without regard to case, as hexadecimal digits may be written either way.
bool EstLeContenuDe(const TypeFichierExterne& AFichier, VueOctets AContenu) {
    return Int64(AContenu.size()) == AFichier.Taille &&
           EgauxSansCasseAscii(EmpreinteMD5EnHexa(CalculerMD5(AContenu)), AFichier.Checksum);
}

// Empty when the path names no file.
std::optional<Octets> LireFichierExterne(const Chaine& AChemin) {
    // Stream failures become result codes here: a file that can't be opened is reported as locked,
    // and a failure while reading as a copy error. A file that isn't there is no failure, and
    // gives an empty optional.
    try {
        return FichierExiste(AChemin) ? LireFichier(AChemin) : std::nullopt;
    } catch (const EFOpenError&) {
        TResultatFichierExterne::Lever(CRFEX_FichierVerrouille);
    } catch (const EStreamError&) {
        TResultatFichierExterne::Lever(CRFEX_ErreurCopieFlux);
    }
}

TypeEnsembleString NomsDesFichiersEnMajuscules(VueChaine ADossier) {
    TableauChaine noms;
    for (const EntreeDossier& entree : ListerDossier(ADossier)) {
        // A sub-folder that bears the name of an expected file must not pass for it.
        if (!entree.EstDossier)
            noms.push_back(EnMajuscules(entree.Nom));
    }
    return noms;
}

}  // namespace

void TXiFichierExterne::DefinirFichierBase(const Chaine& ANomFichierBase) {
    // The old configuration is dropped first, so that the next call makes a new one; otherwise
    // Initialiser would run again on the one that served the previous base.
    FConfiguration = nullptr;
    Configuration().Initialiser(ANomFichierBase);
}

IConfigurationFichierExterne& TXiFichierExterne::Configuration() const {
    // Made on first use, even from const methods, which is why the field is mutable. Initialiser
    // isn't called here; DefinirFichierBase does that.
    if (!FConfiguration)
        FConfiguration = FInstanciateur->CreerConfiguration();
    return *FConfiguration;
}

Chaine TXiFichierExterne::RepertoireRacineDuGenre(Cardinal AGenre) const {
    const TInfosGenreFichierExterne* infos = Configuration().GetInfosGenre(AGenre);
    return infos ? infos->RepertoireRacine() : Chaine();
}

Chaine TXiFichierExterne::SousRepertoireDuGenre(Cardinal AGenre) const {
    const TInfosGenreFichierExterne* infos = Configuration().GetInfosGenre(AGenre);
    return infos ? infos->SousRepertoireGenre : Chaine();
}

TableauCardinal TXiFichierExterne::GenresAvecOption(TypeOptionGenreFichierExterne AOption) const {
    TableauCardinal genres;
    for (const auto& [genre, infos] : ConfigurationGenres()) {
        if (infos->Options.Contient(AOption))
            genres.push_back(genre);
    }
    return genres;
}

bool TXiFichierExterne::EstASynchroniser(Cardinal ANumero) const {
    const TypeFichierExterne* fichier = GetArticle(ANumero);
    const TInfosGenreFichierExterne* infos = fichier ? Configuration().GetInfosGenre(fichier->Genre) : nullptr;
    // An unknown article and an unknown genre both leave infos null, and answer false.
    return infos && infos->Options.Contient(OGFEX_ASynchroniser);
}

bool TXiFichierExterne::CheminAChange(Cardinal ANumero, const TypeFichierExterne& ARecord) const {
    const TypeFichierExterne* fichier = GetArticle(ANumero);
    // An unknown article has no path to change and answers false, whereas ContenuAChange answers
    // true for it.
    return fichier && ComparerCles(fichier->CheminRelatif, ARecord.CheminRelatif) != 0;
}

bool TXiFichierExterne::ContenuAChange(Cardinal ANumero, const TypeFichierExterne& ARecord) const {
    const TypeFichierExterne* fichier = GetArticle(ANumero);
    // With nothing to compare against, the content counts as new before the record's size and
    // checksum are looked at.
    if (!fichier)
        return true;
    bool identique = ARecord.Taille == fichier->Taille && ARecord.Checksum == fichier->Checksum;
    // For an article of 120 bytes, a record with size 0 differs but isn't a change; one with size
    // 130 and a checksum is.
    return !identique && ARecord.Taille > 0 && !ARecord.Checksum.empty();
}

Chaine TXiFichierExterne::CheminRelatifAffiche(Cardinal ANumero) const {
    return Chaine(NomDeFichier(GetArticleOuVide(ANumero).CheminRelatif));
}

Chaine TXiFichierExterne::CheminFichier(Cardinal ANumero, bool AAvecSousRepertoire) const {
    const TypeFichierExterne* fichier = GetArticle(ANumero);
    if (!fichier)
        return {};
    return AAvecSousRepertoire ? TPath::Make(SousRepertoireDuGenre(fichier->Genre), fichier->CheminRelatif)
                               : fichier->CheminRelatif;
}

Chaine TXiFichierExterne::CheminComplet(Cardinal ANumero) const {
    const TypeFichierExterne* fichier = GetArticle(ANumero);
    return fichier ? CheminDansDossier(RepertoireRacineDuGenre(fichier->Genre), fichier->CheminRelatif) : Chaine();
}

Ref<TFluxSerialisable> TXiFichierExterne::ChargerFichier(Cardinal ANumero) const {
    // Tested on its own, because an unknown article has an empty path and would otherwise be
    // reported as a missing file.
    if (!Existe(ANumero))
        TResultatFichierExterne::Lever(CRFEX_ArticleInexistant);
    try {
        std::optional<Octets> contenu = LireFichierExterne(CheminComplet(ANumero));
        if (!contenu)
            TResultatFichierExterne::Lever(CRFEX_FichierInexistant);
        // Content that differs isn't handed out: 100 bytes on the disk for an article that says
        // 120 raise this code.
        if (!EstLeContenuDe(*GetArticle(ANumero), *contenu))
            TResultatFichierExterne::Lever(CRFEX_FichierDesynchroniseBase);
        Ref<TFluxSerialisable> flux = ::Creer<TFluxSerialisable>();
        flux->Contenu() = std::move(*contenu);
        return flux;
    } catch (const EResultat& erreur) {
        // The codes raised inside this try pass through here as well. They are rethrown as they
        // are, so that the caller sees the precise cause; any other result is wrapped as
        // undetermined, with its message kept.
        if (erreur.GetResultat().Comme<IResultatFichierExterne>())
            throw;
        TResultatFichierExterne::Lever(CRFEX_ErreurIndetermine, erreur.Message());
    } catch (const std::exception&) {
        TResultatFichierExterne::Lever(CRFEX_ErreurIndetermine, MessageExceptionCourante());
    }
}

bool TXiFichierExterne::VerifierFichier(Cardinal ANumero, bool& APresent) const {
    Chaine chemin = CheminComplet(ANumero);
    // The :: reaches the function that asks the disk; the member of the same name asks the table.
    APresent = ::FichierExiste(chemin);
    if (!APresent)
        return true;
    try {
        std::optional<Octets> contenu = LireFichier(chemin);
        // A file with other content counts as absent, yet the check itself has succeeded, so the
        // answer is still true.
        APresent = contenu && EstLeContenuDe(*GetArticle(ANumero), *contenu);
        return true;
    } catch (const std::exception&) {
        // APresent keeps the true that it got from the test above, which tells an unreadable file
        // from an absent one.
        Consigner(MessageExceptionCourante());
        return false;
    }
}

// Each folder that an article names is listed once: asking for a missing file by its name would list it each time.
TypeEnsembleCardinal TXiFichierExterne::FichiersManquantsDuGenre(Cardinal AGenre) const {
    const Chaine racine = RepertoireRacineDuGenre(AGenre);
    std::map<Chaine, TypeEnsembleString> nomsParDossier;
    return Selectionner(FichiersDuGenre(AGenre), [&](const TypeFichierExterne& AFichier) {
        Chaine chemin = CheminDansDossier(racine, AFichier.CheminRelatif);
        // No path could be made within the genre's folder, so the article counts as missing
        // without any listing.
        if (chemin.empty())
            return true;
        // An existing entry is left alone, so nouveau is true just the first time that a folder
        // comes up: 200 files in one folder cost one listing.
        auto [dossier, nouveau] = nomsParDossier.try_emplace(Chaine(DossierDe(chemin)));
        if (nouveau)
            dossier->second = NomsDesFichiersEnMajuscules(dossier->first);
        // Both sides are in upper case, so an article's Photo.jpg matches PHOTO.JPG on the disk.
        return !dossier->second.Contains(EnMajuscules(NomDeFichier(chemin)));
    });
}

Chaine CheminRelatifDepuisRacine(VueChaine ACheminComplet, VueChaine ARacine) {
    // The root may end with a backslash or not: "C:\Docs" counts 7 + 1 and "C:\Docs\" counts 8 +
    // 0, and both leave "a\b.txt" of "C:\Docs\a\b.txt". The start of the path isn't compared with
    // the root, so the caller must pass a path that lies under it. The min gives an empty result
    // for a path that is too short, where substr would throw.
    std::size_t longueur = ARacine.size() + !ARacine.ends_with(u'\\');
    return Chaine(ACheminComplet.substr(std::min(longueur, ACheminComplet.size())));
}
