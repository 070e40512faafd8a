"""The kinds of field. Each codes a value, reads it back, and gives it a text for the command line."""

import datetime
import json
import struct

from doublure.formats import brouillage, flux, valeurs
from doublure.formats.flux import Faute


class Champ:
    taille = 4  # in the packed record in memory, where a text or a list is a pointer
    vide = 0

    def en_texte(self, valeur):
        return json.dumps(valeur, ensure_ascii=False, separators=(",", ":"))

    def depuis_texte(self, texte):
        return json.loads(texte)

    def sous(self, prefixe):
        """The same field, inside a sub-record."""
        return self


class Nombre(Champ):
    """`bornes` are the values that make sense, where the type alone doesn't say."""

    def __init__(self, forme, bornes=None):
        self.forme = forme
        self.bornes = bornes
        self.taille = forme.size
        self.coder = forme.pack
        self.vide, = forme.unpack(bytes(forme.size))

    def lire(self, lecteur):
        return lecteur.nombre(self.forme)


class Booleen(Nombre):
    vide = False

    def lire(self, lecteur):
        return lecteur.booleen()


class Date(Nombre):
    def depuis_texte(self, texte):
        if "-" in texte[1:]:
            return valeurs.en_jours(datetime.datetime.fromisoformat(texte))
        return float(texte)


class Domaine(Nombre):
    def en_texte(self, valeur):
        return valeurs.ensemble_en_texte(valeurs.semaines_de(valeur))

    def depuis_texte(self, texte):
        return valeurs.domaine(valeurs.texte_en_ensemble(texte))


class Ref(Nombre):
    """The ident of a row of another table, which must fit `filtre`; 0 only where it is optional."""

    def __init__(self, table, facultative=False, **filtre):
        super().__init__(flux.CARDINAL)
        self.table = table
        self.tables = {table}
        self.facultative = facultative
        self.filtre = filtre

    def pour(self, ligne):
        return self

    def accepte(self, cible):
        return all(cible.get(nom, 0) in permises for nom, permises in self.filtre.items())


class RefSelon(Nombre):
    """A reference whose table another field of the row chooses."""

    def __init__(self, selecteur, references):
        super().__init__(flux.CARDINAL)
        self.selecteur = selecteur
        self.references = references
        self.tables = {reference.table for reference in references}

    def pour(self, ligne):
        return self.references[ligne.get(self.selecteur, 0)]

    def sous(self, prefixe):
        return RefSelon(f"{prefixe}.{self.selecteur}", self.references)


class Texte(Champ):
    vide = ""
    capacite = None

    def coder(self, valeur):
        return flux.coder_chaine(valeur)

    def lire(self, lecteur):
        return lecteur.chaine()

    def depuis_texte(self, texte):
        return texte


class TexteCourt(Texte):
    def __init__(self, capacite):
        self.capacite = capacite
        self.taille = 2 + 2 * capacite

    def coder(self, valeur):
        return flux.coder_courte(valeur, self.capacite)

    def lire(self, lecteur):
        return lecteur.courte(self.capacite)


class TexteBrouille(Texte):
    def __init__(self, taille):
        self.capacite = (taille - 4) // 2
        self.taille = taille

    def coder(self, valeur):
        return brouillage.brouiller(valeur, self.taille)

    def lire(self, lecteur):
        return brouillage.debrouiller(lecteur.brut(self.taille))


class TexteBrouilleEnHexa(Texte):
    def __init__(self, taille):
        self.brouille = TexteBrouille(taille)
        self.capacite = self.brouille.capacite

    def coder(self, valeur):
        return flux.coder_chaine(self.brouille.coder(valeur).hex().upper())

    def lire(self, lecteur):
        return brouillage.debrouiller(bytes.fromhex(lecteur.chaine()))


class Octets(Champ):
    vide = b""

    def coder(self, valeur):
        return flux.compter(valeur)

    def lire(self, lecteur):
        return lecteur.flux()

    def en_texte(self, valeur):
        return valeur.hex().upper()

    def depuis_texte(self, texte):
        return bytes.fromhex(texte)


class Constante(Champ):
    """Bytes that hold no value of the row: a reserved field, a canary, a name."""

    vide = None

    def __init__(self, octets):
        self.octets = octets
        self.taille = len(octets)

    def coder(self, valeur):
        return self.octets

    def lire(self, lecteur):
        flux.exiger("valeur fixe", lecteur.brut(self.taille), self.octets)


