/*
 * Builds courses as standalone values, either read from the tables or assembled in memory for a
 * trial. Made-up ones pass through Deposer, which takes away identity, family and place, then
 * receive their relations from AjouterRelationProvisoire. Only a newly created course has its
 * groups expanded here; a copy takes the relations its original has.
 */
#include "rules/courses/CoursEvalue.h"

#include "objects/tables/resources/TableSy_Ressource.h"
#include "rules/resources/SupRessource.h"

namespace {

// Takes its argument by value, so the caller's course keeps its place. The number of places in the
// grid stands for no place.
TypeCours Deposer(TypeCours ACours) {
    ACours.Ident = 0;
    ACours.ParenteCours = CoursSimple;
    ACours.Etat = APoser;
    ACours.Place = GrilleSy().NbPlacesGrille();
    ACours.Persistance = epLocale;
    return ACours;
}

}  // namespace

TypeCoursEvalue LireCoursEvalue(Cardinal ANumero, const TBaseXi& ABase) {
    TypeCoursEvalue cours{
        .Numero = ANumero, .Contenu = ABase.Xi<TXiCours>().GetArticleOuErreur(ANumero), .Relations = {}};
    const auto& relations = ABase.Xi<TXiRelationCours>();
    for (Cardinal relation : relations.RelationsDuCours(ANumero))
        cours.Relations.push_back({relation, *relations.GetArticle(relation)});
    return cours;
}

TypeCoursEvalue CreerCoursProvisoire(Cardinal AMatiere, Integer ADuree, TypeDomaine ADomaine,
                                     const TableauCardinal& ARessources) {
    TypeCours contenu;
    XiSy<TXiCours>().ViderContenu(contenu);
    contenu.NumeroMatiere = AMatiere;
    contenu.Duree = ADuree;
    contenu.CoursMobile = false;
    // Both sets of weeks start equal, and the count below must match them.
    contenu.DomaineCours = contenu.DomainePotentiel = ADomaine;
    contenu.NombreSemaines = ADomaine.NombreSemaines();
    contenu.DansDomaine = true;

    TypeCoursEvalue cours{.Contenu = Deposer(contenu)};
    for (Cardinal ressource : ARessources)
        AjouterRelationProvisoire(cours, ressource, ADomaine);
    AjouterComposantesDesGroupes(cours);
    return cours;
}

TypeCoursEvalue CopierCoursProvisoire(Cardinal ANumero, TypeDomaine ADomaine, bool AAvecRelations) {
    TypeCoursEvalue original = LireCoursEvalue(ANumero);
    TypeCoursEvalue copie{.Contenu = Deposer(original.Contenu)};
    // Computed before DomaineCours is overwritten. For a course in weeks 1 to 10 copied over 5 to
    // 20, this is 5 to 10; a mobile copy gets no fixed weeks but still counts 6.
    TypeDomaine semaines = copie.Contenu.DomaineCours * ADomaine;
    copie.Contenu.NumeroCoursCopie = ANumero;
    copie.Contenu.DomainePotentiel = copie.Contenu.DomainePotentiel * ADomaine;
    copie.Contenu.DomaineCours = copie.Contenu.CoursMobile ? TypeDomaine() : semaines;
    copie.Contenu.NombreSemaines = semaines.NombreSemaines();
    if (AAvecRelations) {
        // A relation outside ADomaine is still added, with no weeks.
        for (const auto& [numero, relation] : original.Relations)
            AjouterRelationProvisoire(copie, relation.NumeroRessource, relation.DomaineRelation * ADomaine);
    }
    return copie;
}

bool AjouterRelationProvisoire(TypeCoursEvalue& ACours, Cardinal ARessource, TypeDomaine ADomaine) {
    const TypeRessource* ressource = XiSy<TXiRessource>().GetArticle(ARessource);
    if (!ressource)
        return false;
    // From the end of the numbers, which no relation reaches.
    Cardinal numero = ~Cardinal(ACours.Relations.size());
    // The complement of the current size makes numbers differ within the course: the first is the
    // largest Cardinal, the next one less.
    ACours.Relations.push_back({numero,
                                {.NumeroRessource = ARessource,
                                 .NumeroCours = ACours.Numero,
                                 .Genre = ressource->Genre,
                                 .DomaineRelation = ADomaine,
                                 .Persistance = epLocale}});
    return true;
}

void AjouterComposantesDesGroupes(TypeCoursEvalue& ACours) {
    TypeEnsembleCardinal nommees;
    for (const TypeRelationEvaluee& relation : ACours.Relations)
        nommees.Add(relation.Contenu.NumeroRessource);
    // The count is fixed beforehand, so relations appended below aren't expanded in turn.
    for (std::size_t i = 0, nombre = ACours.Relations.size(); i < nombre; ++i) {
        // A copy, because appending can reallocate the vector and would leave a reference
        // dangling.
        TypeRelationCours relation = ACours.Relations[i].Contenu;
        if (relation.Genre != Groupe)
            continue;
        for (Cardinal composante : TGroupe::ListeComposantesDeGroupeNumero(relation.NumeroRessource)) {
            // Add is true only for a new number, so a class shared by two groups enters once, with
            // the weeks of the first.
            if (nommees.Add(composante))
                AjouterRelationProvisoire(ACours, composante, relation.DomaineRelation);
        }
    }
}
