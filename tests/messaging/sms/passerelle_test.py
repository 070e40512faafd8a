"""Plays the SMS gateway for PasserelleSms_test.cpp."""

import os
import subprocess
import sys
import unittest

import serveur_editeur as editeur

PROGRAMME = sys.argv.pop()


class Passerelle(unittest.TestCase):
    def envoyer(self, service, statuts):
        """250 SMS, which then have these states."""
        fin = subprocess.run([PROGRAMME, "--gtest_filter=PasserelleSms.Envoie"], encoding="utf-8", timeout=120,
                             stdout=subprocess.PIPE, stderr=subprocess.STDOUT,
                             env=dict(os.environ, PASSERELLE=str(service.port), BROUILLAGE=editeur.BROUILLAGE, STATUTS=statuts,
                                      no_proxy="*"))
        self.assertEqual(fin.returncode, 0, fin.stdout)
        self.assertIn("[  PASSED  ] 1 test", fin.stdout)

    def test_250_sms_partent_en_trois_requetes(self):
        with editeur.ServeurEditeur() as service:
            self.envoyer(service, "250x-1 ")
            self.assertEqual(([len(envoi) for envoi in service.envois], service.fautes), ([100, 100, 50], []))
            recus = [sms for envoi in service.envois for sms in envoi]
            self.assertEqual(recus, [(f"sms{rang}", f"06{rang:08}", f"Cœur à 3 € <n°{rang}> & « fin »") for rang in range(1, 251)])

    def test_ceux_qui_ne_sont_pas_partis_le_savent(self):
        """A refused batch, and those behind it, have a reason; those whose answer was lost may have left."""
        with editeur.ServeurEditeur() as service:
            service.refuser_apres = 1
            self.envoyer(service, "100x-1 150x100 ")
            self.assertEqual(len(service.envois), 2)
            service.refuser_apres = None
            service.humeurs["sms"] = editeur.COUPE
            self.envoyer(service, "100x-1 150x100 ")
            self.assertEqual(len(service.envois), 3)


if __name__ == "__main__":
    unittest.main()
