"""Every week that a planning's file holds moves with the year, or goes when it falls outside."""

import collections
import json
import pathlib
import re
import subprocess
import sys
import tempfile
import unittest

import doublure as paquet

SEMAINES = 52
GARDENT_LES_LEURS = {"RESSOURCE", "STATUTPROFESSEUR"}


def doublure(*arguments):
    commande = [sys.executable, paquet.__path__[0], *map(str, arguments)]
    return subprocess.run(commande, capture_output=True, check=True, encoding="utf-8").stdout


def lire(fichier):
    """The rows of each table, by ident."""
    tables = collections.defaultdict(lambda: collections.defaultdict(dict))
    for ligne in doublure("lire", fichier).splitlines():
        table, ident, champ, texte = ligne.split("\t", 3)
        tables[table][int(ident)][champ] = texte
    return tables


def semaines(texte):
    trouvees = set()
    for debut, fin in re.findall(r"(\d+)(?:\.\.(\d+))?", texte):
        trouvees |= set(range(int(debut), int(fin or debut) + 1))
    return trouvees


def decaler(ensemble, decalage):
    return {s - decalage for s in ensemble if 1 <= s - decalage <= SEMAINES}


def seances(tables):
    """Each resource at each session: courses may be merged."""
    trouvees = collections.Counter()
    cours = tables["COURS"]
    for relation in tables["RELATIONCOURS"].values():
        article = cours[int(relation["NumeroCours"])]
        if article["ParenteCours"] != "CoursPere":
            for semaine in semaines(article["DomaineCours"]) & semaines(relation["DomaineRelation"]):
                trouvees[semaine, article["Place"], article["NumeroMatiere"], relation["NumeroRessource"]] += 1
    return trouvees


class Annee(unittest.TestCase):
    def verifier_les_domaines(self, avant, apres, decalage):
        for table, articles in avant.items():
            for ident, article in articles.items():
                for champ, texte in article.items():
                    if not champ.startswith("Domaine") or table in ("COURS", "RELATIONCOURS", "PARAM.TPS"):
                        continue
                    attendues = decaler(semaines(texte), decalage)
                    if not attendues and table in GARDENT_LES_LEURS:
                        attendues = semaines(texte)
                    trouve = apres[table].get(ident, {}).get(champ, "[]")
                    self.assertEqual(semaines(trouve), attendues, f"{table} {ident} {champ} {texte}")

    def verifier_les_tableaux(self, avant, apres, decalage):
        """Calendars hold the bits of each period's weeks, quotas a value for each week."""
        for ident, calendrier in avant["CALENDRIER"].items():
            periodes = [{s for s in range(1, SEMAINES + 1) if bits >> s & 1} for bits in json.loads(calendrier["Calendrier"])]
            attendues = [sum(1 << s for s in decaler(periode, decalage)) for periode in periodes]
            self.assertEqual(json.loads(apres["CALENDRIER"][ident]["Calendrier"]), attendues)
        self.assertTrue(avant["QUOTITEPROF"])
        for ident, quotites in avant["QUOTITEPROF"].items():
            valeurs = dict(enumerate(json.loads(quotites["Quotites"]), 1))
            attendues = [valeurs.get(semaine + decalage, 0) for semaine in range(1, SEMAINES + 1)]
            self.assertEqual(json.loads(apres["QUOTITEPROF"][ident]["Quotites"]), attendues)

    def verifier_les_absences(self, avant, apres, decalage):
        for ident, absence in avant[".ABE"].items():
            debut, fin = int(absence["SemaineDebut"]) - decalage, int(absence["SemaineFin"]) - decalage
            if fin < 1 or debut > SEMAINES:
                self.assertNotIn(ident, apres[".ABE"])
                continue
            attendue = absence | {"SemaineDebut": str(max(debut, 1)), "SemaineFin": str(min(fin, SEMAINES))}
            attendue |= {"PlaceDebut": "0"} if debut < 1 else {}
            attendue |= {"PlaceFin": apres[".ABE"][ident]["PlaceFin"]} if fin > SEMAINES else {}
            self.assertEqual(apres[".ABE"][ident], attendue)

    def verifier_les_appels(self, avant, apres, decalage):
        def appels(tables):
            return {ident: int(appel["Semaine"]) for ident, appel in tables["APPEL"].items()}
        attendus = {ident: semaine - decalage for ident, semaine in appels(avant).items()
                    if 1 <= semaine - decalage <= SEMAINES}
        self.assertEqual(appels(apres), attendus)

    def test_chaque_semaine_suit_l_annee(self):
        with tempfile.TemporaryDirectory() as dossier:
            lignes = []
            for decalage in (2, -3):
                fichier = pathlib.Path(dossier, f"faculte{decalage}.syv")
                doublure("ecrire", "--source", "faculte", "--date", "2025-03-12", fichier)
                lignes.append((fichier, decalage))
            programme = subprocess.run([sys.argv[1], "--gtest_also_run_disabled_tests", "--gtest_filter=Annee.*"],
                                       input="".join(f"{fichier} {decalage}\n" for fichier, decalage in lignes),
                                       capture_output=True, text=True)
            self.assertEqual(programme.returncode, 0, programme.stdout[-3000:] + programme.stderr[-1000:])
            for fichier, decalage in lignes:
                with self.subTest(fichier=fichier.name):
                    avant, apres = lire(f"{fichier}.avant"), lire(f"{fichier}.apres")
                    self.verifier_les_domaines(avant, apres, decalage)
                    self.verifier_les_tableaux(avant, apres, decalage)
                    self.verifier_les_absences(avant, apres, decalage)
                    self.verifier_les_appels(avant, apres, decalage)
                    attendues = collections.Counter({(semaine - decalage, *reste): nombre
                                                     for (semaine, *reste), nombre in seances(avant).items()
                                                     if 1 <= semaine - decalage <= SEMAINES})
                    self.assertEqual(seances(apres), attendues)


unittest.main(argv=sys.argv[:1])
