"""A CAS bridge, and the pages that its tokens open."""

import datetime
import re
import subprocess
from xml.etree import ElementTree

import banc
import pont_cas
from client_web import ETUDIANT
from pont_cas import code_erreur, crypter


class Cas(banc.Essai):
    def ouvrir(self, **reglages):
        self.regler(**{**pont_cas.REGLAGES, "NOMESPACEETUDIANTS": "etudiant", **reglages})
        self.donnees, self.web = self.publier("--source", "faculte")
        self.pont = pont_cas.Pont(self.web)

    def depart(self, chemin):
        trouve = re.search(r'onload="Start \((.*)\)"', self.web.lire(chemin)[1].decode())
        return trouve and trouve[1]

    def test_initialisation(self):
        self.ouvrir(NOMESPACEETUDIANTS="eleve", NOMESPACEINVITES="log.html")
        for code, requete in [(0, {}), (14, {"produit": "AUTRE"}), (10, {"version": 7, "test": "?"}), (12, {"test": "?" * 50}),
                              (12, {"test": crypter("AUTRE")}), (12, {"test": crypter(pont_cas.TEXTE_DE_TEST, "autre")})]:
            self.assertEqual(code_erreur(self.pont.initialiser(**requete)), code, requete)
        adresses = [url.get("L") for url in self.pont.initialiser().iter("Url")]
        self.assertEqual(adresses, ["enseignant", "eleve", "invite", None, None, "mobile.enseignant", "mobile.eleve", "secretariat",
                                    "appariteur", "mobile.appariteur"])

    def test_la_cle_se_donne_par_un_verbe(self):
        donner = lambda cle: subprocess.run([banc.programme(), "-EnregistrerCleENT"], input=cle + "\n", encoding="utf-8",
                                            env=banc.environnement(self.dossier), capture_output=True).returncode
        self.regler(**pont_cas.REGLAGES)
        self.assertEqual([donner(cle) for cle in ("Douze signés", "", "Treize signes")], [0, 1, 1])
        _, web = self.publier()
        self.assertEqual(donner("trop tard"), 1)
        self.assertEqual(code_erreur(pont_cas.Pont(web).initialiser(test=crypter(pont_cas.TEXTE_DE_TEST, "Douze signés"))), 0)

    def test_sans_texte_convenu_la_cle_n_est_jamais_bonne(self):
        self.ouvrir(OPTIONSENT="")
        self.assertEqual(code_erreur(self.pont.initialiser(test=crypter(""))), 12)
        self.web.attendre("TEXTEDETEST")

    def test_federation(self):
        self.ouvrir()
        homonyme = self.donnees.lignes("ELEVE", IdentifiantCAS="camille.martin")[0]["Ident"]
        autre = next(eleve["Ident"] for eleve in self.donnees.lignes("ELEVE") if eleve["Ident"] != homonyme)
        self.donnees.commander("modifier", "ELEVE", autre, "Nom=Martin", "Prenom=Camille", "InfoNaissance.Date=2001-02-03T00:00")
        martin = {"nom": "MARTIN", "prenom": "Camille"}
        banc.attendre(lambda: code_erreur(self.pont.federer(1, **martin)) == 3)

        # Spaces, what the bridge knows; the code of the whole, those of the spaces, who is found.
        for espaces, identite, attendu in [
            ([0], {"login": "marchand", "nom": "Autre"}, (0, [0], ["Marchand Hélène HMAR"])),
            ([0], {"nom": "Marchand", "prenom": "Hélène", "code": "hmar"}, (0, [0], ["Marchand Hélène HMAR"])),
            ([0], {"nom": "Marchand", "prenom": "Hélène", "code": "X"}, (2, [2], [])),
            ([1], {**martin, "naissance": datetime.date(2001, 2, 3)}, (0, [0], ["Martin Camille 03/02/2001"])),
            ([7], {"nom": "Lenoir", "prenom": "Claire"}, (0, [0], ["Lenoir Claire"])),
            ([8], {"nom": "Lenoir", "prenom": "Claire"}, (2, [2], [])),
            ([1, 8, 4], {"login": "joel.rabier"}, (0, [4, 0], ["Rabier Joël"])),
            ([0, 2], {"login": "marchand"}, (3, [0], ["Marchand Hélène HMAR"])),
            ([0], {"login": "", "nom": "Marchand"}, (2, [5], [])),
            ([2], {}, (0, [], [])),
            ([], {}, (6, [], [])),
        ]:
            reponse = self.pont.federer(*espaces, **identite)
            self.assertEqual((code_erreur(reponse), [code_erreur(espace) for espace in reponse.findall("Espace")],
                              [personne.get("L") for personne in reponse.iter("User")]), attendu, identite)

        # He is known by his login from then on.
        self.pont.federer(1, login="c.martin", **martin, naissance=datetime.date(2001, 2, 3))
        banc.attendre(lambda: self.donnees.lignes("ELEVE", Ident=autre, IdentifiantCAS="c.martin"))
        banc.attendre(lambda: code_erreur(self.pont.federer(1, login="c.martin")) == 0)

    def test_un_jeton_ouvre_la_page(self):
        self.ouvrir()
        ident = self.pont.federer(0, login="marchand").find("Espace/User").get("N")
        jeton = lambda *qui, **ou: self.pont.demander_jeton(*qui or (0, ident), **ou)[0]
        self.assertIsNone(self.depart("/enseignant"))
        self.assertRegex(self.depart(f"/enseignant?identifiant={jeton()}"), r"^0, 4, 18, 18, [1-9]\d*, 0, 0, '', ''")

        unique = jeton(acces=1, onglet=3, sous_onglet=20)
        self.assertEqual(self.depart(f"/direct?identifiant={unique}"), f"0, 1, 3, 20, {ident}, 0, 0, 'Mme Marchand Hélène', 'Marchand'")
        self.assertIsNone(self.depart(f"/direct?identifiant={unique}"))
        self.assertRegex(self.depart(f"/direct?identifiant={jeton(onglet=0, sous_onglet=0)}"), rf"^0, 4, 0, 0, (?!{ident})[1-9]")
        for refuse in jeton(onglet=0, sous_onglet=20), jeton(3, ident, acces=1), jeton(0, 1, acces=1):
            self.assertIsNone(self.depart(f"/direct?identifiant={refuse}"))

        perime = jeton()
        self.donnees.commander("fermer")
        self.web.attendre(banc.PUBLIE)
        self.assertIsNone(self.depart(f"/enseignant?identifiant={perime}"))

    def test_un_jeton_n_ouvre_pas_l_espace_de_qui_prend_une_place_libre(self):
        self.ouvrir()

        def arriver(nom):
            """His ident, and a token for him once the server knows him."""
            self.donnees.commander("creer", "ELEVE", f"Nom={nom}")
            ident = self.donnees.lignes("ELEVE", Nom=nom)[0]["Ident"]
            jeton = lambda: self.pont.demander_jeton(ETUDIANT, ident, acces=1)[0]
            banc.attendre(lambda: self.depart(f"/direct?identifiant={jeton()}"))
            return ident, jeton()

        parti, jeton = arriver("Ancien")
        self.donnees.commander("supprimer", "ELEVE", parti)
        arriver("Nouveau")
        self.assertIsNone(self.depart(f"/direct?identifiant={jeton}"))

    def test_qui_n_est_pas_le_pont_n_a_pas_de_jeton(self):
        self.a_midi()
        self.ouvrir()
        requete = self.pont.requete_de_jeton(0, self.donnees.lignes("RESSOURCE", Identifiant="marchand")[0]["Ident"])
        for texte in requete, crypter(requete), "":
            self.assertEqual(self.pont.poster("/appelInitCAS", texte), "")
        for code, texte, entetes in (1, crypter(requete), {"X-Forwarded-For": "192.0.2.1"}), (12, requete, {}), (12, crypter(""), {}):
            self.assertEqual(code_erreur(ElementTree.fromstring(self.pont.poster("/appelProxyCAS", texte, entetes))), code)
        journal, = self.dossier.glob("Journaux/CAS/CAS_Activite_????-??-??.log")
        self.assertRegex(journal.read_bytes().decode(), r"^\[Erreur\]\t[\d/: ]+\t \| \tIP non autorisée\r\n")

    def test_sans_ent(self):
        self.ouvrir(ACTIVERLACCESENT=0)
        self.assertEqual(code_erreur(ElementTree.fromstring(self.pont.poster("/appelProxyCAS", crypter("<CAS_DemandeJeton/>")))), 7)


banc.lancer()
