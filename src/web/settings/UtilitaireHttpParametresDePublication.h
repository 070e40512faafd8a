#pragma once
// What a space learns of the planning with its first call, and the weeks in which a resource may be consulted.
#include "web/functions/ConteneurHttp.h"
#include "web/functions/ParametresHttpRequete.h"

struct TypeHttpPeriodeConsultation;

class TUtilitaireHttpParametresDePublication : public TConteneurHttp {
public:
    using TConteneurHttp::TConteneurHttp;

    // Adds "ParametreGeneral" and, beside it, the rooms' pictures and for teachers the contents of the groups.
    void RemplirParametreGeneral(TNoeudXml APere, TypeHttpEspace AEspace) const;

    // By the settings of a session; by those of a space; and for a call, which may be free of all limits.
    TypeDomaine PeriodeConsultationDeRessource(const TParametresUtilisateurHttp& AReglages,
                                               TypeHttpRessourceInternet AGenre, Cardinal ARessource) const;
    TypeDomaine PeriodeConsultationDirecte(TypeHttpEspace AEspace, TypeHttpRessourceInternet AGenre,
                                           Cardinal ARessource) const;
    TypeDomaine PeriodeConsultationDeLaRecherche(const TParametresHttpConsultation& AParametres,
                                                 TypeHttpRessourceInternet AGenre, Cardinal ARessource) const;

    Cardinal SemaineCourante() const;
    // From the current week or from the first, to so many weeks after the current one.
    TypeDomaine DomaineParSemaines(bool ADepuisDebutAnnee, Cardinal ANombreSemaines) const;
    // The periods of a calendar that hold the current week.
    TypeDomaine DomaineDuCalendrierDeLaRessource(Cardinal ARessource) const;
    TypeDomaine DomaineDesCalendriersDeLEleve(Cardinal AEleve) const;

    TypeDomaine JoursOuvres() const;  // 1 is Monday
    Cardinal NombreJoursOuvres() const { return JoursOuvres().NombreSemaines(); }
    TypeEnsembleCardinal JoursFeries() const;  // 1 is the Monday of the first week
    static Chaine UrlGuide(TypeHttpEspace AEspace);

private:
    TypeDomaine PeriodeConsultation(const TypeHttpPeriodeConsultation& APeriode, TypeHttpRessourceInternet AGenre,
                                    Cardinal ARessource) const;

    void AjouterEspaces(TNoeudXml AGeneral, TypeHttpEspace AEspace) const;
    void AjouterProduit(TNoeudXml AGeneral, TypeHttpEspace AEspace) const;
    void AjouterAnnee(TNoeudXml AGeneral) const;
    void AjouterJournee(TNoeudXml AGeneral) const;
    void AjouterMotDePasse(TNoeudXml AGeneral, TypeHttpEspace AEspace) const;
};
