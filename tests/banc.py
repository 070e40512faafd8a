"""The real server beside the stand-in, in a folder and on ports of their own.

    class Essai(banc.Essai):
        def test_quelque_chose(self):
            doublure, serveur = self.publier("--source", "faculte")
            doublure.commander("modifier", "CIVILITE", 2003, "Nom=Dr")
            self.assertEqual(serveur.lire("/log.html")[0], 200)

    banc.lancer()

At the end of each test both are stopped: the server must end well, and the stand-in must have seen no fault.
"""

import http.client
import os
import pathlib
import re
import signal
import socket
import subprocess
import sys
import tempfile
import time
import unittest
import unittest.mock

from doublure.formats import brouillage
from doublure.formats.valeurs import texte_en_ensemble
from doublure.pilotage.processus import Processus
from doublure.pilotage.tube import Tube

PUBLIE = "est publié"
DELAI = 120
# For the setting SECURITE: this machine is never suspended.
PRIVILEGIEE = "<IPPRIVILEGIEES><IP>127.0.0.1</IP></IPPRIVILEGIEES>"
# The settings of a server behind a digital workspace, whose CAS bridge runs on this machine.
CLE_ENT = "Clé du pont"
AVEC_ENT = {"ACTIVERLACCESENT": 1, "CLEDENCRYPTION": brouillage.brouiller(CLE_ENT, 28).hex().upper(), "IPAUTORISEES": "<IP>127.0.0.1</IP>"}


def programme():
    """It stands beside the test program, which every script is given."""
    return pathlib.Path(sys.argv[1]).resolve().with_name("sylvaro")


def environnement(dossier):
    return dict(os.environ, SYSERVEURHTTP_DOSSIER=str(dossier), SYSERVEURHTTP_PORT="0", SYSERVEURHTTP_ADRESSE="127.0.0.1")


def attendre(condition):
    """For what the server tells nobody, such as a change that it has applied. Answers the first true value."""
    fin = time.monotonic() + DELAI
    while not (valeur := condition()):
        if time.monotonic() > fin:
            raise AssertionError("la condition n'est jamais venue")
        time.sleep(0.01)
    return valeur


def ecoute(port):
    with socket.socket() as prise:
        return prise.connect_ex(("127.0.0.1", port)) == 0


def semaines(domaine):
    """Of a text such as "[1..3,7]"."""
    return set(texte_en_ensemble(domaine))


def echanger(connexion, chemin, corps=None, entetes=None):
    """The whole answer: `status`, `headers` and `corps`. The connection is then closed."""
    try:
        connexion.request("GET" if corps is None else "POST", chemin, corps, entetes or {})
        reponse = connexion.getresponse()
        reponse.corps = reponse.read()
        return reponse
    finally:
        connexion.close()


class Serveur:
    """`port` is where it answers."""

    def __init__(self, dossier, commande):
        self._lignes = []
        self._lues = 0
        self.processus = subprocess.Popen(list(map(str, commande)), env=environnement(dossier), stdin=subprocess.DEVNULL,
                                          stdout=subprocess.DEVNULL, stderr=subprocess.PIPE)
        self._tube = Tube(self.processus.stderr, self._lignes.append)
        self.port = int(self.attendre(r"http://127\.0\.0\.1:(\d+)/")[1])

    @property
    def lignes(self):
        """All that it has logged up to now."""
        self._tube.rattraper()
        return self._lignes

    def attendre(self, motif):
        """The first match in a line behind the one that was last waited for."""
        trouve = self._tube.attendre(lambda: self._lire_jusqu_a(motif), DELAI)
        if not trouve:
            raise AssertionError(f"le serveur n'a pas dit « {motif} » :\n" + "\n".join(self.lignes))
        return trouve

    def compter(self, motif):
        return sum(1 for ligne in self.lignes if re.search(motif, ligne))

    def lire(self, chemin, corps=None, entetes=None):
        """Status and body of a GET, or of a POST when there is a body."""
        reponse = self.demander(chemin, corps, entetes)
        return reponse.status, reponse.corps

    def demander(self, chemin, corps=None, entetes=None):
        return echanger(http.client.HTTPConnection("127.0.0.1", self.port, timeout=DELAI), chemin, corps, entetes)

    def arreter(self):
        """By one signal. Answers the exit status."""
        self.processus.send_signal(signal.SIGTERM)
        return self.terminer()

    def terminer(self):
        try:
            return self.processus.wait(DELAI)
        finally:
            self.processus.kill()
            self._tube.fermer()

    def _lire_jusqu_a(self, motif):
        while self._lues < len(self._lignes):
            self._lues += 1
            if trouve := re.search(motif, self._lignes[self._lues - 1]):
                return trouve
        return None


