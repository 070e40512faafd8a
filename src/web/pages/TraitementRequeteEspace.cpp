#include "web/pages/TraitementRequeteEspace.h"

#include "http/product/ServeurHttpSy.h"
#include "rules/establishment/Requetes_PublicationSurInternet.h"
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
    return TRequetesPublicationSurInternet().EspaceEstPublie(FGenreEspace) &&
           (FGenreEspace != HttpMobile_Appariteur || OptionsDebug.EspaceMobileAppariteur);
}
