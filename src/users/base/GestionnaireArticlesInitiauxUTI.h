#pragma once
// What every user base has: the super user, the guest and the administration group. They are known by their genres,
// whatever they are called. A base that comes from the server side is only searched; in a file, what is missing is asked
// of the services, and stays missing when they fail.
#include "foundation/transactions/GestionnaireArticlesInitiaux.h"
#include "users/tables/BaseXiUtilisateurs.h"

class TGestionnaireUtilisateursInitiaux : public TGestionnaireArticlesInitiaux {
public:
    explicit TGestionnaireUtilisateursInitiaux(TBaseXiUtilisateurs& ABase) : FBase(ABase) {}

    void AssurerArticlesPermanents(bool AInterdireCreation) override;

private:
    Cardinal TrouverOuCreerUtilisateur(bool AInterdireCreation, const Chaine& ANom, VueChaine ALogin,
                                       TypeGenreUtilisateur AGenre);

    TBaseXiUtilisateurs& FBase;
};

class TGestionnaireGroupesUtilisateursInitiauxSy : public TGestionnaireArticlesInitiaux {
public:
    explicit TGestionnaireGroupesUtilisateursInitiauxSy(TBaseXiUtilisateurs& ABase) : FBase(ABase) {}

    void AssurerArticlesPermanents(bool AInterdireCreation) override;
    // A base that had no group also gets one that modifies and one that consults.
    void CreerArticlesParDefaut(Cardinal ANombreArticles) override;

private:
    Cardinal TrouverOuCreerGroupe(bool AInterdireCreation, const Chaine& ANom, TypeGenreAutorisation AGenre);

    TBaseXiUtilisateurs& FBase;
};
