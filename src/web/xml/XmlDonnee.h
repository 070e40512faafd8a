#pragma once
// The article nodes of each table that the web client knows, for one planning.
#include "objects/tables/BaseXiSy.h"
#include "objects/values/bookings/Type_DemandeReservation.h"
#include "objects/values/web/Type_HttpRessourceInternet.h"
#include "web/xml/XmlUtilitaireXi.h"
#include "web/xml/XmlUtilitaireXiPublicationSurInternet.h"

class TXmlDonnee;

// Somebody or something that has a timetable. The kind tells the table of the number.
struct TypeRessourceInternet {
    Cardinal Numero = 0;
    TypeHttpRessourceInternet Genre = RessourceInternetAucune;

    bool operator==(const TypeRessourceInternet&) const = default;
};

inline constexpr TypeHttpRessourcesInternet GenresDePersonnes = {
    RessourceInternetEnseignants, RessourceInternetEtudiants, RessourceInternetAdministratifs,
    RessourceInternetPersonnel};
inline constexpr TypeHttpRessourcesInternet GenresDePublic = {RessourceInternetDiplomes, RessourceInternetTD,
                                                              RessourceInternetOption};

// Nodes whose genre is such a kind. The genre of the options isn't read.
class TXmlUtilitaireXiRessourceInternet {
public:
    explicit TXmlUtilitaireXiRessourceInternet(const TXmlDonnee& AXmlDonnee) : FXmlDonnee(AXmlDonnee) {}

    const TXmlUtilitaireXi& DuGenre(TypeHttpRessourceInternet AGenre) const;
    // Whether the article exists and, among the resources, has the genre that goes with the kind.
    bool EstDuGenre(Cardinal ANumero, TypeHttpRessourceInternet AGenre) const;

    TNoeudXml CreerNoeud(TNoeudXml APere, VueChaine ANom, Cardinal ANumero, TypeHttpRessourceInternet AGenre,
                         TypeOptionsNoeud AOptions = {}) const;
    // None when the child names no article of its kind. An absent child, like one of no kind, gives number 0.
    std::optional<TypeRessourceInternet> GetNumeroEtGenre(TNoeudXml ANoeud, VueChaine ANom = {}) const;
    // What the child says, whether the article is of that kind or not.
    TypeRessourceInternet Lire(TNoeudXml ANoeud, VueChaine ANom = {}) const;

private:
    const TXmlDonnee& FXmlDonnee;
};

// Who asks for a room: a teacher, or a user of the product.
class TXmlUtilitaireXiDemandeur {
public:
    explicit TXmlUtilitaireXiDemandeur(const TXmlDonnee& AXmlDonnee) : FXmlDonnee(AXmlDonnee) {}

    TNoeudXml CreerNoeud(TNoeudXml APere, VueChaine ANom, Cardinal ANumero, TypeDemandeurDemandeReservation AGenre,
                         TypeOptionsNoeud AOptions = {}) const;

private:
    const TXmlDonnee& FXmlDonnee;
};

class TXmlDonnee {
public:
    explicit TXmlDonnee(const TBaseXiSy& ABaseXiSy);
    TXmlDonnee(const TXmlDonnee&) = delete;

    const TXmlUtilitaireXi AbsenceEleve;
    const TXmlUtilitaireXi AnnulationCours;
    const TXmlUtilitaireXi Calendrier;
    const TXmlUtilitaireXi Cours;
    const TXmlUtilitaireXi DemandeReservation;
    const TXmlUtilitaireXi DocumentJoint;
    const TXmlUtilitaireXi Eleve;
    const TXmlUtilitaireXi Famille;
    const TXmlUtilitaireXi Matiere;
    const TXmlUtilitaireXi MotifAbsence;
    const TXmlUtilitaireXi Personnel;
    const TXmlUtilitaireXi Programme;  // the only one with ranks
    const TXmlUtilitaireXi ProgrammeContenu;
    const TXmlUtilitaireXi Ressource;
    const TXmlUtilitaireXi Site;
    const TXmlUtilitaireXi SousFamille;
    const TXmlUtilitaireXi TypologieCours;
    const TXmlUtilitaireXi Utilisateur;  // the planning's copies; the label of one that doesn't exist raises
    const TXmlUtilitaireXiPublicationSurInternet PublicationSurInternet;
    const TXmlUtilitaireXiRessourceInternet RessourceInternet{*this};
    const TXmlUtilitaireXiDemandeur Demandeur{*this};
};
