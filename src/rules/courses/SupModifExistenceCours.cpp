/*
 * Tries a change to a course's weeks and sessions on a private copy and returns the first
 * objection met. The steps run in a fixed order: potential weeks are added, the course's own weeks
 * are moved, the number of sessions is set, potential weeks are taken away. A step with something
 * to do asks for limits computed from the copy as the earlier steps left it, so each is judged on
 * the result of the previous ones. The stored course isn't written here, but the caller's request
 * is trimmed in place.
 */
#include "rules/courses/SupModifExistenceCours.h"

#include "objects/tables/courses/TableSy_RelationParenteCours.h"
#include "rules/courses/SupEdite.h"
#include "rules/establishment/SupProtection.h"

namespace {

// Makes the changes one after the other on a copy of the course, and asks before each what may change then.
class TTestModifExistence {
public:
    TTestModifExistence(Cardinal ANumero, TypeParamModifExistenceCours& AParametres)
        : FNumero(ANumero), FParametres(AParametres), FCours(XiSy<TXiCours>().GetArticleOuErreur(ANumero)) {
        // For a course that isn't a child both values stay empty, and FamilleALEtroit then weighs
        // its own potential weeks against its own sessions.
        if (FCours.ParenteCours != CoursFils)
            return;
        const TypeCours& pere = XiSy<TXiCours>().GetArticleOuVide(XiSy<TXiRelationParenteCours>().CoursPere(ANumero));
        FSemainesDesFreres = pere.DomainePotentiel - FCours.DomainePotentiel;
        FSeancesDesFreres = pere.NombreSemaines - FCours.NombreSemaines;
    }

    TypeTestModifExistence Tester() {
        if (EstCoursProtege(FNumero) || (FCours.Etat == Impose && FParametres.LeVerrouillageEstActif))
            return meRefusee;
        // Widening comes first and narrowing last, so that one request can move the course into
        // potential weeks it has just gained and out of those it gives up.
        for (auto etape : {&TTestModifExistence::AjouterPotentiel, &TTestModifExistence::ChangerSemaines,
                           &TTestModifExistence::ChangerNbSeances, &TTestModifExistence::EnleverPotentiel}) {
            if (TypeTestModifExistence refus = (this->*etape)(); refus != mePossible)
                return refus;
        }
        return FAUnEffet ? mePossible : meSansEffet;
    }

private:
    TypeLimitesModificationDomaines Limites() const { return CalculerLimitesModificationDomaines(FNumero, FCours); }
    void NoterEffet(TypeDomaine ASemaines) { FAUnEffet |= ASemaines != TypeDomaine(); }
    // Example: with 10 weeks of the siblings, 5 more of this course and 9 sessions of the
    // siblings, 6 sessions fit (15 for 15 weeks) and 7 don't (16).
    bool FamilleALEtroit(Integer ANbSeances) const {
        return FCours.Fractionnement != Superposable &&
               (FSemainesDesFreres + FCours.DomainePotentiel).NombreSemaines() < FSeancesDesFreres + ANbSeances;
    }

    TypeTestModifExistence AjouterPotentiel() {
        TypeDomaine& ajout = FParametres.DPAAjouter;
        if (ajout == TypeDomaine())
            return mePossible;
        TypeLimitesModificationDomaines limites = Limites();
        // Weeks already held are dropped before the limits are checked, so they can't cause a
        // refusal.
        ajout.EnleverDomaine(FCours.DomainePotentiel);
        if (!limites.NbCoursPotentielModifiable || !(ajout <= limites.DomainePotentielModifiable))
            return meRefusee;
        FCours.DomainePotentiel.AjouterDomaine(ajout);
        NoterEffet(ajout);
        return mePossible;
    }

