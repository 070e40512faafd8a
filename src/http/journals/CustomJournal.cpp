#include "http/journals/CustomJournal.h"

#include "foundation/io/OvDirectory.h"
#include "foundation/io/OvFile.h"
#include "platform/files/Fichiers.h"

TEXTE_TRADUISIBLE(CustomJournal, EnPanne, u"Le journal \"%s\" ne peut plus être écrit : %s");

namespace {

constexpr Int64 OctetsParMo = 1'048'576;

std::mutex VerrouJournaux;
std::vector<TCustomJournal*> Journaux;  // those that exist, in the order in which they were made

}  // namespace

TCustomJournal::TCustomJournal(Chaine ANom, Chaine ACheminBase, bool AActif, Integer ATailleMaximaleMo,
                               bool AAdministrable)
    : FNom(std::move(ANom)),
      FCheminBase(std::move(ACheminBase)),
      FActif(AActif),
      FTailleMaximaleMo(ATailleMaximaleMo),
      FAdministrable(AAdministrable) {}

void TCustomJournal::ApresConstruction() {
    std::lock_guard verrou(VerrouJournaux);
    Journaux.push_back(this);
}
void TCustomJournal::AvantDestruction() {
    std::lock_guard verrou(VerrouJournaux);
    std::erase(Journaux, this);
}

Ref<TCustomJournal> TCustomJournal::TrouverJournal(VueChaine ANom) {
    std::lock_guard verrou(VerrouJournaux);
    auto journal =
        std::find_if(Journaux.begin(), Journaux.end(), [&](auto* AJournal) { return AJournal->FNom == ANom; });
    return journal == Journaux.end() ? nullptr : *journal;
}

void TCustomJournal::EcrireDansJournal(VueChaine ANom, VueChaine ATexte) {
    if (Ref<TCustomJournal> journal = TrouverJournal(ANom))
        journal->EcrireSiActif(ATexte);
}

void TCustomJournal::EcrireSiActif(VueChaine ATexte) {
    if (FActif)
        Ecrire(ATexte);
}

void TCustomJournal::Ecrire(VueChaine ATexte) {
    std::lock_guard verrou(FVerrou);
    try {
        EcrireEntree(GetFormateurCourant(), ATexte);
        FEnPanne = false;
    } catch (...) {
        if (!std::exchange(FEnPanne, true))
            Consigner(RS_EnPanne.Formater(FNom, MessageExceptionCourante()));
    }
}

TFormateurTexte& TCustomJournal::GetFormateurCourant() {
    Chaine fichier = GetNomFichierCourant();
    if (TFormateurTexte* formateur = FCache.Chercher(fichier))
        return *formateur;
    if (!FichierExiste(fichier))
        Purger();
    return FCache.Ouvrir(fichier, GetEnteteFichier());
}

void TCustomJournal::Purger() const {
    if (FTailleMaximaleMo <= 0)
        return;
    TableauChaine fichiers = GetListeFichiers();
    Int64 exces = -FTailleMaximaleMo * OctetsParMo;
    for (Chaine& fichier : fichiers) {
        fichier.insert(0, DossierDe(FCheminBase));
        exces += TFile::GetSize(fichier);
    }
    for (const Chaine& fichier : fichiers) {
        if (exces <= 0)
            return;
        Int64 taille = TFile::GetSize(fichier);
        if (SupprimerFichier(fichier))
            exces -= taille;
    }
}

TableauChaine TCustomJournal::GetListeFichiers() const {
    return TDirectory::GetFiles(DossierDe(FCheminBase), u'*' + Chaine(ExtensionDe(FCheminBase)));
}

Chaine TCustomJournal::GetCheminFichier(VueChaine ADate) const {
    return Chaine(DossierDe(FCheminBase)).append(ADate).append(ExtensionDe(FCheminBase));
}

void TCustomJournal::EffacerFichier(VueChaine ADate) {
    std::lock_guard verrou(FVerrou);
    FCache.Fermer();  // an open file would keep its place on the disk
    SupprimerFichier(GetCheminFichier(ADate));
}
