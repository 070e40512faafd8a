// Nobody is in two places at once, nor twice in one course.
#include "calculator/PlacementCours.h"
#include "objects/tables/courses/TableSy_RelationCours.h"
#include "objects/tables/resources/TableSy_LiensPartie.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/courses/SupEdite.h"
#include "rules/resources/Requetes_Ressources.h"
#include "rules/resources/Requetes_Salles.h"
#include "services/checks/Regles.h"
#include "services/courses/RelationsCours.h"

namespace {

// A class stands for its parts, and linked parts may share students.
TableauCardinal MemesEleves(Cardinal ARessource) {
    return XiSy<TXiRessource>().GenreRessource(ARessource) == Classe
               ? TRequetesRessources().ListeComposantes(ARessource, false)
               : XiSy<TXiLiensPartie>().PartiesLiees(ARessource);
}

// A group's classes are in its course too. Anything else that takes part is in the way of its own kind there.
TypeEnsembleCardinal SansConcurrence(Cardinal ACours, Cardinal ARelation) {
    const TXiRelationCours& relations = XiSy<TXiRelationCours>();
    return relations.GetArticle(ARelation)->Genre == Groupe ? relations.RelationsDuCours(ACours)
                                                            : TableauCardinal{ARelation};
}

// Whether all who take part are free at that time. A course may stand on unavailabilities: its user wanted it there.
bool SontLibres(Cardinal ACours) {
    const TXiRelationCours& relations = XiSy<TXiRelationCours>();
    const TypeDomaine semaines = XiSy<TXiCours>().GetArticleOuErreur(ACours).DomaineCours;
    return std::ranges::all_of(relations.RelationsDuCours(ACours), [&](Cardinal ARelation) {
        const TypeRelationCours& relation = *relations.GetArticle(ARelation);
        const TypeDomaine siennes = relation.DomaineRelation * semaines;
        return siennes == DomaineLibreRessource(
                              relation.NumeroRessource, ACours, siennes,
                              {.AvecIndisponibilites = false, .RelationsExclues = SansConcurrence(ACours, ARelation)});
    });
}

}  // namespace

void VerifierDoublePresence(TVerification& AVerification, Cardinal ACours) {
    const TXiRelationCours& relations = XiSy<TXiRelationCours>();
    bool reparee = false;
    for (TypeGenreRessource genre : {Classe, TD, Option}) {
        for (Cardinal ressource :
             relations.Valeurs(relations.RelationsDuCoursDeGenre(ACours, genre), &TypeRelationCours::NumeroRessource)) {
            for (Cardinal autre : MemesEleves(ressource)) {
                const TypeDomaine siennes = relations.DomaineRessourceCours(ACours, autre);
                const TypeDomaine communes = siennes * relations.DomaineRessourceCours(ACours, ressource);
                if (autre == ressource || communes == TypeDomaine())
                    continue;
                AVerification.SignalerCours(ACours, Superposition);
                reparee |=
                    AVerification.Reparer([&] { EcrireSemainesDesRelations(ACours, autre, {siennes - communes}); });
            }
        }
    }
    if (reparee && XiSy<TXiCours>().EstCoursFils(ACours))
        AVerification.Reparer([&] { AlignerRelationsDuPere(TRequetesCours().CoursPere(ACours)); });
}

void VerifierSuperpositions(TVerification& AVerification) {
    const TXiCours& cours = XiSy<TXiCours>();
    for (Cardinal numero : cours.TousLesNumeros()) {
        if (!cours.Existe(numero) || cours.EstCoursPere(numero))
            continue;
        VerifierDoublePresence(AVerification, numero);
        if (!cours.EstPlace(numero) || SontLibres(numero))
            continue;
        AVerification.SignalerCours(numero, Superposition);
        AVerification.Reparer([&] {
            PoserCours(numero, {.Etat = APoser,
                                .Domaine = cours.GetArticleOuErreur(numero).DomainePotentiel,
                                .LeVerrouillageEstActif = false});
        });
    }
}
