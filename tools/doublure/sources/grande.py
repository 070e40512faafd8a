"""A large university, to measure with: 40,000 students, 2,500 teachers, 600 rooms, 30,000 courses of ten sessions."""

import itertools
import random

from doublure.base.planning import Grille
from doublure.formats.valeurs import domaine
from doublure.schema.genres import Espace
from doublure.sources import noms
from doublure.sources.scolarite import DOMAINE_DES_ADRESSES, PALETTE, Scolarite, premier_lundi
from doublure.sources.socle import Acces

_CLASSES = 500
_ETUDIANTS_PAR_CLASSE = 80
_PROFESSEURS_PAR_CLASSE = 5
_SALLES = 600
_SALLES_PAR_APPARITEUR = 30
_SEMAINE_COURANTE = 12
_TRIMESTRES = [domaine(range(debut, debut + 10)) for debut in (1, 11, 21)]
_CRENEAUX = list(itertools.product(range(1, 6), (8 * 60, 10 * 60, 14 * 60, 16 * 60)))

_DISCIPLINES = ("Droit", "Économie", "Gestion", "Histoire", "Géographie", "Lettres", "Langues", "Philosophie", "Psychologie",
                "Sociologie", "Mathématiques", "Informatique", "Physique", "Chimie", "Biologie", "Géologie", "Mécanique",
                "Électronique", "Arts", "Sport")
_NIVEAUX = ("L1", "L2", "L3", "M1", "M2")
_ENSEIGNEMENTS = ("fondements", "méthodes", "approfondissement", "projet", "séminaire")


def construire(aujourd_hui, graine, classes=_CLASSES):
    grille = Grille(premier_lundi(aujourd_hui, _SEMAINE_COURANTE), jours=(1, 2, 3, 4, 5))
    universite = Scolarite("Université", "Université de Grand-Valmont", grille)
    campus = Campus(universite, random.Random(graine), classes)
    for rang, (discipline, niveau) in zip(range(classes), itertools.cycle(itertools.product(_DISCIPLINES, _NIVEAUX))):
        campus.ouvrir_une_classe(rang, discipline, niveau)
    universite.acces += [Acces(Espace.ETUDIANTS, next(iter(universite.planning["ELEVE"]))["IdentifiantConnexion"], "etudiant"),
                         Acces(Espace.ENSEIGNANTS, "marchand", "enseignant"), Acces(Espace.APPARITEUR, "appariteur1", "appariteur")]
    return universite


class Campus:
    """Each class has its own teachers and a course in every slot; the rooms turn, so that no two classes meet in one."""

    def __init__(self, universite, hasard, classes):
        self._universite = universite
        self._hasard = hasard
        self._personnes = noms.personnes(hasard)
        self._matieres = {}
        self._types = [universite.type_de_cours(*genre) for genre in (("CM", "#7FB2F0"), ("TD", "#8FD3A8"))]
        self._salles = [universite.salle(f"Salle {code}", code, places=80) for code in map(_code_de_salle, range(_SALLES))]
        self._professeurs = [universite.professeur("Mme", "Hélène", "Marchand", "marchand", "enseignant")]
        for personne in itertools.islice(self._personnes, classes * _PROFESSEURS_PAR_CLASSE - 1):
            self._professeurs.append(universite.professeur(personne.civilite, personne.prenom, personne.nom, personne.login, "enseignant"))
        for rang, debut in enumerate(range(0, _SALLES, _SALLES_PAR_APPARITEUR), 1):
            personne = next(self._personnes)
            universite.appariteur(personne.civilite, personne.prenom, personne.nom, f"appariteur{rang}", "appariteur",
                                  self._salles[debut : debut + _SALLES_PAR_APPARITEUR])

    def ouvrir_une_classe(self, rang, discipline, niveau):
        universite = self._universite
        code = f"P{rang + 1:03}"
        section = "ABCDE"[rang // (len(_DISCIPLINES) * len(_NIVEAUX))]
        classe = universite.classe(f"{niveau} {discipline} {section}", code, PALETTE[rang % len(PALETTE)])
        tds = self._parties(classe, "Travaux dirigés", [(f"Groupe {n}", f"{code}-G{n}") for n in (1, 2, 3)])
        options = self._parties(classe, "", [(f"Option {n}", f"{code}-O{n}") for n in (1, 2)])
        for numero in range(_ETUDIANTS_PAR_CLASSE):
            self._inscrire([classe, tds[numero % len(tds)], self._hasard.choice(options)])
        self._enseigner(rang, f"{discipline} {niveau}", [classe, *tds, classe, classe, *options, classe, classe])

    def _parties(self, classe, nom, parties):
        partition = self._universite.partition(classe, nom)
        return [self._universite.partie(partition, *partie) for partie in parties]

    def _inscrire(self, publics):
        personne = next(self._personnes)
        login = personne.login
        etudiant = self._universite.etudiant(personne.prenom, personne.nom, login, "etudiant", personne.feminin,
                                             Email=f"{login}@etu.{DOMAINE_DES_ADRESSES}")
        for public in publics:
            self._universite.inscrire(etudiant, public)

    def _enseigner(self, rang, formation, publics):
        grille = self._universite.grille
        for (trimestre, semaines), (creneau, debut) in itertools.product(enumerate(_TRIMESTRES, 1), enumerate(_CRENEAUX)):
            enseignement = creneau % len(_ENSEIGNEMENTS)
            public = publics[(creneau + creneau // len(publics)) % len(publics)]
            ressources = (self._professeurs[rang * _PROFESSEURS_PAR_CLASSE + enseignement], public,
                          self._salles[(rang + 37 * creneau) % _SALLES])
            matiere = self._matiere(f"{formation} : {_ENSEIGNEMENTS[enseignement]} {trimestre}")
            self._universite.cours(matiere, self._types[public != publics[0]], grille.place(*debut), grille.duree(120), semaines,
                                   ressources)

    def _matiere(self, libelle):
        if libelle not in self._matieres:
            self._matieres[libelle] = self._universite.matiere(libelle, f"UE{len(self._matieres) + 1:04}")
        return self._matieres[libelle]


def _code_de_salle(rang):
    batiment, numero = divmod(rang, 60)
    return f"{'ABCDEFGHJK'[batiment]}{numero // 20 + 1}{numero % 20 + 1:02}"
