#pragma once
// What most journals of the HTTP server are: a file a day, of plain lines or as a page that a browser opens.
#include "http/journals/CustomJournal.h"

class TJournalHttpCommun : public TCustomJournal {
public:
    using TCustomJournal::TCustomJournal;

    Chaine GetTypeMime() const override { return u"text/plain"; }
    Chaine GetNomFichierCourant() const override;
};

// Each entry with its date and time.
class TJournalHttpPeriodiqueSimple : public TJournalHttpCommun {
public:
    // When asked, the journal itself tells when it was switched on and off.
    TJournalHttpPeriodiqueSimple(Chaine ANom, Chaine ACheminBase, bool AActif, Integer ATailleMaximaleMo,
                                 bool AAdministrable, bool ATracerActivation = false);

    void SetActif(bool AActif) override;

protected:
    void EcrireEntree(TFormateurTexte& AFormateur, VueChaine ATexte) override;

private:
    const bool FTracerActivation;
};

// A page that is whole after each entry: its end is written again behind the new one.
class TJournalHttpHtml : public TJournalHttpCommun {
public:
    TJournalHttpHtml(Chaine ANom, Chaine ACheminBase, bool AActif, Integer ATailleMaximaleMo, bool AAdministrable,
                     VueChaine AEnteteHtml, VueChaine APiedHtml);

    Chaine GetTypeMime() const override { return u"text/html"; }

protected:
    Chaine GetEnteteFichier() const override { return FEntete; }
    void EcrireEntree(TFormateurTexte& AFormateur, VueChaine ATexte) override;

private:
    const Chaine FEntete, FPied;
    const std::string FFin;  // the last bytes of the file
};
