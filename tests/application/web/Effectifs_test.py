"""A student who changes class: his timetable and the head counts follow, whether the change is broadcast or loaded."""

import json
import sys

import banc
from client_web import *
from Sessions_test import PRIVILEGIEE

PLANNING = {
    "nom": "Lettres", "jours": [1, 2, 3, 4, 5], "premiere_heure": 8, "heures_par_jour": 10, "places_par_heure": 2,
    "etudiants": [{"identifiant": nom, "mot_de_passe": "secret"} for nom in ("ada", "bob", "eve")],
    "groupes": {"L1": ["ada", "bob"], "L2": ["eve"]},
    "cours": [
        {"matiere": "Grammaire", "groupe": "L1", "salle": "A1", "jour": 1, "debut": "08:00", "minutes": 60, "semaines": [3]},
        {"matiere": "Version", "groupe": "L2", "salle": "A1", "jour": 2, "debut": "08:00", "minutes": 60, "semaines": [3]},
    ],
}


class ChangementDeClasse(banc.Essai):
    def setUp(self):
        super().setUp()
        fichier = self.dossier / "planning.json"
        fichier.write_text(json.dumps(PLANNING))
        self.regler(**PRIVILEGIEE)
        self.donnees = self.doublure("--source", fichier)
        self.identifier()
        self.web = self.serveur("-ST", self.donnees.pret["serveur"],
                                commande=[sys.argv[1], "--gtest_also_run_disabled_tests", "--gtest_filter=ServeurQuiCompte.*"])
        self.web.attendre(banc.PUBLIE)

    def ident(self, table, **valeurs):
        return self.donnees.lignes(table, **valeurs)[0]["Ident"]

    def mettre_ada_en(self, classe):
        inscription = self.ident("RelationRessourceEleve", NumeroEleve=self.ident("ELEVE", IdentifiantConnexion="ada"))
        self.donnees.commander("modifier", "RelationRessourceEleve", inscription, f"NumeroRessource={self.ident('RESSOURCE', Nom=classe)}")

    def attendre_effectifs(self, attendus):
        banc.attendre(lambda: [ligne for ligne in self.web.lignes if ligne.startswith("effectifs")][-1:] == [f"effectifs {attendus}"])

    def ada(self):
        client = Client(self.web.port, ETUDIANTS)
        client.connecter("ada", "secret")
        return client

    def test_diffuse_puis_recharge(self):
        self.attendre_effectifs("L1=2 L2=1")
        ada = self.ada()
        self.assertEqual(ada.semaine(3), [(0, 2, "Grammaire")])

        self.mettre_ada_en("L2")
        self.attendre_effectifs("L1=1 L2=2")
        self.assertEqual(ada.semaine(3), [(20, 2, "Version")])

        self.donnees.commander("exclusif", "entrer")  # nothing is broadcast
        self.mettre_ada_en("L1")
        self.donnees.commander("exclusif", "valider")
        self.web.attendre(banc.PUBLIE)
        self.attendre_effectifs("L1=2 L2=1")
        self.assertEqual(self.ada().semaine(3), [(0, 2, "Grammaire")])

        self.mettre_ada_en("L2")
        self.attendre_effectifs("L1=1 L2=2")
        self.assertEqual(self.ada().semaine(3), [(20, 2, "Version")])


banc.lancer()
