"""Little-endian values and counted UTF-8 texts: what every order and every file is made of."""

import struct
import uuid

BOOLEEN = struct.Struct("<?")
OCTET = struct.Struct("<B")
MOT = struct.Struct("<H")
ENTIER = struct.Struct("<i")
CARDINAL = struct.Struct("<I")
INT64 = struct.Struct("<q")
REEL = struct.Struct("<d")


class Faute(Exception):
    """The peer did something that the protocol doesn't allow."""


def compter(octets):
    return ENTIER.pack(len(octets)) + octets


def coder_chaine(texte):
    return compter(texte.encode())


def coder_courte(texte, capacite):
    """A text of fixed size: a 16-bit length, then UTF-16 units padded with zeros."""
    unites = texte.encode("utf-16-le")[: 2 * capacite]
    return MOT.pack(len(unites) // 2) + unites.ljust(2 * capacite, b"\0")


def coder_courte_ansi(texte, capacite):
    """A text of fixed size: an 8-bit length, then Windows-1252 padded with zeros."""
    octets = texte.encode("cp1252", "replace")[:capacite]
    return OCTET.pack(len(octets)) + octets.ljust(capacite, b"\0")


class Ecrivain:
    """Each operation answers the writer, so that a short record is one expression."""

    def __init__(self):
        self._tampon = bytearray()

    def __bytes__(self):
        return bytes(self._tampon)

    def brut(self, octets):
        self._tampon += octets
        return self

    def valeur(self, octets):
        return self.brut(octets)

    def booleen(self, valeur):
        return self.valeur(BOOLEEN.pack(valeur))

    def octet(self, valeur):
        return self.valeur(OCTET.pack(valeur))

    def mot(self, valeur):
        return self.valeur(MOT.pack(valeur))

    def entier(self, valeur):
        return self.valeur(ENTIER.pack(valeur))

    def cardinal(self, valeur):
        return self.valeur(CARDINAL.pack(valeur))

    def int64(self, valeur):
        return self.valeur(INT64.pack(valeur))

    def reel(self, valeur):
        return self.valeur(REEL.pack(valeur))

    def guid(self, valeur):
        return self.valeur(valeur.bytes_le)

    def reserve(self, nombre):
        """Integers that are always zero."""
        for _ in range(nombre):
            self.entier(0)
        return self

    def chaine(self, texte):
        return self.brut(coder_chaine(texte))

    def flux(self, octets):
        return self.brut(compter(bytes(octets)))

    def classe(self, nom):
        """What stands before an object; None for no object."""
        return self.chaine((nom or "nil").upper())


class EcrivainAvecTailles(Ecrivain):
    """Puts its size before each single value; texts and streams have theirs already."""

    def valeur(self, octets):
        return self.flux(octets)


class Lecteur:
    """Takes nothing on trust: whatever is short, left over or out of range is a Faute."""

    def __init__(self, octets):
        self._octets = bytes(octets)
        self.position = 0

    @property
    def reste(self):
        return len(self._octets) - self.position

    def finir(self, quoi):
        if self.reste:
            raise Faute(f"{self.reste} octet(s) de trop après {quoi}")

    def brut(self, taille):
        if not 0 <= taille <= self.reste:
            raise Faute(f"{taille} octet(s) attendus en position {self.position}, il en reste {self.reste}")
        self.position += taille
        return self._octets[self.position - taille : self.position]

    def nombre(self, forme):
        return forme.unpack(self.brut(forme.size))[0]

    def booleen(self):
        valeur = self.octet()
        if valeur > 1:
            raise Faute(f"booléen de valeur {valeur} en position {self.position - 1}")
        return valeur == 1

    def octet(self):
        return self.nombre(OCTET)

    def mot(self):
        return self.nombre(MOT)

    def entier(self):
        return self.nombre(ENTIER)

    def cardinal(self):
        return self.nombre(CARDINAL)

    def int64(self):
        return self.nombre(INT64)

    def reel(self):
        return self.nombre(REEL)

    def guid(self):
        return uuid.UUID(bytes_le=self.brut(16))

    def zeros(self, taille):
        if any(self.brut(taille)):
            raise Faute(f"remplissage non nul avant la position {self.position}")

    def flux(self):
        return self.brut(self.entier())

    def chaine(self):
        return self._decoder(self.flux(), "utf-8")

    def courte(self, capacite):
        return self._texte_fixe(2 * self.mot(), 2 * capacite, "utf-16-le")

    def courte_ansi(self, capacite):
        return self._texte_fixe(self.octet(), capacite, "cp1252")

    def classe(self):
        nom = self.chaine()
        if nom != nom.upper():
            raise Faute(f"le nom de classe {nom} n'est pas en capitales")
        return None if nom == "NIL" else nom

    def _texte_fixe(self, longueur, capacite, codage):
        texte = self._decoder(self.brut(longueur), codage)
        self.zeros(capacite - longueur)
        return texte

    def _decoder(self, octets, codage):
        try:
            return octets.decode(codage)
        except UnicodeDecodeError:
            raise Faute(f"texte mal codé avant la position {self.position}") from None


def exiger(quoi, recu, attendu):
    if recu != attendu:
        raise Faute(f"{quoi} : {recu!r} au lieu de {attendu!r}")
