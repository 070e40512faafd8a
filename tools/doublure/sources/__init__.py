"""The plannings that the stand-in can serve, each with its user base."""

from doublure.sources import essai
from doublure.sources.socle import SourceIncorrecte

__all__ = ["SourceIncorrecte", "construire"]


def construire(source, aujourd_hui, graine):
    """`source` is a name, or else the path of a planning file."""
    if source == "essai":
        return essai.construire()
    if source == "socle":
        return essai.construire_le_socle()
    raise SourceIncorrecte(f"source inconnue : {source}")
