"""What ./run does once the server is built."""

import os
import pathlib
import signal
import socket
import subprocess
import sys
import tempfile
import unittest

import doublure
from doublure.exemple import reglages
from doublure.schema.genres import Espace

PAQUET = pathlib.Path(doublure.__file__).parent
FAUX_SERVEUR = pathlib.Path(__file__).with_name("faux_serveur.py")


def lire_jusqu_a(processus, debut):
    lignes = []
    for ligne in processus.stdout:
        lignes.append(" ".join(ligne.split()))
        if ligne.startswith(debut):
            break
    return lignes


class Exemple(unittest.TestCase):
    def setUp(self):
        self.dossier = pathlib.Path(self.enterContext(tempfile.TemporaryDirectory()))

    def test_les_adresses_suivent_la_publication_et_le_serveur_s_arrete_le_premier_sur_un_seul_signal(self):
        reserve = self.enterContext(socket.socket())  # so that no other test is given the port meanwhile
        reserve.bind(("127.0.0.1", 0))
        reserve.setsockopt(socket.SOL_SOCKET, socket.SO_REUSEADDR, 1)
        port = reserve.getsockname()[1]
        environnement = dict(os.environ, SYSERVEURHTTP_DOSSIER=self.dossier, SYSERVEURHTTP_PORT=str(port), SYSERVEURHTTP_ADRESSE="")
        processus = self.enterContext(subprocess.Popen([sys.executable, PAQUET, "publier", FAUX_SERVEUR], env=environnement,
                                                       stdout=subprocess.PIPE, encoding="utf-8", start_new_session=True))
        self.addCleanup(processus.kill)
        lignes = lire_jusqu_a(processus, "Ctrl+C")
        self.assertEqual(lignes[:4], ["compte SERVEURWEB PUBLICATION Sciences", "statut 503", "statut 503", "statut 200"])
        self.assertIn(f"Étudiants http://127.0.0.1:{port}/etudiant camille.martin / etudiant", lignes)

        os.mkfifo(self.dossier / "suite")
        os.killpg(processus.pid, signal.SIGINT)
        lire_jusqu_a(processus, "signal")
        processus.terminate()
        (self.dossier / "suite").write_bytes(b"")
        self.assertEqual(processus.wait(30), 0)

    def test_avec_la_fenetre_aucune_option_n_est_a_lire(self):
        for avec_fenetre in (True, False, True):
            reglages.preparer(self.dossier, "8081", avec_fenetre)
            if avec_fenetre:
                self.assertEqual([fichier.name for fichier in self.dossier.iterdir()], ["sylvaro.xcfg"])
            (self.dossier / "sylvaro.xcfg").unlink()

    def test_un_dossier_qui_a_ses_reglages_les_garde(self):
        reglages.preparer(self.dossier, "8081")
        fichier = self.dossier / "sylvaro.xcfg"
        fichier.write_text(fichier.read_text().replace(">etudiant<", ">eleve<"))
        (self.dossier / "Options SY Debug.xml").unlink()
        reglages.preparer(self.dossier, "8082")
        lus = reglages.Reglages(self.dossier)
        self.assertEqual((lus.port, lus.noms[Espace.ETUDIANTS], list(self.dossier.iterdir())), (8081, "eleve", [fichier]))
