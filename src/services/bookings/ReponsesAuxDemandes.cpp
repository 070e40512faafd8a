#include "interfaces/courses/ServiceSy_Cours.h"
#include "interfaces/courses/SimulationLocale.h"
#include "objects/tables/bookings/TableSy_DemandeReservationHistoriqueCours.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationHistoriqueCoursRessource.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationSalleInitiale.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationSousFamille.h"
#include "objects/tables/courses/TableSy_RelationCours.h"
#include "platform/text/Texte.h"
#include "platform/time/Horloge.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/establishment/Requetes_Administre.h"
#include "services/bookings/ImplServiceSy_DemandeReservation.h"

CLASSE_SERVICE(TServiceDemandeReservation)

using Historiques = TXiDemandeReservationHistoriqueCours;
using RessourcesHistoriques = TXiRelationDemandeReservationHistoriqueCoursRessource;

Ref<IResultat> TServiceDemandeReservation::ModifierEtatDemandeTableau(std::span<const Cardinal> ADemandes,
                                                                      TypeEtatDemandeReservation AEtat,
                                                                      Cardinal AProfesseur,
                                                                      Boolean AAvecSupprDuCoursPourAnnulation,
                                                                      Integer& ANombreCoursProbleme, Boolean AOnForce,
                                                                      TypeOptionOperationTableau AOption) {
    ANombreCoursProbleme = 0;
    return SurTableau(Modification, ADemandes, AOption, [&](Cardinal ADemande) {
        if (!Repondre(ADemande, {AEtat, AProfesseur, AAvecSupprDuCoursPourAnnulation, AOnForce}))
            ++ANombreCoursProbleme;
    });
}

// The request leaves its course before the course is deleted, or that would refuse it once more.
bool TServiceDemandeReservation::Repondre(Cardinal ADemande, const TypeReponse& AReponse) {
    const Cardinal cours = Xi().GetArticleOuErreur(ADemande).NumeroCours;
    const bool annulee = AReponse.Etat == tdrDemandeAnnulee;
    if (AReponse.Etat == tdrDemandeAttente)
        Refuser<TResultatBaseContexteIncorrect>();
    ExigerEnAttente(ADemande);
    const TypeEtatDemandeReservation etatControle = AReponse.Forcer ? AReponse.Etat : tdrDemandeAttente;
    Exiger(Requetes().ControlerChangementEtatDemandes({ADemande}, AReponse.Etat, etatControle).empty());
    if (!AReponse.Forcer)
        ExigerRole(annulee ? RoleDemandeur : RoleDestinataire, ADemande, AReponse.Professeur);

    const bool supprimerCours = annulee && AReponse.AvecSuppressionDuCours && CoursNeSertPlus(cours);
    bool reussie = true;
    EnTransaction([&] {
        Cardinal historique = Historiser(ADemande, AReponse.Etat);
        SupprimerTous(Base().Xi<Liens>(), Base().Xi<Liens>().LiensDeLaDemande(ADemande));
        ModifierChamps(ADemande, [&](TypeDemandeReservation& A) {
            A.EtatDemande = AReponse.Etat;
            A.DateReponse = Maintenant();
            A.NumeroCours = 0;
            A.HistoriqueCours = historique;
            if (!annulee && (AReponse.Etat == tdrDemandeValidee || !AReponse.Professeur))
                A.TraiteePar = UtilisateurConnecte();
        });
        reussie = !supprimerCours || SupprimerCours(cours);
    });
    return reussie;
}

bool TServiceDemandeReservation::CoursNeSertPlus(Cardinal ACours) const {
    return Base().Xi<TXiCours>().Existe(ACours) && Xi().DemandesDuCours(ACours).size() == 1 &&
           Base().Xi<TXiRelationCours>().RelationsDuCours(ACours).empty();
}

bool TServiceDemandeReservation::SupprimerCours(Cardinal ACours) {
    Ref<IServiceCours> service = GetService<IServiceCours>(Proxies());
    const TypeEtatCours etat = Base().Xi<TXiCours>().GetArticleOuErreur(ACours).Etat;
    try {
        EnTransaction([&] {
            if (etat == Impose || etat == TjsPose)
                service->DeverrouillerTableau(std::array{ACours}, OOT_AnnulerSiErreur);
            service->SupprimerTableau(std::array{ACours}, DomaineAnnee, true, false, false, 0, OOT_AnnulerSiErreur);
        });
        return true;
    } catch (const Exception& erreur) {
        Consigner(u"Cours de la demande non supprimé : " + erreur.Message());
        return false;
    }
}

