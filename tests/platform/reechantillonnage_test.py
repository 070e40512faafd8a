"""Random pictures, resampled here too."""

import math
import random
import subprocess
import sys
import unittest


def reechantillonner(source, largeur, hauteur, vers_largeur, vers_hauteur):
    rx, ry = vers_largeur / largeur, vers_hauteur / hauteur
    destination = [[(255, 255, 255)] * vers_largeur for _ in range(vers_hauteur)]
    if rx >= 1 or ry >= 1:
        destination = [[source[y * hauteur // vers_hauteur][x * largeur // vers_largeur] for x in range(vers_largeur)]
                       for y in range(vers_hauteur)]
    if rx >= 1 and ry >= 1:
        return destination
    cumuls = [[[0.0] * 4 for _ in range(vers_largeur)] for _ in range(vers_hauteur)]
    for y, ligne in enumerate(source):
        for x, couleur in enumerate(ligne):
            fx, fy = x * rx, y * ry
            for i in range(round(fx) - 1, round(fx) + 2):
                for j in range(round(fy) - 1, round(fy) + 2):
                    distance = math.sqrt((fx - i) * (fx - i) + (fy - j) * (fy - j))
                    if 0 <= i < vers_largeur and 0 <= j < vers_hauteur and distance < 1:
                        cumul = cumuls[j][i]
                        for rang, composante in enumerate((*couleur, 1)):
                            cumul[rang] += composante * (1 - distance)
    for j, ligne in enumerate(cumuls):
        for i, (*couleur, poids) in enumerate(ligne):
            if poids:
                destination[j][i] = tuple(int(composante / poids) for composante in couleur)
    return destination


class Reechantillonnage(unittest.TestCase):
    def test_les_pixels_sont_les_memes(self):
        hasard = random.Random(1)
        lignes, attendus = [], []
        for _ in range(200):
            largeur, hauteur, vers_largeur, vers_hauteur = (hasard.randint(1, 20) for _ in range(4))
            source = [[tuple(hasard.choices(range(256), k=3)) for _ in range(largeur)] for _ in range(hauteur)]
            octets = [octet for ligne in source for couleur in ligne for octet in couleur]
            lignes.append(" ".join(map(str, [largeur, hauteur, vers_largeur, vers_hauteur, *octets])))
            attendue = reechantillonner(source, largeur, hauteur, vers_largeur, vers_hauteur)
            attendus.append([octet for ligne in attendue for couleur in ligne for octet in couleur])

        programme = subprocess.run([sys.argv[1], "--gtest_also_run_disabled_tests", "--gtest_filter=Images.*RepondAuScript"],
                                   input="\n".join(lignes), capture_output=True, text=True)
        self.assertEqual(programme.returncode, 0, programme.stdout[-1000:] + programme.stderr)
        reponses = [list(map(int, ligne.split()[1:])) for ligne in programme.stdout.splitlines() if ligne.split()[:1] == ["="]]
        for ligne, reponse, attendu in zip(lignes, reponses, attendus, strict=True):
            self.assertEqual(reponse, attendu, ligne[:40])


unittest.main(argv=sys.argv[:1])
