"""The publication server as a child process."""

import asyncio
import http.client
import os
import pathlib
import signal
import subprocess
import urllib.parse

from doublure.exemple import reglages
from doublure.schema.genres import Espace
from doublure.sources.socle import COMPTE_DU_SERVEUR

_BOUCLE_LOCALE = "127.0.0.1"
_IDENTITE = "IdentiteDoublure"  # the server's own, for a real data server, stays as it is
_ENTRE_DEUX_ESSAIS = 0.2


class Serveur:
    """It listens on the loopback address unless the environment names another, since everybody knows a sample's passwords."""

    def __init__(self, programme):
        self._programme = programme.resolve()
        self._dossier = pathlib.Path(os.environ.get("SYSERVEURHTTP_DOSSIER") or self._programme.parent).resolve()
        self._adresse = os.environ.get("SYSERVEURHTTP_ADRESSE") or _BOUCLE_LOCALE
        self._identite = ("-FichierIdentite", self._dossier / _IDENTITE)
        self._processus = None
        self._arret_demande = False

    def preparer(self):
        """Answers an exit status."""
        reglages.preparer(self._dossier, os.environ.get("SYSERVEURHTTP_PORT") or "8080", self._programme.name.endswith("-fenetre"))
        compte = f"{COMPTE_DU_SERVEUR.login}\n{COMPTE_DU_SERVEUR.mot_de_passe}\n"
        resultat = subprocess.run([self._programme, "-EnregistrerIdentite", *self._identite], input=compte, encoding="utf-8",
                                  stdout=subprocess.PIPE, stderr=subprocess.STDOUT)
        if resultat.returncode:
            print(resultat.stdout, end="")
        return resultat.returncode

    def demarrer(self, planning, port_du_controleur):
        """In a session of its own, or Ctrl+C would reach it twice. Should we be killed, the system tells it to stop."""
        commande = [self._programme, "-P", planning, "-CT", str(port_du_controleur), "-CA", _BOUCLE_LOCALE, *self._identite]
        self._processus = subprocess.Popen(["setpriv", "--pdeathsig", "TERM", *commande], stdin=subprocess.DEVNULL,
                                           env={**os.environ, "SYSERVEURHTTP_ADRESSE": self._adresse}, start_new_session=True)

    def arreter(self):
        """Once only: at a second signal the server would drop the entries that it still holds."""
        if not self._arret_demande:
            self._arret_demande = True
            self._processus.send_signal(signal.SIGTERM)

    async def attendre_la_fin(self):
        """Answers its exit status, as a shell tells it."""
        statut = await asyncio.to_thread(self._processus.wait)
        return statut if statut >= 0 else 128 - statut

    async def attendre_la_publication(self):
        """Answers the address of each space; nothing if the server answers without offering them."""
        while True:
            await asyncio.sleep(_ENTRE_DEUX_ESSAIS)
            try:
                lus = reglages.Reglages(self._dossier)
                statut = await asyncio.to_thread(self._interroger, lus.port, lus.noms[Espace.ACCUEIL])
            except (OSError, ValueError, http.client.HTTPException):
                continue
            if statut < http.client.BAD_REQUEST:
                return {espace: f"http://{self._hote}:{lus.port}/{nom}" for espace, nom in lus.noms.items()}
            if statut != http.client.SERVICE_UNAVAILABLE:
                return {}

    @property
    def _hote(self):
        return _BOUCLE_LOCALE if self._adresse == "0.0.0.0" else self._adresse

    def _interroger(self, port, page):
        connexion = http.client.HTTPConnection(self._hote, port, timeout=2)
        try:
            connexion.request("GET", f"/{urllib.parse.quote(page)}")
            return connexion.getresponse().status
        finally:
            connexion.close()
