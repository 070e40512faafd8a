"""The memberships of students against a plain set of (student, resource, day), after random changes.

The resources are those of Faculte.h: A1 and A2 are parts of one class, B1 is one of another.
"""

import itertools
import random
import subprocess
import sys
import unittest

A1, A2, B1 = 6, 7, 8
CLASSE = {A1: 4, A2: 4, B1: 5}
RENTREE = 41519
DERNIER_JOUR = RENTREE + 51 * 7 + 5


class Planning:
    def __init__(self):
        self.jours = set()

    def periodes(self, eleve, ressource):
        """The runs of days, as [first, last]."""
        periodes = []
        for jour in sorted(j for e, r, j in self.jours if (e, r) == (eleve, ressource)):
            if periodes and periodes[-1][1] == jour - 1:
                periodes[-1][1] = jour
            else:
                periodes.append([jour, jour])
        return periodes

    def changer(self, eleve, ressource, enleves, ajoutes):
        self.jours -= {(eleve, ressource, jour) for jour in enleves}
        self.jours |= {(eleve, ressource, jour) for jour in ajoutes}
        return True

    def inserer(self, eleve, ressource, date, _):
        date = date or RENTREE
        if not RENTREE <= date <= DERNIER_JOUR or (eleve, ressource, date) in self.jours:
            return False
        suivantes = [fin for debut, fin in self.periodes(eleve, ressource) if debut > date]
        return self.changer(eleve, ressource, [], range(date, (suivantes or [DERNIER_JOUR])[0] + 1))

    def sortir(self, eleve, ressource, date, _):
        date = date or RENTREE
        for debut, fin in self.periodes(eleve, ressource):
            if debut <= date <= fin:
                self.changer(eleve, ressource, range(date, fin + 1), [])
        return True

    def deplacer(self, eleve, ressource, rang, debut, fin):
        ancien_debut, ancienne_fin = self.periodes(eleve, ressource)[rang]
        ancienne = range(ancien_debut, ancienne_fin + 1)
        autres = {j for e, r, j in self.jours if (e, r) == (eleve, ressource)} - set(ancienne)
        if not RENTREE <= debut <= fin <= DERNIER_JOUR or autres & set(range(debut, fin + 1)):
            return False
        return self.changer(eleve, ressource, ancienne, range(debut, fin + 1))

    def entree(self, eleve, ressource, date, rang):
        return self.deplacer(eleve, ressource, rang, date or RENTREE, self.periodes(eleve, ressource)[rang][1])

    def sortie(self, eleve, ressource, date, rang):
        return self.deplacer(eleve, ressource, rang, self.periodes(eleve, ressource)[rang][0], date or DERNIER_JOUR)

    def retirer(self, eleve, ressource, _, rang):
        debut, fin = self.periodes(eleve, ressource)[rang]
        return self.changer(eleve, ressource, range(debut, fin + 1), [])

    def etat(self):
        periodes = {(eleve, ressource, debut, fin) for eleve in (1, 2) for ressource in CLASSE
                    for debut, fin in self.periodes(eleve, ressource)}
        liens = {(r1, r2) for r1, r2 in itertools.combinations(CLASSE, 2) if CLASSE[r1] != CLASSE[r2]
                 and any((e, r2, jour) in self.jours for e, r, jour in self.jours if r == r1)}
        return periodes, liens


def lire(ligne):
    """The same state as the program tells it, where 0 stands for both ends of the year."""
    accepte, *articles = ligne.split()[1:]
    periodes, liens = [], set()
    for genre, *nombres in (article.split(",") for article in articles):
        nombres = list(map(int, nombres))
        if genre == "s":
            eleve, ressource, entree, sortie = nombres
            periodes.append((eleve, ressource, entree or RENTREE, sortie or DERNIER_JOUR))
        elif CLASSE[nombres[0]] != CLASSE[nombres[1]]:
            liens.add(tuple(sorted(nombres)))
    return accepte == "1", sorted(periodes), liens


class Sejours(unittest.TestCase):
    def test_chaque_jour_a_ses_membres(self):
        for graine in range(4):
            hasard = random.Random(graine)
            planning, lignes, attendus = Planning(), [], []
            for _ in range(250):
                eleve, ressource = hasard.choice((1, 2)), hasard.choice(list(CLASSE))
                date = hasard.choice([0, *range(RENTREE - 1, RENTREE + 12), DERNIER_JOUR - 1, DERNIER_JOUR, DERNIER_JOUR + 1])
                nombre = len(planning.periodes(eleve, ressource))
                verbes = ["inserer", "sortir"] + ["entree", "sortie", "sortie", "retirer"] * bool(nombre)
                verbe, rang = hasard.choice(verbes), hasard.randrange(nombre or 1)
                lignes.append(f"{verbe} {eleve} {ressource} {date} {rang}")
                accepte = getattr(planning, verbe)(eleve, ressource, date, rang)
                periodes, liens = planning.etat()
                attendus.append((accepte, sorted(periodes), liens))

            programme = subprocess.run([sys.argv[1], "--gtest_also_run_disabled_tests", "--gtest_filter=Sejours.*"],
                                       input="\n".join(lignes), capture_output=True, text=True)
            self.assertEqual(programme.returncode, 0, programme.stdout[-1000:] + programme.stderr)
            reponses = [lire(ligne) for ligne in programme.stdout.splitlines() if ligne.split()[:1] == ["="]]
            for rang, (reponse, attendu) in enumerate(zip(reponses, attendus, strict=True)):
                self.assertEqual(reponse, attendu, f"graine {graine}, après " + "; ".join(lignes[max(0, rang - 8):rang + 1]))


unittest.main(argv=sys.argv[:1])
