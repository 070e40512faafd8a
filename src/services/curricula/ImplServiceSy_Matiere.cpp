#include "interfaces/curricula/ServiceSy_IncompatibiliteMatieres.h"
#include "interfaces/curricula/ServiceSy_Matiere.h"
#include "interfaces/curricula/ServiceSy_MatiereCursus.h"
#include "interfaces/resources/ServiceSy_Ressource.h"
#include "interfaces/results/ResultatBaseSy.h"
#include "objects/parameters/ParametresSy_Temps.h"
#include "objects/tables/curricula/TableSy_Matiere.h"
#include "objects/tables/curricula/TableSy_MatiereCursus.h"
#include "objects/tables/curricula/TableSy_RelationMatieres.h"
#include "objects/tables/curricula/TableSy_RelationProgrammeRessource.h"
#include "objects/tables/curricula/TableSy_RelationRessourceMatiere.h"
#include "rules/TexteExact.h"
#include "services/engine/ServiceSy.h"
#include "services/resources/FamillesDesElements.h"

struct TServiceMatiere : ServiceSy<IServiceMatiere, TXiMatiere> {
    using ServiceSy::ServiceSy;

    // Two courses of one subject exclude each other, but for the two subjects that stand for none.
    void Creer(const Chaine& ACode, const Chaine& ALibelle, TColor ACouleur, Cardinal& ANumeroCree) override {
        ExigerDroit(DroitCreerMatiere());
        TypeMatiere matiere = ArticleVide();
        matiere.CodeMatiere = ACode;
        matiere.Libelle = ALibelle;
        matiere.CouleurMatiere = ACouleur;
        EnTransaction([&] {
            ANumeroCree = Xi().Creer(matiere);
            Cardinal relation = 0;
            if (ALibelle != LibelleMatiereReservationDeSalles() && ALibelle != LibelleMatiereAPreciser())
                GetService<IServiceIncompatibiliteMatieres>(Proxies())->Creer(ANumeroCree, ANumeroCree, relation);
        });
    }

    void AvantModification(Cardinal ANumero) {
        ExigerDroit(DroitModifierMatiere());
        VerifierArticleModifiable(Xi(), ANumero);
    }
    CHAMP(ModifierCoeff, CoeffCCCA)
    CHAMP(ModifierCouleur, CouleurMatiere)
    CHAMP(ModifierPublication, EstPublie)
    CHAMP(ModifierNonImprimable, NonImprimable)
    CHAMP(ModifierProprio, Proprietaire)
    TABLEAU(ModifierMHJDuTableau, ModifierMaxHeuresJour)
    TABLEAU(ModifierMHHDuTableau, ModifierMaxHeuresHebdo)
    TABLEAU(ModifierCouleurTableau, ModifierCouleur)
    TABLEAU(ModifierPublicationTableau, ModifierPublication)
    TABLEAU(ModifierProprioTableau, ModifierProprio)

    void ModifierCode(Cardinal ANumero, const Chaine& ACode) override {
        ModifierTexte(ANumero, &TypeMatiere::CodeMatiere, ACode);
    }
    void ModifierLibelle(Cardinal ANumero, const Chaine& ALibelle) override {
        ModifierTexte(ANumero, &TypeMatiere::Libelle, ALibelle);
    }
    void ModifierNomComplet(Cardinal ANumero, const Chaine& ANomComplet) override {
        ModifierTexte(ANumero, &TypeMatiere::NomComplet, ANomComplet);
    }
    void ModifierChampsImportation(Cardinal ANumero, const Chaine& ACode, const Chaine& ALibelle,
                                   const Chaine& ALibelleLong, Integer AMaxHeuresJour, Integer AMaxHeuresHebdo,
                                   const Chaine& AIdentifiant) override {
        AvantModification(ANumero);
        ModifierChamps(ANumero, [&](TypeMatiere& A) {
            A.CodeMatiere = ACode;
            A.Libelle = ALibelle;
            A.NomComplet = ALibelleLong;
            A.MaxHeuresJour = AMaxHeuresJour;
            A.MaxHeuresHebdo = AMaxHeuresHebdo;
            A.Identifiant = AIdentifiant;
        });
    }

