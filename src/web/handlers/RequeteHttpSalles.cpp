// The rooms that an appariteur looks after, when he opens and closes them, and those that are free.
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/staff/TableSy_RelationLogisticienSalle.h"
#include "platform/time/Dates.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/display/RequetesVisu_Professeur.h"
#include "serialisation/values/MethodesDomaine.h"
#include "web/functions/FonctionHttp.h"
#include "web/helpers/UtilitaireHttpReservationDeSalle.h"
#include "web/helpers/UtilitaireHttpSerialiser.h"
#include "web/settings/ParametresUtilisateurHttp.h"

namespace {

// Those of the searched staff member. Only the secretariat may ask for another than the user.
TableauCardinal SallesDuLogisticien(const TParametresHttpConsultation& AParametres) {
    if (AParametres.GenreEspace != HttpEspace_Secretariat && !AParametres.RechercheEstUtilisateur())
        throw EExceptionConsultationHttp(u"Ressource internet incorrect");
    return XiSy<TXiRelationLogisticienSalle>().SallesDuLogisticien(AParametres.NumeroRecherche);
}

class TRequeteHttpSallesAttitrees : public TRequeteHttpConsultation {
public:
    using TRequeteHttpConsultation::TRequeteHttpConsultation;

    void RemplirReponse(const TParametresHttpConsultation& AParametres, TNoeudXml AReponse) override {
        for (Cardinal salle : SallesDuLogisticien(AParametres))
            Utilitaire<TUtilitaireHttpSerialiser>().AjouterSalle(AParametres, AReponse, salle);
    }
};

const Fonction<TRequeteHttpSallesAttitrees> SallesAttitrees({
    .Nom = u"SallesAttitrees",
    .Espaces = SecretariatEtAppariteurs,
    .Controles = {Controle::AuthentificationObligatoire},
    .Acces = {AccesSurSiteOnglet_SallesAttitrees},
});

class TRequeteHttpSallesAOuvrir : public TRequeteHttpConsultation {
public:
    using TRequeteHttpConsultation::TRequeteHttpConsultation;

    void RemplirReponse(const TParametresHttpConsultation& AParametres, TNoeudXml AReponse) override {
        TableauCardinal salles = SallesDuLogisticien(AParametres);
        TDateTime date = TXml::GetDateTime(AParametres.NoeudParametres, u"Date", true);
        TypeGrilleTemps grille = GrilleSy();
        TypeJourSy jour = JourDeLaSemaine(date);
        if (!grille.JoursOuvres.EstUnJourOuvre(jour))
            return;

        TypeDomaine semaine = TMethodesDomaine::CreerDepuisDates(date, date, grille.PremiereDate);
        Integer debut = grille.JoursOuvres.IJourSyEnIJourDansLaGrille(jour) * grille.PlacesParJour;
        for (Cardinal salle : salles) {
            TypeEnsembleCardinal cours = TRequetesCours(FBaseXi).ListeCoursPlacesDeLaRessource(
                salle, semaine, debut, debut + grille.DernierePlaceJour());
            if (cours.Count())
                AjouterSalle(AParametres, AReponse, salle, cours, semaine);
        }
    }

private:
    void AjouterSalle(const TParametresHttpConsultation& AParametres, TNoeudXml AReponse, Cardinal ASalle,
                      const TypeEnsembleCardinal& ACours, TypeDomaine ASemaine) const {
        auto debut = [&](Cardinal ANumero) { return FCours.GetArticle(ANumero)->Place; };
        auto fin = [&](Cardinal ANumero) { return debut(ANumero) + FCours.GetArticle(ANumero)->Duree - 1; };
        Cardinal premier = *ACours.begin();
        Cardinal dernier = premier;
        for (Cardinal cours : ACours) {
            if (debut(cours) < debut(premier))
                premier = cours;
            if (fin(cours) >= fin(dernier))
                dernier = cours;
        }
        TNoeudXml noeud = FXmlDonnee.RessourceInternet.CreerNoeud(AReponse, u"Salle", ASalle, RessourceInternetSalles,
                                                                  {.AvecDoublon = true});
        if (!AParametres.ParametresUtilisateurHttp->EstRessourceVisible(ASalle))
            TXml::CreerBoolean(noeud, u"EstPublie", false);
        RemplirPassage(TXml::CreerNoeud(noeud, u"Ouverture"), debut(premier), premier, ASemaine);
        RemplirPassage(TXml::CreerNoeud(noeud, u"Fermeture"), fin(dernier), dernier, ASemaine);
    }

    void RemplirPassage(TNoeudXml APassage, Integer APlace, Cardinal ACours, TypeDomaine ASemaine) const {
        constexpr Byte civiliteNomPrenom = 4;
        TXml::CreerCardinal(APassage, u"Place", Cardinal(APlace));
        for (Cardinal professeur :
             TRequetesCours(FBaseXi).ListeRessourcesDuCoursSurDomaine(ACours, ASemaine, {Professeur})) {
            Chaine nom = TRequetesVisuProfesseur(FBaseXi).GetNomFormate(professeur, civiliteNomPrenom);
            TNoeudXml noeud = FXmlDonnee.RessourceInternet.CreerNoeud(APassage, u"Enseignant", professeur,
                                                                      RessourceInternetEnseignants, {.Libelle = nom});
            TXmlUtilitaireXi::SetPosition(
                noeud, {}, Cardinal(Utilitaire<TUtilitaireHttpSerialiser>().PositionRessource(professeur)));
        }
    }

    const TXiCours& FCours = FBaseXi.Xi<TXiCours>();
};

const Fonction<TRequeteHttpSallesAOuvrir> SallesAOuvrir({
    .Nom = u"SallesAOuvrir",
    .Espaces = SecretariatEtAppariteurs,
    .Controles = {Controle::AuthentificationObligatoire},
    .Acces = {AccesSurSiteOnglet_SallesAOuvrir},
});

// An error, so that nobody takes it for "no room is free".
class TRequeteHttpSallesLibres : public TRequeteHttpConsultation {
public:
    using TRequeteHttpConsultation::TRequeteHttpConsultation;

    void RemplirReponse(const TParametresHttpConsultation&, TNoeudXml AReponse) override {
        TUtilitaireHttpReservationDeSalle::RefuserFauteDeCalculateur(AReponse);
    }
};

const Fonction<TRequeteHttpSallesLibres> SallesLibres({
    .Nom = u"FonctionSallesLibres",
    .Espaces = {HttpEspace_Enseignants, HttpMobile_Enseignants, HttpMobile_Etudiants, HttpEspace_Secretariat,
                HttpEspace_Appariteur},
    .Acces = {AccesSurSiteOnglet_SallesLibres},
});

}  // namespace
