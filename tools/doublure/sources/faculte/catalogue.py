"""What the faculty has and teaches. Every name is invented."""

import dataclasses

from doublure.sources.noms import Personne

PLANNING = "Sciences"
ETABLISSEMENT = "Université de Valmont, faculté des sciences"
VILLE = "Valmont"

CENTRE = "Campus des Tilleuls"
TECHNOPOLE = "Technopôle"

# Those whose logins are printed: the student follows the teacher's courses, in the appariteur's rooms.
ETUDIANTE = Personne("Camille", "Martin", True)
ENSEIGNANTE = "Marchand"
APPARITEUR = Personne("Joël", "Rabier", False)
AUTRE_APPARITEUR = Personne("Nadia", "Kessler", True)

ENSEIGNANTS = (
    Personne("Hélène", "Marchand", True), Personne("Olivier", "Castel", False), Personne("Samir", "Belkacem", False),
    Personne("Anne", "Delorme", True), Personne("Pierre", "Vauquelin", False), Personne("Isabelle", "Royer", True),
    Personne("Laurent", "Chassagne", False), Personne("Margaret", "Whitfield", True), Personne("Yann", "Kerbrat", False),
    Personne("Sophie", "Aubrac", True), Personne("Marc", "Etcheverry", False), Personne("Linh", "Pham", True),
    Personne("François", "Tissier", False), Personne("Nathalie", "Cohen", True), Personne("Daniel", "Okafor", False),
    Personne("Valérie", "Sabatier", True),
)

TYPES = {"CM": "#7FB2F0", "TD": "#8FD3A8", "TP": "#F5B971", "Tutorat": "#B9A4EE", "Examen": "#F29CA3", "Conférence": "#F2DA74"}

AMPHI, COURS, MACHINES, LABORATOIRE = USAGES = ("Amphithéâtre", "Salle de cours", "Salle informatique", "Laboratoire")


@dataclasses.dataclass(frozen=True)
class Salle:
    nom: str
    code: str
    site: str
    usage: str
    places: int


SALLES = (
    Salle("Amphi Curie", "CURIE", CENTRE, AMPHI, 220), Salle("Amphi Fermat", "FERMAT", CENTRE, AMPHI, 140),
    Salle("A101", "A101", CENTRE, COURS, 36), Salle("A102", "A102", CENTRE, COURS, 36), Salle("A204", "A204", CENTRE, COURS, 30),
    Salle("A205", "A205", CENTRE, COURS, 30), Salle("B012", "B012", CENTRE, MACHINES, 24), Salle("B014", "B014", CENTRE, MACHINES, 24),
    Salle("Amphi Lavoisier", "LAVOISIER", TECHNOPOLE, AMPHI, 120), Salle("T110", "T110", TECHNOPOLE, COURS, 40),
    Salle("T112", "T112", TECHNOPOLE, COURS, 32), Salle("T201", "T201", TECHNOPOLE, MACHINES, 28),
    Salle("Labo Pasteur", "PASTEUR", TECHNOPOLE, LABORATOIRE, 20), Salle("Labo Ampère", "AMPERE", TECHNOPOLE, LABORATOIRE, 20),
)


@dataclasses.dataclass(frozen=True)
class Enseignement:
    """Its subject in each semester, and its sessions of a week: "CM" for the class, "TD" and "TP" for each group, or "option"."""

    matieres: tuple
    enseignant: str
    seances: str


@dataclasses.dataclass(frozen=True)
class Diplome:
    nom: str
    code: str
    nom_complet: str
    site: str
    salle_de_tp: str
    age: int
    effectif: int
    options: tuple
    enseignements: tuple


def _ue(premier_semestre, second_semestre, enseignant, seances):
    return Enseignement((premier_semestre, second_semestre), enseignant, seances)


DIPLOMES = (
    Diplome("L2 Informatique", "L2INFO", "Licence d'informatique, deuxième année", CENTRE, MACHINES, 19, 44, ("Web", "Images"), (
        _ue("Algorithmique", "Graphes", "Marchand", "CM TD"),
        _ue("Bases de données", "Réseaux", "Castel", "CM TP"),
        _ue("Systèmes d'exploitation", "Programmation objet", "Belkacem", "CM TP"),
        _ue("Probabilités", "Algèbre linéaire", "Delorme", "CM TD"),
        _ue("Anglais", "Anglais", "Whitfield", "TD"),
        _ue("Développement web", "Applications mobiles", "Pham", "option"),
        _ue("Traitement d'images", "Synthèse d'images", "Kerbrat", "option"))),
    Diplome("L1 Mathématiques", "L1MATH", "Licence de mathématiques, première année", CENTRE, MACHINES, 18, 52, ("Histoire", "Économie"), (
        _ue("Analyse", "Intégration", "Vauquelin", "CM TD"),
        _ue("Algèbre", "Géométrie", "Royer", "CM TD"),
        _ue("Initiation à la programmation", "Calcul numérique", "Marchand", "CM TP"),
        _ue("Mécanique du point", "Optique", "Chassagne", "CM TD"),
        _ue("Anglais", "Anglais", "Whitfield", "TD"),
        _ue("Histoire des sciences", "Épistémologie", "Tissier", "option"),
        _ue("Microéconomie", "Macroéconomie", "Cohen", "option"))),
    Diplome("L3 Physique-chimie", "L3PC", "Licence de physique-chimie, troisième année", TECHNOPOLE, LABORATOIRE, 20, 32, (), (
        _ue("Mécanique quantique", "Physique statistique", "Chassagne", "CM TD"),
        _ue("Chimie organique", "Chimie des solutions", "Aubrac", "CM TP"),
        _ue("Électromagnétisme", "Électronique", "Etcheverry", "CM TP"),
        _ue("Thermodynamique", "Cristallographie", "Sabatier", "CM TD"),
        _ue("Anglais scientifique", "Anglais scientifique", "Okafor", "TD"))),
    Diplome("M1 Science des données", "M1SD", "Master de science des données, première année", TECHNOPOLE, MACHINES, 21, 24, (), (
        _ue("Apprentissage statistique", "Apprentissage profond", "Pham", "CM TP"),
        _ue("Statistique inférentielle", "Séries temporelles", "Delorme", "CM TD"),
        _ue("Données massives", "Visualisation", "Castel", "CM TP"),
        _ue("Optimisation", "Recherche opérationnelle", "Royer", "CM"),
        _ue("Droit du numérique", "Conduite de projet", "Cohen", "CM"),
        _ue("Anglais scientifique", "Anglais scientifique", "Okafor", "TD"))),
)

# The programme of the teacher's lectures: a title, a description, a number of sessions.
PROGRAMME = (
    ("Complexité", "Ordres de grandeur, coût dans le pire cas et en moyenne", 2),
    ("Récursivité", "Diviser pour régner, équations de récurrence", 2),
    ("Tris", "Tri fusion, tri rapide, borne inférieure des tris par comparaison", 3),
    ("Arbres de recherche", "Parcours, insertion, suppression, équilibrage", 3),
    ("Tables de hachage", "Fonctions de hachage, chaînage, adressage ouvert", 2),
    ("Révisions", "Annales corrigées", 2),
)

RUES = ("rue des Acacias", "avenue de la Gare", "boulevard Victor-Hugo", "place du Marché", "rue des Écoles", "quai des Tanneurs")
