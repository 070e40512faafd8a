#include "rules/courses/SupEdite.h"

#include "objects/parameters/ParametresSy_Temps.h"
#include "objects/tables/courses/TableSy_RelationCours.h"
#include "objects/tables/courses/TableSy_RelationParenteCours.h"
#include "objects/tables/resources/TableSy_DisponibiliteRessource.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "rules/courses/SupCours.h"
#include "rules/courses/SupRelationCours.h"
#include "rules/establishment/SupProtection.h"
#include "rules/resources/Requetes_Classes.h"
#include "rules/resources/Requetes_Ressources.h"
#include "rules/resources/Requetes_Salles.h"
#include "rules/walkers/ParcoursRessources.h"
#include "rules/walkers/SupTraiterRessource.h"
#include "users/rights/I_InterventionsBaseUtilisateurs.h"

namespace {

constexpr Integer NbSemainesIllimite = 999;

const TypeCours& LireCours(Cardinal ACours) {
    return XiSy<TXiCours>().GetArticleOuVide(ACours);
}

TypeGenreRessource GenreDe(Cardinal ARessource) {
    return XiSy<TXiRessource>().GenreRessource(ARessource);
}

TableauCardinal FilsDe(Cardinal ACours) {
    return XiSy<TXiCours>().FiltrerNumerosExistants(XiSy<TXiRelationParenteCours>().CoursFils(ACours));
}

// The weeks that all children have too.
TypeDomaine DomaineCommun(TypeDomaine ADomaine, const TableauCardinal& AFils, TypeDomaine TypeCours::*AChamp) {
    for (Cardinal fils : AFils)
        ADomaine = ADomaine * (LireCours(fils).*AChamp);
    return ADomaine;
}

Integer SemainesDesFreres(Cardinal ACours) {
    Integer somme = 0;
    for (Cardinal frere : FilsDe(XiSy<TXiRelationParenteCours>().CoursPere(ACours)))
        somme += frere == ACours ? 0 : LireCours(frere).NombreSemaines;
    return somme;
}

// What a course and a resource share students or rooms with.
TypeEnsembleCardinal CousinsDe(Cardinal ARessource, bool AAvecComposantes, bool AAvecPartitions) {
    TypeEnsembleCardinal cousins;
    Visiter(XiSy<TXiRessource>(), ARessource, [&] {
        return ParcourirCousinsRessourceCourante(AAvecComposantes, AAvecPartitions, AjouterRessourceCourante(cousins));
    });
    return cousins;
}

TypeDomaine SemainesDeLaRelation(Cardinal ARessource, Cardinal ACours, const TypeEnsembleCardinal& ARelationsExclues) {
    TypeDomaine semaines;
    for (Cardinal relation : XiSy<TXiRelationCours>().RelationsRessourceCours(ACours, ARessource)) {
        if (!ARelationsExclues.Contains(relation))
            semaines.AjouterDomaine(XiSy<TXiRelationCours>().GetArticle(relation)->DomaineRelation);
    }
    return semaines;
}

// The room itself when it is a group, the group that holds it, the one that holds that.
TypeEnsembleCardinal GroupesDeSallesDe(Cardinal ARessource) {
    TypeEnsembleCardinal vues, groupes;
    for (Cardinal salle = ARessource; salle && !vues.Contains(salle); salle = TRequetesSalles().GroupeDeSalles(salle)) {
        vues.Add(salle);
        if (TRequetesSalles().EstGroupeDeSalles(salle))
            groupes.Add(salle);
    }
    return groupes;
}

bool SeChevauchent(const TypeCours& ACours, Int64 APlaceDebut, Int64 APlaceFin) {
    return ACours.Place <= APlaceFin && APlaceDebut < Int64(ACours.Place) + ACours.Duree;
}

TableauCardinal RessourceEtSesSalles(Cardinal ARessource) {
    if (!TRequetesSalles().EstGroupeDeSalles(ARessource))
        return {ARessource};
    TypeEnsembleCardinal salles = TRequetesSalles().SallesDuGroupe(ARessource);
    salles.Add(ARessource);
    return salles.Items();
}

// Calls back for each relation of the resource with a session at the time of that course, with its weeks in the domain.
void PourChaqueConcurrent(const TypeCours& ACours, Cardinal ARessource, TypeDomaine ADomaine,
                          const TypeEnsembleCardinal& ARelationsExclues, auto ATraiter) {
    const auto& relations = XiSy<TXiRelationCours>();
    for (Cardinal numero : relations.RelationsDeLaRessourceSurDomaine(ARessource, ADomaine)) {
        const TypeRelationCours& relation = *relations.GetArticle(numero);
        const TypeCours& autre = LireCours(relation.NumeroCours);
        if (ADesSeances(autre) && autre.Persistance != epLocale && !ARelationsExclues.Contains(numero) &&
            SeChevauchent(autre, ACours.Place, Int64(ACours.Place) + ACours.Duree - 1))
            ATraiter(relation.NumeroCours, autre, relation.DomaineRelation * autre.DomaineCours * ADomaine);
    }
}

class TRechercheDomaineLibre {
public:
    TRechercheDomaineLibre(Cardinal ARessource, TypeDomaine ADomaine, const TypeOptionsDomaineLibre& AOptions)
        : FRessource(ARessource), FDomaine(ADomaine), FOptions(AOptions), FEstGroupe(GenreDe(ARessource) == Groupe) {
        FCousins = CousinsDe(ARessource, true, GenresPublic.Contient(GenreDe(ARessource)));
        if (FEstGroupe)
            FMembres = TRequetesRessources().ListeRessourcesLiees(ARessource);
    }

