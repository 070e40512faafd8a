"""The server beside the maker's services: its news, the test of the SMS gateway, and its own update."""

import os
import pathlib
import shutil
import subprocess
import time
import unittest.mock
from xml.etree import ElementTree

import banc
import client_web as web
import serveur_editeur as editeur

INSTALLATEUR = '#!/bin/sh\nprintf "%s\\n" "$#" "$@" >> "{}"\n'
CACHE = "AppData/**/CacheInfosDyn.xml"


class Editeur(editeur.Essai):
    def verbe(self, *arguments, programme=None):
        fin = subprocess.run([programme or banc.programme(), *arguments], env=banc.environnement(self.dossier), text=True,
                             stdin=subprocess.DEVNULL, stdout=subprocess.PIPE, stderr=subprocess.STDOUT, timeout=banc.DELAI)
        return fin.returncode, fin.stdout


class Nouvelles(Editeur):
    def cache(self):
        fichiers = list(self.dossier.glob(CACHE))
        return fichiers[0].read_bytes() if fichiers else b""

    def demarrer(self, humeur=None):
        """One start, whose request is answered; then the cache."""
        self.editeur.humeurs["infos"] = humeur
        avant = len(self.editeur.recues("infos"))
        serveur = self.serveur()
        banc.attendre(lambda: len(self.editeur.recues("infos")) > avant and not self.editeur.liens)
        serveur.lire("/")
        self.assertEqual(serveur.arreter(), 0)
        return self.cache()

    def test_elles_survivent_a_un_redemarrage_a_une_feuille_de_style_omise_et_a_une_erreur(self):
        premier = ElementTree.fromstring(self.demarrer())
        self.assertEqual([noeud.tag for noeud in premier], ["InfosDynamiques", "users"])
        self.assertEqual(premier.findtext("InfosDynamiques/channel/style"), self.editeur.style[1])

        self.editeur.date_infos, self.editeur.messages = "Tue, 05 Jan 2027 08:00:00", {"m2": "<i>Bœuf à 3 €</i>"}
        cache = self.demarrer()
        demandes = self.editeur.recues("infos")
        self.assertEqual([(un.findtext("StyleSheetVersion"), un.findtext("LastBuiltDate")) for un in demandes],
                         [("", ""), ("7", "Mon, 04 Jan 2027 08:00:00")])
        second = ElementTree.fromstring(cache)
        self.assertEqual([un.text for un in second.iter("description")], ["<i>Bœuf à 3 €</i>"])
        self.assertEqual(second.find("InfosDynamiques/channel/style").attrib, {"version": "7"})
        self.assertEqual(second.findtext("InfosDynamiques/channel/style"), self.editeur.style[1])

        for humeur in (editeur.AUTRE_DOCUMENT, editeur.ILLISIBLE, editeur.ERREUR, editeur.COUPE):
            with self.subTest(humeur):
                self.assertEqual(self.demarrer(humeur), cache)


class Sms(Editeur):
    def test_l_essai_dit_si_la_passerelle_repond(self):
        code, sortie = self.verbe("-TesterSms")
        self.assertEqual((code, len(self.editeur.recues("sms"))), (0, 1), sortie)
        [demande] = self.editeur.recues("sms")
        self.assertEqual((demande.get("CLIENT"), demande.get("ETABLISSEMENT"), demande.get("PRODUIT")), ("12345", "1234567A", "Tarvel"))
        for humeur in (editeur.ERREUR, editeur.COUPE):
            with self.subTest(humeur):
                self.editeur.humeurs["sms"] = humeur
                code, sortie = self.verbe("-TesterSms")
                self.assertEqual(code, 1, sortie)
                self.assertIn("L'envoi de SMS est impossible", sortie)


