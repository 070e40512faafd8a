"""From a teacher's browser to the mail server, and what the journal "EMail" says of it."""

import email.policy
import html
import json
import re
import threading
import time

import banc
from client_web import *
from serveur_smtp import ServeurScripte, ServeurSmtp, certificat

AUCUN = "Il n'y a aucun courrier électronique à envoyer."
MOT_DE_PASSE = "secret-du-facteur"
SEMAINE, ANNULEE = 3, 4
PLANNING = {
    "nom": "Lettres", "jours": [1, 2, 3, 4, 5], "premiere_heure": 8, "heures_par_jour": 10, "places_par_heure": 2,
    "etudiants": [{"identifiant": nom, "mot_de_passe": nom} for nom in ("ada", "bob", "muet", "zoe")],
    "groupes": {"L1": ["ada", "bob", "muet"], "L2": ["zoe"]},
    "cours": [{"matiere": "Latin", "groupe": "L1", "salle": "A1", "jour": 1, "debut": "08:00", "minutes": 60, "semaines": [SEMAINE]}],
}


def lire(enveloppe):
    return email.message_from_bytes(enveloppe.content, policy=email.policy.default)


class Courriers(banc.Essai):
    """Curie and Perrin give Latin to L1, and have cancelled one week of it, in two rooms that Joël looks after. Roy doesn't."""

    def setUp(self):
        super().setUp()
        fichier = self.dossier / "planning.json"
        fichier.write_text(json.dumps(PLANNING))
        self.donnees = self.doublure("--source", fichier)
        self.peupler()
        self.identifier()

    def creer(self, table, **champs):
        return self.donnees.commander("creer", table, *(f"{nom}={valeur}" for nom, valeur in champs.items()))["ident"]

    def peupler(self):
        for nom in ("ada", "bob", "zoe"):
            ident = self.donnees.lignes("ELEVE", IdentifiantConnexion=nom)[0]["Ident"]
            self.donnees.commander("modifier", "ELEVE", ident, f"Nom={nom}", "Prenom=Noé", f"Email={nom}@x.test")
        curie, perrin, _ = (self.creer("RESSOURCE", Genre=0, Nom=nom, Prenom="Zoé", MotDePasse="radium", Email=f"{nom.lower()}@x.test", EstPublie="true")
                            for nom in ("Curie", "Perrin", "Roy"))
        cours = self.donnees.lignes("COURS", Place=0)[0]
        for enseignant in (curie, perrin):
            self.creer("RELATIONCOURS", NumeroRessource=enseignant, NumeroCours=cours["Ident"], DomaineRelation=[SEMAINE])
        groupe, salle = (self.donnees.lignes("RESSOURCE", Nom=nom)[0] for nom in ("L1", "A1"))
        salles = [salle["Ident"], self.creer("RESSOURCE", Genre=salle["Genre"], Nom="A2")]
        joel = self.creer("PERSONNEL", Nom="Rabier", Prenoms="Joël", Email="joel@x.test")
        for salle in salles:
            self.creer("RELATIONLOGISTICIENSALLE", NumeroLogisticien=joel, NumeroSalle=salle)
        annulation = self.creer("ANNULATIONCOURS", NumeroCours=cours["Ident"], DomaineAnnulation=[ANNULEE],
                                **{nom: cours[nom] for nom in ("Place", "Duree", "NumeroMatiere", "NumeroTypologie", "NumeroPonderation")})
        for ressource in (curie, perrin, groupe["Ident"], *salles):
            self.creer("RELATIONANNULATIONCOURSRESSOURCE", NumeroAnnulationCours=annulation, NumeroRessource=ressource, DomaineRelation=[ANNULEE])

    def regler_smtp(self, smtp, **reglages):
        super().regler_smtp(smtp, MOT_DE_PASSE, **{"TousEnCopieCachee": 0, **reglages})

    def ouvrir(self, smtp=None, **reglages):
        if smtp:
            self.regler_smtp(smtp, **reglages)
        self.web = self.serveur("-P", self.donnees.pret["planning"], "-CT", self.donnees.pret["controleur"])
        self.web.attendre(banc.PUBLIE)
        return smtp

    def enseignant(self, nom):
        client = Client(self.web.port, ENSEIGNANTS)
        self.assertIsNotNone(client.connecter(nom, "radium"))
        return client

    def secretariat(self):
        client = Client(self.web.port, SECRETARIAT)
        self.assertIsNotNone(client.connecter("secretariat", "scolarite"))
        return client

    def seance(self, client, annulee=False):
        """The nodes that name Latin, or its cancellation, as this client finds it in the week of L1."""
        nom, semaine = ("AnnulationCours", ANNULEE) if annulee else ("Cours", SEMAINE)
        cours = client.emploi_du_temps(semaine, client.chercher(DIPLOME)["L1"], 3).find(f".//{nom}")
        return element(nom, N=cours.get("N")) + element("GenreAffichageZOD", G=0) + element("GenrePeriodeZOD", G=2) + valeur("Domaine", [semaine])

    def ecrire(self, client, *contenu, **valeurs):
        """The reason of a refusal, empty for a mail that is queued."""
        valeurs = {"Objet": "Latin", "Contenu": "Bonjour", "PourEtudiant": True, "PourEnseignant": True, "PourAppariteur": True, **valeurs}
        reponse = client.appeler("EnvoyerEmail", *contenu, **valeurs)
        self.assertIsNone(erreur(reponse))
        self.assertEqual(reponse.findtext("Reussi") == "true", not reponse.findtext("Result"))
        return reponse.findtext("Result")

    def dernier_resultat(self):
        return self.journal("EMail").rpartition("[TServeurEnvoiCourriersHtmlAvecLog] ")[2]

    def envoyer(self, smtp, *demande, **valeurs):
        """The envelopes of one mail's batch, once the journal has its result."""
        resultats, deja = self.journal("EMail").count("] Resultat "), len(getattr(smtp, "enveloppes", []))
        self.assertEqual(self.ecrire(*demande, **valeurs), "")
        banc.attendre(lambda: self.journal("EMail").count("] Resultat ") > resultats)
        return getattr(smtp, "enveloppes", [])[deja:]

    def test_chacun_n_ecrit_qu_aux_siens(self):
        smtp = self.ouvrir(ServeurSmtp())
        curie, roy, secretariat = self.enseignant("Curie"), self.enseignant("Roy"), self.secretariat()
        enseignants, etudiants = secretariat.chercher(ENSEIGNANT), secretariat.chercher(ETUDIANT)

        def choisis(liste, *noms):
            return "".join(article("Destinataire", qui) for nom in noms for libelle, qui in liste.items() if nom.lower() in libelle.lower())

        for client, contenu, valeurs, attendus in [
            (curie, self.seance(curie), {}, "ada bob"),
            (curie, self.seance(curie), {"PourEtudiant": False}, ""),
            (roy, self.seance(roy), {}, ""),
            (secretariat, self.seance(secretariat), {}, "ada bob"),
            (curie, self.seance(curie, True), {}, "ada bob perrin joel"),
            (curie, self.seance(curie, True), {"PourEtudiant": False, "PourAppariteur": False}, "perrin"),
            (roy, self.seance(roy, True), {}, ""),
            (secretariat, self.seance(secretariat, True), {"PourEtudiant": False}, "curie perrin joel"),
            (secretariat, choisis(enseignants, "Roy", "Curie", "Roy"), {}, "roy curie"),
            (secretariat, choisis(etudiants, "zoe", "muet"), {}, "zoe"),
            (secretariat, choisis(etudiants, "muet"), {}, ""),
            (secretariat, "", {}, ""),
        ]:
            with self.subTest(contenu=contenu, **valeurs):
                if attendus:
                    self.assertEqual([enveloppe.rcpt_tos for enveloppe in self.envoyer(smtp, client, contenu, **valeurs)],
                                     [[f"{nom}@x.test"] for nom in attendus.split()])
                else:
                    self.assertEqual(self.ecrire(client, contenu, **valeurs), AUCUN)
        self.assertRegex(self.journal("EMail"), r"\[Demande e-mail\] \(.+\) par Roy Zoé pour 0 destinataires")

        etudiante = Client(self.web.port, ETUDIANTS)
        etudiante.connecter("ada", "ada")
        for intrus in (etudiante, Client(self.web.port, ENSEIGNANTS)):
            self.assertIn("insuffisants", erreur(intrus.appeler("EnvoyerEmail")))

    def test_le_courrier_arrive_tel_qu_il_est_ecrit(self):
        smtp = self.ouvrir(ServeurSmtp(), AdresseReponse="scolarite@fac.test")
        curie = self.enseignant("Curie")
        latin = self.seance(curie)
        [enveloppe] = self.envoyer(smtp, curie, latin, Objet="Été\nBcc: intrus@x.test", Contenu="<b>é 😀\n.\n" + "long " * 1000,
                                   ReplyTo="curie@x.test", MailUnique=True, TypeDestinataire=1)
        courrier = lire(enveloppe)
        self.assertEqual(courrier.defects + [defaut for entete in courrier.values() for defaut in entete.defects], [])
        self.assertEqual([adresse.addr_spec for adresse in courrier["Cc"].addresses], ["ada@x.test", "bob@x.test"])
        self.assertEqual((courrier["Bcc"], courrier["Reply-To"]), (None, "curie@x.test"))
        self.assertRegex(courrier["Subject"], "^Été +Bcc: intrus@x.test$")
        self.assertRegex(courrier["Sender"], "Curie.* <edt@fac.test>")
        self.assertIn("&lt;b&gt;", courrier.get_content())
        self.assertIn("<b>é 😀<br>\n.<br>\n" + "long " * 999, html.unescape(courrier.get_content()).replace("\r", ""))

        self.regler_smtp(smtp, TousEnCopieCachee=1)
        self.assertEqual(self.ecrire(curie, latin, Contenu="DO NOT SEND"), "")
        self.assertIn("trop volumineux", self.ecrire(curie, latin, ReplyTo="a@x.test;" * 2000))
        [enveloppe] = self.envoyer(smtp, curie, latin, MailUnique=True)
        self.assertEqual((len(smtp.enveloppes), enveloppe.rcpt_tos), (2, ["ada@x.test", "bob@x.test"]))
        self.assertNotIn(b"ada@", enveloppe.content)
        self.assertEqual(lire(enveloppe)["Reply-To"], "scolarite@fac.test")
        self.assertIn("Curie Zoé annulé, raison : Contenu = DO NOT SEND", self.journal("EMail"))

    def test_des_reponses_qui_viennent_octet_par_octet(self):
        def repondre(prise):
            def dire(reponse):
                for octet in reponse + b"\r\n":
                    prise.sendall(bytes([octet]))
                    time.sleep(0.001)

            lignes = prise.makefile("rb")
            dire(b"220-essai ESMTP\r\n220 pret")
            for ligne in lignes:
                if ligne == b"DATA\r\n":
                    dire(b"354 suite")
                    recus.append(b"".join(iter(lignes.readline, b".\r\n")))
                # Read in pieces, a refusal would be put down to the next command.
                dire(b"550-boite\r\n550 inconnue" if refuse in ligne else b"221 fin" if ligne == b"QUIT\r\n" else b"250-un\r\n250 deux")

        smtp = self.ouvrir(ServeurScripte(repondre))
        curie = self.enseignant("Curie")
        for refuse, attendus, resultat in [
            (b"personne", [b"ada", b"bob"], "^Resultat  : .*2 courriers"),
            (b"<ada@", [b"bob"], r"^Resultat \[Erreur\] : Un courrier électronique sur 2 a été envoyé.*concerné est ada@x.test"),
        ]:
            recus = []
            self.envoyer(smtp, curie, self.seance(curie))
            self.assertEqual([re.search(rb"<(\w+)@x.test>", courrier)[1] for courrier in recus], attendus)
            self.assertRegex(self.dernier_resultat(), "(?s)" + resultat)

    def test_le_journal_dit_les_echecs(self):
        self.donnees.commander("modifier", "ELEVE", self.donnees.lignes("ELEVE", Nom="bob")[0]["Ident"], "Email=inconnu@x.test")
        self.ouvrir()
        curie = self.enseignant("Curie")
        latin = self.seance(curie)
        self.assertEqual(self.ecrire(curie, latin), "Les paramètres d'envoi des e-mails sont incomplets.")
        for smtp, reglages, attendu in [
            (ServeurSmtp(), {}, "Un courrier électronique sur 2 a été envoyé.*Le destinataire concerné est inconnu@x.test.*parti pour :\\s+ada@x.test"),
            (ServeurSmtp(starttls=certificat("localhost")[1]), {"AvecAuthentification": 1, "Identifiant": "edt"}, "Impossible de sécuriser"),
            (ServeurSmtp(), {}, "Le serveur SMTP ne propose pas STARTTLS"),
            (ServeurScripte(lambda prise: prise.recv(1)), {"TimeOut": 200}, "Délai d'attente dépassé"),
        ]:
            self.regler_smtp(smtp, **reglages)
            self.envoyer(smtp, curie, latin)
            self.assertRegex(self.dernier_resultat(), r"(?s)^Resultat \[Erreur\] : " + attendu)
            self.web.attendre("ne sont pas partis")
        self.assertNotIn(MOT_DE_PASSE, self.journal("EMail") + "".join(self.web.lignes))

    def test_deux_adresses_d_une_personne_et_une_raison_de_trois_refus(self):
        """The server numbers its replies, and repeats the recipient."""
        def repondre(prise):
            prise.sendall(b"220 essai ESMTP\r\n")
            for ligne in prise.makefile("rb"):
                if ligne.startswith(b"RCPT"):
                    recus.append(ligne.split(b"<")[1].split(b">")[0].decode())
                if ligne.startswith(b"RCPT") and not recus[-1].startswith("ada"):
                    prise.sendall(f"554 5.7.1 <{recus[-1]}>: Relay access denied (n{len(recus)})\r\n".encode())
                elif ligne == b"DATA\r\n":
                    prise.sendall(b"354 suite\r\n")
                elif ligne[:4] in (b"EHLO", b"RSET", b"MAIL", b"RCPT", b"QUIT") or ligne == b".\r\n":
                    prise.sendall(b"221 fin\r\n" if ligne == b"QUIT\r\n" else b"250 OK\r\n")

        recus = []
        self.donnees.commander("modifier", "ELEVE", self.donnees.lignes("ELEVE", Nom="ada")[0]["Ident"], "Email=ada@x.test; ada@y.test;")
        self.ouvrir(ServeurScripte(repondre))
        curie = self.enseignant("Curie")
        self.envoyer(None, curie, self.seance(curie, True))
        self.assertEqual(recus, ["ada@x.test", "ada@y.test", "bob@x.test", "perrin@x.test", "joel@x.test"])
        self.assertEqual(self.dernier_resultat().count("Relay access denied"), 1)

    def test_un_serveur_muet_ne_retient_ni_le_planning_ni_l_arret(self):
        appele = threading.Event()
        self.ouvrir(ServeurScripte(lambda prise: appele.set() or prise.recv(1)), TimeOut=0)
        curie = self.enseignant("Curie")
        for _ in range(2):
            self.assertEqual(self.ecrire(curie, self.seance(curie)), "")
        self.assertTrue(appele.wait(banc.DELAI))
        self.donnees.commander("fermer")
        self.web.attendre(banc.PUBLIE)
        self.assertNotIn("Resultat", self.journal("EMail"))
        self.assertEqual(self.web.arreter(), 0)
        self.assertRegex(self.journal("EMail"), "(?s)a été interrompu.*2 e-mails n'ont pas pu être envoyés")


if __name__ == "__main__":
    banc.lancer()
