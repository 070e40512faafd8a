/*
 * Keeps the resources of every genre in one table, so that a number is enough to name one and
 * Genre tells which fields count. A new record goes from ViderContenu to InitialiserRessource,
 * which sets the common defaults, then those of the genre, with InitialiserProfesseur for
 * teachers. Other tables are referred to by number, where 0 means none. The searches each use the
 * index on the field they are given, and those by calendar, site or status then keep only the
 * genres concerned.
 */
#pragma once
// All that can take part in a course: teachers, groups, classes, their parts and rooms, told apart by their genre. Most
// fields mean something for one genre only.
#include "foundation/values/TypesGraphiques.h"
#include "objects/engine/TableXi.h"
#include "objects/values/Type_Adresse.h"
#include "objects/values/Type_GenreRessource.h"
#include "objects/values/Type_RessourceEx.h"
#include "objects/values/Type_Telephone.h"
#include "objects/values/resources/Type_CauseReparation.h"
#include "objects/values/resources/Type_ModeCalculHS.h"
#include "objects/values/resources/Type_ProtectionAcces.h"
#include "serialisation/values/Domaine.h"

// Both kinds of parts are one extended genre.
TypeGenreRessourceEx GenreRessourceEnGenreRessourceEx(TypeGenreRessource AGenre);
// A list with both TD and Option gives PartieEx just once, as the result is a set.
TypeGenresRessourcesEx GenresRessourceEnGenresRessourceEx(TypeListeGenreRessource AGenres);

// Nested in the resource, so indexes reach its fields by a path, as in
// "Telephone.Portable.Indicatif".
struct TypeTelephoneProfesseur {
    Chaine Fixe;
    TypeTelephonePortable Portable;
};
DECRIRE(TypeTelephoneProfesseur, Fixe, Portable)

struct TypeInfoNaissanceProfesseur {
    TDateTime Date;
};
DECRIRE(TypeInfoNaissanceProfesseur, Date)

struct TypeRessource {
    // 0 is no resource: it is what a search gives when it finds none.
    Cardinal Ident = 0;
    Chaine IdentifiantConnexion;  // the login of the web spaces
    Chaine Identifiant;           // for exchanges with other systems
    Chaine IdentifiantCAS;
    Chaine Code;
    Chaine Nom;
    Integer TauxOccupation1 = 0;
    Integer TauxOccupation2 = 0;
    Boolean Occupation1Arrondie = false;
    Boolean Occupation2Arrondie = false;
    Integer MaxHeuresJour = 0;
    Integer MaxHeuresHebdo = 0;
    Integer EffectifSaisi = 0;
    Boolean EstPublie = false;
    Boolean HorsEnseignement = false;
    TypeDomaine DomaineModifie;
    TypeCausesReparation CauseReparation;
    // The connected user for a new resource.
    Cardinal Proprietaire = 0;
    // Must be set before ViderContenu is called, which reads it to choose the defaults.
    TypeGenreRessource Genre = {};
    Cardinal NumeroCivilite = 0;
    // For teachers. A new one gets the default status, from which its quotas are then copied.
    Cardinal NumeroStatut = 0;
    // In a new teacher this is the sum of T1, T2 and T3, for instance 100 for 60, 25 and 15.
    Integer QuotiteService = 0;
    Integer QuotiteT1 = 0;
    Integer QuotiteT1MaxHebdo = 0;
    Integer QuotiteT1MaxCycle = 0;
    Integer QuotiteT2 = 0;
    // Worked out for a new teacher as what T1 and T2 leave of the service. It is stored, so a
    // later change to one of the others doesn't alter it by itself.
    Integer QuotiteT3 = 0;
    Integer NombreMoisDeTravail = 0;
    Integer QuotiteMensuelle = 0;
    TypeModeCalculHS ModeCalculHS = {};
    Integer OccupationPondere1 = 0;
    Chaine InfosProfesseur;
    Chaine MotDePasse;  // in the form in which the data server keeps it
    Chaine Prenom;
    Chaine Email;
    Chaine NomJF;  // the maiden name
    TypeAdresse Adresse;
    TypeTelephoneProfesseur Telephone;
    TypeInfoNaissanceProfesseur InfoNaissance;
    Integer JoursParAnMaximum = 0;
    Integer JoursParSemaineMaximum = 0;
    Integer DemiJoursParSemaineMaximum = 0;
    Boolean AvecReceptionSMS = false;
    Boolean AvecReceptionEMAIL = false;
    // Set by default for a new class only, but TD and Option parts can have one too.
    Cardinal NumeroCalendrier = 0;
    // False unless set; a new class starts with true.
    Boolean LiensSelonEleves = false;
    // Starts at 1 for a new room and at 0 for the other genres.
    Integer NombreSalles = 0;  // that a room stands for
    TypeProtectionAcces Protection = {};
    // A new room takes the default site; other genres start with 0.
    Cardinal NumeroSite = 0;
    Boolean AccessibleALAReservation = false;
    TColor Couleur = 0;
    Cardinal CoutHoraireDefaut = 0;
};
// Lists the fields of the struct in their order. A field added or renamed above has to be changed
// here too, and also in the indexes and references that name it in a string.
DECRIRE(TypeRessource, Ident, IdentifiantConnexion, Identifiant, IdentifiantCAS, Code, Nom, TauxOccupation1,
        TauxOccupation2, Occupation1Arrondie, Occupation2Arrondie, MaxHeuresJour, MaxHeuresHebdo, EffectifSaisi,
        EstPublie, HorsEnseignement, DomaineModifie, CauseReparation, Proprietaire, Genre, NumeroCivilite, NumeroStatut,
        QuotiteService, QuotiteT1, QuotiteT1MaxHebdo, QuotiteT1MaxCycle, QuotiteT2, QuotiteT3, NombreMoisDeTravail,
        QuotiteMensuelle, ModeCalculHS, OccupationPondere1, InfosProfesseur, MotDePasse, Prenom, Email, NomJF, Adresse,
        Telephone, InfoNaissance, JoursParAnMaximum, JoursParSemaineMaximum, DemiJoursParSemaineMaximum,
        AvecReceptionSMS, AvecReceptionEMAIL, NumeroCalendrier, LiensSelonEleves, NombreSalles, Protection, NumeroSite,
        AccessibleALAReservation, Couleur, CoutHoraireDefaut)

