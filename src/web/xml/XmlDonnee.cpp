/*
 * Sets up the node helpers for the tables of one planning, and picks among them when a number
 * comes with a kind. The constructor binds each helper to its table and, for those that have one,
 * to a function that gives an article's label. RessourceInternet and Demandeur have no table of
 * their own: they go back to TXmlDonnee and choose a member by kind. On the way in, Lire turns a
 * node into a number and a kind, and GetNumeroEtGenre then checks the number against the table of
 * that kind.
 */
#include "web/xml/XmlDonnee.h"

#include "objects/tables/bookings/TableSy_DemandeReservation.h"
#include "objects/tables/courses/TableSy_AnnulationCours.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_TypologieCours.h"
#include "objects/tables/curricula/TableSy_Matiere.h"
#include "objects/tables/curricula/TableSy_Programme.h"
#include "objects/tables/curricula/TableSy_ProgrammeContenu.h"
#include "objects/tables/documents/TableCP_FichierExterne.h"
#include "objects/tables/documents/TableSy_DocumentJoint.h"
#include "objects/tables/establishment/TableSy_Calendrier.h"
#include "objects/tables/resources/TableSy_Famille.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/resources/TableSy_Site.h"
#include "objects/tables/resources/TableSy_SousFamille.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "objects/tables/staff/TableSy_Personnel.h"
#include "objects/tables/students/TableSy_AbsenceEleve.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "objects/tables/students/TableSy_MotifAbsence.h"
#include "platform/text/Format.h"

TEXTE_TRADUISIBLE(XmlDonnee, CalendrierParDefaut, u"Défaut");

namespace {

// The label is a field of the record.
template <class T, auto AChamp>
Chaine Champ(const TXiClientServeur_& AXi, Cardinal ANumero) {
    // The cast is unchecked, so T must be the real type of the table; Nommes ensures it by using
    // one T for both. A number with no article gives the field of an empty article.
    return static_cast<const T&>(AXi).GetArticleOuVide(ANumero).*AChamp;
}

template <class T, auto AChamp>
TXmlUtilitaireXi Nommes(const TBaseXiSy& ABase, const TIndexXi* AIndex = nullptr) {
    return TXmlUtilitaireXi(ABase.Xi<T>(), Champ<T, AChamp>, AIndex);
}

Chaine LibelleCalendrier(const TXiClientServeur_& AXi, Cardinal ANumero) {
    Chaine libelle = Champ<TXiCalendrier, &TypeCalendrier::Libelle>(AXi, ANumero);
    // Champ gives an empty text both for a calendar without a label and for a number without a
    // calendar. Existe tells them apart, and only the first gets the default.
    return libelle.empty() && AXi.Existe(ANumero) ? RS_CalendrierParDefaut.Texte() : libelle;
}

Chaine LibelleDocumentJoint(const TXiClientServeur_& AXi, Cardinal ANumero) {
    const TypeDocumentJoint* document = static_cast<const TXiDocumentJoint&>(AXi).GetArticle(ANumero);
    return document ? AXi.Base().Xi<TXiFichierExterne>().CheminRelatifAffiche(document->NumeroFichierExterne)
                    : Chaine();
}

Chaine LibelleUtilisateur(const TXiClientServeur_& AXi, Cardinal ANumero) {
    return static_cast<const TXiCopieUtilisateur&>(AXi).GetArticleOuErreur(ANumero).Nom;
}

// The resource table mixes several genres, so its kinds need more than an existing number. None
// means that no genre is required. Keep this in step with DuGenre: a kind listed here must fall in
// its default case, as EstDuGenre casts that table to TXiRessource.
std::optional<TypeGenreRessource> GenreExige(TypeHttpRessourceInternet AGenre) {
    switch (AGenre) {
        case RessourceInternetEnseignants:
            return Professeur;
        case RessourceInternetDiplomes:
            return Classe;
        case RessourceInternetSalles:
            return Salle;
        case RessourceInternetTD:
            return TD;
        case RessourceInternetOption:
            return Option;
        default:
            return std::nullopt;
    }
}

}  // namespace

