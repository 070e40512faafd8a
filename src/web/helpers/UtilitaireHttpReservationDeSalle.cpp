#include "web/helpers/UtilitaireHttpReservationDeSalle.h"

#include "objects/tables/bookings/TableSy_DemandeReservation.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationSousFamille.h"
#include "objects/tables/resources/TableSy_SousFamille.h"
#include "platform/text/Format.h"
#include "rules/bookings/Requetes_DemandeReservation.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/display/RequetesVisu_DemandeReservation.h"
#include "rules/resources/Requetes_Ressources.h"
#include "web/functions/FonctionHttp.h"
#include "web/helpers/UtilitaireHttpDomaineDePresence.h"
#include "web/helpers/UtilitaireHttpEmploiDuTemps.h"
#include "web/helpers/UtilitaireHttpSerialiser.h"

TEXTE_TRADUISIBLE(UtilitaireHttpReservationDeSalle, AucuneDemande, u"Aucune demande saisie");
TEXTE_TRADUISIBLE(UtilitaireHttpReservationDeSalle, PasDisponible, u"Cette fonction n'est pas encore disponible.");

void TUtilitaireHttpReservationDeSalle::RemplirDemandesDuCours(const TParametresHttpConsultation& AParametres,
                                                               TNoeudXml AReponse) const {
    TNoeudXml requete = AParametres.NoeudParametres;
    TypeDomaine domaine = requete.Enfant(u"Domaine") ? TXml::GetDomaine(requete, u"Domaine") : DomaineAnnee;
    RemplirListeDemandes(AReponse, {AParametres.NumeroUtilisateur, AParametres.GenreUtilisateur}, domaine,
                         FXmlDonnee.Cours.GetNumero(requete, u"Cours"));
}

void TUtilitaireHttpReservationDeSalle::RemplirListeDemandes(TNoeudXml AReponse, TypeRessourceInternet AUtilisateur,
                                                             TypeDomaine ADomaine, Cardinal ACours) const {
    TypeEnsembleCardinal demandes = DemandesVisibles(AUtilisateur, ADomaine, ACours);
    if (!demandes.Count()) {
        TXml::CreerString(AReponse, u"Message", RS_AucuneDemande.Texte());
        return;
    }
    TNoeudXml liste = TXml::CreerNoeud(AReponse, u"ListeDemandes");
    for (Cardinal demande : demandes)
        AjouterDemande(liste, demande, !ACours);
}

TypeEnsembleCardinal TUtilitaireHttpReservationDeSalle::DemandesVisibles(TypeRessourceInternet AUtilisateur,
                                                                         TypeDomaine ADomaine, Cardinal ACours) const {
    bool professeur = AUtilisateur.Genre == RessourceInternetEnseignants;
    if (!professeur && AUtilisateur.Genre != RessourceInternetAdministratifs)
        throw EExceptionConsultationHttp(u"Genre utilisateur inccorect");

    if (ACours) {
        if (professeur &&
            !TRequetesCours(FBaseXi).EstRessourceDuCoursSurDomaine(ACours, ADomaine, {Professeur}, AUtilisateur.Numero))
            return {};
        return TRequetesDemandeReservation(FBaseXi).ListeDemandesDuCours(ACours, ADomaine, true, false);
    }
    const auto& xi = FBaseXi.Xi<TXiDemandeReservation>();
    TableauCardinal demandes =
        professeur ? xi.DemandesDuDemandeur(AUtilisateur.Numero, ddrProfesseur) : xi.ParNumero.TousLesNumeros();
    return xi.Selectionner(std::move(demandes), [&](const TypeDemandeReservation& ADemande) {
        return !ADemande.DomaineDemande.EstDisjoint(ADomaine);
    });
}

void TUtilitaireHttpReservationDeSalle::AjouterDemande(TNoeudXml APere, Cardinal ADemande, bool AAvecDetails) const {
    const TypeDemandeReservation* demande = FBaseXi.Xi<TXiDemandeReservation>().GetArticle(ADemande);
    if (!demande)
        return;
    TNoeudXml noeud = FXmlDonnee.DemandeReservation.CreerNoeud(
        APere, u"Demande", ADemande, {.Genre = demande->EtatLorsDemande, .AvecDoublon = true});
    FXmlDonnee.Demandeur.CreerNoeud(noeud, u"Demandeur", demande->NumeroDemandeur, demande->GenreDemandeur);
    TXml::CreerCardinal(noeud, u"AffectationSalle",
                        TRequetesDemandeReservation(FBaseXi).EtatTraitementDemandes(false, {ADemande}));
    TXml::CreerCardinal(noeud, u"Etat", demande->EtatDemande);
    TXml::CreerDateTime(noeud, u"DateDemande", demande->DateDemande, true);
    TXml::CreerDateTime(noeud, u"DateReponse", demande->DateReponse, true);
    TXml::CreerCardinal(noeud, u"Capacite", demande->Effectif);
    FXmlDonnee.Site.CreerNoeud(noeud, u"Site", demande->NumeroSite);
    Chaine periode = demande->NumeroCalendrier ? Utilitaire<TUtilitaireHttpSerialiser>().LibellePeriode(
                                                     demande->NumeroCalendrier, demande->PeriodeCalendrier)
                                               : Chaine();
    FXmlDonnee.Calendrier.CreerNoeud(noeud, u"Periode", demande->NumeroCalendrier,
                                     {.Genre = demande->PeriodeCalendrier, .Libelle = periode});
    TXml::CreerDomaine(noeud, u"Domaine", demande->DomaineDemande);
    TXml::CreerString(noeud, u"Commentaire", demande->CommentaireDemandeur);
    AjouterSalles(noeud, ADemande);
    if (AAvecDetails)
        AjouterDetails(noeud, ADemande);
}

