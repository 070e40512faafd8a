"""Results and exceptions, as they travel back to a caller."""

from doublure.formats.flux import Ecrivain


class Resultat:
    """Its class, its sub-results, then whatever its class adds, which `suite` is there to write."""

    def __init__(self, classe, libelle="", sous_resultats=(), annulation=False):
        self.classe = classe
        self.libelle = libelle
        self.sous_resultats = list(sous_resultats)
        self.annulation = annulation
        self.suite = Ecrivain()

    def __bytes__(self):
        flux = Ecrivain().classe(self.classe).entier(len(self.sous_resultats))
        for resultat in self.sous_resultats:
            flux.brut(bytes(resultat))
        return bytes(flux.brut(bytes(self.suite)))


def erreur(message):
    resultat = Resultat("TErreur", message)
    resultat.suite.chaine(message)
    return resultat


class Refus(Exception):
    """An exception that the caller is meant to receive: a bare message, or a raised result."""

    def __init__(self, cause):
        self.resultat = cause if isinstance(cause, Resultat) else None
        super().__init__(cause.libelle if self.resultat else cause)

    def __bytes__(self):
        if not self.resultat:
            return bytes(Ecrivain().classe("EExceptionSerialisable").chaine(str(self)))
        classe = "EResultatAnnulation" if self.resultat.annulation else "EResultat"
        return bytes(Ecrivain().classe(classe).chaine(str(self))) + bytes(self.resultat)
