/*
 * Assigns curricula to resources, by year or by period, and records which contributions of an
 * assignment are personalised. The methods that take a table run a single-article method through
 * SurTableau and return its result. Assignments are made by AffecterUnCursusALaRessource, which
 * holds the rules on calendars and periods, and removed by SupprimerAffectation, which takes their
 * personalisations along. A personalisation is simply a row that links an assignment to a
 * contribution: Cocher adds or deletes it.
 */
#include "interfaces/curricula/ServiceSy_RessourceCursus.h"
#include "objects/tables/curricula/TableSy_ApportCursus.h"
#include "objects/tables/curricula/TableSy_Cursus.h"
#include "objects/tables/curricula/TableSy_MatiereCursus.h"
#include "objects/tables/curricula/TableSy_PersonnalisationCursus.h"
#include "objects/tables/curricula/TableSy_RessourceCursus.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "rules/curricula/Requetes_Cursus.h"
#include "services/engine/ServiceSy.h"

// What it calls an assignment is an article of its own table. Period 0 is the whole year.
struct TServiceRessourceCursus : ServiceSy<IServiceRessourceCursus, TXiRessourceCursus> {
    using ServiceSy::ServiceSy;

    void AffecterUnCursusALaRessource(Cardinal ARessource, Cardinal ACursus, Cardinal ACalendrier, Cardinal APeriode,
                                      Cardinal& ANumeroCree) override {
        EnTransaction([&] {
            VerifierArticleOuZero<TXiCursus>(ACursus);
            VerifierRessource(ARessource);
            // A calendar must be the one of the resource. Zero passes here and is judged below,
            // against the assignments that exist.
            if (ACalendrier && ACalendrier != Ressources().GetArticle(ARessource)->NumeroCalendrier)
                Refuser<TResultatBaseContexteIncorrect>();
            // In spite of the name, these are numbers of assignments, not of curricula.
            TableauCardinal affectations = Xi().CursusDeLaRessource(ARessource);
            bool sansCalendrier = std::ranges::any_of(
                affectations, [&](Cardinal ANumero) { return !Xi().GetArticle(ANumero)->NumeroCalendrier; });
            // An assignment without a calendar has to be the sole one of its resource: nothing can
            // be added beside it, and it can't be added beside others.
            if (sansCalendrier || (!ACalendrier && !affectations.empty()))
                Refuser<TResultatBaseCreationImpossible>(Xi().Nom(), u"ParRessource");

            // The year replaces the periods of the same curriculum, and a period the year.
            for (Cardinal affectation : Xi().EntreesRessourceCursus(ARessource, ACursus)) {
                // The two negations compare "is the year" on both sides: period 0 against 3
                // differs and is removed, while 2 against 3, or 0 against 0, stays.
                if (!Xi().GetArticle(affectation)->PeriodeCalendrier != !APeriode)
                    SupprimerAffectation(affectation);
            }
            // The same resource, curriculum and period make one assignment. When it exists, its
            // calendar is updated and its number returned, so ANumeroCree may name an article that
            // isn't new and has personalisations already.
            ANumeroCree = Xi().EntreeRessourceCursus(ARessource, ACursus, APeriode);
            if (ANumeroCree)
                return ModifierChamps(ANumeroCree, [&](TypeRessourceCursus& A) { A.NumeroCalendrier = ACalendrier; });
            TypeRessourceCursus affectation{.NumeroRessource = ARessource,
                                            .NumeroCursus = ACursus,
                                            .NumeroCalendrier = ACalendrier,
                                            .PeriodeCalendrier = APeriode};
            ANumeroCree = Xi().Creer(affectation);
        });
    }

    // The right depends on the kind of resource: one for a class, another for a TD or an option.
    // The other kinds can't receive a curriculum.
    void VerifierRessource(Cardinal ARessource) const {
        switch (Ressources().GetArticleOuErreur(ARessource).Genre) {
            case Classe:
                return ExigerDroit(DroitModifierDiplome());
            case TD:
            case Option:
                return ExigerDroit(DroitModifierTD());
            default:
                Refuser<TResultatBaseContexteIncorrect>();
        }
    }

    Ref<IResultat> AffecterUnCursusAuxRessources(std::span<const Cardinal> ARessources, Cardinal ACursus,
                                                 Cardinal ACalendrier, Cardinal APeriode,
                                                 TypeOptionOperationTableau AOption) override {
        // The result is about the resources, hence the table given to SurTableau; the number of
        // each assignment is dropped.
        return SurTableau(Ressources(), Modification, ARessources, AOption, [&](Cardinal ARessource) {
            Cardinal numero = 0;
            AffecterUnCursusALaRessource(ARessource, ACursus, ACalendrier, APeriode, numero);
        });
    }

