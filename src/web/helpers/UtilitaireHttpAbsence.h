#pragma once
// The roll call of a course on one day, and the report of a student's absences.
#include "web/functions/ConteneurHttp.h"
#include "web/functions/ParametresHttpRequete.h"

class TUtilitaireHttpAbsence : public TConteneurHttp {
public:
    using TConteneurHttp::TConteneurHttp;

    void RemplirPageSaisieAbsence(const TParametresHttpConsultation& AParametres, TNoeudXml AReponse) const;
    void RemplirPageReleveAbsence(const TParametresHttpConsultation& AParametres, TNoeudXml AReponse) const;

    // Each with his absences of that day. False, and no list, when there is nobody.
    bool AjouterListeEleves(TNoeudXml AReponse, const TypeEnsembleCardinal& AEleves, TDateTime ADate,
                            Cardinal ASemaine) const;
    // Those that the searched student has in the whole year, each with what it took of each subject. Another student doesn't
    // read of subjects whose sessions he isn't shown.
    void AjouterListeAbsences(const TParametresHttpConsultation& AParametres, TNoeudXml AReponse,
                              bool AAvecInjustifiees, bool AAvecJustifiees) const;
    void AjouterListeMotifsAbsences(TNoeudXml AReponse) const;

    // Both write nothing for what doesn't exist.
    TNoeudXml AjouterAbsence(TNoeudXml APere, Cardinal AAbsence) const;
    void AjouterMotifAbsence(TNoeudXml APere, Cardinal AMotif) const;
};
