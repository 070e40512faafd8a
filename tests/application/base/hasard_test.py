"""What a planning's file holds after random calls of its services: no call may damage it."""

import collections
import itertools
import pathlib
import subprocess
import sys
import tempfile
import unittest

import doublure as paquet
from application.base.controle import Controle
from doublure.base import lecture
from doublure.schema.genres import Ressource

# What a new row lacks, where the stand-in's own have it.
VIDES_AU_DEBUT = {
    ("COURS", "DernierModifiant"),
    ("ELEVE", "NumeroCivilite"),
    ("RESSOURCE", "NumeroCalendrier"),
    ("RESSOURCE", "NumeroCivilite"),
}


class Planning:
    def __init__(self, fichier):
        self.contenu = lecture.lire(fichier.read_bytes())

    def __getitem__(self, table):
        return self.contenu.tables.get(table, {})

    def paires(self, table, *champs):
        return [tuple(ligne.get(champ, 0) for champ in champs) for ligne in self[table].values()]

    def references_perdues(self):
        for table, lignes in self.contenu.tables.items():
            for ident, ligne in lignes.items():
                for champ, ref in self.contenu.formes[table].references(ligne).items():
                    cible = ligne.get(champ, 0)
                    if cible not in self[ref.table] and (cible or not ref.facultative and (table, champ) not in VIDES_AU_DEBUT):
                        yield table, ident, champ, cible

    def genre(self, ressource):
        return self["RESSOURCE"][ressource].get("Genre", 0)

    def des_cursus(self, champ):
        """What each curriculum has in that field of its subjects, by itself and by its modules."""
        elements = collections.defaultdict(list)
        for genre, element, valeur in self.paires("MATIERECURSUS", "GenreApport", "NumeroElement", champ):
            elements[genre, element].append(valeur)
        for cursus in self["CURSUS"]:
            modules = [module for lui, module in self.paires("RELATIONCURSUSMODULE", "NumeroCursus", "NumeroModule") if lui == cursus]
            yield elements[0, cursus] + [valeur for module in modules for valeur in elements[1, module]]

    def contenues(self, genre):
        """By container of that genre, itself aside."""
        contenues = collections.defaultdict(set)
        for contenante, contenue in self.paires("RELATIONRESSOURCES", "NumeroRessource1", "NumeroRessource2"):
            if self.genre(contenante) == genre and contenante != contenue:
                contenues[contenante].add(contenue)
        return contenues


class Hasard(unittest.TestCase):
    def verifier(self, planning):
        self.assertEqual(list(planning.references_perdues()), [])
        self.assertEqual(Controle(planning.contenu).controler(), set())
        for matieres in planning.des_cursus("NumeroMatiere"):
            self.assertEqual(len(matieres), len(set(matieres)))
        libelles = planning["LIBELLEMATIERECURSUS"]
        self.assertEqual({libelle for libelle, in planning.paires("MATIERECURSUS", "NumeroLibelle")} - {0}, set(libelles))
        for numeros in map(set, planning.des_cursus("NumeroLibelle")):
            self.assertEqual(len({libelles[numero]["Libelle"].upper() for numero in numeros - {0}}), len(numeros - {0}))
        incompatibles = set(planning.paires("RELATIONMATIERE", "NumeroMatiere1", "NumeroMatiere2"))
        self.assertEqual(incompatibles, {(b, a) for a, b in incompatibles})
        self.assertEqual(sorted(planning.paires("TRAJETSITE", "NumeroSiteA", "NumeroSiteB")), sorted(itertools.permutations(planning["SITE"], 2)))
        salles = [salle for groupe in planning.contenues(Ressource.SALLE).values() for salle in groupe]
        self.assertEqual(len(salles), len(set(salles)))

        participants = collections.defaultdict(set)
        for cours, ressource in planning.paires("RELATIONCOURS", "NumeroCours", "NumeroRessource"):
            participants[cours].add(ressource)
        groupes = planning.contenues(Ressource.GROUPE)
        for cours, presents in participants.items():
            for groupe in presents & set(groupes):
                self.assertLessEqual(groupes[groupe], presents, f"groupe {groupe} du cours {cours}")

        familles = collections.defaultdict(list)
        for pere, fils in planning.paires("RELATIONPARENTECOURS", "NumeroCoursPere", "NumeroCoursFils"):
            familles[pere].append(planning["COURS"][fils])
        for pere, fils in familles.items():
            self.assertGreaterEqual(len(fils), 2)
            self.assertEqual(planning["COURS"][pere]["NombreSemaines"], sum(f["NombreSemaines"] for f in fils))

        demandes = [(historique, etat == 0) for etat, historique in planning.paires("DEMRESERVATION", "EtatDemande", "HistoriqueCours")]
        self.assertTrue(all((historique == 0) == attend for historique, attend in demandes))
        self.assertEqual(sorted(historique for historique, _ in demandes if historique), sorted(planning["DEMRESHISTORIQUECOURS"]))

    def test_le_planning_reste_entier(self):
        with tempfile.TemporaryDirectory() as dossier:
            fichier = pathlib.Path(dossier, "faculte.syv")
            subprocess.run([sys.executable, paquet.__path__[0], "ecrire", "--source", "faculte", "--date", "2025-03-12", fichier], check=True)
            programme = subprocess.run([sys.argv[1], "--gtest_also_run_disabled_tests", "--gtest_filter=Hasard.*"],
                                       input=f"{fichier} 2 1500", capture_output=True, text=True)
            self.assertEqual(programme.returncode, 0, programme.stdout[-3000:] + programme.stderr[-1000:])
            self.verifier(Planning(fichier))


unittest.main(argv=sys.argv[:1])
