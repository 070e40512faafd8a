"""The check of a planning finds in it what a second reading of the rules finds, and its repair leaves nothing.

The program damages plannings at random, and tells the causes that it finds for each article."""

import collections
import pathlib
import subprocess
import sys
import tempfile
import unittest

import doublure as paquet
from application.base.controle import Controle
from doublure.base import lecture

PLANNINGS = 7


def lire(fichier):
    return lecture.lire(pathlib.Path(fichier).read_bytes())


class Verification(unittest.TestCase):
    maxDiff = None

    def test_le_programme_trouve_et_repare_les_memes_fautes(self):
        with tempfile.TemporaryDirectory() as dossier:
            fichiers = [pathlib.Path(dossier, f"{rang}.syv") for rang in range(PLANNINGS)]
            subprocess.run([sys.executable, paquet.__path__[0], "ecrire", "--source", "faculte", "--date", "2025-03-12", fichiers[0]],
                           check=True)
            for fichier in fichiers[1:]:
                fichier.write_bytes(fichiers[0].read_bytes())
            lignes = "".join(f"{fichier} {rang} {10 * rang}\n" for rang, fichier in enumerate(fichiers))
            programme = subprocess.run([sys.argv[1], "--gtest_also_run_disabled_tests", "--gtest_filter=Verification.*"],
                                       input=lignes, capture_output=True, text=True)
            self.assertEqual(programme.returncode, 0, programme.stdout[-3000:] + programme.stderr[-3000:])
            causes = collections.defaultdict(set)
            for ligne in programme.stdout.splitlines():
                if ligne.startswith("CAUSE\t"):
                    _, etape, table, ident, cause = ligne.split("\t")
                    causes[etape].add((table, int(ident), cause))
            trouvees = set()
            for fichier in fichiers:
                with self.subTest(fichier=fichier.name):
                    avant, apres = Controle(lire(f"{fichier}.avant")).controler(), lire(f"{fichier}.apres")
                    trouvees |= {cause for _, _, cause in avant}
                    dites = causes[f"{fichier}.avant"]
                    self.assertEqual((sorted(dites - avant), sorted(avant - dites)), ([], []))
                    self.assertEqual(causes[f"{fichier}.apres"] | Controle(apres).controler(), set())
                    self.assertEqual(apres.tables, lire(f"{fichier}.encore").tables)
            self.assertGreaterEqual(len(trouvees), 20, trouvees)


unittest.main(argv=sys.argv[:1])
