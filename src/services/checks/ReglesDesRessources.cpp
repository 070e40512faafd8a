// Resources, what joins them, and the families in which elements are placed.
#include "interfaces/resources/ServiceSy_Famille.h"
#include "interfaces/resources/ServiceSy_Partition.h"
#include "interfaces/resources/ServiceSy_Ressource.h"
#include "objects/tables/courses/TableSy_RelationCours.h"
#include "objects/tables/curricula/TableSy_Matiere.h"
#include "objects/tables/resources/TableSy_Famille.h"
#include "objects/tables/resources/TableSy_LiensPartie.h"
#include "objects/tables/resources/TableSy_Partition.h"
#include "objects/tables/resources/TableSy_ProtectionRessource.h"
#include "objects/tables/resources/TableSy_RelationFamille.h"
#include "objects/tables/resources/TableSy_RelationRessourcePartition.h"
#include "objects/tables/resources/TableSy_RelationRessources.h"
#include "platform/text/Texte.h"
#include "rules/resources/Requetes_LiensPartie.h"
#include "rules/resources/Requetes_Ressources.h"
#include "services/checks/Regles.h"

namespace {

const TypeRessource& Lire(Cardinal ARessource) {
    return XiSy<TXiRessource>().GetArticleOuErreur(ARessource);
}

bool EstRelationPossible(Cardinal APremiere, Cardinal ASeconde) {
    const TypeGenreRessource genre = XiSy<TXiRessource>().GenreRessource(ASeconde);
    switch (XiSy<TXiRessource>().GenreRessource(APremiere)) {
        case Professeur:
            return APremiere == ASeconde;
        case Groupe:
            return APremiere == ASeconde || GenresClassesEtParties.Contient(genre);
        case Classe:
            return APremiere == ASeconde || EstGenrePartie(genre);
        case TD:
        case Option:
            return EstGenrePartie(genre);
        case Salle:
            return genre == Salle;
    }
    return true;  // the resource itself will go
}

class TReglesRessource {
public:
    TReglesRessource(TVerification& AVerification, Cardinal ARessource)
        : FVerification(AVerification), FRessource(ARessource) {}

    void Verifier();

private:
    bool VerifierNom();
    void VerifierPrenom();
    void VerifierProtection();
    void VerifierRelations();
    void VerifierClasseDeLaPartie();

    bool Modifier(const std::function<void(TypeRessource&)>& AChangement) {
        return FVerification.Reparer([&] {
            TypeRessource ressource = Lire(FRessource);
            AChangement(ressource);
            XiSy<TXiRessource>().Modifier(FRessource, ressource);
        });
    }
    void Supprimer() {
        FVerification.Reparer([&] { FVerification.Service<IServiceRessource>()->Supprimer(FRessource); });
    }
    void Relier(Cardinal AContenante) {
        FVerification.Signaler(RelationRessourceInvalide);
        FVerification.Reparer([&] {
            Cardinal relation = 0;
            FVerification.Service<IServiceRessource>()->CreerRelationRessources(AContenante, FRessource, relation);
        });
    }

