/*
 * Turns the pages of a report into PDF files on disk. Lancer gets a path without extension, from
 * the options or from a dialog, then writes either the single document or one file per document
 * from that path. A file's content is composed wholly in memory before it is written and put in
 * place. A failed file is reported and makes the result false, while an interruption leaves the
 * whole run as an exception.
 */
#include "printing/CibleRapportPDF.h"

#include <QFileInfo>
#include <QSaveFile>
#include <QStandardPaths>
#include <set>

#include "foundation/messages/I_MessageSimple.h"
#include "foundation/text/ChainesUtiles.h"
#include "gui/DialogueFichiers.h"
#include "gui/TexteQt.h"
#include "printing/ExceptionsImpression.h"
#include "printing/PDFOrvane.h"
#include "printing/Rapport.h"

TEXTE_TRADUISIBLE(CibleRapportPDF, SansNom, u"Document");
TEXTE_TRADUISIBLE(CibleRapportPDF, Creation, u"Création des fichiers PDF ...");
TEXTE_TRADUISIBLE(CibleRapportPDF, Echec, u"Création de \"%s\" impossible !");
TEXTE_TRADUISIBLE(CibleRapportPDF, Verifier, u"Vérifiez qu'il n'est pas déjà ouvert par un autre programme.");

namespace {

// "TD 1/2" and "TD 12" are the same for a file: the second one is numbered.
class TNomsDeFichiers {
public:
    Chaine Donner(const TDocument& ADocument) {
        Chaine nom = ADocument.NomEnAscii(), libre = nom;
        // A name already in the set makes insert fail, so the next number is tried: three
        // documents called A give A, A_2 and A_3. One object has to serve the whole run, since the
        // names given so far are kept only here.
        for (Integer numero = 2; !FPris.insert(libre).second; ++numero)
            libre = Formater(u"%s_%d", nom, numero);
        return libre;
    }

private:
    std::set<Chaine> FPris;
};

}  // namespace

bool TCibleRapportPDF::Lancer() {
    FRapport.MasquerProgression();
    std::optional<Chaine> chemin = ChoisirChemin();
    if (!chemin)
        return false;
    FRapport.AfficherProgression();
    bool ecrits = AvecPages([&] { return EcrireLesDocuments(*chemin); });
    // The folder opens even after a failure, since other files may have been written.
    if (OptionsPDF().OuvertureDossier)
        OuvertureExplorateur(OptionsPDF().Repertoire);
    return ecrits;
}

// Without its extension.
std::optional<Chaine> TCibleRapportPDF::ChoisirChemin() {
    TOptionsCiblePDF& options = OptionsPDF();
    Chaine nom = NomFichierValide(FRapport.Options.NomDuJob);
    if (nom.empty())
        nom = RS_SansNom;
    if (options.Repertoire.empty())
        options.Repertoire = DeQt(QStandardPaths::writableLocation(QStandardPaths::DocumentsLocation));
    Chaine propose = options.Repertoire + u"/" + nom;
    if (!options.ConfirmationRepertoire)
        return propose;
    // With one document per resource, the chosen name is only the beginning of the names written
    // by EcrireLesDocuments.
    std::optional<Chaine> choisi = EnregistrerLeFichierSous(propose, u"pdf", !options.UnDocumentParRessource);
    if (choisi)
        options.Repertoire = DeQt(QFileInfo(EnQt(*choisi)).absolutePath());
    return choisi;
}

bool TCibleRapportPDF::EcrireLesDocuments(const Chaine& AChemin) {
    FRapport.TitreInfoProgression(RS_Creation.Texte());
    FRapport.InitProgression(ListeDocuments.NombrePagesTotal());
    if (!OptionsPDF().UnDocumentParRessource)
        return EcrireFichier(ListeDocuments.DocumentUnique(), AChemin);
    TNomsDeFichiers noms;
    bool ecrits = true;
    // The &= still calls EcrireFichier after a failure, so the remaining documents get their turn.
    for (const TDocument& document : ListeDocuments.Items())
        ecrits &= EcrireFichier(document, AChemin + u" " + noms.Donner(document));
    return ecrits;
}

// What a failure has spoilt is this file only.
bool TCibleRapportPDF::EcrireFichier(const TDocument& ADocument, const Chaine& AChemin) {
    try {
        QSaveFile fichier(EnQt(AChemin + u".pdf"));  // the one that was there stays until this one is whole
        if (!fichier.open(QIODevice::WriteOnly) || !GenererUnDocumentPDF(ADocument, fichier) || !fichier.commit())
            throw Exception(DeQt(fichier.errorString()));
        return true;
    } catch (const EExceptionImpressionInterruption&) {
        // Caught ahead of the general handler, so that an interruption ends the loop over the
        // documents instead of being shown as the failure of one file.
        throw;
    } catch (const std::exception&) {
        Consigner(MessageExceptionCourante());
        AfficherMessageSimple({.Texte = RS_Verifier,
                               .Titre = RS_Echec.Formater(DeQt(QFileInfo(EnQt(AChemin)).fileName())),
                               .Genre = GenreMessage::Erreur});
        return false;
    }
}

bool TCibleRapportPDF::GenererUnDocumentPDF(const TDocument& ADocument, QIODevice& ASortie) {
    if (ADocument.Pages.Count() == 0)
        return false;
    TPDFOrvane pdf(ADocument.Nom.empty() ? FRapport.Options.NomDuJob : ADocument.Nom);
    for (Integer numero : ADocument.Pages) {
        pdf.DessinerPage(*FRapport.PageApercu(numero));
        FRapport.Progresser();
    }
    QByteArray octets =
        pdf.Terminer({.Modifiable = OptionsPDF().PDFModifiable, .Imprimable = OptionsPDF().PDFImprimable});
    // A short write counts as a failure, which keeps EcrireFichier from committing the file.
    return ASortie.write(octets) == octets.size();
}
