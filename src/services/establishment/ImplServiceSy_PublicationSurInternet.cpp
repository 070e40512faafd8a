#include "interfaces/establishment/ServiceSy_PublicationSurInternet.h"
#include "objects/tables/establishment/TableSy_PublicationSurInternet.h"
#include "services/engine/ServiceSy.h"

struct TServicePublicationSurInternet : ServiceSy<IServicePublicationSurInternet, TXiPublicationSurInternet> {
    using ServiceSy::ServiceSy;

    void Creer(Cardinal AIdentPere, const Chaine& ANom, Cardinal AIndice, const Chaine& AValeur,
               TypeHttpVariable ATypeVariable, Cardinal& ANumeroCree, Boolean APublie, Boolean AModifie) override {
        TypePublicationSurInternet noeud = ArticleVide();
        noeud.IdentPere = AIdentPere;
        noeud.Nom = ANom;
        noeud.Indice = AIndice;
        noeud.TypeVariable = ATypeVariable;
        noeud.Valeur = AValeur;
        noeud.ValeurParDefaut = AValeur;
        noeud.Publie = APublie;
        noeud.Modifie = AModifie;
        ANumeroCree = Xi().Creer(noeud);
    }

    void ModifierValeur(Cardinal ANumero, const Chaine& AValeur, Boolean AModifie) override {
        TypePublicationSurInternet noeud = Xi().GetArticleOuErreur(ANumero);
        if (noeud.Valeur == AValeur && noeud.Modifie == AModifie)
            return;
        noeud.Valeur = AValeur;
        if (!AModifie)
            noeud.ValeurParDefaut = AValeur;
        noeud.Modifie = AModifie;
        Xi().Modifier(ANumero, noeud);
    }

    void ModifierIndice(Cardinal ANumero, Cardinal AIndice) override {
        if (Xi().GetArticleOuErreur(ANumero).Indice != AIndice)
            ModifierChamps(ANumero, [&](TypePublicationSurInternet& A) { A.Indice = AIndice; });
    }

    void ModifierPublie(Cardinal ANumero, Boolean APublie, Boolean AModifie) override {
        if (Xi().GetArticleOuErreur(ANumero).Publie == APublie)
            return;
        ModifierChamps(ANumero, [&](TypePublicationSurInternet& A) {
            A.Publie = APublie;
            A.Modifie = AModifie;
        });
    }

    void Supprimer(Cardinal ANumero) override {
        Xi().VerifierExistence(ANumero);
        Xi().Supprimer(ANumero);
    }
};
CLASSE_SERVICE(TServicePublicationSurInternet)
