#include "rules/establishment/Requetes_PublicationSurInternet.h"

#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/parameters/ParametresSy_Site.h"
#include "objects/tables/establishment/TableSy_PublicationSurInternet.h"
#include "objects/values/web/Type_HttpContenuCours.h"

TypeGenreAffichageCouleurCours TRequetesPublicationSurInternet::GenreCouleurDuNoeud(Cardinal AIdentCategorie) const {
    auto contenu =
        TypeHttpContenuCours(Xi<TXiPublicationSurInternet>().LireCardinal(AIdentCategorie, u"GenreCouleurCours"));
    TypeGenreAffichageCouleurCours genre = THttpContenuCours::GetGenreAffichageCouleurCours(contenu);
    return genre == ACP_Site && !FBase.Parametres<TParametresSite>().GestionSitesActive() ? ACP_Matiere : genre;
}

TypeGenreAffichageCouleurCours TRequetesPublicationSurInternet::GenreCouleurDeLaRessourceHttp(
    Cardinal AGenreRessource) const {
    return GenreCouleurDuNoeud(Xi<TXiPublicationSurInternet>().CategorieRessource(AGenreRessource));
}

bool TRequetesPublicationSurInternet::EspaceEstPublie(TypeHttpEspace AEspace) const {
    return Xi<TXiPublicationSurInternet>().EspacePublie(AEspace) &&
           (AEspace != HttpEspace_Etudiants || FBase.Parametres<TParametresConfiguration>().GestionParEleves);
}
