"""Finds each weekly session a slot and a room in which neither its students nor its teacher are taken."""

import dataclasses
import itertools

from doublure.sources.faculte import catalogue

DEBUTS = (8 * 60, 10 * 60 + 15, 13 * 60 + 30, 15 * 60 + 45)
MINUTES = {"CM": 120, "TD": 90, "TP": 120}

# Left free for the sessions that happen once, and for what the teacher has said of her week.
JEUDI_SOIR = (4, DEBUTS[3])
VENDREDI_SOIR = (5, DEBUTS[3])
MERCREDI_MATIN = ((3, DEBUTS[0]), (3, DEBUTS[1]))

_CRENEAUX = [creneau for creneau in itertools.product(range(1, 6), DEBUTS) if creneau not in (JEUDI_SOIR, VENDREDI_SOIR)]


@dataclasses.dataclass(frozen=True)
class Seance:
    diplome: catalogue.Diplome
    enseignement: catalogue.Enseignement
    type: str
    public: int
    groupes: tuple  # the groups of tutorials whose students it takes


@dataclasses.dataclass(frozen=True)
class Place:
    jour: int
    debut: int
    salle: catalogue.Salle


def placer(seances, hasard):
    """The sessions of whole classes go first. A draw seldom leads nowhere; another is then made."""
    ordonnees = sorted(seances, key=lambda seance: -len(seance.groupes))
    while not (places := _essayer(ordonnees, hasard)):
        pass
    return places


def _essayer(seances, hasard):
    pris = {(catalogue.ENSEIGNANTE, creneau) for creneau in MERCREDI_MATIN}
    places = {}
    for seance in seances:
        personnes = (seance.enseignement.enseignant, *seance.groupes)
        possibles = [(creneau, salle) for creneau in _CRENEAUX for salle in _salles(seance)
                     if pris.isdisjoint((occupant, creneau) for occupant in (*personnes, salle))]
        if not possibles:
            return None
        charge = _charge_par_jour(seance, places)
        creneau, salle = min(possibles, key=lambda possible: charge[possible[0][0]] + 2 * hasard.random())
        pris.update((occupant, creneau) for occupant in (*personnes, salle))
        places[seance] = Place(*creneau, salle)
    return places


def _charge_par_jour(seance, places):
    """How many sessions its students have on each day so far: the lightest days are preferred."""
    jours = [place.jour for autre, place in places.items() if seance.groupes[0] in autre.groupes]
    return {jour: jours.count(jour) for jour, _ in _CRENEAUX}


def _salles(seance):
    usage = {"CM": catalogue.AMPHI, "TD": catalogue.COURS, "TP": seance.diplome.salle_de_tp}[seance.type]
    return [salle for salle in catalogue.SALLES if salle.site == seance.diplome.site and salle.usage == usage]
