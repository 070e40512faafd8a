#!/usr/bin/env python3
"""A second reader and writer of the binary streams, which knows their layout and nothing of the program.

It is given the test program, has it write a sample, reads that, writes the same sample by itself and has it read.
"""
import os
import pathlib
import struct
import subprocess
import sys
import tempfile
import uuid
from fractions import Fraction

# Raw values, in the notation of "struct".
FORMES = {
    "Bool": "?", "Char": "H", "ShortInt": "b", "SmallInt": "h", "Integer": "i", "Int64": "q", "Byte": "B", "Word": "H",
    "Cardinal": "I", "Single": "f", "Double": "d", "TDateTime": "d",
}

# What an object writes behind its class name. ["X"] is a list of X.
ERREUR = [["Objet"], "String"]
EXCEPTION = ["String", "Objet"]
CLASSES = {
    "TRESULTAT": [["Objet"]],
    "TERREUR": ERREUR,
    "TERREURANNULATION": ERREUR,
    "EEXCEPTIONLECTUREFICHIER": EXCEPTION,
    # Typed parameters in their elements form: the value alone.
    "TPARAMETREBOOLEEN": ["Bool"],
    "TPARAMETRECARDINAL": ["Cardinal"],
    "TPARAMETREDATETIME": ["TDateTime"],
    "TPARAMETREDOMAINE": ["Int64"],
    "TPARAMETREINT64": ["Int64"],
    "TPARAMETREINTEGER": ["Integer"],
    "TPARAMETREREAL": ["Double"],
    "TPARAMETRESTRING": ["String"],
    "TPARAMETREDUREE": ["Double"],
    "TPARAMETREINTERFACE": ["Objet"],
    "TPARAMETREOBJECT": ["Objet"],
    "TPARAMETRESINGLE": ["Double"],
}

# The sample, in its order. An object is its class name and its content.
ECHANTILLON = [
    ("Bool", True),
    ("Bool", False),
    ("Char", 0xE9),
    ("ShortInt", -5),
    ("SmallInt", -300),
    ("Integer", -70000),
    ("Int64", -5000000000),
    ("Byte", 200),
    ("Word", 60000),
    ("Cardinal", 4000000000),
    ("Single", struct.unpack("<f", struct.pack("<f", 0.1))[0]),
    ("Double", 0.1),
    ("Extended", Fraction(-(2**64 - 1), 1024)),
    ("TDateTime", 45536.75),
    ("GUID", uuid.UUID("D4B4E294-DF27-413D-9616-D75D69765B60")),
    ("String", "Élève n° 12 😀"),
    ("String", ""),
    ("String", "TERREUR"),  # a class
    ("String", "NIL"),  # no class
    ("String", "TRESULTAT"),
    ("Cardinal", 3),  # an enumeration
    ("Cardinal", 1),  # a Boolean written as one
    ("Byte", 0b1001),  # a set: the first and the fourth element
    ([["String"]], [["a", "é"], [], ["b"]]),
    ("3 octets", b"xyz"),
    ("Stream", b"\x00\xff\x01"),
    ("Objet", ("TERREUR", [("TERREURANNULATION", [("TRESULTAT", [])], "Abandonnée"), ("TERREUR", [], "")],
               "Création impossible")),
    ("Objet", None),
    ("Objet", ("EEXCEPTIONLECTUREFICHIER", "Fichier illisible", ("TERREUR", [], "Fichier illisible"))),
    ("Dictionnaire", {
        "": ("TPARAMETREBOOLEEN", True),
        "PLA": ("TPARAMETRECARDINAL", 4000000000),
        "DATE": ("TPARAMETREDATETIME", 45536.75),
        "Semaines": ("TPARAMETREDOMAINE", 2**1 + 2**52),
        "Grand": ("TPARAMETREINT64", -5000000000),
        "POS": ("TPARAMETREINTEGER", -3),
        "Taux": ("TPARAMETREREAL", 0.1),
        "H": ("TPARAMETRESTRING", "08h30 à Évry"),
        "Durée": ("TPARAMETREDUREE", 1.5),
        "Erreur": ("TPARAMETREINTERFACE", ("TERREUR", [], "Abandon")),
        "Rien": ("TPARAMETREOBJECT", None),
        "Simple": ("TPARAMETRESINGLE", struct.unpack("<f", struct.pack("<f", 0.1))[0]),
    }),
]


