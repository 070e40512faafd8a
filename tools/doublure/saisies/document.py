"""The XML document of an entry: its article nodes, its typed values, and the server's signature."""

import html
import re
from enum import IntEnum
from xml.etree import ElementTree

from doublure.formats import valeurs
from doublure.formats.flux import Faute

_ENTITE = re.compile(r"&(?:amp|lt|gt|quot|apos|#\d+|#x[0-9A-Fa-f]+);")


class SaisieRefusee(Exception):
    pass


class Etat(IntEnum):
    INCHANGE = 0
    CREE = 1
    MODIFIE = 2
    SUPPRIME = 3


class Personne(IntEnum):
    """The genre of a node that names somebody."""

    ENSEIGNANT = 0
    ETUDIANT = 2
    ADMINISTRATIF = 6
    PERSONNEL = 8


class Noeud:
    """A child that isn't there is an empty node, which is false."""

    def __init__(self, element):
        self._present = element is not None
        self._element = element if self._present else ElementTree.Element("absent")

    def __bool__(self):
        return self._present

    def __getitem__(self, nom):
        return Noeud(self._element.find(nom))

    def tous(self, nom):
        return [Noeud(element) for element in self._element.findall(nom)]

    @property
    def ident(self):
        return self._nombre("N")

    @property
    def genre(self):
        return self._nombre("G")

    @property
    def libelle(self):
        return self._element.get("L", "")

    @property
    def contenu(self):
        """Of an element without a type."""
        return self._element.text or ""

    @property
    def etat(self):
        etat = self._nombre("E")
        return Etat(etat) if 0 <= etat <= Etat.SUPPRIME else Etat.INCHANGE

    def cardinal(self, nom):
        texte = self._valeur(nom, 1)
        if not re.fullmatch(r"[0-9]{1,9}", texte):
            raise SaisieRefusee(f"{nom} n'est pas un nombre")
        return int(texte)

    def booleen(self, nom):
        return self._valeur(nom, 2).upper() in ("1", "TRUE")

    def texte(self, nom):
        return self._valeur(nom, 3)

    def domaine(self, nom):
        return valeurs.domaine(self._ensemble(nom, 8)) & valeurs.ANNEE

    def ensemble(self, nom):
        return self._ensemble(nom, 11) if self[nom] else []

    def _ensemble(self, nom, genre):
        try:
            return valeurs.texte_en_ensemble(self._valeur(nom, genre))
        except ValueError as erreur:
            raise SaisieRefusee(f"{nom} : {erreur}") from None

    def _valeur(self, nom, genre):
        """Entities are decoded a second time in typed texts."""
        element = self._element.find(nom)
        if element is None or element.get("T") != str(genre):
            raise SaisieRefusee(f"il manque la valeur {nom}, du type {genre}")
        return _ENTITE.sub(lambda entite: html.unescape(entite[0]), element.text or "")

    def _nombre(self, attribut):
        texte = self._element.get(attribut, "0")
        if not re.fullmatch(r"-?[0-9]{1,10}", texte):
            raise SaisieRefusee(f"l'attribut {attribut} de {self._element.tag} n'est pas un nombre : {texte}")
        return int(texte)


class Saisie:
    def __init__(self, planning, utilisateurs, document, fichiers):
        self.planning = planning
        self.utilisateurs = utilisateurs
        self.fichiers = fichiers
        self.racine = _analyser(document)
        self.signature = self.racine["_Signature_"]
        if len(self.signature.tous("Saisie")) != 1 or len(self.signature.tous("Espace")) != 1:
            raise Faute("la signature d'une saisie n'a pas un genre et un espace, et un seul")
        self.genre = self.signature["Saisie"].genre
        self.espace = self.signature["Espace"].genre
        self.utilisateur = self.signature["Utilisateur"]

    def ligne(self, table, noeud, /, **attendus):
        """The row that a node names, which must have these values."""
        if noeud.ident not in self.planning[table]:
            raise SaisieRefusee(f"{table} n'a pas de ligne {noeud.ident}")
        ligne = self.planning[table][noeud.ident]
        if any(ligne.get(nom, 0) != valeur for nom, valeur in attendus.items()):
            raise SaisieRefusee(f"la ligne {noeud.ident} de {table} n'a pas sa place dans cette saisie")
        return ligne

    def ressource_concernee(self):
        """A teacher enters for himself; the secretariat for whom it has searched."""
        if self.utilisateur.genre == Personne.ENSEIGNANT:
            return self.ligne("RESSOURCE", self.utilisateur)["Ident"]
        return self.ligne("RESSOURCE", self.signature["Recherche"] or self.racine["Recherche"])["Ident"]


def _analyser(document):
    try:
        return Noeud(ElementTree.fromstring(document))
    except ElementTree.ParseError as erreur:
        raise Faute(f"le document d'une saisie est mal formé : {erreur}") from None
