#pragma once
// What a place is worth and which one is the best, counted place by place and week by week from the plain reading of the rules.
#include "calculator/LectureNaive.h"
#include "calculator/RecherchePlace.h"
#include "objects/tables/resources/TableSy_RelationRessourcePartition.h"

class TRechercheNaive : public TLectureNaive {
public:
    struct TypePlace {
        Integer Numero = 0;
        TypeDomaine Semaines;  // those that suit best
        TypeDomaine Impossibles;
    };

    TRechercheNaive(const TypeCoursEvalue& ACours, const TypeOptionsPlaces& AOptions)
        : TLectureNaive(ACours, AOptions.PourPlacementManuel ? AOptions.Domaine
                                                             : AOptions.Domaine * ACours.Contenu.DomainePotentiel),
          FManuel(AOptions.PourPlacementManuel),
          FCherchees(AOptions.Domaine * ACours.Contenu.DomainePotentiel) {
        const TypeCours& cours = ACours.Contenu;
        FSeances = cours.NombreSemaines;
        if (EstEtatPlace(cours.Etat))
            FSeances -= (cours.DomaineCours - AOptions.Domaine).NombreSemaines();
        // What it is a copy of makes room for it.
        for (TypeParticipant& participant : FParticipants) {
            for (TypeAutre& autre : participant.Autres) {
                if (autre.Numero == cours.NumeroCoursCopie)
                    autre.Semaines = autre.Semaines - FDomaine;
            }
        }
    }

    // The places where the course can begin, and the best of them: without problems, with the most weeks, the most valuable,
    // where it is now, the nearest to the middle of the day or to its beginning, the first.
    std::vector<TypePlace> Places;
    TypePlace Meilleure;

    void Chercher() {
        const TypeGrilleTemps grille = GrilleSy();
        std::optional<std::array<Integer, 5>> rang;
        for (Integer jour = 0; jour < grille.JoursOuvres.Count(); ++jour) {
            for (Integer horaire = 0; horaire + FCours.Contenu.Duree <= grille.PlacesParJour; ++horaire) {
                TypePlace place = Examiner(jour, horaire);
                place.Numero = jour * grille.PlacesParJour + horaire;
                Places.push_back(place);
                if (place.Semaines.EstVide())
                    continue;
                Integer valeur = 0;
                for (Cardinal semaine : place.Semaines)
                    valeur += Valeur(jour, horaire, semaine);
                std::array<Integer, 5> celle = {place.Semaines.EstDisjoint(place.Impossibles),
                                                place.Semaines.NombreSemaines(), valeur,
                                                place.Numero == FCours.Contenu.Place, -Distance(horaire)};
                if (!rang || celle > *rang) {
                    rang = celle;
                    Meilleure = place;
                }
            }
        }
    }

    Integer Valeur(Integer AJour, Integer AHoraire, Cardinal ASemaine) {
        Situer(AJour, AHoraire, ASemaine);
        Integer valeur = 0;
        for (Cardinal numero : XiSy<TXiDisponibiliteCours>().TousLesNumeros()) {
            const auto& voeu = *XiSy<TXiDisponibiliteCours>().GetArticle(numero);
            if (voeu.Genre == GRVoeu && voeu.NumeroCours == FCours.Numero)
                valeur += 50 * Communes(voeu);
        }
        for (const TypeParticipant& participant : FParticipants) {
            ParcourirIndisponibilites(participant, [&](const TypeDisponibiliteRessource& AVoeu) {
                if (AVoeu.Genre == GRVoeu)
                    valeur += 15 * Communes(AVoeu);
            });
            if (participant.Contenu.Genre == TD)
                valeur += 500 * PartiesEnMemeTemps(participant);
            if (participant.AUnHoraire())
                valeur += ValeurDesTrous(participant);
        }
        return valeur;
    }

private:
    void Situer(Integer AJour, Integer AHoraire, Cardinal ASemaine) {
        FJour = AJour;
        FDebut = AHoraire;
        FFin = AHoraire + FCours.Contenu.Duree;
        FSemaine = ASemaine;
    }
    Integer Communes(const auto& AVoeu) const {
        Integer jour = FJour * GrilleSy().PlacesParJour;
        Integer communes = std::min(AVoeu.PlaceFin + 1, jour + FFin) - std::max(AVoeu.PlaceDebut, jour + FDebut);
        return AVoeu.DomaineDisponibilite.Contient(FSemaine) ? std::max(0, communes) : 0;
    }