class MiseAJour(Editeur):
    """The program stands in a folder of its own, with the maker's certificate beside it."""

    def setUp(self):
        super().setUp()
        self.lieu = self.dossier / "bin"
        self.lieu.mkdir()
        self.programme = self.lieu / "sylvaro"
        try:
            os.link(banc.programme(), self.programme)
        except OSError:
            shutil.copy(banc.programme(), self.programme)
        self.lance = self.dossier / "lancé"
        self.clair = INSTALLATEUR.format(self.lance).encode()
        self.signer("maker")
        shutil.copy(self.dossier / "maker.pem", self.lieu / "sylvaro.pem")
        self.editeur.offre = {"URL": self.editeur.url("/setup"), "VersionCommerciale": "2027", "Version": 10, "SousVersion": 0, "Release": 5,
                              "SousRelease": 9, "DateMAJ": "04/01/2027"}

    def signer(self, nom, clair=None):
        cle, certificat_de_l_auteur = self.dossier / f"{nom}.key", self.dossier / f"{nom}.pem"
        if not cle.exists():
            subprocess.run(["openssl", "req", "-x509", "-newkey", "rsa:2048", "-nodes", "-subj", f"/CN={nom}", "-keyout", cle,
                            "-out", certificat_de_l_auteur], check=True, capture_output=True)
        return subprocess.run(["openssl", "cms", "-sign", "-binary", "-nodetach", "-outform", "DER", "-signer", certificat_de_l_auteur,
                               "-inkey", cle], input=clair or self.clair, check=True, capture_output=True).stdout

    def lances(self):
        """What the installers that have started were given: how many arguments, and these."""
        return banc.attendre(lambda: self.lance.exists() and self.lance.read_text().splitlines())

    def mettre_a_jour(self, installateur):
        self.editeur.fichiers["/setup"] = installateur
        return self.verbe("-MettreAJour", "10.0.5.9", programme=self.programme)

    def test_un_installateur_signe_demarre_une_fois_avec_son_argument(self):
        code, sortie = self.mettre_a_jour(self.signer("maker"))
        self.assertEqual(code, 0, sortie)
        nombre, argument = self.lances()
        self.assertEqual(nombre, "1")
        self.assertRegex(argument, rf"^silencieux;{self.lieu}/;\d+;$")
        [demande] = self.editeur.recues("maj")
        self.assertEqual([demande.findtext(nom) for nom in ("Version", "SousVersion", "Release", "SousRelease")], ["10", "0", "5", "9"])

    def test_aucun_autre_ne_demarre(self):
        bon = self.signer("maker")
        altere = bon.replace(b"printf", b"PRINTF")
        self.assertNotEqual(altere, bon)
        etranger = self.signer("voisin")
        # The machine trusts that other signer, as much as it can.
        avec_voisin = self.dossier / "autorites.pem"
        avec_voisin.write_bytes(pathlib.Path(os.environ["SSL_CERT_FILE"]).read_bytes() + (self.dossier / "voisin.pem").read_bytes())
        self.enterContext(unittest.mock.patch.dict(os.environ, SSL_CERT_FILE=str(avec_voisin)))
        for cas, installateur in {"altéré": altere, "sans signature": self.clair, "d'un autre": etranger, "coupé": bon[:-20], "vide": b""}.items():
            with self.subTest(cas):
                self.assertEqual(self.mettre_a_jour(installateur)[0], 1)
        for humeur in (editeur.COUPE, editeur.ERREUR):
            self.editeur.humeurs["fichier"] = humeur
            self.assertEqual(self.mettre_a_jour(bon)[0], 1)
        self.editeur.humeurs["fichier"] = None
        connu = (self.lieu / "sylvaro.pem").rename(self.lieu / "oublié")
        self.assertEqual(self.mettre_a_jour(bon)[0], 1)
        connu.rename(self.lieu / "sylvaro.pem")
        # What comes later: the right one, which is then the only one to have run.
        self.assertEqual(self.mettre_a_jour(bon)[0], 0)
        self.assertEqual(len(self.lances()), 2)


class Silence(Editeur):
    """The maker's services hear, and say nothing."""

    def test_les_saisies_partent_et_le_programme_se_termine_aussitot(self):
        for service in ("accueil", "infos"):
            with self.subTest(service):
                self.editeur.humeurs = {service: editeur.MUET}
                donnees, serveur = self.publier("--source", "faculte")
                banc.attendre(lambda: self.editeur.liens)
                client = web.Client(serveur.port, web.ENSEIGNANTS)
                self.assertIsNotNone(client.connecter("marchand", "enseignant"))
                client.appeler("SaisieInfosPerso", Email="h@example.org")
                donnees.attendre("saisie")
                self.assertTrue(self.editeur.liens)
                debut = time.monotonic()
                self.assertEqual(serveur.arreter(), 0)
                self.assertLess(time.monotonic() - debut, editeur.AUSSITOT)


if __name__ == "__main__":
    banc.lancer()
