"""Courses under random calls of their service, read as a plain list of sessions: a subject, a week and who is there.

Only what a call was asked to change may change. The resources are those of Faculte.h.
"""

import collections
import random
import subprocess
import sys
import unittest

CURIE, PASCAL, L1, L2, LABOS, LABO1 = 1, 2, 4, 5, 10, 11
RESSOURCES = [CURIE, PASCAL, L1, L2, LABOS, LABO1]
SALLES_DU_GROUPE = 3
PERE, FILS, SIMPLE = range(3)
EN_ECHEC, IMPOSE, TOUJOURS_POSE, POSE, A_POSER, NON_PLACABLE = range(6)
PLACES, PLACES_PAR_JOUR = 120, 20
PAR_URGENCE = [EN_ECHEC, A_POSER, POSE, TOUJOURS_POSE, IMPOSE, NON_PLACABLE]

Cours = collections.namedtuple("Cours", "parente etat place duree mobile nombre matiere pere semaines possibles")


def en_semaines(bits):
    return {s for s in range(1, 53) if bits >> s & 1}


def en_bits(semaines):
    return sum(1 << s for s in semaines)


class Planning:
    def __init__(self, lignes):
        self.cours, self.presences = {}, collections.defaultdict(list)
        for genre, numero, *valeurs in lignes:
            if genre == "cours":
                self.cours[int(numero)] = Cours(*map(int, valeurs[:-2]), *(en_semaines(int(v)) for v in valeurs[-2:]))
            else:
                self.presences[int(numero)].append((int(valeurs[0]), en_semaines(int(valeurs[1]))))

    def fils(self, numero):
        return [n for n, c in self.cours.items() if c.pere == numero]

    def porteurs(self, numero):
        """The courses that carry the sessions of this one."""
        return self.fils(numero) or [numero]

    def presents(self, numero, semaine):
        return tuple(sorted(r for r, semaines in self.presences[numero] if semaine in semaines))

    def seances(self, numero):
        """A mobile course without a place has some that nobody has dated."""
        c = self.cours[numero]
        datees = [(c.matiere, semaine, self.presents(numero, semaine)) for semaine in c.semaines]
        return datees + [(c.matiere, None, ())] * (c.nombre - len(datees))

    def toutes(self, sauf=()):
        return collections.Counter(s for n, c in self.cours.items() if c.parente != PERE and n not in sauf for s in self.seances(n))

    def occupation(self):
        for numero, c in self.cours.items():
            if c.parente != PERE and c.place < PLACES:
                for semaine in c.semaines:
                    for ressource in self.presents(numero, semaine):
                        for place in range(c.place, c.place + c.duree):
                            yield ressource, semaine, place


class Service:
    def __init__(self):
        self.programme = subprocess.Popen([sys.argv[1], "--gtest_also_run_disabled_tests", "--gtest_brief=1",
                                           "--gtest_filter=LectureDesCours.*"], stdin=subprocess.PIPE, stdout=subprocess.PIPE, text=True)

    def appeler(self, verbe, *arguments):
        nombres = (en_bits(a) if isinstance(a, set) else int(a) for a in arguments)
        print(verbe, *nombres, file=self.programme.stdin, flush=True)
        lignes = []
        for ligne in self.programme.stdout:
            if ligne == "fin\n":
                break
            lignes.append(ligne.split())
        refus = next(i for i, mots in enumerate(lignes) if mots in (["0"], ["1"]))
        return lignes[refus] == ["1"], Planning(lignes[refus + 1:])


