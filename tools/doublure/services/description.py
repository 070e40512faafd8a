"""A service as a list of methods: what its proxy is made from, and how a call is read and answered."""

import dataclasses
import uuid
from enum import IntFlag

from doublure.formats.flux import Ecrivain
from doublure.formats.resultats import Refus
from doublure.services import serialiseurs

RESULTAT = serialiseurs.Interface(uuid.UUID("AC15BF1D-9D54-4066-8558-52E28EF62EC8"))

_METHODES_DE_BASE = (("QueryInterface", 12), ("_AddRef", 4), ("_Release", 4))
_DEBUT_DE_LA_PILE = 8


class Mode(IntFlag):
    ENTREE = 1
    SORTIE = 2
    PAR_REFERENCE = 4


@dataclasses.dataclass(frozen=True)
class Parametre:
    nom: str
    genre: serialiseurs.Serialiseur
    mode: Mode = Mode.ENTREE

    @property
    def taille(self):
        return 4 if self.mode & Mode.PAR_REFERENCE else (self.genre.taille + 3) // 4 * 4


def entree(nom, genre):
    return Parametre(nom, genre)


def constante(nom, genre):
    return Parametre(nom, genre, Mode.ENTREE | Mode.PAR_REFERENCE)


def sortie(nom, genre):
    return Parametre(nom, genre, Mode.SORTIE | Mode.PAR_REFERENCE)


class Methode:
    """`fonction` takes the order, then what came in; it answers the list of what goes back, the result first."""

    def __init__(self, nom, fonction, *parametres, resultat=None):
        self.nom = nom
        self.fonction = fonction
        self.resultat = [sortie("Result", resultat)] if resultat else []
        self.parametres = list(parametres)

    def decrire(self, flux):
        description = Ecrivain()
        decalage = _decrire_a_partir_de(description, _DEBUT_DE_LA_PILE, self.resultat)
        decalage = _decrire_a_partir_de(description, decalage + 4, self.parametres)  # the interface pointer stands between
        _decrire_methode(flux, self.nom, decalage - _DEBUT_DE_LA_PILE, len(self.resultat + self.parametres))
        flux.brut(bytes(description))

    def appeler(self, ordre, requete):
        planning = ordre.doublure.planning
        arguments = [parametre.genre.lire(requete, planning) for parametre in self._avec(Mode.ENTREE)]
        requete.finir(f"les paramètres de {self.nom}")
        retours = zip(self._avec(Mode.SORTIE), self.fonction(ordre, *arguments), strict=True)
        return b"".join(reversed([parametre.genre.coder(valeur) for parametre, valeur in retours]))

    def _avec(self, mode):
        return [parametre for parametre in self.resultat + self.parametres if parametre.mode & mode]


class Service:
    def __init__(self, nom, guid, *methodes, classe="TProxyAutoServiceInvocable"):
        self.nom = nom
        self.guid = uuid.UUID(guid)
        self.methodes = methodes
        self.classe = classe

    def __bytes__(self):
        flux = Ecrivain().classe(self.classe).guid(self.guid).chaine(self.nom)
        flux.entier(len(_METHODES_DE_BASE) + len(self.methodes))
        for nom, taille in _METHODES_DE_BASE:
            _decrire_methode(flux, nom, taille, 0)
        for methode in self.methodes:
            methode.decrire(flux)
        return bytes(flux)

    def methode(self, indice):
        rang = indice - len(_METHODES_DE_BASE)
        if not 0 <= rang < len(self.methodes):
            raise Refus(f"L'indice de méthode {indice} est invalide")
        return self.methodes[rang]


def _decrire_methode(flux, nom, taille, nombre_de_parametres):
    flux.chaine(nom).mot(taille).booleen(False).entier(0).entier(nombre_de_parametres)


def _decrire_a_partir_de(flux, decalage, parametres):
    for parametre in parametres:
        serialiseurs.decrire_parametre(flux, parametre.nom, decalage, parametre.mode, parametre.genre)
        decalage += parametre.taille
    return decalage
