#include "interfaces/courses/ServiceSy_RegroupementCours.h"
#include "interfaces/results/ResultatBaseSy.h"
#include "objects/tables/courses/TableSy_Ponderation.h"
#include "objects/tables/courses/TableSy_TypologieCours.h"
#include "objects/tables/curricula/TableSy_Matiere.h"
#include "objects/tables/curricula/TableSy_RelationCoursCursus.h"
#include "objects/tables/resources/TableSy_Site.h"
#include "rules/courses/ObservateurOperationsUtilisateur.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/establishment/SupProtection.h"
#include "services/courses/Ecriture.h"
#include "services/courses/FamillesCours.h"
#include "services/courses/ImplServiceSy_Cours.h"
#include "services/courses/SemainesCours.h"

namespace {

// It may still serve elsewhere, and stays then.
void SupprimerRegroupement(const TListeProxiesServicesInvocables& AServices, Cardinal ARegroupement) {
    try {
        GetService<IServiceRegroupementCours>(AServices)->Supprimer(ARegroupement);
    } catch (const Exception& erreur) {
        Consigner(u"Regroupement non supprimé : " + erreur.Message());
    }
}

}  // namespace

// The parent has it too: that is what a family shows.
Cardinal TServiceCours::ModifierReference(Cardinal ACours, Cardinal TypeCours::*AChamp, Cardinal AValeur,
                                          TypeDomaine ADomaine) {
    ExigerDroit(DroitModifierCours());
    const TypeCours& cours = Xi().GetArticleOuErreur(ACours);
    const bool estPere = cours.ParenteCours == CoursPere;
    if (estPere ? cours.Compactabilite.Contient(NonEvaluable) : cours.*AChamp == AValeur)
        return ACours;
    auto modifier = [&](TypeCours& A) { A.*AChamp = AValeur; };
    Cardinal porteur =
        ModifierSurSemaines(ACours, ADomaine, [&](Cardinal APorteur) { Changer<TXiCours>(APorteur, modifier); });
    Changer<TXiCours>(TRequetesCours(Base()).CoursPere(porteur), modifier);
    return porteur;
}

Ref<IResultat> TServiceCours::ModifierPonderationTableau(std::span<const Cardinal> ATableauCours,
                                                         Cardinal ANumeroPonderation,
                                                         const TypeDomaine& ADomaineTraitement,
                                                         TableauCardinal& ATableauCoursDest,
                                                         TypeOptionOperationTableau AOption) {
    auto modifier = [&](Cardinal ANumero) {
        Base().Xi<TXiPonderation>().VerifierExistence(ANumeroPonderation);
        return ModifierReference(ANumero, &TypeCours::NumeroPonderation, ANumeroPonderation, ADomaineTraitement);
    };
    return SurLesCours(TO_CoursPonderation, ATableauCours, AOption, modifier, &ATableauCoursDest);
}

Ref<IResultat> TServiceCours::ModifierPonderationT2Tableau(std::span<const Cardinal> ATableauCours,
                                                           Cardinal ANumeroPonderation,
                                                           const TypeDomaine& ADomaineTraitement,
                                                           TableauCardinal& ATableauCoursDest,
                                                           TypeOptionOperationTableau AOption) {
    auto modifier = [&](Cardinal ANumero) {
        Base().Xi<TXiPonderation>().VerifierExistence(ANumeroPonderation);
        return ModifierReference(ANumero, &TypeCours::NumeroPonderationT2, ANumeroPonderation, ADomaineTraitement);
    };
    return SurLesCours(TO_CoursPonderationT2, ATableauCours, AOption, modifier, &ATableauCoursDest);
}

Ref<IResultat> TServiceCours::ModifierTypologieTableau(std::span<const Cardinal> ATableauCours,
                                                       Cardinal ANumeroTypologie, const TypeDomaine& ADomaineTraitement,
                                                       TableauCardinal& ATableauCoursDest,
                                                       TypeOptionOperationTableau AOption) {
    auto modifier = [&](Cardinal ANumero) {
        Base().Xi<TXiTypologieCours>().VerifierExistence(ANumeroTypologie);
        return ModifierReference(ANumero, &TypeCours::NumeroTypologie, ANumeroTypologie, ADomaineTraitement);
    };
    return SurLesCours(TO_CoursTypologie, ATableauCours, AOption, modifier, &ATableauCoursDest);
}

