#pragma once
// The teaching activities of a planning: a subject, a place and a duration in the weekly grid, and weeks. The resources
// of a course stand in TXiRelationCours, the parts of a parent course in TXiRelationParenteCours.
#include "foundation/values/TypesGraphiques.h"
#include "objects/engine/TableXi.h"
#include "objects/tables/courses/TableSy_MemoCours.h"
#include "objects/values/courses/Type_EtatCours.h"
#include "objects/values/courses/Type_GenreCompactabilite.h"
#include "objects/values/courses/Type_GenreFractionnement.h"
#include "objects/values/courses/Type_GenreModifiant.h"
#include "objects/values/courses/Type_OperationUtilisateur.h"
#include "objects/values/courses/Type_ParenteCours.h"
#include "objects/values/courses/Type_Persistance.h"
#include "objects/values/courses/Type_RaisonEchec.h"
#include "objects/values/courses/Type_SmallSet.h"
#include "objects/values/courses/Type_StatusExportationVindalor.h"
#include "objects/values/resources/Type_CauseReparation.h"
#include "objects/values/resources/Type_ProtectionAcces.h"
#include "serialisation/values/Domaine.h"

struct TypeCours {
    Cardinal Ident = 0;
    TypeParenteCours ParenteCours = {};
    TypeEtatCours Etat = {};
    TypeDomaine DomaineCours;      // while it is placed
    TypeDomaine DomainePotentiel;  // the weeks that it may take
    Boolean DansDomaine = false;
    Boolean CoursMobile = false;
    TypeEnsembleCompactabilite Compactabilite;
    TypeGenreFractionnement Fractionnement = {};
    Integer AnciennePlace = 0;
    Integer Place = 0;  // from 0; one beyond the grid for a new course
    Integer Duree = 0;  // in places
    Integer NombreSemaines = 0;
    Cardinal NumeroMatiere = 0;
    Cardinal NumeroPonderation = 0;
    Cardinal NumeroPonderationT2 = 0;
    Cardinal NumeroTypologie = 0;
    Cardinal NumeroRegroupement = 0;
    Cardinal NumeroRessourceEchec = 0;
    TColor CouleurRegroupement = 0;
    TypeRaisonEchec RaisonEchec = {};
    TColor Couleur = 0;
    TypeSmallSet Familles;
    TypeProtectionAcces Protection = {};
    Cardinal Proprietaire = 0;
    Cardinal NumeroMemo = 0;
    Cardinal EffectifCours = 0;
    TypeGenreModifiant GenreCreateur = {};
    Cardinal Createur = 0;
    TypeGenreModifiant GenreDernierModifiant = {};
    Cardinal DernierModifiant = 0;
    TDateTime DateModif;
    Cardinal DerniereModif = 0;
    TypeCausesReparation CauseReparation;
    Cardinal NumeroSite = 0;
    TypePersistance Persistance = {};
    Cardinal NumeroCoursCopie = 0;  // the one that it is a copy of
    TypeStatusExportationVindalor StatusExportationVindalor = {};
    Boolean RespecterPauses = false;
    Boolean AppelOblig = false;
};
DECRIRE(TypeCours, Ident, ParenteCours, Etat, DomaineCours, DomainePotentiel, DansDomaine, CoursMobile, Compactabilite,
        Fractionnement, AnciennePlace, Place, Duree, NombreSemaines, NumeroMatiere, NumeroPonderation,
        NumeroPonderationT2, NumeroTypologie, NumeroRegroupement, NumeroRessourceEchec, CouleurRegroupement,
        RaisonEchec, Couleur, Familles, Protection, Proprietaire, NumeroMemo, EffectifCours, GenreCreateur, Createur,
        GenreDernierModifiant, DernierModifiant, DateModif, DerniereModif, CauseReparation, NumeroSite, Persistance,
        NumeroCoursCopie, StatusExportationVindalor, RespecterPauses, AppelOblig)

// The weeks of a course, placed or not.
inline TypeDomaine DomaineEffectif(const TypeCours& ACours) {
    return EstEtatPlace(ACours.Etat) ? ACours.DomaineCours : ACours.DomainePotentiel;
}

struct TXiCopieUtilisateur;
struct TXiMatiere;
struct TXiPonderation;
struct TXiRegroupementCours;
struct TXiRessource;
struct TXiSite;
struct TXiTypologieCours;

