/*
 * Keeps the table of external files and the files on disk in step. An article holds a genre, a
 * path relative to the root of that genre, a size and a checksum; each write computes the last two
 * from the stream. A database transaction doesn't cover the disk, so methods that rename, replace
 * or delete a file first load its content with PrendreCopie and, once the disk has changed, store
 * it with GarderCopie. RollBack writes these copies back, then empties their folder.
 */
#include "services/documents/ImplServiceCP_FichierExterne.h"

#include <unordered_set>

#include "foundation/io/OvDirectory.h"
#include "interfaces/results/ResultatBase.h"
#include "objects/tables/documents/TableCP_FichierExterne.h"
#include "platform/codecs/Cryptographie.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"
#include "transport/services/ProxyServiceLocal.h"

TEXTE_TRADUISIBLE(ImplServiceCP_FichierExterne, CheminRefuse, u"\"%s\" n'est pas dans le répertoire du genre %d");
TEXTE_TRADUISIBLE(ImplServiceCP_FichierExterne, CheminDetourne, u"\"%s\" ne nomme pas son fichier directement");

namespace {

Chaine Checksum(const TFluxSerialisable& AStream) {
    return EmpreinteMD5EnHexa(CalculerMD5(VueOctets(AStream.Contenu())));
}

// "a\..\b" is new to the table, and on the disk the file of another article.
void ExigerFormeNormale(const Chaine& ACheminRelatif) {
    // The path is resolved as if from the root: "d\b" gives "\d\b" and passes, while "a\..\b"
    // gives "\b", which differs from "\a\..\b", and is refused.
    if (CheminComplet(ACheminRelatif) != u'\\' + ACheminRelatif)
        TResultatFichierExterne::Lever(CRFEX_ErreurIndetermine, RS_CheminDetourne.Formater(ACheminRelatif));
}

void Ecrire(const Chaine& AChemin, const TFluxSerialisable& AStream, bool AEstCopie = false) {
    Chaine dossier(DossierDe(AChemin));
    // The folder has to exist before the file is written, and a failure here gets its own error
    // code.
    if (!CreerDossier(dossier))
        TResultatFichierExterne::Lever(CRFEX_ErreurCreationRepertoire, DeUtf8(CheminNatif(dossier)));
    if (AEstCopie)
        RemplacerCopie(AChemin, AStream.Contenu());
    else
        RemplacerFichier(AChemin, AStream.Contenu());
}

// AUtiles holds whole paths in capitals. What a link leads to isn't ours to delete.
void Balayer(const Chaine& ADossier, const std::unordered_set<Chaine>& AUtiles) {
    for (const EntreeDossier& entree : ListerDossier(ADossier)) {
        Chaine chemin = CheminDansDossier(ADossier, entree.Nom);
        // A name that holds a backslash would be taken for the path of something else.
        if (NomDeFichier(chemin) != entree.Nom || (entree.EstDossier && entree.EstLien))
            continue;
        if (entree.EstDossier) {
            Balayer(chemin, AUtiles);
            // The content is swept first, so a folder that this empties can go in the same pass;
            // one that still holds a useful file isn't empty and stays.
            SupprimerDossierVide(chemin);
        } else if (!AUtiles.contains(EnMajuscules(chemin))) {
            SupprimerFichier(chemin);
        }
    }
}

}  // namespace

void TServiceFichierExterne::RecenserService() {
    // The server interface is declared only where no proxy is registered for it yet. The other one
    // is for local clients and is registered in both cases.
    if (!Proxies().ProxyRecense(IServiceFichierExterneServeur::Id))
        Recenser(IServiceFichierExterneServeur::Declaration, TousClients, {{u"GetStreamFichierServeur", 8}});
    Recenser(IServiceFichierExterne::Id, Creer<TProxyServiceLocal>(), ClientLocal);
}