    // A week in which a child takes place is free when it is for that child; any other, when no child stands in the way.
    TypeDomaine Chercher(const TableauCardinal& ACours) const {
        TypeDomaine dansUnFils, ailleurs = FDomaine;
        for (Cardinal numero : ACours) {
            const TypeCours& cours = LireCours(numero);
            TypeDomaine libres = LibresPour(numero, cours);
            if (EstEtatPlace(cours.Etat)) {
                dansUnFils.AjouterDomaine(cours.DomaineCours * libres);
                ailleurs.EnleverDomaine(cours.DomaineCours);
            }
            ailleurs = ailleurs * libres;
        }
        return dansUnFils + ailleurs;
    }

private:
    TypeDomaine LibresPour(Cardinal ANumero, const TypeCours& ACours) const {
        TypeDomaine libres = FDomaine;
        for (Cardinal cousin : FCousins) {
            for (Cardinal groupe : GroupesDeSallesDe(cousin))
                libres = libres * LibresDansLeGroupe(groupe, ANumero, ACours);
            if (TRequetesSalles().EstGroupeDeSalles(cousin))
                continue;
            if (!PresenceAcceptee(cousin, ANumero))
                libres.EnleverDomaine(SemainesDeLaRelation(cousin, ANumero, FOptions.RelationsExclues));
            if (EstEtatPlace(ACours.Etat))
                libres.EnleverDomaine(Occupees(cousin, ANumero, ACours));
        }
        return libres;
    }

    // A group may come where its members are already, and a resource that takes part may stay.
    bool PresenceAcceptee(Cardinal ACousin, Cardinal ACours) const {
        bool acceptee = FEstGroupe ? FMembres.Contains(ACousin) : EstDejaLa(ACousin);
        return acceptee && XiSy<TXiRelationCours>().RelationUniqueRessourceCours(ACours, ACousin);
    }
    bool EstDejaLa(Cardinal ACousin) const { return !FOptions.NombreSallesRequises && ACousin == FRessource; }

    TypeDomaine Occupees(Cardinal ACousin, Cardinal ANumero, const TypeCours& ACours) const {
        TypeDomaine semaines = FDomaine * ACours.DomaineCours, occupees;
        if (ACousin == FRessource && FOptions.AvecIndisponibilites)
            occupees = SemainesIndisponiblesALaPlaceDe(ACours, ACousin, semaines);
        if (GenreDe(ACousin) != Groupe)
            occupees.AjouterDomaine(SemainesOccupeesALaPlaceDe(ACours, ACousin, semaines, FOptions.RelationsExclues,
                                                               FEstGroupe || EstDejaLa(ACousin) ? ANumero : 0));
        return occupees;
    }

