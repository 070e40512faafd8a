"""A planning: its tables, its blocks of parameters and the contents of its external files."""

import dataclasses
import datetime
import hashlib
import uuid

from doublure.base.lignes import Base
from doublure.formats import valeurs
from doublure.schema import planning as schema


@dataclasses.dataclass(frozen=True)
class Grille:
    """The year and the week. Days count from 1 for Monday, weeks from 1, places from 0."""

    premier_lundi: datetime.date
    jours: tuple = (1, 2, 3, 4, 5, 6)
    premiere_minute: int = 8 * 60
    heures_par_jour: int = 10
    places_par_heure: int = 2

    @property
    def places_par_jour(self):
        return self.heures_par_jour * self.places_par_heure

    @property
    def places_par_semaine(self):
        return len(self.jours) * self.places_par_jour

    @property
    def minutes_par_place(self):
        return 60 // self.places_par_heure

    @property
    def place_de_midi(self):
        """The first place of the afternoon: the first after noon, or the middle of a day that has no noon."""
        places = range(self.places_par_jour)
        return next((place for place in places if self.horaire(place).startswith("12")), self.places_par_jour // 2)

    def place(self, jour, minute):
        return self.jours.index(jour) * self.places_par_jour + self.duree(minute - self.premiere_minute)

    def duree(self, minutes):
        return minutes // self.minutes_par_place

    def horaire(self, place_du_jour):
        heure, minute = divmod(self.premiere_minute + place_du_jour * self.minutes_par_place, 60)
        return f"{heure % 24:02}h{minute:02}"

    def date(self, semaine, jour=1):
        return self.premier_lundi + datetime.timedelta(weeks=semaine - 1, days=jour - 1)

    def jour(self, semaine, jour=1):
        """The same, as a row holds it."""
        return valeurs.en_jours(self.date(semaine, jour))


@dataclasses.dataclass(frozen=True)
class ChangementDeParametre:
    """Clients are told its block, a number and some values."""

    parametres: dict
    nom: str
    avant: object
    apres: object
    bloc: str
    numero: int
    valeurs: dict

    def faire(self):
        self.parametres[self.nom] = self.apres

    def defaire(self):
        self.parametres[self.nom] = self.avant


class Planning(Base):
    def __init__(self, nom, grille):
        super().__init__(schema.TABLES)
        self.nom = nom
        self.grille = grille
        self.parametres = {}
        self._contenus = {}

    @property
    def identifiant(self):
        """Drawn from the name, so that a server's cache outlives the stand-in."""
        return f"{{{uuid.uuid5(uuid.NAMESPACE_URL, f'doublure:{self.nom}')}}}".upper()

    @property
    def nom_du_fichier(self):
        return f"{self.nom}.syv"

    def gerer_par_eleves(self, valeur):
        self._changer_un_parametre("CFG", "GestionParEleves", valeur, 6, {"": valeur})

    def dire(self, mot, traduction):
        """The establishment's own word for one of the product's."""
        lignes = [ligne for ligne in self.parametres["ModifTraduction"].get("Traductions", []) if ligne["Clef"] != mot]
        lignes += [{"Clef": mot, "Traduction": traduction}] if traduction else []
        self._changer_un_parametre("ModifTraduction", "Traductions", lignes, 1, {"AClef": mot, "ATraduction": traduction})

    def _changer_un_parametre(self, bloc, nom, valeur, numero, valeurs):
        parametres = self.parametres[bloc]
        self.appliquer(ChangementDeParametre(parametres, nom, parametres.get(nom, []), valeur, bloc, numero, valeurs))

    def deposer(self, genre, chemin, contenu):
        """Creates an external file, or gives it a new content; answers its ident."""
        somme = hashlib.md5(contenu).hexdigest().upper()
        self._contenus[somme] = contenu
        for ligne in self["FICHIEREXTERNE"].chercher(Genre=genre):
            if ligne.get("CheminRelatif", "").upper() == chemin.upper():
                self.modifier("FICHIEREXTERNE", ligne["Ident"], Taille=len(contenu), Checksum=somme)
                return ligne["Ident"]
        return self.creer("FICHIEREXTERNE", Genre=genre, CheminRelatif=chemin, Taille=len(contenu), Checksum=somme)

    def contenu(self, ident):
        """None when there is no such file."""
        fichiers = self["FICHIEREXTERNE"]
        return self._contenus.get(fichiers[ident].get("Checksum")) if ident in fichiers else None
