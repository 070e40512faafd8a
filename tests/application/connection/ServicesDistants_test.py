"""Calls of the data server's services over the real link. ServicesDistants_test.cpp makes them and checks what comes back;
here is what the stand-in has decoded."""

import email.policy
import hashlib
import io
import json
import os
import shlex
import sys
import unittest.mock
import zipfile

import banc
from doublure.base import lecture
from serveur_smtp import ServeurSmtp, certificat


def sans_proprietes(planning):
    """Every byte before the parameters and behind them. Of these, all but the block that tells who has saved the planning, and when."""
    entete, _, suite = planning.partition(b"PARAM")
    taille = int.from_bytes(suite[:4], "little")
    return entete, {nom: bloc for nom, bloc in lecture.lire(planning).parametres.items() if nom != "PROPRIETES"}, suite[4 + taille:]


class ServicesDistants(banc.Essai):
    def setUp(self):
        super().setUp()
        self.identifier()

    @staticmethod
    def commande(cas):
        return [sys.argv[1], "--gtest_also_run_disabled_tests", f"--gtest_filter=ServicesDistants.DISABLED_{cas}", "--gtest_brief=1"]

    def appeler(self, cas, *commandes):
        """Answers the stand-in, once the calls of that case are made."""
        donnees = self.doublure("--source", "essai")
        for commande in commandes:
            donnees.commander(*shlex.split(commande))
        serveur = self.serveur("-ST", donnees.pret["serveur"], commande=self.commande(cas))
        serveur.attendre("appels terminés")
        self.assertEqual(serveur.arreter(), 0, "\n".join(serveur.lignes))
        donnees.commander("oublier")  # its answer comes behind every report
        return donnees

    def test_une_civilite_est_creee_renommee_et_supprimee_par_son_ident(self):
        donnees = self.appeler("Civilite")
        self.assertLessEqual({"planning", "utilisateurs"}, {liste["liste"] for liste in donnees.tous("proxies")})
        self.assertEqual([(appel["methode"], appel["options"], appel["annexes"]) for appel in donnees.tous("appel")],
                         [(methode, "1", "") for methode in ("Creer", "ModifierNom", "Supprimer")])

    def test_les_profils_de_messagerie_se_lisent_et_se_changent(self):
        donnees = self.appeler("Messagerie", "messagerie Scolarité smtp.example 587 scol secret")
        self.assertEqual([appel["methode"] for appel in donnees.tous("messagerie")],
                         ["RecupererListe", "ModifierProfil", "RecupererListe", "SupprimerProfil", "RecupererListe"])

    def test_le_planning_part_a_l_assistance_comme_il_etait_sans_toucher_le_serveur_de_donnees(self):
        autorite, tls = certificat("localhost")
        smtp = ServeurSmtp(starttls=tls)
        self.enterContext(unittest.mock.patch.dict(os.environ, SSL_CERT_FILE=autorite))
        self.regler_smtp(smtp)
        donnees = self.doublure("--source", "essai")
        donnees.commander("ecrire", self.dossier / "envoye")
        serveur = self.serveur("-ST", donnees.pret["serveur"], commande=self.commande("Assistance"))
        serveur.attendre("envoyé avec succès")
        courrier = email.message_from_bytes(smtp.enveloppes[0].content, policy=email.policy.default)
        archive = zipfile.ZipFile(io.BytesIO(next(courrier.iter_attachments()).get_content()))
        [nom] = archive.namelist()
        envoye = sans_proprietes((self.dossier / "envoye").read_bytes())
        self.assertEqual(sans_proprietes(archive.read(nom)), envoye)
        self.assertEqual((donnees.tous("enregistrement"), list((self.dossier / "Temp").rglob("*.*"))), ([], []))

    def test_les_refus_et_les_bilans_arrivent_avec_leur_classe_et_leur_texte(self):
        self.appeler("Refus")

    def test_chaque_sorte_de_parametre_est_decodee(self):
        examen = self.appeler("Parametres").attendre("examen")
        attendu = {"nombres": "1,-20,300", "rang": "4000", "texte": "é€", "actif": "1", "Ident": "7003", "Libelle": "Droit", "Code": "L1",
                   "Proprietaire": "0", "genre": "1", "numero": "23024"}
        self.assertEqual({nom: examen[nom] for nom in attendu}, attendu)

    def test_une_lettre_arrive_avec_ses_seize_parametres(self):
        lettre = self.appeler("Lettre").attendre("lettre")
        attendu = {"fichier": "Étage.rtf", "contenu": b"abc".hex(), "_GenreDestinataire": "4", "NomDestinataire": "Roy",
                   "NumeroDestinataire": "33003", "_GenreCible": "1", "NomCible": "Blé", "NomClasseCible": "L1", "NumeroCible": "32003",
                   "_Categorie": "3", "DateEnvoi": "45600.5", "LibelleLettreType": "Modèle", "NumeroLettreType": "54003",
                   "NumeroEntete": "8003", "Media": "2"}
        self.assertEqual({nom: lettre[nom] for nom in attendu}, attendu)

    def test_une_saisie_est_relayee_avec_son_fichier_dans_les_deux_modes(self):
        resultat = {"classe": "TResultatOperationSaisieHttp",
                    "sous": [{"classe": "TSuccesArticleSaisieHttp", "code": 5, "table": "CIVILITE", "ident": 2009}]}
        for mode in 1, 3:
            with self.subTest(mode=mode):
                donnees = self.appeler("Saisie", f"mode-des-fichiers {mode}", f"resultat '{json.dumps(resultat)}'")
                self.assertEqual([saisie["fichiers"] for saisie in donnees.tous("saisie")], [f"7:{hashlib.md5(b'abc').hexdigest()}", ""])

    def test_une_methode_decrite_autrement_n_envoie_rien_et_les_autres_servent(self):
        donnees = self.appeler("DescriptionFausse", "description-fausse oui")
        self.assertEqual([appel["methode"] for appel in donnees.tous("appel")], ["SupprimerTableau"])

    def test_un_lien_coupe_pendant_un_appel_leve(self):
        self.assertEqual(len(self.appeler("LienCoupe", "quand appel fermer").tous("appel")), 1)

    def test_un_planning_enregistre_arrive_tel_qu_il_est_venu(self):
        donnees = self.appeler("Enregistrement")
        fichiers = self.dossier / "envoye", self.dossier / "recu"
        for commande, fichier in zip(("ecrire", "recu"), fichiers):
            donnees.commander(commande, fichier)
        envoye, recu = (sans_proprietes(fichier.read_bytes()) for fichier in fichiers)
        self.assertEqual(recu, envoye)

    def test_une_simulation_s_annonce_dans_les_donnees_annexes(self):
        (appel,) = self.appeler("Simulation").tous("appel")
        self.assertEqual(bytes.fromhex(appel["annexes"]), b"SIMULATION")


banc.lancer()
