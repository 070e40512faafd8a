"""The minimal stream: of a file, only the pieces whose fingerprints the receiver doesn't have."""

import dataclasses
import hashlib
from enum import IntEnum

from doublure.formats.flux import Ecrivain, Lecteur, exiger

TAILLE_D_UN_MORCEAU = 0x8000
TAILLE_D_UNE_EMPREINTE = 32


class Statut(IntEnum):
    COMPLET_CLIENT = 0
    PARTIEL_CLIENT = 1
    COMPLET_SERVEUR = 2


@dataclasses.dataclass(frozen=True)
class Empreintes:
    nom: str
    genre: int
    morceaux: list


def lire(octets):
    lecteur = Lecteur(octets)
    exiger("version des empreintes", lecteur.cardinal(), 1)
    exiger("taille d'une empreinte", lecteur.cardinal(), TAILLE_D_UNE_EMPREINTE)
    resultat = [_lire_element(lecteur) for _ in range(lecteur.cardinal())]
    lecteur.finir("les empreintes")
    return resultat


def conviennent(image, empreintes):
    return [(element.nom, element.genre) for element in image.elements] == [(e.nom, e.genre) for e in empreintes]


def flux_minimal(image, empreintes):
    """Answers the stream, and by element the number of pieces that travel in it."""
    flux = Ecrivain().flux(image.entete).cardinal(len(image.elements) + bool(image.commandes))
    envoyes = {element.nom: _ecrire_element(flux, element, connues.morceaux) for element, connues in zip(image.elements, empreintes)}
    if image.commandes:
        flux.chaine("COMMANDES").cardinal(Statut.COMPLET_SERVEUR).flux(image.commandes)
        envoyes["COMMANDES"] = 1
    complet = bytes(image)
    flux.cardinal(len(complet)).booleen(True).brut(hashlib.md5(complet).digest())
    return bytes(flux), {nom: nombre for nom, nombre in envoyes.items() if nombre}


def decouper(octets):
    return [octets[debut : debut + TAILLE_D_UN_MORCEAU] for debut in range(0, len(octets), TAILLE_D_UN_MORCEAU)]


def _lire_element(lecteur):
    nom = lecteur.chaine()
    genre = lecteur.cardinal()
    return Empreintes(nom, genre, [lecteur.brut(TAILLE_D_UNE_EMPREINTE) for _ in range(lecteur.cardinal())])


def _ecrire_element(flux, element, connues):
    morceaux = decouper(element.octets)
    changes = [rang for rang, morceau in enumerate(morceaux) if connues[rang : rang + 1] != [hashlib.sha256(morceau).digest()]]
    flux.chaine(element.nom)
    if len(changes) == len(morceaux):
        flux.cardinal(Statut.COMPLET_SERVEUR).flux(element.octets)
    elif changes or len(connues) > len(morceaux):  # told "complete", the receiver would keep its longer element
        flux.cardinal(Statut.PARTIEL_CLIENT).cardinal(len(morceaux)).cardinal(len(changes))
        for rang in changes:
            flux.cardinal(rang).flux(morceaux[rang])
    else:
        flux.cardinal(Statut.COMPLET_CLIENT)
    return len(changes)