class Tableau(Champ):
    """A fixed number of elements, with no count before them."""

    def __init__(self, nombre, element):
        self.nombre = nombre
        self.element = element
        self.taille = nombre * element.taille
        self.vide = (element.vide,) * nombre

    def coder(self, valeur):
        if len(valeur) != self.nombre:
            raise ValueError(f"{len(valeur)} éléments au lieu de {self.nombre}")
        return b"".join(map(self.element.coder, valeur))

    def lire(self, lecteur):
        return [self.element.lire(lecteur) for _ in range(self.nombre)]


class Liste(Champ):
    vide = ()

    def __init__(self, element):
        self.element = element

    def coder(self, valeur):
        return flux.ENTIER.pack(len(valeur)) + b"".join(map(self.element.coder, valeur))

    def lire(self, lecteur):
        return [self.element.lire(lecteur) for _ in range(lecteur.entier())]


class EnsembleDEntiers(Liste):
    """A record of a count and a list: the count is written twice."""

    taille = 8

    def coder(self, valeur):
        return flux.ENTIER.pack(len(valeur)) + super().coder(sorted(valeur))

    def lire(self, lecteur):
        nombre = lecteur.entier()
        elements = super().lire(lecteur)
        flux.exiger("taille d'un ensemble", len(elements), nombre)
        return elements


class Enregistrement(Champ):
    """Fields in their order. Its value is a flat dict that may omit empty fields: a sub-record's are named "Adresse.Ville"."""

    vide = {}

    def __init__(self, /, **champs):
        self.champs = {}
        for nom, champ in champs.items():
            if isinstance(champ, Enregistrement):
                self.champs.update({f"{nom}.{fils}": genre.sous(nom) for fils, genre in champ.champs.items()})
            else:
                self.champs[nom] = champ
        self.taille = sum(champ.taille for champ in self.champs.values())
        self._codeurs = [(nom, champ.coder, champ.coder(champ.vide)) for nom, champ in self.champs.items()]

    def coder(self, ligne):
        return b"".join([coder(ligne[nom]) if nom in ligne else vide for nom, coder, vide in self._codeurs])

    def lire(self, lecteur):
        ligne = {}
        for nom, champ in self.champs.items():
            try:
                ligne[nom] = champ.lire(lecteur)
            except Faute as faute:
                raise Faute(f"{nom} : {faute}") from None
        return {nom: valeur for nom, valeur in ligne.items() if valeur is not None}

    def en_textes(self, ligne):
        variables = ((nom, champ) for nom, champ in self.champs.items() if not isinstance(champ, Constante))
        return {nom: champ.en_texte(ligne.get(nom, champ.vide)) for nom, champ in variables}

    def depuis_textes(self, textes):
        self.verifier_noms(textes)
        ligne = {nom: self.champs[nom].depuis_texte(texte) for nom, texte in textes.items()}
        try:
            self.coder(ligne)
        except (struct.error, TypeError, AttributeError) as erreur:
            raise ValueError(f"une valeur ne tient pas dans son champ : {erreur}") from None
        return ligne

    def verifier_noms(self, ligne):
        if not ligne.keys() <= self.champs.keys():
            raise ValueError(f"champ inconnu : {', '.join(sorted(ligne.keys() - self.champs.keys()))}")


class Table(Enregistrement):
    """`taille` is the size of the packed record, which commands carry: it must be what the fields add up to."""

    def __init__(self, nom, classe, taille, /, **champs):
        super().__init__(Ident=CARDINAL, **champs)
        self.nom = nom
        self.classe = classe
        if self.taille != taille:
            raise ValueError(f"{nom} : {self.taille} octets de champs pour un enregistrement de {taille}")

    def references(self, ligne):
        """The reference fields, each with the Ref that holds for this row."""
        return {nom: champ.pour(ligne) for nom, champ in self.champs.items() if isinstance(champ, (Ref, RefSelon))}


def enumere(nombre, premier=0):
    return Nombre(flux.OCTET, range(premier, premier + nombre))


def enumere_long(nombre):
    return Nombre(flux.CARDINAL, range(nombre))


def zeros(taille):
    return Constante(bytes(taille))


BOOLEEN = Booleen(flux.BOOLEEN)
MOT = Nombre(flux.MOT)
ENTIER = Nombre(flux.ENTIER)
CARDINAL = Nombre(flux.CARDINAL)
INT64 = Nombre(flux.INT64)
REEL = Nombre(flux.REEL)
COULEUR = Nombre(flux.ENTIER, range(0x1000000))
DATE = Date(flux.REEL)
DOMAINE = Domaine(flux.INT64)
TEXTE = Texte()
OCTETS = Octets()