class LesCours(unittest.TestCase):
    def verifier(self, planning):
        for numero, c in planning.cours.items():
            if c.parente == PERE:
                self.verifier_famille(planning, c, [planning.cours[f] for f in planning.fils(numero)])
                continue
            self.assertEqual(c.parente == FILS, bool(c.pere))
            self.assertGreater(c.nombre, 0)
            self.assertLessEqual(c.semaines, c.possibles)
            if c.mobile:
                self.assertLessEqual(c.nombre, len(c.possibles))
                self.assertEqual(len(c.semaines), c.nombre if c.place < PLACES else 0)
            else:
                self.assertEqual((c.semaines, c.nombre), (c.possibles, len(c.semaines)))
            self.assertEqual(c.place < PLACES, c.etat in (IMPOSE, TOUJOURS_POSE, POSE))
            self.assertTrue(c.place == PLACES or c.place % PLACES_PAR_JOUR + c.duree <= PLACES_PAR_JOUR)
        for (ressource, semaine, place), nombre in collections.Counter(planning.occupation()).items():
            self.assertLessEqual(nombre, SALLES_DU_GROUPE if ressource == LABOS else 1, f"{ressource} semaine {semaine} place {place}")

    def verifier_famille(self, planning, pere, fils):
        self.assertGreaterEqual(len(fils), 2)
        self.assertEqual(pere.nombre, sum(f.nombre for f in fils))
        self.assertEqual(pere.semaines, set().union(*(f.semaines for f in fils)))
        self.assertEqual(len(pere.semaines), sum(len(f.semaines) for f in fils), "two parts in one week")
        self.assertEqual(pere.etat, min((f.etat for f in fils), key=PAR_URGENCE.index))
        self.assertEqual(pere.place, PLACES)

    def tirer_semaines(self):
        return set(self.hasard.sample(range(1, 11), self.hasard.randint(1, 6)))

    def creer(self):
        semaines, mobile = self.tirer_semaines(), self.hasard.random() < 0.4
        nombre = self.hasard.randint(1, len(semaines)) if mobile else len(semaines)
        ressources = self.hasard.sample(RESSOURCES, self.hasard.randint(1, 3))
        refuse, apres = self.service.appeler("creer", 1, self.hasard.randint(1, 6), mobile, semaines, nombre, *ressources)
        self.assertFalse(refuse)
        return apres

    # What each call may do to the sessions of its course, given before and after. The others stay.
    def garde_tout(self, avant, apres, *_):
        self.assertEqual(avant, apres)

    def deplace(self, avant, apres, *_):
        """A mobile session may change its week, or lose it."""
        self.assertEqual(sum(avant.values()), sum(apres.values()))
        self.assertEqual({m for m, _, _ in avant}, {m for m, _, _ in apres})

    def change_matiere(self, avant, apres, semaines, matiere):
        attendues = collections.Counter()
        for (ancienne, semaine, presents), nombre in avant.items():
            attendues[matiere if semaine in semaines else ancienne, semaine, presents] += nombre
        if all(semaine for _, semaine, _ in avant):
            self.assertEqual(apres, attendues)

    def change_presents(self, avant, apres, semaines, *ressources):
        def sans(seances):
            return collections.Counter({(m, s, tuple(r for r in p if r not in ressources) if s in semaines else p): 0 for m, s, p in seances})
        self.assertEqual(sum(avant.values()), sum(apres.values()))
        self.assertEqual(set(sans(avant)), set(sans(apres)))

    def ajoute_des_semaines(self, avant, apres, semaines):
        nouvelles = apres - avant
        self.assertFalse(avant - apres)
        self.assertLessEqual({semaine for _, semaine, _ in nouvelles}, semaines | {None})

    def supprime(self, avant, apres, semaines):
        partis = avant - apres
        self.assertFalse(apres - avant)
        self.assertFalse({s for _, s, _ in partis} - semaines - {None})
        self.assertFalse({s for _, s, _ in apres if s} & (semaines - self.verrouillees) - self.restees)

    def jouer(self, planning):
        numero = self.hasard.choice(list(planning.cours))
        semaines, ressource = self.tirer_semaines(), self.hasard.choice(RESSOURCES)
        verbe, arguments, controle = self.hasard.choice([
            ("fractionner", (semaines, self.hasard.randint(1, 4)), self.garde_tout),
            ("compacter", (), self.garde_tout),
            ("placer", (semaines, self.hasard.randrange(40)), self.deplace),
            ("placer", (semaines, self.hasard.randrange(40)), self.deplace),
            ("placer", (set(range(1, 53)), self.hasard.randrange(40)), self.deplace),
            ("deposer", (semaines,), self.deplace),
            ("verrouiller", (), self.garde_tout),
            ("deverrouiller", (), self.garde_tout),
            ("matiere", (semaines, self.hasard.choice([1, 2])), self.change_matiere),
            ("ajouter", (semaines, ressource, self.hasard.randint(0, 1)), lambda a, b, s, r, _: self.change_presents(a, b, s, r)),
            ("soustraire", (semaines, ressource), self.change_presents),
            ("remplacer", (semaines, CURIE, PASCAL), self.change_presents),
            ("allonger_periode", (semaines,), self.ajoute_des_semaines),
            ("mobilite", (self.hasard.randint(0, 1),), self.deplace),
            ("supprimer", (semaines,), self.supprime),
        ])
        refuse, apres = self.service.appeler(verbe, numero, *arguments)
        with self.subTest(verbe=verbe, cours=numero, arguments=arguments, avant=planning.cours, apres=apres.cours):
            if refuse:
                self.assertEqual(planning.toutes(), apres.toutes())
                if not self.scindes:
                    self.assertEqual((planning.cours, planning.presences), (apres.cours, apres.presences))
            else:
                porteurs = planning.porteurs(numero)
                # Sessions without a place may also go from the weeks that are locked.
                self.restees = set() if any(planning.cours[p].place < PLACES for p in porteurs) else self.verrouillees
                visees = collections.Counter(s for p in porteurs for s in planning.seances(p))
                autres = planning.toutes() - visees
                self.assertFalse(autres - apres.toutes(), "another course has lost sessions")
                controle(visees, apres.toutes() - autres, *arguments)
            self.verifier(apres)
        self.issues[verbe, refuse] += 1
        # A split alone leaves parts that are alike, which the next call of their family merges.
        self.scindes |= verbe == "fractionner" and not refuse
        if self.scindes and self.hasard.random() < 0.3:
            for famille in [n for n, c in apres.cours.items() if c.parente == PERE]:
                _, apres = self.service.appeler("compacter", famille)
            self.scindes = False
        return apres

    def test_seul_ce_qui_est_demande_change(self):
        self.issues = collections.Counter()
        for graine in range(8):
            self.hasard, self.service = random.Random(graine), Service()
            self.verrouillees, self.scindes = {10} if graine % 2 else set(), False
            _, planning = self.service.appeler("verrouiller_semaines", self.verrouillees)
            for _ in range(150):
                while sum(c.parente != FILS for c in planning.cours.values()) < 3:
                    planning = self.creer()
                planning = self.jouer(planning)
            self.service.programme.communicate()
        verbes = {verbe for verbe, _ in self.issues}
        self.assertFalse([v for v in verbes if not self.issues[v, False]], self.issues)


unittest.main(argv=sys.argv[:1])
