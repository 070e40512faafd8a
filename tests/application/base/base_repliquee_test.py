"""The server's copy of a planning, seen from outside: what it asks of the stand-in, and what it leaves on the disk."""

import hashlib
import random
import re
import struct
import subprocess
import sys
import time
import zlib

import banc
import doublure as paquet

PHOTO, DOCUMENT = 10, 1


def openssl(*arguments, entree=None):
    return subprocess.run(["openssl", *map(str, arguments)], input=entree, capture_output=True, check=True).stdout


def ouvrir_cache(cache):
    """The base file that it holds."""
    module = int(openssl("rsa", "-in", cache.with_name("Cle.pem"), "-noout", "-modulus").split(b"=")[1], 16)
    octets = cache.read_bytes()
    bloc = pow(int.from_bytes(octets[:256], "big"), 65537, module).to_bytes(256, "big")
    assert re.fullmatch(rb"\x00\x02[^\x00]{205}\x00.{48}", bloc, re.S) and hashlib.md5(bloc[208:240]).digest() == bloc[240:]
    assert struct.unpack_from("<I", octets, 256) == (len(octets) - 260,)
    return zlib.decompress(openssl("enc", "-d", "-aes-128-cbc", "-K", bloc[208:224].hex(), "-iv", bloc[224:240].hex(),
                                   entree=octets[260:]))


def contenu(fichier):
    """Each field of each row, as the stand-in's own reader finds them."""
    return subprocess.run([sys.executable, paquet.__path__[0], "lire", fichier], capture_output=True, check=True,
                          encoding="utf-8").stdout.splitlines()


class Essai(banc.Essai):
    def demarrer(self, doublure):
        self.identifier()
        return self.serveur("-ST", doublure.pret["serveur"])

    def charger_puis_arreter(self, doublure):
        """Answers what the stand-in has sent of the base."""
        deja = len(doublure.tous("envoi"))
        serveur = self.demarrer(doublure)
        serveur.attendre(banc.PUBLIE)
        self.assertEqual(serveur.arreter(), 0)
        doublure.attendre("dechargement")
        return [envoi.get("elements", "tout") for envoi in doublure.tous("envoi")[deja:]]

    def cache(self):
        (cache,) = self.dossier.glob("ProgramData/Orvane/SYLVARO.net-10-0/*.cnb")
        return cache

    def anomalies(self):
        (journal,) = self.dossier.rglob("Journal.log")
        return [ligne for ligne in journal.read_text(errors="replace").splitlines() if '"Base de données", "Anomalie"' in ligne]