    TVerification& FVerification;
    const Cardinal FRessource;
};

void TReglesRessource::Verifier() {
    const TypeGenreRessource genre = Lire(FRessource).Genre;
    if (genre > Salle) {
        FVerification.SignalerRessource(FRessource, GenreInvalide);
        return Supprimer();
    }
    if (!VerifierNom())
        return;
    if (genre == Classe && !XiSy<TXiPartition>().PartitionDeNom(FRessource, {})) {
        FVerification.SignalerRessource(FRessource, PartitionOptionManquante);
        FVerification.Reparer([&] {
            Cardinal partition = 0;
            FVerification.Service<IServicePartition>()->Creer({}, FRessource, partition);
        });
    }
    if (genre != Professeur)
        VerifierPrenom();
    if (genre == Salle && !Lire(FRessource).Proprietaire)
        VerifierProtection();
    if (!Lire(FRessource).Nom.empty())
        VerifierRelations();
}

// False when the resource has gone.
bool TReglesRessource::VerifierNom() {
    const TypeRessource ressource = Lire(FRessource);
    if (!ressource.Nom.empty() || ressource.Code.empty())
        return true;
    FVerification.SignalerRessource(FRessource, NomRessourceVide);
    if (ressource.Genre == Groupe && TRequetesRessources().ListeComposantes(FRessource, false).empty() &&
        XiSy<TXiRelationCours>().ToutesRelationsDeLaRessource(FRessource).empty()) {
        Supprimer();
        return XiSy<TXiRessource>().Existe(FRessource);
    }
    if (!Modifier([&](TypeRessource& A) { A.Nom = ressource.Code; }))
        Modifier([](TypeRessource& A) { A.Nom = u"##Récupération§§"; });
    return true;
}

void TReglesRessource::VerifierPrenom() {
    constexpr std::size_t longueurGardee = 26;
    constexpr Integer essais = 1000;
    const TypeRessource ressource = Lire(FRessource);
    if (ressource.Prenom.empty())
        return;
    FVerification.SignalerRessource(FRessource, PrenomInvalide);
    auto renommer = [&](const Chaine& ANom) {
        return Modifier([&](TypeRessource& A) {
            A.Prenom.clear();
            A.Nom = ANom;
        });
    };
    if (!FVerification.Repare() || renommer(ressource.Nom))
        return;
    for (Integer rang = 2; rang < essais; ++rang) {
        if (renommer(Formater(u"%s_%d", ressource.Nom.substr(0, longueurGardee), rang)))
            return;
    }
}

// Nobody could lift it.
void TReglesRessource::VerifierProtection() {
    if (Lire(FRessource).Protection != AccesLibre) {
        FVerification.SignalerRessource(FRessource, ProtectionInvalide);
        Modifier([](TypeRessource& A) { A.Protection = AccesLibre; });
    }
    TXiProtectionRessource& protections = XiSy<TXiProtectionRessource>();
    for (Cardinal protection : protections.ParRessource.ListeNumeros({.NumeroRessource = FRessource})) {
        FVerification.SignalerRessource(FRessource, ProtectionInvalide);
        FVerification.Reparer([&] { protections.Supprimer(protection); });
    }
}

void TReglesRessource::VerifierRelations() {
    if (!XiSy<TXiRelationRessources>().RelationDesRessources(FRessource, FRessource))
        Relier(FRessource);
    if (EstGenrePartie(Lire(FRessource).Genre))
        VerifierClasseDeLaPartie();
}

void TReglesRessource::VerifierClasseDeLaPartie() {
    TXiRelationRessources& relations = XiSy<TXiRelationRessources>();
    const Cardinal classe = XiSy<TXiRelationRessourcePartition>().ClasseDeLaPartie(FRessource);
    if (!classe) {
        FVerification.Signaler(RelationRessourceInvalide);
        return Supprimer();
    }
    for (Cardinal numero : relations.RelationsDeLaSecondeRessource(FRessource)) {
        const TypeRelationRessources& relation = relations.GetArticleOuErreur(numero);
        if (relation.GenreRessource1 != Classe || relation.NumeroRessource1 == classe)
            continue;
        FVerification.Signaler(RelationRessourceInvalide);
        FVerification.Reparer([&] { relations.Supprimer(numero); });
    }
    if (!relations.RelationDesRessources(classe, FRessource))
        Relier(classe);
}

}  // namespace

void VerifierRelationsDesRessources(TVerification& AVerification) {
    TXiRelationRessources& relations = XiSy<TXiRelationRessources>();
    for (Cardinal numero : relations.TousLesNumeros()) {
        const TypeRelationRessources& relation = relations.GetArticleOuErreur(numero);
        if (EstRelationPossible(relation.NumeroRessource1, relation.NumeroRessource2))
            continue;
        AVerification.Signaler(RelationRessourceInvalide);
        AVerification.Reparer([&] { relations.Supprimer(numero); });
    }
}

void VerifierRessources(TVerification& AVerification) {
    for (Cardinal numero : XiSy<TXiRessource>().ParGenre.TousLesNumeros()) {
        if (XiSy<TXiRessource>().Existe(numero))
            TReglesRessource(AVerification, numero).Verifier();
    }
}

void VerifierLiensPartie(TVerification& AVerification) {
    TXiLiensPartie& liens = XiSy<TXiLiensPartie>();
    for (Cardinal numero : liens.TousLesNumeros()) {
        const TypeLiensPartie& lien = liens.GetArticleOuErreur(numero);
        if (TRequetesLiensPartie().PeuventEtreLiees(lien.NumeroRessource1, lien.NumeroRessource2))
            continue;
        AVerification.Signaler(LiensPartieInvalide);
        AVerification.Reparer([&] { liens.Supprimer(numero); });
    }
}

void NormaliserFamilles(TVerification& AVerification) {
    const TXiRelationFamille& relations = XiSy<TXiRelationFamille>();
    const TableauCardinal etrangeres =
        relations.Selectionner(relations.TousLesNumeros(), [](const TypeRelationFamille& ARelation) {
            return !XiSy<TXiFamille>().FamilleConcerneGenre(ARelation.NumeroFamille, ARelation.GenreFamille) ||
                   (ARelation.GenreFamille == GF_Matieres && !XiSy<TXiMatiere>().Existe(ARelation.NumeroElement));
        });
    if (!etrangeres.empty())
        AVerification.Service<IServiceFamille>()->SupprimerTableauRelationsFamille(etrangeres, OOT_ContinuerSiErreur);
}
