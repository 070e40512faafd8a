"""The service of teachers, split by random statuses, in exact fractions."""

import math
import random
import subprocess
import sys
import unittest
from fractions import Fraction


def proportion(valeur, partie, tout):
    """To the nearest, halves away from zero."""
    if not tout:
        return 0
    exact = Fraction(valeur * partie, tout)
    arrondi = math.floor(abs(exact) + Fraction(1, 2)) * (1 if exact > 0 else -1)
    return arrondi if -2**31 <= arrondi < 2**31 else 0


def attendre(quotite, t1, t2_forfait, t3, t3_min, cfa, service, nouveau_t1, nouveau_t3):
    reste = quotite - t1 - t3 - t2_forfait

    def t2(valeur):
        return round(Fraction(reste, t1) * valeur) if t1 > 0 else 0

    def selon_t3(valeur):
        part = proportion(service - valeur - t2_forfait, t1, reste + t1)
        return [part, t2(part), valeur]

    return [*selon_t3(proportion(service, t3_min, quotite)),
            nouveau_t1, t2(nouveau_t1), service - nouveau_t1 - t2(nouveau_t1) - t2_forfait,
            *selon_t3(nouveau_t3),
            int(Fraction(service, 41 if cfa else 52))]


class Quotites(unittest.TestCase):
    def test_les_parts_sont_les_memes(self):
        hasard = random.Random(1)
        cas = []
        for _ in range(400):
            t1, forfait, t3 = hasard.choice([0, hasard.randint(1, 200_000)]), hasard.randint(0, 50_000), hasard.randint(0, 50_000)
            quotite = hasard.choice([0, t1 + forfait + t3, hasard.randint(1, 400_000)])
            cas.append([quotite, t1, forfait, t3, hasard.randint(0, 40_000), hasard.randint(0, 1),
                        hasard.randint(-1_000, 500_000), hasard.randint(-1_000, 400_000), hasard.randint(-1_000, 400_000)])

        programme = subprocess.run([sys.argv[1], "--gtest_also_run_disabled_tests", "--gtest_filter=Professeurs.*RepondAuScript"],
                                   input="\n".join(" ".join(map(str, nombres)) for nombres in cas), capture_output=True, text=True)
        self.assertEqual(programme.returncode, 0, programme.stdout[-1000:] + programme.stderr)
        reponses = [list(map(int, ligne.split()[1:])) for ligne in programme.stdout.splitlines() if ligne.split()[:1] == ["="]]
        for nombres, reponse in zip(cas, reponses, strict=True):
            self.assertEqual(reponse, attendre(*nombres), nombres)


unittest.main(argv=sys.argv[:1])
