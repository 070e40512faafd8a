"""The administrator of MessageriePilotee_test.cpp sends the planning to the support service, by a slow mail server, and tries an SMS
gateway that keeps silent. Nobody else notices."""

import email.policy
import os
import pathlib
import subprocess
import sys
import threading
import time
import unittest.mock

import banc
import client_web as web
import serveur_editeur
from serveur_smtp import Relais, ServeurSmtp

COMMANDE = ["--gtest_also_run_disabled_tests", "--gtest_filter=MessageriePilotee.*", "--gtest_brief=1"]
DOUBLURE = pathlib.Path(__file__).parents[2] / "tools/doublure"
DEBIT = 60_000  # bytes a second: the planning takes some four seconds


class Messagerie(serveur_editeur.Essai):
    def test_le_serveur_sert_pendant_que_le_planning_part_et_que_la_passerelle_se_tait(self):
        self.enterContext(unittest.mock.patch.dict(os.environ, QT_QPA_PLATFORM="offscreen"))
        self.editeur.humeurs = {"sms": serveur_editeur.MUET, "infos": serveur_editeur.MUET}
        smtp = ServeurSmtp(starttls=self.tls)
        relais = self.enterContext(Relais(smtp.port, DEBIT))
        self.regler_smtp(relais)
        self.identifier()
        donnees = self.doublure("--source", "moyenne")
        serveur = self.serveur("-P", donnees.pret["planning"], "-CT", donnees.pret["controleur"], commande=[sys.argv[1], *COMMANDE])
        serveur.attendre("Étape : publier")

        etudiant = self.entrer(serveur, web.ETUDIANTS, donnees.lignes("ELEVE")[0]["IdentifiantConnexion"], "etudiant")
        secretaire = self.entrer(serveur, web.SECRETARIAT, "SECRETARIAT", "SCOLARITE")
        with Lecteur(etudiant) as lecteur:
            banc.attendre(lambda: relais.passes > 10_000 and self.editeur.recues("sms"))
            secretaire.appeler("SaisieInfosPerso", Email="h@example.org")
            donnees.attendre("saisie")
            self.assertEqual(smtp.enveloppes, [])  # still on its way
            serveur.attendre("envoyé avec succès")
        self.assertLess(max(lecteur.attentes), 2)
        self.verifier(smtp.enveloppes[0].content, donnees)

        debut = time.monotonic()
        self.assertEqual(serveur.arreter(), 0)
        self.assertLess(time.monotonic() - debut, serveur_editeur.AUSSITOT)

    def entrer(self, serveur, espace, login, mot_de_passe):
        client = web.Client(serveur.port, espace)
        self.assertIsNotNone(client.connecter(login, mot_de_passe))
        return client

    def verifier(self, contenu, donnees):
        """The archive is sound, and the stand-in reads the planning in it. The data server got nothing."""
        courrier = email.message_from_bytes(contenu, policy=email.policy.default)
        self.assertIn("Rien ne va plus.", courrier.get_body().get_content())
        [piece] = courrier.iter_attachments()
        archive = self.dossier / "recu.zip"
        archive.write_bytes(piece.get_content())
        for arguments in ["-t", archive], [archive, "-d", self.dossier / "recu"]:
            subprocess.run(["unzip", *arguments], check=True, capture_output=True)
        [base] = (self.dossier / "recu").iterdir()
        lue = subprocess.run([sys.executable, DOUBLURE, "lire", base], check=True, capture_output=True, text=True).stdout
        recus = {ligne.split("\t")[1] for ligne in lue.splitlines() if ligne.startswith("ELEVE\t")}
        self.assertEqual(recus, {eleve["Ident"] for eleve in donnees.lignes("ELEVE")})
        self.assertEqual(donnees.tous("enregistrement"), [])


class Lecteur:
    """Looks at his timetable again and again, and notes how long each answer takes."""

    def __init__(self, client):
        self.attentes = []
        self._client, self._fin = client, threading.Event()
        self._fil = threading.Thread(target=self._lire)

    def __enter__(self):
        self._fil.start()
        return self

    def __exit__(self, *_):
        self._fin.set()
        self._fil.join()

    def _lire(self):
        while not self._fin.wait(0.02):
            debut = time.monotonic()
            self._client.semaine(10)
            self.attentes.append(time.monotonic() - debut)


if __name__ == "__main__":
    banc.lancer()
