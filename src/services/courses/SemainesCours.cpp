#include "services/courses/SemainesCours.h"

#include "objects/tables/courses/TableSy_AnnulationCours.h"
#include "objects/tables/courses/TableSy_MotifAnnulation.h"
#include "objects/tables/courses/TableSy_RelationAnnulationCoursRessource.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "platform/time/Horloge.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/courses/SupRelationParenteCours.h"
#include "services/courses/Ecriture.h"
#include "services/courses/RelationsCours.h"

namespace {

// The course comes first, so that it is the one that gives way.
void RetirerSemainesPossibles(Cardinal ACours, TypeDomaine ASemaines) {
    TableauCardinal famille = {ACours};
    if (XiSy<TXiCours>().EstCoursFils(ACours))
        AjouterNumeros(famille, TRequetesCours().ListeCoursFreres(ACours));
    TypeDomaine libres;
    Integer seances = 0;
    for (Cardinal numero : famille) {
        Changer<TXiCours>(numero, [&](TypeCours& A) {
            A.DomainePotentiel = A.DomainePotentiel - ASemaines + A.DomaineCours;
            if (!EstEtatPlace(A.Etat)) {
                libres.AjouterDomaine(A.DomainePotentiel);
                seances += A.NombreSemaines;
            }
        });
    }
    Changer<TXiCours>(ACours, [&](TypeCours& A) {
        if (A.Fractionnement != Superposable)
            A.NombreSemaines -= std::max(seances - libres.NombreSemaines(), 0);
    });
    for (Cardinal numero : famille)
        RestreindreRelations(numero);
}

}  // namespace

TypeDomaine SemainesExistence(const TypeCours& ACours) {
    return ACours.CoursMobile && !EstEtatPlace(ACours.Etat) ? ACours.DomainePotentiel : ACours.DomaineCours;
}

void RetirerSemaines(Cardinal ACours, TypeDomaine ASemaines) {
    const TypeCours& cours = XiSy<TXiCours>().GetArticleOuErreur(ACours);
    if (cours.CoursMobile && !EstEtatPlace(cours.Etat))
        return RetirerSemainesPossibles(ACours, ASemaines);
    Changer<TXiCours>(ACours, [&](TypeCours& A) {
        A.DomaineCours.EnleverDomaine(ASemaines);
        A.NombreSemaines = A.DomaineCours.NombreSemaines();
        if (!A.CoursMobile)
            A.DomainePotentiel = A.DomaineCours;
    });
    RestreindreRelations(ACours);
    if (cours.Fractionnement != Superposable)
        MettreAJourDomainesCoursFils(ACours);
}

void EnregistrerAnnulation(Cardinal ACours, TypeDomaine ASemaines, Cardinal AMotif) {
    const TypeCours& cours = XiSy<TXiCours>().GetArticleOuErreur(ACours);
    XiSy<TXiMotifAnnulation>().VerifierExistence(AMotif);
    TypeDomaine annulees = ASemaines * cours.DomaineCours;
    if (annulees == TypeDomaine())
        return;
    TypeAnnulationCours annulation{.NumeroCours = ACours,
                                   .DomaineAnnulation = annulees,
                                   .Place = cours.Place,
                                   .Duree = cours.Duree,
                                   .NumeroMatiere = cours.NumeroMatiere,
                                   .NumeroTypologie = cours.NumeroTypologie,
                                   .NumeroSite = cours.NumeroSite,
                                   .NumeroPonderation = cours.NumeroPonderation,
                                   .NumeroMotifAnnulation = AMotif,
                                   .DateAnnulation = Maintenant(),
                                   .GenreModifiant = dmUtilisateur,
                                   .Modifiant = XiSy<TXiCopieUtilisateur>().CopieUtilisateurConnecte()};
    Cardinal numero = XiSy<TXiAnnulationCours>().Creer(annulation);
    const auto& relations = XiSy<TXiRelationCours>();
    for (Cardinal numeroRelation :
         relations.RelationsDuCoursSurDomaine(ACours, TypeListeGenreRessource::Tout(), annulees)) {
        const TypeRelationCours& relation = *relations.GetArticle(numeroRelation);
        TypeRelationAnnulationCoursRessource participation{.NumeroAnnulationCours = numero,
                                                           .NumeroRessource = relation.NumeroRessource,
                                                           .DomaineRelation = relation.DomaineRelation * annulees};
        XiSy<TXiRelationAnnulationCoursRessource>().Creer(participation);
    }
}