struct TXiCours : TXiClientServeur<TypeCours> {
    Index ParDansDomaineEtatParente{*this, {"!DansDomaine", "Etat", "ParenteCours"}};
    Index ParMatiere{*this, {"NumeroMatiere"}};
    Index ParPlace{*this, {"Place"}};
    Index ParDernierModifiant{*this, {"DernierModifiant"}};
    Index ParParente{*this, {"ParenteCours"}};
    Index ParProprietaireProtection{*this, {"Proprietaire", "Protection"}};
    Index ParMemo{*this, {"NumeroMemo"}};
    Index ParGenreEtCreateur{*this, {"GenreCreateur", "Createur"}};
    Index ParGenreEtDernierModifiant{*this, {"GenreDernierModifiant", "DernierModifiant"}};
    Index ParCoursCopie{*this, {"NumeroCoursCopie"}};
    Index ParPonderation{*this, {"NumeroPonderation"}};
    Index ParPonderationT2{*this, {"NumeroPonderationT2"}};
    Index ParRegroupement{*this, {"NumeroRegroupement"}};
    Index ParRessourceEchec{*this, {"NumeroRessourceEchec"}};
    Index ParSite{*this, {"NumeroSite"}};
    Index ParTypologie{*this, {"NumeroTypologie"}};

    Reference Proprietaire{*this, "Proprietaire", Table<TXiCopieUtilisateur>, ZeroPermis};
    Reference CoursCopie{*this, "NumeroCoursCopie", Table<TXiCours>, ZeroPermis};
    Reference Matiere{*this, "NumeroMatiere", Table<TXiMatiere>};
    Reference Memo{*this, "NumeroMemo", Table<TXiMemoCours>, ZeroPermis};
    Reference Ponderation{*this, "NumeroPonderation", Table<TXiPonderation>};
    Reference PonderationT2{*this, "NumeroPonderationT2", Table<TXiPonderation>};
    Reference Regroupement{*this, "NumeroRegroupement", Table<TXiRegroupementCours>, ZeroPermis};
    Reference RessourceEchec{*this, "NumeroRessourceEchec", Table<TXiRessource>, ZeroPermis};
    Reference Site{*this, "NumeroSite", Table<TXiSite>, ZeroPermis};
    Reference Typologie{*this, "NumeroTypologie", Table<TXiTypologieCours>};
    ReferenceParGenre<TypeGenreModifiant> Createur{*this, "GenreCreateur", "Createur", ZeroPermis};
    ReferenceParGenre<TypeGenreModifiant> DernierModifiant{*this, "GenreDernierModifiant", "DernierModifiant",
                                                           ZeroPermis};

    void ViderContenu(TypeCours& ARecord) const override;

    // The courses that name an article. 0 is no article, and has none.
    TableauCardinal NumerosDuProprietaire(Cardinal AProprietaire) const;
    TableauCardinal CoursDuCreateur(Cardinal ACreateur, TypeGenreModifiant AGenre) const;
    TableauCardinal CoursDuDernierModifiant(Cardinal AModifiant, TypeGenreModifiant AGenre) const;
    TableauCardinal CopiesDuCours(Cardinal ACours) const;
    TableauCardinal CoursDeLaMatiere(Cardinal AMatiere) const;
    TableauCardinal CoursDeLaPonderation(Cardinal APonderation) const;
    TableauCardinal CoursDeLaPonderationT2(Cardinal APonderation) const;
    TableauCardinal CoursDuRegroupement(Cardinal ARegroupement) const;
    TableauCardinal CoursDuSite(Cardinal ASite) const;
    TableauCardinal CoursDeLaTypologie(Cardinal ATypologie) const;
    Integer NombreCoursDeParente(TypeParenteCours AParente) const;

    // False or empty for a course that doesn't exist.
    bool EstPlace(Cardinal ACours) const;
    bool EstPlacementFige(Cardinal ACours) const;
    bool EstCoursPere(Cardinal ACours) const;
    bool EstCoursFils(Cardinal ACours) const;
    bool EstSuperposable(Cardinal ACours) const;
    TypeDomaine DomaineEffectif(Cardinal ACours) const;
    Chaine TexteMemo(Cardinal ACours, TypeModeMemo AMode, VueChaine ASeparateur = {}, Cardinal ALigne = 0) const;
    Integer NombreLignesMemo(Cardinal ACours) const;

    // What a user is doing to courses, and who that is. Of nested operations the outermost one holds: the others answer
    // false, and hand that to TerminerOperationUtilisateur.
    TypeOperationUtilisateur TypeOperationEnCours = TO_OperationNulle;
    TypeGenreModifiant GenreModifiantOperation = dmUtilisateur;
    Cardinal NumeroModifiantOperation = 0;
    bool DebuterOperationUtilisateur(TypeOperationUtilisateur AOperation, TypeGenreModifiant AGenre,
                                     Cardinal AModifiant);
    void TerminerOperationUtilisateur(bool AOuverte);
    // During an operation, writes a course as it is, so that all that follows a change happens to it. Never raises.
    void ReecrireCours(Cardinal ACours);
};
