#pragma once
// What the planning does with week domains beyond combining them: runs of weeks, weeks taken every other week, domains
// made from dates and texts, and the French texts that tell them as dates.
//
// APremiereDate is always the first day of week 1.
#include "serialisation/values/Domaine.h"

class TMethodesDomaine {
public:
    // One run of consecutive weeks.
    static bool EstContinu(TypeDomaine ADomaine);
    // Fills the gaps between the first week and the last.
    static void RendreContinu(TypeDomaine& ADomaine);

    // The weeks taken every other week with which the domain begins: {3, 5, 7, 10, 11} gives 3 to 7. When it doesn't
    // begin so, its first run.
    struct TypeQuinzaine {
        Cardinal Debut, Fin;
        bool EstEnQuinzaine;
    };
    static TypeQuinzaine EstEnQuinzaine(TypeDomaine ADomaine);
    static void RemplirLesSemainesEnQuinzaine(TypeDomaine& ADomaine);

    static void SupprimerLesSemaines(Cardinal ADebut, Cardinal AFin, TypeDomaine& ADomaine);
    static void InverserLesSemaines(TypeDomaine& ADomaine, TypeDomaine AMasque);
    // The rank of the week among those of the domain, or among the others when it isn't one of them.
    static Cardinal RangSemaine(Cardinal ASemaine, TypeDomaine ADomaine);
    // The latest week that only one of them has belongs to the first.
    static bool PlusTardQue(TypeDomaine ADomaine1, TypeDomaine ADomaine2);
    static TypeDomaine PremieresSemaines(TypeDomaine ADomaine, Integer ANombreSemaines);
    // Adds weeks around each run, within the year. What an earlier run has reached isn't extended again.
    static TypeDomaine Etendre(Integer ANombreSemainesAvant, Integer ANombreSemainesApres, TypeDomaine ADomaine);

    // The date's week, or with AOnRemplit all weeks until then, that one included or not.
    static TypeDomaine CreerDepuisDate(TDateTime ADate, TDateTime APremiereDate, bool AOnRemplit, bool ADateComprise);
    // From one date's week to the other's, in any order; empty when one lies outside the year.
    static TypeDomaine CreerDepuisDates(TDateTime ADateDebut, TDateTime ADateFin, TDateTime APremiereDate);
    static TypeDomaine SemainesDuMois(Byte AMois, TDateTime APremiereDate);
    static Cardinal TypeDomaineMensuelToCardinal(TypeDomaineMensuel ADomaine);  // month 1 is bit 0
    static TypeDomaineMensuel CardinalToTypeDomaineMensuel(Cardinal AValeur);

    // A character for each week of the year, "1" or "0". Reading takes anything but "0" as present, and a shorter text
    // as empty.
    static Chaine ToStringWithoutBracket(TypeDomaine AValeur);
    static TypeDomaine CreerDepuisString(VueChaine AValeur);
    // "[36..38,1]", ACalendaire telling whether numbers are those that calendars print. Reading allows blanks, goes
    // round the end of the year, and takes what it can't read as empty.
    static Chaine ToStrDomaine(TypeDomaine ADomaine, bool ACalendaire, TDateTime APremiereDate);
    static TypeDomaine CreerDepuisStrDomaine(VueChaine AValeur, bool ACalendaire, TDateTime APremiereDate);
    // The same for the members 1 to ANombre of any set.
    static Chaine TraceDebug(VueOctets ASet, Cardinal ANombre);

    // "semaine 3 - 7": the first week and the last.
    static Chaine ToStrSemaineDomaine(TypeDomaine ADomaine, TDateTime APremiereDate, bool AAvecSemainesCalendaires);

    // Texts of dates. Days count from 0, the first of the week. The format begins with how two dates are joined,
    // "duau", "au", "entrele", "tiret" or nothing; then come the weekday, the day, the month and the year, as many
    // letters each as a date format has: "duau jjj d mmmm yyyy". "fyy" shows the year only when both dates differ in
    // it.
    struct TypeDates {
        Integer JourDebut, JourFin;
        TDateTime PremiereDate;
        TDateTime DateMin, DateMax;  // dates outside are brought back to these
    };
    // From a day of the first week to a day of the last; "?" for an empty domain.
    static Chaine ToStrDate(TypeDomaine ADomaine, VueChaine AFormat, const TypeDates& ADates);
    // The same for each run of weeks, in their order.
    static Chaine ToStrDates(TypeDomaine ADomaine, VueChaine AFormat, const TypeDates& ADates, VueChaine ASeparateur);
    // The first of these dates alone.
    static Chaine ToStrDatePremiereSemaine(TypeDomaine ADomaine, Integer AJour, VueChaine AFormat,
                                           TDateTime APremiereDate, TDateTime ADateMin);
};

class TMethodesIntegerParSemaine {
public:
    static TypeDomaine DomaineDepassantSeuil(const TypeIntegerParSemaine& AValeurs, Integer ASeuil,
                                             TypeDomaine ADomaine);
};
