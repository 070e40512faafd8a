#include "rules/courses/Requetes_CoursProtectionDemande.h"

#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_ProtectionCours.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/grids/SupSelectionPlace.h"

namespace {

TypeDiagnosticFusion Differences(const TypeCours& A, const TypeCours& B) {
    TypeDiagnosticFusion constats;
    if (A.CoursMobile != B.CoursMobile || A.Fractionnement != B.Fractionnement)
        constats += cfMobilite;
    if (A.NumeroRegroupement != B.NumeroRegroupement)
        constats += cfRegroupement;
    if (A.Proprietaire != B.Proprietaire)
        constats += cfProprietaire;
    if (A.Protection != B.Protection)
        constats += cfProtection;
    if (A.StatusExportationVindalor != B.StatusExportationVindalor)
        constats += cfExportation;
    return constats;
}

TypeDiagnosticFusion DifferencesAnnexes(const TBaseXi& ABase, Cardinal ACours1, Cardinal ACours2) {
    const auto& protections = ABase.Xi<TXiProtectionCours>();
    auto proteges = [&](Cardinal ACours) {
        return std::pair<TypeEnsembleCardinal, TypeEnsembleCardinal>(protections.UtilisateursDuCours(ACours),
                                                                     protections.GroupesDuCours(ACours));
    };
    auto voeux = [&](Cardinal ACours) {
        TVoeuxEtIndispoCours selection(ABase);
        selection.RemplirVoeuxIndispoCours({ACours});
        return selection;
    };
    TypeDiagnosticFusion constats;
    if (proteges(ACours1) != proteges(ACours2))
        constats += cfProtection;
    if (!voeux(ACours1).IdentiqueA(voeux(ACours2)))
        constats += cfVoeux;
    return constats;
}

// The weeks of courses that can't take place at the same time.
struct TypeCumulSemaines {
    TypeDomaine Prises, Possibles;
    Integer Voulues = 0;

    TypeDiagnosticFusion Ajouter(const TypeCours& ACours, bool AMobile) {
        TypeDiagnosticFusion constats;
        if (!Prises.EstDisjoint(ACours.DomaineCours))
            constats += cfSemainesCommunes;
        Prises.AjouterDomaine(ACours.DomaineCours);
        Possibles.AjouterDomaine(ACours.DomainePotentiel);
        Voulues += ACours.NombreSemaines;
        if (AMobile && Possibles.NombreSemaines() < Voulues)
            constats += cfTropDeSeances;
        return constats;
    }
};

}  // namespace

Cardinal TRequetesCoursProtectionDemande::DiagnosticFusion(const TypeEnsembleCardinal& ACours,
                                                           TypeDiagnosticFusion& ADiagnostic) const {
    const auto& xiCours = Xi<TXiCours>();
    const TypeCours* premier = ACours.Count() < 2 ? nullptr : xiCours.GetArticle(ACours[0]);
    ADiagnostic = {premier ? cfSansCoursSimple : cfCoursInvalide};
    if (!premier)
        return 0;

    Cardinal famille = 0;
    TypeCumulSemaines semaines;
    for (Cardinal numero : ACours) {
        if (!xiCours.Existe(numero) || xiCours.GetArticle(numero)->Persistance == epLocale) {
            ADiagnostic += cfCoursInvalide;
            continue;
        }
        Cardinal pere = TRequetesCours(FBase).CoursPere(numero);
        const TypeCours& compare = xiCours.GetArticleOuErreur(pere);
        if (compare.ParenteCours == CoursSimple)
            ADiagnostic -= cfSansCoursSimple;
        else if (!famille)
            famille = pere;
        else if (famille != pere)
            ADiagnostic += cfPeresDifferents;
        ADiagnostic = ADiagnostic + Differences(*premier, compare) + DifferencesAnnexes(FBase, ACours[0], numero);
        if (premier->Fractionnement != Superposable)
            ADiagnostic = ADiagnostic + semaines.Ajouter(compare, premier->CoursMobile);
    }
    if (ADiagnostic.EstVide())
        ADiagnostic += cfPossible;
    return famille;
}
