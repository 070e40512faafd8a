"""The administrator of MessageriePilotee_test.cpp: what he sends arrives, and a gateway that keeps silent holds nothing up."""
import email.policy
import io
import os
import socket
import sys
import time
import unittest.mock
import zipfile

import banc
from serveur_smtp import ServeurSmtp, certificat

COMMANDE = ["--gtest_also_run_disabled_tests", "--gtest_filter=MessageriePilotee.*", "--gtest_brief=1"]


class Messagerie(banc.Essai):
    def test_une_question_part_avec_le_planning_et_une_passerelle_muette_ne_retient_rien(self):
        autorite, tls = certificat("localhost")
        smtp = ServeurSmtp(starttls=tls)
        muette = self.enterContext(socket.create_server(("127.0.0.1", 0)))
        self.enterContext(unittest.mock.patch.dict(os.environ, QT_QPA_PLATFORM="offscreen", SSL_CERT_FILE=autorite))
        self.regler()
        self.regler_smtp(smtp)
        self.inscrire_au_registre("Software\\Orvane\\Services", AdresseAssistance="aide@maker.test",
                                  BrouillageSMS="534D53011234CE6D58BF")
        (self.dossier / "Options CommunProduits.xml").write_text(
            '<Options><Boolean nom="SMS.ModeTest" val="1"/><String nom="SMS.NomServeurTest">127.0.0.1</String>'
            f'<Integer nom="SMS.PortServeurTest" val="{muette.getsockname()[1]}"/></Options>')
        self.identifier()
        doublure = self.doublure()
        serveur = self.serveur("-P", doublure.pret["planning"], "-CT", doublure.pret["controleur"], commande=[sys.argv[1], *COMMANDE])

        serveur.attendre("envoyé avec succès")
        courrier = email.message_from_bytes(smtp.enveloppes[0].content, policy=email.policy.default)
        self.assertIn("Rien ne va plus.", courrier.get_body().get_content())
        self.assertEqual(len(zipfile.ZipFile(io.BytesIO(next(courrier.iter_attachments()).get_content())).namelist()), 1)
        self.assertEqual(doublure.tous("enregistrement"), [])

        banc.attendre(lambda: serveur.compter("attendre la passerelle"))
        self.enterContext(muette.accept()[0])
        self.assertEqual(serveur.lire("/etudiant")[0], 200)
        debut = time.monotonic()
        self.assertEqual(serveur.arreter(), 0)
        self.assertLess(time.monotonic() - debut, 20)  # the exchange would have a minute and a half


if __name__ == "__main__":
    banc.lancer()
