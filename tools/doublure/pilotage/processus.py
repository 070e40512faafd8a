"""The stand-in as a child process, for the Python programs that drive it."""

import collections
import heapq
import pathlib
import shlex
import subprocess
import sys

from doublure.pilotage import rapport
from doublure.pilotage.tube import Tube

_PAQUET = pathlib.Path(__file__).resolve().parent.parent


class Processus:
    """`pret` holds the ports and the server's account. Leaving a `with` block stops it, and raises if it saw a fault."""

    def __init__(self, *options, delai=60):
        self._rapports = []
        self._delai = delai
        self._non_lus = collections.defaultdict(list)  # by verb, ranks in `rapports`
        self._processus = subprocess.Popen([sys.executable, _PAQUET, "servir", *map(str, options)], stdin=subprocess.PIPE,
                                           stdout=subprocess.PIPE, encoding="utf-8", start_new_session=True)
        self._tube = Tube(self._processus.stdout, self._recevoir)
        try:
            self.pret = self.attendre("pret")
        except BaseException:
            self.tuer()
            raise
        self._non_lus["ok"].clear()
        self._non_lus["erreur"].clear()

    def __enter__(self):
        return self

    def __exit__(self, genre, *_):
        if self.arreter() and not genre:
            raise AssertionError(f"la doublure a vu des fautes : {self.tous('faute')}")

    def commander(self, *mots):
        """Answers the details of its "ok"."""
        print(shlex.join(map(str, mots)), file=self._processus.stdin, flush=True)
        details = self.attendre("ok", "erreur")
        if "raison" in details:
            raise ValueError(details["raison"])
        return details

    def lignes(self, table, /, **valeurs):
        nombre = int(self.commander("lignes", table, *(f"{nom}={valeur}" for nom, valeur in valeurs.items()))["nombre"])
        return [self.attendre("ligne") for _ in range(nombre)]

    def attendre(self, *verbes, **details):
        """The oldest report of one of these verbs, with these details, that hasn't been answered yet."""
        trouve = self._tube.attendre(lambda: self._prendre(verbes, details), self._delai)
        if trouve is None:
            raise TimeoutError(f"la doublure n'a pas dit {' ni '.join(verbes)} {details or ''} ; fautes : {self.tous('faute')}")
        return trouve

    def tous(self, verbe):
        """Up to now: a step is reported before it is answered, so whoever has seen the answer finds it here."""
        self._tube.rattraper()
        return [details for dit, details in self._rapports if dit == verbe]

    def arreter(self):
        """Answers its exit status: 1 after a fault."""
        self._processus.stdin.close()
        self._tube.fermer()
        return self._processus.wait()

    def tuer(self):
        """What it has reported can still be read."""
        self._processus.kill()
        self.arreter()

    def _prendre(self, verbes, attendus):
        for rang in heapq.merge(*(self._non_lus[verbe] for verbe in verbes)):
            verbe, details = self._rapports[rang]
            if all(details.get(nom) == str(v) for nom, v in attendus.items()):
                self._non_lus[verbe].remove(rang)
                return details
        return None

    def _recevoir(self, ligne):
        verbe, details = rapport.lire(ligne)
        self._non_lus[verbe].append(len(self._rapports))
        self._rapports.append((verbe, details))