    // The weeks in which the group has enough rooms left, for the course itself and for all that stands at its time.
    TypeDomaine LibresDansLeGroupe(Cardinal AGroupe, Cardinal ANumero, const TypeCours& ACours) const {
        const auto& relations = XiSy<TXiRelationCours>();
        TableauCardinal salles = RessourceEtSesSalles(AGroupe);
        TypeIntegerParSemaine duCours;
        for (Cardinal salle : salles) {
            for (Cardinal relation : relations.RelationsRessourceCours(ANumero, salle)) {
                if (!FOptions.RelationsExclues.Contains(relation))
                    Compter(duCours, relations.GetArticle(relation)->DomaineRelation);
            }
        }
        // In the other weeks it isn't there.
        const TypeDomaine surPlace = FDomaine * ACours.DomaineCours;
        bool aUnePlace = ACours.Place >= 0 && ACours.Place < GrilleSy().NbPlacesGrille();
        std::vector<TypeIntegerParSemaine> parPlace(std::size_t(aUnePlace ? std::max(ACours.Duree, 0) : 0));
        for (Cardinal salle : parPlace.empty() ? TableauCardinal() : salles) {
            PourChaqueConcurrent(ACours, salle, surPlace, FOptions.RelationsExclues,
                                 [&](Cardinal, const TypeCours& AAutre, TypeDomaine ASemaines) {
                                     for (std::size_t rang = 0; rang < parPlace.size(); ++rang) {
                                         Int64 place = ACours.Place + Int64(rang);
                                         if (SeChevauchent(AAutre, place, place))
                                             Compter(parPlace[rang], ASemaines);
                                     }
                                 });
        }

        Integer nombre = TRequetesSalles().NombreSallesDuGroupe(AGroupe), requises = FOptions.NombreSallesRequises;
        TypeDomaine libres = FDomaine;
        if (FOptions.AvecIndisponibilites && aUnePlace)
            libres.EnleverDomaine(SemainesIndisponiblesALaPlaceDe(ACours, AGroupe, surPlace));
        for (Cardinal semaine : FDomaine) {
            auto tropPleine = [&](const TypeIntegerParSemaine& AOccupation) {
                return nombre < AOccupation[semaine] + requises;
            };
            if ((requises > 0 && tropPleine(duCours)) || std::ranges::any_of(parPlace, tropPleine))
                libres.EnleverSemaine(semaine);
        }
        return libres;
    }
    static void Compter(TypeIntegerParSemaine& AOccupation, TypeDomaine ASemaines) {
        for (Cardinal semaine : ASemaines)
            ++AOccupation[semaine];
    }

    const Cardinal FRessource;
    const TypeDomaine FDomaine;
    const TypeOptionsDomaineLibre& FOptions;
    const bool FEstGroupe;
    TypeEnsembleCardinal FCousins, FMembres;
};

// The weeks that a course may have, within its family.
TypeDomaine DomainePossible(Cardinal ANumero, const TypeCours& ACours) {
    bool filsMobile = ACours.ParenteCours == CoursFils && ACours.CoursMobile;
    return filsMobile ? LireCours(XiSy<TXiRelationParenteCours>().CoursPere(ANumero)).DomainePotentiel
                      : ACours.DomainePotentiel;
}

// Puts the course where it belongs; false when the replaced resource isn't in it.
bool ClasserUnCours(Cardinal ANumero, Cardinal ARessource, const TypeOptionsClassement& AOptions,
                    TypeEnsembleCardinal& ARelationsExclues, TypeClassementCours& AClassement) {
    const TypeCours& cours = LireCours(ANumero);
    TypeDomaine possibles = DomainePossible(ANumero, cours), domaine = AOptions.Domaine * possibles;
    if (AOptions.Remplacee) {
        const auto& relations = XiSy<TXiRelationCours>();
        Cardinal numeroRelation = ChercherRelationCours(ANumero, AOptions.Remplacee);
        const TypeRelationCours* relation = relations.GetArticle(numeroRelation);
        if (!relation)
            return false;
        ARelationsExclues.Add(numeroRelation);
        if (relation->Genre != Groupe)
            domaine = domaine * relation->DomaineRelation;
        else
            for (Cardinal membre : CousinsDe(AOptions.Remplacee, false, false))
                ARelationsExclues.Add(relations.RelationsRessourceCours(ANumero, membre));
    }
    TypeDomaine effectives = cours.ParenteCours == CoursFils && cours.CoursMobile ? possibles : DomaineEffectif(cours);
    TypeDomaine presentes = domaine * DomainePresenceDansCours(ARessource, ANumero, ARelationsExclues);
    bool yEstDeja = !presentes.EstDisjoint(effectives);
    if (yEstDeja && presentes == domaine && !TRequetesSalles().EstGroupeDeSalles(ARessource))
        return true;

    domaine.EnleverDomaine(presentes);
    TypeDomaine libres =
        DomaineLibreRessource(ARessource, ANumero, domaine, {AOptions.AvecIndisponibilites, 1, ARelationsExclues});
    bool utile = !libres.EstDisjoint(effectives);
    if (yEstDeja ? utile : domaine == TypeDomaine() || utile) {
        bool complet = !yEstDeja && domaine * effectives <= libres;
        (complet ? AClassement.Complets : AClassement.Partiels).Add(ANumero);
    }
    AClassement.Domaine = AOptions.Intersection ? AClassement.Domaine * libres : AClassement.Domaine + libres;
    return true;
}

bool GroupeLaisseQuelquUn(Cardinal AGroupe, Cardinal ACours, TypeDomaine ADomaine) {
    const auto& relations = XiSy<TXiRelationCours>();
    Cardinal relationDuGroupe = relations.RelationUniqueRessourceCours(ACours, AGroupe);
    if (!relationDuGroupe)
        return false;
    TypeDomaine avecLeGroupe = relations.GetArticle(relationDuGroupe)->DomaineRelation * ADomaine;
    TypeEnsembleCardinal membres = TRequetesRessources().ListeRessourcesLiees(AGroupe);
    return std::ranges::any_of(relations.RelationsDuCours(ACours), [&](Cardinal ANumero) {
        const TypeRelationCours& relation = *relations.GetArticle(ANumero);
        return relation.NumeroRessource != AGroupe && relation.DomaineRelation != TypeDomaine() &&
               (!membres.Contains(relation.NumeroRessource) || !(relation.DomaineRelation <= avecLeGroupe));
    });
}

}  // namespace

