#include "services/courses/RelationsCours.h"

#include <ranges>

#include "interfaces/results/ResultatBase.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationRelationCours.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_RelationParenteCours.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/values/courses/Type_MobiliteCours.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/courses/SupEdite.h"
#include "rules/resources/Requetes_Ressources.h"
#include "rules/resources/Requetes_Salles.h"
#include "services/checks/VerificationCours.h"
#include "services/courses/Ecriture.h"

namespace {

TypeEnsembleCardinal RessourcesDe(Cardinal ACours) {
    return TRequetesCours().ListeRessourcesDuCours(ACours);
}

// By rank.
void Reunir(TDomaineDynArray& ASemaines, const TDomaineDynArray& AAutres) {
    ASemaines.resize(std::max(ASemaines.size(), AAutres.size()));
    for (std::size_t rang = 0; rang < AAutres.size(); ++rang)
        ASemaines[rang].AjouterDomaine(AAutres[rang]);
}

void EcrireCommuns(Cardinal ACours, Cardinal ARessource, TDomaineDynArray ASemaines, TypeDomaine ALimite) {
    for (TypeDomaine& semaines : ASemaines)
        semaines = semaines * ALimite;
    EcrireSemainesDesRelations(ACours, ARessource, ASemaines);
}

void ChangerSemaines(Cardinal ACours, Cardinal ARessource, TypeDomaine AAjoutees, TypeDomaine AEnlevees) {
    TDomaineDynArray semaines = SemainesDesRelations(ACours, ARessource);
    if (semaines.empty())
        semaines.emplace_back();
    semaines[0] = semaines[0] + AAjoutees - AEnlevees;
    EcrireSemainesDesRelations(ACours, ARessource, semaines);
}

void ChangerNombreDeSalles(Cardinal ACours, Cardinal AGroupe, TypeDomaine AAjoutees, TypeDomaine AEnlevees) {
    TDomaineDynArray semaines = SemainesDesRelations(ACours, AGroupe);
    semaines.push_back(AAjoutees);
    TDomaineDynArray emboitees = EmpilerDomaines(semaines).Items();
    for (TypeDomaine& etage : std::views::reverse(emboitees))
        etage = etage - std::exchange(AEnlevees, AEnlevees - etage);
    EcrireSemainesDesRelations(ACours, AGroupe, emboitees);
}

}  // namespace

TDomaineDynArray SemainesDesRelations(Cardinal ACours, Cardinal ARessource) {
    TDomaineDynArray semaines;
    for (Cardinal relation : XiSy<TXiRelationCours>().RelationsRessourceCours(ACours, ARessource))
        semaines.push_back(XiSy<TXiRelationCours>().GetArticle(relation)->DomaineRelation);
    return semaines;
}

void EcrireSemainesDesRelations(Cardinal ACours, Cardinal ARessource, const TDomaineDynArray& ASemaines) {
    auto& relations = XiSy<TXiRelationCours>();
    TDomaineDynArray voulues = ASemaines;
    std::erase(voulues, TypeDomaine());
    TableauCardinal numeros = relations.RelationsRessourceCours(ACours, ARessource);
    for (; numeros.size() > voulues.size(); numeros.pop_back())
        SupprimerRelationEtLiens(numeros.back());
    while (numeros.size() < voulues.size()) {
        TypeRelationCours relation{.NumeroRessource = ARessource,
                                   .NumeroCours = ACours,
                                   .Genre = XiSy<TXiRessource>().GenreRessource(ARessource),
                                   .DomaineRelation = voulues[numeros.size()]};
        numeros.push_back(relations.Creer(relation));
    }
    for (std::size_t rang = 0; rang < voulues.size(); ++rang) {
        if (relations.GetArticle(numeros[rang])->DomaineRelation != voulues[rang])
            Changer<TXiRelationCours>(numeros[rang],
                                      [&](TypeRelationCours& ARelation) { ARelation.DomaineRelation = voulues[rang]; });
    }
}

Cardinal CreerRelation(Cardinal ACours, Cardinal ARessource, TypeDomaine ASemaines) {
    TypeRelationCours relation{.NumeroRessource = ARessource,
                               .NumeroCours = ACours,
                               .Genre = XiSy<TXiRessource>().GetArticleOuErreur(ARessource).Genre,
                               .DomaineRelation = ASemaines * SemainesPourRelations(ACours)};
    if (!TRequetesSalles().EstGroupeDeSalles(ARessource) && !SemainesDesRelations(ACours, ARessource).empty())
        Refuser<TResultatBaseContexteIncorrect>();
    return relation.DomaineRelation == TypeDomaine() ? 0 : XiSy<TXiRelationCours>().Creer(relation);
}

