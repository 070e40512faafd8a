"""A printing system of one's own: what it was sent, and what the user is told when it refuses."""

import os
import pathlib
import re
import socket
import struct
import subprocess
import sys
import tempfile
import time
import unittest

A3, A4, ABSENT = 8, 9, 99
MARGE = 60  # at the left of an upright sheet, in points
PPD = """*PPD-Adobe: "4.3"
*FormatVersion: "4.3"
*PCFileName: "ESSAI.PPD"
*Manufacturer: "Essai"
*Product: "(Essai)"
*ModelName: "Essai"
*NickName: "Essai"
*cupsFilter2: "application/pdf application/pdf 0 -"
*OpenUI *PageSize: PickOne
*DefaultPageSize: A4
*DefaultImageableArea: A4
*DefaultPaperDimension: A4
""" + "".join(f'*PageSize {nom}: ""\n*ImageableArea {nom}: "{MARGE} 12 {largeur - 12} {hauteur - 12}"\n'
              f'*PaperDimension {nom}: "{largeur} {hauteur}"\n'
              for nom, largeur, hauteur in [("A3", 842, 1191), ("A4", 595, 842)])
PPD += "*CloseUI: *PageSize\n"


class Cups:
    def __init__(self, dossier):
        self.dossier = dossier
        prise = dossier / "cups.sock"
        for sous_dossier in "spool", "tmp", "cache", "state":
            (dossier / sous_dossier).mkdir()
        (dossier / "cupsd.conf").write_text(f"""Listen {prise}
Browsing Off
DefaultAuthType None
PreserveJobFiles Yes
<Location />
  Order allow,deny
  Allow all
</Location>
<Policy default>
  <Limit All>
    Order deny,allow
  </Limit>
</Policy>
""")
        compte = "" if os.getuid() == 0 else f"User {os.getuid()}\nGroup {os.getgid()}\n"
        (dossier / "cups-files.conf").write_text(f"""ServerRoot {dossier}
RequestRoot {dossier}/spool
TempDir {dossier}/tmp
CacheDir {dossier}/cache
StateDir {dossier}/state
AccessLog {dossier}/access
ErrorLog {dossier}/error
PageLog {dossier}/page
FileDevice Yes
{compte}""")
        (dossier / "essai.ppd").write_text(PPD)
        self.environnement = {**os.environ, "CUPS_SERVER": str(prise)}
        self._processus = subprocess.Popen(["setpriv", "--pdeathsig", "TERM", "/usr/sbin/cupsd", "-f",
                                            "-c", dossier / "cupsd.conf", "-s", dossier / "cups-files.conf"])
        while not prise.exists() or subprocess.run(["lpstat", "-r"], env=self.environnement, capture_output=True).returncode:
            time.sleep(0.05)
        self.commander("lpadmin", "-p", "Essai", "-E", "-v", "file:/dev/null", "-P", dossier / "essai.ppd")
        self.commander("lpadmin", "-d", "Essai")

    def commander(self, commande, *arguments):
        subprocess.run(["/usr/sbin/" + commande, *arguments], env=self.environnement, check=True, stderr=subprocess.DEVNULL)

    def fermer(self):
        self._processus.terminate()
        self._processus.wait()

    def travaux(self):
        """For each job its title, its copies and the pages: their word, their paper, and whether they lie across."""
        self.fermer()  # it writes them down at its end
        for numero, controle in enumerate(sorted((self.dossier / "spool").glob("c*")), 1):
            octets = controle.read_bytes()
            titre = re.search(rb"job-name(..)", octets, re.S)
            fin = titre.end() + struct.unpack(">H", titre[1])[0]
            copies = re.search(rb"copies\x00\x04(....)", octets, re.S)
            texte = subprocess.run(["pdftotext", "-bbox", self.dossier / f"spool/d{numero:05}-001", "-"], check=True,
                                   capture_output=True, text=True).stdout
            pages = re.findall(r'<page width="(.*?)" height="(.*?)">.*?xMin="([\d.]+)" yMin="([\d.]+)"[^>]*>(Feuille\d)',
                               texte, re.S)
            yield (octets[titre.end():fin].decode(), struct.unpack(">I", copies[1])[0] if copies else 1,
                   [self._feuille(mot, *map(float, mesures)) for *mesures, mot in pages])

    @staticmethod
    def _feuille(mot, largeur, hauteur, x, y):
        couchee = largeur > hauteur
        assert (y if couchee else x) > MARGE - 0.5, "the printer can't print there"
        return mot, "A4" if max(largeur, hauteur) < 900 else "A3", couchee


class Imprimante(unittest.TestCase):
    def setUp(self):
        self._dossier = tempfile.TemporaryDirectory()
        self.addCleanup(self._dossier.cleanup)
        self.cups = Cups(pathlib.Path(self._dossier.name))
        self.addCleanup(self.cups.fermer)

    def imprimer(self, *demandes):
        lignes = "\n".join(" ".join(map(str, demande)) for demande in demandes)
        programme = subprocess.run([sys.argv[1], "--gtest_also_run_disabled_tests",
                                    "--gtest_filter=Imprimante.*RepondAuScript"], input=lignes, capture_output=True, text=True,
                                   env=self.cups.environnement)
        self.assertEqual(programme.returncode, 0, programme.stdout[-1000:] + programme.stderr[-1000:])
        return re.findall(r"^= (.*)", programme.stdout, re.M)

    def test_chaque_feuille_comme_elle_est_composee(self):
        reponses = self.imprimer((A4, 2, 1, 3, 0), (A3, 1, 5, 5, 0), (ABSENT, 1, 1, 1, 1))
        self.assertEqual(reponses, ["imprimé"] * 3)
        debout, couchee = False, True
        self.assertEqual(list(self.cups.travaux()), [
            ("Semaine d'été", 2, [("Feuille1", "A4", debout), ("Feuille2", "A4", couchee), ("Feuille3", "A4", debout)]),
            ("Semaine d'été", 1, [("Feuille5", "A3", debout)]),
            ("Semaine d'été_TD_1", 1, [("Feuille1", "A4", debout), ("Feuille2", "A4", couchee)]),
            ("Semaine d'été_TD_2", 1, [("Feuille3", "A4", debout), ("Feuille4", "A4", couchee), ("Feuille5", "A4", debout)]),
        ])

    def test_un_refus_est_dit(self):
        self.cups.commander("cupsreject", "Essai")
        reponse, = self.imprimer((A4, 1, 1, 5, 0))
        self.assertIn('L\'imprimante "Essai" a refusé l\'impression', reponse)

    def test_un_systeme_qui_ne_repond_pas_n_arrete_rien(self):
        with socket.socket() as muet:
            muet.bind(("127.0.0.1", 0))
            muet.listen()
            self.cups.environnement["CUPS_SERVER"] = f"127.0.0.1:{muet.getsockname()[1]}"
            self.assertEqual(self.imprimer((A4, 1, 1, 5, 0)), ["Aucune imprimante n'est disponible."])

    def test_sans_imprimante(self):
        self.cups.commander("lpadmin", "-x", "Essai")
        self.assertEqual(self.imprimer((A4, 1, 1, 5, 0)), ["Aucune imprimante n'est disponible."])


unittest.main(argv=sys.argv[:1])
