/*
 * Fills in new courses, finds courses by the articles that they name, answers questions about one
 * course and keeps track of the user operation under way. Searches by article go through one
 * helper that turns 0 into an empty list. DebuterOperationUtilisateur opens the operation state
 * held by the table, ReecrireCours acts only while it is open, and TerminerOperationUtilisateur
 * closes it.
 */
#include "objects/tables/courses/TableSy_Cours.h"

#include "objects/engine/BaseXi.h"
#include "objects/parameters/ParametresSy_Temps.h"
#include "objects/tables/courses/TableSy_MemoCours.h"
#include "objects/tables/courses/TableSy_Ponderation.h"
#include "objects/tables/courses/TableSy_TypologieCours.h"
#include "objects/tables/resources/TableSy_Site.h"

CLASSE_TABLE(TXiCours)

void TXiCours::ViderContenu(TypeCours& ARecord) const {
    Cardinal unite = Base().Xi<TXiPonderation>().NumeroPonderationUnite;
    // Replaces the whole record, so a field not named here goes back to its default, Ident
    // included. Places count from 0, so the size of the grid is the first place outside it: with
    // 50 places the last is 49, and a new course gets 50.
    ARecord = {
        .ParenteCours = CoursSimple,
        .Etat = APoser,
        .Fractionnement = NonFractionnable,
        .Place = Base().Parametres<TParametresTemps>().Grille().NbPlacesGrille(),
        .NumeroMatiere = 1,
        .NumeroPonderation = unite,
        .NumeroPonderationT2 = unite,
        .NumeroTypologie = Base().Xi<TXiTypologieCours>().NumeroTypologieAucune,
        .Protection = AccesLibre,
        .NumeroSite = Base().Xi<TXiSite>().SiteParDefaut(SitePourCours),
        .Persistance = epBase,
    };
}

namespace {

// The test is needed because 0 marks an unused link: without it, asking for the copies of course 0
// would list the courses that are no copy. ANombre is how many leading key fields to compare, and
// 0 leaves that to the index.
TableauCardinal CoursNommant(Cardinal AArticle, const TXiCours::Index& AIndex, const TypeCours& ACle,
                             Cardinal ANombre = 0) {
    return AArticle ? AIndex.ListeNumeros(ACle, ANombre) : TableauCardinal();
}

}  // namespace

// The index also holds Protection. Without the 1, only the owner's courses with the key's default
// protection would match.
TableauCardinal TXiCours::NumerosDuProprietaire(Cardinal AProprietaire) const {
    return CoursNommant(AProprietaire, ParProprietaireProtection, {.Proprietaire = AProprietaire}, 1);
}

// The kind goes into the key with the number, so creator 3 of one kind isn't taken for creator 3
// of another.
TableauCardinal TXiCours::CoursDuCreateur(Cardinal ACreateur, TypeGenreModifiant AGenre) const {
    return CoursNommant(ACreateur, ParGenreEtCreateur, {.GenreCreateur = AGenre, .Createur = ACreateur});
}

TableauCardinal TXiCours::CoursDuDernierModifiant(Cardinal AModifiant, TypeGenreModifiant AGenre) const {
    return CoursNommant(AModifiant, ParGenreEtDernierModifiant,
                        {.GenreDernierModifiant = AGenre, .DernierModifiant = AModifiant});
}

TableauCardinal TXiCours::CopiesDuCours(Cardinal ACours) const {
    return CoursNommant(ACours, ParCoursCopie, {.NumeroCoursCopie = ACours});
}

TableauCardinal TXiCours::CoursDeLaMatiere(Cardinal AMatiere) const {
    return CoursNommant(AMatiere, ParMatiere, {.NumeroMatiere = AMatiere});
}

TableauCardinal TXiCours::CoursDeLaPonderation(Cardinal APonderation) const {
    return CoursNommant(APonderation, ParPonderation, {.NumeroPonderation = APonderation});
}

// A course names two ponderations, so finding all uses of one takes this search and
// CoursDeLaPonderation.
TableauCardinal TXiCours::CoursDeLaPonderationT2(Cardinal APonderation) const {
    return CoursNommant(APonderation, ParPonderationT2, {.NumeroPonderationT2 = APonderation});
}

