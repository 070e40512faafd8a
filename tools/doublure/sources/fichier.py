"""A planning from a file in JSON. Today falls in its third week.

    nom          of the planning and of the establishment
    jours        the working days, 1 for Monday
    premiere_heure, heures_par_jour, places_par_heure
                 the grid of a day, in whole numbers
    etudiants    each with an identifiant, a mot_de_passe and, if need be, a nom and a prenom
    groupes      by name, the identifiant of each member
    cours        each with matiere, groupe, salle (or null), jour, debut ("08:30"), minutes, semaines
"""

import json
import pathlib
import re

from doublure.base.planning import Grille
from doublure.formats.valeurs import NOMBRE_DE_SEMAINES, domaine
from doublure.schema.genres import Espace
from doublure.sources.scolarite import Scolarite, premier_lundi
from doublure.sources.socle import PROFIL_HORS_SERVICE, Acces, SourceIncorrecte

_SEMAINE_COURANTE = 3
_PLACES_PAR_JOUR_AU_PLUS = 144
_LONGUEUR_D_UN_NOM = 46  # with its extension, what a host record holds


def construire(chemin, aujourd_hui):
    racine = Valeur(_charger(chemin), chemin, "")
    nom = racine["nom"].texte()
    racine["nom"].exiger(not re.search(r'[\\/"]', nom) and nom.upper() != PROFIL_HORS_SERVICE.upper(), "ne peut pas nommer un planning")
    universite = Scolarite(nom[:_LONGUEUR_D_UN_NOM].strip(), nom, _grille(racine, aujourd_hui))
    etudiants = _creer_les_etudiants(universite, racine["etudiants"])
    groupes = _creer_les_groupes(universite, racine["groupes"], etudiants)
    _creer_les_cours(universite, racine["cours"], groupes)
    return universite


class Valeur:
    """A value of the file that knows where it stands, to say so when it is wrong."""

    def __init__(self, contenu, fichier, chemin):
        self.contenu = contenu
        self._fichier = fichier
        self._chemin = chemin

    def exiger(self, condition, reproche):
        if not condition:
            raise SourceIncorrecte(f"{self._fichier} : {self._chemin.lstrip('.') or 'le contenu'} {reproche}")

    def __getitem__(self, clef):
        self.exiger(isinstance(self.contenu, dict), "doit être un objet")
        fils = Valeur(self.contenu.get(clef), self._fichier, f"{self._chemin}.{clef}")
        fils.exiger(clef in self.contenu, "manque")
        return fils

    def texte_ou(self, clef, defaut):
        return self[clef].texte() if self.contenu.get(clef) else defaut

    def paires(self):
        self.exiger(isinstance(self.contenu, dict), "doit être un objet")
        return [(Valeur(clef, self._fichier, f"{self._chemin}.{clef}"), self[clef]) for clef in self.contenu]

    def liste(self):
        self.exiger(isinstance(self.contenu, list), "doit être une liste")
        return [Valeur(element, self._fichier, f"{self._chemin}[{rang}]") for rang, element in enumerate(self.contenu)]

    def texte(self):
        self.exiger(isinstance(self.contenu, str) and self.contenu.strip() and self.contenu.isprintable(), "doit être un texte")
        return self.contenu

    def entier(self, premier, dernier):
        self.exiger(type(self.contenu) is int and premier <= self.contenu <= dernier, f"doit être un entier de {premier} à {dernier}")
        return self.contenu

    def minute(self):
        heure = re.fullmatch(r"([01]?[0-9]|2[0-3])[:h]([0-5][0-9])", self.texte())
        self.exiger(heure, "doit être une heure, comme 08:30")
        return 60 * int(heure[1]) + int(heure[2])

    def parmi(self, connus):
        self.exiger(self.texte() in connus, f"nomme « {self.contenu} », qui n'est pas dans le fichier")
        return connus[self.contenu]


def _charger(chemin):
    try:
        return json.loads(pathlib.Path(chemin).read_bytes())
    except OSError as erreur:
        raise SourceIncorrecte(f"{chemin} : {erreur.strerror}") from None
    except json.JSONDecodeError as erreur:
        raise SourceIncorrecte(f"{chemin} : ce n'est pas du JSON, ligne {erreur.lineno}, colonne {erreur.colno}") from None
    except UnicodeDecodeError as erreur:
        raise SourceIncorrecte(f"{chemin} : ce n'est pas de l'UTF-8, octet {erreur.start}") from None