// 0 takes the site away.
Ref<IResultat> TServiceCours::ModifierSiteTableau(std::span<const Cardinal> ATableauCours, Cardinal ANumeroSite,
                                                  const TypeDomaine& ADomaineTraitement,
                                                  TableauCardinal& ATableauCoursDest,
                                                  TypeOptionOperationTableau AOption) {
    auto modifier = [&](Cardinal ANumero) {
        VerifierArticleOuZero<TXiSite>(ANumeroSite);
        return ModifierReference(ANumero, &TypeCours::NumeroSite, ANumeroSite, ADomaineTraitement);
    };
    return SurLesCours(TO_CoursSite, ATableauCours, AOption, modifier, &ATableauCoursDest);
}

Ref<IResultat> TServiceCours::ModifierMemoTableau(std::span<const Cardinal> ATableauCours, const Chaine& AMemo,
                                                  const TypeDomaine& ADomaineTraitement,
                                                  TableauCardinal& ATableauCoursDest,
                                                  TypeOptionOperationTableau AOption) {
    auto modifier = [&](Cardinal ANumero) {
        ExigerDroit(DroitModifierCours());
        Xi().VerifierExistence(ANumero);
        if (!Xi().EstCoursPere(ANumero) && Xi().TexteMemo(ANumero, MemoTelQuel) == AMemo)
            return ANumero;
        return ModifierSurSemaines(ANumero, ADomaineTraitement,
                                   [&](Cardinal APorteur) { DonnerMemo(APorteur, AMemo); });
    };
    return SurLesCours(TO_CoursMemo, ATableauCours, AOption, modifier, &ATableauCoursDest);
}

void TServiceCours::ModifierMatiere(Cardinal ANumeroCours, Cardinal ANumeroMatiere,
                                    const TypeDomaine& ADomaineTraitement, Cardinal& ANumeroCoursDest) {
    ANumeroCoursDest = SurUnCours(TO_CoursMatiere, ANumeroCours, [&] {
        ExigerDroit(DroitModifierCours() && !EstCoursProtege(ANumeroCours));
        Base().Xi<TXiMatiere>().VerifierExistence(ANumeroMatiere);
        if (ADomaineTraitement.EstDisjoint(DomaineEffectif(Xi().GetArticleOuErreur(ANumeroCours))))
            Refuser<TResultatBaseModificationHorsDomaine>();
        return ModifierSurSemaines(ANumeroCours, ADomaineTraitement, [&](Cardinal APorteur) {
            Changer<TXiCours>(APorteur, [&](TypeCours& ACours) { ACours.NumeroMatiere = ANumeroMatiere; });
        });
    });
}

// The subject that a family shows. The courses that are no parents stay as they are.
Ref<IResultat> TServiceCours::ModifierMatiereTableauPere(std::span<const Cardinal> ATableauCours,
                                                         Cardinal ANumeroMatiere, TypeOptionOperationTableau AOption) {
    return SurLesCours(TO_CoursMatiere, ATableauCours, AOption, [&](Cardinal ANumero) {
        ExigerDroit(DroitModifierCours());
        Base().Xi<TXiMatiere>().VerifierExistence(ANumeroMatiere);
        if (Xi().GetArticleOuErreur(ANumero).ParenteCours != CoursPere)
            return;
        ExigerSemainesModifiables(ANumero);
        Changer<TXiCours>(ANumero, [&](TypeCours& ACours) { ACours.NumeroMatiere = ANumeroMatiere; });
    });
}

Ref<IResultat> TServiceCours::ModifierEffectifTableau(std::span<const Cardinal> ATableauCours, Cardinal AEffectif,
                                                      TypeOptionOperationTableau AOption) {
    return SurLesCours(TO_CoursEffectif, ATableauCours, AOption, [&](Cardinal ANumero) {
        ExigerDroit(DroitModifierCours());
        ExigerSemainesModifiables(ANumero);
        auto modifier = [&](TypeCours& ACours) { ACours.EffectifCours = AEffectif; };
        ModifierCoursEtFils(ANumero, modifier);
        Changer<TXiCours>(TRequetesCours(Base()).CoursPere(ANumero), modifier);
    });
}

Ref<IResultat> TServiceCours::ModifierStatusExportVindalorTableau(std::span<const Cardinal> ATableauCours,
                                                                  TypeStatusExportationVindalor AStatusExportVindalor,
                                                                  TypeOptionOperationTableau AOption) {
    return SurLesCours(TO_CoursStatusExportVindalor, ATableauCours, AOption, [&](Cardinal ANumero) {
        ExigerDroit(DroitModifierCours() && !EstCoursProtege(ANumero));
        if (Xi().GetArticleOuErreur(ANumero).ParenteCours != CoursFils)
            ModifierCoursEtFils(ANumero,
                                [&](TypeCours& ACours) { ACours.StatusExportationVindalor = AStatusExportVindalor; });
    });
}

