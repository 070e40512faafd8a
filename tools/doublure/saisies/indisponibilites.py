"""Unavailabilities and wishes, entered by half-day or place by place."""

import functools
import itertools
import operator

from doublure.formats import valeurs
from doublure.saisies.document import SaisieRefusee
from doublure.schema.genres import Disponibilite

_TABLE = "DISPONIBILITERESSOURCE"
_MATIN, _MIDI, _APRES_MIDI = range(3)


def par_demi_journee(saisie):
    """Each half-day comes with all the weeks in which it is wholly unavailable; partly unavailable ones stay so."""
    semainier = Semainier(saisie.planning, saisie.ressource_concernee())
    for jour in saisie.racine.tous("Jour"):
        for demi_jour in jour.tous("DemiJour"):
            places = _places(saisie.planning, jour.genre, demi_jour.genre)
            semainier.marquer(places, semainier.indisponible_partout(places), None)
            semainier.marquer(places, demi_jour.domaine("Indisponibilite"), Disponibilite.INDISPONIBLE)
    semainier.enregistrer()


def en_grille(saisie):
    semainier = Semainier(saisie.planning, saisie.ressource_concernee())
    semaines = saisie.racine.domaine("Domaine")
    for nom, genre in (("Libres", None), ("Voeux", Disponibilite.VOEU), ("Indispos", Disponibilite.INDISPONIBLE)):
        semainier.marquer([place - 1 for place in saisie.racine.ensemble(nom)], semaines, genre)
    semainier.enregistrer()


class Semainier:
    """The rows of one resource, spread out: for each genre and each place, the weeks."""

    def __init__(self, planning, ressource):
        self._planning = planning
        self._ressource = ressource
        self._lignes = planning[_TABLE].chercher(NumeroRessource=ressource)
        self._places = range(planning.grille.places_par_semaine)
        self._semaines = {genre: dict.fromkeys(self._places, 0) for genre in Disponibilite}
        for genre, debut, fin, semaines in map(_plage, self._lignes):
            for place in self._places[debut : fin + 1]:
                self._semaines[genre][place] |= semaines

    def indisponible_partout(self, places):
        return functools.reduce(operator.and_, (self._semaines[Disponibilite.INDISPONIBLE][p] for p in places), valeurs.ANNEE)

    def marquer(self, places, semaines, genre):
        """None frees them."""
        for place in places:
            if place not in self._places:
                raise SaisieRefusee(f"la place {place} est hors de la grille")
            for autre in Disponibilite:
                self._semaines[autre][place] &= ~semaines
            if genre is not None:
                self._semaines[genre][place] |= semaines

    def enregistrer(self):
        plages = [plage for genre in Disponibilite for plage in self._plages(genre)]
        for ligne in self._lignes:
            if _plage(ligne) in plages:
                plages.remove(_plage(ligne))
            else:
                self._planning.supprimer(_TABLE, ligne["Ident"])
        for genre, debut, fin, semaines in plages:
            self._planning.creer(_TABLE, NumeroRessource=self._ressource, Genre=genre, PlaceDebut=debut, PlaceFin=fin,
                                 DomaineDisponibilite=semaines)

    def _plages(self, genre):
        """A row never crosses a night."""
        par_jour = self._planning.grille.places_par_jour
        for (_, semaines), suite in itertools.groupby(self._places, lambda p: (p // par_jour, self._semaines[genre][p])):
            places = list(suite)
            if semaines:
                yield genre, places[0], places[-1], semaines


def _plage(ligne):
    return tuple(ligne.get(nom, 0) for nom in ("Genre", "PlaceDebut", "PlaceFin", "DomaineDisponibilite"))


def _places(planning, jour, demi_jour):
    grille = planning.grille
    repas = planning.parametres["DP"]
    debut, fin = (repas["Debut"], repas["Fin"]) if repas["Activation"] else (grille.place_de_midi,) * 2
    bornes = {_MATIN: (0, debut), _MIDI: (debut, fin), _APRES_MIDI: (fin, grille.places_par_jour)}
    if jour not in grille.jours or demi_jour not in bornes:
        raise SaisieRefusee(f"la grille n'a pas de demi-journée {demi_jour} le jour {jour}")
    matin = grille.jours.index(jour) * grille.places_par_jour
    return range(matin + bornes[demi_jour][0], matin + bornes[demi_jour][1])
