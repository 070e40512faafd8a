#include "web/pages/TraitementRequeteEspace.h"

#include "http/product/ServeurHttpSy.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/tables/GlobalesTablesXi.h"
#include "objects/tables/establishment/TableSy_PublicationSurInternet.h"
#include "serialisation/options/SupOptionsDebug.h"
#include "web/access/AccesSansENT.h"
#include "web/access/I_GestionJetonConnexionUtilisateur.h"

bool TTraitementRequeteEspace::Verifier(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) {
    if (!TTraitementRequeteSyHtml::Verifier(AConnexion, AReponse))
        return false;
    if (EstOuvert() && (EstOuvertSansENT(FGenreEspace) || !AConnexion.GetParametre("identifiant").empty()))
        return true;
    AReponse.Corps = ComposerPageIndisponible();
    return false;
}

void TTraitementRequeteEspace::ComposerReponse(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) {
    TypeDemarrageEspace demarrage{FGenreEspace};
    Chaine identifiant = AConnexion.GetParametre("identifiant");
    TypeInfosJeton jeton;
    if (identifiant.empty()) {
        demarrage.ChoisirOnglets();
    } else if (GetSupGestionJetonConnexionUtilisateur()->RecupererInfosJeton(jeton, demarrage.NumeroRessource,
                                                                             identifiant)) {
        demarrage.GenreAcces = jeton.ModaliteAcces;
        demarrage.ChoisirOnglets(jeton.GenreAcces, jeton.GenreAccesSecondaire);
    } else {
        AReponse.Corps = ComposerPageIndisponible();
        return;
    }
    ComposerPageEspace(AConnexion, AReponse, demarrage);
}

bool TTraitementRequeteEspace::EstOuvert() const {
    const auto& publication = BaseXiSy().Xi<TXiPublicationSurInternet>();
    if (FGenreEspace == HttpEspace_Accueil)
        return publication.PageAccueilPubliee();
    if (FGenreEspace == HttpMobile_Appariteur && !OptionsDebug.EspaceMobileAppariteur)
        return false;
    if (THttpEspace::EspaceMobileToEspace(FGenreEspace) == HttpEspace_Etudiants &&
        !BaseXiSy().Parametres<TParametresConfiguration>().GestionParEleves)
        return false;
    return publication.EspacePublie(FGenreEspace);
}