    // Weeks may move: what is taken away doesn't bound what is added.
    TypeTestModifExistence ChangerSemaines() {
        TypeDomaine &retrait = FParametres.DCAEnlever, &ajout = FParametres.DCAAjouter;
        TypeLimitesModificationDomaines limites = Limites();
        if ((retrait + ajout) != TypeDomaine() && !limites.NbCoursDomaineModifiable)
            return meRefusee;
        if (retrait != TypeDomaine()) {
            retrait = retrait * FCours.DomaineCours;
            if (!(retrait <= limites.DomaineCoursModifiable))
                return meRefusee;
            if (retrait == FCours.DomaineCours && ajout == TypeDomaine())
                return FParametres.RemplacementPeriode ? meRefusee : mePlusAucuneSemaine;
            FCours.DomaineCours.EnleverDomaine(retrait);
            // The sessions follow the weeks left: from 10 weeks less 2, a request for 8 sessions
            // is then no change for ChangerNbSeances.
            FCours.NombreSemaines = FCours.DomaineCours.NombreSemaines();
            NoterEffet(retrait);
        }
        if (ajout == TypeDomaine())
            return mePossible;
        // Runs after the removal, so a week both removed and added is kept: weeks 3 to 6, less 5,
        // plus 5 and 6, give 3 to 6 again.
        ajout.EnleverDomaine(FCours.DomaineCours);
        if (!(ajout <= limites.DomaineCoursModifiable))
            return meRefusee;
        FCours.DomaineCours.AjouterDomaine(ajout);
        Integer nombre = FCours.DomaineCours.NombreSemaines();
        if (!nombre || nombre > limites.NbSemainesMax)
            return meRefusee;
        if (FCours.CoursMobile && FamilleALEtroit(nombre))
            return meFamilleALEtroit;
        NoterEffet(ajout);
        return mePossible;
    }

    TypeTestModifExistence ChangerNbSeances() {
        Integer nombre = FParametres.NouvNbSeances;
        // Zero or a negative number means that no change of sessions is asked.
        if (nombre <= 0 || nombre == FCours.NombreSemaines)
            return mePossible;
        TypeLimitesModificationDomaines limites = Limites();
        if (nombre < limites.NbSemainesMin || nombre > limites.NbSemainesMax)
            return meRefusee;
        // Only a mobile course may have fewer sessions than weeks, such as 8 sessions over 10
        // weeks.
        if (nombre < FCours.DomaineCours.NombreSemaines() && !FCours.CoursMobile)
            return meMoinsDeSeancesQueDeSemaines;
        if (FamilleALEtroit(nombre))
            return meFamilleALEtroit;
        FCours.NombreSemaines = nombre;
        FAUnEffet = true;
        return mePossible;
    }

    TypeTestModifExistence EnleverPotentiel() {
        TypeDomaine& retrait = FParametres.DPAEnlever;
        if (retrait == TypeDomaine())
            return mePossible;
        TypeLimitesModificationDomaines limites = Limites();
        retrait = retrait * FCours.DomainePotentiel;
        if (!limites.NbCoursPotentielModifiable || !(retrait <= limites.DomainePotentielModifiable))
            return meRefusee;
        if (retrait == FCours.DomainePotentiel)
            return mePlusAucuneSemaine;
        FCours.DomainePotentiel.EnleverDomaine(retrait);
        // Tested after the removal, since fewer potential weeks must still hold the sessions of
        // the whole family.
        if (FamilleALEtroit(FCours.NombreSemaines))
            return meFamilleALEtroit;
        NoterEffet(retrait);
        return mePossible;
    }

    const Cardinal FNumero;
    TypeParamModifExistenceCours& FParametres;
    TypeCours FCours;
    TypeDomaine FSemainesDesFreres;
    Integer FSeancesDesFreres = 0;
    bool FAUnEffet = false;
};

}  // namespace

TypeTestModifExistence TesterParamModifExistenceCours(Cardinal ACours, TypeParamModifExistenceCours& AParametres) {
    return TTestModifExistence(ACours, AParametres).Tester();
}
