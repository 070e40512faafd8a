/*
 * Prints small reports of names to PDF and checks the files from outside, with qpdf, pdfinfo and
 * pdftotext. TRapportDEssai is report and target in one: it hands the target to the report and
 * fixes the job name and the output folder, from which the file names and their listing follow. A
 * test changes the target's options, calls Lancer, then looks at its answer and at the folder.
 */
#include "printing/CibleRapportPDF.h"

#include <QDir>
#include <QFileDialog>
#include <QProcess>

#include "Dossier.h"
#include "Fenetres.h"
#include "gui/TexteQt.h"
#include "platform/text/Texte.h"
#include "printing/ImprimableNoms.h"

namespace {

struct TRapportDEssai : TRapport {
    explicit TRapportDEssai(TableauChaine ANoms) {
        AjouterImprimable(std::make_unique<TImprimableNoms>(std::move(ANoms)));
        // The constructor body runs once the members are built, so the target exists here although
        // it is declared last. The report is given its address, so the object must stay where it
        // is.
        SetCibleRapport(&Cible, impCiblePDF);
        Options.NomDuJob = u"Emplois du temps";
        Cible.OptionsPDF().Repertoire = DeUtf8(DossierProgramme()) + u"sortie";
        Cible.OptionsPDF().ConfirmationRepertoire = false;
        QDir().mkdir(EnQt(Cible.OptionsPDF().Repertoire));
    }

    // Sorted by name, so that tests can compare the whole list. Folders are left out, which
    // matters where one stands in the place of a file.
    QStringList Fichiers() const {
        return QDir(EnQt(Cible.OptionsPDF().Repertoire)).entryList(QDir::Files, QDir::Name);
    }
    QString Chemin(const QString& ANom) const { return EnQt(Cible.OptionsPDF().Repertoire) + "/" + ANom; }

    TCibleRapportPDF Cible{*this};
};

std::string Sortie(const char* AProgramme, const QStringList& AArguments) {
    QProcess processus;
    // Errors and normal output are read as one text, so a message is found whichever stream the
    // program chose. If the program can't start, the text is empty and the checks for an expected
    // phrase fail.
    processus.setProcessChannelMode(QProcess::MergedChannels);
    processus.start(AProgramme, AArguments);
    processus.waitForFinished();
    return processus.readAll().toStdString();
}

bool Contient(const std::string& ATexte, const char* AMorceau) {
    return ATexte.find(AMorceau) != std::string::npos;
}

}  // namespace

// Told by another reader of PDF files.
TEST(CibleRapportPDF, TheFileAllowsWhatTheOptionsSay) {
    DossierDEssai dossier;
    TRapportDEssai rapport({u"Économie générale"});
    // The same report is launched four times and writes to the same name, so a later file has to
    // replace the earlier one.
    for (bool modifiable : {false, true}) {
        for (bool imprimable : {false, true}) {
            rapport.Cible.OptionsPDF().PDFModifiable = modifiable;
            rapport.Cible.OptionsPDF().PDFImprimable = imprimable;
            ASSERT_TRUE(rapport.Lancer());
            QString fichier = rapport.Chemin("Emplois_du_temps.pdf");
            EXPECT_TRUE(Contient(Sortie("qpdf", {"--check", fichier}), "No syntax or stream encoding errors"));
            std::string protection = Sortie("qpdf", {"--show-encryption", fichier});
            // Encryption is what carries the restrictions, so a file that may be modified has
            // none.
            EXPECT_EQ(Contient(protection, "File is not encrypted"), modifiable) << protection;
            // Rights are listed for an encrypted file alone, so the printing option is checked
            // just there. Both print resolutions must follow it, while the other rights stay
            // refused.
            if (!modifiable) {
                EXPECT_EQ(Contient(protection, "print high resolution: allowed"), imprimable) << protection;
                EXPECT_EQ(Contient(protection, "print low resolution: allowed"), imprimable) << protection;
                for (const char* droit : {"extract for any purpose", "modify document assembly", "modify forms",
                                          "modify annotations", "modify other", "modify anything"})
                    EXPECT_TRUE(Contient(protection, (std::string(droit) + ": not allowed").c_str())) << droit;
            }
            std::string informations = Sortie("pdfinfo", {fichier});
            EXPECT_TRUE(Contient(informations, "Author:          Orvane")) << informations;
            EXPECT_TRUE(Contient(Sortie("pdftotext", {fichier, "-"}), "Économie générale"));
        }
    }
}