void ChangerPresence(Cardinal ACours, Cardinal ARessource, TypeDomaine AAjoutees, TypeDomaine AEnlevees) {
    const TypeGenreRessource genre = XiSy<TXiRessource>().GetArticleOuErreur(ARessource).Genre;
    AAjoutees = AAjoutees * SemainesPourRelations(ACours);
    if (TRequetesSalles().EstGroupeDeSalles(ARessource))
        return ChangerNombreDeSalles(ACours, ARessource, AAjoutees, AEnlevees);
    if (genre == Groupe) {
        for (Cardinal membre : TRequetesRessources().ListeComposantes(ARessource, false))
            ChangerSemaines(ACours, membre, AAjoutees - DomainePresenceDansCours(membre, ACours), AEnlevees);
    }
    ChangerSemaines(ACours, ARessource, AAjoutees, AEnlevees);
    if (GenresPublic.Contient(genre))
        VerifierGroupesCours(ACours, true);
}

TypeDomaine SemainesPourRelations(Cardinal ACours) {
    const TypeCours& cours = XiSy<TXiCours>().GetArticleOuErreur(ACours);
    if (!cours.CoursMobile)
        return cours.DomaineCours;
    return XiSy<TXiCours>().GetArticleOuVide(TRequetesCours().CoursPere(ACours)).DomainePotentiel;
}

void RestreindreRelations(Cardinal ACours) {
    TypeDomaine limite = SemainesPourRelations(ACours);
    for (Cardinal ressource : RessourcesDe(ACours))
        EcrireCommuns(ACours, ressource, SemainesDesRelations(ACours, ressource), limite);
}

void CopierRelations(Cardinal ASource, Cardinal ADestination, const FiltreRessource& AFiltre) {
    TypeDomaine limite = SemainesPourRelations(ADestination);
    for (Cardinal ressource : RessourcesDe(ASource)) {
        if (!AFiltre || AFiltre(ressource))
            EcrireCommuns(ADestination, ressource, SemainesDesRelations(ASource, ressource), limite);
    }
}

void ReunirRelations(Cardinal ASource, Cardinal ADestination) {
    for (Cardinal ressource : RessourcesDe(ASource)) {
        TDomaineDynArray semaines = SemainesDesRelations(ADestination, ressource);
        Reunir(semaines, SemainesDesRelations(ASource, ressource));
        EcrireSemainesDesRelations(ADestination, ressource, semaines);
    }
    VerifierGroupesCours(ADestination, true);
}

void AlignerRelationsDuPere(Cardinal APere) {
    TableauCardinal fils = TRequetesCours().ListeCoursFils(APere);
    TypeEnsembleCardinal ressources = RessourcesDe(APere);
    for (Cardinal numero : fils)
        ressources.Add(RessourcesDe(numero));
    for (Cardinal ressource : ressources) {
        TDomaineDynArray semaines;
        for (Cardinal numero : fils)
            Reunir(semaines, SemainesDesRelations(numero, ressource));
        EcrireSemainesDesRelations(APere, ressource, semaines);
    }
}

void DeplacerLiensDesDemandes(Cardinal ASource, Cardinal ADestination) {
    const auto& relations = XiSy<TXiRelationCours>();
    const auto& liens = XiSy<TXiRelationDemandeReservationRelationCours>();
    for (Cardinal salle :
         relations.Valeurs(relations.RelationsDuCoursDeGenre(ASource, Salle), &TypeRelationCours::NumeroRessource)) {
        TableauCardinal anciennes = relations.RelationsRessourceCours(ASource, salle);
        TableauCardinal nouvelles = relations.RelationsRessourceCours(ADestination, salle);
        for (std::size_t rang = 0; rang < std::min(anciennes.size(), nouvelles.size()); ++rang)
            Rattacher<TXiRelationDemandeReservationRelationCours>(
                liens.LiensDeLaRelationCours(anciennes[rang]),
                &TypeRelationDemandeReservationRelationCours::NumeroRelationCours, nouvelles[rang]);
    }
}

void SupprimerRelationEtLiens(Cardinal ARelation) {
    SupprimerArticles<TXiRelationDemandeReservationRelationCours>(
        XiSy<TXiRelationDemandeReservationRelationCours>().LiensDeLaRelationCours(ARelation));
    XiSy<TXiRelationCours>().Supprimer(ARelation);
}
