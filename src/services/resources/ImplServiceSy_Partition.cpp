/*
 * Creates, copies, renames and deletes the partitions of a class. The partition itself is written
 * here, while its parts are resources and go through IServiceRessource. Creating, renaming and
 * deleting each end with RecolorerPartitionsDeClasse, in the same transaction as the change. The
 * methods for several classes or partitions repeat the single one through the table helpers.
 */
#include "interfaces/resources/ServiceSy_Partition.h"
#include "interfaces/resources/ServiceSy_Ressource.h"
#include "objects/tables/resources/TableSy_Partition.h"
#include "objects/tables/resources/TableSy_RelationRessourcePartition.h"
#include "platform/text/Nombres.h"
#include "services/engine/ServiceDonnee.h"

struct TServicePartition : ServiceSy<IServicePartition, TXiPartition, TServiceDonnee> {
    using ServiceSy::ServiceSy;

    // A list keeps the first one that it gets.
    void RecenserService() override {
        // When the proxies already have a service under this Id, this one doesn't register.
        if (!Proxies().ProxyRecense(IServicePartition::Id))
            ServiceSy::RecenserService();
    }

    void Creer(const Chaine& ANom, Cardinal AClasse, Cardinal& ANumeroCree) override {
        VerifierArticleModifiable(Classes(), AClasse);
        if (Classes().GetArticle(AClasse)->Genre != Classe)
            Refuser<TResultatBaseContexteIncorrect>();
        EnTransaction([&] {
            TypePartition partition = ArticleVide();
            partition.Nom = ANom;
            partition.NumeroClasse = AClasse;
            ANumeroCree = Xi().Creer(partition);
            RecolorerPartitionsDeClasse(AClasse);
        });
    }
    Ref<IResultat> CreerPourTableauClasse(const Chaine& ANom, std::span<const Cardinal> AClasses,
                                          TypeOptionOperationTableau AOption) override {
        return SurTableauEnTransaction(Classes(), Creation, AClasses, AOption, [&](Cardinal AClasse) {
            Cardinal partition = 0;
            Creer(ANom, AClasse, partition);
        });
    }

    void DupliquerPourLaClasse(Cardinal ASource, Cardinal AClasse, Cardinal& ANumeroCree) override {
        // Copied, because creating the new partition below writes to the table that holds the
        // source.
        const Chaine nom = Xi().GetArticleOuErreur(ASource).Nom;
        EnTransaction([&] {
            // A source without a name goes into the nameless partition of the class if there is
            // one. A named source always gets a new partition, under a free name.
            ANumeroCree = nom.empty() ? Xi().PartitionDeNom(AClasse, nom) : 0;
            if (!ANumeroCree)
                Creer(NomLibre(nom, AClasse), AClasse, ANumeroCree);
            for (Cardinal partie : Parties(ASource)) {
                Cardinal copie = 0;
                ServiceRessources()->Dupliquer(partie, ANumeroCree, copie);
            }
        });
    }

    // The one without a name keeps none, since its class needs it.
    void ModifierNom(Cardinal ANumero, const Chaine& ANom) override {
        TypePartition partition = Xi().GetArticleOuErreur(ANumero);
        // Leaving the empty name empty passes; only giving it a name is refused.
        if (partition.Nom.empty() && !ANom.empty())
            Refuser<TResultatBaseModificationElementImpossible>();
        partition.Nom = ANom;
        EnTransaction([&] {
            Xi().Modifier(ANumero, partition);
            RecolorerPartitionsDeClasse(partition.NumeroClasse);
        });
    }
    Ref<IResultat> ModifierNomPourTableauClasses(std::span<const Cardinal> AClasses, const Chaine& AAncienNom,
                                                 const Chaine& ANouveauNom,
                                                 TypeOptionOperationTableau AOption) override {
        return SurTableauEnTransaction(Classes(), Modification, AClasses, AOption, [&](Cardinal AClasse) {
            Cardinal partition = Xi().PartitionDeNom(AClasse, AAncienNom);
            if (!partition)
                Refuser<TResultatBaseArticleInexistant>();
            ModifierNom(partition, ANouveauNom);
        });
    }

    void Supprimer(Cardinal ANumero, Boolean ASurSuppressionPromotion) override {
        // Copied, since its name and class are still needed after the deletion.
        const TypePartition partition = Xi().GetArticleOuErreur(ANumero);
        EnTransaction([&] {
            // The parts go first, while the relations that list them still have their partition.
            ServiceRessources()->SupprimerTableau(Parties(ANumero), OOT_AnnulerSiErreur);
            // A nameless partition loses its parts but stays, unless ASurSuppressionPromotion is
            // true.
            if (ASurSuppressionPromotion || !partition.Nom.empty())
                Xi().Supprimer(ANumero);
            RecolorerPartitionsDeClasse(partition.NumeroClasse);
        });
    }
    Ref<IResultat> SupprimerTableau(std::span<const Cardinal> ANumeros, Boolean ASurSuppressionPromotion,
                                    TypeOptionOperationTableau AOption) override {
        return SurTableau(Suppression, ANumeros, AOption,
                          [&](Cardinal ANumero) { Supprimer(ANumero, ASurSuppressionPromotion); });
    }

private:
    const TXiRessource& Classes() const { return Base().Xi<TXiRessource>(); }
    Ref<IServiceRessource> ServiceRessources() const { return GetService<IServiceRessource>(Proxies()); }
    TableauCardinal Parties(Cardinal APartition) const {
        return Base().Xi<TXiRelationRessourcePartition>().PartiesDeLaPartition(APartition);
    }

    // "Langues", "Langues2", "Langues3"…, of 30 characters at the most but for the first.
    Chaine NomLibre(const Chaine& ANom, Cardinal AClasse) const {
        Chaine nom = ANom;
        // Tries the name as it is, then with 2, 3 and so on, until PartitionDeNom finds none in
        // the class.
        for (Cardinal rang = 2; Xi().PartitionDeNom(AClasse, nom); ++rang) {
            Chaine suffixe = CardinalEnTexte(rang);
            // The base is cut to make room for the number: a name of 30 characters keeps 29 before
            // "2" and 28 before "10". A short one is taken whole.
            nom = ANom.substr(0, 30 - suffixe.size()) + suffixe;
        }
        return nom;
    }
};
CLASSE_SERVICE(TServicePartition)
