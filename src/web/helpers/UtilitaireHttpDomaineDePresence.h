#pragma once
// What the web client asks before it shows a timetable: the weeks and the days in which the searched resource has courses,
// the weeks that may be consulted, its calendar link, and the subject that a new course takes.
#include <set>

#include "web/functions/ConteneurHttp.h"
#include "web/functions/ParametresHttpRequete.h"

struct TypeCours;

class TUtilitaireHttpDomaineDePresence : public TConteneurHttp {
public:
    using TConteneurHttp::TConteneurHttp;

    void RemplirDomaineDePresence(const TParametresHttpConsultation& AParametres, TNoeudXml AReponse) const;

private:
    struct TypePresence;

    TypePresence Presence(const TParametresHttpConsultation& AParametres, const TableauCardinal& ARessources,
                          TypeDomaine APeriode) const;
    bool Compte(const TParametresHttpConsultation& AParametres, const TypeCours* ACours) const;
    TypeDomaine DomaineDesCoursDeLaMatiere(const TParametresHttpConsultation& AParametres) const;
    void DomaineDesCoursDeLaRessource(const TParametresHttpConsultation& AParametres, Cardinal ARessource,
                                      TypeDomaine APeriode, TypePresence& APresence) const;
    TypeDomaine DomaineDesDemandesDeSalle(const TParametresHttpConsultation& AParametres) const;

    bool AvecExportICal(const TParametresHttpConsultation& AParametres) const;
    void AjouterMatiereParDefaut(const TParametresHttpConsultation& AParametres, TNoeudXml AReponse) const;
    Cardinal MatiereParDefaut(const TParametresHttpConsultation& AParametres) const;
    void AjouterSalle(const TParametresHttpConsultation& AParametres, TNoeudXml AReponse) const;

    void DemanderMatiere(const Chaine& ALibelle) const;

    mutable std::set<Chaine> FMatieresDemandees;
};