struct TXiCalendrier;
// Declared by name only, which is enough for Table<> below and spares this header from including
// theirs.
struct TXiCivilite;
struct TXiCopieUtilisateur;
struct TXiCoutHoraire;
struct TXiLieu;
struct TXiPays;
struct TXiProvince;
struct TXiSite;
struct TXiStatutProfesseur;

// Indexes that begin with Genre serve lists of one genre, already in the order of the fields that
// follow. Those without it mix the genres, so their readers must filter when that matters.
struct TXiRessource : TXiClientServeur<TypeRessource> {
    Index ParGenre{*this, {"Genre"}};
    // Teachers of the same name are ordered by first name, then by code.
    Index ParGenreNomPrenomCode{*this, {"Genre", "Nom", "Prenom", "Code"}};
    Index ParGenreCodeNom{*this, {"Genre", "Code", "Nom"}};
    Index ParGenrePrenomNom{*this, {"Genre", "Prenom", "Nom"}};
    Index ParGenreEmail{*this, {"Genre", "Email"}};
    Index ParNom{*this, {"Nom"}};
    Index ParGenreNomCode{*this, {"Genre", "Nom", "Code"}};
    Index ParGenreIdent{*this, {"Genre", "Ident"}};
    Index ParGenreCode{*this, {"Genre", "Code"}};
    // Not unique, so several resources may share an identifier or have none.
    Index ParIdentifiant{*this, {"Identifiant"}};
    Index ParIdentifiantCAS{*this, {"IdentifiantCAS"}};
    Index ParGenreIdentifiant{*this, {"Genre", "Identifiant"}};
    Index ParGenreIdentifiantCAS{*this, {"Genre", "IdentifiantCAS"}};
    Index ParProprietaire{*this, {"Proprietaire"}};
    Index ParVille{*this, {"Adresse.Ville"}};
    Index ParPays{*this, {"Adresse.NumeroPays"}};
    // Unique only among the records that IndexerIdentifiantConnexion lets in. Without that filter,
    // two resources with no login would clash on the empty one.
    Index ParIdentifiantConnexion{*this, {"IdentifiantConnexion"}, Unique, IndexerIdentifiantConnexion};
    Index ParGenreIndicatif{*this, {"Genre", "Telephone.Portable.Indicatif"}};
    // Without the genre: resources of equal size are ordered by name and code, whatever they are.
    Index ParEffectifNomCode{*this, {"EffectifSaisi", "Nom", "Code"}};
    Index ParTauxOccupationNomCode{*this, {"TauxOccupation1", "Nom", "Code"}};
    Index ParCalendrier{*this, {"NumeroCalendrier"}};
    Index ParCivilite{*this, {"NumeroCivilite"}};
    Index ParCoutHoraire{*this, {"CoutHoraireDefaut"}};
    Index ParProvince{*this, {"Adresse.NumeroProvince"}};
    Index ParSite{*this, {"NumeroSite"}};
    Index ParStatut{*this, {"NumeroStatut"}};

