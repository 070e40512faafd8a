"""Random reports, printed and read back: where their words stand tells whether the pages are sound."""

import collections
import html
import itertools
import os
import pathlib
import random
import re
import subprocess
import sys
import tempfile
import unittest

PIXELS, POINTS = 600, 72
FORMATS = {0: (148, 210), 1: (210, 297), 2: (297, 420)}
SAUT_DE_PAGE, A_GAUCHE, TAILLE_FIXE, HAUTEUR_MINIMALE, IGNORER = (1 << rang for rang in range(5))
GRILLES = {1: (1, 1), 2: (1, 2), 3: (1, 3), 4: (2, 2), 5: (2, 3), 6: (2, 3), 7: (2, 4), 9: (3, 3)}
TOLERANCE = 0.3  # two pixels and a half

FONTES = """<fontconfig><dir>/usr/share/fonts</dir><cachedir>%s</cachedir><match target="font">
<edit name="hintstyle" mode="assign"><const>hintfull</const></edit><edit name="autohint" mode="assign"><bool>true</bool></edit>
<edit name="rgba" mode="assign"><const>rgb</const></edit><edit name="dpi" mode="assign"><double>144</double></edit>
</match></fontconfig>"""

Piece = collections.namedtuple("Piece", "largeur hauteur options utilise renvois")
Mot = collections.namedtuple("Mot", "texte gauche haut droite bas")


class Rapport:
    def __init__(self, hasard):
        self.format = hasard.choice(list(FORMATS))
        self.par_document = hasard.random() < 0.5
        self.paysage = hasard.randrange(2)
        self.marges = [round(hasard.uniform(0.5, 2.5), 2) for _ in range(4)]
        self.bords = [hasard.choice([0, hasard.randint(0, 300)]) for _ in range(4)]
        self.repetitions = hasard.choice([1, 1, 1, *GRILLES])
        self.entete = hasard.random() < 0.8
        self.pied = hasard.randrange(3)
        self.gouttiere = hasard.choice([0, 0, 0.3, 1])
        self.renvois = hasard.randrange(4)
        self.sources = [hasard.random() < 0.6 for _ in range(hasard.randint(1, 4))]
        self.imprimables = [(hasard.choice([-1, -1, 0, 1]), self._pieces(hasard)) for _ in range(hasard.randint(1, 3))]
        if not any(self._ecrites(pieces) for _, pieces in self.imprimables):
            self.imprimables[0][1].append(Piece(400, 200, TAILLE_FIXE, 200, 0))

    @staticmethod
    def _pieces(hasard):
        pieces = []
        for _ in range(hasard.choice([0, 1, 5, 30])):
            hauteur = hasard.randint(100, 900)
            options = hasard.choice([0, 0, TAILLE_FIXE, TAILLE_FIXE, A_GAUCHE, TAILLE_FIXE | SAUT_DE_PAGE, HAUTEUR_MINIMALE,
                                     IGNORER])
            utilise = hasard.choice([hauteur, hasard.randint(100, hauteur), hasard.randint(100, hauteur), 0])
            pieces.append(Piece(hasard.randint(250, 900), hauteur, options, utilise, hasard.choice([0, 0, 0, 1, 3])))
        return pieces

    @staticmethod
    def _ecrites(pieces):
        return [piece for piece in pieces if piece.utilise and piece.options != IGNORER]

    def decrire(self, fichier):
        valeurs = [fichier, self.format, int(self.par_document), self.paysage, *self.marges, *self.bords, self.repetitions,
                   int(self.entete), self.pied, self.gouttiere, self.renvois, len(self.sources), *map(int, self.sources),
                   len(self.imprimables)]
        for orientation, pieces in self.imprimables:
            valeurs += [orientation, len(pieces), *(valeur for piece in pieces for valeur in piece)]
        return " ".join(map(str, valeurs))

    def attendus(self):
        """The words of the content, once each."""
        for source in range(len(self.sources)):
            for numero, (_, pieces) in enumerate(self.imprimables):
                renvois = sum(piece.renvois for piece in self._ecrites(pieces)) if self.renvois else 0
                yield from (f"S{source}I{numero}N{rang}" for rang in range(renvois))
                for rang, piece in enumerate(pieces):
                    if self._ecrites([piece]):
                        yield from (f"S{source}I{numero}P{rang}{coin}" for coin in "az")


def lire_pages(fichier):
    texte = subprocess.run(["pdftotext", "-bbox", fichier, "-"], check=True, capture_output=True, text=True).stdout
    for page in re.findall(r"<page (.*?)</page>", texte, re.S):
        largeur, hauteur = map(float, re.match(r'width="(.*?)" height="(.*?)"', page).groups())
        mots = [Mot(html.unescape(mot), *map(float, cotes))
                for *cotes, mot in re.findall(r'<word xMin="(.*?)" yMin="(.*?)" xMax="(.*?)" yMax="(.*?)">(.*?)</word>', page)]
        yield largeur, hauteur, mots


def chevauchements(mots):
    mots = sorted(mots, key=lambda mot: mot.haut)
    for rang, mot in enumerate(mots):
        for autre in itertools.takewhile(lambda suivant: suivant.haut < mot.bas - TOLERANCE, mots[rang + 1:]):
            if autre.bas - autre.haut > TOLERANCE and min(mot.droite, autre.droite) - max(mot.gauche, autre.gauche) > 0.2:
                yield mot, autre


