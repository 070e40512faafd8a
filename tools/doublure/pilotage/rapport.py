"""What the stand-in prints: one line an event, a verb and then name=value pairs."""

import json
import re

_SANS_GUILLEMETS = re.compile(r'[^\s"\\]+')
_PAIRE = re.compile(r'(\S+?)=("(?:[^"\\]|\\.)*"|\S*)')


class Rapport:
    def __init__(self, sortie):
        self.fautes = 0
        self._sortie = sortie

    def __call__(self, verbe, /, **details):
        paires = (f"{nom}={_en_texte(valeur)}" for nom, valeur in details.items())
        print(verbe, *paires, file=self._sortie, flush=True)

    def faute(self, raison, connexion):
        self.fautes += 1
        self("faute", connexion=connexion, raison=raison)


def lire(ligne):
    """Answers the verb, and the details as texts."""
    verbe, _, suite = ligne.rstrip("\n").partition(" ")
    return verbe, {nom: json.loads(texte) if texte.startswith('"') else texte for nom, texte in _PAIRE.findall(suite)}


def _en_texte(valeur):
    texte = str(int(valeur) if isinstance(valeur, int) else valeur)
    return texte if _SANS_GUILLEMETS.fullmatch(texte) else json.dumps(texte, ensure_ascii=False)
