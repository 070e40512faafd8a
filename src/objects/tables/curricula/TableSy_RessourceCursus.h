/*
 * Records which curriculum a resource follows in which period, and answers from the resource, the
 * curriculum or the calendar. Lists and counts work on the articles of this table, so a caller
 * that wants curricula has to read NumeroCursus from them. The one method that answers a
 * curriculum itself needs the calendar as well as the period.
 */
#pragma once
// The curricula that a resource follows, each for a period of a calendar.
#include "objects/engine/TableXi.h"

struct TypeRessourceCursus {
    Cardinal Ident = 0;
    Cardinal NumeroRessource = 0;
    Cardinal NumeroCursus = 0;
    Cardinal NumeroCalendrier = 0;
    Cardinal PeriodeCalendrier = 0;
};
DECRIRE(TypeRessourceCursus, Ident, NumeroRessource, NumeroCursus, NumeroCalendrier, PeriodeCalendrier)

struct TXiCalendrier;
struct TXiCursus;
struct TXiRessource;

struct TXiRessourceCursus : TXiClientServeur<TypeRessourceCursus> {
    // The calendar isn't in this key, so the same resource, curriculum and period can't be entered
    // twice, even for two calendars.
    Index ParRessourceCursusPeriode{*this, {"NumeroRessource", "NumeroCursus", "PeriodeCalendrier"}, Unique};
    Index ParRessource{*this, {"NumeroRessource"}};
    // Not unique: a resource may have several articles for one period, with different curricula.
    Index ParRessourcePeriode{*this, {"NumeroRessource", "PeriodeCalendrier"}};
    Index ParCalendrier{*this, {"NumeroCalendrier"}};
    Index ParCursus{*this, {"NumeroCursus"}};

    // An article may have no calendar, hence the 0; its curriculum and its resource are required.
    Reference Calendrier{*this, "NumeroCalendrier", Table<TXiCalendrier>, ZeroPermis};
    Reference Cursus{*this, "NumeroCursus", Table<TXiCursus>};
    Reference Ressource{*this, "NumeroRessource", Table<TXiRessource>};

    // These answer articles of this table, or count them.
    Cardinal EntreeRessourceCursus(Cardinal ARessource, Cardinal ACursus, Cardinal APeriode) const {
        return ParRessourceCursusPeriode.Chercher(
            {.NumeroRessource = ARessource, .NumeroCursus = ACursus, .PeriodeCalendrier = APeriode});
    }
    TableauCardinal EntreesRessourceCursus(Cardinal ARessource, Cardinal ACursus) const {
        // The 2 compares resource and curriculum and leaves the period free: a curriculum followed
        // in periods 1 and 3 gives two articles.
        return ParRessourceCursusPeriode.ListeNumeros({.NumeroRessource = ARessource, .NumeroCursus = ACursus}, 2);
    }
    TableauCardinal CursusDeLaRessource(Cardinal ARessource) const {
        return ParRessource.ListeNumeros({.NumeroRessource = ARessource});
    }
    // Counts articles, not distinct curricula: one curriculum followed in three periods counts for
    // three.
    Cardinal NombreCursusDeLaRessource(Cardinal ARessource) const {
        return ParRessource.NbArticlesCle({.NumeroRessource = ARessource});
    }
    TableauCardinal RessourcesCursusDuCalendrier(Cardinal ACalendrier) const {
        return ParCalendrier.ListeNumeros({.NumeroCalendrier = ACalendrier});
    }
    Cardinal NombreRessourcesCursusDuCalendrier(Cardinal ACalendrier) const {
        return ParCalendrier.NbArticlesCle({.NumeroCalendrier = ACalendrier});
    }
    TableauCardinal RessourcesCursusDuCursus(Cardinal ACursus) const {
        return ParCursus.ListeNumeros({.NumeroCursus = ACursus});
    }
    Cardinal NombreRessourcesCursusDuCursus(Cardinal ACursus) const {
        return ParCursus.NbArticlesCle({.NumeroCursus = ACursus});
    }

    // A curriculum: that of the first such article, 0 when there is none.
    Cardinal CursusDeLaRessourcePourPeriode(Cardinal ARessource, Cardinal ACalendrier, Cardinal APeriode) const;
};
