"""The server with its windows, which need no screen here: it publishes, and stops in order."""
import os
import unittest.mock

import banc


class Fenetre(banc.Essai):
    def test_publie_comme_le_serveur(self):
        self.enterContext(unittest.mock.patch.dict(os.environ, QT_QPA_PLATFORM="offscreen"))
        self.regler()
        doublure = self.doublure()
        self.identifier()
        serveur = self.serveur("-P", doublure.pret["planning"], "-CT", doublure.pret["controleur"],
                               commande=[banc.programme().with_name("sylvaro-fenetre")])
        serveur.attendre(banc.PUBLIE)
        self.assertEqual(serveur.lire("/etudiant")[0], 200)
        self.assertTrue((self.dossier / "sylvaro.verrou").exists())

    def test_dit_qu_il_lui_faut_un_ecran(self):
        absents = dict.fromkeys(("DISPLAY", "WAYLAND_DISPLAY", "QT_QPA_PLATFORM"), "")
        self.enterContext(unittest.mock.patch.dict(os.environ, absents))
        lance = banc.subprocess.run([banc.programme().with_name("sylvaro-fenetre")], env=banc.environnement(self.dossier),
                                    capture_output=True, text=True, timeout=banc.DELAI)
        self.assertEqual((lance.returncode, "a besoin d'un écran" in lance.stderr), (1, True), lance.stderr)


if __name__ == "__main__":
    banc.lancer()
