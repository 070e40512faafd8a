#include "web/pages/TraitementRequeteDirect.h"

#include "http/product/ServeurHttpSy.h"
#include "objects/tables/GlobalesTablesXi.h"
#include "rules/establishment/Requetes_PublicationSurInternet.h"
#include "web/access/I_GestionJetonConnexionUtilisateur.h"
#include "web/functions/ConteneurHttp.h"

namespace {

constexpr Byte AccesSansOnglet = 1;  // no tab needs to be published
constexpr Byte AccesParJeton = 4;    // the client goes on to log in with the token

struct AccesDirect {
    TypeHttpEspace Espace;
    Ensemble<TypeHttpOngletInternet> SousOnglets;
};

constexpr AccesDirect AccesDirects[] = {
    {HttpEspace_Enseignants,
     {OngletInternetMesDonnees, OngletInternetEnseignants, OngletInternetSaisieIndisponibilites,
      OngletInternetDemandesEnCours, OngletInternetSaisieProgramme, OngletInternetDebutDesCours,
      OngletInternetSallesLibres, OngletInternetSaisieAbsence, OngletInternetReleveAbsence,
      OngletInternetListeEtudiants, OngletInternetListeIntervenants, OngletInternetInformationsPersonnelles,
      OngletInternetCoursAnnules}},
    {HttpEspace_Etudiants,
     {OngletInternetMesDonnees, OngletInternetEtudiants, OngletInternetDebutDesCours, OngletInternetReleveAbsence,
      OngletInternetListeIntervenants, OngletInternetInformationsPersonnelles, OngletScolarite,
      OngletInternetCoursAnnules}},
    {HttpEspace_Secretariat,
     {OngletInternetDemandesEnCours, OngletInternetSaisieProgramme, OngletInternetSallesLibres,
      OngletInternetSaisieAbsence, OngletInternetReleveAbsence, OngletInternetListeEtudiants,
      OngletInternetListeIntervenants, OngletInternetInformationsPersonnelles, OngletSallesAOuvrir,
      OngletInternetCoursAnnules, OngletInternetSallesAttitrees}},
    {HttpEspace_Appariteur,
     {OngletInternetSallesLibres, OngletInternetInformationsPersonnelles, OngletSallesAOuvrir,
      OngletInternetSallesAttitrees}},
};

bool EstPermis(const AccesDirect& AAcces, const TypeInfosJeton& AJeton) {
    if (AJeton.GenreUtilisateur != THttpRessourceInternet::GenreRessourceInternetDEspace(AAcces.Espace))
        return false;
    return AJeton.ModaliteAcces == AccesSansOnglet ||
           (AAcces.SousOnglets.Contient(TypeHttpOngletInternet(AJeton.GenreAccesSecondaire)) &&
            TRequetesPublicationSurInternet().OngletEstPublie(AAcces.Espace, AJeton.GenreAcces,
                                                              AJeton.GenreAccesSecondaire));
}

std::optional<TypeDemarrageEspace> DemarrageDuJeton(const Chaine& AIdentifiant) {
    TypeInfosJeton jeton;
    Cardinal numeroJeton = 0;
    if (!GetSupGestionJetonConnexionUtilisateur()->RecupererInfosJeton(jeton, numeroJeton, AIdentifiant))
        return std::nullopt;
    auto acces =
        std::ranges::find_if(AccesDirects, [&](const AccesDirect& AAcces) { return EstPermis(AAcces, jeton); });
    if (acces == std::end(AccesDirects))
        return std::nullopt;

    TypeDemarrageEspace demarrage{acces->Espace, jeton.ModaliteAcces};
    const auto genre = TypeHttpRessourceInternet(jeton.GenreUtilisateur);
    const TXiClientServeur_& personnes =
        GetGestionnaireUtilitairesHttp(BaseXiSy()).XmlDonnee.RessourceInternet.DuGenre(genre).Xi();
    if (!demarrage.Designer(genre, personnes.NumeroDIdent(jeton.IdentUtilisateur)))
        return std::nullopt;
    demarrage.ChoisirOnglets(jeton.GenreAcces, jeton.GenreAccesSecondaire);
    if (jeton.ModaliteAcces == AccesParJeton)
        demarrage.NumeroRessource = numeroJeton;
    return demarrage;
}

}  // namespace

void TTraitementRequeteDirect::ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) {
    if (std::optional<TypeDemarrageEspace> demarrage = DemarrageDuJeton(AConnexion.GetParametre("identifiant")))
        ComposerPageEspace(AConnexion, AReponse, *demarrage);
    else
        AReponse.Corps = ComposerPageIndisponible();
}
