#pragma once
// The subject of the evaluated course, for the rules that look at subjects.
#include "calculator/engine/Contexte.h"
#include "objects/tables/curricula/TableSy_Matiere.h"

inline const TypeMatiere& MatiereEvaluee(const TContexteEval& AContexte) {
    return XiSy<TXiMatiere>().GetArticleOuVide(AContexte.Cours.Contenu.NumeroMatiere);
}
inline TypeEnsembleCardinal LaMatiere(const TContexteEval& AContexte) {
    return {AContexte.Cours.Contenu.NumeroMatiere};
}
