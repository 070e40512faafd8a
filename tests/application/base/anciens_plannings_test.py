"""Plannings that older versions have written, opened by somebody who may convert them: nothing that they hold is lost."""

import functools
import pathlib
import subprocess
import sys
import tempfile
import unittest

import doublure as paquet
from application.base.anciens_plannings import AncienPlanning, valeur_de
from doublure.base import lecture
from doublure.schema.genres import Ressource
from netbase.tables import anciennes_formes as formes

VERSIONS = (7, 0, 2), (8, 0, 0), (8, 0, 5), (9, 0, 0)
ENTETE = {
    "Logo": b"\x89PNG logo", "AfficherLeLogo": True, "TailleR": 60, "TailleB": 40, "AfficherLeTexte": True, "Proportions": False,
    "AffichageADroite": True, "AffichageCadre": False, "AlignementTexte": 2, "Texte": ["Faculté", "des lettres", "", "2, rue", "Été"],
    "AutorisationTexte": [True, True, False, True, True], "Police": ["Verdana", "Georgia"], "Height": [12, 11, 10, 9, 8],
    "Style": [1, 0, 2, 0, 1], "Couleur": [255, 0, 128, 65280, 7],
}


def lancer(suite, lignes):
    programme = subprocess.run([sys.argv[1], "--gtest_also_run_disabled_tests", f"--gtest_filter={suite}"], input=lignes,
                               capture_output=True, text=True)
    if programme.returncode:
        raise AssertionError(programme.stdout[-3000:] + programme.stderr[-3000:])
    return programme


def pour_chaque(*versions):
    """The test gets the version and the tables of its planning, as the program has saved them."""
    def decorer(test):
        @functools.wraps(test)
        def executer(self):
            for version in versions:
                with self.subTest(version=version):
                    test(self, version, self.lus[version].tables)
        return executer
    return decorer


