/*
 * Stores the cancelled weeks of courses together with their place, duration, subject, type, site
 * and ponderation. As these values are held here and not read through the course, they don't
 * depend on what it becomes. Each link to another table has its index, and the lookups give
 * numbers of this table's articles.
 */
#pragma once
// The weeks in which courses were cancelled. A cancellation keeps what the course was then, and may outlive it.
#include "objects/engine/TableXi.h"
#include "objects/values/courses/Type_GenreModifiant.h"
#include "serialisation/values/Domaine.h"

struct TypeAnnulationCours {
    Cardinal Ident = 0;
    Cardinal NumeroCours = 0;
    TypeDomaine DomaineAnnulation;
    Integer Place = 0;
    Integer Duree = 0;
    Cardinal NumeroMatiere = 0;
    Cardinal NumeroTypologie = 0;
    Cardinal NumeroSite = 0;
    Cardinal NumeroPonderation = 0;
    Cardinal NumeroMotifAnnulation = 0;
    TDateTime DateAnnulation;
    TypeGenreModifiant GenreModifiant = {};
    Cardinal Modifiant = 0;
};
DECRIRE(TypeAnnulationCours, Ident, NumeroCours, DomaineAnnulation, Place, Duree, NumeroMatiere, NumeroTypologie,
        NumeroSite, NumeroPonderation, NumeroMotifAnnulation, DateAnnulation, GenreModifiant, Modifiant)

struct TXiCours;
struct TXiMatiere;
struct TXiMotifAnnulation;
struct TXiPonderation;
struct TXiSite;
struct TXiTypologieCours;

struct TXiAnnulationCours : TXiClientServeur<TypeAnnulationCours> {
    Index ParGenreEtModifiant{*this, {"GenreModifiant", "Modifiant"}};
    Index ParCours{*this, {"NumeroCours"}};
    Index ParMatiere{*this, {"NumeroMatiere"}};
    Index ParMotif{*this, {"NumeroMotifAnnulation"}};
    Index ParPonderation{*this, {"NumeroPonderation"}};
    Index ParSite{*this, {"NumeroSite"}};
    Index ParTypologie{*this, {"NumeroTypologie"}};

    // Zero is permitted here because the article may stay after its course has gone.
    Reference Cours{*this, "NumeroCours", Table<TXiCours>, ZeroPermis};
    // Unlike the course, the reason and the site, this link is declared without ZeroPermis.
    Reference Matiere{*this, "NumeroMatiere", Table<TXiMatiere>};
    Reference Motif{*this, "NumeroMotifAnnulation", Table<TXiMotifAnnulation>, ZeroPermis};
    Reference Ponderation{*this, "NumeroPonderation", Table<TXiPonderation>};
    Reference Site{*this, "NumeroSite", Table<TXiSite>, ZeroPermis};
    Reference Typologie{*this, "NumeroTypologie", Table<TXiTypologieCours>};
    // Kind and number are read together, as the number alone doesn't tell which table to look in;
    // ParGenreEtModifiant covers the same two fields.
    ReferenceParGenre<TypeGenreModifiant> Modifiant{*this, "GenreModifiant", "Modifiant", ZeroPermis};

    // A course may have several cancellations, so all its cancelled weeks are the union of their
    // DomaineAnnulation.
    TableauCardinal AnnulationsDuCours(Cardinal ACours) const { return ParCours.ListeNumeros({.NumeroCours = ACours}); }
    TableauCardinal AnnulationsDeLaMatiere(Cardinal AMatiere) const {
        return ParMatiere.ListeNumeros({.NumeroMatiere = AMatiere});
    }
    TableauCardinal AnnulationsDuMotif(Cardinal AMotif) const {
        return ParMotif.ListeNumeros({.NumeroMotifAnnulation = AMotif});
    }
};
