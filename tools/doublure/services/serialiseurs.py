"""The types of a method's parameters. Each describes itself to the client, and reads or writes a value of a call."""

from doublure.formats import flux as formats
from doublure.formats.flux import Ecrivain, Faute
from doublure.formats.resultats import Refus


def decrire_parametre(flux, nom_complet, decalage, mode, genre):
    flux.chaine(nom_complet.rpartition(".")[2]).chaine(nom_complet).entier(decalage).octet(mode).classe(genre.classe)
    genre.decrire(flux, nom_complet)


class Serialiseur:
    taille = 4  # in the frame of a call

    def decrire(self, flux, nom_complet):
        """What follows the class name."""


class Nombre(Serialiseur):
    classe = "TSerialisateurParametreRaw"

    def __init__(self, forme):
        self.forme = forme
        self.taille = forme.size

    def decrire(self, flux, nom_complet):
        flux.entier(self.taille)

    def lire(self, lecteur, planning):
        return lecteur.nombre(self.forme)

    def coder(self, valeur):
        return self.forme.pack(valeur)


class Chaine(Serialiseur):
    classe = "TSerialisateurParametreString"

    def lire(self, lecteur, planning):
        return lecteur.chaine()

    def coder(self, valeur):
        return formats.coder_chaine(valeur)


class Interface(Serialiseur):
    """Only ever answered: its value is what writes the object, or None."""

    classe = "TSerialisateurParametreInterface"

    def __init__(self, guid):
        self.guid = guid

    def decrire(self, flux, nom_complet):
        flux.guid(self.guid)

    def coder(self, valeur):
        return bytes(valeur or Ecrivain().classe(None))


class Enregistrement(Serialiseur):
    """Each field is a name, an offset and a type; its value is the list of theirs."""

    classe = "TSerialisateurParametreRecord"

    def __init__(self, taille, *champs):
        self.taille = taille
        self.champs = champs

    def decrire(self, flux, nom_complet):
        flux.entier(self.taille).entier(len(self.champs))
        for nom, decalage, genre in self.champs:
            decrire_parametre(flux, f"{nom_complet}.{nom}", decalage, 0, genre)

    def lire(self, lecteur, planning):
        return [genre.lire(lecteur, planning) for _, _, genre in self.champs]

    def coder(self, valeur):
        return b"".join(genre.coder(champ) for (_, _, genre), champ in zip(self.champs, valeur))


class TableauOuvert(Serialiseur):
    """Its highest index travels, not its length."""

    classe = "TSerialisateurParametreTableauOuvert"
    taille = 8

    def __init__(self, element):
        self.element = element

    def decrire(self, flux, nom_complet):
        decrire_parametre(flux, f"{nom_complet}.Elements", 0, 0, self.element)

    def lire(self, lecteur, planning):
        nombre = lecteur.entier() + 1
        if nombre < 0:
            raise Faute(f"tableau de {nombre} éléments")
        return [self.element.lire(lecteur, planning) for _ in range(nombre)]


class TableauDynamique(TableauOuvert):
    """Only ever answered. It is its length that travels."""

    classe = "TSerialisateurParametreTableauDynamique"
    taille = 4

    def coder(self, valeur):
        return formats.ENTIER.pack(len(valeur)) + b"".join(map(self.element.coder, valeur))


class Numero(Serialiseur):
    """An article number for the client; here, and on the wire, an ident."""

    classe = "TSerialisateurNumeroArticle"

    def __init__(self, table):
        self.table = table

    def decrire(self, flux, nom_complet):
        flux.chaine(self.table)

    def lire(self, lecteur, planning):
        return _existant(planning, self.table, lecteur.cardinal())

    def coder(self, valeur):
        return formats.CARDINAL.pack(valeur)


class NumeroParGenre(Serialiseur):
    """Its value is the genre and the ident."""

    classe = "TSerialisateurNumeroEtGenreArticle"

    def __init__(self, parametre_du_genre, tables):
        self.parametre_du_genre = parametre_du_genre
        self.tables = tables

    def decrire(self, flux, nom_complet):
        flux.chaine(self.parametre_du_genre).entier(len(self.tables))
        for table in self.tables:
            flux.chaine(table)

    def lire(self, lecteur, planning):
        genre = lecteur.octet()
        if genre >= len(self.tables):
            raise Faute(f"numéro du genre {genre}, qui n'a pas de table")
        return genre, _existant(planning, self.tables[genre], lecteur.cardinal())


class Article(Serialiseur):
    """A whole row, in its stored form."""

    classe = "TSerialisateurArticle"

    def __init__(self, table, taille_en_memoire):
        self.table = table
        self.taille = taille_en_memoire

    def decrire(self, flux, nom_complet):
        flux.entier(self.taille).chaine(self.table)

    def lire(self, lecteur, planning):
        return planning[self.table].forme.lire(lecteur)


def _existant(planning, table, ident):
    if ident and ident not in planning[table]:
        raise Refus("Article inexistant")
    return ident


BOOLEEN = Nombre(formats.BOOLEEN)
OCTET = Nombre(formats.OCTET)
MOT = Nombre(formats.MOT)
ENTIER = Nombre(formats.ENTIER)
CARDINAL = Nombre(formats.CARDINAL)
CHAINE = Chaine()
