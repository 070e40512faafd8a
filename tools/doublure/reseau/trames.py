"""Messages, and the frames in which they travel: deflated, then perhaps encrypted."""

import dataclasses
import struct
import zlib
from enum import IntEnum

from doublure.formats.flux import Ecrivain, Faute, Lecteur, exiger
from doublure.reseau import chiffre

ENTETE = struct.Struct("<BBi")
TAILLE_MAXIMALE = 0xC800000
EN_CLAIR = 1
CHIFFREE = 2


class Code(IntEnum):
    MAINTIEN_CONNEXION = 0x0
    RECHERCHER_PRESENCE = 0x1
    SIGNALER_PRESENCE = 0x2
    DEMANDER_HOST = 0x3
    ENVOYER_HOST = 0x6
    ENVOYER_MESSAGE = 0x12
    DEMANDER_LOGIN = 0x40001
    DELOGUER = 0x40002
    REPONDRE_LOGIN = 0x40003
    DEMANDER_IDENTIFICATION = 0x40101
    REPONDRE_IDENTIFICATION = 0x40102
    DEMANDER_AUTHENTIFICATION = 0x40103
    REPONDRE_AUTHENTIFICATION = 0x40104
    ENVOYER_ORDRE = 0x70003
    REPONDRE_ORDRE = 0x70004
    DECONNEXION = 0xA0001
    RECONNEXION = 0xA0002
    ENVOYER_IDENT_CONNEXION = 0x110002


class Echange(IntEnum):
    """To whom a message says that it goes."""

    TOUS_CONNECTES = 0
    TOUS_LOGUES = 1
    UNIQUE = 2
    DIFFUSION = 5
    TOUS_AVEC_LA_BASE = 6


@dataclasses.dataclass(frozen=True)
class Message:
    code: int
    charge: bytes = b""
    connexion: int = 0
    echange: int = Echange.UNIQUE


def coder(message, cle=None):
    entete = Ecrivain().octet(1).octet(0).cardinal(message.code).entier(message.connexion).octet(message.echange)
    trame = _encadrer(EN_CLAIR, zlib.compress(bytes(entete.flux(message.charge))))
    return _encadrer(CHIFFREE, chiffre.chiffrer(cle, trame)) if cle else trame


def lire_entete(octets):
    """Answers the frame's format and the size of its body."""
    version, forme, taille = ENTETE.unpack(Lecteur(octets).brut(ENTETE.size))
    exiger("version d'une trame", version, 1)
    if forme not in (EN_CLAIR, CHIFFREE) or not 0 <= taille <= TAILLE_MAXIMALE:
        raise Faute(f"trame de format {forme} et de taille {taille}")
    return forme, taille


def decoder(trame):
    """A whole plain frame."""
    corps = trame[ENTETE.size :]
    exiger("format et taille d'une trame", lire_entete(trame), (EN_CLAIR, len(corps)))
    lecteur = Lecteur(_decompresser(corps))
    exiger("version d'un message", lecteur.brut(2), b"\x01\x00")
    code = lecteur.cardinal()
    connexion = lecteur.entier()
    echange = lecteur.octet()
    charge = lecteur.flux()
    lecteur.finir("un message")
    return Message(code, charge, connexion, echange)


def _encadrer(forme, corps):
    return ENTETE.pack(1, forme, len(corps)) + corps


def _decompresser(corps):
    decompresseur = zlib.decompressobj()
    try:
        message = decompresseur.decompress(corps, TAILLE_MAXIMALE)
    except zlib.error as erreur:
        raise Faute(f"trame mal compressée : {erreur}") from None
    if not decompresseur.eof or decompresseur.unused_data:
        raise Faute("le flux compressé ne finit pas avec sa trame")
    return message
