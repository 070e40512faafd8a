"""Dates, sets of weeks and colours, as rows hold them: plain numbers."""

import datetime
import re

ORIGINE = datetime.datetime(1899, 12, 30)
NOMBRE_DE_SEMAINES = 52


def en_jours(moment):
    """A date, with or without a time, in days since 30 December 1899."""
    if not isinstance(moment, datetime.datetime):
        moment = datetime.datetime.combine(moment, datetime.time())
    return (moment - ORIGINE) / datetime.timedelta(days=1)


def maintenant():
    return en_jours(datetime.datetime.now().replace(microsecond=0))


def domaine(semaines):
    """Week n is bit n."""
    return sum(1 << semaine for semaine in set(semaines))


def semaines_de(valeur):
    return [semaine for semaine in range(1, NOMBRE_DE_SEMAINES + 1) if valeur >> semaine & 1]


ANNEE = domaine(range(1, NOMBRE_DE_SEMAINES + 1))


def suites(nombres):
    """The runs of consecutive numbers, each as its first and its last."""
    resultat = []
    for nombre in sorted(set(nombres)):
        if resultat and resultat[-1][1] == nombre - 1:
            resultat[-1][1] = nombre
        else:
            resultat.append([nombre, nombre])
    return resultat


def ensemble_en_texte(nombres):
    """As in [0..3,7]."""
    morceaux = (str(debut) if debut == fin else f"{debut}..{fin}" for debut, fin in suites(nombres))
    return f"[{','.join(morceaux)}]"


def texte_en_ensemble(texte):
    if not re.fullmatch(r"\[(\d{1,4}(\.\.\d{1,4})?(,|(?=\])))*\]", texte):
        raise ValueError(f"{texte!r} n'est pas un ensemble comme [1..3,7]")
    bornes = re.findall(r"(\d+)(?:\.\.(\d+))?", texte)
    return sorted({nombre for debut, fin in bornes for nombre in range(int(debut), int(fin or debut) + 1)})


def couleur(texte):
    """From #RRGGBB: red is the low byte."""
    return int.from_bytes(bytes.fromhex(texte.removeprefix("#")), "little")
