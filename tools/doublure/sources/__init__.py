"""The plannings that the stand-in can serve, each with its user base."""

from doublure.sources import essai, fichier, grande
from doublure.sources.faculte.annee import Faculte
from doublure.sources.socle import SourceIncorrecte

__all__ = ["SourceIncorrecte", "construire"]


def construire(source, aujourd_hui, graine):
    """`source` is a name, or else the path of a planning file."""
    match source:
        case "socle":
            return essai.construire_le_socle()
        case "essai":
            return essai.construire()
        case "faculte":
            return Faculte(aujourd_hui, graine)
        case "moyenne":
            return grande.construire(aujourd_hui, graine, classes=25)
        case "grande":
            return grande.construire(aujourd_hui, graine)
    return fichier.construire(source, aujourd_hui)
