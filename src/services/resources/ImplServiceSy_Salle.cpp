/*
 * Changes rooms and groups of rooms, which are both resources of the genre Salle. A resource whose
 * NombreSalles is above 1 can act as a group, and its members hang on it by relations between
 * resources. Most changes first pass the right to modify rooms and the protection check, then the
 * genre check, and write inside a transaction. Joining and leaving groups go through the relation
 * methods of the base service, so the group's content is read again from those relations and no
 * list is kept here.
 */
#include "interfaces/resources/ServiceSy_Salle.h"
#include "interfaces/results/ResultatBaseSy.h"
#include "interfaces/staff/ServiceSy_Personnel.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/resources/TableSy_LibelleSalle.h"
#include "objects/tables/resources/TableSy_Site.h"
#include "objects/tables/staff/TableSy_RelationLogisticienSalle.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/establishment/SupProtection.h"
#include "rules/resources/Requetes_Salles.h"
#include "rules/resources/SupPartition.h"
#include "services/courses/DomainesModifies.h"
#include "services/resources/ImplServiceSy_Ressource.h"

struct TServiceSalle : ServiceSy<IServiceSalle, TXiRessource, TServiceRessource> {
    using ServiceSy::ServiceSy;

    void Creer(const Chaine& ACode, const Chaine& ANom, Cardinal AEffectif, Cardinal& ANumeroCree) override {
        CreerRessource(Salle, ACode, ANom, {}, 0, true, Integer(AEffectif), 0, ANumeroCree);
    }

    // Logisticians look after rooms, never after groups.
    void ModifierNombreSalles(Cardinal ANumero, Integer ANombre) override {
        // Right and protection come first, then whether the article may be modified, then the
        // number, then the genre. The first failure is the one reported.
        ExigerAcces(ANumero);
        VerifierArticleModifiable(Xi(), ANumero);
        // Zero and negative numbers are refused before anything is read or removed.
        if (ANombre <= 0)
            Refuser<TResultatBaseModificationImpossible>();
        ExigerGenre(ANumero, {Salle});
        EnTransaction([&] {
            // Going above 1 turns the room into a group, so its logisticians are taken off first.
            // A change to 1 leaves them in place.
            TableauCardinal logisticiens = Base().Xi<TXiRelationLogisticienSalle>().LogisticiensDeLaSalle(ANumero);
            if (ANombre > 1 && !logisticiens.empty()) {
                GetService<IServicePersonnel>(Proxies())->EnleverLesSallesAssocieesPourTableau(
                    logisticiens, std::array{ANumero}, OOT_AnnulerSiErreur);
            }
            // This check stands inside the transaction, after the logisticians have gone, and
            // before the number is written.
            ExigerNombrePossible(VerifierModificationNombreSalles(ANumero, ANombre));
            ModifierChamps(ANumero, [&](TypeRessource& A) { A.NombreSalles = ANombre; });
        });
    }
    TABLEAU(ModifierNBSalleDuTableau, ModifierNombreSalles)

    // Courses without a site of their own are where their rooms are.
    void ModifierSite(Cardinal ANumero, Cardinal ASite) override {
        ExigerAcces(ANumero);
        Base().Xi<TXiSite>().VerifierExistence(ASite);
        ExigerGenre(ANumero, {Salle});
        // A room that is already on the site costs nothing: neither its courses nor its group are
        // gone through.
        if (Xi().GetArticle(ANumero)->NumeroSite == ASite)
            return;
        EnTransaction([&] {
            ModifierChamps(ANumero, [&](TypeRessource& A) { A.NumeroSite = ASite; });
            // A course with a site of its own isn't touched by the move, so only those whose
            // NumeroSite is 0 are marked as modified.
            for (Cardinal cours : TRequetesCours(Base()).ListeCoursDeLaRessource(ANumero)) {
                if (!Base().Xi<TXiCours>().GetArticleOuVide(cours).NumeroSite)
                    MarquerDomaineModifieCours(Proxies(), cours);
            }
            // The rooms of a group follow it. Each goes through the whole method, so a protected
            // room in the group refuses the change even when the group itself isn't protected.
            if (TRequetesSalles(Base()).EstGroupeDeSalles(ANumero)) {
                for (Cardinal salle : TRequetesSalles(Base()).SallesDuGroupe(ANumero))
                    ModifierSite(salle, ASite);
            }
        });
    }
    TABLEAU(ModifierSiteDuTableau, ModifierSite)

    void ModifierGroupeDeSalleDuTableau(std::span<const Cardinal> ASalles, Cardinal AGroupe,
                                        TypeOptionOperationTableau /*AOption*/) override {
        ExigerDroit(DroitModifierSalle());
        // A group of 0 means that the rooms leave their groups and join none, so there is no place
        // to check.
        if (AGroupe)
            VerifierPlaceDansLeGroupe(AGroupe, Integer(ASalles.size()));
        EnTransaction([&] {
            for (Cardinal salle : ASalles) {
                // Leaving comes before joining, so that a room ends up in the new group alone.
                QuitterSesGroupes(salle);
                if (AGroupe)
                    Rejoindre(salle, AGroupe);
            }
        });
    }

    // Whoever deletes a group may also empty it.
    void DissocierLesSallesDuGroupe(Cardinal ANumero) override {
        // Either right is enough here, whereas the other changes to groups ask for the right to
        // modify.
        ExigerDroit(DroitModifierSalle() || DroitSupprimerSalle());
        ExigerGenre(ANumero, {Salle});
        // A number of 1 is a single room, which has nothing to dissociate.
        if (Xi().GetArticle(ANumero)->NombreSalles == 1)
            Refuser<TResultatBaseModificationImpossible>();
        EnTransaction([&] {
            for (Cardinal salle : TRequetesSalles(Base()).SallesDuGroupe(ANumero))
                SupprimerRelationsEntreLesRessources(ANumero, salle);
        });
    }

