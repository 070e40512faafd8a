#include "web/settings/AffichagesPublies.h"

#include "objects/tables/establishment/TableSy_PublicationSurInternet.h"

namespace {

// The settings have one flag where labels have three: one for parts, one for diplomas, one for all else.
struct TypeEquivalence {
    TypeParametreAffichage Parametre;
    TypeParametresAffichage Equivalents;
    bool PourGroupes;
};
constexpr TypeEquivalence Equivalences[] = {
    {PAI_Couleur, {PAI_CouleurTDOpt, PAI_CouleurDiplome}, false},
    {PAI_LibelleLong, {PAI_LibelleLongTDOpt, PAI_LibelleLongDiplome}, false},
    {PAI_Nom, {PAI_NomTDOpt, PAI_NomDiplome}, true},
    {PAI_Code, {PAI_CodeTDOpt, PAI_CodeDiplome}, true},
};

TypeParametresAffichage LireLibelle(const TXiPublicationSurInternet& APublication, TypeHttpRessourceInternet AGenre,
                                    GenreTypeAffichageInternet AAffichage, TypeHttpContenuCours AContenu) {
    bool groupes = AContenu == HttpContenuCours_Groupe;
    Cardinal categorie =
        APublication.CategorieGenreAffichage(AGenre, AAffichage, groupes ? HttpContenuCours_Public : AContenu);
    TypeParametresAffichage parametres = APublication.ParametresAffichage(categorie);
    for (const TypeEquivalence& equivalence : Equivalences) {
        if (parametres.Contient(equivalence.Parametre) && (equivalence.PourGroupes || !groupes))
            parametres = parametres + equivalence.Equivalents;
    }
    parametres += PAI_SansChevrons;
    return parametres;
}

TypeAffichagesHttp::Affichage LireAffichage(const TXiPublicationSurInternet& APublication,
                                            TypeHttpRessourceInternet AGenre, GenreTypeAffichageInternet AAffichage) {
    TypeAffichagesHttp::Affichage affichage = {};
    std::vector<std::pair<Cardinal, Integer>> positions;
    for (Byte rang = 0; rang < Decrit<TypeHttpContenuCours>::Nombre; ++rang) {
        auto contenu = TypeHttpContenuCours(rang);
        affichage.ParametreAffichage[contenu] = LireLibelle(APublication, AGenre, AAffichage, contenu);
        if (APublication.GenreAffichagePublie(AGenre, AAffichage, contenu)) {
            affichage.ContenuPublie += contenu;
            positions.emplace_back(APublication.PositionContenu(AGenre, contenu), contenu);
        }
    }
    if (AAffichage == AffichageInternetGrille || AAffichage == AffichageInternetListe) {
        std::ranges::sort(positions);
        for (auto [position, contenu] : positions)
            affichage.OrdreContenusPublies.Append(contenu);
    }
    return affichage;
}

TypeAffichagesHttp::Onglet LireOnglet(const TXiPublicationSurInternet& APublication, TypeHttpRessourceInternet AGenre) {
    TypeAffichagesHttp::Onglet onglet{.AvecCoursNonPlacesZODEnListe = APublication.AfficherCoursNonPlace(AGenre)};
    for (GenreTypeAffichageInternet affichage : AffichagesInternet)
        onglet.Affichages[affichage] = LireAffichage(APublication, AGenre, affichage);
    if (onglet.Affichages[AffichageInternetDetailSeances].ContenuPublie.Contient(HttpContenuCours_Programme))
        onglet.Affichages[AffichageInternetGrille].PublierEnDernier(HttpContenuCours_Programme);
    return onglet;
}

}  // namespace

std::shared_ptr<const TypeAffichagesHttp> TAffichagesPublies::Actuels() {
    const auto& publication = FBaseXi.Xi<TXiPublicationSurInternet>();
    return FAffichages.Obtenir(publication.Version(), {}, [&] {
        auto affichages = std::make_shared<TypeAffichagesHttp>();
        for (TypeHttpRessourceInternet genre : GenresAvecOnglet)
            affichages->Onglets[genre] = LireOnglet(publication, genre);
        return affichages;
    });
}
