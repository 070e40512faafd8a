#include "services/courses/DecalageCours.h"

#include "rules/courses/Requetes_Cours.h"
#include "services/courses/FamillesCours.h"
#include "services/courses/SemainesCours.h"

void RetirerSemainesDeTousLesCours(TypeDomaine ASemaines) {
    TXiCours& cours = XiSy<TXiCours>();
    TypeEnsembleCardinal familles;  // by their idents: merges give numbers again
    for (Cardinal numero : cours.TousLesNumeros()) {
        if (cours.EstCoursPere(numero))
            continue;
        const TypeDomaine semaines = SemainesExistence(cours.GetArticleOuVide(numero));
        if (semaines.EstDisjoint(ASemaines))
            continue;
        if (cours.EstCoursFils(numero))
            familles.Add(cours.IdentDeNumero(TRequetesCours().CoursPere(numero)));
        if (!(semaines <= ASemaines))
            RetirerSemaines(numero, ASemaines);
        if (semaines <= ASemaines || !cours.GetArticleOuErreur(numero).NombreSemaines)
            SupprimerCoursSeul(numero);
    }
    for (Cardinal ident : familles) {
        const Cardinal pere = cours.NumeroDIdent(ident);
        if (!TRequetesCours().CompterCoursFils(pere)) {
            SupprimerCoursSeul(pere);
        } else {
            ReconstruireCoursPere(pere);
            CompacterFamille(pere);
        }
    }
}