    // The other parts of the class, in courses that are as long and begin together.
    Integer PartiesEnMemeTemps(const TypeParticipant& A) const {
        std::set<Cardinal> partitions, parties;
        const auto& relations = XiSy<TXiRelationRessourcePartition>();
        for (bool lesSiennes : {true, false}) {
            for (Cardinal numero : relations.TousLesNumeros()) {
                const auto& relation = *relations.GetArticle(numero);
                if (lesSiennes && relation.NumeroRessource == A.Numero)
                    partitions.insert(relation.NumeroPartition);
                if (!lesSiennes && relation.NumeroRessource != A.Numero &&
                    partitions.contains(relation.NumeroPartition))
                    parties.insert(relation.NumeroRessource);
            }
        }
        Integer ensemble = 0;
        for (Cardinal numero : XiSy<TXiRelationCours>().TousLesNumeros()) {
            const TypeRelationCours& relation = *XiSy<TXiRelationCours>().GetArticle(numero);
            const TypeCours& cours = *XiSy<TXiCours>().GetArticle(relation.NumeroCours);
            ensemble += parties.contains(relation.NumeroRessource) && relation.NumeroCours != FCours.Numero &&
                        relation.NumeroCours != FCours.Contenu.NumeroCoursCopie && cours.ParenteCours != CoursPere &&
                        EstEtatPlace(cours.Etat) && cours.Duree == FCours.Contenu.Duree &&
                        A.Presence.Contient(FSemaine) &&
                        (relation.DomaineRelation * cours.DomaineCours).Contient(FSemaine) &&
                        cours.Place == FJour * GrilleSy().PlacesParJour + FDebut;
        }
        return ensemble;
    }

    // Free places of a part of the day around the course, in that week.
    struct TypeTrous {
        bool Cours = false;            // there is one at the place
        bool AvecCours = false;        // there is one in that part of the day
        Integer Avant = 0, Apres = 0;  // up to what is taken
        Integer Proche = 0;            // up to the nearest course
    };
    TypeTrous Trous(const TypeParticipant& A, Integer APlace) const {
        const Integer places = GrilleSy().PlacesParJour;
        std::vector<Integer> bornes = FJournee.Activation
                                          ? std::vector<Integer>{0, FJournee.Debut, FJournee.Fin, places}
                                          : std::vector<Integer>{0, FJournee.PlaceDemiJournee, places};
        Integer fin = *std::ranges::upper_bound(bornes, APlace),
                debut = *(std::ranges::upper_bound(bornes, APlace) - 1);
        std::vector<bool> cours(std::size_t(places), false), prise(std::size_t(places), false);
        Parcourir(A, [&](const TypeAutre& AAutre) {
            for (Integer place = AAutre.Debut; AAutre.Jour == FJour && place < AAutre.Fin; ++place)
                cours[std::size_t(place)] = prise[std::size_t(place)] = true;
        });
        for (Cardinal numero : XiSy<TXiDisponibiliteRessource>().TousLesNumeros()) {
            const auto& indispo = *XiSy<TXiDisponibiliteRessource>().GetArticle(numero);
            if (indispo.NumeroRessource != A.Numero || indispo.Genre != GRDisponibilite ||
                !indispo.DomaineDisponibilite.Contient(FSemaine))
                continue;
            for (Integer place = 0; place < places; ++place) {
                if (indispo.PlaceDebut <= FJour * places + place && FJour * places + place <= indispo.PlaceFin)
                    prise[std::size_t(place)] = true;
            }
        }

        TypeTrous trous = {.Cours = cours[std::size_t(APlace)]};
        std::optional<Integer> proche;
        for (Integer sens : {-1, 1}) {
            Integer libres = 0;
            bool ouvert = !prise[std::size_t(APlace)];
            for (Integer place = APlace + sens; place >= debut && place < fin; place += sens) {
                ouvert = ouvert && !prise[std::size_t(place)];
                (sens < 0 ? trous.Avant : trous.Apres) += ouvert;
                if (cours[std::size_t(place)]) {
                    proche = std::min(libres, proche.value_or(libres));
                    break;
                }
                libres += !prise[std::size_t(place)];
            }
        }
        trous.AvecCours = trous.Cours || proche;
        trous.Proche = proche.value_or(0);
        return trous;
    }
    Integer ValeurDesTrous(const TypeParticipant& A) const {
        const Integer duree = FCours.Contenu.Duree, poidsTrou = -10, regroupement = 30;
        TypeTrous ici = Trous(A, FDebut);
        if (ici.Cours)
            return -duree * poidsTrou * 100;
        Integer reste = ici.Apres - duree + 1, depasse = 0;
        if (reste < 0) {
            TypeTrous dernier = Trous(A, FFin - 1);
            reste = dernier.Apres;
            depasse = dernier.Avant + dernier.Apres + 1;
        }
        Integer total = ici.Avant + ici.Apres + 1;
        Integer forme = ici.Avant * ici.Avant - total * total - depasse * depasse;
        Integer valeur = ici.AvecCours ? (ici.Proche - duree + 1) * poidsTrou * 100 + forme * regroupement
                                       : (forme + reste * reste - 100) * regroupement;
        return valeur > 32767 ? 32766 : valeur < -32767 ? -32766 : valeur;
    }

