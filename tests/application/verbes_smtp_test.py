"""An administrator sets up mail from the command line, and tries it."""
import base64
import os
import pathlib
import subprocess
import sys
import tempfile
import unittest

from serveur_smtp import ServeurSmtp, certificat

SERVEUR = pathlib.Path(sys.argv.pop()).with_name("sylvaro")


class VerbesSmtp(unittest.TestCase):
    def test_les_parametres_s_ecrivent_et_s_essaient_sans_montrer_le_mot_de_passe(self):
        dossier = self.enterContext(tempfile.TemporaryDirectory())
        autorite, tls = certificat("localhost")
        smtp = ServeurSmtp(starttls=tls)

        def sylvaro(*arguments, entree=""):
            fin = subprocess.run([SERVEUR, *arguments], input=entree, encoding="utf-8", stdout=subprocess.PIPE,
                                 stderr=subprocess.STDOUT, timeout=120,
                                 env=dict(os.environ, SYSERVEURHTTP_DOSSIER=dossier, SSL_CERT_FILE=autorite))
            return fin.returncode, fin.stdout

        self.assertEqual(sylvaro("-TesterSmtp"), (1, "Les paramètres d'envoi des e-mails sont incomplets.\n"))
        self.assertEqual(sylvaro("-ParametresSmtp", "-PortIpServeur", "70000")[0], 1)
        sylvaro("-ParametresSmtp", "-NomServeur", "localhost", "-PortIpServeur", str(smtp.port), "-NomExpediteur", "Fac",
                "-AdresseExpediteur", "edt@fac.test", "-AvecAuthentification", "1", "-Identifiant", "edt",
                entree="tres-secret\n")
        parametres = sylvaro("-ParametresSmtp")[1]
        self.assertRegex(parametres, r"-NomServeur +localhost\n")

        code, dialogue = sylvaro("-TesterSmtp")
        self.assertEqual((code, smtp.logins, smtp.enveloppes), (0, [("edt", "tres-secret")], []), dialogue)
        self.assertRegex(dialogue, r"(?s)Info TLS : Protocole : TLS.*<< 235.*>> MAIL FROM: <edt@fac.test>.*>> QUIT")
        ecrits = "".join(f.read_text(errors="replace") for f in pathlib.Path(dossier).rglob("*") if f.is_file())
        for secret in ["tres-secret", base64.b64encode(b"tres-secret").decode()]:
            self.assertNotIn(secret, parametres + dialogue + ecrits)


unittest.main()