    Ref<IResultat> AffecterLesCursusDeLaRessource(Cardinal ASource, Cardinal ADestination,
                                                  TypeOptionOperationTableau AOption) override {
        TableauCardinal modeles = Xi().ParRessourcePeriode.ListeNumeros({.NumeroRessource = ASource}, 1);
        return SurTableau(Creation, modeles, AOption, [&](Cardinal AModele) {
            // An assignment and its personalisations are copied together or not at all, while
            // AOption decides what a failure means for the other models.
            EnTransaction([&] {
                const TypeRessourceCursus modele = Xi().GetArticleOuErreur(AModele);
                Cardinal copie = 0;
                AffecterUnCursusALaRessource(ADestination, modele.NumeroCursus, modele.NumeroCalendrier,
                                             modele.PeriodeCalendrier, copie);
                // copie may be an assignment that the destination had before. Ticking adds what is
                // missing and takes away nothing, so its own personalisations remain.
                for (Cardinal numero : Personnalisations().PersonnalisationsDeLaRessourceCursus(AModele))
                    Cocher(copie, Personnalisations().GetArticle(numero)->NoApportCursus, true);
            });
        });
    }

    void AffecterLesNumerosCursusParPeriode(Cardinal ARessource, Cardinal ACalendrier,
                                            std::span<const Cardinal> ACursus) override {
        if (ACalendrier != Ressources().GetArticleOuErreur(ARessource).NumeroCalendrier)
            Refuser<TResultatBaseContexteIncorrect>();
        // The index in ACursus is the period, with the year at 0, and periods past its end aren't
        // visited. The first pass removes what changes and the second creates, so the checks on
        // assignment see only what is kept. With curricula 0, 5, 7 in place and 0, 5, 8 asked for,
        // 5 is left alone, 7 is removed, then 8 is assigned.
        EnTransaction([&] {
            TableauCardinal nouveaux(ACursus.begin(), ACursus.end());
            for (Cardinal periode = 0; periode < nouveaux.size(); ++periode) {
                Cardinal actuel = Xi().CursusDeLaRessourcePourPeriode(ARessource, ACalendrier, periode);
                // Zero tells the second pass that there is nothing to create. A period that is to
                // be emptied holds it from the start, and still has its assignment removed here.
                if (nouveaux[periode] == actuel)
                    nouveaux[periode] = 0;
                else if (actuel)
                    SupprimerAffectation(Xi().EntreeRessourceCursus(ARessource, actuel, periode));
            }
            Cardinal numero = 0;
            for (Cardinal periode = 0; periode < nouveaux.size(); ++periode) {
                if (nouveaux[periode])
                    AffecterUnCursusALaRessource(ARessource, nouveaux[periode], ACalendrier, periode, numero);
            }
        });
    }

    void PersonnaliserLeCursus(Cardinal AAffectation, Cardinal AMatiereCursus, Cardinal AType,
                               Boolean AEstCoche) override {
        Xi().VerifierExistence(AAffectation);
        // The caller names a subject and a type, but personalisations are stored by contribution.
        // Without one for that pair there is nothing to tick, and the call is refused.
        Cardinal apport = Base().Xi<TXiApportCursus>().ApportDeLaMatiereCursus(AMatiereCursus, AType);
        if (!apport)
            Refuser<TResultatBaseAnnulationTraitementSansErreur>();
        Cocher(AAffectation, apport, AEstCoche);
    }
    // Brings the row to the wanted state and does nothing if it is there already, so ticking twice
    // makes no duplicate and unticking what isn't ticked is no error.
    void Cocher(Cardinal AAffectation, Cardinal AApport, bool AEstCoche) {
        Cardinal actuelle = Personnalisations().PersonnalisationDe(AAffectation, AApport);
        if (actuelle && !AEstCoche)
            Personnalisations().Supprimer(actuelle);
        if (!actuelle && AEstCoche) {
            TypePersonnalisationCursus nouvelle{.NoRessourceCursus = AAffectation, .NoApportCursus = AApport};
            Personnalisations().Creer(nouvelle);
        }
    }

    Ref<IResultat> PersonnaliserTableauCursus(std::span<const Cardinal> AAffectations, Cardinal AMatiereCursus,
                                              Cardinal AType, Boolean AEstCoche,
                                              TypeOptionOperationTableau AOption) override {
        return SurTableau(Modification, AAffectations, AOption, [&](Cardinal AAffectation) {
            PersonnaliserLeCursus(AAffectation, AMatiereCursus, AType, AEstCoche);
        });
    }

