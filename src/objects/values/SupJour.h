#pragma once
// The days of the week as the planning counts them: 1 for Monday to 7 for Sunday, like JourDeLaSemaine. Week domains
// and their texts count from 0: a day less 1.
#include "platform/Types.h"

using TypeJourSy = Integer;

class TJourSy {
public:
    // From Monday to Sunday; the time of day stays.
    static TDateTime DateDuJourSyDeLaMemeSemaineQueDate(TypeJourSy AJour, TDateTime ADate);
    // Week 1 is the one of ADateDebut.
    static TDateTime DateDuJourSyEtDeLaSemaineNumero(TypeJourSy AJour, Integer ASemaine, TDateTime ADateDebut);

    // "lundi" or "lun."; empty for no such day.
    static Chaine JourToStr(TypeJourSy AJour, bool ALong, bool AMajuscules = false,
                            bool APremiereLettreMajuscule = false);

    // The day ADelta days later, Monday following Sunday.
    static TypeJourSy Decaler(TypeJourSy AJour, Integer ADelta);
    // The same within the seven days that begin on APremierJour.
    struct TypeDecalage {
        TypeJourSy Jour;
        Integer DeltaApplique;
    };
    static TypeDecalage JourSyDecaleDeDeltaJoursMemeSemaine(TypeJourSy AJour, Integer ADelta, TypeJourSy APremierJour);
};
