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
    return assembler(SIGNATURE, VERSION, planning.identifiant, parametres.coder(blocs, VERSION),
                     [donnee("PARAMBASE", "TNetDonneeParametresBaseSy", b""), *map(_table, planning.tables.values())])


def image_des_utilisateurs(tables):
    return assembler(SIGNATURE_DES_UTILISATEURS, VERSION_DES_UTILISATEURS, "", b"", [*map(_table, tables)])


def assembler(signature, version, identifiant, contenu_des_parametres, donnees):
    entete = Ecrivain().mot(signature).octet(1).octet(1).brut(coder_version(version)).entier(len(donnees))
    entete.brut(flux.coder_courte_ansi(identifiant, 38)).octet(0)
    bloc = Element("PARAMETRES", GenreElement.PARAMETRES, bytes(Ecrivain().chaine("PARAM").flux(contenu_des_parametres)))
    return Image(bytes(entete), [bloc, *donnees])


def coder_version(version):
    return flux.coder_courte_ansi(PRODUIT, 255) + struct.pack("<4I", *version)


def donnee(nom, classe, contenu):
    return Element(nom, GenreElement.DONNEE, bytes(Ecrivain().chaine("DATA").chaine(nom).chaine(classe).flux(contenu)))


def _table(table):
    if table.octets is None:
        articles = (CANARI_D_ARTICLE + table.forme.coder(ligne) for ligne in table)
        table.octets = bytes(Ecrivain().cardinal(table.dernier_ident).entier(len(table))) + b"".join(articles)
    return donnee(table.forme.nom, table.forme.classe, table.octets)


def _proprietes(planning):
    """A reader keeps the identity card as a text, and makes a new one when it writes: a short one does."""
    carte = f"<CARTEIDENTITE><VERSION>SY10</VERSION><NOMBASEORIGINAL>{escape(planning.nom)}</NOMBASEORIGINAL></CARTEIDENTITE>"
    return {"DateEnregistrement": planning.grille.jour(1), "CarteIdentite": carte}