    // A room has one label: a second call rewrites the text of the first, and ANumeroCree then
    // gives the number of the label already there.
    void AjouterLibelleSalle(Cardinal ANumero, const Chaine& ALibelle, Boolean APourCreation,
                             Cardinal& ANumeroCree) override {
        ExigerGenre(ANumero, {Salle});
        ExigerDroit(APourCreation ? DroitCreerSalle() : DroitModifierSalle());
        ExigerNonProtegee(ANumero);
        // 0 when the room has no label. The empty article is then filled and created, instead of
        // the existing one being modified.
        ANumeroCree = Libelles().LibelleDeLaSalle(ANumero);
        TypeLibelleSalle libelle = Libelles().GetArticleOuVide(ANumeroCree);
        libelle.NumeroSalle = ANumero;
        libelle.NomComplet = ALibelle;
        if (ANumeroCree)
            Libelles().Modifier(ANumeroCree, libelle);
        else
            ANumeroCree = Libelles().Creer(libelle);
    }
    void EffacerLibelleSalle(Cardinal ANumero) override {
        // The right is asked for rooms only. An unknown number is refused by GenreDe before that.
        ExigerDroit(GenreDe(ANumero) != Salle || DroitModifierSalle());
        if (Cardinal libelle = Libelles().LibelleDeLaSalle(ANumero))
            Libelles().Supprimer(libelle);
    }

    Ref<IResultat> ModifierAccessibleALaReservationTableau(std::span<const Cardinal> ANumeros, Boolean AAccessible,
                                                           TypeOptionOperationTableau AOption) override {
        return SurTableau(Modification, ANumeros, AOption, [&](Cardinal ANumero) {
            ExigerAcces(ANumero);
            ExigerGenre(ANumero, {Salle});
            // Rooms that already have the value are accepted without a write.
            if (Xi().GetArticle(ANumero)->AccessibleALAReservation != AAccessible)
                ModifierChamps(ANumero, [&](TypeRessource& A) { A.AccessibleALAReservation = AAccessible; });
        });
    }

private:
    TXiLibelleSalle& Libelles() const { return Base().Xi<TXiLibelleSalle>(); }

    static void ExigerAcces(Cardinal ANumero) {
        ExigerDroit(DroitModifierSalle());
        ExigerNonProtegee(ANumero);
    }
    static void ExigerNonProtegee(Cardinal ANumero) {
        if (EstRessourceProtegee(ANumero))
            Refuser<TResultatBaseArticleProtege>();
    }

    // Refuser leaves by raising, which is why these cases have no break. Any value that isn't
    // listed lets the change go on.
    static void ExigerNombrePossible(TypeModificationNombreSalles AModification) {
        switch (AModification) {
            case nsDansUnGroupe:
                Refuser<TResultatBaseRessourceDansGroupe>();
            case nsPasUneSalle:
                Refuser<TResultatBaseRessourceErronnee>();
            case nsTropFaible:
                Refuser<TResultatBaseNombreSallesTropFaible>();
            case nsPlusDUneSalleUtilisee:
                Refuser<TResultatBasePlusDUneSalleUtilisee>();
            case nsPlusDUneSalleSimultanee:
                Refuser<TResultatBasePlusDUneSalleSimultanee>();
            case nsGroupeNonVide:
                Refuser<TResultatBaseGroupeDeSalleNonVide>();
            default:
                break;
        }
    }

    void VerifierPlaceDansLeGroupe(Cardinal AGroupe, Integer ANombre) const {
        ExigerGenre(AGroupe, {Salle});
        Integer nombreSalles = Xi().GetArticle(AGroupe)->NombreSalles;
        // A group of 5 that holds 3 rooms has 2 places: 2 more rooms pass, 3 are refused. A number
        // of 1 or less isn't a group.
        if (nombreSalles <= 1 || nombreSalles - TRequetesSalles(Base()).SallesDuGroupe(AGroupe).Count() < ANombre)
            Refuser<TResultatBaseNombreSallesTropFaible>();
    }
    void QuitterSesGroupes(Cardinal ASalle) {
        // A room may be in several groups. The search starts again after each removal and ends
        // when it gives 0, so the removal must really take away the relation just found.
        while (Cardinal groupe = TRequetesSalles(Base()).GroupeDeSalles(ASalle))
            SupprimerRelationsEntreLesRessources(groupe, ASalle);
    }
    void Rejoindre(Cardinal ASalle, Cardinal AGroupe) {
        ExigerGenre(ASalle, {Salle});
        TRequetesSalles salles(Base());
        // A group can't go into another group.
        if (salles.EstGroupeDeSalles(ASalle))
            Refuser<TResultatBaseContexteIncorrect>();
        // A group of capacity 30 accepts a room of 30 but refuses one of 24.
        if (salles.CapaciteSalle(ASalle) < salles.CapaciteSalle(AGroupe))
            Refuser<TResultatBaseCapaciteSalleInsuffisante>();
        Cardinal relation = 0;
        // The group is the first resource and the room the second. The relation's number isn't
        // needed afterwards.
        CreerRelationRessources(AGroupe, ASalle, relation);
    }
};
CLASSE_SERVICE(TServiceSalle)
