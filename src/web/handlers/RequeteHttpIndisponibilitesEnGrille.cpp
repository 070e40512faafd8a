// The places of the grid that a resource's courses, unavailabilities and wishes take in some weeks. They count from 1.
#include "foundation/values/Calendrier.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/establishment/TableSy_PublicationSurInternet.h"
#include "objects/tables/resources/TableSy_DisponibiliteRessource.h"
#include "platform/time/Horloge.h"
#include "rules/courses/SupCours.h"
#include "rules/resources/Requetes_Ressources.h"
#include "web/functions/FonctionHttp.h"
#include "web/helpers/UtilitaireHttpEmploiDuTemps.h"

namespace {

TypeEnsembleCardinal Places(Integer ADebut, Integer AFin) {
    TypeEnsembleCardinal places;
    Integer derniere = std::min(AFin, GrilleSy().DernierePlaceGrille());
    for (Integer place = std::max(ADebut, 0); place <= derniere; ++place)
        places.Add(Cardinal(place) + 1);
    return places;
}

// Those that end in P hold in only some of the weeks.
struct TypeContraintes {
    TypeEnsembleCardinal Indispos, IndisposP, Voeux, VoeuxP;

    void Ajouter(const TypeDisponibiliteRessource& APlage, TypeDomaine ADomaine) {
        TypeEnsembleCardinal places = Places(APlage.PlaceDebut, APlage.PlaceFin) - Indispos;
        bool couvre = ADomaine <= APlage.DomaineDisponibilite;
        if (APlage.Genre == GRVoeu && !couvre) {
            VoeuxP.Add(places - Voeux);
            return;
        }
        VoeuxP.Remove(places);
        if (APlage.Genre == GRVoeu) {
            Voeux.Add(places);
        } else if (!couvre) {
            IndisposP.Add(places);
        } else {
            Indispos.Add(places);
            IndisposP.Remove(places);
            Voeux.Remove(places);
        }
    }
};

class TRequeteHttpIndisponibilitesEnGrille : public TRequeteHttpConsultation {
public:
    using TRequeteHttpConsultation::TRequeteHttpConsultation;

    void RemplirReponse(const TParametresHttpConsultation& AParametres, TNoeudXml AReponse) override {
        TypeDomaine domaine = TXml::GetDomaine(AParametres.NoeudParametres, u"Domaine");
        bool enseignant = AParametres.GenreEspace == HttpEspace_Enseignants;
        TypeRessourceInternet ressource =
            enseignant ? TypeRessourceInternet{AParametres.NumeroUtilisateur, AParametres.GenreUtilisateur}
                       : TypeRessourceInternet{AParametres.NumeroRecherche, AParametres.GenreRecherche};
        TypeContraintes contraintes = Contraintes(ressource, domaine);

        TXml::CreerEnsembleCardinal(
            AReponse, u"Cours",
            PlacesDesCours(ressource, TUtilitaireHttpEmploiDuTemps::LireLiens(AParametres), domaine));
        TXml::CreerDomaine(AReponse, u"DomaineInterdit", enseignant ? SemainesTropProches() : TypeDomaine());
        TXml::CreerEnsembleCardinal(AReponse, u"Indispos", contraintes.Indispos);
        TXml::CreerEnsembleCardinal(AReponse, u"IndisposP", contraintes.IndisposP);
        TXml::CreerEnsembleCardinal(AReponse, u"Voeux", contraintes.Voeux);
        TXml::CreerEnsembleCardinal(AReponse, u"VoeuxP", contraintes.VoeuxP);
    }

private:
    TypeEnsembleCardinal PlacesDesCours(TypeRessourceInternet ARessource, TypeLiensRessources ALiens,
                                        TypeDomaine ADomaine) const {
        const auto& xiCours = FBaseXi.Xi<TXiCours>();
        TypeEnsembleCardinal places;
        for (Cardinal affichee : Utilitaire<TUtilitaireHttpListeDeRessource>().RessourcesAffichees(
                 ARessource.Numero, ARessource.Genre, ALiens)) {
            for (Cardinal numero : TUtilitaireHttpEmploiDuTemps::CoursDeLaRessource(affichee, ARessource, ADomaine)) {
                const TypeCours& cours = xiCours.GetArticleOuVide(numero);
                if (ADesSeances(cours) && !cours.DomaineCours.EstDisjoint(ADomaine))
                    places.Add(Places(cours.Place, cours.Place + cours.Duree - 1));
            }
        }
        return places;
    }

    // A part has those of its class.
    TypeContraintes Contraintes(TypeRessourceInternet ARessource, TypeDomaine ADomaine) const {
        bool partie = ARessource.Genre == RessourceInternetTD || ARessource.Genre == RessourceInternetOption;
        Cardinal ressource = partie ? TRequetesRessources(FBaseXi).RessourceMere(ARessource.Numero) : ARessource.Numero;
        const auto& xi = FBaseXi.Xi<TXiDisponibiliteRessource>();
        TypeContraintes contraintes;
        for (Cardinal plage : xi.DisponibilitesSurDomaine(ressource, ADomaine))
            contraintes.Ajouter(*xi.GetArticle(plage), ADomaine);
        return contraintes;
    }

    TypeDomaine SemainesTropProches() const {
        const auto& publication = FBaseXi.Xi<TXiPublicationSurInternet>();
        Cardinal espace = publication.CategorieEspace(HttpEspace_Enseignants);
        if (!publication.LireBooleen(espace, u"AvecDelaiMinSaisieIndispos"))
            return {};
        Int64 courante = TMethodesCalendrier::NumeroSemaine(Maintenant(), GrilleSy().PremiereDate, false);
        Int64 derniere = courante + publication.LireCardinal(espace, u"DelaiMinSaisieIndispos");
        TypeDomaine semaines;
        for (Cardinal semaine : DomaineAnnee) {
            if (courante <= semaine && semaine <= derniere)
                semaines.AjouterSemaine(semaine);
        }
        return semaines;
    }
};

const Fonction<TRequeteHttpIndisponibilitesEnGrille> IndisponibilitesEnGrille({
    .Nom = u"FonctionIndisponibilitesEnGrille",
    .Espaces = EnseignantsEtSecretariat,
    .Controles = {Controle::AuthentificationObligatoire, Controle::IndisponibilitesEnGrille,
                  Controle::CoherenceRecherche},
});

}  // namespace
