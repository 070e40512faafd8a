#pragma once
// Weeks and months of a planning year, which begins on a first date and lasts 52 weeks.
//
// Months are told by their rank: 1 is the first date's, 13 the one that closes a year begun in the middle of a month.
// Days of the week go from 1 for Sunday to 7 for Saturday, unlike those of platform/time/Dates.h.
#include "platform/Types.h"

class TMethodesCalendrier {
public:
    // Week 1 begins on the first date, week 0 seven days before. ACalendaire gives the number that calendars print (ISO
    // 8601).
    static Integer NumeroSemaine(TDateTime ADate, TDateTime APremiereDate, bool ACalendaire);
    static Chaine NumeroSemaineEnChaine(Cardinal ANumeroSemaine, TDateTime APremiereDate, bool ACalendaire);
    struct TypeSemaineEtJour {
        Integer Semaine;
        Integer Jour;  // 0 to 6, 0 being the first date's day of the week
    };
    static TypeSemaineEtJour DateEnSemaineEtJour(TDateTime ADate, TDateTime APremiereDate);

    // -1 for a text that is no date.
    static TDateTime ChaineEnDate(VueChaine AChaine);
    static Chaine PlusXSemainesEnChaine(TDateTime ADate, Integer ANombreSemaines);
    // At most 3 days away.
    static TDateTime LundiLePlusProche(TDateTime ADate);
    static TDateTime PremierJourSemaineLePlusProche(Integer APremierJourSemaine, TDateTime ADate);
    static TDateTime DernierJourSemaineLePlusProche(Integer APremierJourSemaine, TDateTime ADate);
    // The Monday with which the school year of that date begins.
    static TDateTime PremierJourAnneeScolaireParDefaut(TDateTime ADate);
    static Chaine StrAnneeScolaire(TDateTime ADate);  // "2013-2014"

    static Integer NombreJours(Integer AAnnee, Integer AMois);
    static Integer NumeroDuMoisDeRang(TDateTime APremiereDate, Integer ARangMois);
    // AChercherLundi gives the Monday on or before it.
    static TDateTime PremierJourDuMois(TDateTime APremiereDate, Integer ARangMois, bool AChercherLundi);
    // The days of the month that belong to the planning year.
    struct TypeMois {
        Integer Annee, Mois;
        Integer PremierJour, DernierJour;
    };
    static TypeMois AnalyserMois(Integer AMoisRelatif, TDateTime APremiereDate);

    struct TypeIntervalleSemaines {
        Integer Debut, Fin;
    };
    // A month that closes the year may end in week 53, which ACorrigerHorsAnnee cuts off.
    static TypeIntervalleSemaines CalculerSemainesDuMoisNumero(Integer AMois, TDateTime APremiereDate,
                                                               bool ACorrigerHorsAnnee);
    // The month that holds most of the week, and the weeks that it holds likewise.
    struct TypeMoisDeSemaine {
        TypeIntervalleSemaines Semaines;
        Integer Mois;
        Integer NumeroMois;  // the rank
    };
    static TypeMoisDeSemaine CalculerSemainesEtMoisPourLaSemaineNumero(Integer ANumeroSemaine, TDateTime APremiereDate);

    // Names are in the user's language.
    static Chaine StrNumeroMoisEnFrancais(Integer ANumeroDuMois, bool AvecMoisLong, bool APremiereLettreMajuscule);
    // "12 03 2013" becomes "12 mars 2013". Raises EConvertError when no number follows the first blank.
    static void ConvertirLeMoisEnFrancais(Chaine& AChaineDate, bool AvecMoisLong, bool APremiereLettreMajuscule);
    static Chaine JourSemaineToStr(Integer AJourSemaine, bool ANomLong);
};
