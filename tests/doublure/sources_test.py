"""The plannings that the stand-in serves: what a server relies on in each of them."""

import collections
import copy
import datetime
import json
import pathlib
import tempfile
import unittest

from doublure import sources
from doublure.base import fichier, lecture
from doublure.formats.valeurs import en_jours, semaines_de
from doublure.schema.genres import Ressource

UN_MERCREDI = datetime.date(2025, 3, 12)

PLANNING = {
    "nom": "Lettres", "jours": [1, 2, 4], "premiere_heure": 9, "heures_par_jour": 8, "places_par_heure": 4,
    "etudiants": [{"identifiant": login, "nom": "Petit", "prenom": "Léa", "mot_de_passe": "secret"} for login in ("e1", "e2")],
    "groupes": {"Latin": ["e1", "e2"], "Grec": ["e2"]},
    "cours": [
        {"matiere": "Thème", "groupe": "Latin", "salle": "A1", "jour": 4, "debut": "10:15", "minutes": 90, "semaines": [1, 3]},
        {"matiere": "Version", "groupe": "Grec", "salle": None, "jour": 1, "debut": "09:00", "minutes": 60, "semaines": [2]},
    ],
}


def construire(source, aujourd_hui=UN_MERCREDI, graine=1):
    return sources.construire(source, aujourd_hui, graine).planning


def depuis(texte):
    with tempfile.TemporaryDirectory() as dossier:
        chemin = pathlib.Path(dossier, "planning.json")
        chemin.write_text(texte, encoding="utf-8")
        return construire(str(chemin))


def seances(planning):
    """The resource, the week and the course of each session."""
    for relation in planning["RELATIONCOURS"]:
        for semaine in semaines_de(relation["DomaineRelation"]):
            yield relation["NumeroRessource"], semaine, planning["COURS"][relation["NumeroCours"]]


def references_fausses(planning):
    for table in planning.tables.values():
        for ligne in table:
            for nom, reference in table.forme.references(ligne).items():
                ident = ligne.get(nom, 0)
                if ident or not reference.facultative:
                    cibles = planning[reference.table]
                    if ident not in cibles or not reference.accepte(cibles[ident]):
                        yield f"{table.forme.nom}.{nom}"


class TouteSource(unittest.TestCase):
    @classmethod
    def setUpClass(cls):
        cls.plannings = [*map(construire, ("socle", "essai", "faculte")), depuis(json.dumps(PLANNING))]

    def test_chaque_reference_mene_a_une_ligne_qui_convient(self):
        for planning in self.plannings:
            with self.subTest(planning.nom):
                self.assertEqual(set(references_fausses(planning)), set())

    def test_le_fichier_rend_chaque_valeur(self):
        for planning in self.plannings:
            relu = lecture.lire(bytes(fichier.image_du_planning(planning)))
            for nom, table in planning.tables.items():
                with self.subTest(planning.nom, table=nom):
                    textes = table.forme.en_textes
                    self.assertEqual([textes(ligne) for ligne in relu.tables[nom].values()],
                                     [textes(ligne) for ligne in table])

    def test_la_source_d_essai_remplit_toutes_les_tables(self):
        self.assertEqual(sum(len(table) > 0 for table in self.plannings[1].tables.values()), 101)


class Echantillons(unittest.TestCase):
    def test_la_faculte_a_cours_aujourd_hui_et_personne_n_est_en_deux_lieux(self):
        for graine, aujourd_hui in enumerate(map(datetime.date.fromisoformat, ("2025-08-15", "2025-12-28", "2028-02-29"))):
            with self.subTest(aujourd_hui):
                planning = construire("faculte", aujourd_hui, graine)
                courante = int(en_jours(aujourd_hui) - planning.parametres["TPS"]["PremiereDate"]) // 7 + 1
                occupees = {ressource for ressource, semaine, _ in seances(planning) if semaine == courante}
                self.assertLessEqual({ligne["Ident"] for ligne in planning["RESSOURCE"].chercher(Genre=Ressource.CLASSE)}, occupees)
                self.assertEqual(self.conflits(planning), [])

    def test_la_grande_a_la_taille_annoncee(self):
        planning = construire("grande")
        genres = collections.Counter(ligne["Genre"] for ligne in planning["RESSOURCE"])
        self.assertEqual((len(planning["ELEVE"]), genres[Ressource.PROFESSEUR], genres[Ressource.SALLE]), (40_000, 2_500, 600))
        self.assertEqual((len(planning["COURS"]), sum(cours["NombreSemaines"] for cours in planning["COURS"])), (30_000, 300_000))

    def conflits(self, planning):
        occupants = collections.defaultdict(list)
        for relation in planning["RelationRessourceEleve"]:
            if not relation["DateSortie"]:
                occupants[relation["NumeroRessource"]].append(("ELEVE", relation["NumeroEleve"]))
        places = collections.Counter((occupant, semaine, cours["Place"] + rang) for ressource, semaine, cours in seances(planning)
                                     for occupant in (ressource, *occupants[ressource]) for rang in range(cours["Duree"]))
        return [place for place, nombre in places.items() if nombre > 1]


class FichierDePlanning(unittest.TestCase):
    def test_un_etudiant_a_les_seances_de_ses_groupes(self):
        planning = depuis(json.dumps(PLANNING))
        self.assertEqual(planning.grille.date(3), datetime.date(2025, 3, 10))
        for login, attendues in (("e1", {(1, 69, 6), (3, 69, 6)}), ("e2", {(1, 69, 6), (3, 69, 6), (2, 0, 4)})):
            inscriptions = planning["RelationRessourceEleve"].chercher(NumeroEleve=planning["ELEVE"].ident(IdentifiantConnexion=login))
            groupes = {ligne["NumeroRessource"] for ligne in inscriptions}
            self.assertEqual({(semaine, cours["Place"], cours["Duree"]) for ressource, semaine, cours in seances(planning)
                              if ressource in groupes}, attendues)
        self.assertEqual([ligne["Nom"] for ligne in planning["ELEVE"]], ["Petit", "Petit (e2)"])

    def test_une_erreur_dit_ou_elle_est(self):
        cas = (("jour", 3, "n'est pas un jour ouvré"), ("debut", "10:10", "n'est pas le début"), ("minutes", 600, "dépasse"),
               ("groupe", "Hébreu", "nomme « Hébreu »"), ("semaines", [], "est vide"), ("matiere", 7, "doit être un texte"))
        for clef, valeur, reproche in cas:
            faux = copy.deepcopy(PLANNING)
            faux["cours"][1][clef] = valeur
            with self.subTest(clef), self.assertRaisesRegex(sources.SourceIncorrecte, rf"planning.json : cours\[1\].{clef} {reproche}"):
                depuis(json.dumps(faux))
        with self.assertRaisesRegex(sources.SourceIncorrecte, "groupes.LATIN est déjà pris"):
            depuis(json.dumps(PLANNING | {"groupes": {"Latin": [], "LATIN": []}}))
        with self.assertRaisesRegex(sources.SourceIncorrecte, "ligne 2, colonne 1"):
            depuis('{"nom":\n}')