def _grille(racine, aujourd_hui):
    jours = sorted({jour.entier(1, 7) for jour in racine["jours"].liste()})
    racine["jours"].exiger(jours, "est vide")
    grille = Grille(premier_lundi(aujourd_hui, _SEMAINE_COURANTE), tuple(jours), 60 * racine["premiere_heure"].entier(0, 23),
                    racine["heures_par_jour"].entier(1, 24), racine["places_par_heure"].entier(1, 60))
    racine["places_par_heure"].exiger(60 % grille.places_par_heure == 0, "doit diviser 60")
    racine["places_par_heure"].exiger(grille.places_par_jour <= _PLACES_PAR_JOUR_AU_PLUS,
                                      f"fait plus de {_PLACES_PAR_JOUR_AU_PLUS} places par jour")
    return grille


def _creer_les_etudiants(universite, liste):
    etudiants = {}
    logins = set()
    noms = set()
    for etudiant in liste.liste():
        login = etudiant["identifiant"].texte()
        mot_de_passe = etudiant["mot_de_passe"].texte()
        etudiant["identifiant"].exiger(login.upper() not in logins, "est déjà pris")
        if not logins:
            universite.acces.append(Acces(Espace.ETUDIANTS, login, mot_de_passe))
        logins.add(login.upper())
        etudiants[login] = universite.etudiant(*_nommer(etudiant, login, noms), login, mot_de_passe)
    return etudiants


def _nommer(etudiant, login, pris):
    """The server tells namesakes apart by their birth, which the file doesn't give: the second one gets his login besides."""
    prenom = etudiant.texte_ou("prenom", "")
    nom = etudiant.texte_ou("nom", login)
    if (prenom.upper(), nom.upper()) in pris:
        nom = f"{nom} ({login})"
    pris.add((prenom.upper(), nom.upper()))
    return prenom, nom


def _creer_les_groupes(universite, objet, etudiants):
    """Each is a class: a student sees no course of a resource of the genre Groupe."""
    groupes = {}
    pris = set()
    for nom, membres in objet.paires():
        nom.exiger(nom.texte().upper() not in pris, "est déjà pris, à la casse près")
        pris.add(nom.contenu.upper())
        groupes[nom.contenu] = universite.classe(nom.contenu, nom.contenu)
        for etudiant in sorted({membre.parmi(etudiants) for membre in membres.liste()}):
            universite.inscrire(etudiant, groupes[nom.contenu])
    return groupes


def _creer_les_cours(universite, liste, groupes):
    matieres = {}
    salles = {}
    for cours in liste.liste():
        ressources = [cours["groupe"].parmi(groupes)]
        if cours["salle"].contenu is not None:
            ressources.append(_trouver_ou_creer(salles, cours["salle"].texte(), universite.salle))
        matiere = _trouver_ou_creer(matieres, cours["matiere"].texte(), universite.matiere)
        semaines = domaine(semaine.entier(1, NOMBRE_DE_SEMAINES) for semaine in cours["semaines"].liste())
        cours["semaines"].exiger(semaines, "est vide")
        universite.cours(matiere, universite.sans_type, *_placer(universite.grille, cours), semaines, ressources)


def _trouver_ou_creer(connus, nom, creer):
    """Names that differ only by case are one, as in the server's tables."""
    if nom.upper() not in connus:
        connus[nom.upper()] = creer(nom, nom)
    return connus[nom.upper()]


def _placer(grille, cours):
    """Answers the place and the duration."""
    jour = cours["jour"].entier(1, 7)
    debut = cours["debut"].minute() - grille.premiere_minute
    minutes = cours["minutes"].entier(1, 24 * 60)
    journee = 60 * grille.heures_par_jour
    cours["jour"].exiger(jour in grille.jours, "n'est pas un jour ouvré")
    cours["debut"].exiger(0 <= debut < journee and debut % grille.minutes_par_place == 0, "n'est pas le début d'une place de la grille")
    cours["minutes"].exiger(minutes % grille.minutes_par_place == 0, f"doit être un multiple de {grille.minutes_par_place}")
    cours["minutes"].exiger(debut + minutes <= journee, "dépasse la fin de la journée")
    return grille.place(jour, grille.premiere_minute + debut), grille.duree(minutes)
