/*
 * Manages sites and the travel times between them. Creating a site also creates its travel records
 * with the others, and deleting one first moves or clears what refers to it: courses and rooms
 * through their own services, models, booking requests and cancellations directly in their tables.
 * The site itself goes last, in the same transaction.
 */
#include "interfaces/courses/ServiceSy_Cours.h"
#include "interfaces/resources/ServiceSy_Salle.h"
#include "interfaces/resources/ServiceSy_Site.h"
#include "interfaces/results/ResultatBaseSy.h"
#include "objects/tables/bookings/TableSy_DemandeReservation.h"
#include "objects/tables/courses/TableSy_AnnulationCours.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_ModeleCours.h"
#include "objects/tables/resources/TableSy_Site.h"
#include "objects/tables/resources/TableSy_TrajetSite.h"
#include "rules/establishment/Requetes_Administre.h"
#include "services/engine/ServiceSy.h"

struct TServiceSite : ServiceSy<IServiceSite, TXiSite> {
    using ServiceSy::ServiceSy;

    // Each pair of sites has its travel time, both ways.
    void Creer(const Chaine& ANom, TColor ACouleur, Cardinal& ANumeroCree) override {
        EnTransaction([&] {
            // Read before the creation, so that the new site isn't paired with itself. With 3
            // sites, a fourth adds 6 records, two for each older site.
            TableauCardinal autres = Xi().TousLesNumeros();
            TypeSite site{.Nom = ANom, .Couleur = ACouleur};
            ANumeroCree = Xi().Creer(site);
            for (Cardinal autre : autres) {
                for (TypeTrajetSite trajet : {TypeTrajetSite{.NumeroSiteA = autre, .NumeroSiteB = ANumeroCree},
                                              {.NumeroSiteA = ANumeroCree, .NumeroSiteB = autre}})
                    Trajets().Creer(trajet);
            }
        });
    }

    CHAMP(ModifierNom, Nom)
    CHAMP(ModifierCouleur, Couleur)

    void ModifierParDefaut(Cardinal ANumero) override {
        ExigerDroit(TRequetesAdministreUtilisateur::EstAdministrateurConnecte());
        // The site that is already the default for rooms is refused. A number of 0 skips this
        // test.
        if (ANumero && ANumero == Xi().SiteParDefaut(SitePourSalle))
            Refuser<TResultatBaseAffectationSiteParDefaut>();
        MarquerSeul(ANumero, &TypeSite::EstParDefaut);
    }

    void ModifierDureeTrajet(Cardinal ATrajet, Integer ADuree) override {
        // One record is one direction: the way back is another record and keeps its duration.
        TypeTrajetSite trajet = Trajets().GetArticleOuErreur(ATrajet);
        trajet.DureeTrajet = ADuree;
        Trajets().Modifier(ATrajet, trajet);
    }

    void Supprimer(Cardinal ANumero) override {
        VerifierArticleSupprimable(Xi(), ANumero);
        EnTransaction([&] {
            TableauCardinal cours = Base().Xi<TXiCours>().CoursDuSite(ANumero), devenus;
            // The other service is called only when there is something to move.
            if (!cours.empty()) {
                GetService<IServiceCours>(Proxies())->ModifierSiteTableau(cours, Xi().SiteParDefaut(SitePourCours),
                                                                          DomaineAnnee, devenus, OOT_AnnulerSiErreur);
            }
            // Rooms go through their service so that the courses held there are marked as modified
            // too.
            TableauCardinal salles = Base().Xi<TXiRessource>().SallesDuSite(ANumero);
            if (!salles.empty()) {
                GetService<IServiceSalle>(Proxies())->ModifierSiteDuTableau(salles, Xi().SiteParDefaut(SitePourSalle),
                                                                            OOT_AnnulerSiErreur);
            }
            RemplacerDans<TXiModeleCours>(ANumero, Xi().SiteParDefaut(SitePourModele));
            // Requests and cancellations are left without a site, whereas models take the default
            // one for models.
            RemplacerDans<TXiDemandeReservation>(ANumero, 0);
            RemplacerDans<TXiAnnulationCours>(ANumero, 0);
            // The travel records in both directions name this site, so they go before it.
            SupprimerTous(Trajets(), Trajets().TrajetsDuSite(ANumero));
            Xi().Supprimer(ANumero);
        });
    }

private:
    template <class X>
    void RemplacerDans(Cardinal ASite, Cardinal ANouveau) {
        X& table = Base().Xi<X>();
        for (Cardinal numero : table.ParSite.ListeNumeros({.NumeroSite = ASite})) {
            // The article is copied, changed and written back whole, so its other fields stay as
            // they were.
            auto article = table.GetArticleOuErreur(numero);
            article.NumeroSite = ANouveau;
            table.Modifier(numero, article);
        }
    }
    TXiTrajetSite& Trajets() const { return Base().Xi<TXiTrajetSite>(); }
};
CLASSE_SERVICE(TServiceSite)