void TServiceFichierExterne::CreerFichier(const Chaine& ANomFichierRelatif, Cardinal AGenre,
                                          const Ref<TFluxSerialisable>& AStream, Cardinal& ANumeroCree) {
    ControlerFichierAEcrire(ANomFichierRelatif, *AStream);
    // The article comes before the file: if the table refuses it, the disk is untouched, and if
    // the write fails, the exception leaves the transaction and the article is undone.
    EnTransaction([&] {
        CreerEnregistrement(ANomFichierRelatif, AGenre, AStream->Taille(), Checksum(*AStream), ANumeroCree);
        Ecrire(CheminPermis(AGenre, ANomFichierRelatif), *AStream);
    });
}

void TServiceFichierExterne::CreerEnregistrement(const Chaine& ANomFichierRelatif, Cardinal AGenre, Int64 ATaille,
                                                 const Chaine& ACheckSum, Cardinal& ANumeroCree) {
    // Called for its check alone: it raises an error when the genre and the name give no permitted
    // path.
    CheminPermis(AGenre, ANomFichierRelatif);
    ExigerFormeNormale(ANomFichierRelatif);
    TypeFichierExterne fichier;
    FXi.ViderContenu(fichier);
    fichier.Genre = AGenre;
    fichier.CheminRelatif = ANomFichierRelatif;
    fichier.Taille = ATaille;
    fichier.Checksum = ACheckSum;
    ANumeroCree = FXi.Creer(fichier);
}

void TServiceFichierExterne::CreerEnregistrementFichier(const Chaine& ANomFichierRelatif, Cardinal AGenre,
                                                        const Ref<TFluxSerialisable>& AStream, Cardinal& ANumeroCree) {
    // This registers a file that is already on disk. If it is missing, the method returns without
    // an error and leaves ANumeroCree as it was.
    if (!FichierExiste(CheminPermis(AGenre, ANomFichierRelatif)))
        return;
    ControlerFichierAEcrire(ANomFichierRelatif, *AStream);
    EnTransaction(
        [&] { CreerEnregistrement(ANomFichierRelatif, AGenre, AStream->Taille(), Checksum(*AStream), ANumeroCree); });
}

void TServiceFichierExterne::ModifierNomFichier(Cardinal ANumero, const Chaine& ANomFichierRelatif) {
    TypeFichierExterne fichier = Lire(ANumero);
    ExigerFormeNormale(ANomFichierRelatif);
    // Taken while the article still has its old path, since the content is loaded through the
    // article.
    CopieRollBack copie = PrendreCopie(ANumero);
    EnTransaction([&] {
        Chaine ancienNom = std::exchange(fichier.CheminRelatif, ANomFichierRelatif);
        FXi.Modifier(ANumero, fichier);
        // Raising inside the transaction gives the article its old name back when the disk refuses
        // the new one.
        if (!RenommerFichierPhysique(ancienNom, fichier.CheminRelatif, fichier.Genre))
            TResultatFichierExterne::Lever(CRFEX_ErreurRenommageFichierPhysique);
    });
    GarderCopie(copie);
}

void TServiceFichierExterne::ModifierFichier(Cardinal ANumero, const Ref<TFluxSerialisable>& AStream,
                                             Boolean AFichierPhysiqueSeulement) {
    TypeFichierExterne fichier = Lire(ANumero);
    Chaine chemin = CheminPermis(fichier.Genre, fichier.CheminRelatif);
    ControlerFichierAEcrire(fichier.CheminRelatif, *AStream);
    if (AFichierPhysiqueSeulement)
        return Ecrire(chemin, *AStream, true);  // the data server has the file, and each load checks the copies

    // The old content is read before it is overwritten. Its copy is stored before the article is
    // changed, so that RollBack has it if that last step is refused.
    CopieRollBack copie = PrendreCopie(ANumero);
    Ecrire(chemin, *AStream);
    GarderCopie(copie);
    ModifierEnregistrement(ANumero, AStream);
}

Boolean TServiceFichierExterne::ModifierEnregistrement(Cardinal ANumero, const Ref<TFluxSerialisable>& AStream) {
    TypeFichierExterne fichier = Lire(ANumero);
    if (!AStream)
        Refuser<TResultatBaseArticleInexistant>();
    AStream->DefinirPosition(0);
    fichier.Taille = AStream->Taille();
    fichier.Checksum = Checksum(*AStream);
    FXi.Modifier(ANumero, fichier);
    return true;
}

