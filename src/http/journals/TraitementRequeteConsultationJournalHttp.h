#pragma once
// The pages on which the administrator finds the journals, reads them, erases their files and switches them on and off.
// Only the machine itself is served until the settings say otherwise.
//
// Parameters: "n" is a journal, "d" a period of it, "a" what to do: activer, desactiver, effacer.
#include "http/core/routing/TraitementRequeteHttpFichier.h"
#include "http/journals/ListeJournauxHttp.h"

class TTraitementRequeteConsultationJournalHttp : public TTraitementRequeteHttpFichier {
public:
    static constexpr VueChaine Url = u"/log.html";

    // The list outlives the treatment.
    explicit TTraitementRequeteConsultationJournalHttp(TListeJournauxHttp& AListe);

protected:
    void ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) override;
    Chaine GetNomFichier(const TOvConnexionHttp& AConnexion) const override;
    std::string GetTypeMime(const TOvConnexionHttp& AConnexion, VueChaine ANomFichier) const override;

private:
    Chaine ComposerListe(const Chaine& APage) const;
    Chaine ComposerJournal(const Chaine& APage, const Chaine& ANom) const;

    TListeJournauxHttp& FListe;
};
