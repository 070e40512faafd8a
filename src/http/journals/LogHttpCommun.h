#pragma once
// The access journal: a page that shows the answers of the day in a table, and a call of its script for each.
//
// Lines are written together a moment later, since writing one can take as long as the answer it tells of.
#include "http/journals/JournauxHttp.h"
#include "platform/system/Boucle.h"

class TLogHttpCommun : public Implemente<TJournalHttpHtml, IJournalHttp> {
public:
    TLogHttpCommun(Chaine ANom, Chaine ACheminBase, bool AActif, Integer ATailleMaximaleMo, bool AAdministrable,
                   TBoucle& ABoucle = TBoucle::Principale());

    bool AccepteEvenement(const TEvenementHttp& AEvenement) override { return AEvenement.FGenre == GEH_Reponse; }
    void EnregistrerEvenement(const TEvenementHttp& AEvenement) override;

protected:
    void AvantDestruction() override;

private:
    void EcrireLignes();

    Chaine FLignes;  // those that wait
    TMinuterie FMinuterie;
};