Boolean TServiceFichierExterne::RenommerFichierPhysique(const Chaine& AAncienFichierRelatif,
                                                        const Chaine& ANouveauFichierRelatif, Cardinal AGenre) {
    Chaine ancien = Chemin(AGenre, AAncienFichierRelatif);
    Chaine nouveau = Chemin(AGenre, ANouveauFichierRelatif);
    // An empty path means that the genre and the name give none. The answer is false rather than
    // an exception, and the caller raises its own error.
    if (ancien.empty() || nouveau.empty())
        return false;
    // Letter case doesn't count in a path: the file has that name already.
    if (EnMajuscules(ancien) == EnMajuscules(nouveau))
        return FichierExiste(ancien);
    return RenommerFichier(ancien, nouveau);
}

void TServiceFichierExterne::GestionFichierPhysiqueAbsent(Cardinal ANumero) {
    TypeFichierExterne fichier;
    if (!FXi.Lire(ANumero, fichier))
        return;
    // Size zero and an empty checksum record that the file is missing; the article and its path
    // stay. An unknown number is ignored.
    fichier.Taille = 0;
    fichier.Checksum.clear();
    FXi.Modifier(ANumero, fichier);
}

void TServiceFichierExterne::SupprimerFichier(Cardinal ANumero, Boolean AAccepteFichierPhysiqueAbsent) {
    TypeFichierExterne fichier = Lire(ANumero);
    Chaine chemin = Chemin(fichier.Genre, fichier.CheminRelatif);
    CopieRollBack copie = PrendreCopie(ANumero);
    // The article goes first: that may be refused, and can be undone.
    EnTransaction([&] {
        FXi.Supprimer(ANumero);
        // A failed deletion is accepted only if the caller allows a missing file and it is really
        // missing. A file that is still there, for instance because it is in use, raises the error
        // even then.
        if (!::SupprimerFichier(chemin) && (!AAccepteFichierPhysiqueAbsent || FichierExiste(chemin)))
            TResultatFichierExterne::Lever(CRFEX_ErreurSuppressionFichierPhysique);
    });
    GarderCopie(copie);
}

Boolean TServiceFichierExterne::SupprimerFichierPhysique(Cardinal ANumero) {
    // The article stays, and no copy is kept for RollBack. The "::" is needed because the method
    // SupprimerFichier hides the function of that name.
    return ::SupprimerFichier(FXi.CheminComplet(ANumero));
}

// The counterpart of SupprimerFichierPhysique: the article goes and the file stays on disk.
void TServiceFichierExterne::SupprimerArticle(Cardinal ANumero) {
    if (!FXi.Existe(ANumero))
        Refuser<TResultatBaseArticleInexistant>();
    FXi.Supprimer(ANumero);
}

void TServiceFichierExterne::SupprimerFichiersObsoletes() {
    // Those of every genre, since the folder of one may hold that of another.
    std::unordered_set<Chaine> utiles;
    for (Cardinal numero : FXi.TousLesNumeros())
        utiles.insert(EnMajuscules(FXi.CheminComplet(numero)));

    for (const auto& [genre, infos] : FXi.ConfigurationGenres()) {
        // A genre is swept only if it has both options, as well as a main root folder.
        bool aBalayer =
            infos->Options.Contient(OGFEX_ASynchroniser) && infos->Options.Contient(OGFEX_SuppressionFichiersObsoletes);
        if (aBalayer && !infos->RepertoireRacinePrincipal.empty())
            Balayer(infos->RepertoireRacine(), utiles);
    }
}

// Besides freeing space, this lets new copies be taken: GarderCopie doesn't replace one that is
// there, so a copy left from earlier work would stand for the wrong state.
void TServiceFichierExterne::SupprimerRollBackInformations() {
    Chaine dossier = DossierCopies();
    if (!dossier.empty() && DossierExiste(dossier))
        TDirectory::DeleteContent(dossier);
}

