#include "services/courses/ImplServiceSy_Cours.h"

#include "interfaces/courses/SimulationLocale.h"
#include "interfaces/results/ResultatBaseSy.h"
#include "objects/parameters/ParametresSy_Temps.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "rules/courses/ObservateurOperationsUtilisateur.h"
#include "rules/courses/Requetes_Cours.h"
#include "services/courses/FamillesCours.h"

CLASSE_SERVICE(TServiceCours)

namespace {

// Courses may be gone when the result travels.
Ref<IEditionResultatOperationTableau> ModificationDeCours(bool) {
    return CreerResultatModificationTableau(true);
}

}  // namespace

void TServiceCours::RecenserService() {
    if (!Proxies().ProxyRecense(IServiceCours::Id))
        ServiceSy::RecenserService();
}

TNotifieurDebutFinOperationCours TServiceCours::Operation(TypeOperationUtilisateur AOperation) const {
    return TOperationUtilisateur::SetOperation(AOperation, Xi(), dmUtilisateur,
                                               Base().Xi<TXiCopieUtilisateur>().CopieUtilisateurConnecte());
}

void TServiceCours::Notifier(TypeOperationUtilisateur AOperation, Cardinal ACours) {
    if (AOperation != TO_CoursIndispoSaisie)
        NotifierOperationUtilisateur(AOperation, true, ACours);
}

void TServiceCours::ExigerSemainesModifiables(Cardinal ACours) const {
    const TypeDomaine verrouillees = Base().Parametres<TParametresTemps>().DomaineVerrouillage;
    if (Xi().GetArticleOuErreur(ACours).DomainePotentiel <= verrouillees)
        Refuser<TResultatBaseModificationHorsDomaine>();
}

Ref<IResultat> TServiceCours::TraiterLesCours(TypeOperationUtilisateur AOperation, std::span<const Cardinal> ACours,
                                              TypeOptionOperationTableau AOption, const ActionSurCours& AAction,
                                              TableauCardinal* ADevenus, const TableauCardinal& ANommes) {
    auto operation = Operation(AOperation);
    TypeEnsembleCardinal familles;
    TableauCardinal devenus;
    auto traiter = [&](Cardinal) {
        const Cardinal numero = ACours[devenus.size()];
        devenus.push_back(numero);
        return EnTransaction([&] {
            familles.Add(TRequetesCours(Base()).CoursPere(numero));
            Ref<IResultat> resultat = AAction(devenus.back());
            if (resultat && resultat->EstEchec())
                devenus.back() = numero;
            else
                Notifier(AOperation, numero);
            return resultat;
        });
    };
    auto terminer = [&] {
        TAssociationCardinalCardinal nouveaux = CompacterFamilles(familles);
        for (Cardinal& numero : devenus)
            numero = nouveaux.ContientCle(numero) ? nouveaux.GetValeur(numero) : numero;
        if (ADevenus)
            *ADevenus = Xi().FiltrerNumerosExistants(devenus);
    };

    Ref<IResultat> resultat;
    try {
        TSimulationLocale sansCompactage;
        resultat = SurTableau(ModificationDeCours, ANommes.empty() ? ACours : ANommes, AOption, traiter);
    } catch (...) {
        terminer();
        throw;
    }
    terminer();
    return resultat;
}

TableauCardinal TServiceCours::TraiterUnCours(TypeOperationUtilisateur AOperation, Cardinal ACours,
                                              const std::function<TableauCardinal()>& AAction) {
    auto operation = Operation(AOperation);
    TableauCardinal devenus;
    EnTransaction([&] {
        {
            TSimulationLocale sansCompactage;
            devenus = AAction();
        }
        TypeEnsembleCardinal familles = {ACours};
        familles.Add(devenus);
        TAssociationCardinalCardinal nouveaux = CompacterFamilles(familles);
        for (Cardinal& numero : devenus) {
            numero = nouveaux.ContientCle(numero) ? nouveaux.GetValeur(numero) : numero;
            numero = Xi().Existe(numero) ? numero : 0;
        }
    });
    return devenus;
}

TAssociationCardinalCardinal TServiceCours::CompacterFamilles(const TypeEnsembleCardinal& AFamilles) {
    TAssociationCardinalCardinal nouveaux;
    if (EnSimulationLocale())
        return nouveaux;
    for (Cardinal famille : AFamilles + std::exchange(FFamillesDeposees, {})) {
        try {
            CompacterFamille(famille, &nouveaux);
        } catch (const Exception& erreur) {
            Consigner(u"Cours non compactés : " + erreur.Message());
        }
    }
    return nouveaux;
}
