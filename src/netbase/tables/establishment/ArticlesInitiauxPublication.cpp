#include "netbase/tables/establishment/ArticlesInitiauxPublication.h"

#include "interfaces/establishment/ServiceSy_PublicationSurInternet.h"
#include "objects/values/Type_ParametreAffichage.h"
#include "objects/values/web/Type_HttpContenuCours.h"
#include "serialisation/values/HttpChaine.h"
#include "transport/services/ProxyServiceInvocable.h"

void TGestionnaireArticlesInitiauxPublicationSurInternet::AssurerArticlesPermanents(bool AInterdireCreation) {
    if (AInterdireCreation)
        return;
    FConserves.clear();
    for (const NoeudPublication& racine : ArbrePublicationParDefaut(Base(), VersionOrigine()))
        AssurerNoeud(0, racine);
    if (VersionOrigine() < TypeVersion{{10, 0, 0}})
        ConvertirParametresAffichageAvant10_0_0();
    SupprimerNoeudsObsoletes();
}

// A node that is found with another type is neither kept nor reset.
void TGestionnaireArticlesInitiauxPublicationSurInternet::AssurerNoeud(Cardinal AIdentPere,
                                                                       const NoeudPublication& ANoeud) {
    Cardinal numero =
        Noeuds().ParPereNomIndice.Chercher({.IdentPere = AIdentPere, .Nom = ANoeud.Nom, .Indice = ANoeud.Indice});
    auto creer = [&] {
        Service()->Creer(AIdentPere, ANoeud.Nom, ANoeud.Indice, ANoeud.Valeur, ANoeud.Type, numero, ANoeud.Publie,
                         false);
    };
    if (!numero && !Essayer(creer))
        return;
    if (Noeuds().GetArticleOuErreur(numero).TypeVariable == ANoeud.Type) {
        FConserves.insert(numero);
        Reinitialiser(numero, ANoeud);
    }
    for (const NoeudPublication& enfant : ANoeud.Enfants)
        AssurerNoeud(Noeuds().IdentDeNumero(numero), enfant);
}

void TGestionnaireArticlesInitiauxPublicationSurInternet::Reinitialiser(Cardinal ANumero,
                                                                        const NoeudPublication& ANoeud) {
    TypePublicationSurInternet actuel = Noeuds().GetArticleOuErreur(ANumero);
    if (actuel.Modifie)
        return;
    if (actuel.Publie != ANoeud.Publie)
        Service()->ModifierPublie(ANumero, ANoeud.Publie, false);
    if (actuel.Valeur != ANoeud.Valeur || actuel.ValeurParDefaut != ANoeud.Valeur)
        Service()->ModifierValeur(ANumero, ANoeud.Valeur, false);
}

void TGestionnaireArticlesInitiauxPublicationSurInternet::ConvertirParametresAffichageAvant10_0_0() {
    for (TypeHttpRessourceInternet ressource : RessourcesPubliees) {
        for (Cardinal indice : {0, 2, 3}) {
            Cardinal affichage =
                Noeuds().NumeroCategorie(Noeuds().NumeroCategorie(0, u"Ressource", ressource), u"Affichage", indice);
            for (Cardinal genre = 0; EstConserve(affichage) && genre < Decrit<TypeHttpContenuCours>::Nombre; ++genre)
                ConvertirModeAffichage(Noeuds().NumeroCategorie(affichage, u"Genre", genre));
        }
    }
}

// "ModeAffichage" was the set of the code, the name and the long label.
void TGestionnaireArticlesInitiauxPublicationSurInternet::ConvertirModeAffichage(Cardinal AIdentGenre) {
    static constexpr TypeParametreAffichage Parametres[] = {PAI_Code, PAI_Nom, PAI_LibelleLong};
    bool modifie = Noeuds().GetArticleOuVide(Noeuds().NumeroNoeud(AIdentGenre, u"ModeAffichage")).Modifie;
    if (!modifie || !EstConserve(AIdentGenre) ||
        !FConserves.contains(Noeuds().NumeroNoeud(AIdentGenre, u"ParametreAffichage")))
        return;
    THttpChaine::TypeEnsemble modes = Noeuds().LireEnsemble(AIdentGenre, u"ModeAffichage");
    TypeEnsembleCardinal parametres;
    for (std::size_t mode = 0; mode < std::size(Parametres); ++mode) {
        if (modes[mode])
            parametres.Add(Parametres[mode]);
    }
    AssurerNoeud(AIdentGenre, NoeudPublication::DeEnsemble(u"ParametreAffichage", parametres));
}

// The leaves go first. A node stays as long as one under it does.
void TGestionnaireArticlesInitiauxPublicationSurInternet::SupprimerNoeudsObsoletes() {
    TableauCardinal obsoletes = Noeuds().TousLesNumeros();
    std::erase_if(obsoletes, [this](Cardinal ANumero) { return FConserves.contains(ANumero); });
    auto supprimer = [this](Cardinal ANumero) {
        return !Noeuds().EstReference(ANumero) && Essayer([&] { Service()->Supprimer(ANumero); });
    };
    while (std::erase_if(obsoletes, supprimer)) {
    }
}

Ref<IServicePublicationSurInternet> TGestionnaireArticlesInitiauxPublicationSurInternet::Service() const {
    return GetService<IServicePublicationSurInternet>(Base().Proxies());
}
