/*
 * Keeps families, the kinds of elements that each classifies, and the relations that place
 * elements in sub-families. Methods that change relations first open a user operation with
 * DebuterOperation. Their writes then go through CreerRelation and SupprimerRelation, which also
 * signal the courses concerned. A relation holds both its sub-family and its family, and
 * FamilleDeGenre finds the second from the first, refusing a kind that the family doesn't
 * classify.
 */
#include "interfaces/resources/ServiceSy_Famille.h"
#include "interfaces/resources/ServiceSy_SousFamille.h"
#include "interfaces/results/ResultatBaseSy.h"
#include "objects/tables/resources/TableSy_Famille.h"
#include "objects/tables/resources/TableSy_RelationFamille.h"
#include "objects/tables/resources/TableSy_SousFamille.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "rules/courses/ObservateurOperationsUtilisateur.h"
#include "rules/courses/SupOperationUtilisateur.h"
#include "services/engine/ServiceSy.h"

struct TServiceFamille : ServiceSy<IServiceFamille, TXiFamille> {
    using ServiceSy::ServiceSy;

    void Creer(TypeGenresFamilles AGenres, const Chaine& ANom, Cardinal& ANumeroCree) override {
        TypeFamille famille = ArticleVide();
        famille.Genres = AGenres;
        famille.Nom = ANom;
        ANumeroCree = Xi().Creer(famille);
    }

    void AvantModification(Cardinal ANumero) { VerifierArticleModifiable(Xi(), ANumero); }
    CHAMP(ModifierNom, Nom)
    CHAMP(ModifierPublication, EstPublie)
    CHAMP(ModifierProprietaire, Proprietaire)
    TABLEAU(ModifierProprietaireTableau, ModifierProprietaire)

    void Supprimer(Cardinal ANumero) override {
        // Declared outside the transaction, so it is released only after the transaction is over.
        auto operation = DebuterOperation();
        EnTransaction([&] {
            VerifierArticleSupprimable(Xi(), ANumero);
            // Relations go first, then sub-families, then the family, since a relation names both
            // and a sub-family names its family.
            for (Cardinal relation : Relations().RelationsDeLaFamille(ANumero))
                SupprimerRelation(relation);
            GetService<IServiceSousFamille>(Proxies())->SupprimerTableau(
                SousFamilles().SousFamillesDeLaFamille(ANumero), OOT_AnnulerSiErreur);
            Xi().Supprimer(ANumero);
        });
    }
    TABLEAU_SUPPRESSION(SupprimerTableau, Supprimer)

    // The kinds of elements that it classifies.
    void AjouterGenre(Cardinal ANumero, TypeGenreFamilles AGenre) override {
        ModifierChamps(ANumero, [&](TypeFamille& AFamille) { AFamille.Genres += AGenre; });
    }
    // Takes the kind off without looking at the relations; EnleverGenreInutilise is the one that
    // checks them.
    void EnleverGenre(Cardinal ANumero, TypeGenreFamilles AGenre) override {
        ModifierChamps(ANumero, [&](TypeFamille& AFamille) { AFamille.Genres -= AGenre; });
    }
    // A kind that can't go stays, and the others change all the same; but a family keeps one.
    Ref<IResultat> ModifierGenres(Cardinal ANumero, TypeGenresFamilles AAjoutes, TypeGenresFamilles ASoustraits,
                                  TypeOptionOperationTableau AOption) override {
        // A copy of the kinds before any change. Both the choice of changes and their direction
        // rest on it, so it must not follow the article.
        const TypeGenresFamilles actuels = Xi().GetArticleOuErreur(ANumero).Genres;
        std::vector<TypeGenreFamilles> changements;
        for (auto genre = GF_Matieres; genre <= GF_Cours; genre = TypeGenreFamilles(genre + 1)) {
            // A present kind changes only if it is in ASoustraits, an absent one only if it is in
            // AAjoutes. A family with GF_Matieres, given GF_Matieres and GF_Cours to add and
            // GF_Matieres to remove, loses the first and gains the second.
            if (actuels.Contient(genre) ? ASoustraits.Contient(genre) : AAjoutes.Contient(genre))
                changements.push_back(genre);
        }
        Ref<IResultat> resultat;
        EnTransaction([&] {
            // SurTableau passes only a number, so rang finds the kind that goes with each call.
            // This holds as long as there is one call for each entry, in order.
            auto changer = [&, rang = std::size_t(0)](Cardinal AFamille) mutable {
                TypeGenreFamilles genre = changements[rang++];
                actuels.Contient(genre) ? EnleverGenreInutilise(AFamille, genre) : AjouterGenre(AFamille, genre);
            };
            // The family is repeated once for each change: three changes to family 12 give 12, 12,
            // 12.
            resultat = SurTableau(Suppression, TableauCardinal(changements.size(), ANumero), AOption, changer);
            // Looked at only after all the changes, because replacing GF_Matieres by GF_Cours
            // leaves the family without a kind for a moment. Refusing inside the transaction gives
            // up the other changes too.
            if (Xi().GetArticle(ANumero)->Genres.EstVide())
                Refuser<TResultatBaseModificationElementImpossible>();
        });
        return resultat;
    }
    Ref<IResultat> ModifierGenresTableau(std::span<const Cardinal> ANumeros, TypeGenresFamilles AAjoutes,
                                         TypeGenresFamilles ASoustraits, TypeOptionOperationTableau AOption) override {
        // AOption serves twice, for the run over the families and for the kinds within each.
        return SurTableau(Modification, ANumeros, AOption,
                          [&](Cardinal ANumero) { return ModifierGenres(ANumero, AAjoutes, ASoustraits, AOption); });
    }
    void EnleverGenreInutilise(Cardinal ANumero, TypeGenreFamilles AGenre) {
        if (AGenre == GF_Matieres && !Xi().EstModifiable(ANumero))
            Refuser<TResultatBaseModifArticleParDefautFamilles>();
        // A relation left under a kind that the family has lost could no longer be removed by
        // EnleverSousFamilleAElement, as FamilleDeGenre would refuse it.
        if (!Relations().RelationsDeLaFamilleDuGenre(ANumero, AGenre).empty())
            Refuser<TResultatBaseModificationElementImpossible>();
        EnleverGenre(ANumero, AGenre);
    }