class Essai(unittest.TestCase):
    def setUp(self):
        self.dossier = pathlib.Path(self.enterContext(tempfile.TemporaryDirectory(prefix="sylvaro-")))

    def a_midi(self):
        """Before anything starts: both run in a zone where it is noon, so that neither the date nor the hour changes under the test."""
        avance = int(time.time()) % 86_400 - 43_200
        self.enterContext(unittest.mock.patch.dict(os.environ, TZ=f"MIDI{'-+'[avance >= 0]}{time.strftime('%T', time.gmtime(abs(avance)))}"))

    def regler(self, **reglages):
        """Before the server starts: elements of its settings, as XML. A text that isn't given is empty."""
        elements = "".join(f"<{nom}>{valeur}</{nom}>" for nom, valeur in {"PORT": 0, **reglages}.items())
        (self.dossier / "sylvaro.xcfg").write_text(f'<ROOT><PARAMETRESSERVEURHTTP VERSION="1">{elements}</PARAMETRESSERVEURHTTP></ROOT>')

    def inscrire_au_registre(self, cle, **valeurs):
        """Whole numbers and texts in the machine's registry, before anything else has written to it."""
        genres = {int: "Entier", str: "Texte"}
        contenu = "".join(f'<Valeur Nom="{nom}" {genres[type(valeur)]}="{valeur}" />' for nom, valeur in valeurs.items())
        (self.dossier / "ProgramData").mkdir()
        (self.dossier / "ProgramData/Registre.xml").write_text(f'<Registre><Cle Chemin="{cle}">{contenu}</Cle></Registre>')

    def choisir(self, fichier, options):
        """Before the server starts: Boolean options, by their names in that file."""
        lignes = "".join(f'<Boolean nom="{nom}" val="{int(valeur)}"/>' for nom, valeur in options.items())
        (self.dossier / f"{fichier}.xml").write_text(f"<Options>{lignes}</Options>")

    def journal(self, nom):
        """What the web server has written in it by now; visits follow a moment later."""
        return "".join(jour.read_text() for jour in sorted(self.dossier.glob(f"Journaux/*/*/{nom}/*")))

    def reserver_un_port(self, genre=socket.SOCK_STREAM):
        """For a program that starts later, or again: until the test ends, nobody is given that port by chance."""
        prise = self.enterContext(socket.socket(type=genre))
        prise.bind(("127.0.0.1", 0))
        if genre == socket.SOCK_STREAM:
            prise.setsockopt(socket.SOL_SOCKET, socket.SO_REUSEADDR, 1)
        else:
            prise.setsockopt(socket.SOL_SOCKET, socket.SO_REUSEPORT, 1)
            prise.connect(prise.getsockname())  # or it would take the program's datagrams
        return prise.getsockname()[1]

    def publier(self, *options):
        """Both, once the planning is published; the options are the stand-in's."""
        doublure = self.doublure(*options)
        self.identifier()
        serveur = self.serveur("-P", doublure.pret["planning"], "-CT", doublure.pret["controleur"])
        serveur.attendre(PUBLIE)
        return doublure, serveur

    def doublure(self, *options):
        return self.enterContext(Processus(*(options if "--source" in options else ("--source", "socle", *options))))

    def identifier(self, login="SERVEURWEB", mot_de_passe="PUBLICATION", *commutateurs):
        subprocess.run([programme(), "-EnregistrerIdentite", *commutateurs], input=f"{login}\n{mot_de_passe}\n", text=True,
                       env=environnement(self.dossier), check=True, capture_output=True)

    def regler_smtp(self, smtp, mot_de_passe="", **reglages):
        """Before the server starts: its mail goes to that `ServeurSmtp`."""
        reglages = {"NomServeur": "localhost", "PortIpServeur": smtp.port, "NomExpediteur": "Lettres", "AdresseExpediteur": "edt@fac.test",
                    **reglages}
        subprocess.run([programme(), "-ParametresSmtp", *(mot for nom, valeur in reglages.items() for mot in (f"-{nom}", str(valeur)))],
                       input=mot_de_passe + "\n", text=True, env=environnement(self.dossier), check=True, capture_output=True)

    def serveur(self, *commutateurs, commande=None):
        serveur = Serveur(self.dossier, [*(commande or [programme()]), *commutateurs])
        self.addCleanup(lambda: self.assertEqual(serveur.arreter(), 0, "\n".join(serveur.lignes)))
        return serveur


def lancer():
    """Further arguments name the tests to run."""
    unittest.main(argv=[sys.argv[0], *sys.argv[2:]])
