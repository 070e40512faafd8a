#include "interfaces/bookings/ServiceSy_DemandeReservation.h"
#include "interfaces/courses/SimulationLocale.h"
#include "interfaces/results/ResultatBaseSy.h"
#include "objects/parameters/ParametresSy_Temps.h"
#include "objects/tables/bookings/TableSy_DemandeReservation.h"
#include "platform/text/Texte.h"
#include "rules/courses/ObservateurOperationsUtilisateur.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/establishment/SupProtection.h"
#include "services/courses/DomainesModifies.h"
#include "services/courses/FamillesCours.h"
#include "services/courses/ImplServiceSy_Cours.h"
#include "services/courses/SemainesCours.h"

TEXTE_TRADUISIBLE(ImplServiceSy_Cours, SuppressionReussie, u"Succès de la suppression");
TEXTE_TRADUISIBLE(ImplServiceSy_Cours, SuppressionEchouee, u"Echec de la suppression");

namespace {

bool EstVerrouille(const TypeCours& ACours) {
    return ACours.Etat == Impose || ACours.Etat == TjsPose;
}

// Sessions in weeks that are locked stay.
TypeDomaine SemainesASupprimer(const TypeCours& ACours, TypeDomaine ADomaine) {
    TypeDomaine semaines = ADomaine * SemainesExistence(ACours);
    bool figees = EstEtatPlace(ACours.Etat) || ACours.Etat == NonPlacable;
    return figees ? semaines - BaseXiSy().Parametres<TParametresTemps>().DomaineVerrouillage : semaines;
}

// The answer keeps what the course is at that moment, so it comes before all else.
void RefuserDemandes(const TListeProxiesServicesInvocables& AServices, Cardinal ACours) {
    TableauCardinal demandes = XiSy<TXiDemandeReservation>().DemandesDuCours(ACours);
    if (demandes.empty())
        return;
    const TXiCours& xiCours = XiSy<TXiCours>();
    Cardinal professeur = xiCours.GenreModifiantOperation == dmRessource ? xiCours.NumeroModifiantOperation : 0;
    Integer coursNonSupprimes = 0;
    Ref<IResultat> resultat = GetService<IServiceDemandeReservation>(AServices)->ModifierEtatDemandeTableau(
        demandes, tdrDemandeRefusee, professeur, false, coursNonSupprimes, true, OOT_AnnulerSiErreur);
    if (resultat && resultat->EstEchec())
        Refuser<TResultatBaseSuppressionImpossible>();
}

}  // namespace

Ref<IResultat> TServiceCours::SupprimerSurDomaine(Cardinal ACours, TypeDomaine ADomaine,
                                                  const TypeDemandeSuppression& ADemande) {
    const bool estPere = Xi().GetArticleOuErreur(ACours).ParenteCours == CoursPere;
    const Cardinal famille = TRequetesCours().CoursPere(ACours);
    if ((!ADemande.ForcerLesDroits && !DroitSupprimerCours()) || EstCoursProtege(ACours))
        return ::Creer<TResultatBaseSuppressionElementImpossible>();

    struct TypeRetrait {
        Cardinal Cours;
        TypeDomaine Semaines;
        bool EnEntier;
    };
    std::vector<TypeRetrait> retraits;
    for (Cardinal numero : estPere ? TRequetesCours().ListeCoursFils(ACours) : TableauCardinal{ACours}) {
        const TypeCours& cours = Xi().GetArticleOuErreur(numero);
        TypeDomaine semaines = SemainesASupprimer(cours, ADomaine);
        if (semaines == TypeDomaine())
            continue;
        if (EstVerrouille(cours))
            return ::Creer<TResultatBaseSuppressionElementImpossible>();
        retraits.push_back({numero, semaines, semaines == SemainesExistence(cours)});
    }
    if (retraits.empty() && Xi().EstCoursFils(ACours))
        Refuser<TResultatBaseAnnulationTraitementAvecErreur>();
    if (retraits.empty())
        return ::Creer<TResultatBaseSuppressionElementImpossible>();

    auto seancesDesFreres = [&] {
        Integer somme = 0;
        for (Cardinal frere : estPere ? TableauCardinal() : TRequetesCours().ListeCoursFreres(ACours))
            somme += Xi().GetArticleOuErreur(frere).NombreSemaines;
        return somme;
    };
    const Integer aGarder = seancesDesFreres();
    const Integer nombreFils = TRequetesCours().CompterCoursFils(famille);
    const bool disparait = std::ranges::count_if(retraits, &TypeRetrait::EnEntier) == std::max(nombreFils, 1);
    if (disparait)
        RefuserDemandes(Proxies(), famille);
    for (const TypeRetrait& retrait : retraits) {
        MarquerDomaineModifieCours(Proxies(), retrait.Cours, retrait.Semaines);
        if (ADemande.AvecHistorique)
            EnregistrerAnnulation(retrait.Cours, retrait.Semaines, ADemande.Motif);
        if (retrait.EnEntier)
            RefuserDemandes(Proxies(), retrait.Cours);
        else
            RetirerSemaines(retrait.Cours, retrait.Semaines);
        if (retrait.EnEntier && retrait.Cours != famille)
            SupprimerCoursSeul(retrait.Cours);
    }
    // The weeks that a mobile course may take are those of its siblings too, who may need them.
    if (!disparait && seancesDesFreres() != aGarder)
        Refuser<TResultatBaseAnnulationTraitementAvecErreur>();
    for (Cardinal fils : TRequetesCours().ListeCoursFils(famille)) {
        if (!Xi().GetArticleOuErreur(fils).NombreSemaines)
            SupprimerCoursSeul(fils);
    }
    if (disparait)
        SupprimerCoursSeul(famille);
    else if (nombreFils)
        ReconstruireCoursPere(famille);
    return nullptr;
}

Ref<IResultat> TServiceCours::SupprimerTableau(std::span<const Cardinal> ATableauCours,
                                               const TypeDomaine& ADomaineTraitement, Boolean AForcerLesDroits,
                                               Boolean /*ALeVerrouillageEstActif*/, Boolean AAvecHistorique,
                                               Cardinal ANumeroMotifAnnulation, TypeOptionOperationTableau AOption) {
    TableauCardinal familles(ATableauCours.begin(), ATableauCours.end());
    for (Cardinal& numero : familles)
        numero = Xi().Existe(numero) ? TRequetesCours().CoursPere(numero) : numero;
    TypeDemandeSuppression demande{AForcerLesDroits, AAvecHistorique, ANumeroMotifAnnulation};
    auto dire = [](const Chaine& AIssue, Cardinal ANumero) { NotifierOperationUtilisateur(AIssue, ANumero, u""); };
    auto supprimer = [&](Cardinal ANumero) {
        try {
            Ref<IResultat> resultat = SupprimerSurDomaine(ANumero, ADomaineTraitement, demande);
            const bool echec = resultat && resultat->EstEchec();
            dire(echec ? RS_SuppressionEchouee : RS_SuppressionReussie, ANumero);
            return resultat;
        } catch (const Exception&) {
            dire(RS_SuppressionEchouee, ANumero);
            throw;
        }
    };
    return SurLesCours(TO_CoursSuppression, ATableauCours, AOption, supprimer, nullptr, familles);
}