TypeLimitesModificationDomaines CalculerLimitesModificationDomaines(Cardinal ANumero, const TypeCours& ACours) {
    const TypeDomaine verrouillees = BaseXiSy().Parametres<TParametresTemps>().DomaineVerrouillage;
    const bool modifiable = ModeAccesTables() != MAT_Consultation, enBase = ACours.Persistance == epBase;
    const bool estPere = ACours.ParenteCours == CoursPere, estFils = ACours.ParenteCours == CoursFils;
    const bool superposable = ACours.Fractionnement == Superposable;
    const TypeCours& pere =
        estPere ? ACours : LireCours(estFils ? XiSy<TXiRelationParenteCours>().CoursPere(ANumero) : 0);
    const TypeDomaine portee = ACours.CoursMobile ? ACours.DomainePotentiel : DomaineAnnee;
    TableauCardinal fils = estPere ? FilsDe(ANumero) : TableauCardinal();

    TypeLimitesModificationDomaines limites;
    limites.NombreSemaines = ACours.NombreSemaines;
    limites.NbCours = estPere ? Integer(fils.size()) : 1;
    if (ACours.CoursMobile) {
        limites.NbCoursPotentielModifiable = limites.NbCours;
        limites.DomainePotentiel = ACours.DomainePotentiel;
    }
    if (ACours.DomaineCours != TypeDomaine()) {
        limites.DomaineCours = ACours.DomaineCours;
        limites.NbCoursDomaineModifiable =
            estPere && ACours.CoursMobile
                ? Integer(std::ranges::count_if(fils, [](Cardinal AFils) { return XiSy<TXiCours>().EstPlace(AFils); }))
                : limites.NbCours;
    }

    if (modifiable) {
        const TypeCours& reference = !ACours.CoursMobile || estFils ? pere : ACours;
        Integer requises = superposable ? reference.DomaineCours.NombreSemaines() : reference.NombreSemaines;
        limites.NbSemainesRequises = std::max(requises, 1);
        limites.DomainePotentielModifiable = DomaineAnnee - reference.DomaineCours - verrouillees;
    }
    if (modifiable && enBase) {
        limites.DomainePotentielDisponible =
            (estFils && ACours.CoursMobile ? pere : ACours).DomainePotentiel - verrouillees;
        if (!estPere && ACours.DomaineCours != TypeDomaine()) {
            TypeDomaine modifiables =
                estFils && !superposable ? portee - pere.DomaineCours + ACours.DomaineCours : portee;
            limites.DomaineCoursModifiable = modifiables - verrouillees;
        }
    }

    if (estPere) {
        limites.NbSemainesMin = limites.NbSemainesMax = ACours.NombreSemaines;
        limites.DomaineCoursNonCommun =
            ACours.DomaineCours - DomaineCommun(ACours.DomaineCours, fils, &TypeCours::DomaineCours);
        if (ACours.CoursMobile)
            limites.DomainePotentielNonCommun =
                ACours.DomainePotentiel - DomaineCommun(ACours.DomainePotentiel, fils, &TypeCours::DomainePotentiel);
    } else {
        limites.NbSemainesMin = EstEtatPlace(ACours.Etat) ? ACours.DomaineCours.NombreSemaines() : 1;
        limites.NbSemainesMax = NbSemainesIllimite - (estFils ? SemainesDesFreres(ANumero) : 0);
    }
    return limites;
}

