"""Writes a base as a file: two headers, then "PARAM", "DATA" and "CMD" blocks."""

import dataclasses
import struct
from enum import IntEnum
from xml.sax.saxutils import escape

from doublure.formats import flux
from doublure.formats.flux import Ecrivain
from doublure.schema import parametres

PRODUIT = "SYLVARO"
VERSION = (10, 0, 5, 3)
VERSION_DES_UTILISATEURS = (3, 0, 2, 0)
SIGNATURE = 2120
SIGNATURE_DES_UTILISATEURS = 341
CANARI_D_ARTICLE = flux.CARDINAL.pack(0x69547241)


class GenreElement(IntEnum):
    PARAMETRES = 2
    DONNEE = 3


@dataclasses.dataclass(frozen=True)
class Element:
    """A block from its tag to its last byte: what fingerprints are taken of."""

    nom: str
    genre: GenreElement
    octets: bytes


@dataclasses.dataclass(frozen=True)
class Image:
    """A file frozen at one moment."""

    entete: bytes
    elements: list
    commandes: bytes = b""

    def __bytes__(self):
        return b"".join([self.entete, *(element.octets for element in self.elements), self.commandes])

    def avec_commande(self, commande):
        return dataclasses.replace(self, commandes=self.commandes + bytes(Ecrivain().chaine("CMD").flux(commande)))


def image_du_planning(planning):
    blocs = {**planning.parametres, "PROPRIETES": _proprietes(planning)}
    donnees = [_donnee("PARAMBASE", "TNetDonneeParametresBaseSy", b""), *map(_table, planning.tables.values())]
    entete = _entete(SIGNATURE, VERSION, len(donnees), planning.identifiant)
    return Image(entete, [_parametres(parametres.coder(blocs, VERSION)), *donnees])


def image_des_utilisateurs(tables):
    donnees = [_table(table) for table in tables]
    entete = _entete(SIGNATURE_DES_UTILISATEURS, VERSION_DES_UTILISATEURS, len(donnees), "")
    return Image(entete, [_parametres(b""), *donnees])


def coder_version(version):
    return flux.coder_courte_ansi(PRODUIT, 255) + struct.pack("<4I", *version)


def _entete(signature, version, nombre_de_donnees, identifiant):
    entete = Ecrivain().mot(signature).octet(1).octet(1).brut(coder_version(version))
    return bytes(entete.entier(nombre_de_donnees).brut(flux.coder_courte_ansi(identifiant, 38)).octet(0))


def _parametres(contenu):
    return Element("PARAMETRES", GenreElement.PARAMETRES, bytes(Ecrivain().chaine("PARAM").flux(contenu)))


def _donnee(nom, classe, contenu):
    return Element(nom, GenreElement.DONNEE, bytes(Ecrivain().chaine("DATA").chaine(nom).chaine(classe).flux(contenu)))


def _table(table):
    if table.octets is None:
        articles = (CANARI_D_ARTICLE + table.forme.coder(ligne) for ligne in table)
        table.octets = bytes(Ecrivain().cardinal(table.dernier_ident).entier(len(table))) + b"".join(articles)
    return _donnee(table.forme.nom, table.forme.classe, table.octets)


def _proprietes(planning):
    """A reader keeps the identity card as a text, and makes a new one when it writes: a short one does."""
    carte = f"<CARTEIDENTITE><VERSION>SY10</VERSION><NOMBASEORIGINAL>{escape(planning.nom)}</NOMBASEORIGINAL></CARTEIDENTITE>"
    return {"DateEnregistrement": planning.grille.jour(1), "CarteIdentite": carte}
