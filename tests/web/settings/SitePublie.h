#pragma once
// The small faculty with the web settings of a new planning, and one session whose calls go straight to the functions.
// Today is the Wednesday of week 3.
#include <gmock/gmock.h>

#include "netbase/tables/establishment/ArbrePublication.h"
#include "objects/tables/establishment/TableSy_PublicationSurInternet.h"
#include "platform/time/Horloge.h"
#include "rules/Faculte.h"
#include "web/functions/GestionnaireRequetesHttp.h"
#include "web/settings/AutorisationUtilisateur.h"
#include "web/settings/ParametresUtilisateurHttp.h"

struct SitePublie : Faculte {
    SitePublie() {
        Planter(0, ArbrePublicationParDefaut(*Base, {{10, 0, 5, 3}}));
        for (Cardinal ressource : Xi<TXiRessource>().TousLesNumeros())
            Changer<TXiRessource>(ressource, [](auto& ARessource) { ARessource.EstPublie = true; });
        Changer<TXiMatiere>(1, [](auto& AMatiere) { AMatiere.EstPublie = true; });
    }

    void Planter(Cardinal APere, const std::vector<NoeudPublication>& ANoeuds) {
        for (const NoeudPublication& noeud : ANoeuds) {
            Cardinal numero = Ajouter<TXiPublicationSurInternet>({.IdentPere = APere,
                                                                  .Nom = noeud.Nom,
                                                                  .TypeVariable = noeud.Type,
                                                                  .Indice = noeud.Indice,
                                                                  .Valeur = noeud.Valeur,
                                                                  .Publie = noeud.Publie});
            Planter(Publication.IdentDeNumero(numero), noeud.Enfants);
        }
    }
    void Regler(Cardinal ACategorie, VueChaine ANom, const Chaine& AValeur) {
        Changer<TXiPublicationSurInternet>(Publication.NumeroNoeud(ACategorie, ANom),
                                           [&](auto& ANoeud) { ANoeud.Valeur = AValeur; });
    }
    void Publier(Cardinal ACategorie, bool APubliee = true) {
        Changer<TXiPublicationSurInternet>(Publication.NumeroDIdent(ACategorie),
                                           [&](auto& ANoeud) { ANoeud.Publie = APubliee; });
    }

    // A session as it starts; with a user, as it is after his login, with its settings loaded.
    void Ouvrir(TypeHttpEspace AEspace, Cardinal AUtilisateur = 0) {
        Reglages = CreerParametresUtilisateurHttp(*Base, AEspace);
        Session = {};
        Session.GenreEspace = AEspace;
        Session.ParametresUtilisateurHttp = Reglages.get();
        Session.NumeroAccesUtilisateur = AUtilisateur;
        Session.EstAuthentifie = AUtilisateur;
        Utilitaire<TAutorisationUtilisateur>().RemplirAutorisationUtilisateur(Session);
        if (AUtilisateur)
            Reglages->ChargerParametresUtilisateur(AEspace, nullptr, AUtilisateur);
    }

    // Both documents last until the next call.
    TNoeudXml Preparer(const Chaine& AContenu) {
        Requete.Lire(u"<R>" + AContenu + u"</R>");
        Reponse.Lire(u"<R/>");
        return Reponse.Racine();
    }
    TNoeudXml Appeler(VueChaine AFonction, const Chaine& AContenu = {}) {
        TNoeudXml reponse = Preparer(AContenu);
        GetGestionnaireRequetesHttp()->Traiter(AFonction, Session, {}, reponse, Requete.Racine());
        return reponse;
    }
    static TableauChaine Libelles(TNoeudXml ANoeud, VueChaine AChemin) {
        TableauChaine libelles;
        for (TNoeudXml noeud : ANoeud.SelectionnerNoeuds(AChemin))
            libelles.push_back(TXml::GetLibelle(noeud));
        return libelles;
    }
    template <class T>
    T& Utilitaire() {
        return GetGestionnaireUtilitairesHttp(*Base).Utilitaire<T>();
    }

    HorlogeArretee Horloge{Jour(3, 2) + 0.5};
    TXiPublicationSurInternet& Publication = Xi<TXiPublicationSurInternet>();
    std::unique_ptr<TParametresUtilisateurHttp> Reglages;
    TypeParametresHttpSession Session;
    TDocumentXml Requete, Reponse;
};