// What the request obtained. Where the children of a parent course differ, the first one stands for them.
Cardinal TServiceDemandeReservation::Historiser(Cardinal ADemande, TypeEtatDemandeReservation AEtat) {
    const TypeDemandeReservation& demande = Xi().GetArticleOuErreur(ADemande);
    const auto& xiCours = Base().Xi<TXiCours>();
    const TRequetesCours requetes(Base());
    const Cardinal numero = demande.NumeroCours;
    Exiger(xiCours.Existe(numero));
    TableauCardinal seances = requetes.ListeCoursFils(numero);
    if (seances.empty())
        seances = {numero};
    const TypeCours &cours = *xiCours.GetArticle(numero), &premier = xiCours.GetArticleOuErreur(seances[0]);

    Cardinal historique = 0;
    CreerHistoriqueCours(requetes.FilsDeMemeDuree(numero) ? cours.Duree : premier.Duree, cours.NumeroMatiere,
                         requetes.FilsDeMemeTypologie(numero) ? cours.NumeroTypologie : premier.NumeroTypologie,
                         requetes.FilsDeMemePlace(numero) ? cours.Place : premier.Place, historique);
    const auto& relations = Base().Xi<TXiRelationCours>();
    TableauCardinal aGarder;
    if (AEtat == tdrDemandeValidee)
        aGarder = Base().Xi<Liens>().RelationsCoursDeLaDemande(ADemande);
    for (Cardinal seance : seances) {
        if (EstEtatPlace(xiCours.GetArticleOuErreur(seance).Etat))
            AjouterNumeros(aGarder, relations.RelationsDuCoursSurDomaine(
                                        seance, {Professeur, Groupe, Classe, TD, Option}, demande.DomaineDemande));
    }
    for (Cardinal relation : aGarder) {
        const TypeRelationCours& gardee = relations.GetArticleOuErreur(relation);
        Cardinal creee = 0;
        CreerRelationReservationHistoriqueCoursRessource(historique, gardee.NumeroRessource, gardee.DomaineRelation,
                                                         creee);
    }
    return historique;
}

Ref<IResultat> TServiceDemandeReservation::CreerHistoriqueCours(Integer ADuree, Cardinal AMatiere, Cardinal ATypologie,
                                                                Integer APlace, Cardinal& ANumeroCree) {
    TypeDemandeReservationHistoriqueCours historique{
        .DureeDemande = ADuree, .NumeroTypologie = ATypologie, .NumeroMatiere = AMatiere, .Place = APlace};
    ANumeroCree = Base().Xi<Historiques>().Creer(historique);
    return nullptr;
}

Ref<IResultat> TServiceDemandeReservation::CreerRelationReservationHistoriqueCoursRessource(Cardinal AHistorique,
                                                                                            Cardinal ARessource,
                                                                                            const TypeDomaine& ADomaine,
                                                                                            Cardinal& ANumeroCree) {
    TypeRelationDemandeReservationHistoriqueCoursRessource relation{
        .NumeroDemandeReservationHistoriqueCours = AHistorique,
        .NumeroRessource = ARessource,
        .DomaineRessource = ADomaine};
    ANumeroCree = Base().Xi<RessourcesHistoriques>().Creer(relation);
    return nullptr;
}

Ref<IResultat> TServiceDemandeReservation::CopierSallesDansCoursAssociePourTableau(std::span<const Cardinal> ADemandes,
                                                                                   TypeOptionOperationTableau AOption) {
    return SurTableau(Suppression, ADemandes, AOption, [&](Cardinal ADemande) {
        TypeEnsembleCardinal salles = Requetes().ListeSallesInitiales(ADemande);
        if (salles.Count())
            AjouterSalles(ADemande, salles.Items(), Xi().GetArticleOuErreur(ADemande).DomaineDemande, false);
    });
}

Ref<IResultat> TServiceDemandeReservation::AjouterSalleDansCoursAssocie(Cardinal ADemande, Cardinal ASalle,
                                                                        const TypeDomaine& ADomaine,
                                                                        Boolean AAffectationPartielle) {
    AjouterSalles(ADemande, {ASalle}, ADomaine, AAffectationPartielle);
    return nullptr;
}