class Pages(unittest.TestCase):
    def imprimer(self, dossier, rapports, **environnement):
        fichiers = [str(dossier / f"{rang}.pdf") for rang in range(len(rapports))]
        programme = subprocess.run([sys.argv[1], "--gtest_also_run_disabled_tests", "--gtest_filter=Pages.*RepondAuScript"],
                                   input="\n".join(map(Rapport.decrire, rapports, fichiers)), capture_output=True, text=True,
                                   env={**os.environ, **environnement})
        self.assertEqual(programme.returncode, 0, programme.stdout[-1000:] + programme.stderr[-1000:])
        return [list(lire_pages(fichier)) for fichier in fichiers]

    def test_les_pages_sont_justes(self):
        rapports = [Rapport(random.Random(graine)) for graine in range(80)]
        with tempfile.TemporaryDirectory() as dossier:
            for graine, (rapport, pages) in enumerate(zip(rapports, self.imprimer(pathlib.Path(dossier), rapports))):
                with self.subTest(graine=graine):
                    self.verifier(rapport, pages)

    def verifier(self, rapport, pages):
        grille = GRILLES[rapport.repetitions]
        copies = grille[0] * grille[1]
        vus = collections.Counter(mot.texte for *_, mots in pages for mot in mots if re.match(r"S\d+I\d+[PN]", mot.texte))
        self.assertEqual(vus, {mot: copies for mot in rapport.attendus()})

        documents, rangs = collections.Counter(), []
        for *_, mots in pages:
            contenu = [re.match(r"S(\d+)I(\d+)([PN])", mot.texte) for mot in mots]
            document = min(int(trouve[1]) for trouve in contenu if trouve)
            documents[document] += 1
            rangs.append((document, documents[document]))
            genres = {trouve[3] for trouve in contenu if trouve}
            self.assertEqual(len(genres), 1, "notes have pages of their own")

        for numero, ((largeur, hauteur, mots), (document, rang)) in enumerate(zip(pages, rangs), 1):
            paysage = largeur > hauteur
            colonnes, lignes = reversed(grille) if paysage else grille
            feuille = [cote / 25.4 * POINTS for cote in FORMATS[rapport.format]]
            for cote, attendu in zip(sorted([largeur, hauteur]), feuille):
                self.assertAlmostEqual(cote, attendu, delta=0.6)  # a file tells whole points
            largeur, hauteur = reversed(feuille) if paysage else feuille

            marges = [max(marge / 2.54 * POINTS / copies_de_front, bord / PIXELS * POINTS)
                      for marge, bord, copies_de_front in zip(rapport.marges, rapport.bords, [colonnes, lignes] * 2)]
            for mot in mots:
                dedans = mot.gauche, mot.haut, largeur - mot.droite, hauteur - mot.bas
                self.assertTrue(all(place > marge - 0.2 for place, marge in zip(dedans, marges)), (numero, mot, marges))
            self.assertEqual(list(chevauchements(mots)), [], numero)
            self.verifier_blocs(numero, mots, colonnes * lignes)

            textes = [mot.texte for mot in mots]
            numeros = [textes[i + 1] for i, texte in enumerate(textes) if texte == "Page"]
            entete = str(rang if rapport.par_document else numero)
            reserve = f"{rang}/{documents[document]}"
            attendus = collections.Counter()
            if rapport.entete:
                attendus[entete] += copies
            if documents[document] > 1:
                attendus[reserve] += copies
            self.assertEqual(collections.Counter(numeros), attendus)

    def verifier_blocs(self, numero, mots, copies):
        """What two corners enclose is a block. Copies follow each other in the order of the words."""
        coins = collections.defaultdict(list)
        for mot in mots:
            if re.match(r"S\d+I\d+P\d+[az]$", mot.texte):
                coins[mot.texte].append(mot)
        blocs = []
        for texte, debuts in coins.items():
            if texte.endswith("a"):
                fins = coins[texte[:-1] + "z"]
                self.assertEqual(len(fins), copies, (numero, texte))
                for debut, fin in zip(sorted(debuts, key=lambda mot: (mot.haut, mot.gauche)),
                                      sorted(fins, key=lambda mot: (mot.haut, mot.gauche))):
                    blocs.append(Mot(texte, debut.gauche, debut.haut, fin.droite, fin.bas))
        self.assertEqual(list(chevauchements(blocs)), [], numero)

    def test_ni_l_ecran_ni_ses_fontes_ne_changent_rien(self):
        rapports = [Rapport(random.Random(graine)) for graine in range(20)]
        with tempfile.TemporaryDirectory() as dossier:
            dossier = pathlib.Path(dossier)
            fontes = dossier / "fonts.conf"
            fontes.write_text(FONTES % dossier)
            ici = self.imprimer(dossier, rapports)
            ailleurs = self.imprimer(dossier, rapports, QT_SCALE_FACTOR="1.75", QT_FONT_DPI="144", FONTCONFIG_FILE=str(fontes))
            self.assertEqual(ici, ailleurs)


unittest.main(argv=sys.argv[:1])