TableauCardinal TXiCours::CoursDuRegroupement(Cardinal ARegroupement) const {
    return CoursNommant(ARegroupement, ParRegroupement, {.NumeroRegroupement = ARegroupement});
}

TableauCardinal TXiCours::CoursDuSite(Cardinal ASite) const {
    return CoursNommant(ASite, ParSite, {.NumeroSite = ASite});
}

TableauCardinal TXiCours::CoursDeLaTypologie(Cardinal ATypologie) const {
    return CoursNommant(ATypologie, ParTypologie, {.NumeroTypologie = ATypologie});
}

// Counts on the index without building a list. It needs no test for 0, as the key is a kind and
// not an article number.
Integer TXiCours::NombreCoursDeParente(TypeParenteCours AParente) const {
    return Integer(ParParente.NbArticlesCle({.ParenteCours = AParente}));
}

bool TXiCours::EstPlace(Cardinal ACours) const {
    return EstEtatPlace(GetArticleOuVide(ACours).Etat);
}

bool TXiCours::EstPlacementFige(Cardinal ACours) const {
    TypeEtatCours etat = GetArticleOuVide(ACours).Etat;
    return etat == Impose || etat == TjsPose;
}

// Tests the pointer instead of reading an empty article, so a missing course gives false whatever
// ParenteCours is by default.
bool TXiCours::EstCoursPere(Cardinal ACours) const {
    const TypeCours* cours = GetArticle(ACours);
    return cours && cours->ParenteCours == CoursPere;
}

bool TXiCours::EstCoursFils(Cardinal ACours) const {
    return GetArticleOuVide(ACours).ParenteCours == CoursFils;
}

bool TXiCours::EstSuperposable(Cardinal ACours) const {
    return GetArticleOuVide(ACours).Fractionnement == Superposable;
}

// The :: is needed: inside the class the plain name finds this method, which hides the free
// function.
TypeDomaine TXiCours::DomaineEffectif(Cardinal ACours) const {
    return ::DomaineEffectif(GetArticleOuVide(ACours));
}

// The course holds just the number of its memo, so the text takes a second lookup, in
// TXiMemoCours.
Chaine TXiCours::TexteMemo(Cardinal ACours, TypeModeMemo AMode, VueChaine ASeparateur, Cardinal ALigne) const {
    return Base().Xi<TXiMemoCours>().TexteMemo(GetArticleOuVide(ACours).NumeroMemo, AMode, ASeparateur, ALigne);
}

// Counts on the text as it is, because the other modes may drop or replace line ends.
Integer TXiCours::NombreLignesMemo(Cardinal ACours) const {
    return Integer(LignesMemo(TexteMemo(ACours, MemoTelQuel)).size());
}

// Keep the result and hand it to TerminerOperationUtilisateur: a nested caller that passed true
// there would end the outer operation too early.
bool TXiCours::DebuterOperationUtilisateur(TypeOperationUtilisateur AOperation, TypeGenreModifiant AGenre,
                                           Cardinal AModifiant) {
    if (TypeOperationEnCours != TO_OperationNulle)
        return false;
    TypeOperationEnCours = AOperation;
    GenreModifiantOperation = AGenre;
    NumeroModifiantOperation = AModifiant;
    return true;
}

void TXiCours::TerminerOperationUtilisateur(bool AOuverte) {
    if (!AOuverte)
        return;
    TypeOperationEnCours = TO_OperationNulle;
    NumeroModifiantOperation = 0;
}

// The record is read and given back unchanged, since what counts is the effect of Modifier.
void TXiCours::ReecrireCours(Cardinal ACours) {
    TypeCours cours;
    if (TypeOperationEnCours == TO_OperationNulle || !Lire(ACours, cours))
        return;
    // A failure to write is logged and goes no further, so a caller that goes through many courses
    // can carry on; it isn't told.
    try {
        Modifier(ACours, cours);
    } catch (...) {
        Consigner(MessageExceptionCourante());
    }
}
