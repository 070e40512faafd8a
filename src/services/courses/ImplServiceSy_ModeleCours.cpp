#include "interfaces/courses/ServiceSy_ModeleCours.h"
#include "objects/tables/courses/TableSy_ModeleCours.h"
#include "objects/tables/courses/TableSy_ProtectionModeleCours.h"
#include "objects/tables/courses/TableSy_RelationModeleCoursFamille.h"
#include "objects/tables/resources/TableSy_SousFamille.h"
#include "objects/tables/staff/TableSy_CopieGroupeUtilisateur.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "services/engine/ServiceSy.h"

struct TServiceModeleCours : ServiceSy<IServiceModeleCours, TXiModeleCours> {
    using ServiceSy::ServiceSy;

    void Creer(const Chaine& ANom, Cardinal& ANumeroCree) override {
        TypeModeleCours modele = ArticleVide();
        modele.Nom = ANom;
        ANumeroCree = Xi().Creer(modele);
    }

    void AvantModification(Cardinal ANumero) { VerifierArticleModifiable(Xi(), ANumero); }
    CHAMP(ModifierNom, Nom)
    CHAMP(ModifierProprietaire, ProprietaireModele)
    TABLEAU(ModifierProprietaireTableau, ModifierProprietaire)
    CHAMP(ModifierTypologieCours, NumeroTypologie)
    CHAMP(ModifierStatutExportVindalor, StatutExportationVindalor)
    CHAMP(ModifierRespectDesPauses, RespectDesPauses)
    CHAMP(ModifierPresenceObligatoire, PresenceObligatoire)
    CHAMP(ModifierPonderation, NumeroPonderation)
    CHAMP(ModifierSiteCours, NumeroSite)
    CHAMP(ModifierEffectif, Effectif)
    CHAMP(ModifierMemoCours, Memo)

    void ModifierIndisposEtVoeux(Cardinal ANumero, std::span<const Integer> AIndispos,
                                 std::span<const Integer> AVoeux) override {
        AvantModification(ANumero);
        ModifierChamps(ANumero, [&](TypeModeleCours& A) {
            A.IndispoParDefaut = AIndispos;
            A.VoeuParDefaut = AVoeux;
        });
    }
    void ModifierPlacement(Cardinal ANumero, Boolean ACoursMobile, TypeGenreFractionnement AFractionnement) override {
        AvantModification(ANumero);
        ModifierChamps(ANumero, [&](TypeModeleCours& A) {
            A.CoursMobile = ACoursMobile;
            A.Fractionnement = AFractionnement;
        });
    }

    void ModifierRubriques(Cardinal ANumero, std::span<const Cardinal> ASousFamilles,
                           TypeOptionOperationTableau AOption) override {
        AvantModification(ANumero);
        auto& rubriques = Base().Xi<TXiRelationModeleCoursFamille>();
        EnTransaction([&] {
            SupprimerTous(rubriques, rubriques.SousFamillesDuModele(ANumero));
            SurTableau(Base().Xi<TXiSousFamille>(), Modification, ASousFamilles, AOption, [&](Cardinal ASousFamille) {
                TypeRelationModeleCoursFamille rubrique{.NumeroModeleCours = ANumero,
                                                        .NumeroSousFamille = ASousFamille};
                if (!rubriques.RelationModeleSousFamille(ANumero, ASousFamille))
                    rubriques.Creer(rubrique);
            });
        });
    }

    void ModifierProtectionCours(Cardinal ANumero, TypeProtectionAcces AProtection) override {
        AvantModification(ANumero);
        if (Xi().GetArticleOuErreur(ANumero).ProtectionCours == AProtection)
            return;
        ModifierChamps(ANumero, [&](TypeModeleCours& A) {
            A.ProtectionCours = AProtection;
            A.AccesLimiteUtilProfil = A.AccesLimiteUtilProfil || AProtection == AccesProtege;
        });
    }
    void ModifierAccesLimiteUtilProfil(Cardinal ANumero, Boolean AAccesLimite) override {
        AvantModification(ANumero);
        if (Xi().GetArticleOuErreur(ANumero).AccesLimiteUtilProfil == AAccesLimite)
            return;
        EnTransaction([&] {
            if (AAccesLimite)
                SupprimerTous(Protections(), Protections().ProtectionsDuModele(ANumero));
            ModifierChamps(ANumero, [&](TypeModeleCours& A) { A.AccesLimiteUtilProfil = AAccesLimite; });
        });
    }

    // A group takes the place of its users.
    void AjouterAdministre(Cardinal ANumero, TypeGenreAdministre AGenre, Cardinal AAdministre) override {
        AvantModification(ANumero);
        if (Protections().ProtectionModeleAdministre(ANumero, {AGenre, AAdministre}))
            return;
        EnTransaction([&] {
            if (AGenre == Grp) {
                SupprimerTous(Protections(), Protections().Selectionner(Protections().ProtectionsDuModele(ANumero),
                                                                        [&](const TypeProtectionModeleCours& A) {
                                                                            return EstDuGroupe(A.Administre,
                                                                                               AAdministre);
                                                                        }));
            }
            TypeProtectionModeleCours protection{.NumeroModeleCours = ANumero, .Administre = {AGenre, AAdministre}};
            Protections().Creer(protection);
        });
    }
    void EnleverAdministre(Cardinal ANumero, TypeGenreAdministre AGenre, Cardinal AAdministre) override {
        AvantModification(ANumero);
        Protections().Supprimer(Protections().ProtectionModeleAdministre(ANumero, {AGenre, AAdministre}));
    }

    void Supprimer(Cardinal ANumero) override {
        EnTransaction([&] {
            VerifierArticleSupprimable(Xi(), ANumero);
            auto& rubriques = Base().Xi<TXiRelationModeleCoursFamille>();
            SupprimerTous(rubriques, rubriques.SousFamillesDuModele(ANumero));
            SupprimerTous(Protections(), Protections().ProtectionsDuModele(ANumero));
            Xi().Supprimer(ANumero);
        });
    }
    TABLEAU_SUPPRESSION(SupprimerTableau, Supprimer)

private:
    TXiProtectionModeleCours& Protections() const { return Base().Xi<TXiProtectionModeleCours>(); }

    bool EstDuGroupe(TypeAdministre AAdministre, Cardinal AGroupe) const {
        return AAdministre.Genre == User &&
               Base().Xi<TXiCopieUtilisateur>().GetArticleOuVide(AAdministre.NumeroAdministre).NoCopieGroupe == AGroupe;
    }
};
CLASSE_SERVICE(TServiceModeleCours)
