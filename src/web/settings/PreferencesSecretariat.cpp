#include "web/settings/PreferencesSecretariat.h"

#include "objects/tables/courses/TableSy_ModeleCours.h"
#include "objects/tables/curricula/TableSy_Cursus.h"
#include "objects/tables/curricula/TableSy_Matiere.h"
#include "objects/tables/curricula/TableSy_Module.h"
#include "objects/tables/resources/TableSy_Famille.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "objects/values/courses/Type_SmallSet.h"
#include "users/preferences/columns/SupColon.h"
#include "users/preferences/display/SupVisibiliteCalendrier.h"

namespace {

// A count, then for each row a number, a flag and what else is named.
template <class... T>
void SauterListe(TFluxPreferences& AFlux) {
    for (Cardinal reste = AFlux.Valeur<Cardinal>(); reste; --reste)
        AFlux.Sauter<Cardinal, Boolean, T...>();
}

void SauterAnciennesListes(TFluxPreferences& AFlux) {
    bool avant8 = AFlux.Avant({8});
    if (avant8)
        SauterListe(AFlux);
    SauterListe(AFlux);
    if (AFlux.Depuis({10, 0, 0}))
        return;
    SauterListe<TypeSmallSet>(AFlux);
    for (int reste = avant8 ? 5 : 3; reste; --reste)
        SauterListe(AFlux);
}

constexpr Tableau<TypeGenreAAfficher, TypeHttpContenuCours> ContenusAffiches = {
    {HttpContenuCours_Matiere, HttpContenuCours_Enseignant, HttpContenuCours_Public, HttpContenuCours_Salle,
     HttpContenuCours_Ponderation, HttpContenuCours_Memo, HttpContenuCours_Typologie, HttpContenuCours_Site,
     HttpContenuCours_AutrePublic}};

constexpr Tableau<GenreTypeAffichageInternet, TypeGenreAffichage> AffichagesDuClient = {
    {GA_Grille, GA_FicheCours, GA_Liste, GA_FicheCours}};

constexpr std::pair<TypeHttpContenuCours, TypeCategorieRessource> CategoriesDesContenus[] = {
    {HttpContenuCours_Matiere, CR_Matieres},     {HttpContenuCours_Enseignant, CR_Enseignants},
    {HttpContenuCours_Public, CR_Diplomes},      {HttpContenuCours_Classe, CR_Diplomes},
    {HttpContenuCours_TD, CR_Diplomes},          {HttpContenuCours_Option, CR_Diplomes},
    {HttpContenuCours_AutrePublic, CR_Diplomes}, {HttpContenuCours_Salle, CR_Salles},
    {HttpContenuCours_Groupe, CR_Regroupements},
};

void Publier(TypeAffichagesHttp::Onglet& AOnglet, TypeHttpContenuCours AContenu) {
    // A list always begins with the hours.
    TypeAffichagesHttp::Affichage& liste = AOnglet.Affichages[AffichageInternetListe];
    if (liste.ContenuPublie.EstVide())
        liste.OrdreContenusPublies.Append(HttpContenuCours_Horaires);
    liste.PublierEnDernier(AContenu);
    AOnglet.Affichages[AffichageInternetGrille].PublierEnDernier(AContenu);
    AOnglet.Affichages[AffichageInternetFiche].ContenuPublie += AContenu;
    AOnglet.Affichages[AffichageInternetDetailSeances].ContenuPublie += AContenu;
}

}  // namespace

TPreferencesSecretariat::TPreferencesSecretariat(TBaseXiSy& ABaseXi)
    : Preferences(ABaseXi),
      Matieres(ABaseXi.Xi<TXiMatiere>()),
      Ressources(ABaseXi.Xi<TXiRessource>()),
      Eleves(ABaseXi.Xi<TXiEleve>()),
      FBaseXi(ABaseXi) {
    FInfosAffichees.InitialiserParDefaut();
    CreerVisibilitesCalendriers();
}

TPreferencesSecretariat::~TPreferencesSecretariat() {
    LibererVisibilitesCalendriers();
}