    // One that is taken is refused, even by the subject itself.
    void ModifierIdentifiant(Cardinal ANumero, const Chaine& AIdentifiant) override {
        AvantModification(ANumero);
        if (ChercherTexteExact(Xi(), Xi().ParIdentifiant, {.Identifiant = AIdentifiant}, &TypeMatiere::Identifiant))
            Refuser<TResultatBaseIdentifiantDejaAffecte>();
        ModifierChamps(ANumero, [&](TypeMatiere& A) { A.Identifiant = AIdentifiant; });
    }
    Ref<IResultat> EffacerIdentifiantTableau(std::span<const Cardinal> ANumeros,
                                             TypeOptionOperationTableau AOption) override {
        return SurTableau(Modification, ANumeros, AOption, [&](Cardinal ANumero) { ModifierIdentifiant(ANumero, {}); });
    }

    void ModifierMaxHeuresJour(Cardinal ANumero, Integer AMaximum) override {
        ModifierMaximum(ANumero, &TypeMatiere::MaxHeuresJour, AMaximum, Grille().PlacesParJour);
    }
    void ModifierMaxHeuresHebdo(Cardinal ANumero, Integer AMaximum) override {
        ModifierMaximum(ANumero, &TypeMatiere::MaxHeuresHebdo, AMaximum, Grille().NbPlacesGrille());
    }

    Ref<IResultat> Supprimer(Cardinal ANumero) override {
        ExigerDroit(DroitSupprimerMatiere());
        if (MatiereUtiliseeParCours(Base(), ANumero))
            Refuser<TResultatBaseSuppressionElementImpossible>();
        EnTransaction([&] {
            auto& associations = Base().Xi<TXiRelationProgrammeRessource>();
            SupprimerTous(associations, associations.RelationsDeLaMatiere(ANumero));
            GetService<IServiceIncompatibiliteMatieres>(Proxies())->SupprimerTableau(
                Base().Xi<TXiRelationMatieres>().RelationsDeLaMatiere(ANumero), OOT_AnnulerSiErreur);
            GetService<IServiceMatiereCursus>(Proxies())->SupprimerTableau(
                Base().Xi<TXiMatiereCursus>().MatieresCursusDeLaMatiere(ANumero), OOT_AnnulerSiErreur);
            RetirerDesFamilles(Proxies(), Base(), GF_Matieres, ANumero);
            RetirerDesRessources(ANumero);
            Xi().Supprimer(ANumero);
        });
        return nullptr;
    }
    TABLEAU_SUPPRESSION(SupprimerTableau, Supprimer)

private:
    TypeGrilleTemps Grille() const { return Base().Parametres<TParametresTemps>().Grille(); }

    void ModifierTexte(Cardinal ANumero, Chaine TypeMatiere::*AChamp, const Chaine& ATexte) {
        AvantModification(ANumero);
        if (Xi().GetArticleOuErreur(ANumero).*AChamp != ATexte)
            ModifierChamps(ANumero, [&](TypeMatiere& A) { A.*AChamp = ATexte; });
    }
    void ModifierMaximum(Cardinal ANumero, Integer TypeMatiere::*AChamp, Integer AMaximum, Integer ANbPlaces) {
        AvantModification(ANumero);
        if (AMaximum < 0 || AMaximum > ANbPlaces)
            Refuser<TResultatBaseModificationElementImpossible>();
        ModifierChamps(ANumero, [&](TypeMatiere& A) { A.*AChamp = AMaximum; });
    }

    // A class that shows it in place of another subject shows that one again.
    void RetirerDesRessources(Cardinal AMatiere) {
        const auto& relations = Base().Xi<TXiRelationRessourceMatiere>();
        TypeEnsembleCardinal concernees = relations.RelationsDeLaMatiere(AMatiere);
        concernees.Add(relations.ParMatierePersoGenreRessource.ListeNumeros({.NumeroMatierePerso = AMatiere}, 1));
        for (Cardinal numero : concernees) {
            TypeRelationRessourceMatiere relation = relations.GetArticleOuErreur(numero);
            GetService<IServiceRessource>(Proxies())->EnleverMatiere(relation.NumeroRessource, relation.GenreRessource,
                                                                     relation.NumeroMatiere);
        }
    }
};
CLASSE_SERVICE(TServiceMatiere)
