#pragma once
// The course service. Its methods stand by theme in the files of this folder: each asks for the rights, opens the user's
// operation and the transaction, and calls the steps of FamillesCours.h and RelationsCours.h, which do neither.
#include "calculator/PlacementCours.h"
#include "foundation/containers/Association.h"
#include "interfaces/courses/ServiceSy_Cours.h"
#include "rules/courses/SupOperationUtilisateur.h"
#include "services/engine/ServiceSy.h"

struct TServiceCours : ServiceSy<IServiceCours, TXiCours> {
    using ServiceSy::ServiceSy;

    METHODES_PROPRES_IServiceCours(METHODE_REALISEE);

private:
    // A list keeps the first one that it gets.
    void RecenserService() override;

    TNotifieurDebutFinOperationCours Operation(TypeOperationUtilisateur AOperation) const;

    // Changes each course in a transaction of its own. The action answers nothing, a result, or the course that carries the
    // change. Families are compacted once, at the end, since a merge could take a course that is still to come; that is done
    // on every way out. The courses that carry the changes then come out, those that failed as they are.
    // A failure is told under the number that ANommes has in that place, or else the course's own.
    template <class F>
    Ref<IResultat> SurLesCours(TypeOperationUtilisateur AOperation, std::span<const Cardinal> ACours,
                               TypeOptionOperationTableau AOption, F AAction, TableauCardinal* ADevenus = nullptr,
                               const TableauCardinal& ANommes = {}) {
        return TraiterLesCours(AOperation, ACours, AOption, EnActionSurCours(AAction), ADevenus, ANommes);
    }
    using ActionSurCours = std::function<Ref<IResultat>(Cardinal& ACours)>;
    Ref<IResultat> TraiterLesCours(TypeOperationUtilisateur AOperation, std::span<const Cardinal> ACours,
                                   TypeOptionOperationTableau AOption, const ActionSurCours& AAction,
                                   TableauCardinal* ADevenus, const TableauCardinal& ANommes);
    template <class F>
    static ActionSurCours EnActionSurCours(F& AAction) {
        return [&AAction](Cardinal& ACours) -> Ref<IResultat> {
            using Reponse = decltype(AAction(ACours));
            if constexpr (std::is_same_v<Reponse, Cardinal>)
                ACours = AAction(ACours);
            else if constexpr (std::is_void_v<Reponse>)
                AAction(ACours);
            else
                return AAction(ACours);
            return nullptr;
        };
    }

    // The same for one, which raises its own refusal. The action answers nothing, or the course that carries the change, and
    // so does this.
    template <class F>
    Cardinal SurUnCours(TypeOperationUtilisateur AOperation, Cardinal ACours, F AAction) {
        TableauCardinal devenus = TraiterUnCours(AOperation, ACours, [&]() -> TableauCardinal {
            Cardinal porteur = ACours;
            if constexpr (std::is_void_v<decltype(AAction())>)
                AAction();
            else
                porteur = AAction();
            Notifier(AOperation, ACours);
            return {porteur};
        });
        return devenus[0];
    }
    // Answers what the courses that the action answers have become, 0 for one that has gone. Only the action tells of them.
    TableauCardinal TraiterUnCours(TypeOperationUtilisateur AOperation, Cardinal ACours,
                                   const std::function<TableauCardinal()>& AAction);

    // Failures are logged. Answers the new number of each course that has gone.
    TAssociationCardinalCardinal CompacterFamilles(const TypeEnsembleCardinal& AFamilles);
    // Those that made room for others during an operation, to be compacted at its end.
    TypeEnsembleCardinal FFamillesDeposees;

    // Tells that a course has changed. Its wishes and unavailabilities are told to nobody.
    static void Notifier(TypeOperationUtilisateur AOperation, Cardinal ACours);
    // Refuses a course whose weeks are all locked.
    void ExigerSemainesModifiables(Cardinal ACours) const;
    void ModifierCoursEtFils(Cardinal ACours, const std::function<void(TypeCours&)>& AChangement);

    // Places. All raise when the course can't go there.
    struct TypeDeplacement {
        Integer Place = 0;
        TypeEtatCours Etat = Pose;
        TypeDomaine Domaine;
        bool ForcerSurBleu = false;   // over unavailabilities and maxima
        bool ForcerSurRouge = false;  // over other courses too, which then make room
        bool PlacementSurJourFerie = false;
        bool LeVerrouillageEstActif = true;
        TypeDomaine DomaineTraitement = DomaineAnnee;
        TypeDomaine DomaineSelfGenantFixe;
    };
    TypeResultatPose Deplacer(Cardinal ACours, TypeDeplacement ADeplacement);
    TypeResultatPose Poser(Cardinal ACours, const TypeDemandePose& ADemande);
    Cardinal Deposer(Cardinal ACours, TypeDomaine ADomaine, bool ALeVerrouillageEstActif);
    void ChangerEtat(Cardinal ACours, Ensemble<TypeEtatCours> AAcceptes, TypeEtatCours ANouveau);
    void ModifierProprietesPlacement(Cardinal ACours, bool AFractionnable, TypeMobiliteCours AMobilite);

    // Weeks.
    Cardinal ModifierDomaines(Cardinal ACours, TypeParamModifExistenceCours AParametres);
    Cardinal Replacer(Cardinal ACours, const TypeCours& AAvant, const TypeParamModifExistenceCours& AParametres);
    void ChangerDeSemaines(Cardinal ACours, TypeDomaine AAnciennes, TypeDomaine ANouvelles);
    struct TypeDemandeSuppression {
        bool ForcerLesDroits = false;
        bool AvecHistorique = false;
        Cardinal Motif = 0;
    };
    Ref<IResultat> SupprimerSurDomaine(Cardinal ACours, TypeDomaine ADomaine, const TypeDemandeSuppression& ADemande);

    // Wishes and unavailabilities.
    struct TypeRectangle;
    void ModifierRectangle(Cardinal ACours, const TypeRectangle& ARectangle,
                           TypeResultatModificationDisponibilite& AResultat);
    Ref<IResultat> ModifierRectangles(std::span<const Cardinal> ACours, const TypeRectangle& ARectangle,
                                      Integer& ANbTotalement, Integer& ANbPartiellement, Integer& ANbProteges,
                                      TypeOptionOperationTableau AOption);

    // Properties, models and owners.
    void ChangerAppelOblig(Cardinal ACours, bool AAppelOblig);
    void ChangerCursus(Cardinal ACours, std::span<const Cardinal> AAjoutes, std::span<const Cardinal> AEnleves);
    Cardinal ModifierReference(Cardinal ACours, Cardinal TypeCours::*AChamp, Cardinal AValeur, TypeDomaine ADomaine);
    void AppliquerPlacementDuModele(Cardinal ACours, const struct TypeModeleCours& AModele);
    void AjouterFamillesDuModele(Cardinal ACours, Cardinal AModele);
    void ProtegerSelonModele(Cardinal ACours, Cardinal AModele);
    // Records an owner, unless that would change nothing.
    void Proteger(Cardinal ACours, TypeAdministre AAdministre);
    void CopierProtections(Cardinal ASource, Cardinal ADestination);
};