void TUtilitaireHttpReservationDeSalle::AjouterSalles(TNoeudXml ANoeud, Cardinal ADemande) const {
    TRequetesDemandeReservation requetes(FBaseXi);
    for (Cardinal salle : requetes.ListeSallesInitiales(ADemande))
        AjouterRessource(ANoeud, u"Salle", salle);
    for (Cardinal sousFamille :
         FBaseXi.Xi<TXiRelationDemandeReservationSousFamille>().SousFamillesDeLaDemande(ADemande)) {
        Cardinal famille = FBaseXi.Xi<TXiSousFamille>().GetArticleOuVide(sousFamille).NumeroFamille;
        FXmlDonnee.SousFamille.CreerNoeud(FXmlDonnee.Famille.CreerNoeud(ANoeud, u"Famille", famille), u"SousFamille",
                                          sousFamille);
    }
    for (Cardinal salle : requetes.SallesDeLaDemande(ADemande))
        AjouterRessource(ANoeud, u"SalleAffectee", salle);
}

void TUtilitaireHttpReservationDeSalle::AjouterDetails(TNoeudXml ANoeud, Cardinal ADemande) const {
    TRequetesDemandeReservation requetes(FBaseXi);
    TXml::CreerString(ANoeud, u"Creneau", TRequetesVisuDemandeReservation(FBaseXi).LibelleHoraireDemande(ADemande));
    TXml::CreerCardinal(ANoeud, u"Duree", Cardinal(requetes.DureeDeLaDemande(ADemande)));
    if (TypeEnsembleInteger places = requetes.PlacesDeLaDemande(ADemande); places.Count() == 1)
        TXml::CreerInteger(ANoeud, u"Place", *places.begin());
    FXmlDonnee.Matiere.CreerNoeud(ANoeud, u"Matiere", requetes.MatiereDeLaDemande(ADemande));
    FXmlDonnee.TypologieCours.CreerNoeud(ANoeud, u"Typologie", requetes.TypologieDeLaDemande(ADemande));
    for (TypeRessourceEx ressource : requetes.RessourcesExDeLaDemande(ADemande, GenresPublic))
        AjouterRessource(ANoeud, u"Promotion", ressource.Numero);
}

void TUtilitaireHttpReservationDeSalle::AjouterRessource(TNoeudXml ANoeud, VueChaine ANom, Cardinal ARessource) const {
    FXmlDonnee.Ressource.CreerNoeud(ANoeud, ANom, ARessource, {.Libelle = NomSalle(ARessource)});
}

Chaine TUtilitaireHttpReservationDeSalle::NomSalle(Cardinal ARessource) const {
    Cardinal mere = TRequetesRessources(FBaseXi).RessourceMere(ARessource);
    Chaine nom = FXmlDonnee.Ressource.StrLibelle(ARessource);
    return mere && mere != ARessource ? FXmlDonnee.Ressource.StrLibelle(mere) + u" : " + nom : nom;
}

void TUtilitaireHttpReservationDeSalle::RemplirDiagnostic(const TParametresHttpConsultation& AParametres,
                                                          TNoeudXml AReponse) const {
    if (TXml::GetBoolean(AParametres.NoeudParametres, u"AvecDiagnostic"))
        return RefuserFauteDeCalculateur(AReponse);
    if (!TXml::GetBoolean(AParametres.NoeudParametres, u"AvecCours"))
        return;
    Utilitaire<TUtilitaireHttpDomaineDePresence>().RemplirDomaineDePresence(AParametres, AReponse);
    Utilitaire<TUtilitaireHttpEmploiDuTemps>().RemplirEmploiDuTemps(AParametres, AReponse);
}

void TUtilitaireHttpReservationDeSalle::RefuserFauteDeCalculateur(TNoeudXml AReponse) {
    AjouterMessageErreur(AReponse, RS_PasDisponible.Texte());
}