TEST(CibleRapportPDF, EachDocumentHasAFileOfItsOwn) {
    DossierDEssai dossier;
    TRapportDEssai rapport({u"TD 1/2", u"TD 12", u"Anglais", u"TD 12_2"});
    rapport.Cible.OptionsPDF().UnDocumentParRessource = true;
    EXPECT_TRUE(rapport.Lancer());
    // "TD 1/2" loses its slash and becomes TD_12. "TD 12" gives the same name and gets _2. "TD
    // 12_2" then finds that name taken as well and becomes TD_12_2_2. Without this a file would
    // overwrite another.
    EXPECT_EQ(rapport.Fichiers(), QStringList({"Emplois_du_temps Anglais.pdf", "Emplois_du_temps TD_12.pdf",
                                               "Emplois_du_temps TD_12_2.pdf", "Emplois_du_temps TD_12_2_2.pdf"}));
    EXPECT_EQ(rapport.NumeroDernierePage(), 0);
}

// A folder stands in its place.
TEST(CibleRapportPDF, AFileThatFailsKeepsNoOtherFromBeingWritten) {
    DossierDEssai dossier;
    TRapportDEssai rapport({u"A", u"B", u"C"});
    rapport.Cible.OptionsPDF().UnDocumentParRessource = true;
    QDir().mkdir(rapport.Chemin("Emplois_du_temps B.pdf"));
    MessagesEnFenetres messages;
    // One failure makes the whole launch answer false, yet C, which comes after it, is still
    // written, and a single message names the file that failed.
    EXPECT_FALSE(rapport.Lancer());
    ASSERT_EQ(MessagesMontres().size(), 1u);
    EXPECT_EQ(MessagesMontres()[0]->windowTitle(), "Création de \"Emplois_du_temps B\" impossible !");
    EXPECT_EQ(rapport.Fichiers(), QStringList({"Emplois_du_temps A.pdf", "Emplois_du_temps C.pdf"}));
}

// The chosen name is kept as it is; a preview keeps its pages whatever the user chooses.
TEST(CibleRapportPDF, TheUserChoosesTheFile) {
    DossierDEssai dossier;
    TRapportDEssai rapport({u"A"});
    rapport.Cible.OptionsPDF().ConfirmationRepertoire = true;
    rapport.LancerApercu();
    // The reaction is set before Lancer, which does not return until the dialog is answered.
    // Closing the dialog counts as giving up: false, and no file.
    Pendant([](QWidget& AFenetre) { AFenetre.close(); });
    EXPECT_FALSE(rapport.Lancer());
    EXPECT_EQ(rapport.Fichiers(), QStringList());

    auto enregistrer = [](const char* ANom) {
        // The name is captured by value because the returned lambda outlives this call. The casts
        // by reference throw if some other window shows up.
        return [=](QWidget& AFenetre) {
            dynamic_cast<QFileDialog&>(AFenetre).selectFile(ANom);
            dynamic_cast<QDialog&>(AFenetre).accept();
        };
    };
    Pendant(enregistrer("Semaine 12, groupe A.v2"));
    EXPECT_TRUE(rapport.Lancer());
    // ".v2" is not taken for an extension, so ".pdf" is added after it. Spaces and the comma stay,
    // unlike in names built from the job.
    EXPECT_EQ(rapport.Fichiers(), QStringList("Semaine 12, groupe A.v2.pdf"));
    // The count is still 1, that of the preview. With one file per resource it ended at 0.
    EXPECT_EQ(rapport.NumeroDernierePage(), 1);
}
