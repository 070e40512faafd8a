#include "interfaces/courses/SimulationLocale.h"
#include "interfaces/resources/ServiceSy_Famille.h"
#include "objects/parameters/ParametresSy_Site.h"
#include "objects/tables/courses/TableSy_ModeleCours.h"
#include "objects/tables/courses/TableSy_ProtectionModeleCours.h"
#include "objects/tables/courses/TableSy_RelationModeleCoursFamille.h"
#include "objects/tables/resources/TableSy_RelationFamille.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "rules/courses/Requetes_Cours.h"
#include "services/courses/FamillesCours.h"
#include "services/courses/ImplServiceSy_Cours.h"
#include "services/courses/MobiliteCours.h"

void TServiceCours::AppliquerModeleCours(Cardinal ANumeroCours, Cardinal ANumeroModeleCours,
                                         const TypeDomaine& ADomaine, Boolean AAppliquerType,
                                         Boolean AAppliquerProprietesPlacement) {
    const TypeModeleCours modele = Base().Xi<TXiModeleCours>().GetArticleOuErreur(ANumeroModeleCours);
    Xi().VerifierExistence(ANumeroCours);
    const Cardinal famille = TRequetesCours(Base()).CoursPere(ANumeroCours);
    const TableauCardinal tete = {famille};
    // Those that carry sessions in these weeks: a change splits some of them.
    auto concernes = [&] {
        TableauCardinal cours = TRequetesCours(Base()).ListeCoursFils(famille);
        return Xi().Selectionner(cours.empty() ? tete : cours, [&](const TypeCours& ACours) {
            return !DomaineEffectif(ACours).EstDisjoint(ADomaine);
        });
    };
    EnTransaction([&] {
        {
            TSimulationLocale sansCompactage;
            TableauCardinal devenus;
            if (AAppliquerType)
                ModifierTypologieTableau(concernes(), modele.NumeroTypologie, ADomaine, devenus, OOT_AnnulerSiErreur);
            if (AAppliquerProprietesPlacement)
                AppliquerPlacementDuModele(famille, modele);
            ModifierPonderationTableau(concernes(), modele.NumeroPonderation, ADomaine, devenus, OOT_AnnulerSiErreur);
            ModifierPonderationT2Tableau(concernes(), modele.NumeroPonderation, ADomaine, devenus, OOT_AnnulerSiErreur);
            if (Base().Parametres<TParametresSite>().GestionSitesActive())
                ModifierSiteTableau(concernes(), modele.NumeroSite, ADomaine, devenus, OOT_AnnulerSiErreur);
            ModifierMemoTableau(concernes(), modele.Memo, ADomaine, devenus, OOT_AnnulerSiErreur);
            ModifierEffectifTableau(tete, modele.Effectif, OOT_AnnulerSiErreur);
            ModifierAppelObligTableau(tete, modele.PresenceObligatoire, OOT_AnnulerSiErreur);
            ModifierRespecterPausesTableau(tete, modele.RespectDesPauses, OOT_AnnulerSiErreur);
            ModifierStatusExportVindalorTableau(tete, modele.StatutExportationVindalor, OOT_AnnulerSiErreur);
            AjouterFamillesDuModele(ANumeroCours, ANumeroModeleCours);
            for (Integer place : modele.IndispoParDefaut)
                AjouterDisponibilite(famille, place, place, DomaineAnnee, GRDisponibilite);
            for (Integer place : modele.VoeuParDefaut)
                AjouterDisponibilite(famille, place, place, DomaineAnnee, GRVoeu);
            if (modele.ProtectionCours == AccesProtege)
                ProtegerSelonModele(famille, ANumeroModeleCours);
        }
        CompacterFamilles({famille});
    });
}

// A model that says nothing particular leaves the course as it is.
void TServiceCours::AppliquerPlacementDuModele(Cardinal ACours, const TypeModeleCours& AModele) {
    const bool fractionnable = AModele.Fractionnement != NonFractionnable;
    const auto mobilite = TypeMobiliteCours(Integer(AModele.CoursMobile) + (AModele.Fractionnement == Superposable));
    const TypeCours& cours = Xi().GetArticleOuErreur(ACours);
    if ((mobilite != Determine || fractionnable) &&
        (MobiliteCours(cours) != mobilite || EstFractionnable(cours) != fractionnable))
        ModifierProprietesPlacement(ACours, fractionnable, mobilite);
}

void TServiceCours::AjouterFamillesDuModele(Cardinal ACours, Cardinal AModele) {
    const auto& relations = Base().Xi<TXiRelationModeleCoursFamille>();
    const TableauCardinal dejaLa = Base().Xi<TXiRelationFamille>().SousFamillesDeLElement(ACours, GF_Cours);
    for (Cardinal sousFamille : relations.Valeurs(relations.SousFamillesDuModele(AModele),
                                                  &TypeRelationModeleCoursFamille::NumeroSousFamille)) {
        Cardinal cree = 0;
        if (std::ranges::find(dejaLa, sousFamille) == dejaLa.end())
            GetService<IServiceFamille>(Proxies())->AjouterSousFamilleAElement(sousFamille, GF_Cours, ACours, cree);
    }
}

// Nobody could lift the protection of a course without owner.
void TServiceCours::ProtegerSelonModele(Cardinal ACours, Cardinal AModele) {
    const Cardinal copie = Base().Xi<TXiCopieUtilisateur>().CopieUtilisateurConnecte();
    if (!copie)
        return;
    ModifierProtection(ACours, AccesProtege, copie);
    if (Base().Xi<TXiModeleCours>().GetArticleOuErreur(AModele).AccesLimiteUtilProfil) {
        if (Cardinal groupe = Base().Xi<TXiCopieUtilisateur>().GetArticleOuVide(copie).NoCopieGroupe)
            Proteger(ACours, {Grp, groupe});
        return;
    }
    const auto& protections = Base().Xi<TXiProtectionModeleCours>();
    for (Cardinal protection : protections.ProtectionsDuModele(AModele))
        Proteger(ACours, protections.GetArticle(protection)->Administre);
}