    // ZeroPermis is needed because most genres have no calendar and keep 0 here. The same goes for
    // the references that follow.
    Reference Calendrier{*this, "NumeroCalendrier", Table<TXiCalendrier>, ZeroPermis};
    Reference Civilite{*this, "NumeroCivilite", Table<TXiCivilite>, ZeroPermis};
    Reference Proprietaire{*this, "Proprietaire", Table<TXiCopieUtilisateur>, ZeroPermis};
    Reference CoutHoraire{*this, "CoutHoraireDefaut", Table<TXiCoutHoraire>, ZeroPermis};
    Reference Ville{*this, "Adresse.Ville", Table<TXiLieu>, ZeroPermis};
    Reference Pays{*this, "Adresse.NumeroPays", Table<TXiPays>, ZeroPermis};
    Reference Province{*this, "Adresse.NumeroProvince", Table<TXiProvince>, ZeroPermis};
    Reference Site{*this, "NumeroSite", Table<TXiSite>, ZeroPermis};
    Reference StatutProfesseur{*this, "NumeroStatut", Table<TXiStatutProfesseur>, ZeroPermis};

    // A new resource of the genre that the record holds, or of the one given.
    void ViderContenu(TypeRessource& ARecord) const override;
    // Clears the record before filling it, so call it before setting any other field.
    void InitialiserRessource(TypeRessource& ARecord, TypeGenreRessource AGenre) const;

    // What doesn't exist counts as a room.
    TypeGenreRessource GenreRessource(Cardinal ARessource) const;
    // Empty for an unknown number, unlike GenreRessource.
    TypeRessourceEx RessourceExDeNumero(Cardinal ARessource) const;
    // The civility and the first name are for teachers only.
    Chaine LibelleRessource(Cardinal ARessource, bool AAvecCivilite, bool AAvecPrenom) const;
    // One blank for a resource that has none.
    Chaine IdentifiantRessource(Cardinal ARessource) const;
    // Empty both for an unknown resource and for one without an address.
    Chaine EmailRessource(Cardinal ARessource) const { return GetArticleOuVide(ARessource).Email; }

    TableauCardinal RessourcesDuGenre(TypeGenreRessource AGenre) const;
    TableauCardinal RessourcesDesGenres(TypeListeGenreRessource AGenres) const;  // one genre after the other
    // Cheaper than taking the size of RessourcesDuGenre, as no list is built.
    Integer NombreRessourcesDuGenre(TypeGenreRessource AGenre) const;
    // Resources of all genres, as for the town, country and province below.
    TableauCardinal NumerosDuProprietaire(Cardinal AProprietaire) const;
    TableauCardinal RessourcesDeLaVille(Cardinal AVille) const;
    TableauCardinal RessourcesDuPays(Cardinal APays) const;
    TableauCardinal RessourcesDeLaProvince(Cardinal AProvince) const;
    TableauCardinal RessourcesDuCalendrier(Cardinal ACalendrier) const;  // classes and their parts
    TableauCardinal SallesDuSite(Cardinal ASite) const;
    TableauCardinal ProfesseursDuStatut(Cardinal AStatut) const;

    // Logins ignore case, and the empty one is nobody's.
    Cardinal RessourceDeIdentifiantConnexion(const Chaine& AIdentifiant) const;
    // The proposal without its blanks, and with a number from 2 on when it is taken.
    Chaine IdentifiantConnexionDisponible(VueChaine AProposition) const;

private:
    // Static because the index calls it with a record alone. True puts the record in the index, so
    // a resource enters it once it is given a login.
    static bool IndexerIdentifiantConnexion(const TypeRessource& ARecord) {
        return !ARecord.IdentifiantConnexion.empty();
    }
    // Expects a record that InitialiserRessource has just cleared, and sets only what is
    // particular to teachers.
    void InitialiserProfesseur(TypeRessource& ARecord) const;
    // Keeps the resources whose genre is in AGenres, for lists read from an index without the
    // genre.
    TableauCardinal DeGenres(TableauCardinal ARessources, TypeListeGenreRessource AGenres) const;
};