    // The places of elements in sub-families.
    void AjouterSousFamilleAElement(Cardinal ASousFamille, TypeGenreFamilles AGenre, Cardinal AElement,
                                    Cardinal& ANumeroCree) override {
        auto operation = DebuterOperation();
        ANumeroCree = CreerRelation({.NumeroElement = AElement,
                                     .GenreFamille = AGenre,
                                     .NumeroFamille = FamilleDeGenre(ASousFamille, AGenre),
                                     .NumeroSousFamille = ASousFamille});
    }
    void EnleverSousFamilleAElement(Cardinal ASousFamille, TypeGenreFamilles AGenre, Cardinal AElement) override {
        auto operation = DebuterOperation();
        // Relation gives 0 when the element isn't in the sub-family, and GetArticleOuErreur in
        // SupprimerRelation then has to answer for it.
        SupprimerRelation(Relation(ASousFamille, AGenre, AElement));
    }
    Ref<IResultat> EnleverSousFamillesAElementDuGenre(TypeGenreFamilles AGenre, Cardinal AElement,
                                                      TypeOptionOperationTableau AOption) override {
        return SupprimerTableauRelationsFamille(Relations().RelationsDeLElement(AElement, AGenre), AOption);
    }
    Ref<IResultat> SupprimerTableauRelationsFamille(std::span<const Cardinal> ARelations,
                                                    TypeOptionOperationTableau AOption) override {
        auto operation = DebuterOperation();
        return SurTableau(Relations(), Suppression, ARelations, AOption,
                          [&](Cardinal ARelation) { SupprimerRelation(ARelation); });
    }

    // Puts each element in all of AVertes, leaves AGrises as they are, and takes it out of the
    // rest. An element in 1, 2 and 3, with 3 and 4 green and 2 grey, leaves 1, enters 4 and keeps
    // 2 and 3.
    Ref<IResultat> AffecterSousFamillesElements(TypeGenreFamilles AGenre, std::span<const Cardinal> AElements,
                                                std::span<const Cardinal> AVertes, std::span<const Cardinal> AGrises,
                                                TypeOptionOperationTableau AOption) override {
        auto operation = DebuterOperation();
        // Of each element, the sub-families that it leaves, then those that it must be in.
        struct Changement {
            Cardinal Element;
            bool Dedans;
        };
        std::vector<Changement> changements;
        TableauCardinal sousFamilles;
        for (Cardinal element : AElements) {
            for (Cardinal actuelle : Relations().SousFamillesDeLElement(element, AGenre)) {
                // Sub-families whose family doesn't classify this kind are passed over; Placer
                // would be refused on them.
                bool concernee = Xi().FamilleConcerneGenre(SousFamilles().GetArticle(actuelle)->NumeroFamille, AGenre);
                if (concernee && !std::ranges::count(AVertes, actuelle) && !std::ranges::count(AGrises, actuelle))
                    sousFamilles.push_back(actuelle);
            }
            // Fills only the new entries, which keeps changements in step with sousFamilles. If
            // the first element leaves one and has two green, entry 0 is false, 1 and 2 are true,
            // and the next element starts at 3.
            changements.resize(sousFamilles.size(), {element, false});
            sousFamilles.insert(sousFamilles.end(), AVertes.begin(), AVertes.end());
            changements.resize(sousFamilles.size(), {element, true});
        }
        // The same pairing by rank as in ModifierGenres: sousFamilles must be run through in
        // order, with one call each.
        auto appliquer = [&, rang = std::size_t(0)](Cardinal ASousFamille) mutable {
            const Changement& changement = changements[rang++];
            Placer(changement.Element, AGenre, ASousFamille, changement.Dedans);
        };
        return SurTableau(SousFamilles(), Modification, sousFamilles, AOption, appliquer);
    }
    // Acts only where the present state differs from the wanted one, so a green sub-family that
    // the element already has gets no second relation.
    void Placer(Cardinal AElement, TypeGenreFamilles AGenre, Cardinal ASousFamille, bool ADedans) {
        Cardinal actuelle = Relation(ASousFamille, AGenre, AElement), numero = 0;
        if (actuelle && !ADedans)
            SupprimerRelation(actuelle);
        if (!actuelle && ADedans)
            AjouterSousFamilleAElement(ASousFamille, AGenre, AElement, numero);
    }

