// How the user can be reached, as he may then change it.
#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/tables/establishment/TableSy_Lieu.h"
#include "objects/tables/establishment/TableSy_Pays.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "objects/tables/staff/TableSy_Personnel.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "rules/display/RequetesVisu_Eleve.h"
#include "users/base/I_GestionBaseUtilisateurs.h"
#include "users/tables/TableUTI_Utilisateur.h"
#include "web/functions/FonctionHttp.h"
#include "web/functions/UtilitaireHttpDroits.h"

namespace {

struct TypeCoordonnees {
    Chaine Nom;
    Chaine Email;
    TypeTelephonePortable Portable;
    TypeAdresse Adresse;
    bool AutoriseSMS = false;
    std::optional<bool> AutoriseEmail;  // only teachers have this choice
};

class TRequeteHttpInformationsPersonnelles : public TRequeteHttpConsultation {
public:
    using TRequeteHttpConsultation::TRequeteHttpConsultation;

    void RemplirReponse(const TParametresHttpConsultation& AParametres, TNoeudXml AReponse) override {
        const TypeCoordonnees coordonnees = Coordonnees(AParametres.NumeroUtilisateur, AParametres.GenreUtilisateur);
        if (coordonnees.AutoriseEmail)
            TXml::CreerBoolean(AReponse, u"AutoriseEmail", *coordonnees.AutoriseEmail);
        TXml::CreerString(AReponse, u"Nom", coordonnees.Nom);
        AjouterAdresse(AReponse, coordonnees.Adresse);
        TXml::CreerString(AReponse, u"Email", coordonnees.Email);
        Chaine indicatif = coordonnees.Portable.Indicatif;
        if (indicatif.empty())
            indicatif = FBaseXi.Parametres<TParametresConfiguration>().IndicatifSMSDefaut;
        TXml::CreerString(AReponse, u"IndicatifTel", indicatif);
        TXml::CreerString(AReponse, u"SMS", coordonnees.Portable.Numero);
        TXml::CreerBoolean(AReponse, u"AutoriseSMS", coordonnees.AutoriseSMS);
    }

private:
    TypeCoordonnees Coordonnees(Cardinal ANumero, TypeHttpRessourceInternet AGenre) const {
        if (!FXmlDonnee.RessourceInternet.EstDuGenre(ANumero, AGenre))
            return {};
        switch (AGenre) {
            case RessourceInternetEnseignants: {
                const auto& ressources = FBaseXi.Xi<TXiRessource>();
                const TypeRessource& enseignant = *ressources.GetArticle(ANumero);
                return {ressources.LibelleRessource(ANumero, true, true),
                        enseignant.Email,
                        enseignant.Telephone.Portable,
                        enseignant.Adresse,
                        enseignant.AvecReceptionSMS,
                        enseignant.AvecReceptionEMAIL};
            }
            case RessourceInternetEtudiants: {
                const TypeEleve& eleve = *FBaseXi.Xi<TXiEleve>().GetArticle(ANumero);
                return {TRequetesVisuEleve().LibelleEleve(ANumero, {PAI_Civilite, PAI_Nom, PAI_Prenom}), eleve.Email,
                        eleve.Telephone.Portable, eleve.Adresse, eleve.AvecReceptionSMS};
            }
            case RessourceInternetPersonnel: {
                const auto& personnels = FBaseXi.Xi<TXiPersonnel>();
                const TypePersonnel& personnel = *personnels.GetArticle(ANumero);
                return {personnels.NomPersonnel(ANumero, true, true), personnel.Email, personnel.TelephonePortable};
            }
            default:
                return CoordonneesUtilisateur(ANumero);
        }
    }

    TypeCoordonnees CoordonneesUtilisateur(Cardinal ACopie) const {
        const TypeUtilisateur* utilisateur = Utilitaire<TUtilitaireHttpDroits>().UtilisateurDeCopie(ACopie);
        if (!utilisateur)
            return {};
        Cardinal original = NumeroOriginal(FBaseXi.Xi<TXiCopieUtilisateur>().GetArticleOuVide(ACopie));
        return {GetXiUtilisateur()->NomAffichage(original),
                utilisateur->Email,
                {.Numero = utilisateur->NumTelephonePortable}};
    }

    void AjouterAdresse(TNoeudXml AReponse, const TypeAdresse& AAdresse) const {
        TXml::CreerString(AReponse, u"Adresse1", AAdresse.Adresse1);
        TXml::CreerString(AReponse, u"Adresse2", AAdresse.Adresse2);
        TXml::CreerString(AReponse, u"Adresse3", AAdresse.Adresse3);
        TXml::CreerString(AReponse, u"Adresse4", AAdresse.Adresse4);
        TXml::CreerString(AReponse, u"CodePostal", AAdresse.CodePostal);
        if (const TypeLieu* ville = FBaseXi.Xi<TXiLieu>().GetArticle(AAdresse.Ville))
            TXml::CreerString(AReponse, u"Ville", ville->Libelle);
        if (const TypePays* pays = FBaseXi.Xi<TXiPays>().GetArticle(AAdresse.NumeroPays))
            TXml::CreerString(AReponse, u"Pays", pays->Nom);
    }
};

const Fonction<TRequeteHttpInformationsPersonnelles> PageSaisieInfosPerso({
    .Nom = u"PageSaisieInfosPerso",
    .Espaces = TousSaufAccueil,
    .Controles = {Controle::AuthentificationObligatoire},
    .Acces = {AccesSurSiteOnglet_InfoPersonnelle},
});

}  // namespace