class Copie(Essai):
    def test_la_copie_suit_le_planning(self):
        doublure = self.doublure("--source", "essai")
        doublure.commander("commandes", "oui")
        doublure.commander("creer", "CIVILITE", "Nom=Avant")
        parti = doublure.commander("creer", "CIVILITE", "Nom=Parti")["ident"]
        doublure.commander("gestion-par-eleves", "non")
        doublure.commander("quand", "morceau", "creer", "CIVILITE", "Nom=Pendant")
        doublure.commander("ecrire", self.dossier / "recu.syv")
        self.assertIn(b"\3\0\0\0CMD", (self.dossier / "recu.syv").read_bytes())
        serveur = self.demarrer(doublure)
        serveur.attendre(banc.PUBLIE)

        apres = doublure.commander("creer", "CIVILITE", "Nom=Après")["ident"]
        doublure.commander("modifier", "CIVILITE", apres, "Nom=Modifié")
        doublure.commander("supprimer", "CIVILITE", parti)
        doublure.commander("commandes", "non")
        doublure.commander("ecrire", self.dossier / "attendu.syv")
        doublure.commander("fermer")  # behind those changes, on the same connection
        serveur.attendre(banc.PUBLIE)

        (self.dossier / "copie.syv").write_bytes(ouvrir_cache(self.cache()))
        ecarts = set(contenu(self.dossier / "copie.syv")) ^ set(contenu(self.dossier / "attendu.syv"))
        self.assertEqual([ecart for ecart in sorted(ecarts) if not ecart.startswith("PARAM.PROPRIETES")], [])
        self.assertEqual(self.anomalies(), [])
        for secret in self.cache().parent.iterdir():
            self.assertEqual(secret.stat().st_mode & 0o777, 0o600)

    def test_le_cache_epargne_ce_qui_n_a_pas_change(self):
        doublure = self.doublure("--source", "essai")
        self.assertEqual(self.charger_puis_arreter(doublure), ["tout"])
        self.assertEqual(self.charger_puis_arreter(doublure), ["PARAMETRES"])
        doublure.commander("creer", "CIVILITE", "Nom=Dr")
        self.assertEqual(self.charger_puis_arreter(doublure), ["PARAMETRES,CIVILITE"])

        for abimer in (lambda octets: octets[:-100], lambda octets: octets[:999] + bytes([octets[999] ^ 1]) + octets[1000:]):
            self.cache().write_bytes(abimer(self.cache().read_bytes()))
            self.assertEqual(self.charger_puis_arreter(doublure), ["tout"])
        self.assertEqual(self.charger_puis_arreter(doublure), ["PARAMETRES"])

    def test_ce_qu_une_ecriture_interrompue_a_laisse_est_retire(self):
        doublure = self.doublure()
        self.charger_puis_arreter(doublure)
        inacheve, copie = (self.cache().with_suffix(suffixe) for suffixe in (".cnb.0123456789ABCDEF", ".cnb.copie"))
        inacheve.touch()
        copie.touch()
        self.charger_puis_arreter(doublure)
        self.assertEqual((inacheve.exists(), copie.exists()), (False, True))

    def test_l_exemple_se_charge_sans_anomalie_et_se_recrit_a_l_identique(self):
        doublure = self.doublure("--source", "faculte")
        self.assertEqual([self.charger_puis_arreter(doublure) for _ in range(2)], [["tout"], ["PARAMETRES"]])
        self.assertEqual(self.anomalies(), [])

    def test_un_chargement_coupe_ne_laisse_pas_de_cache(self):
        doublure = self.doublure()
        doublure.commander("quand", "serveur/proxies:3", "fermer")  # in the middle of the read
        serveur = self.demarrer(doublure)
        serveur.attendre("Nouvel essai")
        self.assertEqual(list(self.dossier.rglob("*.cnb")), [])
        serveur.attendre(banc.PUBLIE)


class FichiersExternes(Essai):
    def deposer(self, doublure, genre, chemin, taille):
        source = self.dossier / "source"
        source.write_bytes(random.Random(taille).randbytes(taille))
        return doublure.commander("deposer", genre, chemin, source)["ident"], hashlib.md5(source.read_bytes()).hexdigest()

    def attendre_fichiers(self, attendus):
        racine = self.dossier / "wwwroot"
        for _ in range(banc.DELAI * 10):
            sommes = subprocess.run("find . -type f -exec md5sum {} +", shell=True, cwd=racine, capture_output=True, text=True)
            presents = {ligne[36:]: ligne[:32] for ligne in sommes.stdout.splitlines()}
            if presents == attendus:
                return
            time.sleep(0.1)
        self.assertEqual(presents, attendus)

    def test_ils_suivent_ceux_du_serveur_de_donnees(self):
        doublure = self.doublure()
        self.deposer(doublure, DOCUMENT, "..\\..\\evade.txt", 10)
        photo, somme_photo = self.deposer(doublure, PHOTO, "Eleves\\12.jpg", 70_000)
        perime = self.dossier / "wwwroot/Photos/perime.jpg"
        perime.parent.mkdir(parents=True)
        perime.write_bytes(b"x")
        self.demarrer(doublure).attendre(banc.PUBLIE)
        self.attendre_fichiers({"Photos/Eleves/12.jpg": somme_photo})

        document, somme = self.deposer(doublure, DOCUMENT, "été.txt", 100)
        doublure.commander("modifier", "FICHIEREXTERNE", photo, "CheminRelatif=Eleves\\13.jpg")
        self.attendre_fichiers({"Photos/Eleves/13.jpg": somme_photo, "DocJoint/été.txt": somme})

        _, somme = self.deposer(doublure, DOCUMENT, "été.txt", 200)
        doublure.commander("supprimer", "FICHIEREXTERNE", photo)
        self.attendre_fichiers({"DocJoint/été.txt": somme})
        doublure.commander("modifier", "FICHIEREXTERNE", document, "CheminRelatif=..\\..\\evade.txt2")
        self.attendre_fichiers({})
        self.assertEqual(list(self.dossier.rglob("evade*")), [])
        self.assertEqual(len(doublure.tous("fichier")), 4)  # two pieces, then one for each content of the document


banc.lancer()