void TServiceDemandeReservation::AjouterSalles(Cardinal ADemande, const TableauCardinal& ASalles, TypeDomaine ADomaine,
                                               bool APartielle) {
    ExigerEnAttente(ADemande);
    const auto& xiCours = Base().Xi<TXiCours>();
    const Cardinal numero = Xi().GetArticleOuErreur(ADemande).NumeroCours;
    Exiger(xiCours.Existe(numero));
    ExigerRole(RoleDestinataire, ADemande);
    const TypeDomaine aPourvoir = Requetes().DomaineRestantModifiable(ADomaine, ADemande);
    Exiger(aPourvoir != TypeDomaine());

    TableauCardinal seances = TRequetesCours(Base()).ListeCoursFils(numero);
    if (seances.empty())
        seances = {numero};
    EnTransaction([&] {
        {
            TSimulationLocale sansCompactage;  // which could merge a part that is still to come
            for (Cardinal seance : seances) {
                TypeDomaine semaines = xiCours.GetArticleOuVide(seance).DomaineCours * aPourvoir;
                if (semaines != TypeDomaine())
                    AjouterSallesAuCours(ADemande, seance, ASalles, semaines, APartielle);
            }
        }
        TableauCardinal compactes;
        GetService<IServiceCours>(Proxies())->CompacterTableau(std::array{numero}, compactes,
                                                               OOT_ContinuerSiErreurRetourSucces);
    });
}

// The request remembers through which relation it has its room.
void TServiceDemandeReservation::AjouterSallesAuCours(Cardinal ADemande, Cardinal ACours,
                                                      const TableauCardinal& ASalles, TypeDomaine ADomaine,
                                                      bool APartielle) {
    const auto& relations = Base().Xi<TXiRelationCours>();
    auto nombreSeances = [&](Cardinal ANumero) {
        Integer nombre = 0;
        for (Cardinal relation : relations.RelationsRessourceCours(ANumero, ASalles[0]))
            nombre += (relations.GetArticle(relation)->DomaineRelation * ADomaine).NombreSemaines();
        return nombre;
    };
    const Integer avant = nombreSeances(ACours);
    TableauCardinal devenus;
    GetService<IServiceCours>(Proxies())->RemplacerRessourcesPourTableau(
        std::array{ACours}, devenus, 0, ASalles, ADomaine, APartielle, OOT_ContinuerSiErreurRetourSucces);
    Exiger(!devenus.empty() && nombreSeances(devenus[0]) > avant);
    for (Cardinal relation : relations.RelationsRessourceCours(devenus[0], ASalles[0])) {
        TypeRelationDemandeReservationRelationCours lien{.NumeroDemandeReservation = ADemande,
                                                         .NumeroRelationCours = relation};
        auto existants = Base().Xi<Liens>().RelationsCoursDeLaDemande(ADemande);
        if (std::ranges::find(existants, relation) == existants.end()) {
            Base().Xi<Liens>().Creer(lien);
            return;
        }
    }
}

Ref<IResultat> TServiceDemandeReservation::ModifierMotifTransfertTableau(std::span<const Cardinal> ADemandes,
                                                                         const Chaine& AMotif,
                                                                         TypeOptionOperationTableau AOption) {
    return SurTableau(Modification, ADemandes, AOption, [&](Cardinal ADemande) {
        ModifierChamps(ADemande, [&](TypeDemandeReservation& A) {
            A.MotifTransfert = Remplacer(AMotif, u"<<CHAINEAREMPLACER>>", A.MotifTransfert);
        });
    });
}

Ref<IResultat> TServiceDemandeReservation::SupprimerTableau(std::span<const Cardinal> ADemandes, Boolean AOnforce,
                                                            TypeOptionOperationTableau AOption) {
    return SurTableau(Suppression, ADemandes, AOption, [&](Cardinal ADemande) { Supprimer(ADemande, AOnforce); });
}

void TServiceDemandeReservation::Supprimer(Cardinal ADemande, bool AForcer) {
    const TypeDemandeReservation demande = Xi().GetArticleOuErreur(ADemande);
    if (!AForcer) {
        ExigerDroit(TRequetesAdministreUtilisateur::EstAdministrateurConnecte());
        Exiger(demande.EtatDemande != tdrDemandeAttente);
    }
    auto& sousFamilles = Base().Xi<TXiRelationDemandeReservationSousFamille>();
    auto& salles = Base().Xi<TXiRelationDemandeReservationSalleInitiale>();
    auto& ressources = Base().Xi<RessourcesHistoriques>();
    EnTransaction([&] {
        SupprimerTous(sousFamilles, sousFamilles.RelationsSousFamilleDeLaDemande(ADemande));
        SupprimerTous(Base().Xi<Destinataires>(),
                      Base().Xi<Destinataires>().RelationsDeLaDemande(ADemande, {Grp, User}));
        SupprimerTous(salles, salles.SallesInitialesDeLaDemande(ADemande));
        SupprimerTous(Base().Xi<Liens>(), Base().Xi<Liens>().LiensDeLaDemande(ADemande));
        if (demande.HistoriqueCours)
            SupprimerTous(ressources, ressources.RessourcesDeLHistorique(demande.HistoriqueCours));
        Xi().Supprimer(ADemande);
        if (demande.HistoriqueCours)
            Base().Xi<Historiques>().Supprimer(demande.HistoriqueCours);
    });
}