bool TPreferencesSecretariat::Lire(IFormatter& AFormatter) {
    try {
        TypeVersion version;
        if (!TParametresUtilisateur::LireVersion(AFormatter, version))
            return false;
        Preferences.LireParametresUtilisateur(AFormatter, version);
        if (!FInfosAffichees.Lire(AFormatter, version))
            FInfosAffichees.InitialiserParDefaut();
        auto flux = TFluxPreferences::Lecture(AFormatter, version);
        SauterAnciennesListes(flux);
        LireColonnes(AFormatter);
        LireVisibilites(AFormatter, flux);
        return true;
    } catch (const Exception& AErreur) {
        Consigner(AErreur.Message());
        return false;
    }
}

// The lists that no page asks about are read for what follows them.
void TPreferencesSecretariat::LireVisibilites(IFormatter& AFormatter, TFluxPreferences& AFlux) {
    for (TXiVisibilite* visibilite : {&Matieres, &Ressources, &Eleves})
        visibilite->LireListe(AFlux);
    if (AFlux.Depuis({8, 0, 4})) {
        TXiVisibilite(FBaseXi.Xi<TXiModule>()).LireListe(AFlux);
        TXiVisibilite(FBaseXi.Xi<TXiCursus>()).LireListe(AFlux);
    }
    if (AFlux.Depuis({8, 0, 5}))
        TXiVisibilite(FBaseXi.Xi<TXiModeleCours>()).LireListe(AFlux);
    if (AFlux.Depuis({9, 0, 0})) {
        TXiVisibilite(FBaseXi.Xi<TXiFamille>()).LireListe(AFlux);
        LireVisibilitesCalendriers(AFormatter);
    }
}

TypeEnsembleCardinal TPreferencesSecretariat::IdentsCalendriersInvisibles() const {
    const TXiVisibiliteCalendrier& table = *XiVisibiliteCalendrier();
    auto invisible = [](const TypeVisibiliteCalendrier& AVisibilite) { return !AVisibilite.EstVisible; };
    return table.Valeurs(table.Selectionner(table.TousLesNumeros(), invisible),
                         &TypeVisibiliteCalendrier::IdentCalendrier);
}

std::shared_ptr<const TypeAffichagesHttp> TPreferencesSecretariat::Affichages() const {
    auto affichages = std::make_shared<TypeAffichagesHttp>();
    PublierContenus(*affichages);
    for (TypeHttpRessourceInternet genre : GenresAvecOnglet) {
        TypeAffichagesHttp::Onglet& onglet = affichages->Onglets[genre];
        if (Preferences.AfficherNumeroOrdreSessionCours != TNOS_Sans)
            onglet.Affichages[AffichageInternetGrille].PublierEnDernier(HttpContenuCours_NumSeance);
        ChoisirLibelles(onglet);
        onglet.AvecCoursNonPlacesZODEnListe = true;
    }
    return affichages;
}

void TPreferencesSecretariat::PublierContenus(TypeAffichagesHttp& AAffichages) const {
    constexpr TypeGenresRessourcesEx genres = {ProfesseurEx, ClasseEx, SalleEx, EleveEx};
    for (Cardinal numero : FInfosAffichees.ParRang.TousLesNumeros()) {
        const TypeInfoAfficheePlanning& info = *FInfosAffichees.GetArticle(numero);
        if (!info.Visible || !genres.Contient(info.GenreRessource))
            continue;
        Publier(AAffichages.Onglets[THttpRessourceInternet::GetGenreRessourceExToHttp(info.GenreRessource)],
                EstValeurConnue(info.GenreAffiche) ? ContenusAffiches[info.GenreAffiche] : HttpContenuCours_Matiere);
    }
}

void TPreferencesSecretariat::ChoisirLibelles(TypeAffichagesHttp::Onglet& AOnglet) const {
    for (GenreTypeAffichageInternet affichage : AffichagesInternet) {
        for (auto [contenu, categorie] : CategoriesDesContenus)
            AOnglet.Affichages[affichage].ParametreAffichage[contenu] =
                Preferences.LibellesAffichage.GetValeur(categorie, AffichagesDuClient[affichage]);
    }
}