// RessourceInternet and Demandeur receive *this while it is still being built, which works because
// their constructors only keep the reference.
TXmlDonnee::TXmlDonnee(const TBaseXiSy& ABaseXiSy)
    : AbsenceEleve(ABaseXiSy.Xi<TXiAbsenceEleve>()),
      AnnulationCours(ABaseXiSy.Xi<TXiAnnulationCours>()),
      Calendrier(ABaseXiSy.Xi<TXiCalendrier>(), LibelleCalendrier),
      Cours(ABaseXiSy.Xi<TXiCours>()),
      DemandeReservation(ABaseXiSy.Xi<TXiDemandeReservation>()),
      DocumentJoint(ABaseXiSy.Xi<TXiDocumentJoint>(), LibelleDocumentJoint),
      Eleve(Nommes<TXiEleve, &TypeEleve::Nom>(ABaseXiSy)),
      Famille(Nommes<TXiFamille, &TypeFamille::Nom>(ABaseXiSy)),
      Matiere(Nommes<TXiMatiere, &TypeMatiere::Libelle>(ABaseXiSy)),
      MotifAbsence(Nommes<TXiMotifAbsence, &TypeMotifAbsence::Libelle>(ABaseXiSy)),
      Personnel(Nommes<TXiPersonnel, &TypePersonnel::Nom>(ABaseXiSy)),
      Programme(Nommes<TXiProgramme, &TypeProgramme::Nom>(ABaseXiSy, &ABaseXiSy.Xi<TXiProgramme>().ParRessourceNom)),
      ProgrammeContenu(Nommes<TXiProgrammeContenu, &TypeProgrammeContenu::Nom>(ABaseXiSy)),
      Ressource(Nommes<TXiRessource, &TypeRessource::Nom>(ABaseXiSy)),
      Site(Nommes<TXiSite, &TypeSite::Nom>(ABaseXiSy)),
      SousFamille(Nommes<TXiSousFamille, &TypeSousFamille::Nom>(ABaseXiSy)),
      TypologieCours(ABaseXiSy.Xi<TXiTypologieCours>()),
      Utilisateur(ABaseXiSy.Xi<TXiCopieUtilisateur>(), LibelleUtilisateur),
      PublicationSurInternet(ABaseXiSy) {}

const TXmlUtilitaireXi& TXmlUtilitaireXiRessourceInternet::DuGenre(TypeHttpRessourceInternet AGenre) const {
    switch (AGenre) {
        case RessourceInternetEtudiants:
            return FXmlDonnee.Eleve;
        case RessourceInternetAdministratifs:
            return FXmlDonnee.Utilisateur;
        case RessourceInternetMatiere:
            return FXmlDonnee.Matiere;
        case RessourceInternetPersonnel:
            return FXmlDonnee.Personnel;
        // This takes in RessourceInternetAucune too, so callers have to rule that kind out
        // themselves.
        default:
            return FXmlDonnee.Ressource;
    }
}

bool TXmlUtilitaireXiRessourceInternet::EstDuGenre(Cardinal ANumero, TypeHttpRessourceInternet AGenre) const {
    const TXiClientServeur_& table = DuGenre(AGenre).Xi();
    // Without the test on RessourceInternetAucune, any number found among the resources would
    // pass, as GenreExige asks nothing of that kind.
    if (AGenre == RessourceInternetAucune || !table.Existe(ANumero))
        return false;
    std::optional<TypeGenreRessource> exige = GenreExige(AGenre);
    // If number 12 is a room, it passes for RessourceInternetSalles and fails for
    // RessourceInternetEnseignants, though both kinds find it in the same table.
    return !exige || static_cast<const TXiRessource&>(table).GenreRessource(ANumero) == *exige;
}

TNoeudXml TXmlUtilitaireXiRessourceInternet::CreerNoeud(TNoeudXml APere, VueChaine ANom, Cardinal ANumero,
                                                        TypeHttpRessourceInternet AGenre,
                                                        TypeOptionsNoeud AOptions) const {
    // The kind that chose the table is also the node's genre, which lets Lire find the same table
    // again.
    AOptions.Genre = AGenre;
    return DuGenre(AGenre).CreerNoeud(APere, ANom, ANumero, AOptions);
}

std::optional<TypeRessourceInternet> TXmlUtilitaireXiRessourceInternet::GetNumeroEtGenre(TNoeudXml ANoeud,
                                                                                         VueChaine ANom) const {
    TypeRessourceInternet lue = Lire(ANoeud, ANom);
    // A node of no kind passes with number 0, so the caller can tell "nothing chosen" from a wrong
    // number, which gives none.
    if (lue.Genre != RessourceInternetAucune && !EstDuGenre(lue.Numero, lue.Genre))
        return std::nullopt;
    return lue;
}

TypeRessourceInternet TXmlUtilitaireXiRessourceInternet::Lire(TNoeudXml ANoeud, VueChaine ANom) const {
    TNoeudXml noeud = TXml::GetNoeud(ANoeud, ANom);
    // A genre out of range falls back to teachers. An absent child does too, which is why noeud is
    // tested before a table is chosen.
    auto genre = TXml::GetGenreEnum<TypeHttpRessourceInternet>(noeud).value_or(RessourceInternetEnseignants);
    if (!noeud || genre == RessourceInternetAucune)
        return {};
    return {DuGenre(genre).GetNumero(noeud), genre};
}

TNoeudXml TXmlUtilitaireXiDemandeur::CreerNoeud(TNoeudXml APere, VueChaine ANom, Cardinal ANumero,
                                                TypeDemandeurDemandeReservation AGenre,
                                                TypeOptionsNoeud AOptions) const {
    AOptions.Genre = AGenre;
    // Any asker other than ddrProfesseur is looked up among the users.
    const TXmlUtilitaireXi& table = AGenre == ddrProfesseur ? FXmlDonnee.Ressource : FXmlDonnee.Utilisateur;
    return table.CreerNoeud(APere, ANom, ANumero, AOptions);
}
