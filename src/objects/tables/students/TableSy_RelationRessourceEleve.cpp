#include "objects/tables/students/TableSy_RelationRessourceEleve.h"

#include "objects/engine/BaseXi.h"
#include "objects/tables/resources/TableSy_Ressource.h"

CLASSE_TABLE(TXiRelationRessourceEleve)

namespace {

bool CouvreLaDate(const TypeRelationRessourceEleve& ARelation, TDateTime ADate) {
    return (ARelation.DateEntree == 0 || ARelation.DateEntree <= ADate) &&
           (ARelation.DateSortie == 0 || ADate <= ARelation.DateSortie);
}

bool CommenceEntre(const TypeRelationRessourceEleve& ARelation, TDateTime ADebut, TDateTime AFin) {
    return (ADebut == 0 || ADebut <= ARelation.DateEntree) && (AFin == 0 || ARelation.DateEntree <= AFin);
}

}  // namespace

TypeEnsembleCardinal TXiRelationRessourceEleve::ElevesDeLaRessource(Cardinal ARessource) const {
    TypeGenreRessource genre = Base().Xi<TXiRessource>().GenreRessource(ARessource);
    return Valeurs(ParGenreRessourceEleve.ListeNumeros({.GenreRessource = genre, .NumeroRessource = ARessource}, 2),
                   &TypeRelationRessourceEleve::NumeroEleve);
}

TypeEnsembleCardinal TXiRelationRessourceEleve::RessourcesDeLEleveEntre(Cardinal AEleve, TDateTime ADebut,
                                                                        TDateTime AFin) const {
    TypeEnsembleCardinal ressources;
    for (Cardinal numero : RelationsDeLEleve(AEleve)) {
        const TypeRelationRessourceEleve& relation = *GetArticle(numero);
        if (CouvreLaDate(relation, ADebut) || CommenceEntre(relation, ADebut, AFin))
            ressources.Add(relation.NumeroRessource);
    }
    return ressources;
}

Cardinal TXiRelationRessourceEleve::RelationALaDate(Cardinal AEleve, Cardinal ARessource, TDateTime ADate) const {
    for (Cardinal numero : RelationsEleveRessource(AEleve, ARessource)) {
        if (CouvreLaDate(*GetArticle(numero), ADate))
            return numero;
    }
    return 0;
}

Cardinal TXiRelationRessourceEleve::ProchaineRelationApres(Cardinal AEleve, Cardinal ARessource,
                                                           TDateTime ADate) const {
    Cardinal prochaine = 0;
    for (Cardinal numero : RelationsEleveRessource(AEleve, ARessource)) {
        TDateTime entree = GetArticle(numero)->DateEntree;
        if (entree > ADate && (!prochaine || entree < GetArticle(prochaine)->DateEntree))
            prochaine = numero;
    }
    return prochaine;
}

TableauCardinal TXiRelationRessourceEleve::RessourcesDesGenres(Cardinal AEleve, TypeListeGenreRessource AGenres) const {
    TableauCardinal ressources;
    for (Cardinal numero : RelationsDeLEleve(AEleve)) {
        const TypeRelationRessourceEleve& relation = *GetArticle(numero);
        bool dejaVue = !ressources.empty() && ressources.back() == relation.NumeroRessource;
        if (!dejaVue && AGenres.Contient(relation.GenreRessource))
            ressources.push_back(relation.NumeroRessource);
    }
    return ressources;
}

TDateTime TXiRelationRessourceEleve::DerniereDateEntree(Cardinal AEleve, Cardinal ARessource) const {
    TDateTime derniere;
    for (Cardinal numero : RelationsEleveRessource(AEleve, ARessource))
        derniere = std::max(derniere, GetArticle(numero)->DateEntree);
    return derniere;
}

TDateTime TXiRelationRessourceEleve::DerniereDateSortie(Cardinal AEleve, Cardinal ARessource) const {
    TDateTime derniere;
    for (Cardinal numero : RelationsEleveRessource(AEleve, ARessource)) {
        const TDateTime sortie = GetArticle(numero)->DateSortie;
        if (sortie == 0)
            return {};
        derniere = std::max(derniere, sortie);
    }
    return derniere;
}

UInt64 TXiRelationRessourceEleve::TVersions::De(Cardinal ARessource) const {
    auto version = FParRessource.find(ARessource);
    return version == FParRessource.end() ? 0 : version->second;
}

bool TXiRelationRessourceEleve::TVersions::Noter(const void* ARecord) {
    FParRessource[static_cast<const TypeRelationRessourceEleve*>(ARecord)->NumeroRessource] = ++FDerniere;
    return true;
}
