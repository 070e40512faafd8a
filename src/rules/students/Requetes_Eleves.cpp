#include "rules/students/Requetes_Eleves.h"

#include <cmath>

#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "objects/tables/students/TableSy_RelationRessourceEleve.h"
#include "rules/resources/Requetes_Classes.h"
#include "rules/resources/Requetes_Ressources.h"
#include "serialisation/values/MethodesDomaine.h"

namespace {

using TypeSejour = TypeRelationRessourceEleve;

std::vector<const TypeSejour*> Sejours(const TBaseXi& ABase, Cardinal AEleve, Cardinal ARessource) {
    return ABase.Xi<TXiRelationRessourceEleve>().ParEleveRessource.ListeArticles(
        {.NumeroRessource = ARessource, .NumeroEleve = AEleve});
}

std::vector<const TypeSejour*> SejoursDansRessource(const TBaseXi& ABase, Cardinal ARessource) {
    return ABase.Xi<TXiRelationRessourceEleve>().ParRessource.ListeArticles({.NumeroRessource = ARessource});
}

bool Rencontre(const TypeSejour& ASejour, TDateTime ADebut, TDateTime AFin) {
    return (ASejour.DateEntree == 0 || ASejour.DateEntree <= AFin) &&
           (ASejour.DateSortie == 0 || ASejour.DateSortie >= ADebut);
}

bool Couvre(const TypeSejour& ASejour, TDateTime ADate) {
    TDateTime jour = std::trunc(ADate.Jours);
    return Rencontre(ASejour, jour, jour);
}

bool CommenceApres(const TypeSejour& ASejour, const TypeSejour& AAutre) {
    return ASejour.DateEntree != 0 && AAutre.DateSortie != 0 && ASejour.DateEntree > AAutre.DateSortie;
}

bool EnMemeTempsDans(const TBaseXi& ABase, const TypeSejour& ASejour, Cardinal ARessource) {
    return std::ranges::any_of(Sejours(ABase, ASejour.NumeroEleve, ARessource), [&](const TypeSejour* AAutre) {
        return !CommenceApres(ASejour, *AAutre) && !CommenceApres(*AAutre, ASejour);
    });
}

}  // namespace

TypeEnsembleCardinal TRequetesEleves::ListeRessourcesDeLEleve(Cardinal AEleve, TypeListeGenreRessource AGenres,
                                                              TDateTime ADate) const {
    TypeEnsembleCardinal resultat;
    for (Cardinal numero : Xi<TXiRelationRessourceEleve>().ClassesEtPartiesDeLEleve(AEleve)) {
        const TypeRessource* ressource = Xi<TXiRessource>().GetArticle(numero);
        if (!ressource || (ADate != 0 && !EleveDansRessourceALaDate(AEleve, numero, ADate)))
            continue;
        if (AGenres.Contient(ressource->Genre))
            resultat.Add(numero);
        if (AGenres.Contient(Groupe))
            resultat.Add(TRequetesClasses(FBase).ListeGroupesDeLaRessource(numero));
    }
    return resultat;
}

TypeEnsembleCardinal TRequetesEleves::ListeRessourcesDeLEleveSurDomaine(Cardinal AEleve, TypeDomaine ADomaine) const {
    TypeEnsembleCardinal resultat;
    for (const auto* sejour :
         Xi<TXiRelationRessourceEleve>().ParEleveRessource.ListeArticles({.NumeroEleve = AEleve}, 1)) {
        if (!DomaineEntreDates(sejour->DateEntree, sejour->DateSortie).EstDisjoint(ADomaine))
            resultat.Add(sejour->NumeroRessource);
    }
    return resultat;
}

TypeEnsembleCardinal TRequetesEleves::ElevesDeLaRessourceALaDate(Cardinal ARessource, TDateTime ADate) const {
    TableauCardinal eleves;
    for (Cardinal ressource : RessourcesPortantLesEleves(ARessource)) {
        for (const auto* sejour : SejoursDansRessource(FBase, ressource)) {
            if (ADate == 0 || Couvre(*sejour, ADate))
                eleves.push_back(sejour->NumeroEleve);
        }
    }
    return eleves;
}