class Lecteur:
    def __init__(self, octets, avec_taille=False):
        self.reste = octets
        self.avec_taille = avec_taille  # in front of every raw value

    def octets(self, nombre):
        assert 0 <= nombre <= len(self.reste), "the stream is too short"
        lus, self.reste = self.reste[:nombre], self.reste[nombre:]
        return lus

    def valeur(self, nombre):
        if self.avec_taille:
            (taille,) = struct.unpack("<i", self.octets(4))
            assert taille == nombre, f"a value of {taille} bytes instead of {nombre}"
        return self.octets(nombre)

    def lire(self, sorte):
        if isinstance(sorte, list):
            return [self.lire(sorte[0]) for _ in range(self.lire("Integer"))]
        if sorte in FORMES:
            forme = "<" + FORMES[sorte]
            return struct.unpack(forme, self.valeur(struct.calcsize(forme)))[0]
        if sorte == "Extended":
            mantisse, exposant = struct.unpack("<QH", self.valeur(10))
            signe = -1 if exposant & 0x8000 else 1
            return signe * mantisse * Fraction(2) ** ((exposant & 0x7FFF) - 16383 - 63)
        if sorte == "GUID":
            return uuid.UUID(bytes_le=self.valeur(16))
        if sorte == "Stream":
            return self.octets(*struct.unpack("<i", self.octets(4)))
        if sorte == "String":
            return self.lire("Stream").decode()
        if sorte == "Dictionnaire":
            return {self.lire("String"): self.lire("Objet") for _ in range(self.lire("Integer"))}
        if sorte == "Objet":
            classe = self.lire("String")
            return None if classe == "NIL" else (classe, *map(self.lire, CLASSES[classe]))
        return self.valeur(int(sorte.removesuffix(" octets")))


class Redacteur:
    def __init__(self, avec_taille=False):
        self.octets = b""
        self.avec_taille = avec_taille

    def valeur(self, octets):
        if self.avec_taille:
            self.octets += struct.pack("<i", len(octets))
        self.octets += octets

    def ecrire(self, sorte, valeur):
        if isinstance(sorte, list):
            self.ecrire("Integer", len(valeur))
            for element in valeur:
                self.ecrire(sorte[0], element)
        elif sorte in FORMES:
            self.valeur(struct.pack("<" + FORMES[sorte], valeur))
        elif sorte == "Extended":
            mantisse, exposant = abs(valeur), 16383 + 63
            while mantisse >= 2**64:
                mantisse, exposant = mantisse / 2, exposant + 1
            while 0 < mantisse < 2**63:
                mantisse, exposant = mantisse * 2, exposant - 1
            self.valeur(struct.pack("<QH", int(mantisse), exposant | (0x8000 if valeur < 0 else 0)))
        elif sorte == "GUID":
            self.valeur(valeur.bytes_le)
        elif sorte == "Stream":
            self.octets += struct.pack("<i", len(valeur)) + valeur
        elif sorte == "String":
            self.ecrire("Stream", valeur.encode())
        elif sorte == "Dictionnaire":
            self.ecrire("Integer", len(valeur))
            for nom, parametre in valeur.items():
                self.ecrire("String", nom)
                self.ecrire("Objet", parametre)
        elif sorte == "Objet":
            self.ecrire("String", valeur[0] if valeur else "NIL")
            for champ, contenu in zip(CLASSES[valeur[0]], valeur[1:]) if valeur else []:
                self.ecrire(champ, contenu)
        else:
            self.valeur(valeur)


def verifier(lecteur):
    for sorte, attendu in ECHANTILLON:
        lu = lecteur.lire(sorte)
        assert lu == attendu, f"{sorte}: {lu!r} instead of {attendu!r}"
    assert not lecteur.reste, "bytes remain"


def rediger(redacteur):
    for sorte, valeur in ECHANTILLON:
        redacteur.ecrire(sorte, valeur)
    return redacteur.octets


def bloc(octets):
    return struct.pack("<i", len(octets)) + octets


def lancer(programme, essai, dossier):
    subprocess.run([programme, f"--gtest_filter=Echange.{essai}"], check=True, env={**os.environ, "DOSSIER_ECHANGE": dossier})


with tempfile.TemporaryDirectory() as dossier:
    simple, tailles = pathlib.Path(dossier, "simple"), pathlib.Path(dossier, "tailles")
    lancer(sys.argv[1], "Ecrit", dossier)
    verifier(Lecteur(simple.read_bytes()))
    externe = Lecteur(tailles.read_bytes()).lire("Stream")
    verifier(Lecteur(Lecteur(externe).lire("Stream"), avec_taille=True))

    simple.write_bytes(rediger(Redacteur()))
    tailles.write_bytes(bloc(bloc(rediger(Redacteur(avec_taille=True)))))
    lancer(sys.argv[1], "Lit", dossier)
