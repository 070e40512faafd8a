"""What each person must be shown, worked out from the stand-in's rows and from the changes that it is told to make."""

import collections
import dataclasses

from doublure.formats.valeurs import texte_en_ensemble
from doublure.schema.genres import Ressource

SEMAINE_DU_TEMOIN = 12
_CHANGEMENTS_D_UN_MODE_EXCLUSIF = 40


@dataclasses.dataclass(frozen=True)
class Personne:
    ident: str
    login: str
    nom: str
    enseigne: bool


@dataclasses.dataclass
class Etat:
    """The planning at one moment. A server that shows one state's courses with another's subjects shows half a base."""

    places: dict  # by course
    libelles: dict  # by subject
    ressources: dict  # by person: a teacher himself, a student's class, group and option
    suivant: "Etat" = None


class Oracle:
    """The states form a chain. The server has been seen to reach `plancher`: it may show that one or a later one, and no other.

    The first class is kept out of the visits: its students are those who leave, and one of its teachers is the witness.
    """

    def __init__(self, doublure, hasard):
        self._hasard = hasard
        self._reperes = 0
        self._lire_les_cours(doublure)
        self._lire_les_personnes(doublure)
        self._origine = Etat({ident: int(cours["Place"]) for ident, cours in self._cours.items()},
                             {matiere["Ident"]: matiere["Libelle"] for matiere in doublure.lignes("MATIERE")},
                             {personne: self._ressources_de(personne) for personne in (self.temoin, *self.visiteurs)})
        self.plancher = self.dernier = dataclasses.replace(self._origine)
        self._partants = list(self._premiere_classe)

    def semaine(self, etat, personne, semaine):
        """As `Client.semaine` answers it."""
        cours = (self._cours[ident] for ressource in etat.ressources[personne] for ident in self._affectations[ressource, semaine])
        return sorted((etat.places[un["Ident"]], int(un["Duree"]), etat.libelles[un["NumeroMatiere"]]) for un in cours)

    def admet(self, etat, personne, semaine, vue):
        """Whether that state, or one that came after it, has this week."""
        while etat and self.semaine(etat, personne, semaine) != vue:
            etat = etat.suivant
        return etat is not None

    # Each change is known here before the stand-in makes it.

    def changer(self, doublure):
        """One row, which is broadcast."""
        self._appliquer(doublure, [self._un_changement()])

    def poser_un_repere(self, doublure):
        """Answers a state that the witness can tell from all earlier ones."""
        self._reperes += 1
        cours = self._cours[self._affectations[self.temoin.ident, SEMAINE_DU_TEMOIN][0]]
        return self._appliquer(doublure, [self._renommer(cours["NumeroMatiere"], f"Repère {self._reperes}")])

    def refondre(self, doublure):
        """Many rows as one state, for an exclusive mode. A student leaves, so that all the others are loaded under new numbers."""
        self._appliquer(doublure, [self._un_changement() for _ in range(_CHANGEMENTS_D_UN_MODE_EXCLUSIF)])
        if self._partants:
            partant = self._partants.pop()
            for inscription in self._inscriptions[partant]:
                doublure.commander("supprimer", "RelationRessourceEleve", inscription["Ident"])
            doublure.commander("supprimer", "ELEVE", partant)

    def repartir_de_zero(self):
        """The stand-in stores nothing."""
        self._enchainer(dataclasses.replace(self._origine))
        self._partants = list(self._premiere_classe)

    def _appliquer(self, doublure, changements):
        """A change is a field of the state, its key and its value, then the same in the words of the stand-in."""
        etat = dataclasses.replace(self.dernier, **{champ: dict(getattr(self.dernier, champ)) for champ in {un[0] for un in changements}})
        for champ, cle, valeur, _ in changements:
            getattr(etat, champ)[cle] = valeur
        self._enchainer(etat)
        for *_, mots in changements:
            doublure.commander("modifier", *mots)
        return etat

    def _enchainer(self, etat):
        self.dernier.suivant = etat
        self.dernier = etat

    def _un_changement(self):
        cours = self._hasard.choice(self._cours_visites)
        match self._hasard.randrange(3):
            case 0:
                place = self._hasard.choice(self._cours_visites)["Place"]
                return "places", cours["Ident"], int(place), ("COURS", cours["Ident"], f"Place={place}")
            case 1:
                return self._renommer(cours["NumeroMatiere"], f"Matière {self._hasard.getrandbits(64)}")
        return self._changer_de_groupe(self._hasard.choice(self._etudiants))

    def _renommer(self, matiere, libelle):
        return "libelles", matiere, libelle, ("MATIERE", matiere, f"Libelle={libelle}")

    def _changer_de_groupe(self, etudiant):
        classe, groupe, option = self._inscriptions[etudiant.ident]
        nouveau = self._hasard.choice(self._groupes[classe["NumeroRessource"]])
        return ("ressources", etudiant, (classe["NumeroRessource"], nouveau, option["NumeroRessource"]),
                ("RelationRessourceEleve", groupe["Ident"], f"NumeroRessource={nouveau}"))

    def _lire_les_cours(self, doublure):
        self._cours = {cours["Ident"]: cours for cours in doublure.lignes("COURS")}
        self._affectations = collections.defaultdict(list)
        for relation in doublure.lignes("RELATIONCOURS"):
            for semaine in texte_en_ensemble(relation["DomaineRelation"]):
                self._affectations[relation["NumeroRessource"], semaine].append(relation["NumeroCours"])
        self.semaines = sorted({semaine for _, semaine in self._affectations})

    def _lire_les_personnes(self, doublure):
        self._inscriptions = collections.defaultdict(list)  # by student: his class, his group, his option
        for inscription in doublure.lignes("RelationRessourceEleve"):
            self._inscriptions[inscription["NumeroEleve"]].append(inscription)
        self._groupes = collections.defaultdict(list)
        for classe, groupe, _ in self._inscriptions.values():
            self._groupes[classe["NumeroRessource"]].append(groupe["NumeroRessource"])
        premiere = next(iter(self._groupes))
        self._premiere_classe = [ident for ident, (classe, *_) in self._inscriptions.items() if classe["NumeroRessource"] == premiere]

        enseignants = [_personne(ligne, True) for ligne in doublure.lignes("RESSOURCE", Genre=int(Ressource.PROFESSEUR))]
        self._etudiants = [_personne(ligne, False) for ligne in doublure.lignes("ELEVE") if ligne["Ident"] not in self._premiere_classe]
        par_classe = len(enseignants) // len(self._groupes)
        self.temoin = enseignants[0]
        self.visiteurs = enseignants[par_classe:] + self._etudiants
        # What is renamed at random isn't the subject by which the witness knows a state.
        matieres_du_temoin = {self._cours[ident]["NumeroMatiere"] for ident in self._affectations[self.temoin.ident, SEMAINE_DU_TEMOIN]}
        self._cours_visites = [cours for cours in list(self._cours.values())[len(self._cours) // len(self._groupes):]
                               if cours["NumeroMatiere"] not in matieres_du_temoin]

    def _ressources_de(self, personne):
        if personne.enseigne:
            return (personne.ident,)
        return tuple(inscription["NumeroRessource"] for inscription in self._inscriptions[personne.ident])


def _personne(ligne, enseigne):
    return Personne(ligne["Ident"], ligne["IdentifiantConnexion"], f"{ligne['Nom']} {ligne['Prenom']}", enseigne)
