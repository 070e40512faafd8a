"""A visitor who asks for a small page all the time, from a process of his own: what everybody waits while one call is served.

    with contextlib.closing(Sonde(serveur)) as sonde:
        with sonde.guetter("un rechargement"):
            ...
"""

import contextlib
import http.client
import re
import select
import subprocess
import sys
import time

_PAGE = "/"
_PAUSE = 0.001
_TENUE = r"La boucle principale a été tenue pendant (\d+) ms : (.*)"


class Sonde:
    """`attentes` holds, for each step and in milliseconds: the longest wait, the most that the server's main thread has worked during
    one, and for how long the planning wasn't there; then the cause, when the server has told one. On a busy machine the second counts."""

    def __init__(self, serveur):
        self.attentes = {}
        self._serveur = serveur
        self._processus = subprocess.Popen([sys.executable, __file__, str(serveur.port), str(serveur.processus.pid)], stdin=subprocess.PIPE, stdout=subprocess.PIPE, text=True)
        self._relever()

    @contextlib.contextmanager
    def guetter(self, titre):
        """A step that comes again keeps its longest wait."""
        self._relever()
        deja_dites = len(self._serveur.lignes)
        yield
        mesures = self._relever()
        tenues = [re.search(_TENUE, ligne) for ligne in self._serveur.lignes[deja_dites:]]
        causes = [(int(tenue[1]), tenue[2]) for tenue in tenues if tenue]
        cause = "{1}, {0} ms".format(*max(causes)) if causes else ""
        self.attentes[titre] = max(self.attentes.get(titre, (0,)), (*mesures, cause))

    def close(self):
        self._processus.communicate()

    def _relever(self):
        """What the probe has seen since the last time."""
        print(file=self._processus.stdin, flush=True)
        return tuple(map(float, self._processus.stdout.readline().split()))


def _demander(connexion):
    """Whether the page was there."""
    try:
        connexion.request("GET", _PAGE)
        reponse = connexion.getresponse()
        reponse.read()
        return reponse.status == 200
    except (ConnectionError, http.client.HTTPException):
        connexion.close()
        return False


def _travail(serveur):
    """Of its main thread, in seconds."""
    with open(f"/proc/{serveur}/task/{serveur}/schedstat") as temps:
        return int(temps.read().split()[0]) / 1e9


def _sonder(port, serveur):
    connexion = http.client.HTTPConnection("127.0.0.1", port)  # opens itself again
    attente = travail = refus = 0
    derniere_page = time.monotonic()
    while True:
        debut, deja_fait = time.monotonic(), _travail(serveur)
        la = _demander(connexion)
        fin = time.monotonic()
        attente = max(attente, fin - debut)
        travail = max(travail, _travail(serveur) - deja_fait)
        if la:
            derniere_page = fin
        refus = max(refus, fin - derniere_page)
        if select.select([sys.stdin], [], [], _PAUSE)[0]:
            if not sys.stdin.readline():
                return
            print(1000 * attente, 1000 * travail, 1000 * refus, flush=True)
            attente = travail = refus = 0


if __name__ == "__main__":
    _sonder(*map(int, sys.argv[1:]))
