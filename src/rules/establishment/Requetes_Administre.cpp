#include "rules/establishment/Requetes_Administre.h"

#include "objects/tables/bookings/TableSy_DemandeReservation.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationDestinataire.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_ModeleCours.h"
#include "objects/tables/curricula/TableSy_Cursus.h"
#include "objects/tables/curricula/TableSy_Matiere.h"
#include "objects/tables/curricula/TableSy_Module.h"
#include "objects/tables/establishment/TableSy_Calendrier.h"
#include "objects/tables/resources/TableSy_Famille.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/staff/TableSy_CopieGroupeUtilisateur.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "platform/text/Format.h"
#include "users/base/I_GestionBaseUtilisateurs.h"
#include "users/base/I_GestionUtilisateurConnecte.h"

namespace {

template <class... Table>
bool PossedeDansUneDe(const TBaseXi& ABase, Cardinal AUtilisateur) {
    return (!ABase.Xi<Table>().NumerosDuProprietaire(AUtilisateur).empty() || ...);
}

const TXiClientServeur_& Copies(const TBaseXi& ABase, TypeGenreAdministre AGenre) {
    if (AGenre == User)
        return ABase.Xi<TXiCopieUtilisateur>();
    return ABase.Xi<TXiCopieGroupeUtilisateur>();
}

Ref<IErreur> ErreurDeGenre(TypeGenreAdministre AGenre) {
    return Creer<TErreur>(Formater(u"Valeur hors bornes TypeGenreAdministre (%d)", Integer(AGenre)));
}

}  // namespace

bool TRequetesAdministre::EstProprietaireDArticles(Cardinal AUtilisateur) const {
    return PossedeDansUneDe<TXiMatiere, TXiRessource, TXiCours, TXiCalendrier, TXiCursus, TXiFamille, TXiModeleCours,
                            TXiModule>(FBase, AUtilisateur) ||
           Xi<TXiEleve>().ParProprietaire.Chercher({.Proprietaire = AUtilisateur});
}

bool TRequetesAdministre::EstReferenceDansCoursOuDemandes(Cardinal AUtilisateur) const {
    const auto& cours = Xi<TXiCours>();
    const auto& demandes = Xi<TXiDemandeReservation>();
    return !cours.CoursDuDernierModifiant(AUtilisateur, dmUtilisateur).empty() ||
           !demandes.DemandesTraiteesPar(AUtilisateur).empty() ||
           !demandes.DemandesDuDemandeur(AUtilisateur, ddrUtilisateur).empty() ||
           !Xi<TXiRelationDemandeReservationDestinataire>().RelationsDuDestinataire(AUtilisateur, User).empty() ||
           !demandes.DemandesTransfereesPar(AUtilisateur).empty() ||
           !cours.CoursDuCreateur(AUtilisateur, dmUtilisateur).empty();
}

bool TRequetesAdministre::EstGroupeDestinataire(Cardinal AGroupe) const {
    return !Xi<TXiRelationDemandeReservationDestinataire>().RelationsDuDestinataire(AGroupe, Grp).empty();
}

bool TRequetesAdministre::EstGroupeSupprimable(Cardinal AGroupe) const {
    return Xi<TXiCopieUtilisateur>().CopiesDuGroupe(AGroupe).empty() && !EstGroupeDestinataire(AGroupe);
}

Cardinal TRequetesAdministreUtilisateur::NumeroGroupeUtilisateurs(Cardinal AOriginal) {
    const TXiAffectationUtilisateur* affectations = GetXiAffectationUtilisateur();
    if (!affectations || GetXiUtilisateur()->EstSuperUtilisateur(AOriginal))
        return 0;
    return affectations->GetArticleOuVide(affectations->ChercherAffectation(AOriginal, ProfilServeurCourant()))
        .NumeroGroupeUtilisateurs;
}

bool TRequetesAdministreUtilisateur::EstAdministrateur(Cardinal AOriginal) {
    const TXiAffectationUtilisateur* affectations = GetXiAffectationUtilisateur();
    return affectations && affectations->EstAdministrateur(AOriginal, ProfilServeurCourant());
}

bool TRequetesAdministreUtilisateur::EstAdministrateurConnecte() {
    const TXiAffectationUtilisateur* affectations = GetXiAffectationUtilisateur();
    Ref<IGestionUtilisateurConnecte> connecte = GetGestionUtilisateurConnecte();
    return affectations && connecte &&
           affectations->EstAdministrateur(connecte->GetNumeroUtilisateurConnecte(), ProfilServeurCourant());
}

Ref<IErreur> TRequetesAdministreUtilisateur::AdministreEnIdent(TypeAdministre AAdministre,
                                                               TypeIdentAdministre& AIdent) const {
    AIdent = {};
    if (!EstValeurConnue(AAdministre.Genre))
        return ErreurDeGenre(AAdministre.Genre);
    AIdent = {AAdministre.Genre, Copies(FBase, AAdministre.Genre).IdentDeNumero(AAdministre.NumeroAdministre)};
    if (!AIdent.Ident)
        return Creer<TErreur>(u"Numero d'administré invalide !");
    return nullptr;
}

Ref<IErreur> TRequetesAdministreUtilisateur::IdentEnAdministre(TypeIdentAdministre AIdent,
                                                               TypeAdministre& AAdministre) const {
    AAdministre = {};
    if (!EstValeurConnue(AIdent.Genre))
        return ErreurDeGenre(AIdent.Genre);
    AAdministre = {AIdent.Genre, Copies(FBase, AIdent.Genre).NumeroDIdent(AIdent.Ident)};
    return nullptr;
}

Chaine TRequetesAdministreUtilisateur::NomAdministre(TypeAdministre AAdministre) const {
    if (AAdministre.Genre == User)
        return Xi<TXiCopieUtilisateur>().GetArticleOuErreur(AAdministre.NumeroAdministre).Nom;
    return Xi<TXiCopieGroupeUtilisateur>().GetArticleOuErreur(AAdministre.NumeroAdministre).Nom;
}