    void DupliquerPourLElementDuGenre(Cardinal AElement, TypeGenreFamilles AGenre, Cardinal ANouvelElement) override {
        auto operation = DebuterOperation();
        EnTransaction([&] {
            for (Cardinal relation : Relations().RelationsDeLElement(AElement, AGenre)) {
                TypeRelationFamille copie = *Relations().GetArticle(relation);
                copie.NumeroElement = ANouvelElement;
                // The whole relation, with the new element, is the key. What is already there is
                // skipped, so copying an element onto itself creates nothing.
                if (!Relations().ParElementFamilleGenreSousFamille.Chercher(copie))
                    CreerRelation(copie);
            }
        });
    }

private:
    // Callers hold the returned object in a local until they return, so that it covers all their
    // changes. Operations nest: Placer reaches AjouterSousFamilleAElement, which opens one inside
    // that of AffecterSousFamillesElements.
    TNotifieurDebutFinOperationCours DebuterOperation() const {
        return TOperationUtilisateur::SetOperation(TO_CoursFamille, Base().Xi<TXiCours>(), dmUtilisateur,
                                                   Base().Xi<TXiCopieUtilisateur>().CopieUtilisateurConnecte());
    }
    // Only for GF_Cours is NumeroElement the number of a course.
    static void Signaler(const TypeRelationFamille& ARelation) {
        if (ARelation.GenreFamille == GF_Cours)
            NotifierOperationUtilisateur(TO_CoursFamille, true, ARelation.NumeroElement);
    }

    // That of the sub-family, which must classify such elements.
    Cardinal FamilleDeGenre(Cardinal ASousFamille, TypeGenreFamilles AGenre) const {
        Cardinal famille = SousFamilles().GetArticleOuErreur(ASousFamille).NumeroFamille;
        if (!Xi().FamilleConcerneGenre(famille, AGenre))
            Refuser<TResultatBaseContexteIncorrect>();
        return famille;
    }
    // The number of the relation, or 0 when there is none. It refuses, rather than giving 0, when
    // the family doesn't classify the kind.
    Cardinal Relation(Cardinal ASousFamille, TypeGenreFamilles AGenre, Cardinal AElement) const {
        return Relations().ParElementFamilleGenreSousFamille.Chercher(
            {.NumeroElement = AElement,
             .GenreFamille = AGenre,
             .NumeroFamille = FamilleDeGenre(ASousFamille, AGenre),
             .NumeroSousFamille = ASousFamille});
    }
    Cardinal CreerRelation(TypeRelationFamille ARelation) {
        // A parent course gets no relation of its own. The kind is tested first, since for other
        // kinds the same number means another element.
        if (ARelation.GenreFamille == GF_Cours && Base().Xi<TXiCours>().EstCoursPere(ARelation.NumeroElement))
            Refuser<TResultatBaseModificationElementImpossible>();
        Cardinal numero = Relations().Creer(ARelation);
        Signaler(ARelation);
        return numero;
    }
    void SupprimerRelation(Cardinal ARelation) {
        // Copied before the deletion, as Signaler still needs its kind and element afterwards.
        const TypeRelationFamille relation = Relations().GetArticleOuErreur(ARelation);
        Relations().Supprimer(ARelation);
        Signaler(relation);
    }

    TXiSousFamille& SousFamilles() const { return Base().Xi<TXiSousFamille>(); }
    TXiRelationFamille& Relations() const { return Base().Xi<TXiRelationFamille>(); }
};
CLASSE_SERVICE(TServiceFamille)
