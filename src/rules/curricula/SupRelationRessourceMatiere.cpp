/*
 * Works out which subject a resource or a student sees in place of the one that a course or a
 * cancellation names. The relation table gives the personal subject for a genre, a resource and a
 * subject, and can also be searched the other way, from the personal subject. The entry points for
 * courses and cancellations only collect the classes and parts concerned and the subject, then
 * hand over to the overload that takes a public. Students need that public, since they see a
 * subject through the classes and parts they belong to; for other resources it plays no part.
 */
#include "rules/curricula/SupRelationRessourceMatiere.h"

#include "objects/tables/courses/TableSy_AnnulationCours.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/curricula/TableSy_RelationRessourceMatiere.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "rules/courses/Requetes_AnnulationCours.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/students/Requetes_Eleves.h"
#include "rules/walkers/SupRelationRessourceEleve.h"

namespace {

Cardinal MatiereVuePar(Cardinal ARessource, Cardinal AMatiere) {
    return TRelationRessourceMatiere::NumeroMatierePersoDeRessourceEtMatiere(ARessource, AMatiere, true);
}

// Views that agree merge in the set, so a count of 2 or more means a real disagreement. A class or
// part without a relation counts too, with the subject itself: if the class has none for subject
// 12 and a part replaces it by 30, the set is 12 and 30, and the student's first class decides.
// That class is taken from all those of the student, whether or not it is in the public. Gives 0
// when the student is in none of the public.
Cardinal MatiereDeLEleve(Cardinal AEleve, const TypeEnsembleCardinal& APublic, Cardinal AMatiere) {
    TypeEnsembleCardinal vues;
    for (Cardinal ressource : APublic) {
        if (EleveDansClasse(AEleve, ressource) || EleveDansPartie(AEleve, ressource))
            vues.Add(MatiereVuePar(ressource, AMatiere));
    }
    if (vues.Count() < 2)
        return vues.Count() ? vues[0] : 0;
    TypeEnsembleCardinal classes = TRequetesEleves().ListeClassesDeLEleve(AEleve);
    return classes.Count() ? MatiereVuePar(classes[0], AMatiere) : 0;
}

// The search in reverse: the personal subject is known, and the relation of that resource which
// leads to it is wanted.
Cardinal RelationDeLaMatierePerso(Cardinal AMatierePerso, TypeGenreRessource AGenre, Cardinal ARessource) {
    return XiSy<TXiRelationRessourceMatiere>().ParMatierePersoGenreRessource.Chercher(
        {.GenreRessource = AGenre, .NumeroRessource = ARessource, .NumeroMatierePerso = AMatierePerso});
}

}  // namespace

Cardinal TRelationRessourceMatiere::NumeroMatierePersoDeRessourceEtMatiere(Cardinal ANumeroRessource,
                                                                           Cardinal ANumeroMatiere,
                                                                           bool AAvecMatiereSiVide) {
    TypeGenreRessource genre = XiSy<TXiRessource>().GenreRessource(ANumeroRessource);
    if (!GenresClassesEtParties.Contient(genre))
        return ANumeroMatiere;
    // An existing relation has the last word, even when its personal subject is 0. The flag only
    // decides what happens when there is no relation.
    if (const auto* relation = XiSy<TXiRelationRessourceMatiere>().GetArticle(
            RelationRessourceMatiere(genre, ANumeroRessource, ANumeroMatiere)))
        return relation->NumeroMatierePerso;
    return AAvecMatiereSiVide ? ANumeroMatiere : 0;
}

Cardinal TRelationRessourceMatiere::NumeroMatiereOuMatierePerso(bool AEstEleve, Cardinal ANumeroRessource,
                                                                Cardinal ANumeroCours, TypeDomaine ADomaine) {
    // Most subjects have the same name for everybody.
    Cardinal matiere = XiSy<TXiCours>().GetArticleOuVide(ANumeroCours).NumeroMatiere;
    // The key is searched by its first field alone, whatever the resource. When no relation
    // replaces the subject, the classes and parts of the course needn't be listed.
    if (!XiSy<TXiRelationRessourceMatiere>().ParMatiereGenreRessource.Chercher({.NumeroMatiere = matiere}, 1))
        return matiere;
    TypeEnsembleCardinal classes =
        TRequetesCours().ListeRessourcesDuCoursSurDomaine(ANumeroCours, ADomaine, GenresClassesEtParties);
    return NumeroMatiereOuMatierePerso(AEstEleve, ANumeroRessource, classes, matiere);
}

Cardinal TRelationRessourceMatiere::NumeroMatiereOuMatierePerso(bool AEstEleve, Cardinal ANumeroRessource,
                                                                const TypeEnsembleCardinal& APublic,
                                                                Cardinal ANumeroMatiere) {
    Cardinal matiere = AEstEleve ? MatiereDeLEleve(ANumeroRessource, APublic, ANumeroMatiere)
                                 : MatiereVuePar(ANumeroRessource, ANumeroMatiere);
    // A 0, from a student outside the public or from a relation without a personal subject, falls
    // back to the subject itself, so callers get 0 only if they passed it.
    return matiere ? matiere : ANumeroMatiere;
}

Cardinal TRelationRessourceMatiere::NumeroMatiereOuMatierePersoDeCoursAnnule(bool AEstEleve, Cardinal ANumeroRessource,
                                                                             Cardinal ANumeroAnnulationCours,
                                                                             TypeDomaine ADomaine) {
    // The resources and the subject both come from the cancellation, not from the course.
    TypeEnsembleCardinal classes =
        TRequetesAnnulationCours().ListeRessourcesAnnulees(ANumeroAnnulationCours, ADomaine, GenresClassesEtParties);
    return NumeroMatiereOuMatierePerso(
        AEstEleve, ANumeroRessource, classes,
        XiSy<TXiAnnulationCours>().GetArticleOuVide(ANumeroAnnulationCours).NumeroMatiere);
}

Cardinal RelationRessourceMatiere(TypeGenreRessource AGenre, Cardinal ARessource, Cardinal AMatiere) {
    return XiSy<TXiRelationRessourceMatiere>().ParGenreRessourceMatiere.Chercher(
        {.GenreRessource = AGenre, .NumeroRessource = ARessource, .NumeroMatiere = AMatiere});
}

bool ChercherMatierePerso(Cardinal AMatierePerso, TypeGenreRessource AGenre, Cardinal ARessource) {
    return AccederSiExiste(XiSy<TXiRelationRessourceMatiere>(),
                           RelationDeLaMatierePerso(AMatierePerso, AGenre, ARessource));
}

bool EstMatierePersoDeRessource(Cardinal AMatierePerso, Cardinal ARessource) {
    return RelationDeLaMatierePerso(AMatierePerso, XiSy<TXiRessource>().GenreRessource(ARessource), ARessource);
}