TypeEnsembleCardinal TRequetesEleves::ElevesDeLaRessourceSurDomaine(Cardinal ARessource, TypeDomaine ADomaine,
                                                                    bool AAvecEmail) const {
    TableauCardinal eleves;
    for (Cardinal ressource : RessourcesPortantLesEleves(ARessource)) {
        for (const auto* sejour : SejoursDansRessource(FBase, ressource)) {
            if (DomaineEntreDates(sejour->DateEntree, sejour->DateSortie).EstDisjoint(ADomaine))
                continue;
            if (!AAvecEmail || EleveAvecEmail(sejour->NumeroEleve))
                eleves.push_back(sejour->NumeroEleve);
        }
    }
    return eleves;
}

TypeDomaine TRequetesEleves::DomaineEntreDates(TDateTime AEntree, TDateTime ASortie) const {
    if (AEntree == 0 && ASortie == 0)
        return DomaineAnnee;
    TypeGrilleTemps grille = Grille();
    TDateTime debut = AEntree == 0 ? grille.PremiereDate : AEntree;
    TDateTime fin = ASortie == 0 ? grille.DerniereDate() : ASortie;
    return TMethodesDomaine::CreerDepuisDates(debut, fin, grille.PremiereDate);
}

TypeDomaine TRequetesEleves::DomaineEleveDansRessource(Cardinal AEleve, Cardinal ARessource) const {
    TypeDomaine semaines;
    for (const auto* sejour : Sejours(FBase, AEleve, ARessource))
        semaines.AjouterDomaine(DomaineEntreDates(sejour->DateEntree, sejour->DateSortie));
    return semaines;
}

bool TRequetesEleves::EleveDansRessourceSurDomaine(Cardinal AEleve, Cardinal ARessource, TypeDomaine ADomaine) const {
    return !DomaineEleveDansRessource(AEleve, ARessource).EstDisjoint(ADomaine);
}

bool TRequetesEleves::EleveDansRessourceSurPeriode(Cardinal AEleve, Cardinal ARessource, TypeDomaine ADomaine,
                                                   Integer AColonneDebut, Integer AColonneFin) const {
    TypeGrilleTemps grille = Grille();
    auto date = [&](Integer AColonne, Cardinal ASemaine) {
        TypeJourSy jour = grille.JoursOuvres.IJourDansLaGrilleEnIJourSy(AColonne);
        return TJourSy::DateDuJourSyEtDeLaSemaineNumero(jour, Integer(ASemaine), grille.PremiereDate);
    };
    return std::ranges::any_of(Sejours(FBase, AEleve, ARessource), [&](const TypeSejour* ASejour) {
        TypeDomaine semaines = DomaineEntreDates(ASejour->DateEntree, ASejour->DateSortie) * ADomaine;
        return !semaines.EstVide() && Rencontre(*ASejour, date(AColonneDebut, semaines.PremiereSemaine()),
                                                date(AColonneFin, semaines.DerniereSemaine()));
    });
}

bool TRequetesEleves::EleveDansRessourceALaDate(Cardinal AEleve, Cardinal ARessource, TDateTime ADate) const {
    return std::ranges::any_of(Sejours(FBase, AEleve, ARessource),
                               [&](const TypeSejour* ASejour) { return Couvre(*ASejour, ADate); });
}

bool TRequetesEleves::ExisteEleveCommun(Cardinal ARessource, Cardinal AAutre, Cardinal AEleveExclu) const {
    return std::ranges::any_of(SejoursDansRessource(FBase, ARessource), [&](const TypeSejour* ASejour) {
        return ASejour->NumeroEleve != AEleveExclu && EnMemeTempsDans(FBase, *ASejour, AAutre);
    });
}

TypeEnsembleCardinal TRequetesEleves::ListeElevesCommuns(Cardinal ARessource, Cardinal AAutre) const {
    TableauCardinal eleves;
    for (const auto* sejour : SejoursDansRessource(FBase, ARessource)) {
        if (EnMemeTempsDans(FBase, *sejour, AAutre))
            eleves.push_back(sejour->NumeroEleve);
    }
    return eleves;
}

bool TRequetesEleves::EleveAvecEmail(Cardinal AEleve) const {
    return !Xi<TXiEleve>().GetArticleOuVide(AEleve).Email.empty();
}

TypeEnsembleCardinal TRequetesEleves::RessourcesPortantLesEleves(Cardinal ARessource) const {
    if (Xi<TXiRessource>().GenreRessource(ARessource) == Groupe)
        return TRequetesRessources(FBase).ListeRessourcesLiees(ARessource);
    return {ARessource};
}