    // The result is about the subjects: each comes once for each assignment that has it.
    Ref<IResultat> PersonnaliserCursusDeRessourcesEtTypeTableau(std::span<const Cardinal> ARessources, Cardinal AType,
                                                                Boolean AEstCoche,
                                                                TypeOptionOperationTableau AOption) override {
        TableauCardinal affectations, matieres;
        for (Cardinal ressource : ARessources) {
            for (Cardinal affectation : Xi().CursusDeLaRessource(ressource)) {
                AjouterNumeros(matieres, TRequetesCursus(Base()).MatieresDeLaRessourceCursus(affectation));
                // Growing the second list to the size of the first fills the new places with this
                // assignment, which keeps both parallel: two subjects for assignment 10 and three
                // for 11 give 10, 10, 11, 11, 11.
                affectations.resize(matieres.size(), affectation);
            }
        }
        return SurTableau(Base().Xi<TXiMatiereCursus>(), Modification, matieres, AOption,
                          [&, rang = std::size_t(0)](Cardinal AMatiere) mutable {
                              // rang pairs a subject with its assignment by position, since the
                              // same subject may occur several times. This needs SurTableau to
                              // call once per subject, in the order of the list; the increment
                              // comes before the work, so a refusal doesn't shift the following
                              // ones.
                              PersonnaliserLeCursus(affectations[rang++], AMatiere, AType, AEstCoche);
                          });
    }

    Ref<IResultat> EnleverCursusAuxRessourcesTableau(std::span<const Cardinal> ARessources, Cardinal ACursus,
                                                     TypeOptionOperationTableau AOption) override {
        return SurTableau(Ressources(), Suppression, ARessources, AOption, [&](Cardinal ARessource) {
            EnTransaction([&] {
                // A resource may have this curriculum in several periods: all of them go, in one
                // transaction per resource.
                for (Cardinal affectation : Xi().EntreesRessourceCursus(ARessource, ACursus))
                    SupprimerAffectation(affectation);
            });
        });
    }

    // What succeeded stays when the others are to be tried all the same: the transaction doesn't see the result.
    Ref<IResultat> EnleverTousLesCursusDeLaRessource(Cardinal ARessource, TypeOptionOperationTableau AOption) override {
        Ressources().VerifierExistence(ARessource);
        Ref<IResultat> resultat;
        EnTransaction([&] {
            resultat = SurTableau(Suppression, Xi().CursusDeLaRessource(ARessource), AOption,
                                  [&](Cardinal AAffectation) { SupprimerAffectation(AAffectation); });
        });
        return resultat;
    }
    Ref<IResultat> EnleverTousLesCursusAuTableau(std::span<const Cardinal> ARessources,
                                                 TypeOptionOperationTableau AOption) override {
        // Returning the inner result hands SurTableau the outcome for the assignments of each
        // resource; AOption applies at both levels.
        return SurTableau(Ressources(), Suppression, ARessources, AOption,
                          [&](Cardinal ARessource) { return EnleverTousLesCursusDeLaRessource(ARessource, AOption); });
    }

    Ref<IResultat> EnleverToutesLesPersonnalisationsDApportCursus(Cardinal AApport,
                                                                  TypeOptionOperationTableau AOption) override {
        Base().Xi<TXiApportCursus>().VerifierExistence(AApport);
        Ref<IResultat> resultat;
        // As for the assignments of a resource, the result is kept outside the lambda, and a
        // failure noted in it doesn't undo the deletions that succeeded.
        EnTransaction([&] {
            resultat =
                SurTableau(Personnalisations(), Suppression, Personnalisations().PersonnalisationsDeLApport(AApport),
                           AOption, [&](Cardinal ANumero) { Personnalisations().Supprimer(ANumero); });
        });
        return resultat;
    }

    // Checks first that the assignment can be deleted, then removes its personalisations before
    // the article whose number they hold. Callers already in a transaction use it too.
    void SupprimerAffectation(Cardinal AAffectation) {
        EnTransaction([&] {
            VerifierArticleSupprimable(Xi(), AAffectation);
            for (Cardinal numero : Personnalisations().PersonnalisationsDeLaRessourceCursus(AAffectation))
                Personnalisations().Supprimer(numero);
            Xi().Supprimer(AAffectation);
        });
    }

    TXiRessource& Ressources() const { return Base().Xi<TXiRessource>(); }
    TXiPersonnalisationCursus& Personnalisations() const { return Base().Xi<TXiPersonnalisationCursus>(); }
};
CLASSE_SERVICE(TServiceRessourceCursus)
