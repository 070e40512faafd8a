#pragma once
// One calendar of a student or a resource: an event for each session of the weeks asked for, then the cancelled sessions
// when they are wanted, then the holidays.
//
// Calendar programs know an event by its UID, for months: its form, blanks included, must never change.
#include "export/ContenuEvenement.h"
#include "export/SourceCalendrier.h"
#include "objects/values/GrilleTemps.h"
#include "serialisation/values/Domaine.h"

struct TypeJourFerie;

struct TypeReglagesCalendrier {
    TypeDomaine Domaine;
    const TRenduCoursSy& RenduEvenement;  // of the summary and the location
    const TRenduCoursSy& RenduCours;      // of the description
    bool GestionFuseauHoraire = false;    // hours are written in UTC; else without a zone
    bool EstEleve = false;
    bool AvecCoursAnnules = false;
    TypeParametresAffichage ParametresAffichage = {};

    // Of the owner.
    Chaine Identifiant(Cardinal ANumero) const;
    Chaine CleUnique(Cardinal ANumero, VueChaine ASeparateur) const;
};

struct TypeCalendrierExporte {
    Chaine Texte;
    bool AvecSeances = false;  // holidays don't count
};

class TCompositionCalendrier {
public:
    // With the courses of those resources.
    static TypeCalendrierExporte Composer(const TypeReglagesCalendrier& AReglages, Cardinal AProprietaire,
                                          const TypeEnsembleCardinal& ARessources);

private:
    TCompositionCalendrier(const TypeReglagesCalendrier& AReglages, Cardinal AProprietaire,
                           const TypeEnsembleCardinal& ARessources);

    void AjouterEntete();
    void AjouterCoursDeLaSemaine(Cardinal ASemaine);
    void AjouterAnnulationsDeLaSemaine(Cardinal ASemaine);
    void AjouterJoursFeries();

    // These two answer whether the session belongs in the calendar.
    bool AjouterCours(Cardinal ACours, Cardinal ASemaine, Cardinal ARessource);
    bool AjouterAnnulation(Cardinal AAnnulation, Cardinal ASemaine);
    void AjouterJourFerie(const TypeJourFerie& AJourFerie);

    void OuvrirEvenement();
    void AjouterUID(VueChaine AGenre, std::initializer_list<Cardinal> ANumeros);
    void AjouterHoraires(Integer APlace, Integer ADuree, Cardinal ASemaine);
    void AjouterHeure(VueChaine ANom, TDateTime AHeure);
    void AjouterContenu(const TypeContenuEvenement& AContenu, VueChaine ADebutResume = {},
                        VueChaine ADebutDescription = {});

    Chaine Nom() const;
    Chaine Description() const;
    Chaine Periode(VueChaine AFormat) const;
    TDateTime PremierJour() const;
    TDateTime DernierJour() const;

    const TypeReglagesCalendrier& FReglages;
    const Cardinal FProprietaire;
    const TypeEnsembleCardinal& FRessources;
    const TypeDomaine FSemaines;
    const TypeGrilleTemps FGrille;
    const TDateTime FMaintenantUtc;
    TSourceCalendrier FSource;
    bool FAvecSeances = false;
};
