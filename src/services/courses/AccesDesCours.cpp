#include "objects/tables/courses/TableSy_ProtectionCours.h"
#include "objects/tables/staff/TableSy_CopieGroupeUtilisateur.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "rules/courses/ObservateurOperationsUtilisateur.h"
#include "rules/courses/Requetes_Cours.h"
#include "services/courses/Ecriture.h"
#include "services/courses/ImplServiceSy_Cours.h"
#include "users/base/I_GestionBaseUtilisateurs.h"

namespace {

// What the user or the group may do in the current server profile; nothing for one who is gone.
TypeGenreAutorisation AutorisationDe(TypeAdministre AAdministre) {
    if (AAdministre.Genre == User) {
        Cardinal utilisateur =
            NumeroOriginal(XiSy<TXiCopieUtilisateur>().GetArticleOuErreur(AAdministre.NumeroAdministre));
        if (!utilisateur || GetXiUtilisateur()->EstSuperUtilisateur(utilisateur))
            return GA_Admin;
        return GetXiAffectationUtilisateur()->GenreAutorisation(utilisateur, ProfilServeurCourant());
    }
    Cardinal groupe =
        NumeroOriginal(XiSy<TXiCopieGroupeUtilisateur>().GetArticleOuErreur(AAdministre.NumeroAdministre));
    return groupe ? GetXiGroupeUtilisateurs()->GetArticleOuVide(groupe).Autorisations : GA_Consult;
}

}  // namespace

// An administrator may change the course anyway, and who only consults can't.
void TServiceCours::CreerProtection(Cardinal ANumeroCours, TypeGenreAdministre AGenreAdministre,
                                    Cardinal ANumeroAdministre) {
    auto operation = Operation(TO_CoursDroitsAcces);
    TypeProtectionCours protection{.NumeroCours = ANumeroCours, .Administre = {AGenreAdministre, ANumeroAdministre}};
    EnTransaction([&] {
        if (Xi().GetArticleOuErreur(ANumeroCours).ParenteCours == CoursFils)
            Refuser<TResultatBaseAnnulationTraitementSansErreur>();
        TypeGenreAutorisation autorisation = AutorisationDe(protection.Administre);
        if (autorisation == GA_Admin || autorisation == GA_Consult)
            Refuser<TResultatBaseAnnulationTraitementSansErreur>();
        Base().Xi<TXiProtectionCours>().Creer(protection);
        NotifierOperationUtilisateur(TO_CoursDroitsAcces, true, ANumeroCours);
    });
}

void TServiceCours::Proteger(Cardinal ACours, TypeAdministre AAdministre) {
    try {
        CreerProtection(ACours, AAdministre.Genre, AAdministre.NumeroAdministre);
    } catch (const Exception&) {
        // Nothing to record: he is named already, may change the course anyway, or may not at all.
    }
}

void TServiceCours::SupprimerProtection(Cardinal ANumeroProtectionCours) {
    auto operation = Operation(TO_CoursDroitsAcces);
    Base().Xi<TXiProtectionCours>().Supprimer(ANumeroProtectionCours);
}

void TServiceCours::SupprimerLesProtections(Cardinal ANumeroCours) {
    auto operation = Operation(TO_CoursDroitsAcces);
    EnTransaction([&] {
        SupprimerArticles<TXiProtectionCours>(Base().Xi<TXiProtectionCours>().ProtectionsDuCours(ANumeroCours));
    });
}

void TServiceCours::ModifierProtection(Cardinal ANumeroCours, TypeProtectionAcces AProtection,
                                       Cardinal ANumeroCopieUtilisateur) {
    auto operation = Operation(TO_CoursDroitsAcces);
    ExigerDroit(DroitModifierCours());
    ModifierCoursEtFils(ANumeroCours, [&](TypeCours& ACours) {
        ACours.Protection = AProtection;
        ACours.Proprietaire = ANumeroCopieUtilisateur;
    });
    NotifierOperationUtilisateur(TO_CoursDroitsAcces, true, ANumeroCours);
}

void TServiceCours::ModifierCoursEtFils(Cardinal ACours, const std::function<void(TypeCours&)>& AChangement) {
    EnTransaction([&] {
        Changer<TXiCours>(ACours, AChangement);
        for (Cardinal fils : TRequetesCours(Base()).ListeCoursFils(ACours))
            Changer<TXiCours>(fils, AChangement);
    });
}
