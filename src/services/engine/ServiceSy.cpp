#include "services/engine/ServiceSy.h"

#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_DisponibiliteCours.h"
#include "objects/tables/courses/TableSy_RelationCours.h"

namespace {

// The window's record; the window itself goes back to the stored article.
template <class T>
T PrendreFenetre(TXiClientServeur<T>& ATable) {
    T article = ATable.Courant.Contenu;
    ATable.Courant.AnnulerModifications();
    return article;
}

void ConsignerEchec(const TXi_& ATable, const Exception& AErreur) {
    Consigner(Formater(u"%s : article courant non enregistré : %s", ATable.Nom(), AErreur.Message()));
}

template <class T>
void EnregistrerModificationCourant(TXiClientServeur<T>& ATable) {
    try {
        T article = PrendreFenetre(ATable);
        ATable.Modifier(ATable.Courant.Numero(), article);
    } catch (const Exception& erreur) {
        ConsignerEchec(ATable, erreur);
    }
}

}  // namespace

void TServiceSy::EnregistrerCreationCoursCourant() {
    TXiCours& table = Base().Xi<TXiCours>();
    try {
        TypeCours cours = PrendreFenetre(table);
        table.Courant.Acceder(table.Creer(cours));
    } catch (const Exception& erreur) {
        ConsignerEchec(table, erreur);
        table.Courant.Acceder(0);
    }
}

void TServiceSy::EnregistrerModificationCoursCourant() {
    EnregistrerModificationCourant(Base().Xi<TXiCours>());
}

void TServiceSy::EnregistrerModificationRelationCoursCourante() {
    EnregistrerModificationCourant(Base().Xi<TXiRelationCours>());
}

void TServiceSy::EnregistrerModificationDisponibiliteCoursCourante() {
    EnregistrerModificationCourant(Base().Xi<TXiDisponibiliteCours>());
}