bool EstAjoutRessourceInterdit(Cardinal ARessource, Cardinal ACours) {
    if (!XiSy<TXiCours>().Existe(ACours) || !XiSy<TXiRessource>().Existe(ARessource))
        return false;
    if (GenreDe(ARessource) != Salle)
        return EstCoursProtege(ACours);
    return EstRessourceProtegee(ARessource) || (!DroitAccesSallesDesCoursProteges() && EstCoursProtege(ACours));
}

bool EstRetraitRessourceInterdit(Cardinal ARessource, Cardinal ACours) {
    if (!XiSy<TXiRessource>().Existe(ARessource) || !EstCoursProtege(ACours))
        return false;
    return GenreDe(ARessource) != Salle || EstRessourceProtegee(ARessource) || !DroitAccesSallesDesCoursProteges();
}

TypeDomaine DomainePresenceDansCours(Cardinal ARessource, Cardinal ACours,
                                     const TypeEnsembleCardinal& ARelationsExclues) {
    TypeGenreRessource genre = GenreDe(ARessource);
    TypeDomaine semaines;
    for (Cardinal cousin : CousinsDe(ARessource, genre != Groupe, GenresClassesEtParties.Contient(genre))) {
        if (!TRequetesSalles().EstGroupeDeSalles(cousin))
            semaines.AjouterDomaine(SemainesDeLaRelation(cousin, ACours, ARelationsExclues));
    }
    return semaines;
}

TypeDomaine DomaineLibreRessource(Cardinal ARessource, Cardinal ACours, TypeDomaine ADomaine,
                                  const TypeOptionsDomaineLibre& AOptions) {
    TableauCardinal cours = XiSy<TXiCours>().EstCoursPere(ACours) ? FilsDe(ACours) : TableauCardinal{ACours};
    return TRechercheDomaineLibre(ARessource, ADomaine, AOptions).Chercher(cours);
}

TypeClassementCours ClasserCoursSelonRessource(std::span<const Cardinal> ACours, Cardinal ARessource,
                                               const TypeOptionsClassement& AOptions) {
    TypeClassementCours classement;
    if (AOptions.Intersection)
        classement.Domaine = AOptions.Domaine;
    for (Cardinal numero : ACours) {
        if (!XiSy<TXiCours>().Existe(numero) ||
            (AOptions.VerifierDroits && EstAjoutRessourceInterdit(ARessource, numero)))
            continue;
        TableauCardinal traites = FilsDe(numero);
        if (traites.empty())
            traites = {numero};
        TypeEnsembleCardinal exclues;
        for (Cardinal traite : traites) {
            if (!ClasserUnCours(traite, ARessource, AOptions, exclues, classement))
                break;
            classement.Traites.Add(traite);
        }
    }
    return classement;
}

bool CoursGardeAutreRessource(Cardinal ARessource, Cardinal ACours, TypeDomaine ADomaine) {
    if (GenreDe(ARessource) == Groupe)
        return GroupeLaisseQuelquUn(ARessource, ACours, ADomaine);
    if (!RessourcePresenteDansCours(ARessource, ACours, DomaineAnnee, false))
        return true;
    return Visiter(XiSy<TXiCours>(), ACours, [] { return NombreRessourcesEffectivesDuCoursCourant() > 1; });
}

TypeDomaine SemainesOccupeesALaPlaceDe(const TypeCours& ACours, Cardinal ARessource, TypeDomaine ADomaine,
                                       const TypeEnsembleCardinal& ARelationsExclues, Cardinal ACoursIgnore) {
    TypeDomaine occupees;
    for (Cardinal ressource : RessourceEtSesSalles(ARessource)) {
        PourChaqueConcurrent(ACours, ressource, ADomaine, ARelationsExclues,
                             [&](Cardinal ANumero, const TypeCours&, TypeDomaine ASemaines) {
                                 if (ANumero != ACoursIgnore)
                                     occupees.AjouterDomaine(ASemaines);
                             });
    }
    return occupees;
}

TypeDomaine SemainesIndisponiblesALaPlaceDe(const TypeCours& ACours, Cardinal ARessource, TypeDomaine ADomaine) {
    Cardinal ressource =
        EstGenrePartie(GenreDe(ARessource)) ? TRequetesClasses().ClasseDeLaRessource(ARessource) : ARessource;
    TypeDomaine semaines;
    for (const auto* entree : XiSy<TXiDisponibiliteRessource>().ParRessourceGenre.ListeArticles(
             {.Genre = GRDisponibilite, .NumeroRessource = ressource})) {
        if (SeChevauchent(ACours, entree->PlaceDebut, entree->PlaceFin))
            semaines.AjouterDomaine(entree->DomaineDisponibilite * ADomaine);
    }
    return semaines;
}