Ref<IResultat> TServiceCours::ModifierRegroupementTableau(std::span<const Cardinal> ATableauCours,
                                                          Cardinal ANumeroRegroupementCours,
                                                          TypeOptionOperationTableau AOption) {
    return SurLesCours(TO_CoursNoGroupe, ATableauCours, AOption, [&](Cardinal ANumero) {
        ExigerDroit(DroitModifierCours());
        const Cardinal ancien = Xi().GetArticleOuErreur(ANumero).NumeroRegroupement;
        ModifierCoursEtFils(ANumero, [&](TypeCours& ACours) { ACours.NumeroRegroupement = ANumeroRegroupementCours; });
        if (ancien && Xi().CoursDuRegroupement(ancien).empty())
            SupprimerRegroupement(Proxies(), ancien);
    });
}

Ref<IResultat> TServiceCours::ModifierRespecterPausesTableau(std::span<const Cardinal> ATableauCours,
                                                             Boolean ARespecterPauses,
                                                             TypeOptionOperationTableau AOption) {
    return SurLesCours(TO_CoursRespecterPauses, ATableauCours, AOption, [&](Cardinal ANumero) {
        ExigerSemainesModifiables(ANumero);
        if (Xi().EstCoursFils(ANumero))
            Refuser<TResultatBaseContexteIncorrect>();
        ModifierCoursEtFils(ANumero, [&](TypeCours& ACours) { ACours.RespecterPauses = ARespecterPauses; });
    });
}

void TServiceCours::ChangerAppelOblig(Cardinal ACours, bool AAppelOblig) {
    ExigerDroit(DroitModifierCours() && !EstCoursProtege(ACours));
    ExigerSemainesModifiables(ACours);
    ModifierCoursEtFils(ACours, [&](TypeCours& AArticle) { AArticle.AppelOblig = AAppelOblig; });
    if (Xi().EstCoursFils(ACours))
        ReconstruireCoursPere(TRequetesCours(Base()).CoursPere(ACours));
}

void TServiceCours::ModifierAppelOblig(Cardinal ANumeroCours, Boolean AAppelOblig) {
    auto operation = Operation(TO_CoursAppelOblig);
    EnTransaction([&] {
        ChangerAppelOblig(ANumeroCours, AAppelOblig);
        Notifier(TO_CoursAppelOblig, ANumeroCours);
    });
}

Ref<IResultat> TServiceCours::ModifierAppelObligTableau(std::span<const Cardinal> ATableauCours, Boolean AAppelOblig,
                                                        TypeOptionOperationTableau AOption) {
    return SurLesCours(TO_CoursAppelOblig, ATableauCours, AOption,
                       [&](Cardinal ANumero) { ChangerAppelOblig(ANumero, AAppelOblig); });
}

void TServiceCours::AffecterCursus(Cardinal ANumeroCours, Cardinal ANumeroCursus) {
    ExigerSemainesModifiables(ANumeroCours);
    TypeRelationCoursCursus relation{.NumeroCours = ANumeroCours, .NumeroCursus = ANumeroCursus};
    Base().Xi<TXiRelationCoursCursus>().Creer(relation);
}

void TServiceCours::ChangerCursus(Cardinal ACours, std::span<const Cardinal> AAjoutes,
                                  std::span<const Cardinal> AEnleves) {
    ExigerSemainesModifiables(ACours);
    auto& relations = Base().Xi<TXiRelationCoursCursus>();
    Xi().ReecrireCours(ACours);
    for (Cardinal cursus : AEnleves) {
        if (Cardinal relation = relations.RelationCoursCursus(ACours, cursus))
            relations.Supprimer(relation);
    }
    for (Cardinal cursus : AAjoutes) {
        if (!relations.RelationCoursCursus(ACours, cursus))
            AffecterCursus(ACours, cursus);
    }
}

void TServiceCours::ModifierCursus(Cardinal ANumeroCours, std::span<const Cardinal> ACursusAjoutes,
                                   std::span<const Cardinal> ACursusEnleves) {
    auto operation = Operation(TO_CoursCursusAssocies);
    EnTransaction([&] {
        ChangerCursus(ANumeroCours, ACursusAjoutes, ACursusEnleves);
        Notifier(TO_CoursCursusAssocies, ANumeroCours);
    });
}

Ref<IResultat> TServiceCours::ModifierCursusTableau(std::span<const Cardinal> ATableauCours,
                                                    std::span<const Cardinal> ACursusAjoutes,
                                                    std::span<const Cardinal> ACursusEnleves,
                                                    TypeOptionOperationTableau AOption) {
    return SurLesCours(TO_CoursCursusAssocies, ATableauCours, AOption,
                       [&](Cardinal ANumero) { ChangerCursus(ANumero, ACursusAjoutes, ACursusEnleves); });
}