    Integer Distance(Integer AHoraire) const {
        Integer milieu = FJournee.PlaceDemiJournee;
        return FJournee.RegroupementAutourDP
                   ? std::min(std::abs(milieu - AHoraire), std::abs(milieu - AHoraire - FCours.Contenu.Duree))
                   : AHoraire;
    }

    // 0 for a week without a problem; from 5 on nobody can force it.
    std::map<Cardinal, Integer> Gravites(Integer AJour, Integer AHoraire) {
        std::map<Cardinal, Integer> gravites;
        for (Cardinal regle = 0; regle < Decrit<TypeContrainte>::Nombre; ++regle) {
            for (const auto& [raison, semaines] : Refus(TypeContrainte(regle), AJour, AHoraire)) {
                TypeDiagnostic cause = raison.first;
                bool fige = cause == DOccupeVerrouille || cause == DOccupeProtege || cause == DGroupeSature ||
                            (FManuel && cause == DOccupeVerrouilleSouple);
                Integer gravite = DiagnosticsPreferences.Contient(cause) ? 0
                                  : fige                                 ? 5
                                  : cause == DJourFerie                  ? 4
                                  : DiagnosticsToleres.Contient(cause)   ? 2
                                                                         : 3;
                for (Cardinal semaine : semaines)
                    gravites[semaine] = std::max(gravites[semaine], gravite);
            }
        }
        return gravites;
    }

    TypePlace Examiner(Integer AJour, Integer AHoraire) {
        std::map<Cardinal, Integer> gravites = Gravites(AJour, AHoraire);
        TypePlace place;
        std::set<std::array<Integer, 3>> ordre;
        for (Cardinal semaine : FCherchees) {
            Integer valeur = FCours.Contenu.CoursMobile ? Valeur(AJour, AHoraire, semaine) : 0;
            ordre.insert({gravites[semaine], -valeur, Integer(semaine)});
            if (gravites[semaine])
                place.Impossibles.AjouterSemaine(semaine);
        }
        place.Semaines = Choisir(ordre, AJour, false);
        bool estPlace = FCours.Contenu.Place < GrilleSy().NbPlacesGrille();
        if (FManuel && estPlace && !place.Semaines.EstVide() && place.Semaines.NombreSemaines() < FSeances)
            place.Semaines = Choisir(ordre, AJour, true);
        return place;
    }
    TypeDomaine Choisir(const std::set<std::array<Integer, 3>>& AOrdre, Integer AJour, bool AAvecResidu) const {
        TypeDomaine choisies;
        Integer maximum = FCours.Contenu.CoursMobile ? std::min(FSeances, FCours.Contenu.NombreSemaines)
                                                     : std::numeric_limits<Integer>::max();
        for (const auto& [gravite, valeur, semaine] : AOrdre) {
            if (gravite == 5 || gravite != (*AOrdre.begin())[0] || choisies.NombreSemaines() == maximum)
                break;
            TypeDomaine essai = choisies + TypeDomaine{Cardinal(semaine)};
            if (std::ranges::all_of(FParticipants,
                                    [&](const auto& A) { return PeutVenir(A, essai, AJour, AAvecResidu); }))
                choisies = essai;
        }
        return choisies;
    }
    // The days of a teacher's year, with those of the course itself that would stay where they are.
    bool PeutVenir(const TypeParticipant& A, TypeDomaine ASemaines, Integer AJour, bool AAvecResidu) const {
        TypeDomaine presentes = ASemaines * A.Presence;
        if (A.Contenu.Genre != Professeur || A.Contenu.JoursParAnMaximum <= 0 || presentes.EstVide())
            return true;
        std::set<std::pair<Cardinal, Integer>> jours;
        for (const TypeAutre& autre : A.Autres) {
            for (Cardinal semaine : autre.Semaines) {
                if (SemaineComptee(A, semaine))
                    jours.insert({semaine, autre.Jour});
            }
            if (AAvecResidu && autre.Numero == FCours.Numero && !autre.Semaines.EstVide()) {
                for (Cardinal semaine : FDomaine* FCours.Contenu.DomaineCours - presentes)
                    jours.insert({semaine, autre.Jour});
            }
        }
        if (jours.empty())
            return true;
        std::size_t avant = jours.size();
        for (Cardinal semaine : presentes)
            jours.insert({semaine, AJour});
        return jours.size() <= std::max(avant, std::size_t(A.Contenu.JoursParAnMaximum));
    }

    const bool FManuel;
    const TypeDomaine FCherchees;
    Integer FSeances;
};
