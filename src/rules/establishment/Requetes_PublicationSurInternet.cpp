/*
 * Combines the stored settings of the web site with what the planning manages, so that a setting
 * left on for something unmanaged has no effect. The questions build on one another: a tab asks
 * about its space first, a space asks whether it is managed, and both management tests end in
 * AvecEleves. Nothing is stored here between calls.
 */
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
    // The kind of resource is first turned into its category, so it gets the same fallback from
    // site to subject.
    return GenreCouleurDuNoeud(Xi<TXiPublicationSurInternet>().CategorieRessource(AGenreRessource));
}

bool TRequetesPublicationSurInternet::EspaceEstPublie(TypeHttpEspace AEspace) const {
    const auto& publication = Xi<TXiPublicationSurInternet>();
    // The home page has a setting of its own and doesn't depend on students, so it leaves before
    // EspaceEstGere.
    if (AEspace == HttpEspace_Accueil)
        return publication.PageAccueilPubliee();
    return publication.EspacePublie(AEspace) && EspaceEstGere(AEspace);
}

bool TRequetesPublicationSurInternet::OngletEstPublie(TypeHttpEspace AEspace, Cardinal AOnglet,
                                                      Cardinal ASousOnglet) const {
    // The tab and the sub-tab are tested separately: a sub-tab that needs students is refused even
    // under a tab that doesn't.
    return EspaceEstPublie(AEspace) &&
           Xi<TXiPublicationSurInternet>().EstOngletPublie(AEspace, AOnglet, false, ASousOnglet) &&
           OngletEstGere(AOnglet) && OngletEstGere(ASousOnglet);
}

bool TRequetesPublicationSurInternet::AvecEleves() const {
    return FBase.Parametres<TParametresConfiguration>().GestionParEleves;
}

bool TRequetesPublicationSurInternet::EspaceEstGere(Cardinal AEspace) const {
    // The index is converted before the comparison, so any index that maps to the students' space
    // follows its rule.
    return THttpEspace::IndiceMobileToIndice(AEspace) != HttpEspace_Etudiants || AvecEleves();
}

bool TRequetesPublicationSurInternet::OngletEstGere(Cardinal AOnglet) const {
    // The bound is tested first because the cast and the set only make sense for real tabs. A
    // number past the last one counts as managed.
    return AOnglet >= Decrit<TypeHttpOngletInternet>::Nombre ||
           !OngletsGestionParEleves().Contient(TypeHttpOngletInternet(AOnglet)) || AvecEleves();
}
