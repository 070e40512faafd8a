"""The stand-in as a child process, for the Python programs that drive it."""

import collections
import heapq
import pathlib
import shlex
import subprocess
import sys
import threading

from doublure.pilotage import rapport

_PAQUET = pathlib.Path(__file__).resolve().parent.parent


class Processus:
    """`pret` holds the ports and the server's account. Leaving a `with` block stops it, and raises if it saw a fault."""

    def __init__(self, *options, delai=60):
        self.rapports = []
        self._delai = delai
        self._non_lus = collections.defaultdict(list)  # by verb, ranks in `rapports`
        self._fini = False
        self._nouveau = threading.Condition()
        self._processus = subprocess.Popen([sys.executable, _PAQUET, "servir", *map(str, options)], stdin=subprocess.PIPE,
                                           stdout=subprocess.PIPE, encoding="utf-8", start_new_session=True)
        self._lecture = threading.Thread(target=self._lire, daemon=True)
        self._lecture.start()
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
        with self._nouveau:
            self._nouveau.wait_for(lambda: self._fini or self._chercher(verbes, details) is not None, self._delai)
            rang = self._chercher(verbes, details)
            if rang is None:
                raise TimeoutError(f"la doublure n'a pas dit {' ni '.join(verbes)} {details or ''} ; fautes : {self.tous('faute')}")
            self._non_lus[self.rapports[rang][0]].remove(rang)
            return self.rapports[rang][1]

    def tous(self, verbe):
        return [details for dit, details in self.rapports if dit == verbe]

    def arreter(self):
        """Answers its exit status: 1 after a fault."""
        self._processus.stdin.close()
        self._lecture.join()
        self._processus.stdout.close()
        return self._processus.wait()

    def tuer(self):
        """What it has reported can still be read."""
        self._processus.kill()
        self.arreter()

    def _chercher(self, verbes, attendus):
        for rang in heapq.merge(*(self._non_lus[verbe] for verbe in verbes)):
            if all(self.rapports[rang][1].get(nom) == str(v) for nom, v in attendus.items()):
                return rang
        return None

    def _lire(self):
        for ligne in self._processus.stdout:
            with self._nouveau:
                verbe, details = rapport.lire(ligne)
                self._non_lus[verbe].append(len(self.rapports))
                self.rapports.append((verbe, details))
                self._nouveau.notify_all()
        with self._nouveau:
            self._fini = True
            self._nouveau.notify_all()
