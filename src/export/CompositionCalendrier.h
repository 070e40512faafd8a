#pragma once
// One calendar of a student or a resource: an event for each session of the weeks asked for, then the cancelled sessions
// when they are wanted, then the holidays.
//
// Calendar programs know an event by its UID, for months: its form, blanks included, must never change.
#include "export/ContenuEvenement.h"
#include "export/FuseauHoraire.h"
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
    std::string Texte;         // in UTF-8
    bool AvecSeances = false;  // holidays don't count
};

class TCompositionCalendrier {
public:
    // With the courses of those resources.
    static TypeCalendrierExporte Composer(const TypeReglagesCalendrier& AReglages, Cardinal AProprietaire,
                                          const TypeEnsembleCardinal& ARessources);

private:
    // The hours count from the start of the place's day.
    struct TypeHoraires {
        Integer Place = 0;
        TDateTime Debut, Fin;
    };
    // What the sessions of a course have in common, in the weeks in which it has the same resources.
    struct TypeSerie {
        TypeDomaine Semaines;  // none when its subject isn't published
        std::string Debut;     // all that stands before the week, with which the UID ends
        TypeHoraires Horaires;
        std::string Fin;  // the lines after the hours
    };
    // A course, as one of the resources has it.
    struct TypeCoursSuivi {
        Cardinal Numero = 0;
        Cardinal Ressource = 0;
        TypeDomaine Semaines;
        TypeSerie Serie = {};  // the latest
    };

    TCompositionCalendrier(const TypeReglagesCalendrier& AReglages, Cardinal AProprietaire,
                           const TypeEnsembleCardinal& ARessources);

    void AjouterEntete();
    std::vector<TypeCoursSuivi> CoursSuivis() const;
    void AjouterCoursDeLaSemaine(Cardinal ASemaine);
    void AjouterAnnulationsDeLaSemaine(Cardinal ASemaine);
    void AjouterJoursFeries();

    // These two answer whether the session belongs in the calendar.
    bool AjouterCours(TypeCoursSuivi& ACours, Cardinal ASemaine);
    bool AjouterAnnulation(Cardinal AAnnulation, Cardinal ASemaine);
    void AjouterJourFerie(const TypeJourFerie& AJourFerie);

    TypeSerie SerieDuCours(Cardinal ACours, Cardinal ASemaine, Cardinal ARessource) const;
    void AjouterSeance(const TypeSerie& ASerie, Cardinal ASemaine);
    TSourceCalendrier DebutEvenement(std::optional<TDateTime> AModification) const;
    std::string DebutSeance(TDateTime AModification, VueChaine AGenre, Cardinal AIdent) const;
    Chaine UID(VueChaine AGenre, Cardinal AIdent) const;
    TypeHoraires Horaires(Integer APlace, Integer ADuree) const;
    void AjouterHeure(std::string_view ANom, TDateTime AHeure);
    std::string FinEvenement(const TypeContenuEvenement& AContenu, VueChaine ADebutResume = {},
                             VueChaine ADebutDescription = {}) const;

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
    TConvertisseurEnUtc FFuseau;
    TSourceCalendrier FSource;
    std::vector<TypeCoursSuivi> FCours;
    bool FAvecSeances = false;
};
