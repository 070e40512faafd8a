#include "interfaces/results/ResultatBaseSy.h"
#include "objects/tables/courses/TableSy_ProtectionCours.h"
#include "rules/courses/ObservateurOperationsUtilisateur.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/courses/Requetes_CoursProtectionDemande.h"
#include "rules/establishment/SupProtection.h"
#include "services/checks/VerificationCours.h"
#include "services/courses/Ecriture.h"
#include "services/courses/FamillesCours.h"
#include "services/courses/ImplServiceSy_Cours.h"
#include "services/courses/MobiliteCours.h"

namespace {

// The sessions of a family whose parts can't take place at the same time each have a week of their own.
bool ChaqueSeanceASaSemaine(Cardinal APere) {
    const TypeCours& pere = XiSy<TXiCours>().GetArticleOuErreur(APere);
    if (pere.Fractionnement == Superposable)
        return true;
    TypeDomaine prises;
    for (Cardinal fils : TRequetesCours().ListeCoursFils(APere)) {
        TypeDomaine semaines = XiSy<TXiCours>().GetArticleOuErreur(fils).DomaineCours;
        if (!semaines.EstDisjoint(prises))
            return false;
        prises.AjouterDomaine(semaines);
    }
    return pere.NombreSemaines <= pere.DomainePotentiel.NombreSemaines();
}

// Those of the children are their parent's.
void Rattacher(Cardinal APere, const TypeEnsembleCardinal& ACours) {
    for (Cardinal numero : ACours) {
        if (XiSy<TXiCours>().GetArticleOuErreur(numero).ParenteCours != CoursSimple)
            continue;
        SupprimerArticles<TXiProtectionCours>(XiSy<TXiProtectionCours>().ProtectionsDuCours(numero));
        AdopterCours(APere, numero);
    }
}

bool EstCoherente(Cardinal ACours) {
    return VerifierCours(ACours) && std::ranges::all_of(TRequetesCours().ListeCoursFils(ACours), VerifierCours);
}

}  // namespace

// The first course becomes the parent, and so keeps its wishes, its owners and its head count.
void TServiceCours::RegrouperCoursSimpleDansCoursPere(std::span<const Cardinal> ATableauCours, Boolean AEstVariable,
                                                      Boolean AEstMobile, Boolean AEstCumulable,
                                                      Cardinal& ANumeroCree) {
    auto operation = Operation(TO_CoursCreation);
    if (ATableauCours.empty())
        Refuser<TResultatBaseContexteIncorrect>();
    Cardinal pere = ATableauCours[0];
    EnTransaction([&] {
        for (Cardinal numero : ATableauCours) {
            const TypeCours& cours = Xi().GetArticleOuErreur(numero);
            // Nobody has chosen the weeks that it would have from now on.
            bool sansSemaines = cours.CoursMobile && !AEstMobile && !EstEtatPlace(cours.Etat);
            if (cours.ParenteCours != CoursSimple || sansSemaines)
                Refuser<TResultatBaseContexteIncorrect>();
            for (Cardinal ressource : TRequetesCours(Base()).ListeRessourcesDuCours(numero))
                ExigerDroit(!EstRessourceProtegee(ressource));
        }
        DevenirPere(pere);
        Rattacher(pere, ATableauCours);
        TypeGenreFractionnement fractionnement = !AEstVariable   ? NonFractionnable
                                                 : AEstCumulable ? Superposable
                                                                 : SansSuperposition;
        AccorderFamille(pere, fractionnement, AEstMobile);
        if (!ChaqueSeanceASaSemaine(pere))
            Refuser<TResultatBaseContexteIncorrect>();
        pere = CompacterFamille(pere);
        if (!VerifierCours(pere))
            Refuser<TResultatBaseContexteIncorrect>();
        NotifierOperationUtilisateur(TO_CoursCreation, true, pere);
    });
    ANumeroCree = pere;
}

void TServiceCours::RegrouperSimpleOuFilsDansPere(std::span<const Cardinal> ATableauCours, Cardinal& ANumeroPere) {
    auto operation = Operation(TO_CoursFusion);
    const TypeEnsembleCardinal cours = ATableauCours;
    Cardinal pere = 0;
    ANumeroPere = 0;
    EnTransaction([&] {
        TypeDiagnosticFusion diagnostic;
        pere = TRequetesCoursProtectionDemande(Base()).DiagnosticFusion(cours, diagnostic);
        if (diagnostic != TypeDiagnosticFusion{cfPossible})
            Refuser<TResultatBaseModificationImpossible>();
        if (!pere) {
            pere = cours[0];
            DevenirPere(pere);
        }
        if (!Xi().EstCoursPere(pere))
            Refuser<TResultatBaseModificationImpossible>();
        Rattacher(pere, cours);
        const TypeCours modele = Xi().GetArticleOuErreur(pere);
        AccorderFamille(pere, modele.Fractionnement, modele.CoursMobile);
        pere = CompacterFamille(pere);
        if (!ChaqueSeanceASaSemaine(pere) || !EstCoherente(pere))
            Refuser<TResultatBaseModificationImpossible>();
        NotifierOperationUtilisateur(TO_CoursFusion, true, pere);
    });
    ANumeroPere = pere;
}
