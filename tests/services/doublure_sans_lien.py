"""The stand-in's services without a link or a login, for Doublure_test.cpp.

A line of the standard input is one of the stand-in's commands, or `ordre CHANNEL OPTIONS HEX`, an invocation in its request form.
Reports follow, and then one line `ok`, `ok HEX` with the order's answer, or `erreur`."""

import datetime
import pathlib
import sys
import types

sys.path[0] = str(pathlib.Path(__file__).resolve().parents[2] / "tools")

from doublure import sources
from doublure.doublure import Doublure
from doublure.formats.flux import Faute, Lecteur
from doublure.formats.resultats import Refus
from doublure.pilotage import pupitre
from doublure.pilotage.rapport import Rapport
from doublure.reseau.enveloppes import Ordre, coder_reponse
from doublure.services import listes

sys.stdout.reconfigure(encoding="utf-8")
rapport = Rapport(sys.stdout)
doublure = Doublure(sources.construire("essai", datetime.date.today(), 1), rapport)
connexion = types.SimpleNamespace(doublure=doublure, numero=1, a_eu_la_base=True, etape=rapport, rapporter=rapport,
                                  identification=types.SimpleNamespace(loguee=True))


def invoquer(canal, options, octets):
    contenu = Lecteur(bytes.fromhex(octets))
    ordre = Ordre(connexion, contenu.classe(), int(options), int(canal), contenu.booleen(), contenu)
    try:
        reponse = coder_reponse(ordre.nom, listes.invoquer(ordre))
    except Refus as refus:
        reponse = coder_reponse("TOrdreDeclencherException", refus)
    enveloppe = Lecteur(bytes(reponse))
    enveloppe.courte(128)
    return enveloppe.flux().hex().upper()


for ligne in sys.stdin:
    if not ligne.startswith("ordre "):
        pupitre.executer(doublure, ligne)
        continue
    try:
        print("ok", invoquer(*ligne.split()[1:]), flush=True)
    except Faute as faute:
        rapport("erreur", raison=faute)
