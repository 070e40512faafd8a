/*
 * Writes the published settings below a category as XML text and keeps that text for later visits
 * with the same arguments. Composer walks the tree recursively, and for each category asks
 * ConcerneLEspace whether it belongs to the requested space and EstGardee whether it applies here.
 * For a mobile space, PrendreDeLEspace then replaces a few values in the finished tree, before it
 * is turned into text and remembered.
 */
#include "web/xml/XmlUtilitaireXiPublicationSurInternet.h"

#include "objects/tables/establishment/TableSy_PublicationSurInternet.h"
#include "rules/establishment/Requetes_PublicationSurInternet.h"

namespace {

// Only categories at the root are sorted by space; below it, the choice was already made for their
// ancestor. The home page takes just "Divers" and "PageAccueil", other spaces take their own
// "Espace" and whatever is not "PageAccueil".
bool ConcerneLEspace(const TypePublicationSurInternet& ACategorie, TypeHttpEspace AGenreEspace) {
    if (ACategorie.IdentPere)
        return true;
    if (AGenreEspace == HttpEspace_Accueil)
        return ACategorie.Nom == u"Divers" || ACategorie.Nom == u"PageAccueil";
    if (ACategorie.Nom == u"Espace")
        return ACategorie.Indice == AGenreEspace;
    return ACategorie.Nom != u"PageAccueil";
}

}  // namespace

// Both members are references obtained from ABaseXi, which must outlive this object.
TXmlUtilitaireXiPublicationSurInternet::TXmlUtilitaireXiPublicationSurInternet(const TBaseXiSy& ABaseXi)
    : FBaseXi(ABaseXi), FXi(ABaseXi.Xi<TXiPublicationSurInternet>()) {}

void TXmlUtilitaireXiPublicationSurInternet::AjouterParametres(TNoeudXml ANoeud, TypeHttpEspace AGenreEspace,
                                                               Cardinal AIdentPere,
                                                               bool AAvecIdentificationExterne) const {
    // Part of the key though Composer doesn't receive it: EstGardee also queries the base, beyond
    // the table whose version is given here, so this answer must select its own text.
    const bool avecEleves = TRequetesPublicationSurInternet(FBaseXi).AvecEleves();
    ANoeud.AjouterEcrit(
        FEcrits.Obtenir(FXi.Version(), {AGenreEspace, AIdentPere, AAvecIdentificationExterne, avecEleves}, [&] {
            TDocumentXml document;
            Composer(document.Noeud(), AGenreEspace, AIdentPere, AAvecIdentificationExterne);
            // Has to follow Composer, which creates the "Espace" node edited here.
            if (THttpEspace::EstUnEspaceMobile(AGenreEspace))
                PrendreDeLEspace(document.Noeud().Enfant(u"Espace"), THttpEspace::EspaceMobileToEspace(AGenreEspace));
            return document.Noeud().EnXml();
        }));
}

void TXmlUtilitaireXiPublicationSurInternet::Composer(TNoeudXml ANoeud, TypeHttpEspace AGenreEspace,
                                                      Cardinal AIdentPere, bool AAvecIdentificationExterne) const {
    for (Cardinal numero : FXi.ListeEnfants(AIdentPere, {})) {
        const TypePublicationSurInternet& enfant = FXi.GetArticleOuVide(numero);
        // Leaves out the whole branch, since the recursion never reaches the children of an
        // unpublished category.
        if (!enfant.Publie)
            continue;
        // Variables are written whatever the space; the two filters apply to categories alone. One
        // that passes keeps its node even if nothing below it is published.
        if (enfant.TypeVariable != TypeHttpCategorie) {
            TXml::CreerVariable(ANoeud, enfant.Nom, enfant.TypeVariable, enfant.Valeur);
        } else if (ConcerneLEspace(enfant, AGenreEspace) &&
                   EstGardee(enfant, AGenreEspace, AAvecIdentificationExterne)) {
            TNoeudXml categorie = TXml::CreerNoeud(ANoeud, enfant.Nom, Integer(enfant.Indice));
            Composer(categorie, AGenreEspace, enfant.Ident, AAvecIdentificationExterne);
        }
    }
}

// A mobile space takes what a login needs to know from its full one.
void TXmlUtilitaireXiPublicationSurInternet::PrendreDeLEspace(TNoeudXml AEspaceMobile,
                                                              TypeHttpEspace AGenreEspace) const {
    // Happens when the mobile space is unpublished, or when the composition started below the
    // root.
    if (!AEspaceMobile)
        return;
    // The mobile space's own values go first, or the node would hold two "Theme" children, for
    // example. Its other settings stay.
    for (VueChaine nom : {u"AvecIdentification", u"Theme", u"EnteteNom", u"NumeroGenreRecherche"})
        TXml::DetruireNoeuds(AEspaceMobile, nom);
    const Cardinal categorie = FXi.CategorieEspace(AGenreEspace);
    TXml::CreerBoolean(AEspaceMobile, u"AvecIdentification", FXi.LireBooleen(categorie, u"AvecIdentification"));
    TXml::CreerCardinal(AEspaceMobile, u"Theme", FXi.LireCardinal(categorie, u"Theme"));
    TXml::CreerString(AEspaceMobile, u"EnteteNom", FXi.LireChaine(categorie, u"EnteteNom"));
    TXml::CreerCardinal(AEspaceMobile, u"NumeroGenreRecherche", FXi.LireCardinal(categorie, u"NumeroGenreRecherche"));
}

// The meaning of Indice depends on Nom: a space for "AccesEspace", a tab for "Onglet". Categories
// of other names are kept.
bool TXmlUtilitaireXiPublicationSurInternet::EstGardee(const TypePublicationSurInternet& ACategorie,
                                                       TypeHttpEspace AGenreEspace,
                                                       bool AAvecIdentificationExterne) const {
    const TRequetesPublicationSurInternet requetes(FBaseXi);
    if (ACategorie.Nom == u"AccesEspace")
        return requetes.EspaceEstGere(ACategorie.Indice);
    if (ACategorie.Nom != u"Onglet")
        return true;
    switch (ACategorie.Indice) {
        // Dropped in one case only: the Etudiants space, without external identification and with
        // its own identification switched off.
        case OngletInternetMesDonnees:
            return AGenreEspace != HttpEspace_Etudiants || AAvecIdentificationExterne ||
                   FXi.AvecIdentification(HttpEspace_Etudiants);
        case OngletInternetCompte:
            return !AAvecIdentificationExterne;
        default:
            return requetes.OngletEstGere(ACategorie.Indice);
    }
}