class AnciensPlannings(unittest.TestCase):
    maxDiff = None

    @classmethod
    def setUpClass(cls):
        cls.dossier = pathlib.Path(cls.enterClassContext(tempfile.TemporaryDirectory()))
        origine = cls.dossier / "faculte.syv"
        subprocess.run([sys.executable, paquet.__path__[0], "ecrire", "--source", "faculte", "--date", "2025-03-12", origine], check=True)
        lancer("Verification.*", f"{origine} 1 0\n")  # gives it families of courses, and repairs it
        cls.origine = lecture.lire(pathlib.Path(f"{origine}.avant").read_bytes())
        cls.origine.tables["LETTREENVOYEE"][55003] = cls.lettre()
        demande, historique = next((ident, ligne["HistoriqueCours"]) for ident, ligne in cls.origine.tables["DEMRESERVATION"].items()
                                   if ligne["HistoriqueCours"])
        cls.origine.tables["DEMRESHISTORIQUECOURS"][historique]["NumeroTypologie"] = next(
            ident for ident, typologie in cls.origine.tables["TYPOLOGIECOURS"].items() if typologie["Nom"] == "Aucun")
        cls.plannings = {version: AncienPlanning(cls.origine, version, ENTETE) for version in VERSIONS}
        cls.plannings[8, 0, 5].tables["DEMRESERVATION"][demande]["-NumeroTypologie"] = 999  # which stands for "Aucun" from then on
        for version, planning in cls.plannings.items():
            cls.fichier(version).write_bytes(bytes(planning))
        programme = lancer("AnciensPlannings.DISABLED_RepondAuScript", "".join(f"{cls.fichier(version)}\n" for version in VERSIONS))
        cls.sorties = programme.stdout, programme.stderr
        cls.lus = {version: lecture.lire(cls.fichier(version).read_bytes()) for version in VERSIONS}

    @classmethod
    def lettre(cls):
        """To a student, about himself."""
        tables = cls.origine.tables
        ident, eleve = next(iter(tables["ELEVE"].items()))
        modele = next(modele for modele in tables["LETTRETYPE"].values() if modele["_GenreDestinataire"] == 1)
        classes = sorted(lien["NumeroRessource"] for lien in tables["RelationRessourceEleve"].values()
                         if lien["NumeroEleve"] == ident and lien["GenreRessource"] == Ressource.CLASSE)
        return {"Ident": 55003, "_GenreDestinataire": 1, "NomDestinataire": eleve["Nom"], "NumeroDestinataire": ident,
                "_GenreCible": 1, "NomCible": eleve["Nom"], "NumeroCible": ident,
                "NomClasseCible": ", ".join(tables["RESSOURCE"][classe]["Nom"] for classe in classes),
                "_Categorie": modele["_Categorie"], "DateEnvoi": 45700.5, "NumeroFichierExterne": modele["NumeroFichierExterne"],
                "LibelleLettreType": modele["Libelle"], "NumeroLettreType": modele["Ident"], "ProduitEnvoyeur": 4, "NumeroEntete": 0,
                "Media": 1}

    @classmethod
    def fichier(cls, version):
        return cls.dossier / f"{'.'.join(map(str, version))}.syv"

    def test_la_conversion_ne_signale_rien_et_le_planning_est_sain(self):
        sortie, journal = self.sorties
        self.assertEqual(journal.split(), [str(self.fichier(version)) for version in VERSIONS])
        resultats = [ligne.split("\t") for ligne in sortie.splitlines() if ligne.startswith(("RESULTAT", "CAUSE"))]
        self.assertEqual(resultats, [["RESULTAT", str(self.fichier(version)), "0", "0"] for version in VERSIONS])

    def test_sans_accord_aucune_demande_n_est_perdue(self):
        """A request could wait for several rooms."""
        planning = AncienPlanning(self.origine, (8, 0, 5), ENTETE)
        demandees = planning.tables["DEMRESERVATIONRESSOURCE"]
        ident, attendue = next((ident, ligne) for ident, ligne in demandees.items()
                               if not planning.tables["DEMRESERVATION"][ligne["NumeroDemandeReservation"]].get("EtatDemande"))
        autre = next(ligne["NumeroRessource"] for ligne in demandees.values() if ligne["NumeroRessource"] != attendue["NumeroRessource"])
        demandees[max(demandees) + 1] = {**attendue, "Ident": max(demandees) + 1, "NumeroRessource": autre}
        fichier = self.dossier / "refuse.syv"
        fichier.write_bytes(bytes(planning))
        self.assertIn("avec plusieurs salles demandées", lancer("AnciensPlannings.DISABLED_Refuse", f"{fichier}\n").stderr)
        self.assertEqual(fichier.read_bytes(), bytes(planning))

    @pour_chaque(*VERSIONS)
    def test_ce_qui_existait_reste(self, version, lu):
        planning = self.plannings[version]
        perdus = [(table, ident, nom, avant, apres) for table in filter(planning.a, planning.tables)
                  for ident, nom, avant, apres in self.comparer(planning, lu, table) if avant != apres]
        self.assertEqual(perdus, [])

    def comparer(self, planning, lu, table):
        for ident, ligne in planning.tables[table].items():
            if ident not in self.origine.tables[table]:
                continue
            anciens = planning.champs(table, ligne)
            noms = [(nom, sorte) for nom, _, sorte, _ in formes.decouper(anciens)] if anciens else [(nom, "") for nom in ligne]
            for nom, sorte in noms:
                if not nom or nom[0] == "-":
                    continue
                avant, apres = valeur_de(ligne, nom), valeur_de(lu[table].get(ident, {}), nom)
                if sorte == "L" and avant:  # a login, from which a copy of the user was made
                    avant = planning.tables["COPIEUTILISATEUR"][avant]["Nom"].upper()
                    apres = lu["COPIEUTILISATEUR"][apres]["Nom"]
                yield ident, nom, avant, apres

    @pour_chaque(*VERSIONS)
    def test_l_entete_des_parametres_devient_la_principale(self, _, lu):
        principale, = (entete for entete in lu["ENTETE"].values() if entete["OrigineCreation"] == 1)
        self.assertEqual({nom: principale[nom] for nom in ENTETE}, ENTETE)

    @pour_chaque(*VERSIONS[1:])
    def test_les_absences_recoivent_un_motif(self, _, lu):
        motifs = {(absence["Reglee"], lu["MOTIFABSENCE"][absence["NumeroMotifAbsence"]]["Libelle"]) for absence in lu[".ABE"].values()}
        self.assertEqual(motifs, {(True, "Justifié"), (False, "Injustifié")})

    @pour_chaque(*VERSIONS)
    def test_une_lettre_dit_a_qui_elle_est_allee(self, _, lu):
        """The oldest version held an ident alone, in front of the tables that say who that is."""
        self.assertEqual(lu["LETTREENVOYEE"], self.origine.tables["LETTREENVOYEE"])

    @pour_chaque(*VERSIONS)
    def test_une_demande_traitee_garde_ce_qu_etait_son_cours(self, version, lu):
        avant, apres = (dict(historiques(tables, version)) for tables in (self.origine.tables, lu))
        self.assertGreater(len(avant), 1)
        self.assertEqual(apres, avant)

    @pour_chaque(*VERSIONS)
    def test_les_parties_et_les_salles_gardent_leurs_partitions_et_leurs_logisticiens(self, _, lu):
        self.assertEqual(liens(lu), liens(self.origine.tables))


def liens(tables):
    emails = {ident: personne["Email"] for ident, personne in tables["PERSONNEL"].items()}
    return ({(lien["NumeroRessource"], lien["NumeroPartition"]) for lien in tables["RELATIONRESSOURCEPARTITION"].values()},
            {(lien["NumeroSalle"], emails[lien["NumeroLogisticien"]]) for lien in tables["RELATIONLOGISTICIENSALLE"].values()})


def historiques(tables, version):
    """By request: its course, and the weeks of each resource, which the oldest version took from the request."""
    for ident, demande in tables["DEMRESERVATION"].items():
        if historique := demande["HistoriqueCours"]:
            cours = {nom: valeur for nom, valeur in tables["DEMRESHISTORIQUECOURS"][historique].items() if nom != "Ident"}
            ressources = {r["NumeroRessource"]: r["DomaineRessource"] if version >= (8,) else demande["DomaineDemande"]
                          for r in tables["RELATIONDEMANDERESERVATIONHISTORIQUECOURSRESSOURCE"].values()
                          if r["NumeroDemandeReservationHistoriqueCours"] == historique}
            yield ident, (cours, ressources)


unittest.main(argv=sys.argv[:1])