void TServiceFichierExterne::RollBack() {
    Chaine dossier = DossierCopies();
    if (dossier.empty())
        return;
    for (const EntreeDossier& entree : ListerDossier(dossier)) {
        // Each file is named after the ident of its article. RetablirCopie logs its own errors, so
        // one that fails doesn't stop the next.
        if (!entree.EstDossier)
            RetablirCopie(entree.Nom);
    }
    SupprimerRollBackInformations();
}

void TServiceFichierExterne::GetStreamFichier(Cardinal ANumero, Ref<TFluxSerialisable>& AStream) {
    // If loading throws, the caller is left with no stream instead of the one it passed in.
    AStream = nullptr;
    AStream = FXi.ChargerFichier(ANumero);
}

void TServiceFichierExterne::GetStreamFichierServeur(Cardinal ANumero, Ref<TFluxSerialisable>& AStream) {
    GetStreamFichier(ANumero, AStream);
}

TypeFichierExterne TServiceFichierExterne::Lire(Cardinal ANumero) const {
    if (!FXi.Existe(ANumero))
        Refuser<TResultatBaseArticleInexistant>();
    return *FXi.GetArticle(ANumero);
}

// Gives an empty path when the relative one isn't accepted under the root of the genre.
// CheminPermis turns that into an error; callers of this one must test for it.
Chaine TServiceFichierExterne::Chemin(Cardinal AGenre, VueChaine ARelatif) const {
    return CheminDansDossier(FXi.RepertoireRacineDuGenre(AGenre), ARelatif);
}

Chaine TServiceFichierExterne::CheminPermis(Cardinal AGenre, VueChaine ARelatif) const {
    Chaine chemin = Chemin(AGenre, ARelatif);
    if (chemin.empty())
        TResultatFichierExterne::Lever(CRFEX_ErreurIndetermine, RS_CheminRefuse.Formater(ARelatif, AGenre));
    return chemin;
}

TServiceFichierExterne::CopieRollBack TServiceFichierExterne::PrendreCopie(Cardinal ANumero) const {
    // An empty copy has no content, and GarderCopie ignores it, so callers needn't know whether
    // copies are being taken.
    if (FControleBase.GetControleApresModification())
        return {};
    try {
        return {FXi.IdentDeNumero(ANumero), FXi.ChargerFichier(ANumero)};
    } catch (const EResultat&) {
        return {};  // a file that is missing, or isn't the article's, is nothing to come back to
    }
}

void TServiceFichierExterne::GarderCopie(const CopieRollBack& ACopie) const {
    Chaine chemin = CheminDansDossier(DossierCopies(), CardinalEnTexte(ACopie.Ident));
    // The first copy wins: when a file goes from A to B and then to C, the copy holds A, the state
    // to come back to.
    if (!ACopie.Contenu || chemin.empty() || FichierExiste(chemin))
        return;
    // The file on disk has changed by now, so a copy that can't be written is logged and doesn't
    // make the operation fail.
    try {
        Ecrire(chemin, *ACopie.Contenu);
    } catch (const Exception& erreur) {
        Consigner(Formater(u"Copie %s non écrite : %s", chemin, erreur.Message()));
    }
}

void TServiceFichierExterne::RetablirCopie(const Chaine& ANom) {
    Chaine chemin = CheminDansDossier(DossierCopies(), ANom);
    try {
        // A name that isn't a number is read as ident 0. Where no article answers to the ident, or
        // the copy can't be read, nothing is restored.
        Cardinal numero = FXi.NumeroDIdent(Cardinal(LireEntier(ANom).value_or(0)));
        std::optional<Octets> contenu = numero ? LireFichier(chemin) : std::nullopt;
        if (!contenu)
            return;
        Ref<TFluxSerialisable> flux = Creer<TFluxSerialisable>();
        flux->Contenu() = std::move(*contenu);
        // With true, only the file is written: the article isn't changed, and no copy is taken of
        // what is being replaced.
        ModifierFichier(numero, flux, true);
    } catch (const Exception& erreur) {
        Consigner(Formater(u"Copie %s non rétablie : %s", chemin, erreur.Message()));
    }
}

Chaine TServiceFichierExterne::DossierCopies() const {
    return CheminDansDossier(FXi.RepertoireTransaction(), u"_SysTransaction");
}
